// Clicks on a crowded drawing, up to 1.2 pixels off, take the corners, edges and centres that the hand points at.

var left = 100, top = 200, right = 388, bottom = 344, hole = [172, 272], slot = 316;
// Between two dashes of the upright centre line.
var gap = 289;
var across = "Horizontal Dimension - by Points", upwards = "Vertical Dimension - by Points";

/** A plate with a hole. Its markup, a note at each corner and a line along its upper side lie over it. */
function crowdedPlate() {
    app.newDocument({});
    rectangle(left, top, right, bottom);
    circle(hole[0], hole[1], 36);
    then(function () { draw("Object Center", [hole[0] + 36, hole[1]], [hole[0] + 40, hole[1]]); });
    then(function () { draw("Center Line", [left - 40, 308], [right + 31, 308]); });
    then(function () { draw("Center Line", [slot, 185], [slot, 375]); });
    then(function () { clickAndDrag(across, [[left, bottom], [right, bottom], [250, top - 60]]); });
    then(function () { clickAndDrag(upwards, [[right, top], [right, bottom], [left - 70, 300]]); });
    document.path([[left - 30, top], [right + 30, top]]);
    document.path([[hole[0] - 50, hole[1] + 30], [hole[0] + 50, hole[1] - 30]]);
    document.path([[slot - 20, gap], [slot + 20, gap]]);
    [[left, top], [right, top], [right, bottom], [left, bottom], [right, 260]].forEach(function (at) {
        document.text(at[0] - 3, at[1] + 3, "A");
    });
    document.select([]);
}

function texts() { return document.all({type: "text"}); }

/** What a new dimension between two clicks shows. */
function measured(tool, from, to) {
    var before = texts();
    then(function () { clickAndDrag(tool, [from, to, [from[0] + 20, from[1] + 25]]); });
    var added = texts().filter(function (text) { return before.indexOf(text) < 0; }).map(function (text) { return text.text; });
    if (added.length) then(function () { app.command("undo"); });
    return added.join() || lastAlert();
}

crowdedPlate();
[0.5, 1, 4].forEach(function (zoom) {
    document.zoom = zoom;
    [[1.2, 0], [-0.8, 0.8], [0, -1.2], [0.8, 0.8]].forEach(function (pixels) {
        function beside(point, way) { return [point[0] + way * pixels[0] / zoom, point[1] + way * pixels[1] / zoom]; }
        [["the upper corners", across, [left, top], [right, top], '4.000"'],
         ["the lower corners", across, [left, bottom], [right, bottom], '4.000"'],
         ["the corners on the right", upwards, [right, top], [right, bottom], '2.000"'],
         ["the sides under the centre line", across, [left, 308], [right, 308], '4.000"'],
         ["the sides under notes and witness lines", across, [left, 230], [right, 260], '4.000"'],
         ["the sides under the upright centre line", upwards, [slot, top], [slot, bottom], '2.000"'],
         ["a side and the middle of a hole", across, [left, 250], hole, '1.000"'],
         ["the upper side and the middle of a hole", upwards, [250, top], hole, '1.000"'],
         ["the middle of a hole and a corner", "Inclined Dimension - by Points", hole, [right, bottom], '3.162"'],
         ["the outermost points of a hole", across, [hole[0] - 36, hole[1]], [hole[0] + 36, hole[1]], '1.000"'],
         ["a centre line where it crosses a side, and a corner", across, [slot, bottom], [right, bottom], '1.000"'],
         ["a centre line where it crosses a side, and another", upwards, [right, 308], [250, bottom], '0.500"'],
         ["a centre line between two dashes", upwards, [248, 308], [250, bottom], '0.500"'],
         ["a centre line between two dashes, where a line crosses it", across, [slot, gap], [right, gap], '1.000"']
        ].forEach(function (row) {
            // Both clicks to the same side would leave the distance as it is.
            var text = measured(row[1], beside(row[2], 1), beside(row[3], -1));
            assert(text === row[4], row[0] + " at zoom " + zoom + ", " + pixels + " pixels off: " + text + " instead of " + row[4]);
        });
    });
});
document.zoom = 1;

