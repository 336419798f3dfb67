// Rectangles and ellipses: dragged and typed, from a corner and from the centre.

var option = {option: true}, shift = {shift: true}, both = {option: true, shift: true};
var families = [["Dov Rectangle", "Dov Centered Rectangle", 4], ["Dov Ellipse", "Dov Centered Ellipse", 4],
    ["Dov Rounded Rectangle", "Dov Centered Rounded Rectangle", 8]];

function expectBox(wanted, what) {
    expect(drawnPath().bounds, wanted, what);
    app.command("undo");
}

/** The straight part of the top side of a rounded rectangle is shorter by two radii. */
function cornerRadius() {
    var box = drawnPath().bounds;
    return Math.min.apply(null, drawnPath().points.filter(function (point) { return near(point.y, box[1]); })
        .map(function (point) { return point.x - box[0]; }));
}

/** The texts over the view during a drag from (200, 200), which is then undone. */
function toldAt(tool, x, y) {
    app.tool(tool);
    app.press(200, 200);
    app.drag(x, y);
    var told = overlayTexts();
    app.release();
    app.command("undo");
    return told;
}

app.newDocument({width: 600, height: 600});
families.forEach(function (family) {
    var corner = family[0], center = family[1];
    [
        [corner, {}, [200, 160, 260, 200]], [corner, shift, [200, 140, 260, 200]], [corner, option, [140, 160, 260, 240]],
        [center, {}, [140, 160, 260, 240]], [center, option, [200, 160, 260, 200]], [center, both, [200, 140, 260, 200]]
    ].forEach(function (row) {
        draw(row[0], [200, 200], [260, 160], row[1]);
        assert(drawnPath().name === row[0] && drawnPath().closed && drawnPath().points.length === family[2], row[0]);
        expectBox(row[2], row[0] + JSON.stringify(row[1]));
    });

    // Typed sizes are the whole shape, and heights count upwards. The keys of the click still act.
    app.tool(corner);
    fillIn({"Width:": "80 pt", "Height:": "40 pt"}, "Cancel");
    app.click(200, 200);
    expect(document.all({type: "path"}).length, 0, "paths after Cancel");
    [
        [corner, {}, [200, 160, 280, 200]], [corner, option, [160, 180, 240, 220]], [corner, shift, [200, 120, 280, 200]],
        [center, {}, [160, 180, 240, 220]], [center, option, [200, 160, 280, 200]]
    ].forEach(function (row) {
        app.tool(row[0]);
        app.answer("OK");
        app.click(200, 200, row[1]);
        assert(app.shown[app.shown.length - 1].title === corner, "the title of the dialog");
        expectBox(row[2], "typed " + row[0] + JSON.stringify(row[1]));
    });
});

// Drags snap to anchors; typed sizes count from the outline that was clicked.
var edge = document.path([[100, 400], [300, 400]]);
draw("Dov Rectangle", [101, 401], [150, 450]);
expectBox([100, 400, 150, 450], "from an anchor");
fillIn({"Width:": "-20 pt", "Height:": "-10 pt"});
app.click(200, 401.5);
expectBox([180, 400, 200, 410], "negative sizes from a side");
edge.remove();

// A typed size is exact, though an anchor lies near the far corner, at the place of the click, or both.
var beside = document.path([[203, 203], [284, 164], [500, 100]]);
document.zoom = 0.25;
["Dov Rectangle", "Dov Ellipse", "Dov Rounded Rectangle"].forEach(function (tool) {
    app.tool(tool);
    fillIn({"Width:": "80 pt", "Height:": "40 pt"});
    app.click(200, 200);
    expectBox([203, 163, 283, 203], "near an anchor, " + tool);
});
document.zoom = 1;
beside.remove();

assert(toldAt("Dov Ellipse", 272, 272).indexOf("3.14") >= 0, "a circle tells its circumference");

// The arrows change the one radius by an inch, from any of the four tools, and never to less than nothing.
assert(!/Radius/.test(toldAt("Dov Rectangle", 500, 500)), "square corners tell no radius");
app.key("down");
app.key("up");
assert(/Radius: 1\.25/.test(toldAt("Dov Rounded Rectangle", 500, 500)), "round ones do");
draw("Dov Centered Rounded Rectangle", [300, 300], [500, 500]);
expect(cornerRadius(), 90, "the radius after an arrow up");
app.command("undo");

setLayerScale(2);
app.tool("Dov Rounded Rectangle");
fillIn({"Width:": "4", "Height:": "2", "Radius:": "0.5"});
app.click(100, 300);
expect(cornerRadius(), 18, "the radius at half the size");
expectBox([100, 228, 244, 300], "the box at half the size");

// Typed heights count downwards where the user's Y does.
fillIn({"Y-axis increases going up": true});
app.menu("Draftovo > Preferences...");
app.answer("OK");
app.click(100, 300);
expectBox([100, 300, 244, 372], "a height that counts downwards");
