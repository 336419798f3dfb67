// Known distances of two steps, of a post and a block on the lower one, and of a line beside them: a dimension lies on the
// face on which both places lie, and goes along with them.

/** Tells where a place is seen that lies so far along the edge to the right, along the one to the left, and upwards. */
function projection(rotation, tilt) {
    var axes = [[Math.sin(rotation), -Math.cos(rotation) * Math.sin(tilt)], [-Math.cos(rotation), -Math.sin(rotation) * Math.sin(tilt)], [0, -1]]
        .map(function (way) { var length = Math.sqrt(way[0] * way[0] + way[1] * way[1]); return [way[0] / length, way[1] / length]; });
    return function (place) {
        return [0, 1].map(function (i) { return [300, 600][i] + axes[0][i] * place[0] + axes[1][i] * place[1] + axes[2][i] * place[2]; });
    };
}

var distances = [
    // From, to, and what the horizontal and the vertical tools tell.
    [[0, 0, 54], [72, 0, 108], "right", '1.000"', '0.750"'],
    [[72, 0, 108], [0, 0, 0], "right", '1.000"', '1.500"'],
    [[0, 0, 54], [36, 72, 54], "top", '1.000"', '0.500"'],
    [[36, 72, 54], [0, 108, 54], "top", '0.500"', '0.500"'],
    [[0, 0, 54], [0, 108, 0], "left", '1.500"', '0.750"'],
    [[28, 10, 54], [10, 46, 54], "top", '0.500"', '0.250"'],
    [[0, -72, 0], [72, -72, 36], "right", '1.000"', '0.500"'],
    // Along an edge, the top face tells what a side face has no number for.
    [[0, 0, 54], [0, 108, 54], null, '1.500"', '1.500"'],
    [[72, 0, 108], [144, 0, 108], null, '1.000"', '1.000"']
];

[[Math.PI / 4, Math.asin(Math.tan(Math.PI / 6))], [1.217052, 0.338952]].forEach(function (view) {
    var at = projection(view[0], view[1]);
    newDocumentInView(view[0], view[1]);
    [[0, 144], [72, 72]].forEach(function (step, i) {
        drawTyped("Axonometric Cube", at([step[0], 0, 54 * i]), {"Width:": 108, "Height:": 54, "Depth:": step[1]});
        app.wait(2);
    });
    drawTyped("Axonometric Cube", at([10, 10, 54]), {"Width:": 36, "Height:": 18, "Depth:": 18});
    app.wait(2);
    [[[36, 72, 54], [36, 72, 114]], [[0, -72, 0], [72, -72, 0]], [[72, -72, 0], [72, -72, 36]]].forEach(function (line) {
        then(function () { draw("Axonometric Line", at(line[0]), at(line[1]), {shift: true}); });
    });

    distances.forEach(function (row) {
        ["Horizontal", "Vertical"].forEach(function (way, i) {
            var from = at(row[0]), to = at(row[1]), what = way + " from " + row[0] + " to " + row[1] + " in view " + view;
            then(function () { clickAndDrag(way + " Axonometric Dimension - by Points", [from, to, [to[0] + 40, to[1] + 60]]); });
            expectValues([row[3 + i]], what);
            if (row[2]) expect(axoRecord(allMarkup()[0]).face, row[2], what);
            then(function () { app.command("undo"); });
        });
    });

    // The parts are mirrored one after the other, without the dimensions, and back.
    distances.slice(0, 7).forEach(function (row, i) {
        var to = at(row[1]);
        then(function () { clickAndDrag((i % 2 ? "Vertical" : "Horizontal") + " Axonometric Datum Dimension", [at(row[0]), to, [to[0] + 40, to[1] + 60]]); });
    });
    var told = distances.slice(0, 7).map(function (row, i) { return row[3 + i % 2]; });
    expectValues(told, "as drawn in view " + view);
    app.tool("Selection");
    ["mirrored", "mirrored back"].forEach(function (when) {
        document.all({}).filter(function (art) { return art.parent && !art.parent.parent && allMarkup().indexOf(art) < 0; }).forEach(function (part) {
            then(function () { part.scale(-1, 1, 300, 400); });
        });
        expectValues(told, when + " in view " + view);
    });
});

