// What the panels for dimensions and labels do beyond editing one attribute.

var byLine = "Horizontal Dimension - by Line";
var dims = ui.panel("Radodedavuruz"), labels = ui.panel("Dovlabels");
dims.show();
labels.show();

function enter(control, text) {
    control.type(text);
    control.leave();
    app.wait(2);
}
function select(art) { then(function () { document.select(art); }); }
function texts() { return document.all({type: "text"}).map(function (text) { return text.text; }).sort(); }

// At first.
expect([dims.control("Format:").text, dims.control("Settings").enabled], ["Measurement", false], "dimensions");
expect([labels.control("Format:").text, labels.control("Settings").enabled], ["123 incremental", true], "labels");
expect(labels.control("Format:").entries, ["ABC incremental", "123 incremental", "Custom text", "Geometry"], "formats");

// Fields take any number, in any unit. What is none stays, and changes nothing.
var gap = dims.control("Gap:");
[["-1/2", '-0.500"'], ["0", '0.000"'], ["10 mm", '0.394"'], ["wide", "wide"]].forEach(function (edit) {
    enter(gap, edit[0]);
    expect(gap.text, edit[1], "after typing " + edit[0]);
});

// The size of a dot is a diameter.
[dims, labels].forEach(function (panel) {
    var caption = panel.control([90, 144]);
    panel.control([220, 120]).click();
    expect(caption.text, "Diam:", "for a dot");
    panel.control([45, 120]).click();
    expect(caption.text, "Length:", "for an arrow");
});

app.newDocument({});
var line = document.path([[100, 100], [388, 100]]);
then(function () { draw(byLine, [244, 100], [244, 200]); });
app.tool("Selection");
select(dimensions());
expect(gap.text, '0.394"', "the gap before the unreadable one");

// Tabbing through all eleven fields rounds nothing.
var drawn = document.dump();
dims.control("Wt:").type("\t\t\t\t\t\t\t\t\t\t");
assert(dims.control("Leader ext:").focused, "the last field");
dims.control("Leader ext:").leave();
assert(document.dump() === drawn, "tabbing is no edit");

// The click that ends an edit counts as well, though the edit shows the whole panel anew.
var jis = dims.control("JIS terminator");
dims.control("Wt:").type("3");
then(function () { jis.click(); });
expect([dims.control("Wt:").text, jis.value], ["3.0 pt", 1], "typed and clicked");
for (var edits = 0; edits < 2; ++edits) then(function () { app.command("undo"); });
assert(document.dump() === drawn, "one undo for each");

// The steps of a slider in one turn are one edit, and the last one counts.
var knob = dims.control("Inline spacing:"), tight = page();
then(function () { knob.drag(20, 8, 60, 8, 100, 8, 200, 8); });
assert(page() !== tight, "the spacing has changed");
expect(knob.value, 1, "the last step");
then(function () { app.command("undo"); });
assert(page() === tight, "one undo for all steps");

// A format renumbers the selection and offers its settings; a selection alone does not.
select(dimensions());
then(function () { dims.control("Format:").choose("123 incremental"); });
expect([texts(), dims.control("Settings").enabled], [["1"], true], "numbered");
select([]);
dims.control("Format:").choose("Measurement");
select(dimensions());
expect([dims.control("Format:").text, dims.control("Settings").enabled], ["123 incremental", false], "selected");
then(function () { dims.control("Format:").choose("Measurement"); });

// The blank entry of a mixed popup is no choice.
select([]);
dims.control("Format:").choose("ABC incremental");
then(function () { draw(byLine, [244, 100], [244, 260]); });
app.tool("Selection");
select(dimensions());
drawn = document.dump();
then(function () { dims.control("Format:").choose(4); });
assert(document.dump() === drawn, "the blank entry");

// A filled label takes a colour also when new labels are not filled.
function blueShapes() {
    return document.all({type: "path"}).filter(function (path) { return path.style.fill && String(path.style.fill.rgb) === "0,0,1"; });
}
function labelGroups() { return allMarkup().filter(function (markup) { return dimensions().indexOf(markup) < 0; }); }
select([]);
labels.control("Fill with color:").click();
then(function () { draw("Label", [150, 100], [120, 400]); });
select([]);
labels.control("Fill with color:").click();
then(function () { draw("Label", [350, 100], [420, 400]); });
app.tool("Selection");
select(labelGroups());
app.answer({color: {rgb: [0, 0, 1]}, accept: true});
then(function () { labels.control([204, 405]).click(); });
expect(blueShapes().length, 1, "filled labels");
then(function () { labels.control("Fill with color:").click(); });
expect(blueShapes().length, 2, "the other one has kept the colour");

// Each panel detaches its own family: that stays as it is, whatever its art and the panel do.
function boxes(markup) { return markup.map(function (art) { return art.bounds; }).sort(); }
select(allMarkup());
drawn = page();
then(function () { dims.control("Detach").click(); });
assert(page() === drawn, "detaching draws nothing");
enter(gap, "1/16");
assert(page() === drawn, "detached dimensions take no edit");
var detached = boxes(dimensions()), following = boxes(labelGroups());
select([]);
then(function () { line.move(0, -30); });
expect(boxes(dimensions()), detached, "detached dimensions");
assert(!near(boxes(labelGroups()), following), "labels still follow");

select(allMarkup());
then(function () { labels.control("Detach").click(); });
detached = boxes(allMarkup());
select([]);
then(function () { line.remove(); });
expect(boxes(allMarkup()), detached, "markup outlives the art that it was detached from");

// Without a document the buttons do nothing.
document.close();
var shown = app.shown.length;
[dims, labels].forEach(function (panel) {
    panel.control("Detach").click();
    panel.control("Settings").click();
});
expect(app.shown.length, shown, "dialogs without a document");