// What a filled shape covers is not hit, unless it shows through a hole.
app.newDocument({});
document.path([[100, 200], [244, 200]]);
document.make("compound path", {items: [
    document.path([[90, 100], [300, 100], [300, 300], [90, 300]], {closed: true, fill: {gray: 0.5}}),
    circle(200, 200, 30, {fill: {gray: 0.5}})
]});
app.wait(2);
app.answer("OK");
draw("Horizontal Dimension - by Line", [130, 200], [130, 250]);
expectValues([], "a line under a plate");
draw("Horizontal Dimension - by Line", [200, 200], [200, 250]);
expectValues(['2.000"'], "the same line in a hole of the plate");
draw("Diameter Dimension", [230, 200], [350, 200]);
expectValues(['2.000"', 'Ø 0.833"'], "the outline of that hole, which lies below that of the plate");

// The dot of a leader stands on an edge, and does not hide it.
app.newDocument({});
rectangle(left, top, right, bottom);
ui.panel("Dovlabels").show();
then(function () { ui.panel("Dovlabels").control([219, 117]).click(); });
then(function () { draw("Label", [left, 250], [left - 50, 290]); });
document.select([]);
expect(measured(across, [left + 1.2, 250], [right, 300]), '4.000"', "from an edge under a dot");

// The tools for what is round go on to it where a straight line lies over it.
[["Diameter Dimension", 'Ø 2.000"'], ["Radius Dimension", 'R 1.000"'], ["Fillet Radius Dimension", 'R 1.000"'],
 ["Bezier Curvature Dimension", 'R 1.000"']].forEach(function (row) {
    app.newDocument({});
    circle(200, 300, 72);
    var onCircle = [200 + 72 * Math.SQRT1_2, 300 - 72 * Math.SQRT1_2];
    document.path([[200, 300], [300, 200]]);
    then(function () { draw(row[0], onCircle, [onCircle[0], onCircle[1] + 0.5]); });
    expectValues([row[1]], row[0] + " under a line");
});
app.newDocument({});
circle(200, 300, 72);
document.path([[260, 300], [290, 300]]);
then(function () { clickAndDrag("Bezier Length Dimension", [[272, 300], [200, 228], [290, 210]]); });
expectValues(['1.571"'], "a curve that starts under a line");

// Hatching and clipping paths lie over the edges that are meant, and hide or shorten none of them.
function hatched(edges, reach, clips) {
    app.newDocument({});
    edges();
    var parts = clips ? [document.path([[left, top], [right, top], [right, bottom], [left, bottom]], {closed: true, stroke: null, clip: true})] : [];
    for (var y = top + 10; y < bottom; y += 4) parts.push(document.path([[left - reach, y], [right + reach, y]]));
    return document.make("group", {items: parts});
}
function plate() { rectangle(left, top, right, bottom); }
[["ends inside a plate", -1, false], ["ends at its sides", 0, false], ["is cut off there", 1, true]].forEach(function (row) {
    var hatching = hatched(plate, row[1], row[2]);
    app.wait(2);
    then(function () { clickAndDrag(across, [[left, 251], [right, 251], [200, 160]]); });
    then(function () { hatching.remove(); });
    expectValues(['4.000"'], "the plate, whose hatching " + row[0] + ", and is gone");
});
hatched(plate, 1, true);
app.wait(2);
then(function () { draw("Offset", [left + 1, 251.5], [left - 20, 251.5]); });
expect(document.selected[0].bounds, [left - 20, top - 20, right + 20, bottom + 20], "the offset of a plate with clipped hatching");

// Hatching of bent walls is as wide as they are, and a copy of them clips it. The faces of the walls are meant all the same.
var walls = [[100, 100], [460, 100], [460, 400], [430, 400], [430, 130], [130, 130], [130, 400], [100, 400]];
[true, false].forEach(function (isClosed) {
    app.newDocument({});
    document.path(walls, {closed: true, fill: null});
    var parts = [document.path(walls, {closed: isClosed, fill: null, stroke: null, clip: true})];
    for (var y = 100; y <= 400; y += 4) parts.push(document.path([[100, y], [460, y]]));
    document.make("group", {items: parts});
    app.wait(2);
    then(function () { draw("Horizontal Dimension - by Line", [300, 128.6], [300, 200]); });
    then(function () { draw("Vertical Dimension - by Line", [128.6, 200.4], [200, 200]); });
    then(function () { draw("Horizontal Dimension - by Line", [115, 400.4], [115, 440]); });
    expectValues(['4.167"', '3.750"', '0.417"'], "the width and depth of a room, and the end of its wall");
});

