// Dimensions of circles, arcs and curves, and the marks of centres.

function fresh() {
    app.command("select all");
    then(function () { app.command("delete"); });
}
function newest() { return allMarkup()[0]; }
function anchors(path) { return path.points.map(function (point) { return [point.x, point.y]; }); }
function leader() { return newest().children.filter(function (piece) { return !piece.name && piece.points && piece.points.length === 3; })[0]; }
function expectLeader(points, what) { anchors(leader()).forEach(function (point, i) { assert(near(point, points[i], 0.6), what + ": " + anchors(leader())); }); }
function expectText(text) { assert(newest().children[0].text === text, newest().children[0].text + " instead of " + text); }

app.newDocument({});

// Diameter and radius
circle(200, 300, 72);
draw("Diameter Dimension", [200, 228], [320, 300]);
expectText('Ø 2.000"');
expectLine([112, 300], [272, 300]);
expectLeader([[272, 300], [320, 300], [338, 300]], "to the right");
var text = newest().children[0].bounds;
expect(text[0], 338 + (text[3] - text[1]) / 2, "the text starts half its height after the shoulder");
draw("Diameter Dimension", [200, 372], [205, 180], {option: true, shift: true, control: true});
expectText('R 1.000"');
assert(/^Radius Dimension/.test(newest().name), newest().name);
expectLeader([[200, 228], [200, 179.9], [182, 179.9]], "straight up, and flipped");
document.path([[400, 100], [500, 100]]);
draw("Radius Dimension", [450, 100], [450, 150]);
assert(/only be placed on circles/.test(lastAlert()), lastAlert());
draw("Fillet Radius Dimension", [450, 100], [450, 150]);
assert(/only dimension fillets/.test(lastAlert()), lastAlert());

// A fillet from 0° to 90° about (200, 300)
[
    [[200, 200], [[200, 244], [200, 200], [218, 200]], "outside"],
    [[100, 300], [[200, 244], [200, 200], [218, 200]], "past the upper end"],
    [[200, 400], [[256, 300], [300, 300], [318, 300]], "past the lower end"],
    [[250, 300], [[288, 300], [250, 300], [268, 300]], "inside"]
].forEach(function (row) {
    fresh();
    document.path([[272, 400], {x: 272, y: 300, out: [272, 260.235]}, {x: 200, y: 228, in: [239.765, 228]}, [100, 228]]);
    draw("Fillet Radius Dimension", [251, 249], row[0]);
    var points = anchors(leader());
    assert(near(points[0], row[1][0], 1.5) && near(points[1], row[1][1], 1.5), row[2] + ": " + points);
});

// More anchors and a turn change neither a circle nor an arc, and the dimension goes on following.
function divide(at, sections) {
    app.tool("Path Divider");
    app.answer(function (dialog) { dialog.control([85, 37]).type(sections + "\t"); dialog.control("OK").click(); });
    then(function () { app.click(at[0], at[1]); });
}
function expectAsBefore(art, tool, at, text, larger) {
    then(function () { draw(tool, at, [at[0] + 50, at[1] - 50]); });
    expectText(text);
    divide(at, 7);
    expectText(text);
    then(function () { art.scale(1.5, 1.5); });
    expectText(larger);
}
fresh();
var turned = circle(200, 300, 72);
then(function () { turned.rotate(22.5); });
expectAsBefore(turned, "Diameter Dimension", anchors(turned)[0], 'Ø 2.000"', 'Ø 3.000"');
fresh();
var arc = document.path([{x: 400, y: 600, out: [400, 440.942]}, {x: 112, y: 312, in: [271.058, 312]}]);
expectAsBefore(arc, "Fillet Radius Dimension", [112 + 288 * Math.SQRT1_2, 600 - 288 * Math.SQRT1_2], 'R 4.000"', 'R 6.000"');

