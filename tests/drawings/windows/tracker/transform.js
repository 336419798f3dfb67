// Moving, resizing and copying by typed values, which are real ones: the layer is at 1:2, so an inch is 36 points.

// Fields that nobody has used yet count as 0.
expect(ui.panel("Dovtracker").control([90, 444]).text, '0.000"', "a way at first");

app.newDocument({});
setLayerScale(2);
var tracker = trackerPanel(), start = [100.1234, 100.5678, 172.1234, 136.5678];
var box = rectangle.apply(null, start);
then(function () { document.select(box); });

/** Types into fields, presses the button if there is one, and takes it all back with one undo. */
function expectEdit(edits, button, wanted, what) {
    for (var name in edits) tracker[name].type(edits[name]);
    then(function () { if (button) tracker[button].click(); });
    expect(document.all({type: "path"}).map(function (path) { return path.bounds; }), wanted, what);
    then(function () { app.command("undo"); });
    expect(document.all({type: "path"}).map(function (path) { return path.bounds; }), [start], what + ", undone");
}

function shifted(dx, dy) { return [start[0] + dx, start[1] + dy, start[2] + dx, start[3] + dy]; }

function expectNothing(edits, button, what) {
    var before = page();
    for (var name in edits) tracker[name].type(edits[name]);
    then(function () { if (button) tracker[button].click(); });
    assert(page() === before, what);
    then(function () { document.select([]); });
    then(function () { document.select(box); });
}

for (var press = 0; press < 5; ++press) then(function () { tracker.transform.click(); });
assert(near(box.bounds, start, 1e-4), "untouched fields move nothing: " + box.bounds);

expectEdit({x: "10", y: "-5"}, "transform", [[324, 162, 396, 198]], "position");
expectEdit({x: "10", y: "-5", width: "-4", height: "3\r"}, null, [[288, 126, 432, 234]], "size, by Return");
expectEdit({x: "10", y: "-5", width: "4", angle: "90"}, "transform", [[342, 108, 378, 252]], "resized, then turned");
expectEdit({x: "10", y: "-5"}, "copy", [[324, 162, 396, 198], start], "a copy above");
expectEdit({area: "-8\r"}, null, [[64.1234, 82.5678, 208.1234, 154.5678]], "four times the area");

tracker.window.control("Constrain").click();
tracker.width.type("5\t");
expect(tracker.height.text, '2.500"', "the height follows");
tracker.height.type("2\t");
expect(tracker.width.text, '4.000"', "and the width");
tracker.window.control("Constrain").click();
tracker.width.type("6\t", {control: true});
expect(tracker.height.text, '3.000"', "the control key constrains too");

expectNothing({width: "0"}, "transform", "a size of 0");
expectNothing({x: "here", width: "3"}, "transform", "an unreadable position");
expectNothing({dx: "1e999\r"}, "move", "a way without end");
expectNothing({area: "0"}, "scaleToArea", "no area");
expectNothing({area: "0.2 acres"}, "scaleToArea", "an area in an unknown unit");

expectEdit({dx: "1", dy: "2\r"}, null, [shifted(36, -72)], "one move for one Return, upwards");
expect([tracker.dx.text, tracker.dy.text, tracker.distance.text], ['0.000"', '0.000"', '0.000"'], "cleared");
expectEdit({dx: "10 mm"}, "moveCopy", [shifted(5 * 72 / 25.4, 0), start], "a moved copy");
expectEdit({distance: "2", direction: "210"}, "move", [shifted(-1.732 * 36, 36)], "polar");
tracker.dx.type("-3");
tracker.dy.type("3\t");
expect([tracker.distance.text, tracker.direction.text], ['4.243"', "135.000°"], "distance and angle follow");
tracker.window.flyout("Retain values");
expectEdit({}, "move", [shifted(-108, -108)], "retained");
expectEdit({}, "move", [shifted(-108, -108)], "and used again");
tracker.window.flyout("Retain values");

// What is typed while nothing is selected waits for the next selection.
then(function () { document.select([]); });
tracker.dx.type("1\t");
then(function () { document.layers[0].name = "other"; });
then(function () { document.select(box); });
expectEdit({}, "move", [shifted(36, 0)], "typed before the selection");

// Of a partly selected path only the selected points move.
then(function () { box.selectPoints([1, 2]); });
expectEdit({dx: "1", dy: "0"}, "move", [[start[0], start[1], start[2] + 36, start[3]]], "points");

// A line has no area and keeps its width of 0.
app.newDocument({});
var line = document.path([[100, 100], [100, 172]]);
box = line;
then(function () { document.select(line); });
expectNothing({area: "2\r"}, null, "a line has no area");
tracker.width.type("3");
then(function () { tracker.height.type("2\r"); });
expect(line.bounds, [100, 64, 100, 208], "an upright line");

// Dimensions are left out, follow their art, and go back with it.
app.newDocument({});
line = document.path([[72, 200], [216, 200]]);
draw("Horizontal Dimension - by Line", [150, 200], [150, 260]);
app.tool("Selection");
app.wait(2);
then(function () { app.command("select all"); });
var before = page();
then(function () { tracker.width.type("4\r"); });
expect(line.bounds, [0, 200, 288, 200], "the measured line");
expectValues(['4.000"'], "its dimension");
then(function () { app.command("undo"); });
assert(page() === before, "one undo for both");
tracker.dy.type("1");
then(function () { tracker.moveCopy.click(); });
expect([lines([72, 128], [216, 128]).length, dimensions().length], [1, 1], "a copy has no dimension");
