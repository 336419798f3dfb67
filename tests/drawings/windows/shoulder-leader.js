// The multi-leader tool has no leader with a shoulder: while it is selected, a straight one stands in.

var labels = ui.panel("Dovlabels"), multi = "Multiple Leader Label";
var straight = 0, shoulder = 1, curved = 2;

function button(leader) { return labels.control([25 + 37 * leader, 260]); }
function expectLeader(leader, shoulderOffered, when) {
    var chosen = [0, 1, 2, 3, 4, 5].filter(function (each) { return button(each).value === 1; });
    expect([chosen, button(shoulder).enabled], [[leader], shoulderOffered], when);
}

labels.show();
app.newDocument({});
document.path([[100, 100], [388, 100]]);

button(shoulder).click();
app.tool(multi);
expectLeader(straight, false, "withheld");
then(function () { clickAndDrag(multi, [[150, 100], [350, 100], [250, 250]]); });
expect(allMarkup().length, 1, "labels");
expectLeader(straight, false, "after drawing");
then(function () { document.select([]); });
app.tool("Label");
expectLeader(shoulder, true, "given back");

app.tool(multi);
button(curved).click();
app.tool("Label");
expectLeader(curved, true, "what was chosen meanwhile stays");

button(straight).click();
app.tool(multi);
app.tool("Label");
expectLeader(straight, true, "nothing to give back");