// A bend on the centre keeps its direction when the art moves.
fresh();
var rounded = document.path([[272, 400], {x: 272, y: 300, out: [272, 260.235]}, {x: 200, y: 228, in: [239.765, 228]}]);
then(function () { draw("Fillet Radius Dimension", [251, 249], [170, 310]); });
then(function () { rounded.move(10, 0); });
assert(near(anchors(leader())[0], [210, 212], 1.5), "upwards from the centre: " + anchors(leader()));

// The length of a curve: both ways round a circle, in either order of the clicks
[
    [[272, 300], [200, 228], [290, 210], {}, '1.571"'],
    [[200, 228], [272, 300], [110, 390], {control: true}, '4.713"'],
    [[200, 228], [272, 300], [260, 240], {control: true}, '4.713"'],
    [[200, 372], [272, 300], [230, 330], {}, '1.571"']
].forEach(function (row) {
    fresh();
    circle(200, 300, 72);
    clickAndDrag("Bezier Length Dimension", row.slice(0, 3), row[3]);
    expectText(row[4]);
    var wanted = Math.sqrt(Math.pow(row[2][0] - 200, 2) + Math.pow(row[2][1] - 300, 2)), pieces = newest().children;
    anchors(pieces[pieces.length - 1]).forEach(function (point) {
        assert(near(Math.sqrt(Math.pow(point[0] - 200, 2) + Math.pow(point[1] - 300, 2)), wanted, 0.3), "the line runs through the cursor");
    });
});
// A curve ends in a corner, whichever way the path runs.
[[[272, 300], [200, 228]], [[200, 228], [272, 300]]].forEach(function (ends) {
    var points = [[272, 400], {x: 272, y: 300, out: [272, 260.235]}, {x: 200, y: 228, in: [239.765, 228]}, [100, 228]];
    fresh();
    var corner = document.path(points, {closed: true});
    then(function () { clickAndDrag("Bezier Length Dimension", ends.concat([[290, 210]])); });
    expectText('1.571"');
    var box = newest().bounds;
    then(function () { corner.move(10, 0); });
    assert(near(newest().bounds, [box[0] + 10, box[1], box[2] + 10, box[3]], 0.1), "from " + box + " to " + newest().bounds);
});
fresh();
circle(200, 300, 72);
clickAndDrag("Bezier Length Dimension", [[272, 300], [200, 228], [203, 226]]);
expect(allMarkup().length, 0, "markup for a cursor on the curve");
draw("Bezier Length Dimension", [272, 300], [300, 300]);
assert(/click on two points/.test(lastAlert()), lastAlert());

// Curvature and tangent follow the cursor, and are silent beside curves.
var alerts = app.shown.length;
draw("Bezier Curvature Dimension", [272, 300], [400, 400]);
expect([allMarkup().length, app.shown.length], [0, alerts], "markup and alerts");
draw("Tangent Dimension", [400, 400], [200, 231], {option: true, control: true});
expect(newest().children.length, 2, "a text and the line from the centre");
expect(anchors(newest().children[1])[0], [200, 228], "where that line starts");
assert(anchors(newest().children[1])[1][1] < 160, "it leads outwards");

// A curve that is only nearly round has another radius at each place.
[[[227.2, 227.2], 1.175], [[204.6, 266.3], 1.449], [[200.3, 291], 1.805]].forEach(function (row) {
    fresh();
    document.path([{x: 200, y: 300, out: [200, 239.25]}, {x: 300, y: 200, "in": [239.25, 200]}]);
    draw("Bezier Curvature Dimension", [250, 210], row[0]);
    var radius = parseFloat(document.all({type: "text"})[0].text.replace("R", ""));
    expect(radius, row[1], "radius at " + row[0]);
});