// A part of a clipped detail is filled, and seen only up to x = 200. It covers the table there, and the plate nowhere.
function clippedDetail(isClosed) {
    app.newDocument({});
    rectangle(150, 240, 190, 260);
    rectangle(220, 200, 320, 300);
    document.make("group", {items: [
        document.path([[200, 150], [100, 150], [100, 350], [200, 350]], {closed: isClosed, fill: null, stroke: null, clip: true}),
        document.path([[110, 160], [400, 160], [400, 340], [110, 340]], {closed: true, fill: {gray: 0.2}})
    ]});
    app.wait(2);
}
[true, false].forEach(function (isClosed) {
    clippedDetail(isClosed);
    expect(measured(across, [221, 201], [319, 201]), '1.389"', "a plate beside a clipped detail");
    then(function () { document.all({type: "path"}).filter(function (path) { return path.style.clip; })[0].hidden = true; });
    then(function () { draw("Vertical Dimension - by Line", [400, 250], [440, 250]); });
    expectValues(['2.500"'], "the far side of the detail, once its clipping path is hidden");
    clippedDetail(isClosed);
    then(function () { draw("Horizontal Dimension - by Line", [150, 160], [150, 100]); });
    expectValues(['4.028"'], "the upper side of the detail");
    app.answer("OK");
    draw("Horizontal Dimension - by Line", [170, 240], [170, 180]);
    expectValues(['4.028"'], "what the detail covers");
});

// A tint that is cut off along the outline of a plate leaves that outline to be clicked.
app.newDocument({});
var plateCorners = [[150, 100], [400, 100], [300, 300], [50, 300]];
document.path(plateCorners, {closed: true});
document.make("group", {items: [
    document.path(plateCorners, {closed: true, fill: null, stroke: null, clip: true}),
    document.path([[50, 100], [400, 100], [400, 300], [50, 300]], {closed: true, fill: {gray: 0.2}, stroke: null})
]});
app.wait(2);
then(function () { draw("Offset", [220, 100.5], [220, 80]); });
assert(document.selected[0].style.stroke, "the offset of a tinted plate, and not of what clips the tint");

// Inside a frame, what lies hidden stays so at the very edge. A floor that runs from side to side is no hatching.
app.newDocument({});
rectangle(100, 100, 400, 350);
var section = [[100, 100], [400, 100], [400, 350], [100, 350]];
document.make("group", {items: [
    document.path(section, {closed: true, fill: null, stroke: null, clip: true}),
    document.path([[100, 344], [400, 344]]),
    document.path([[80, 220], [420, 240], [420, 370], [80, 370]], {closed: true, fill: {gray: 0.5}}),
    document.path([[100, 160], [400, 160], [400, 350], [100, 350]], {closed: true, fill: {gray: 0.8}})
]});
app.wait(2);
then(function () { draw("Vertical Dimension - by Line", [100, 300], [60, 300]); });
document.zoom = 0.25;
then(function () { clickAndDrag("Vertical Dimension - by Points", [[250, 100], [250, 344], [450, 270]]); });
expectValues(['3.389"', '3.472"'], "the side of the frame, and its floor");

// A symbol is labelled as a whole, but edges are measured through it.
function valveOnPipe() {
    app.newDocument({});
    document.path([[100, 300], [400, 300]]);
    var body = rectangle(0, 0, 60, 60);
    document.make("symbol definition", {name: "Valve", item: body});
    body.remove();
    var valve = document.make("symbol", {symbol: "Valve", x: 250, y: 300});
    app.wait(2);
    return valve;
}
var valve = valveOnPipe();
then(function () { draw("Label", [250, 301], [330, 220]); });
var label = texts()[0].bounds;
then(function () { valve.move(0, 100); });
expect(texts()[0].bounds[1], label[1] + 100, "the top of a label whose symbol has moved");
valveOnPipe();
then(function () { draw("Horizontal Dimension - by Line", [250, 300], [250, 400]); });
expectValues(['4.167"'], "a pipe under a symbol");

// Of lines side by side the one that was clicked counts, whichever was drawn last.
app.newDocument({});
document.path([[100, 300], [300, 300]]);
document.path([[150, 298.5], [250, 298.5]]);
app.wait(2);
[[300, '2.778"'], [298.5, '1.389"']].forEach(function (row) {
    expect(measured("Horizontal Dimension - by Points", [110, row[0]], [190, row[0]]), '1.111"', "along the line at " + row[0]);
    then(function () { draw("Horizontal Dimension - by Line", [200, row[0]], [200, 340]); });
    expectValues([row[1]], "the line at " + row[0]);
    then(function () { app.command("undo"); });
});

