// Dimensions follow the art that they measure, in the same step of undo, and nothing else changes.

var horizontal = "Horizontal Dimension - by Line", vertical = "Vertical Dimension - by Line",
    inclined = "Inclined Dimension - by Line";

app.newDocument({});
var plate = document.path([[100, 300], [316, 300], [316, 372], [100, 372]], {closed: true, name: "plate"});
draw(horizontal, [208, 300], [208, 260]);
draw(vertical, [316, 336], [360, 336]);
draw(inclined, [100, 336], [60, 336]);
app.tool("Selection");
document.select([]);
app.wait(2);
var drawn = [['3.000"', 208, 260], ['1.000"', 360, 336], ['1.000"', 60, 336]];
expectTexts(drawn, "as drawn");
document.picture("before.png", {scale: 2});

then(function () { plate.move(50, 20); });
expectTexts([['3.000"', 258, 280], ['1.000"', 410, 356], ['1.000"', 110, 356]], "after a move");
expect(document.selected.length, 0, "selected items");
expect(dimensions().length, 3, "dimensions");
then(function () { app.command("undo"); });
expectTexts(drawn, "after undo");
expect(plate.bounds, [100, 300, 316, 372], "the plate after one undo");
then(function () { app.command("redo"); });
expectTexts([['3.000"', 258, 280], ['1.000"', 410, 356], ['1.000"', 110, 356]], "after redo");
then(function () { plate.move(-50, -20); });
expectTexts(drawn, "after an edit that follows a redo");

// One corner moves: the edges that end there are measured anew.
then(function () { plate.setPoints([[100, 300], [388, 300], [316, 372], [100, 372]]); });
expectTexts([['4.000"', 244, 260], ['1.000"', 432, 336], ['1.000"', 60, 336]], "after reshaping");
document.picture("after.png", {scale: 2});
then(function () { plate.setPoints([[100, 300], [316, 300], [316, 372], [100, 372]]); });
expectTexts(drawn, "after reshaping back");

// A change that nobody sees on the page may still show in the last decimal.
then(function () { plate.setPoints([[100, 300], [316.05, 300], [316.05, 372], [100, 372]]); });
assert(document.all({type: "text"}).some(function (text) { return text.text === '3.001"'; }), "longer by a hair");
then(function () { plate.setPoints([[100, 300], [316, 300], [316, 372], [100, 372]]); });
expectTexts(drawn, "after reshaping back by a hair");

// Another layer, drawn at 1:10: the dimension stays on its own.
var edges = document.path([[100, 500], [244, 500]]);
draw(horizontal, [172, 500], [172, 540]);
app.wait(2);
app.command("new layer");
var layer = document.current;
// Names in stored records have their letters moved by 13 places.
layer.art.record("XRYQIYnlreQvpg", {XRYQIYnlreFpnyr: '{"SebzIny": 1, "GbIny": 10}'});
document.current = plate.layer;
then(function () { edges.layer = layer; });
assert(dimensions()[0].layer.name === "Dimension Layer", "on the dimension layer");
expectTexts(drawn.concat([['20.000"', 172, 540]]), "on another layer");
then(function () { edges.remove(); });

// A dimension that is moved by hand stays there, and follows from there. One that loses a piece is whole again.
function dimension(name) { return dimensions().filter(function (each) { return each.name === name; })[0]; }
then(function () { dimension(horizontal).move(10, -40); });
expectTexts([['3.000"', 218, 220], ['1.000"', 360, 336], ['1.000"', 60, 336]], "with one dimension moved");
then(function () { plate.move(0, 10); });
expectTexts([['3.000"', 218, 230], ['1.000"', 360, 346], ['1.000"', 60, 346]], "after the plate followed");
var pieces = dimension(horizontal).children.length;
then(function () { dimension(horizontal).children[0].remove(); });
expect(dimension(horizontal).children.length, pieces, "pieces");
expectTexts([['3.000"', 218, 230], ['1.000"', 360, 346], ['1.000"', 60, 346]], "after a piece was deleted");