// Centre lines: the dashes on one side, by their distances from the middle
[[126, [[0, 4.5], [13.5, 49.5], [58.5, 63]]], [10, [[0, 4.5]]], [8, [[0, 4]]], [160, [[0, 4.5], [13.5, 49.5], [58.5, 63], [63, 67.5], [76.5, 80]]]].forEach(function (row) {
    fresh();
    draw("Center Line", [300 - row[0] / 2, 100], [300 + row[0] / 2, 100]);
    expect(newest().children.length, 2 * row[1].length, "dashes");
    row[1].forEach(function (dash) { expectLine([300 + dash[0], 100], [300 + dash[1], 100]); });
});

// A centre mark: the large pattern across, the small one down. A dimension may measure it, and follows with it.
fresh();
var box = document.path([[100, 100], [244, 100], [244, 124], [100, 124]], {closed: true});
then(function () { draw("Object Center", [120, 100], [130, 90]); });
[[[91, 112], [154, 112]], [[172, 112], [181, 112]], [[172, 91], [172, 104]], [[172, 112], [172, 116]]].forEach(function (line) { expectLine(line[0], line[1]); });
then(function () { draw("Horizontal Dimension - by Line", [220, 112], [221.5, 200]); });
then(function () { box.setPoints([[100, 100], [388, 100], [388, 124], [100, 124]]); });
expectTexts([['1.875"', 330, 200]], "of the longer arm");

// The numbers of a circle stay on their side of it, and one in the middle stays there. Both dimensions share the circle.
[[0, [[1, 20], [1, -10]]], [1, [[1, 20], [0.25, 0]]]].forEach(function (row) {
    fresh();
    var sized = circle(300, 300, 80), places = row[1];
    function bends() {
        return allMarkup().reverse().map(function (markup) {
            var leader = markup.children.filter(function (piece) { return piece.type === "path" && piece.points.length === 3; })[0].points[1];
            return Math.sqrt(Math.pow(leader.x - 300, 2) + Math.pow(leader.y - 300, 2));
        });
    }
    places.forEach(function (place, i) {
        var radius = 80 * place[0] + place[1], side = i ? -1 : 1;
        then(function () {
            draw(i ? "Radius Dimension" : "Diameter Dimension", [300 + 80 * side, 300], [300 + side * radius * 0.8, 300 - radius * 0.6]);
        });
    });
    app.tool("Selection");
    [1.5, 0.5, 2].forEach(function (times) {
        then(function () { sized.scale(times, times, 300, 300); });
        var radius = (sized.bounds[2] - sized.bounds[0]) / 2;
        assert(near(bends(), places.map(function (place) { return radius * place[0] + place[1]; }), 0.1), "at a radius of " + radius + ": " + bends());
    });
});

// Where two curves meet in a corner, the witness line of a length stands square on the measured one.
fresh();
document.path([{x: 100, y: 100}, {x: 200, y: 100, out: [200, 160]}, {x: 260, y: 200, "in": [220, 200], out: [245, 270]}, {x: 240, y: 340, "in": [240, 300]}],
    {fill: null});
then(function () { clickAndDrag("Bezier Length Dimension", [[200, 100], [260, 200], [232, 140]]); });
var witness = document.find("Witness line").points;
assert(near(witness[0].x, witness[1].x, 0.1), "a witness line from " + [witness[0].x, witness[0].y] + " to " + [witness[1].x, witness[1].y]);

// So do those of a straight side between two curves, and the dimension follows it.
fresh();
var slot = document.path([{x: 200, y: 200, "in": [150, 200]}, {x: 400, y: 200, out: [450, 200]}, {x: 400, y: 260, "in": [450, 260]}, {x: 200, y: 260, out: [150, 260]}],
    {closed: true, fill: null});
then(function () { clickAndDrag("Bezier Length Dimension", [[200, 200], [400, 200], [300, 170]]); });
app.tool("Selection");
[['2.778"', function () { slot.move(0, 50); }], ['5.556"', function () { slot.scale(2, 1); }], ['5.556"', function () { slot.move(0, 50); }]].forEach(function (row) {
    then(row[1]);
    expectText(row[0]);
});