// Of the sides of a thin wall too.
app.newDocument({});
rectangle(100, 200, 102, 300);
rectangle(246, 200, 300, 300);
[[100, '2.028"'], [102, '2.000"']].forEach(function (row) {
    expect(measured(across, [row[0], 250], [246, 260]), row[1], "from the side of a wall at " + row[0]);
});

// Handles cannot be seen, even where they lie on a straight line.
app.newDocument({});
document.path([{x: 100, y: 300, in: [100, 300], out: [200, 300]}, {x: 388, y: 300, in: [288, 300], out: [388, 300]}]);
app.wait(2);
then(function () { draw("Horizontal Dimension - by Line", [200, 300], [200, 340]); });
expectValues(['4.000"'], "a line pressed on its handle");

// A sheet hides an axonometric plate. Two flat lines end over its corners.
app.newDocument({});
var corners = drawTyped("Axonometric Rectangle", [300, 400], {"Width:": 216, "Height:": 144, "Left": true}).points;
document.path([[50, 50], [500, 50], [500, 500], [50, 500]], {closed: true, fill: {gray: 0}});
corners.slice(0, 2).forEach(function (corner) { document.path([[corner.x, corner.y], [corner.x, corner.y - 40]]); });
app.wait(2);
expect(measured("Horizontal Axonometric Dimension - by Points", [corners[0].x, corners[0].y], [corners[1].x, corners[1].y]),
    "This tool can only be used on axonometric art.", "between two corners of a hidden plate");

// What is drawn on a filled part catches on nothing that the part hides. The part is filled alike if its outline was left
// open.
var part = [[100, 100], [400, 100], [400, 400], [100, 400]];
[[part, true], [part, false], [part.concat([part[0]]), false]].forEach(function (row) {
    app.newDocument({});
    document.path([[150, 150], [250, 250]]);
    document.path(row[0], {closed: row[1], fill: {gray: 0}});
    app.wait(2);
    ["Dov Line", "Dov Rectangle", "Dov Ellipse"].forEach(function (tool) {
        then(function () { draw(tool, [251, 251], [300, 330]); });
        expect(drawnPath().bounds, [251, 251, 300, 330], tool + " on a filled part");
        then(function () { app.command("undo"); });
    });
});

// Where a porch was left open, the house that it is drawn against is still seen.
[200, 201.5].forEach(function (end) {
    app.newDocument({});
    rectangle(200, 100, 500, 400);
    document.path([[end, 300], [160, 300], [160, 200], [end, 200]]);
    app.wait(2);
    then(function () { draw("Vertical Dimension - by Line", [200, 240], [100, 240]); });
    expectValues(['4.167"'], "the side of a house behind a porch that ends at " + end);
});

// Parts that touch share corners. What goes from corner to corner of one part means that part, also beneath another one.
function widthAfter(draw, change, when) {
    app.newDocument({width: 700, height: 500});
    var parts = draw();
    app.wait(2);
    then(function () { clickAndDrag(across, [[100, 300], [244, 300], [172, 340]]); });
    app.tool("Selection");
    then(function () { change(parts); });
    expectValues(['2.000"'], when);
}
function symbolOf(shape, x, y) {
    document.make("symbol definition", {name: "Part", item: shape});
    shape.remove();
    return document.make("symbol", {symbol: "Part", x: x, y: y});
}
[["a path", function () { return rectangle(100, 200, 244, 300); }],
 ["a symbol", function () { return symbolOf(rectangle(0, 0, 144, 100), 172, 250); }],
 ["a picture", function () { return document.make("placed", {bounds: [100, 200, 244, 300]}); }]].forEach(function (row) {
    // At one corner a line lies on top, and at the other one a larger part.
    function parts() { return [row[1](), document.path([[100, 300], [60, 360]]), rectangle(244, 300, 400, 400)]; }
    widthAfter(parts, function (all) { all[0].move(300, -100); }, row[0] + " moved away from under its neighbours");
    widthAfter(parts, function (all) { all[1].remove(); all[2].remove(); }, row[0] + " without its neighbours");
    // Against a wall, the corners mean what stands there. Tools that take edges go on taking the wall.
    function atWall() { var wall = rectangle(50, 300, 500, 350); return [row[1](), wall]; }
    widthAfter(atWall, function (all) { all[0].move(20, 0); all[1].remove(); }, row[0] + " against a wall");
    app.newDocument({width: 700, height: 500});
    atWall();
    app.wait(2);
    then(function () { draw("Vertical Dimension - by Line", [50, 320], [20, 320]); });
    then(function () { draw("Horizontal Dimension - by Line", [300, 300], [300, 260]); });
    expectValues(['0.694"', '6.250"'], "the wall behind " + row[0]);
});

