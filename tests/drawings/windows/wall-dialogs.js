// The dialogs of the wall, door and window tools.

function newest() { return document.art[0].children[0]; }
function fillIn(texts, button, more) {
    app.answer(function (dialog) {
        dialog.checkLayout();
        Object.keys(texts).forEach(function (label) { dialog.control(label).type(texts[label] + "\t"); });
        if (more) more(dialog);
        dialog.control(button).click();
    });
}

app.newDocument({});
app.tool("Add Wall");
fillIn({"Length: ": "4", "Angle: ": "0"}, "OK");
app.click(100, 200, {option: true});
var wall = document.selected[0];
expect(wall.bounds, [100, 191, 388, 209], "typed wall");

// A typed length counts along the face that the datum names.
app.toolOptions();
var panel = ui.panel("Dovwalls");
assert(panel.visible, "a double click on the tool shows the panel");
[0, 1, 2].forEach(function (datum) {
    panel.control([110, 14]).choose(datum);
    fillIn({"Length: ": "2", "Angle: ": "90"}, "OK");
    app.click(388, 203);
    expect(wall.bounds, [100, [47, 56, 65][datum], [406, 397, 388][datum], 209], "typed bend, datum " + datum);
    app.command("undo");
});

// A branch has its typed length from the face that was clicked, and no typed length is too short.
panel.control([110, 14]).choose(0);
app.tool("Add Wall");
[[[200, 189.5], "90", "30 pt", [100, 161, 388, 209]], [[200, 191], "90", "0.5 pt", [100, 190.5, 388, 209]],
    [[388, 200], "0", "1 pt", [100, 191, 389, 209]]].forEach(function (row) {
    fillIn({"Length: ": row[2], "Angle: ": row[1]}, "OK");
    app.click(row[0][0], row[0][1]);
    expect(wall.bounds, row[3], "typed " + row[2]);
    app.command("undo");
});

app.tool("Door Insertion");
var before = page(), dialogs = app.shown.length;
app.click(200, 400);
assert(app.shown.length === dialogs, "no dialog beside a wall");
fillIn({"Width:": "none", "Swing angle:": "-10"}, "Cancel", function (dialog) {
    expect(["Width:", "Swing angle:"].map(function (label) { return parseFloat(dialog.control(label).text); }), [1 / 72, 0], "lower limits");
    dialog.picture("door-dialog.png");
});
draw("Door Insertion", [250, 191], [200, 191]);
assert(page() === before, "Cancel after a drag leaves no preview");
fillIn({"Width:": "71.6 pt", "Swing angle:": "120"}, "OK", function (dialog) {
    dialog.control("Show swing line").click();
    dialog.control([230, 160]).click();
});
app.click(200, 191);
expect(newest().children[0].bounds, [200, 203, 206, 275], "a right hinge, wide open, without its arc");
app.command("undo");

app.tool("Window Insertion");
fillIn({"Width:": "2"}, "OK", function (dialog) {
    [[240, 110], [240, 200], [240, 280]].forEach(function (place) { dialog.control(place).click(); });
    dialog.picture("window-dialog.png");
});
app.click(200, 191);
expect(newest().bounds.concat(newest().children.length), [200, 191, 344, 209, 5], "double-hung, no frame, wall hidden");
