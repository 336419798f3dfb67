// Selected art is laid on a face by a click on the cube, and flattened again.

var wide = Math.cos(Math.PI / 6), panel = viewPanel();

function record(art) { return JSON.parse(art.record("XRYQINkbQngn") || "{}"); }
function type(art) { return record(art).Glcr || 0; }
function applyView(position) {
    panel.list.choose(position);
    panel.apply.click();
}
function select(art) { then(function () { document.select(art); }); }
function names() { return document.all({}).map(function (art) { return art.name + " in " + art.layer.name; }); }

// Without a document, and without a selection, nothing happens.
projectOnto("left");
flatten();
app.newDocument({});
projectOnto("left");
flatten();

// A rectangle of 100 by 50 keeps the corner that touches the edge in front.
var flat = [100, 100, 200, 150], plate = rectangle(100, 100, 200, 150);
var faces = {
    left: {code: 2, bounds: [200 - 100 * wide, 50, 200, 150]},
    right: {code: 3, bounds: [100, 50, 100 + 100 * wide, 150]},
    top: {code: 1, bounds: [200 - 100 * wide, 75, 200 + 50 * wide, 150]}
};
select(plate);
Object.keys(faces).forEach(function (face) {
    projectOnto(face);
    expect(plate.bounds, faces[face].bounds, "on the " + face);
    expect([type(plate), record(plate).Snpr], [1, faces[face].code], "its record");
    flatten();
    expect(plate.bounds, flat, "flattened from the " + face);
    expect(type(plate), 0, "plain art again");
});

// A gable is still on its face when it is made smaller, although its edges seem to run along others.
var gable = document.path([[300, 400], [444, 400], [372, 328]], {closed: true});
select(gable);
projectOnto("left");
then(function () { gable.scale(0.5, 0.5); });
flatten();
expect(gable.points[2].x - gable.points[0].x, 36, "the ridge stands in the middle of half a gable");
then(function () { gable.remove(); });
select(plate);

// From one face to the next, and back by undo.
Object.keys(faces).forEach(function (face) {
    projectOnto(face);
    expect(plate.bounds, faces[face].bounds, "moved on to the " + face);
});
then(function () { app.command("undo"); });
expect([plate.bounds, record(plate).Snpr], [faces.right.bounds, 3], "one undo");
flatten();

panel.cube.press(3, 3);
panel.cube.release(3, 3);
expect(plate.bounds, flat, "a click beside the cube");

// In any view, at any zoom, with fractional corners and with foreshortening, a rectangle returns to its place.
document.zoom = 16;
plate.move(0.37, 0.21);
panel.window.control("Foreshorten").click();
projectOnto("right");
expect(plate.bounds[2] - plate.bounds[0], 100 * wide * Math.sqrt(2 / 3), "foreshortened");
flatten();
[[45, -35], [70, 20], [-30, 40], [120, -25]].forEach(function (angles) {
    panel.rotation.type(angles[0] + "\r");
    panel.tilt.type(angles[1] + "\r");
    var seen = {};
    [[19, 30], [41, 30], [30, 14], [30, 46]].forEach(function (point) {
        panel.cube.press(point[0], point[1]);
        panel.cube.release(point[0], point[1]);
        seen[record(plate).Snpr] = true;
        flatten();
        expect(plate.bounds, [100.37, 100.21, 200.37, 150.21], "face " + record(plate).Snpr + " seen from " + angles);
    });
    expect(Object.keys(seen), ["1", "2", "3"], "all faces were clicked");
});
panel.window.control("Foreshorten").click();

// Seen straight on, the axes of the one face fall together: art would collapse to a line.
panel.rotation.type("0\r");
panel.tilt.type("0\r");
projectOnto("left");
expect(plate.bounds, [100.37, 100.21, 200.37, 150.21], "on a face without area");

// Several objects move as one picture, and stay in their layers and places.
app.newDocument({});
var first = rectangle(100, 100, 200, 150);
document.path([[0, 0], [10, 10]], {name: "between"});
app.command("new layer");
var second = rectangle(220, 100, 300, 150), order = names();
select([first, second]);
projectOnto("left");
expect(second.bounds, [300 - 80 * wide, 60, 300, 150], "the right one");
expect(first.bounds, [300 - 200 * wide, 0, 300 - 100 * wide, 100], "the left one");
expect(names(), order, "the stacking order");
flatten();
expect([first.bounds, second.bounds], [flat, [220, 100, 300, 150]], "both flattened");
expect(names(), order, "the stacking order afterwards");

