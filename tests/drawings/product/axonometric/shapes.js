// Rectangles, ellipses and grids, dragged in the isometric view. A flat step of 1 to the right leads to (c, 0.5) on
// the left and the top face, and to (c, -0.5) on the right one.

var c = Math.sqrt(3) / 2;
function dragged(tool, from, to, keys) {
    app.newDocument({});
    draw("Axonometric " + tool, from, to, keys);
    return newArt();
}

[
    [{}, "left", [100, 50], [[100, 100], [100 + 100 * c, 150], [100 + 100 * c, 200], [100, 150]]],
    [{control: true}, "right", [100, 150], [[100, 100], [100 + 100 * c, 50], [100 + 100 * c, 200], [100, 250]]],
    [{option: true}, "top", [150, 50], [[100, 100], [100 + 150 * c, 175], [100 + 100 * c, 200], [100 - 50 * c, 125]]],
    [{control: true, option: true}, "right"]
].forEach(function (row) {
    var rectangle = dragged("Rectangle", [100, 100], [100 + 100 * c, 200], row[0]);
    expect([rectangle.name, axoRecord(rectangle).type, axoRecord(rectangle).face], ["Axonometric Rectangle", 1, row[1]], "record");
    if (!row[2]) return;
    expectAnchors(rectangle, row[3], "on the " + row[1] + " face");
    // The tracker lays art flat by its record.
    expect(trackerPanel().readout().split("|").slice(2, 4).map(parseFloat), [row[2][0] / 72, row[2][1] / 72], "flat size");
});

expectAnchors(dragged("Rectangle", [100, 100], [100 + 100 * c, 120], {shift: true}),
    [[100, 100], [100 + 100 * c, 150], [100 + 100 * c, 50], [100, 0]], "Shift lengthens the short side, in its direction");
expectAnchors(dragged("Centered Rectangle", [200, 200], [200 + 40 * c, 250]),
    [[200 - 40 * c, 150], [200 + 40 * c, 190], [200 + 40 * c, 250], [200 - 40 * c, 210]], "about the centre");
expect(dragged("Rectangle", [100, 100], [100, 160]).bounds[2] * 1000, 100010, "a drag straight down has a width");

// Both ends snap to art, and the face follows the keys until the release.
app.newDocument({});
document.path([[100, 100], [100 + 100 * c, 200]]);
app.tool("Axonometric Rectangle");
app.press(99, 99.5, {control: true});
app.drag(150, 150, {control: true}, 2);
app.release(100 + 100 * c + 0.5, 201);
expect(newArt().bounds, [100, 100, 100 + 100 * c, 200], "snapped");
expect(document.all({type: "path"}).length, 2, "no preview is left");

// A typed size is exact also where its far corner comes to lie beside an anchor.
app.newDocument({});
["Rectangle", "Centered Ellipse", "Grid", "Cube", "Cylinder"].forEach(function (tool) {
    function typedBounds() {
        var bounds = drawTyped("Axonometric " + tool, [200, 300], {"Width:": 100, "Height:": 100}).bounds;
        app.command("undo");
        return bounds;
    }
    var alone = typedBounds(), half = tool.indexOf("Centered") ? 1 : 0.5;
    var beside = document.path([[201 + 100 * c * half, 300 - 50 * half], [500, 20]]);
    expect(typedBounds(), alone, tool + " beside an anchor");
    beside.remove();
});

// An ellipse touches the middles of the sides of its box.
var middles = [[100 + 50 * c, 125], [100 + 100 * c, 175], [100 + 50 * c, 175], [100, 125]];
expectAnchors(dragged("Ellipse", [100, 100], [100 + 100 * c, 200]), middles, "ellipse");
expectAnchors(dragged("Centered Ellipse", [100 + 50 * c, 150], [100 + 100 * c, 200]), middles, "centred ellipse");

// The radius goes in steps of an inch, and is drawn at the layer's scale.
function radiusAfter(keys, scale) {
    app.newDocument({});
    setLayerScale(scale);
    app.tool("Axonometric Rounded Rectangle");
    keys.forEach(function (key) { app.key(key); });
    draw("Axonometric Rounded Rectangle", [100, 100], [100 + 300 * c, 550]);
    var onLeftEdge = newArt().points.filter(function (point) { return near(point.x, 100); });
    return Math.min(onLeftEdge[0].y, onLeftEdge[1].y) - 100;
}
expect([radiusAfter(["down"], 1), radiusAfter([], 2), radiusAfter(["up"], 1)], [18, 9, 90], "radii");
function valueBox(tool) {
    app.tool(tool);
    app.press(400, 100);
    app.drag(500, 300);
    var overlay = JSON.stringify(app.overlay);
    app.release();
    return overlay;
}
assert(valueBox("Axonometric Centered Rounded Rectangle").indexOf("Radius: 1.250") >= 0, "both tools have one radius");
app.tool("Selection");
app.key("up");
expect(radiusAfter(["down"], 1), 18, "the keys belong to the chosen tool");

// Grids: decimal inches start with ten parts to the inch.
function grid(width, height, keys) {
    app.newDocument({});
    app.tool("Axonometric Grid");
    (keys || []).forEach(function (key) { app.key(key); });
    draw("Axonometric Grid", [300, 300], [300 + width * c, 300 + width / 2 + height]);
    return newArt();
}
function census(group) {
    var lines = group.children.filter(function (path) { return path.name === "Axonometric grid line"; });
    expect(group.children.length, lines.length + 1, "lines and a border");
    return [lines.length, lines.filter(function (line) { return line.style.width === 1; }).length];
}
var sheet = grid(146, 70);
expect([sheet.name, axoRecord(sheet).type], ["Axonometric Grid", 33], "record of a grid");
expect(sheet.bounds, [300, 300, 300 + 144 * c, 444], "rounded to whole steps");
expect(census(sheet), [19 + 9, 1], "none lies on the border");
expect(grid(-3, 30).bounds[0], 300 - 7.2 * c, "one step at least, in the direction of the drag");
var major = grid(-108, -36).children.filter(function (line) { return !line.closed && line.style.width === 1; });
expect(major.map(function (line) { return line.bounds[0]; }), [300 - 36 * c], "major lines count from the left");
expect(census(grid(72, 72, ["up", "up", "up"])), [49 + 49, 0], "finest");
assert(valueBox("Axonometric Grid").indexOf("Grid density: 0.020") >= 0, "the box tells the spacing");
expect(drawTyped("Axonometric Grid", [50, 50], {"Width:": 14500, "Height:": 72}).children.length, 1, "too many lines");
expect(census(grid(216, 72, ["down", "down", "down", "down", "down", "down"])), [2, 2], "coarsest");

ui.panel("Dovunits").show();
ui.panel("Dovunits").control("Units:", 0).choose("mm");
var cm = 72 / 2.54;
expect(census(grid(11 * cm, 7 * cm, ["up", "up"])), [10 + 6, 2 + 1], "centimetres, with a major line at every fifth");

// Seen level, the top face is a line. Shift does not square on it, and nothing flies off the page.
["Rectangle", "Ellipse", "Rounded Rectangle", "Grid"].forEach(function (tool) {
    newDocumentInView(0.6, 0);
    draw("Axonometric " + tool, [200, 200], [260, 230], {option: true, shift: true});
    var box = newArt().bounds;
    assert(box[0] > 100 && box[2] < 300 && near([box[1], box[3]], [200, 200]), tool + " edge-on: " + box);
});