// All at once. Dimensions stay in their group.
then(function () { app.command("select all"); });
then(function () { app.command("group"); });
var group = plate.parent;
then(function () { group.move(100, 100); });
assert(dimensions().every(function (each) { return each.parent === group; }), "in the group");
expectTexts([['3.000"', 318, 330], ['1.000"', 460, 446], ['1.000"', 160, 446]], "all moved");
expect(dimensions().length, 3, "dimensions");

// A point that lies on no art moves when art and dimension do, by whatever way, and stays when only one of them does.
app.newDocument({});
var post = document.path([[100, 100], [100, 200]]);
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, 200], [316, 200], [208, 250]]); });
then(function () { app.command("select all"); });
then(function () { app.command("group"); });
then(function () { post.parent.move(72, 10); });
expectTexts([['3.000"', 280, 260]], "moved together");
then(function () { post.move(72, 0); });
expectTexts([['2.000"', 316, 260]], "the post alone");
then(function () { dimensions()[0].move(0, 20); });
expectTexts([['2.000"', 316, 280]], "the dimension alone");
then(function () { dimensions()[0].move(1, 0); });
expectTexts([['2.000"', 317, 280]], "nudged");

// A drawing is transformed as a group. Points that lie on no art, and lines that end there, keep their place in it.
function endsOf(line) {
    var points = [].concat.apply([], line.children.map(function (piece) { return piece.points; }));
    points = points.map(function (point) { return [Math.round(point.x), Math.round(point.y)]; });
    points.sort(function (a, b) { return a[0] - b[0] || a[1] - b[1]; });
    return [points[0], points[points.length - 1]];
}
[{how: "turned", edit: function (drawing) { drawing.rotate(90, 250, 240); }, line: [[250, 120], [250, 360]], looksTo: [290, 240, 1, 0], text: '1.000"'},
 {how: "mirrored", edit: function (drawing) { drawing.scale(-1, 1, 250, 240); }, line: [[130, 240], [370, 240]], looksTo: [250, 280, 0, 1], text: '1.000"'},
 {how: "stretched", edit: function (drawing) { drawing.scale(2, 1, 250, 240); }, line: [[10, 240], [490, 240]], looksTo: [250, 280, 0, 1], text: '2.000"'}
].forEach(function (row) {
    app.newDocument({width: 600, height: 500});
    rectangle(150, 200, 350, 280);
    then(function () { draw("Center Line", [130, 240], [370, 240]); });
    then(function () { draw("Section Line", [150, 280], [350, 280]); });
    then(function () { clickAndDrag("Inclined Dimension - by Points", [[150, 220], [222, 220], [180, 170]]); });
    then(function () { app.command("select all"); });
    then(function () { app.command("group"); });
    var drawing = document.selected[0];
    then(function () { row.edit(drawing); });
    // It may end up to 9 points earlier, between two dashes.
    var ends = endsOf(document.find("Center Line"));
    assert(near(ends, row.line, 9.5), "the centre line, " + row.how + ", from " + ends.join(" to "));
    // The section looks away from the part.
    var box = document.find("Section Line").bounds, at = row.looksTo;
    assert(((box[0] + box[2]) / 2 - at[0]) * at[2] + ((box[1] + box[3]) / 2 - at[1]) * at[3] > 10, "the section line at " + box + ", " + row.how);
    assert(document.all({type: "text"}).some(function (text) { return text.text === row.text; }), "up to a free point, " + row.how);
});