// A cropped picture ends where its clipping path does.
widthAfter(function () {
    document.path([[50, 300], [500, 300]]);
    return [document.make("group", {items: [
        document.path([[100, 200], [244, 200], [244, 300], [100, 300]], {closed: true, fill: null, stroke: null, clip: true}),
        document.make("placed", {bounds: [80, 150, 300, 350]})
    ]})];
}, function (all) { all[0].move(36, 0); }, "a cropped picture against a wall");

// A click of a row means the part that has a corner at the next click too, and not a sign, the room or a mere colour there.
function cupboards(style) {
    return [100, 244, 388].map(function (x) {
        var front = rectangle(x, 100, x + 144, 300);
        front.style = style || {fill: null};
        return front;
    });
}
function edges() { return [100, 244, 388, 532].map(function (x) { return document.path([[x, 100], [x, 300]], {fill: null}); }); }
[["deleted signs", function () {
    cupboards();
    return [100, 244, 388].map(function (x) { return document.path([[x, 100], [x + 144, 200], [x, 300]], {fill: null}); });
}, function (signs) { signs.forEach(function (sign) { sign.remove(); }); }, ['2.000"', '2.000"', '2.000"']],
 ["a narrower last cupboard", function () {
    var all = cupboards();
    rectangle(100, 100, 532, 500).fill = null;
    return all[2];
}, function (last) { last.setPoints([[388, 100], [496, 100], [496, 300], [388, 300]]); }, ['1.500"', '2.000"', '2.000"']],
 ["colours under single lines", function () {
    cupboards({stroke: null});
    return edges()[1];
}, function (edge) { edge.move(36, 0); }, ['1.500"', '2.000"', '2.500"']],
 ["a wardrobe in the corner of a room in single lines, moved", function () {
    document.path([[100, 100], [532, 100]], {fill: null});
    rectangle(244, 92, 388, 100);
    return rectangle(100, 100, 150, 160);
}, function (wardrobe) { wardrobe.move(36, 0); }, ['2.000"', '2.000"', '2.000"']],
 ["a partition over the corner of a wardrobe, moved", function () {
    document.path([[100, 100], [532, 100]], {fill: null});
    rectangle(198, 100, 244, 160);
    return edges()[1];
}, function (partition) { partition.move(36, 0); }, ['1.500"', '2.000"', '2.500"']],
 ["a door whose leaf opens against a longer wall, deleted", function () {
    rectangle(90, 100, 100, 300);
    rectangle(244, 90, 388, 100);
    rectangle(388, 90, 532, 100);
    return document.path([[100, 100], [100, 244]], {fill: null});
}, function (leaf) { leaf.remove(); }, ['2.000"', '2.000"', '2.000"']],
 ["a door whose leaf lies over the corner of a wardrobe, both gone", function () {
    [[50, 100], [244, 388], [388, 532]].forEach(function (x) { rectangle(x[0], 90, x[1], 100); });
    return [rectangle(60, 100, 100, 160), document.path([[100, 100], [100, 244]], {fill: null})];
}, function (both) { both.forEach(function (art) { art.remove(); }); }, ['2.000"', '2.000"', '2.000"']],
 ["furniture that was drawn after the partition beside it, moved", function () {
    document.path([[100, 100], [532, 100]], {fill: null});
    edges();
    return rectangle(198, 100, 244, 160);
}, function (furniture) { furniture.move(36, 0); }, ['2.000"', '2.000"', '2.000"']],
 ["boxes over the lines of a schedule, one of them moved", function () {
    edges();
    rectangle(100, 100, 244, 116);
    return rectangle(388, 100, 460, 116);
}, function (box) { box.move(36, 0); }, ['1.500"', '2.000"', '2.500"']],
 ["a free wall on a coloured floor, the cupboard at its end deleted", function () {
    rectangle(100, 100, 532, 300).style = {stroke: null};
    document.path([[100, 100], [532, 100]], {fill: null});
    rectangle(244, 100, 300, 140);
    return rectangle(460, 100, 532, 140);
}, function (cupboard) { cupboard.remove(); }, ['2.000"', '2.000"', '2.000"']],
 ["two walls end to end, furniture at all their corners, and a part of that moved", function () {
    [[100, 244], [244, 532]].forEach(function (x) { document.path([[x[0], 100], [x[1], 100]], {fill: null}); });
    return [[100, 130], [244, 274], [388, 400], [500, 532]].map(function (x) { return rectangle(x[0], 100, x[1], 140); })[1];
}, function (furniture) { furniture.move(20, 0); }, ['2.000"', '2.000"', '2.000"']],
 ["houses on a ground line, with soil beneath and a kerb on it, made longer", function () {
    rectangle(40, 100, 600, 200);
    var ground = document.path([[100, 100], [532, 100]], {fill: null});
    document.path([[100, 100], [316, 100]], {fill: null});
    [100, 172, 388, 460].forEach(function (x) { rectangle(x, 40, x + 72, 100); });
    return ground;
}, function (ground) { ground.setPoints([[64, 100], [604, 100]]); }, ['2.000"', '2.000"', '2.000"']],
 ["a glass front of a single line, one of the solid walls beside it deleted", function () {
    document.path([[100, 100], [532, 100]], {fill: null});
    rectangle(532, 100, 600, 120);
    return rectangle(40, 100, 100, 120);
}, function (wall) { wall.remove(); }, ['2.000"', '2.000"', '2.000"']],
 ["supports beneath a beam that is made longer", function () {
    var beam = document.path([[100, 100], [388, 100]], {fill: null});
    [100, 244].forEach(function (x) { document.path([[x, 100], [x - 10, 120], [x + 10, 120]], {closed: true}); });
    rectangle(388, 100, 532, 200);
    return beam;
}, function (beam) { beam.setPoints([[64, 100], [388, 100]]); }, ['2.000"', '2.000"', '2.000"']],
 ["wardrobes in a room whose wall is moved out", function () {
    var room = rectangle(100, 100, 532, 300);
    [100, 244].forEach(function (x) { rectangle(x, 100, x + 144, 160); });
    return room;
}, function (room) { room.setPoints([[64, 100], [532, 100], [532, 300], [64, 300]]); }, ['2.000"', '2.000"', '2.500"']],
 ["a window of three lines between solid walls, deleted", function () {
    [[100, 244], [388, 600]].forEach(function (x) { rectangle(x[0], 80, x[1], 100); });
    return [80, 90, 100].map(function (y) { return document.path([[244, y], [388, y]], {fill: null}); });
}, function (lines) { lines.forEach(function (line) { line.remove(); }); }, ['2.000"', '2.000"', '2.000"']],
 ["coloured rooms between walls that are single lines, one of them moved", function () {
    cupboards({stroke: null});
    document.path([[100, 100], [532, 100]], {fill: null});
    return edges()[1];
}, function (wall) { wall.move(36, 0); }, ['1.500"', '2.000"', '2.500"']],
 ["a shape without a stroke that was clicked elsewhere", function () {
    var all = cupboards({stroke: null});
    edges()[1].remove();
    return all[1];
}, function (middle) { middle.setPoints([[244, 100], [424, 100], [424, 300], [244, 300]]); }, ['1.500"', '2.000"', '2.500"']]
].forEach(function (row) {
    app.newDocument({width: 800, height: 600});
    var changed = row[1]();
    app.wait(2);
    then(function () { clickAndDrag(across, [[100, 100], [244, 100], [388, 100], [532, 100], [300, 60]]); });
    app.tool("Selection");
    then(function () { row[2](changed); });
    expectValues(row[3], "a row with " + row[0]);
});