// A seam is divided into pieces so short that none of them bends. Its length follows all the same, but cannot be measured
// anew.
function seam(steps, radius) {
    var turn = Math.PI / 2 / steps, handle = 4 / 3 * Math.tan(turn / 4) * radius, points = [];
    for (var i = 0; i <= steps; ++i) {
        var c = Math.cos(turn * i), s = Math.sin(turn * i), x = 200 + radius * c, y = 400 - radius * s;
        points.push({x: x, y: y, "in": [x + handle * s, y + handle * c], out: [x - handle * s, y - handle * c]});
    }
    return points;
}
app.newDocument({});
var divided = document.path(seam(1, 200), {fill: null}), ofSeam = [[400, 400], [200, 200], [380, 240]];
then(function () { clickAndDrag("Bezier Length Dimension", ofSeam); });
app.tool("Selection");
then(function () { divided.setPoints(seam(160, 200)); });
then(function () { divided.setPoints(seam(160, 220)); });
assert(near(parseFloat(document.all({type: "text"})[0].text), 4.8, 0.01), "the seam, larger: " + document.all({type: "text"})[0].text);
clickAndDrag("Bezier Length Dimension", [[420, 400], [200, 180], [400, 220]]);
expect([allMarkup().length, lastAlert()], [1, "This tool works only on curved paths."], "a new length");

// The neckline of a pattern piece, whose open outline ends where it starts, is made straight. Its length stays there.
app.newDocument({width: 600, height: 700});
var neckline = [[172, 128], [300, 128], [300, 500], [100, 500], {x: 100, y: 200, out: [140, 200]}, {x: 172, y: 128, "in": [172, 168]}],
    piece = document.path(neckline, {fill: null});
then(function () { clickAndDrag("Bezier Length Dimension", [[100, 200], [172, 128], [120, 130]]); });
app.tool("Selection");
then(function () { piece.setPoints(neckline.map(function (at) { return at.x ? [at.x, at.y] : at; })); });
[1, 2].forEach(function (times) {
    expectValues(['1.414"'], "a straight neckline, drawn anew " + times + " times");
    then(function () { piece.move(5, 0); });
});

// Half of a circle stays on its side, whichever is measured.
[{}, {control: true}].forEach(function (keys) {
    [[[300, 222.3], [300, 377.7]], [[377.7, 300], [222.3, 300]]].forEach(function (ends) {
        app.newDocument({});
        var whole = circle(300, 300, 77.7), place;
        then(function () { clickAndDrag("Bezier Length Dimension", ends.concat([[420, 330]]), keys); });
        app.tool("Selection");
        [[0, 0], [11.1, 3.7], [-7.3, 3.7], [5, 5]].forEach(function (way) {
            if (way[0]) then(function () { whole.move(way[0], way[1]); });
            var text = document.all({type: "text"})[0].bounds, now = [text[0] - whole.bounds[0], text[1] - whole.bounds[1]];
            place = place || now;
            assert(near(now, place, 1), "the half from " + ends[0] + " has come to " + now + " from " + place);
        });
    });
});

// The arm of a centre mark reaches over the next hole, and a centre line runs through both. Each hole gets its own mark all
// the same. Where nothing else lies, a mark or a line gets one.
["Object Center", "Axonometric Object Center"].forEach(function (tool) {
    app.newDocument({});
    var holes = [200, 211].map(function (x) { return circle(x, 300, 4.25); });
    then(function () { draw("Center Line", [150, 300], [350, 300]); });
    holes.forEach(function (hole) {
        var box = hole.bounds, middle = [(box[0] + box[2]) / 2, 300];
        then(function () { draw(tool, middle, middle); });
        expect(newest().bounds, [box[0] - 9, box[1] - 9, box[2] + 9, box[3] + 9], tool + " at " + middle);
    });
    then(function () { draw(tool, [340, 300], [340, 300]); });
    expect(allMarkup().length, 4, tool + " on a centre line");
});
