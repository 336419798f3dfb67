// Regular polygons: turned by the drag, stood upright by Shift, stretched by Control, and typed.

var tool = "Dov Centered Polygon";

function at(radius, degrees) {
    return [300 + radius * Math.cos(degrees * Math.PI / 180), 300 - radius * Math.sin(degrees * Math.PI / 180)];
}

/** About (300, 300), with its first vertex in that direction. */
function expectPolygon(sides, radius, degrees, what) {
    var points = drawnPath().points;
    expect(points.length, sides, "sides of " + what);
    points.forEach(function (point, i) { expect([point.x, point.y], at(radius, degrees + i * 360 / sides), what); });
    app.command("undo");
}

function expectBox(wanted, what) {
    expect(drawnPath().bounds, wanted, what);
    app.command("undo");
}

function press(key, times) { while (times--) app.key(key); }

app.newDocument({width: 600, height: 600});
draw(tool, [300, 300], at(50, 53));
assert(drawnPath().name === tool && drawnPath().closed, "closed, with a name");
expectPolygon(6, 50, 53, "a dragged hexagon");

// From three sides upwards: the direction of the drag, and that of the vertex once the polygon stands.
press("down", 5);
[[[100, 90], [5, -30]], [[10, 45], [350, 315]], [[100, 90], [355, 18]], [[53, 60], [5, 0], [355, 0]]]
    .forEach(function (rows, i) {
        rows.forEach(function (row) {
            draw(tool, [300, 300], at(50, row[0]), {shift: true});
            expectPolygon(3 + i, 50, row[1], (3 + i) + " sides at " + row[0]);
        });
        app.diameter(1);
    });

app.press(300, 300);
app.drag(330, 320, {control: true});
assert(/Sides: 7/.test(overlayTexts()), "the box tells the sides");
app.release(330, 320, {control: true});
expectBox([270, 280, 330, 320], "stretched");
draw(tool, [300, 300], [330, 320], {control: true, shift: true});
expectBox([270, 270, 330, 330], "stretched to a square");
draw(tool, [300, 300], [330, 300], {control: true});
expectBox([270, 300, 330, 300], "flat");

[["2", 3], ["many", 3], ["7.5", 8], ["150", 100]].forEach(function (row) {
    fillIn({"Sides:": row[0]});
    app.click(300, 300);
    expect(drawnPath().points.length, row[1], "sides for " + row[0]);
    app.command("undo");
});
app.key("up");
draw(tool, [300, 300], at(50, 0));
expectPolygon(100, 50, 0, "no more than a hundred");

// Cancel keeps what was typed, but not the way of sizing.
app.answer(function (dialog) {
    var radius = dialog.control([140, 50]), width = dialog.control([140, 80]), height = dialog.control("Height:");
    assert(radius.enabled && !width.enabled && !height.enabled, "by radius at first");
    dialog.control("Sides:").type("3\t");
    dialog.control("Width:").click();
    assert(!radius.enabled && width.enabled && height.enabled, "by width and height");
    height.type("0.5\t");
    dialog.control("Cancel").click();
});
app.click(300, 300);
setLayerScale(2);
app.answer("OK");
app.click(300, 300, {control: true});
expectPolygon(3, 18, 90, "a typed triangle at half the size");
fillIn({"Width:": true});
app.click(300, 300, {shift: true});
expectBox([282, 291, 318, 309], "a typed box at half the size");

app.answer(function (dialog) {
    dialog.control([140, 80]).type("0\t");
    dialog.control("Height:").type("0\t");
    dialog.control("OK").click();
});
app.click(300, 300);
expect(document.art[0].children.length, 0, "art without any size");