// What touches the measured part or line is moved, and the row stays as it is. But a line across a part is meant itself.
function line(points) { return document.path(points, {fill: null}); }
function openDoor(x) {
    return [line([[x, 120], [x, 192]]), line([{x: x, y: 192, out: [x + 40, 192]}, {x: x + 72, y: 120, "in": [x + 72, 160]}])];
}
[["a door between black walls", across, [[100, 120], [244, 120], [316, 120], [180, 60]], function () {
    [100, 316].forEach(function (x) { rectangle(x, 100, x + 144, 120).style = {fill: {gray: 1}, stroke: null}; });
    return openDoor(244);
}, ['1.000"', '2.000"']],
 ["a double door and the sign of a window beside a black wall", across, [[100, 120], [172, 120], [244, 120], [316, 120], [130, 60]], function () {
    [28, 172, 316].forEach(function (x) { rectangle(x, 100, x + 72, 120).style = {fill: {gray: 1}, stroke: null}; });
    return [line([[100, 120], {x: 100, y: 156, out: [120, 156]}, {x: 136, y: 120, "in": [136, 140], out: [136, 140]},
        {x: 172, y: 156, "in": [152, 156]}, [172, 120]]), line([[244, 120], [280, 180], [316, 120]])];
}, ['1.000"', '1.000"', '1.000"']],
 ["the sign of a window that is one line", across, [[100, 300], [244, 300], [316, 300], [180, 350]], function () {
    rectangle(100, 100, 244, 300);
    rectangle(244, 300, 316, 320);
    return [line([[100, 100], [244, 200], [100, 300], [172, 100], [244, 300]])];
}, ['1.000"', '2.000"']],
 ["a bath on a room that is one open line", across, [[100, 100], [316, 100], [200, 60]], function () {
    var bath = rectangle(100, 100, 316, 170);
    line([[200, 300], [100, 300], [100, 100], [316, 100], [316, 300], [260, 300]]);
    return [bath];
}, ['3.000"']],
 ["a floor at the end of stairs", across, [[100, 300], [172, 228], [136, 340]], function () {
    line([[100, 300], [100, 264], [136, 264], [136, 228], [172, 228]]);
    return [rectangle(172, 228, 300, 250)];
}, ['1.000"']],
 ["the posts on a rail", across, [[100, 100], [316, 100], [200, 60]], function () {
    line([[100, 100], [316, 100]]);
    return [rectangle(100, 100, 110, 300), rectangle(306, 100, 316, 300)];
}, ['3.000"']],
 ["a floor line between the eaves of a gable", upwards, [[300, 400], [300, 256], [350, 320]], function () {
    document.path([[100, 400], [100, 256], [200, 150], [300, 256], [300, 400]], {closed: true, fill: null});
    return [line([[100, 256], [300, 256]])];
}, ['2.000"']],
 ["a glazing bar", upwards, [[300, 388], [300, 244], [300, 100], [350, 300]], function () {
    document.path([[100, 100], [300, 100], [300, 244], [300, 388], [100, 388], [100, 244]], {closed: true, fill: null});
    return [line([[100, 244], [300, 244]])];
}, ['1.750"', '2.250"']],
 ["the cushions at both ends of a bench", across, [[100, 100], [244, 100], [316, 100], [180, 150]], function () {
    line([[100, 100], [316, 100]]);
    rectangle(244, 100, 254, 180);
    return [rectangle(100, 80, 180, 100), rectangle(260, 80, 316, 100)];
}, ['1.000"', '2.000"']],
 ["an open door and a brace in an outline that a line divides", across, [[100, 120], [244, 120], [316, 120], [180, 60]], function () {
    rectangle(100, 120, 316, 300);
    line([[244, 120], [244, 300]]);
    return openDoor(244).concat([line([[244, 120], [316, 300]])]);
}, ['1.000"', '2.000"']],
 ["a lamp at the end of its rod", across, [[100, 300], [244, 200], [316, 300], [180, 350]], function () {
    rectangle(100, 100, 316, 300);
    line([[244, 100], [244, 200]]);
    return [line([[220, 230], [244, 200], [268, 230]])];
}, ['0.583"', '2.417"']],
 ["a gate at the fence across a court", across, [[100, 200], [244, 200], [316, 200], [180, 350]], function () {
    document.path([[60, 100], [316, 100], [316, 200], [100, 200], [100, 260], [316, 260], [316, 300], [60, 300]], {closed: true});
    line([[244, 200], [244, 260]]);
    return [line([[244, 200], [260, 230], [280, 200]])];
}, ['0.583"', '2.417"']],
 ["a valve at the branch of a pipe", across, [[100, 100], [244, 100], [316, 100], [180, 60]], function () {
    line([[100, 300], [100, 100], [316, 100], [316, 300]]);
    line([[244, 100], [244, 300]]);
    return [line([[236, 90], [244, 100], [252, 90]])];
}, ['0.583"', '2.417"']],
 ["the leaf of a door that stands open against the side of a house", across, [[100, 100], [172, 100], [244, 60], [316, 60], [388, 60], [130, 30]], function () {
    document.path([[100, 100], [172, 100], [172, 60], [316, 60], [316, 300], [100, 300]], {closed: true});
    rectangle(388, 60, 400, 200);
    return [line([[316, 60], [316, 132]])];
}, ['1.000"', '1.000"', '1.000"', '1.000"']],
 ["a sign at a partition beside the symbol of a wardrobe", across, [[100, 100], [244, 100], [316, 100], [180, 60]], function () {
    symbolOf(rectangle(0, 0, 46, 60), 221, 130);
    line([[100, 100], [316, 100]]);
    line([[244, 100], [244, 300]]);
    return [line([[244, 100], [280, 130]])];
}, ['1.000"', '2.000"']],
 ["a door over a joint of a boarded front", across, [[100, 300], [244, 300], [316, 300], [180, 350]], function () {
    rectangle(100, 100, 316, 300);
    line([[244, 100], [244, 300]]);
    return [rectangle(244, 240, 290, 300)];
}, ['2.417"', '0.583"']],
 ["a cupboard where two partitions meet that were drawn later", across, [[100, 200], [244, 200], [316, 200], [180, 60]], function () {
    var cupboard = rectangle(100, 150, 140, 200);
    [[100, 100], [100, 300]].forEach(function (end) { line([end, [100, 200]]); });
    rectangle(244, 150, 316, 200);
    return [cupboard];
}, ['1.000"', '2.000"']],
 ["the leaf of a door in the corner of walls that are one path", across, [[100, 300], [244, 300], [172, 350]], function () {
    document.path([[90, 90], [410, 90], [410, 310], [90, 310], [90, 100], [100, 100], [100, 300], [400, 300], [400, 100],
        [254, 100], [254, 300], [244, 300], [244, 100], [90, 100]], {closed: true});
    return [line([[244, 300], [244, 260]])];
}, ['2.000"']]
].concat([
    ["an outer wall", function () { line([[100, 20], [100, 300]]); }],
    ["the outline of the room", function () { rectangle(100, 20, 316, 300); }],
    ["the swing of a door", function () { line([{x: 388, y: 172, out: [348, 172]}, {x: 316, y: 100, "in": [316, 140]}]); }]
].map(function (wall) {
    return ["cupboards at both ends of an inner wall that meets " + wall[0], across, [[100, 100], [244, 100], [316, 100], [180, 60]], function () {
        wall[1]();
        line([[100, 100], [316, 100]]);
        rectangle(200, 100, 244, 140);
        return [rectangle(100, 100, 150, 140), rectangle(270, 100, 316, 140)];
    }, ['1.000"', '2.000"']];
})).forEach(function (row) {
    app.newDocument({width: 700, height: 500});
    var moved = row[3]();
    app.wait(2);
    then(function () { clickAndDrag(row[1], row[2]); });
    app.tool("Selection");
    then(function () { moved.forEach(function (art) { art.move(0, 18); art.move(row[1] === across ? 30 : 0, 0); }); });
    expectValues(row[4], "a row with " + row[0] + " moved");
});