// The outline of a body is drawn round with one line: each edge lies on the side that is seen, and so do the diagonals.
var outline = [[0, 0, 0], [144, 0, 0], [144, 0, 72], [144, 216, 72], [0, 216, 72], [0, 216, 0]];
[[Math.PI / 4, Math.asin(Math.tan(Math.PI / 6))], [1.217052, 0.338952]].forEach(function (view) {
    var corners = outline.map(projection(view[0], view[1]));
    newDocumentInView(view[0], view[1]);
    document.style = {fill: null};
    corners.forEach(function (from, i) { then(function () { draw("Axonometric Line", from, corners[(i + 1) % 6], {shift: true}); }); });
    [["Horizontal", 0, 1, "right", '2.000"'], ["Vertical", 1, 2, "right", '1.000"'], ["Horizontal", 2, 3, "top", '3.000"'],
        ["Vertical", 3, 4, "top", '2.000"'], ["Vertical", 4, 5, "left", '1.000"'], ["Horizontal", 5, 0, "left", '3.000"'],
        ["Horizontal", 0, 2, "right", '2.000"'], ["Vertical", 4, 0, "left", '1.000"']].forEach(function (row) {
        var from = corners[row[1]], to = corners[row[2]], what = row[0] + " from corner " + row[1] + " to " + row[2] + " in view " + view;
        then(function () { clickAndDrag(row[0] + " Axonometric Dimension - by Points", [from, to, [to[0] + 40, to[1] + 60]]); });
        expectValues([row[4]], what);
        expect(axoRecord(allMarkup()[0]).face, row[3], what);
        then(function () { app.command("undo"); });
    });
});

// With the three edges of its near corner it is a box. An upright edge measures nothing across, and not on the top face.
var nearest = projection(1.217052, 0.338952)([0, 0, 72]), seen = outline.map(projection(1.217052, 0.338952));
[0, 2, 4].forEach(function (i) { then(function () { draw("Axonometric Line", nearest, seen[i], {shift: true}); }); });
then(function () { clickAndDrag("Horizontal Axonometric Dimension - by Points", [seen[1], seen[2], [seen[1][0] + 30, seen[1][1] + 40]]); });
expectValues(['0.000"'], "across an upright edge");

// Each edge of a triangular brace might be a cut corner. Its foot is measured on the side along which it was drawn.
newDocumentInView(1.217052, 0.338952);
document.style = {fill: null};
var brace = [[0, 0, 0], [0, 0, 144], [144, 0, 0]].map(projection(1.217052, 0.338952));
brace.forEach(function (from, i) { then(function () { draw("Axonometric Line", from, brace[(i + 1) % 3], i === 1 ? {} : {shift: true}); }); });
then(function () { clickAndDrag("Horizontal Axonometric Dimension - by Points", [brace[0], brace[2], [brace[2][0] + 40, brace[2][1] + 60]]); });
expectValues(['2.000"'], "the foot of a brace");

// Two posts stand on a beam: one can walk along the lines from the head of the one to that of the other.
newDocumentInView(1.217052, 0.338952);
document.style = {fill: null};
var at = projection(1.217052, 0.338952), heads = [at([72, 0, 72]), at([216, 0, 144])];
[[at([0, 0, 0]), at([288, 0, 0])], [at([72, 0, 0]), heads[0]], [at([216, 0, 0]), heads[1]]].forEach(function (line) {
    then(function () { draw("Axonometric Line", line[0], line[1], {shift: true}); });
});
["Horizontal", "Vertical"].forEach(function (way) {
    then(function () { clickAndDrag(way + " Axonometric Dimension - by Points", [heads[0], heads[1], [heads[1][0] + 40, heads[1][1] - 60]]); });
});
expectValues(['1.000"', '2.000"'], "between posts on a beam");

// A lid hovers over its box, and its lower edge covers the rest of an edge that leads to the back.
newDocumentInView(Math.PI / 4, Math.asin(Math.tan(Math.PI / 6)));
document.style = {fill: null};
at = projection(Math.PI / 4, Math.asin(Math.tan(Math.PI / 6)));
[[0, 72], [108, 126]].forEach(function (height) {
    var front = [[0, 0, height[0]], [144, 0, height[0]], [144, 0, height[1]], [0, 0, height[1]]].map(at);
    front.forEach(function (from, i) { then(function () { draw("Axonometric Line", from, front[(i + 1) % 4], {shift: true}); }); });
});
then(function () { draw("Axonometric Line", at([144, 0, 72]), at([144, 36, 72]), {shift: true}); });
then(function () { clickAndDrag("Vertical Axonometric Dimension - by Points", [at([144, 0, 72]), at([144, 0, 108]), at([180, 0, 90])]); });
expectValues(['0.500"'], "from a box to its lid");
expect(axoRecord(allMarkup()[0]).face, "right", "the face from a box to its lid");

