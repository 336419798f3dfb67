// The angle between two straight segments.

var tool = "Angle Dimension", vertex = [200, 300];

function onArc(degrees) {
    return [vertex[0] + 80 * Math.cos(degrees * Math.PI / 180), vertex[1] - 80 * Math.sin(degrees * Math.PI / 180)];
}
function arcOf(markup) {
    function hasHandle(point) { return !near(point.out, [point.x, point.y]); }
    return markup.children.filter(function (piece) { return piece.type === "path" && piece.length > 100 / 4 && piece.points.some(hasHandle); })[0];
}

app.newDocument({});
[
    // The legs, the cursor, the keys, the angle, and the witness lines
    [350, 10, 0, {}, 20, 2],
    [350, 10, 180, {}, 340, 2],
    [10, 350, 0, {control: true}, 340, 2],
    [30, 120, 70, {option: true}, 90, 0]
].forEach(function (row) {
    app.command("select all");
    app.command("delete");
    document.path([vertex, onArc(row[0])]);
    document.path([vertex, onArc(row[1])]);
    then(function () { clickAndDrag(tool, [onArc(row[0]), onArc(row[1]), onArc(row[2])], row[3]); });
    var markup = allMarkup()[0];
    assert(markup.children[0].text === row[4] + ".000°", markup.children[0].text + " instead of " + row[4]);
    assert(near(arcOf(markup).length, 80 * row[4] * Math.PI / 180, 0.2), "the arc of " + row[4] + "°");
    expect(markup.children.filter(function (piece) { return near(piece.length || 0, 89); }).length, row[5], "witness lines");
});

// The arrowheads point outwards, whichever leg is clicked first.
[[20, 80], [80, 20]].forEach(function (legs) {
    app.newDocument({});
    legs.forEach(function (leg) { document.path([vertex, onArc(leg)]); });
    then(function () { clickAndDrag(tool, [onArc(legs[0]), onArc(legs[1]), [300, 200]]); });
    var arrowheads = allMarkup()[0].children.filter(function (piece) { return piece.name === "Terminator"; });
    expect(arrowheads.length, 2, "arrowheads");
    arrowheads.forEach(function (arrowhead) {
        arrowhead.points.forEach(function (point) {
            var direction = Math.atan2(vertex[1] - point.y, point.x - vertex[0]) * 180 / Math.PI;
            assert(direction > 19.9 && direction < 80.1, "an arrowhead reaches to " + direction + "°, first click at " + legs[0]);
        });
    });
});

app.newDocument({});
document.path([[100, 500], [200, 500]]);
document.path([[100, 550], [200, 550]]);
document.path([{x: 300, y: 500, out: [330, 450]}, {x: 400, y: 500, in: [370, 450]}]);
[
    [[150, 550], /parallel/],
    [[300, 500], /straight path/],
    [[500, 700], /Artwork must be clicked/]
].forEach(function (row, i) {
    if (i === 2) app.answer("OK");
    clickAndDrag(tool, [[150, 500], row[0], [180, 620]]);
    assert(row[1].test(lastAlert()), lastAlert());
    expect(allMarkup().length, 0, "markup after a refusal");
});

// Whatever is done to the art, the dimension stays on its side of the legs.
[[45, {}, 90], [200, {}, 270], [45, {control: true}, 270], [200, {control: true, option: true}, 90]].forEach(function (row) {
    app.newDocument({});
    var legs = document.path([onArc(0), vertex, onArc(90)]);
    then(function () { clickAndDrag(tool, [[260, 300], [200, 250], onArc(row[0])], row[1]); });
    document.select([]);
    function expectAngle(degrees, when) { expect(allMarkup()[0].children[0].text, degrees + ".000°", when + ", " + JSON.stringify(row)); }
    [40, 90, 180, 50].forEach(function (degrees) {
        then(function () { legs.rotate(degrees, vertex[0], vertex[1]); });
        expectAngle(row[2], "turned by " + degrees);
        assert(near(arcOf(allMarkup()[0]).length, 80 * row[2] * Math.PI / 180, 0.2), "the radius stays");
    });
    then(function () { legs.scale(-1, 1, vertex[0], vertex[1]); });
    expectAngle(row[2], "mirrored");
    then(function () { legs.setPoints([onArc(180), vertex, onArc(160)]); });
    expectAngle(row[2] === 90 ? 20 : 340, "nearly closed");
});

// Nor does it change sides when the whole drawing is stretched.
app.newDocument({});
document.path([onArc(0), vertex, [140, 280]]);
then(function () { clickAndDrag(tool, [[260, 300], [155, 285], [200, 220]]); });
then(function () { app.command("select all"); });
then(function () { app.command("transform", [1, 0, 0, 3, 0, -600]); });
expect(allMarkup()[0].children[0].text, "135.000°", "stretched");