// What stands outside a plan stays there, seen from any side, and goes on following. After a quarter turn level dimensions
// are upright.
function drawPlan() {
    app.newDocument({width: 800, height: 800});
    var plan = rectangle(300, 300, 444, 516);
    [["Horizontal Dimension - by Line", [[372, 300], [340, 260]]],
     ["Vertical Dimension - by Line", [[444, 408], [490, 380]]],
     ["Horizontal Dimension - by Points", [[300, 516], [444, 516], [380, 560]]],
     ["Vertical Datum Dimension", [[300, 300], [300, 516], [250, 420]]],
     ["Inclined Datum Dimension", [[300, 516], [444, 300], [384, 420]]]].forEach(function (row) {
        then(function () { clickAndDrag(row[0], row[1]); });
    });
    app.tool("Selection");
    then(function () { app.command("select all"); });
    return plan;
}
/** The matrix takes 400, 400 to itself. */
function seenFrom(side, texts) {
    return texts.map(function (text) {
        var x = text[1] - 400, y = text[2] - 400;
        return [text[0], Math.round(400 + side[0] * x + side[2] * y), Math.round(400 + side[1] * x + side[3] * y)];
    });
}
function textsNow() {
    return document.all({type: "text"}).map(function (item) {
        return [item.text, (item.bounds[0] + item.bounds[2]) / 2, (item.bounds[1] + item.bounds[3]) / 2];
    });
}
[[-1, 0, 0, 1], [1, 0, 0, -1], [-1, 0, 0, -1], [0, 1, -1, 0], [0, -1, 1, 0], [0, 1, 1, 0]].forEach(function (side) {
    var plan = drawPlan(), drawn = textsNow();
    var matrix = side.concat(400 - 400 * (side[0] + side[2]), 400 - 400 * (side[1] + side[3]));
    then(function () { app.command("transform", matrix); });
    expectTexts(seenFrom(side, drawn), "of the plan, by " + side);
    then(function () { plan.scale(2, 2); });
    expectValues(['4.000"', '4.000"', '6.000"', '6.000"', '7.211"'], "of the plan at twice the size, by " + side);
});

// A copy that is mirrored as it is made
drawPlan();
var drawn = textsNow();
then(function () { app.command("duplicate by dragging", [-1, 0, 0, 1, 1200, 0]); });
var copied = seenFrom([-1, 0, 0, 1], drawn).map(function (text) { return [text[0], text[1] + 400, text[2]]; });
expectTexts(seenFrom([1, 0, 0, 1], drawn).concat(copied), "of both plans");

// Its points that lie on no art go along.
app.newDocument({width: 800, height: 800});
document.path([[100, 100], [100, 200]]);
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, 200], [244, 260], [172, 300]]); });
app.tool("Selection");
then(function () { app.command("select all"); });
then(function () { app.command("duplicate by dragging", [0, 1, -1, 0, 700, 300]); });
expectTexts([['2.000"', 172, 300], ['2.000"', 400, 472]], "of a copy that is turned as it is made");

// A dimension that is turned alone, about the very place that it measures, has not gone with its art.
app.newDocument({});
document.path([[100, 100], [244, 100]]);
then(function () { draw(horizontal, [172, 100], [172, 140]); });
then(function () { dimensions()[0].rotate(90, 172, 100); });
expect(document.all({type: "text"})[0].text, '2.000"', "turned alone");
// A centre line ends where the user turns it to.
then(function () { draw("Center Line", [100, 100], [100, 300]); });
then(function () { document.find("Center Line").rotate(90, 100, 100); });
assert(near(document.find("Center Line").bounds, [100, 100, 300, 100], 9.5), "the centre line turned about its start");

// The length of a curve keeps the distance at which the user has put it.
app.newDocument({width: 800});
var arch = document.path([{x: 100, y: 300, out: [100, 150]}, {x: 400, y: 300, in: [400, 150]}]);
function heightOfText() { return Math.round(document.all({type: "text"})[0].bounds[1]); }
then(function () { clickAndDrag("Bezier Length Dimension", [[100, 300], [400, 300], [250, 160]]); });
var height = heightOfText();
then(function () { allMarkup()[0].move(0, -20); });
then(function () { arch.move(0, 10); });
expect(heightOfText(), height - 10, "the text above the arch, moved");
then(function () { draw("Dimension Redo", [250, 150], [250, 110]); });
then(function () { arch.move(0, 10); });
expect(heightOfText(), height - 40, "the text above the arch, drawn again");