// Each has a record of its own, about its own corner.
projectOnto("left");
select(first);
projectOnto("right");
expect(first.bounds, [200 - 100 * wide, 0, 200, 100], "one of the two on another face");

// Pieces of different views are each flattened with their own.
select([first, second]);
flatten();
var before = [first.bounds, second.bounds];
select(first);
projectOnto("left");
applyView(4);
select(second);
projectOnto("left");
assert(record(first).Snpr === 2 && record(second).Snpr === 2, "both on the left");
select([first, second]);
flatten();
expect([first.bounds, second.bounds], before, "two views on one face");

// Nor does it matter how "Foreshorten" is set by now.
select(first);
projectOnto("left");
panel.window.control("Foreshorten").click();
select(second);
projectOnto("left");
panel.window.control("Foreshorten").click();
select([first, second]);
flatten();
expect([first.bounds, second.bounds], before, "with and without foreshortening on one face");

// Art that does not fill its frame gets its shape back, and is put where the frame would be.
app.newDocument({});
var round = circle(200, 200, 50);
select(round);
projectOnto("left");
flatten();
var lower = 75 - 25 * Math.sqrt(5);
assert(near(round.bounds, [150, 150 + lower, 250, 250 + lower], 0.03), "a circle: " + round.bounds);

// Text, and a compound path with its members, are transformed once.
var words = document.text(300, 300, "Words"), outer = rectangle(100, 400, 200, 450);
var ring = document.make("compound path", {items: [outer, rectangle(120, 410, 180, 440)]});
[words, ring].forEach(function (art) {
    var box = art.bounds;
    select(art);
    projectOnto("top");
    expect(art.bounds[2] - art.bounds[0], (box[2] - box[0] + box[3] - box[1]) * wide, art.type + " on top");
    flatten();
    expect(art.bounds, box, art.type + " flattened");
});

// Option expands: the art has its new shape, and knows nothing of it.
app.newDocument({});
plate = rectangle(100, 100, 200, 150);
select(plate);
projectOnto("left", {option: true});
flatten();
expect([plate.bounds, type(plate)], [faces.left.bounds, 0], "expanded");
plate = rectangle(100, 100, 200, 150);
select(plate);
projectOnto("left");
projectOnto("right", {option: true});
flatten();
expect([plate.bounds, type(plate)], [faces.right.bounds, 0], "expanded from another face");

// A grid moves as a whole, and stays a grid. The control bar of the drawing tools has "Flatten" too.
app.newDocument({});
draw("Axonometric Grid", [200 - 144 * wide, 28], [200, 172]);
var grid = document.selected[0], line = grid.children[0];
select(line);
projectOnto("top");
select(grid);
projectOnto("right");
expect([grid.bounds, type(grid), type(line)], [[56, 28, 56 + 144 * wide, 172], 33, 0], "a grid");
select(line);
if (!ui.bar.visible) ui.bar.show();
ui.bar.control("Flatten").click();
expect([grid.bounds, type(grid)], [[56, 100, 200, 172], 0], "a flattened grid");

// The members of boxes and cylinders do not move.
["Axonometric Cube", "Axonometric Cylinder"].forEach(function (tool) {
    app.newDocument({});
    drawSolid(tool, [100, 100], [200, 250], [260, 220]);
    then(function () { app.command("select all"); });
    var solid = page();
    assert(document.all({type: "path"}).length >= 2, tool + " is drawn");
    projectOnto("top");
    flatten();
    assert(page() === solid, tool + " is left alone");
});

// Markup is not projected: it follows the art that it measures.
app.newDocument({});
plate = rectangle(100, 100, 244, 172);
draw("Horizontal Dimension - by Line", [172, 172], [172, 220]);
app.tool("Selection");
then(function () { app.command("select all"); });
projectOnto("right");
expectValues(["1.732\""], "the width on the page");
expect(type(allMarkup()[0]), 0, "the dimension");

flatten();
expectValues(["2.000\""], "the width when flat");