// A part at another scale, beneath two that are clicked, is not meant.
app.newDocument({});
rectangle(100, 200, 244, 300);
app.command("new layer");
setLayerScale(10);
[60, 244].forEach(function (x) { rectangle(x, 300, x + 40, 400); });
app.wait(2);
then(function () { clickAndDrag(across, [[100, 300], [244, 300], [172, 440]]); });
expectValues(['20.000"'], "between two parts over one at another scale");

// Nor is a line without length, which was drawn by a slip.
app.newDocument({});
var slip = line([[100, 100], [100.009, 100]]);
rectangle(80, 80, 99.995, 100);
rectangle(100.0145, 100, 120, 120);
document.zoom = 64;
app.wait(2);
then(function () { clickAndDrag(across, [[99.972, 100], [100.036, 100], [100.5, 99]]); });
then(function () { slip.remove(); });
expectValues(['0.000"'], "across a line without length that is gone");

// The length of a curve may lie beneath another path at one end.
app.newDocument({});
var curve = document.path([{x: 100, y: 200, out: [150, 200]}, {x: 180, y: 100, "in": [180, 160]}], {fill: null});
document.path([{x: 100, y: 200, out: [100, 250]}, {x: 180, y: 300, "in": [140, 300]}], {fill: null});
app.wait(2);
then(function () { clickAndDrag("Bezier Length Dimension", [[100, 200], [180, 100], [130, 130]]); });
expect(document.all({type: "text"}).length, 1, "lengths of a curve that starts under another one");
