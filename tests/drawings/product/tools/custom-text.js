// New markup with a custom text leaves that text ready for typing, if its style asks for it.

app.newDocument({});
["Radodedavuruz", "Dovlabels"].forEach(function (title) {
    var panel = ui.panel(title);
    panel.show();
    panel.control([100, 36]).choose("Custom text");
    app.answer(function (dialog) {
        dialog.control("Selection:").choose("Select text");
        dialog.control("OK").click();
    });
    panel.control("Settings").click();
});

[["Horizontal Dimension - by Line", [[172, 100], [172, 160]], "Custom"],
 ["Horizontal Dimension - by Points", [[100, 100], [244, 100], [300, 200], [172, 260]], "Custom"],
 ["Horizontal Datum Dimension", [[100, 100], [244, 100], [300, 200], [172, 260]], "Custom"],
 ["Horizontal Chain Datum Dimension", [[100, 100], [244, 100], [300, 200], [172, 260]], "Custom"],
 ["Label", [[172, 100], [200, 60]], "Custom label"],
 ["Section Line", [[50, 150], [350, 150]], "Custom label"],
 ["Center Line", [[50, 150], [350, 150]], ""]].forEach(function (row) {
    app.newDocument({});
    document.path([[100, 100], [244, 100], [300, 200]]);
    clickAndDrag(row[0], row[1]);
    app.wait(1);
    expect(document.focus ? document.focus.text : "", row[2], "the text being edited after " + row[0]);
    expect(document.textSelection.join(), row[2], "what typing replaces after " + row[0]);
});

// What is typed there gets the room that it needs, once another tool is chosen. A number that is typed over stays as it is.
app.newDocument({});
rectangle(200, 200, 400, 300);
draw("Label", [400, 220], [490, 120]);
app.wait(2);
["N", "Nut"].forEach(function (typed) {
    assert(document.focus, "the text has the focus before " + typed);
    document.focus.text = typed;
    app.wait(2);
});
app.tool("Selection");
assert(!document.focus, "another tool ends the typing");
then(function () { document.select([]); });
var label = allMarkup()[0], text = document.all({type: "text"})[0].bounds;
var ring = label.children.filter(function (piece) { return piece.type === "path" && piece.closed && piece.bounds[2] > 420; })[0].bounds;
assert(near((text[0] + text[2]) / 2, (ring[0] + ring[2]) / 2, 1), "the text stands in the middle of its ring");
