// Lines along the tangent of a path, and square to it.

var tool = "Tangent & Perpendicular Line", along = "Tangent line", square = "Perpendicular line";

function expectDrawn(from, to, name) {
    expectLine(from, to);
    assert(drawnPath().name === name, drawnPath().name + " instead of " + name);
    app.command("undo");
}

app.newDocument({width: 600, height: 600});
var edge = document.path([[100, 200], [400, 200]]), diagonal = 30 * Math.SQRT2;
[
    [[240, 230], [250, 200], along], [[230, 160], [200, 150], square], [[160, 170], [150, 200], along],
    [[170, 240], [200, 250], square], [[230, 170], [200 + diagonal, 200], along], [[230, 230], [200, 200 + diagonal], square]
].forEach(function (row) {
    draw(tool, [200, 201], row[0]);
    expectDrawn([200, 200], row[1], row[2]);
});

circle(300, 450, 50);
draw(tool, [330, 410], [400, 410]);
var line = drawnPath().points;
assert(near([line[0].x, line[0].y, line[1].x, line[1].y], [330, 410, 386, 452], 0.2), "the tangent of a circle");
app.command("undo");

// Typed lengths count from the path, however far beside it the click was.
app.answer("OK");
app.click(200, 201.5);
expectDrawn([200, 200], [272, 200], along);
fillIn({"Length:": "1 pt", "Perpendicular": true});
app.click(200, 201.5);
expectDrawn([200, 200], [200, 199], square);
setLayerScale(2);
fillIn({"Length:": "1 in", "Reverse direction": true});
app.click(200, 201.5);
expectDrawn([200, 200], [200, 236], square);

var before = page();
app.answer("OK");
draw(tool, [50, 50], [90, 90]);
assert(/must be clicked/.test(app.shown[app.shown.length - 1].texts.join()), "a drag beside all paths");
app.answer("OK", "OK");
app.click(50, 50);
assert(/must be clicked/.test(app.shown[app.shown.length - 1].texts.join()) && page() === before, "a click there");