// A corner of a drawn plate is cut off at 45°: on the page, the cut looks like an upright edge.
newDocumentInView(Math.PI / 4, Math.asin(Math.tan(Math.PI / 6)));
document.style = {fill: null};
var cut = [[0, 0, 0], [216, 0, 0], [216, 144, 0], [36, 144, 0], [0, 108, 0]].map(at);
cut.forEach(function (from, i) { then(function () { draw("Axonometric Line", from, cut[(i + 1) % 5], {shift: i !== 3}); }); });
var board = document.all({type: "path"})[0];
["Horizontal", "Vertical"].forEach(function (way) {
    then(function () { clickAndDrag(way + " Axonometric Dimension - by Points", [cut[2], cut[4], [cut[4][0] - 40, cut[4][1] - 50]]); });
});
expectValues(['0.500"', '3.000"'], "to the end of the cut");
then(function () { document.select(board); });
flatten();
var box = board.bounds;
expect([box[2] - box[0], box[3] - box[1]], [144, 216], "the flat plate");

// The corner of a drawn plate is cut off after its sides were measured.
newDocumentInView(1.217052, 0.338952);
document.style = {fill: null};
at = projection(1.217052, 0.338952);
var sides = [[0, 0, 0], [216, 0, 0], [216, 0, 126], [0, 0, 126]].map(at);
sides.forEach(function (from, i) { then(function () { draw("Axonometric Line", from, sides[(i + 1) % 4], {shift: true}); }); });
board = document.all({type: "path"})[0];
["Horizontal", "Vertical"].forEach(function (way) {
    then(function () { clickAndDrag(way + " Axonometric Dimension - by Points", [sides[1], sides[3], [sides[3][0] - 40, sides[3][1] - 60]]); });
});
app.tool("Selection");
then(function () { board.setPoints([sides[0], sides[1], at([216, 0, 99]), at([189, 0, 126]), sides[3]]); });
expectValues(['1.750"', '3.000"'], "after the far corner was cut off");

// A plate has a row outside each edge. It is mirrored, turned over and turned with its rows, and each stays outside its edge.
function numbers() {
    return document.all({type: "text"}).map(function (text) {
        return [text.text, (text.bounds[0] + text.bounds[2]) / 2, (text.bounds[1] + text.bounds[3]) / 2];
    });
}
function expectNumbers(wanted, what) {
    var found = numbers();
    wanted.forEach(function (number) {
        var there = found.some(function (other) { return other[0] === number[0] && near(other.slice(1), number.slice(1), 15); });
        assert(there, what + ": " + JSON.stringify(found) + " instead of " + JSON.stringify(wanted));
    });
}
["left", "right", "top"].forEach(function (face) {
    newDocumentInView(1.217052, 0.338952);
    var plate = rectangle(300, 300, 516, 444);
    then(function () { document.select(plate); });
    projectOnto(face);
    var corners = plate.points.map(function (point) { return [point.x, point.y]; });
    corners.forEach(function (from, i) {
        var to = corners[(i + 1) % 4], next = corners[(i + 2) % 4];
        var outside = [0, 1].map(function (k) { return (from[k] + to[k]) / 2 - (next[k] - to[k]) / 4; });
        then(function () { clickAndDrag((i % 2 ? "Vertical" : "Horizontal") + " Axonometric Dimension - by Points", [from, to, outside]); });
    });
    expectValues(['2.000"', '2.000"', '3.000"', '3.000"'], "the rows on the " + face);

    app.tool("Selection");
    then(function () { app.command("select all"); app.command("group"); });
    var drawing = document.selected[0];
    [[-1, 1], [1, -1], [-1, -1], [1, -1]].forEach(function (way, i) {
        var wanted = numbers().map(function (number) { return [number[0], 400 + (number[1] - 400) * way[0], 400 + (number[2] - 400) * way[1]]; });
        then(function () { drawing.scale(way[0], way[1], 400, 400); });
        expectNumbers(wanted, "on the " + face + ", step " + i);
    });

    // The tracker turns the plate alone, on its face.
    then(function () { app.command("ungroup"); });
    then(function () { document.select(plate); });
    [1, 2].forEach(function (quarters) {
        then(function () { trackerPanel().angle.type("90\r"); });
        expectValues(['2.000"', '2.000"', '3.000"', '3.000"'], quarters + " quarter turns on the " + face);
    });
});

