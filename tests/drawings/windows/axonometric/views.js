// The view of the document is chosen, typed and dragged; the user's own views are made, edited and deleted.

var panel = viewPanel(), isometric = "Isometric above (30.0°,30.0°)";

function selected() { return panel.list.entries[panel.list.value]; }
function others() { return panel.list.entries.slice(5); }
function degrees() { return panel.angles().map(parseFloat); }
function expectAngles(rotation, tilt, what) {
    var r = rotation * Math.PI / 180, t = Math.sin(tilt * Math.PI / 180);
    var slopes = [t / Math.tan(r), t * Math.tan(r)].map(function (slope) { return Math.atan(slope) * 180 / Math.PI; });
    expect(degrees(), slopes.concat(rotation, tilt), what);
}
/** The filled faces of the cube, or its edges. */
function drawn(filled) {
    return panel.cube.lines.filter(function (line) { return line.operation !== "rectangle" && line.filled === filled; });
}
function fields(dialog) { return {rotation: dialog.control([300, 30]), tilt: dialog.control([300, 54]), name: dialog.control("Name:")}; }
function enter(button, values) {
    app.answer(function (dialog) {
        for (var key in values) fields(dialog)[key].type(values[key] + "\t");
        dialog.control("OK").click();
    });
    button.click();
}

// Without a document there is a cube, and nothing else.
expect([panel.list.entries.length, drawn(false).length], [0, 9], "entries and edges");
[panel.apply, panel.add, panel.edit, panel.remove].forEach(function (button) { button.click(); });
var edges = JSON.stringify(drawn(false).map(function (line) { return line.points; }));
panel.cube.drag(30, 30, 40, 40);
assert(JSON.stringify(drawn(false).map(function (line) { return line.points; })) === edges, "the cube does not turn");
expect(app.shown.length, 0, "alerts");

app.newDocument({});
var isometricTilt = Math.asin(Math.tan(Math.PI / 6)) * 180 / Math.PI;
expect([panel.list.entries.length, selected()], [5, isometric], "a new document");
expectAngles(45, isometricTilt, "isometric");

// Choosing changes nothing before "Apply", and undo takes that back.
panel.list.choose(1);
expectAngles(45, isometricTilt, "chosen");
panel.apply.click();
expectAngles(45, -isometricTilt, "applied");
app.command("undo");
expect(selected(), isometric, "undone");
expectAngles(45, isometricTilt, "undone");

[[panel.edit, "edited"], [panel.remove, "deleted"]].forEach(function (action) {
    action[0].click();
    expect(lastAlert(), "Built-in axonometric views cannot be " + action[1] + ".", "refusal");
});

// The click that ends an edit selects its row, though the edit changes the list.
panel.tilt.type("20");
panel.list.choose(1);
assert(/^Isometric below/.test(selected()), "typed, then chosen: " + selected());

// Typed angles
panel.rotation.type("300\t");
panel.tilt.type("20\r");
expectAngles(-60, 20, "typed");
assert(others().length === 1 && /^Freestyle/.test(selected()), "listed as freestyle: " + others());
panel.tilt.type("level\r");
panel.rotation.type("0\r");
expect([degrees()[3], drawn(false).length], [0, 4], "unreadable text is 0, and one face is left");

// Each document has its own view.
app.newDocument({});
expect([others(), selected(), drawn(false).length], [[], isometric, 9], "another document");

// A drag turns the view from where it was at the press: the width of the cube is half a turn.
panel.cube.press(20, 30);
expect(drawn(true).length, 1, "the pressed face");
panel.cube.drag(25, 20);
panel.cube.drag(15, 25);
expectAngles(60, isometricTilt - 15, "dragging");
expect([others(), drawn(true).length], [[], 0], "before the release");
panel.cube.release(15, 25);
assert(/^Freestyle/.test(selected()), "after the release");

// A view that only the document has can be deleted too.
app.answer("Delete");
panel.remove.click();
expect([others(), selected()], [[], isometric], "freestyle deleted");