// Seen from the corner, the number keeps its place between the legs, and comes back with them.
[[[260, 350], [230, 250], [240, 280]], [[230, 250], [260, 350], [150, 330]]].forEach(function (points) {
    app.newDocument({});
    var corners = [[200, 300], [320, 400], [260, 200]], triangle = document.path(corners, {closed: true, fill: null});
    then(function () { clickAndDrag(tool, points); });
    // Its records of the triangle are newer than those of the angle.
    then(function () { draw("Label", [320, 400], [360, 420]); });
    app.tool("Selection");
    document.select([]);
    var drawn = page();
    [[[200, 300], [320, 400], [380, 160]], [[140, 260], [320, 400], [260, 200]], corners].forEach(function (now) {
        then(function () { triangle.setPoints(now); });
    });
    assert(page() === drawn, "with the corners dragged and brought back:\n" + page() + "\ninstead of\n" + drawn);
    function fromCorner(x) {
        var box = allMarkup()[1].children[0].bounds;
        return Math.sqrt(Math.pow((box[0] + box[2]) / 2 - x, 2) + Math.pow((box[1] + box[3]) / 2 - 300, 2));
    }
    var before = fromCorner(200);
    then(function () { triangle.transform([-1, 0, 0, 1, 600, 0]); });
    assert(near(fromCorner(400), before, 5), "from the mirrored corner: " + fromCorner(400) + " instead of " + before);
});

// A number that was moved by less than a point does not count as moved, and follows all the same.
app.newDocument({});
var moved = document.path([[200, 300], [320, 400], [260, 200]], {closed: true, fill: null});
then(function () { clickAndDrag(tool, [[260, 350], [230, 250], [240, 280]]); });
app.tool("Selection");
var number = allMarkup()[0].children[0], angle = number.text, left = number.bounds[0];
then(function () { number.move(0.8, 0); });
then(function () { moved.move(150, 60); });
number = allMarkup()[0].children[0];
assert(number.text === angle && near(number.bounds[0], left + 150, 1), number.text + " at " + number.bounds);

// An angle below 180° stays one when its dimension is mirrored or turned alone.
function alone(change) {
    then(function () { change(allMarkup()[0]); });
    assert(allMarkup()[0].children[0].text === angle, "alone: " + allMarkup()[0].children[0].text);
}
alone(function (dimension) { dimension.scale(1, -1); });
alone(function (dimension) { dimension.rotate(100); });

// The sides of a table leg would meet far below it. However thick the foot gets, the angle stays just beyond it.
function leg(foot) { return [[300, 100], [322, 100], [300 + foot, 600], [300, 600]]; }
app.newDocument({});
var taper = document.path(leg(13), {closed: true, fill: null});
then(function () { clickAndDrag(tool, [[300, 350], [317.5, 350], [307, 650]]); });
app.tool("Selection");
function placeOfNumber() { var box = document.all({type: "text"})[0].bounds; return (box[1] + box[3]) / 2; }
var besideFoot = placeOfNumber();
// With the last but one, they would meet above it.
[15, 20, 25, 13].forEach(function (foot) {
    then(function () { taper.setPoints(leg(foot)); });
    assert(near(placeOfNumber(), besideFoot, foot === 13 ? 1 : 35), "the angle beyond a foot of " + foot + ": " + placeOfNumber() + " instead of " + besideFoot);
});
// Scaled, it keeps its angle, and the number its place in the drawing.
then(function () { taper.setPoints(leg(13).map(function (point) { return [point[0] * 2, point[1] * 2]; })); });
assert(placeOfNumber() > 1200, "the angle of a leg twice as large: " + placeOfNumber());

// A longer leg takes the angle below its foot along, and a thicker foot leaves it there, also if the sides were clicked at
// different heights. A slim leg has an arc that is next to straight. It is known again when the leg is turned.
function slimLeg(length, foot) { return [[293, 150], [307, 150], [300 + foot / 2, 150 + length], [300 - foot / 2, 150 + length]]; }
var slim;
[[306.25, 200], [305, 283.333]].forEach(function (click) {
    app.newDocument({});
    slim = document.path(slimLeg(200, 8), {closed: true, fill: null});
    then(function () { clickAndDrag(tool, [[293.75, 200], click, [300, 390]]); });
    app.tool("Selection");
    [[300, 8, 495], [200, 8, 390], [200, 12, 390], [200, 8, 390], [200, 12, 390], [200, 8, 390]].forEach(function (row) {
        then(function () { slim.setPoints(slimLeg(row[0], row[1])); });
        assert(near(placeOfNumber(), row[2], 20), "the angle below a leg of " + row.slice(0, 2) + ", clicked at " + click + ": " + placeOfNumber());
    });
});
then(function () { slim.rotate(180); });
expectValues(["1.719°"], "the angle of a slim leg upside down");

// A thicker foot shows least between clicks at different heights, and leaves the angle below it all the same.
function wideLeg(foot) { return [[285, 100], [315, 100], [300 + foot / 2, 300], [300 - foot / 2, 300]]; }
app.newDocument({});
var wide = document.path(wideLeg(27), {closed: true, fill: null});
then(function () { clickAndDrag(tool, [[285.375, 150], [313.875, 250], [300, 314]]); });
app.tool("Selection");
var below = placeOfNumber();
then(function () { wide.setPoints(wideLeg(28)); });
assert(near(placeOfNumber(), below, 10), "the angle below a foot that is thicker by 1: " + placeOfNumber() + " instead of " + below);