// A drawn line has no face of its own, but a row along it turns with it.
newDocumentInView(1.217052, 0.338952);
then(function () { draw("Axonometric Line", [300, 400], [300, 328], {shift: true}); });
var post = newArt();
then(function () { clickAndDrag("Vertical Axonometric Dimension - by Points", [[300, 400], [300, 328], [250, 360]]); });
expectValues(['1.000"'], "along a post");
app.tool("Selection");
then(function () { document.select(post); });
then(function () { trackerPanel().angle.type("90\r"); });
expectValues(['1.000"'], "along the post when it lies down");

// A plate turns with its hole. The centre mark is drawn anew, and still the distances of the hole keep to their sides.
newDocumentInView(1.217052, 0.338952);
var parts = [rectangle(200, 300, 416, 426), circle(340, 380, 30)];
parts.forEach(function (part) { part.style = {fill: null}; });
then(function () { document.select(parts); });
projectOnto("right");
var rim = parts[1].points[0], corner = parts[0].points[0], around = parts[1].bounds;
var centre = [(around[0] + around[2]) / 2, (around[1] + around[3]) / 2];
then(function () { app.tool("Axonometric Object Center"); app.click(rim.x, rim.y); });
["Horizontal", "Vertical"].forEach(function (way) {
    then(function () { clickAndDrag(way + " Axonometric Dimension - by Points", [[corner.x, corner.y], centre, [centre[0] - 60, centre[1] + 90]]); });
});
var distancesOfHole = document.all({type: "text"}).map(function (text) { return text.text; });
expectValues(['1.111"', '1.944"'], "from the corner of a plate to its hole");
app.tool("Selection");
then(function () { document.select(parts); });
then(function () { trackerPanel().angle.type("90\r"); });
expect(document.all({type: "text"}).map(function (text) { return text.text; }), distancesOfHole, "after a quarter turn");

// A row of heights may start along a level edge: it stays on the plate, and does not turn to the top face.
newDocumentInView(Math.PI / 4, Math.asin(Math.tan(Math.PI / 6)));
var wall = rectangle(200, 200, 416, 344);
then(function () { document.select(wall); });
projectOnto("right");
var walls = wall.points.map(function (point) { return [point.x, point.y]; });
then(function () { clickAndDrag("Vertical Axonometric Datum Dimension", walls.slice(0, 3).concat([[walls[2][0] + 60, walls[2][1] + 10]])); });
expectValues(['0.000"', '2.000"'], "heights from a level edge");

// A plate is reshaped by hand, and then the one beside it is turned alone: rows keep to their axes.
newDocumentInView(1.217052, 0.338952);
var plates = [rectangle(200, 300, 416, 444), rectangle(488, 300, 560, 444)];
then(function () { document.select(plates); });
projectOnto("right");
var corners = plates[0].points.map(function (point) { return [point.x, point.y]; }), beside = plates[1].points[0];
then(function () { clickAndDrag("Horizontal Axonometric Dimension - by Points", [corners[0], corners[1], [corners[0][0] + 60, corners[0][1] - 90]]); });
then(function () { clickAndDrag("Horizontal Axonometric Dimension - by Points", [[beside.x, beside.y], corners[1], [corners[1][0] + 20, corners[1][1] - 90]]); });
expectValues(['1.000"', '3.000"'], "a plate and the gap beside it");
app.tool("Selection");
then(function () { plates[0].setPoints([[corners[0][0], corners[0][1] - 36], corners[1], corners[2], corners[3]]); });
expectValues(['1.000"', '3.000"'], "after a corner was dragged along the side");
then(function () { document.select([]); });
then(function () { document.select(plates[1]); });
then(function () { trackerPanel().angle.type("90\r"); });
expectValues(['0.500"', '3.000"'], "after the other plate was turned about its middle");

// A mirror turns a slanted edge by any angle, and the row of its ends still keeps its number.
app.newDocument({});
var nose = document.path([[300, 300], [396, 300], [444, 324], [444, 380], [300, 380]], {closed: true});
then(function () { document.select(nose); });
projectOnto("top");
var ends = nose.points.slice(0, 2).map(function (point) { return [point.x, point.y]; });
then(function () { clickAndDrag("Horizontal Axonometric Dimension - by Points", [ends[1], ends[0], [ends[0][0] + 10, ends[0][1] - 50]]); });
app.tool("Selection");
then(function () { nose.scale(-1, 1); });
expectValues(['1.333"'], "a mirrored plate with a slanted edge");