// A new view is selected, but not applied.
var steep = "Steep (45.0°,15.0°)", steepTilt = Math.asin(Math.sqrt(Math.tan(Math.PI / 12))) * 180 / Math.PI;
var steepRotation = Math.atan(Math.sqrt(Math.tan(Math.PI / 12))) * 180 / Math.PI;
enter(panel.add, {rotation: steepRotation, tilt: steepTilt, name: "  Steep "});
expect([others(), selected()], [[steep], steep], "added");
expectAngles(45, isometricTilt, "not applied");

// The cube of the dialog feeds its fields, a known view is refused, and Cancel leaves no trace.
app.answer(function (dialog) {
    expect([dialog.title, fields(dialog).name.text], ["Edit axonometric view", "Steep"], "editing");
    dialog.control("OK").click();
    expect(lastAlert(), "This axonometric view already exists.", "unchanged");
    dialog.control([39, 43]).drag(30, 30, 35, 40);
    expect([fields(dialog).rotation.text, fields(dialog).tilt.text].map(parseFloat), [steepRotation - 15, steepTilt + 30], "dragged");
    fields(dialog).rotation.type("270\t");
    expect(parseFloat(fields(dialog).rotation.text), -90, "folded");
    dialog.control("Cancel").click();
});
panel.edit.click();
expect(others(), [steep], "cancelled");
app.answer(function (dialog) {
    expect([dialog.title, fields(dialog).name.text], ["New axonometric view", ""], "adding");
    fields(dialog).name.type("Isometric above");
    dialog.control("OK").click();
    assert(ui.dialog, "a built-in view is refused");
    fields(dialog).name.type("\t");
    fields(dialog).name.type(" ");
    dialog.control("OK").click();
});
panel.add.click();
expect(others(), [steep, "30.0°,30.0°"], "one without a name");

// Editing reaches the document only if it has that view.
enter(panel.edit, {tilt: 90, name: "Plan"});
var plan = "Plan (45.0°,45.0°)";
expect([others(), selected()], [[steep, plan], plan], "edited");
expectAngles(45, isometricTilt, "edited, and not in use");
panel.apply.click();
enter(panel.edit, {rotation: 30});
plan = "Plan (60.0°,30.0°)";
expect([others(), selected()], [[steep, plan], plan], "edited in use");
expectAngles(30, 90, "edited in use");

// The views and the option outlast the host.
panel.window.control("Foreshorten").click();
app.restart();
app.newDocument({});
panel = viewPanel();
expect([others(), panel.window.control("Foreshorten").value], [[steep, plan], 1], "after a restart");

// Deleting
panel.list.choose(plan);
panel.apply.click();
panel.list.choose(steep);
app.answer("Cancel", "Delete");
panel.remove.click();
expect(others(), [steep, plan], "kept");
panel.remove.click();
expect([lastAlert(), others(), selected()], ['Are you sure you want to delete "' + steep + '"?', [plan], plan], "not in use");
app.answer("Delete");
panel.remove.click();
expect(lastAlert().split("\n\n")[1], 'Click "Delete" to delete the view and set the document to "' + isometric + '".', "question");
expect([others(), selected()], [[], isometric], "deleted in use");

// A tool shows the face that it draws on.
var plate = rectangle(100, 100, 244, 172);
document.select(plate);
projectOnto("right");
app.tool("Vertical Axonometric Dimension - by Line");
[[{}, 19], [{control: true}, 41], [{option: true}, 30]].forEach(function (round) {
    app.press(100, 136, round[0]);
    app.drag(60, 150, round[0], 2);
    var middle = drawn(true)[0].points.reduce(function (sum, point) { return sum + point[0] / 4; }, 0);
    assert(near(middle, round[1], 1), "the middle of the filled face: " + middle);
    app.release();
    expect(drawn(true).length, 0, "filled faces after the gesture");
    app.command("undo");
});

// The list takes up a change of the height.
var size = panel.window.size, list = panel.list.frame, apply = panel.apply.frame;
panel.window.resize(size[0], size[1] + 40);
expect([panel.list.frame[3] - list[3], panel.apply.frame[1] - apply[1]], [40, 40], "taller");
panel.window.resize(size[0], size[1]);
expect([panel.list.frame, panel.apply.frame], [list, apply], "as before");

document.close();
expect(panel.list.entries, [], "without a document");