// An inclined dimension turns with its line, and keeps its distance.
app.newDocument({});
var edge = document.path([[100, 200], [244, 200]]);
draw(inclined, [172, 200], [172, 240]);
app.wait(2);
then(function () { edge.rotate(90); });
expectTexts([['2.000"', 212, 200]], "after a quarter turn");
then(function () { edge.scale(1, -1); });
expectTexts([['2.000"', 212, 200]], "after mirroring");

// Half a turn leaves the shape's box and area as they were, but not its edges.
app.newDocument({});
var angle = document.path([[100, 100], [244, 100], [244, 172], [172, 172], [172, 244], [100, 244]], {closed: true});
draw(horizontal, [208, 172], [208, 200]);
app.wait(2);
expectTexts([['1.000"', 208, 200]], "as drawn");
then(function () { angle.rotate(180); });
expectTexts([['1.000"', 136, 200]], "after half a turn");

// A line that is mirrored keeps even its middle.
app.newDocument({});
var slope = document.path([[100, 100], [244, 208]]);
draw(inclined, [172, 154], [142, 194]);
app.wait(2);
expectTexts([['2.500"', 142, 194]], "along the slope");
then(function () { slope.scale(-1, 1); });
expectTexts([['2.500"', 202, 194]], "along the mirrored slope");

// An undo may lead back to where a dimension was still waiting. A click there leaves it waiting, so that a redo finds
// what it knows.
app.newDocument({});
var beam = document.path([[100, 100], [244, 100]]);
then(function () { draw(horizontal, [172, 100], [172, 140]); });
then(function () { document.select(beam); });
then(function () { app.command("group"); });
then(function () { app.command("isolate"); });
then(function () { beam.scale(2, 1, 100, 100); });
then(function () { app.command("leave isolation"); });
then(function () { beam.scale(1.5, 1, 100, 100); });
expectTexts([['6.000"', 316, 140]], "after both edits");
then(function () { app.command("undo"); });
then(function () { document.select([]); });
then(function () { app.command("redo"); });
then(function () { document.select([]); });
expectTexts([['6.000"', 316, 140]], "after undo, a click and redo");
then(function () { app.command("undo"); });
var drawing = document;
then(function () { app.newDocument({}).close(); });
then(function () { app.document = drawing; });
then(function () { document.select(beam); });
then(function () { app.command("redo"); });
then(function () { document.select([]); });
expectTexts([['6.000"', 316, 140]], "after undo, a look at another document and redo");
then(function () { app.command("undo"); });
then(function () { beam.move(0, 10); });
expectTexts([['4.000"', 244, 150]], "after undo and an edit");

// A symbol and a picture are resized about their middle, and take their dimensions and labels along.
function middleOf(text) { return [(text.bounds[0] + text.bounds[2]) / 2, (text.bounds[1] + text.bounds[3]) / 2]; }
[function () {
    var shape = rectangle(228, 264, 372, 336);
    document.make("symbol definition", {name: "Bench", item: shape});
    shape.remove();
    return document.make("symbol", {symbol: "Bench", x: 300, y: 300});
}, function () { return document.make("placed", {bounds: [228, 264, 372, 336]}); }].forEach(function (make) {
    app.newDocument({});
    var item = make();
    then(function () { clickAndDrag("Horizontal Dimension - by Points", [[228, 264], [372, 264], [300, 220]]); });
    then(function () { draw("Label", [372, 300], [420, 300]); });
    app.tool("Selection");
    document.select([]);
    var label = middleOf(document.all({type: "text"})[0]);
    then(function () { item.scale(1.5, 1.5); });
    expectTexts([['3.000"', 300, 202], ["1", Math.round(label[0] + 36), Math.round(label[1])]], "with a larger " + item.type);
});

