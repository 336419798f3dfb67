// Paths are divided along their length.

function divide(point, fill) {
    app.tool("Path Divider");
    app.answer(function (dialog) {
        fill(dialog);
        dialog.control("OK").click();
    });
    then(function () { app.click(point[0], point[1]); });
}

function sections(count) {
    return function (dialog) {
        dialog.control("In").click();
        dialog.control([86, 38]).type(count + "\t");
    };
}

function increments(length, start) {
    return function (dialog) {
        dialog.control("In increments of").click();
        dialog.control([196, 68]).type(length + " pt\t");
        dialog.control([330, 68]).choose(start);
    };
}

function and(fill, button) {
    return function (dialog) {
        fill(dialog);
        dialog.control(button).click();
    };
}

function xs(path) { return path.points.map(function (point) { return point.x - 100; }); }
function crosshairs() { return document.current.art.children.filter(function (art) { return art.type === "group"; }); }
function line(y, length) { return document.path([[100, y], [100 + length, y]], {width: 2}); }

app.newDocument({});
var path = line(50, 288);
divide([120, 50], and(sections(3.5), "Add crosshairs"));
expect(xs(path), [0, 72, 144, 216, 288], "four sections");
expect(crosshairs().length, 3, "crosshairs");
expectLine([172, 45], [172, 55]);
expectLine([167, 50], [177, 50]);

// A drag divides as before, without the dialog.
path = document.path([[100, 100], [172, 100], [172, 172], [100, 172]], {closed: true});
draw("Path Divider", [120, 100], [140, 130]);
assert(path.closed && path.points.length === 4 && crosshairs().length === 7, "the corners divide a square");
document.path([{x: 250, y: 170, out: [250, 50]}, {x: 450, y: 170, "in": [450, 50]}]);
draw("Path Divider", [350, 80], [350, 130]);
document.picture("divided.png", {area: [80, 30, 480, 200], scale: 2});

[["Beginning", [0, 72, 144, 216, 288, 300]], ["Middle", [0, 6, 78, 150, 222, 294, 300]], ["End", [0, 12, 84, 156, 228, 300]]]
    .forEach(function (row, i) {
        path = line(200 + 20 * i, 300);
        divide([120, 200 + 20 * i], increments(72, row[0]));
        expect(xs(path), row[1], "from the " + row[0]);
    });

path = line(300, 250);
divide([120, 300], and(and(increments(100, "Beginning"), "Cut into separate paths"), "Add crosshairs"));
[[100, 200], [200, 300], [300, 350]].forEach(function (piece) {
    expectLine([piece[0], 300], [piece[1], 300]);
    expect(lines([piece[0], 300], [piece[1], 300])[0].style.width, 2, "the style of a piece");
});
assert(!path.valid && document.selected.length === 0, "the source is gone");

// Nothing changes for values that divide nothing or too much, nor by Cancel.
line(320, 250);
var before = page();
[sections(0), sections(-2), sections("many"), increments(-5, "End"), sections(40000)].forEach(function (fill) {
    divide([120, 320], fill);
});
assert(/so many points/.test(lastAlert()), lastAlert());
app.answer("OK", "OK");
app.click(20, 20);
assert(/Artwork must be clicked/.test(lastAlert()), lastAlert());
app.answer("Cancel");
app.click(120, 320);
assert(page() === before, "the page is as it was");

// Increments are lengths in reality.
setLayerScale(48);
path = line(400, 40);
divide([120, 400], and(increments(864, "Beginning"), "Add anchor points"));
expect(xs(path), [0, 18, 36, 40], "feet at 1:48");

// A dimension keeps to its segment, also in a piece.
app.newDocument({});
path = document.path([[100, 100], [388, 100], [388, 172]]);
then(function () { draw("Vertical Dimension - by Line", [388, 136], [450, 136]); });
then(function () { draw("Horizontal Dimension - by Line", [244, 100], [244, 50]); });
divide([120, 100], sections(5));
expectTexts([['1.000"', 450, 136], ['4.000"', 244, 50]], "with more anchors");
then(function () { dimensions()[0].remove(); });
divide([120, 100], and(sections(5), "Cut into separate paths"));
then(function () { lines([388, 100], [388, 172])[0].move(0, 30); });
expectTexts([['1.000"', 450, 166]], "on a piece that has moved");

// The pieces of projected art stay on its face.
app.newDocument({});
path = line(200, 288);
then(function () { document.select(path); });
projectOnto("left");
divide([(3 * path.points[0].x + path.points[1].x) / 4, (3 * path.points[0].y + path.points[1].y) / 4],
    and(sections(2), "Cut into separate paths"));
then(function () { document.select(document.all({type: "path"})); });
flatten();
expectLine([100, 200], [244, 200]);
expectLine([244, 200], [388, 200]);

// Those of an upright line can still be continued along either side face.
app.newDocument({});
draw("Axonometric Line", [300, 500], [300, 356], {shift: true});
divide([300, 420], and(sections(2), "Cut into separate paths"));
draw("Axonometric Line", [300, 356], [300 + 50 * Math.sqrt(3), 306], {shift: true});
expect(axoRecord(newArt()).face, "right", "face of a piece that goes on to the right");