// Rows that are scaled or turned with their part stand beside it as before. Here they lie 30 beside a plate, and measure it
// from corners on its far sides.
app.newDocument({width: 1000, height: 1000});
var turned = document.path([[300, 300], [660, 300], [660, 420], [500, 516], [300, 516]], {closed: true});
[["Horizontal", [[300, 300], [660, 300], [480, 270]]], ["Horizontal", [[300, 516], [660, 420], [400, 546]]],
 ["Vertical", [[300, 300], [300, 516], [270, 408]]], ["Vertical", [[660, 300], [500, 516], [690, 360]]]].forEach(function (row) {
    then(function () { clickAndDrag(row[0] + " Dimension - by Points", row[1]); });
});
app.tool("Selection");
function turn(degrees) {
    var c = Math.cos(degrees * Math.PI / 180), s = Math.sin(degrees * Math.PI / 180);
    return [c, -s, s, c, 480 - c * 480 - s * 408, 408 + s * 480 - c * 408];
}
[turn(15), turn(-40), turn(25), [1.4, 0, 0, 1.4, -200, -150], [0.5, 0, 0, 0.5, 100, 100]].forEach(function (matrix) {
    then(function () { app.command("select all"); });
    then(function () { app.command("transform", matrix); });
    var box = turned.bounds, texts = document.all({type: "text"}).reverse().map(middleOf);
    var beside = [box[1] - texts[0][1], texts[1][1] - box[3], box[0] - texts[2][0], texts[3][0] - box[2]].map(Math.round);
    assert(near(beside, [30, 30, 30, 30], 1.1), "transformed by " + matrix + ", the rows stand " + beside + " beside the plate");
});

// A row to the mark of a hole, or from a symbol, keeps its distance from all that it measures, whichever was clicked first.
// The mark may have gone along, or follow only then.
function expectBeside(x, y, what) { expect(middleOf(document.all({type: "text"})[0]), [x, y], what); }
[[[200, 350], [250, 250]], [[250, 250], [200, 350]]].forEach(function (clicks) {
    [true, false].forEach(function (withMark) {
        app.newDocument({width: 900, height: 600});
        var plate = rectangle(200, 200, 400, 350), hole = circle(250, 250, 15, {fill: null});
        then(function () { draw("Object Center", [265, 250], [280, 280]); });
        var parts = [plate, hole].concat(withMark ? allMarkup() : []);
        then(function () { clickAndDrag("Vertical Dimension - by Points", clicks.concat([[170, 300]])); });
        app.tool("Selection");
        then(function () { document.select(parts); });
        then(function () { app.command("transform", [1, 0, 0, 1, 300, -40]); });
        expectBeside(470, 260, "from " + clicks[0] + ", moved " + (withMark ? "with" : "without") + " the mark");
    });
});
// The axis of a shaft is as before when the shaft is mirrored in its place.
app.newDocument({});
var shaft = rectangle(200, 200, 400, 300);
shaft.fill = null;
then(function () { draw("Center Line", [200, 250], [400, 250]); });
then(function () { clickAndDrag("Vertical Dimension - by Points", [[400, 250], [400, 300], [450, 280]]); });
app.tool("Selection");
then(function () { shaft.scale(-1, 1); });
expectBeside(450, 280, "from the axis of a mirrored shaft");
app.newDocument({});
var room = rectangle(100, 200, 400, 400), bed = document.make("placed", {bounds: [100, 200, 180, 300]});
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[180, 200], [400, 200], [290, 170]]); });
app.tool("Selection");
then(function () { bed.move(0, 60); });
expectBeside(290, 170, "with the bed off the wall");
then(function () { room.setPoints([[100, 140], [400, 140], [400, 400], [100, 400]]); });
expectBeside(290, 110, "with the wall moved out");
