// Dimensions keep to their edges and corners, whatever becomes of their path.

var horizontal = "Horizontal Dimension - by Line", vertical = "Vertical Dimension - by Line";

/** A page with one path and one dimension of it. */
function measured(points, tool, from, to, keys) {
    app.tool("Selection");
    app.newDocument({});
    var path = document.path(points);
    draw(tool, from, to, keys);
    app.wait(2);
    return path;
}

// While the path has lost the segment, its dimension stays as it was.
var step = [[300, 300], [372, 300], [372, 372], [444, 372]],
    path = measured(step, horizontal, [408, 372], [408, 400]);
then(function () { path.setPoints(step.slice(0, 2)); });
then(function () { path.move(0, 10); });
expectTexts([['1.000"', 408, 400]], "without the segment");
then(function () { path.setPoints([[300, 300], [372, 300], [372, 390], [516, 390]]); });
expectTexts([['2.000"', 444, 418]], "with the segment again");

// A segment with handles along its line is a straight one, and the text keeps its place along the whole run.
path = measured([[100, 300], {x: 200, y: 300, out: [230, 300]}, {x: 300, y: 300, "in": [270, 300]}, [388, 300]],
    horizontal, [250, 300], [350, 340]);
for (var i = 1; i <= 2; ++i) then(function () { path.move(0, 20); });
expectTexts([['4.000"', 350, 380]], "after two moves");

// Far out, where other anchors are within reach of every click.
path = measured([[100, 100], [136, 100]], horizontal, [118, 100], [118, 60]);
document.path([[118, 103], [118, 300]]);
document.zoom = 0.1;
then(function () { path.move(0, 20); });
expectTexts([['0.500"', 118, 80]], "at a tenth of the size");

// A horizontal dimension cannot show an edge that stands upright. It waits until the edge leans again.
path = measured([[300, 300], [444, 300]], horizontal, [372, 300], [372, 340]);
[20, 70].forEach(function (turn) { then(function () { path.rotate(turn); }); });
assert(document.all({type: "text"})[0].text === '1.879"', "as it was at 20 degrees");
then(function () { path.rotate(-90); });
assert(document.all({type: "text"})[0].text === '2.000"', "level again");

// With Option there is a dimension of nothing, which points at the edge. It grows as the edge leans.
path = measured([[300, 300], [444, 300]], horizontal, [372, 300], [400, 330], {option: true});
expectTexts([['0.000"', 400, 330]], "of a level edge");
var upright = document.all({type: "path", name: ""}).filter(function (line) {
    return near([line.bounds[0], line.bounds[2]], [400, 400]) && line.length > 1;
});
expect(upright.length, 2, "lines that point at the edge");
then(function () { path.setPoints([[300, 300], [444, 372]]); });
expectTexts([['1.000"', 400, 336]], "of a leaning edge");

// Markup that was clicked into the fill of a path stays with that path when a tool changes it.
app.newDocument({});
path = document.path([[100, 100], [244, 100], [244, 200], [100, 200]], {closed: true, fill: {gray: 0.2}});
then(function () { draw("Label", [150, 150], [320, 60]); });
var box = allMarkup()[0].bounds;
app.tool("Fillet");
app.answer("OK");
app.click(120, 200);
then(function () { app.click(100, 180); });
app.tool("Selection");
then(function () { path.move(10, 20); });
expect([path.points.length, allMarkup()[0].bounds], [5, [box[0] + 10, box[1] + 20, box[2] + 10, box[3] + 20]], "after a fillet");

// An anchor that is added by hand divides no dimension, and moves none to another edge.
var plate = [[100, 200], [316, 200], [316, 272], [100, 272]];
function withAnchor(edge) {
    var next = plate[(edge + 1) % 4], anchor = [(plate[edge][0] + next[0]) / 2, (plate[edge][1] + next[1]) / 2];
    return plate.slice(0, edge + 1).concat([anchor], plate.slice(edge + 1));
}
app.newDocument({});
path = rectangle(100, 200, 316, 272);
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[316, 272], [100, 272], [208, 310]]); });
then(function () { draw(vertical, [316, 230], [350, 236]); });
[0, 1, 2, 3].forEach(function (edge) {
    then(function () { path.setPoints(withAnchor(edge)); });
    expectTexts([['3.000"', 208, 310], ['1.000"', 350, 236]], "with an anchor on edge " + edge);
    then(function () { path.setPoints(plate); });
});

// One whose corner is deleted goes to the next corner, and stays there.
app.newDocument({});
path = rectangle(100, 200, 316, 272);
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, 272], [316, 200], [208, 310]]); });
then(function () { path.setPoints([[100, 200], [280, 200], [316, 272], [100, 272]]); });
expectValues(['2.500"'], "to a corner that was dragged");
then(function () { path.setPoints([[100, 200], [316, 272], [100, 272]]); });
expectValues(['3.000"'], "to the next corner");
then(function () { path.move(0, 10); });
then(function () { path.setPoints([[100, 210], [280, 210], [316, 282], [100, 282]]); });
expectValues(['3.000"'], "at that corner, when there is another one");

// The art may move at the same time, and have another size.
app.newDocument({});
path = document.path([[100, 200], [316, 200], [316, 272], [172, 320], [100, 272]], {closed: true});
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[172, 320], [316, 272], [200, 400]]); });
then(function () { path.setPoints([[101, 200], [317, 200], [317, 272], [101, 272]]); });
then(function () { path.move(-1, 0); });
expectValues(['3.000"'], "to the next corner of a plate that has moved");

// Nothing follows in isolation mode. Then several edits are taken at once, some by hand and some by tools.
app.newDocument({});
path = rectangle(100, 200, 460, 416);
then(function () { document.select(path); app.command("group"); });
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, 200], [460, 200], [280, 150]]); });
app.tool("Selection");
then(function () { document.select(path.parent); app.command("isolate"); });
then(function () { path.setPoints([[100, 200], [244, 200], [460, 200], [460, 416], [100, 416]]); });
then(function () { path.setPoints([[100, 200], [244, 200], [478, 200], [478, 416], [100, 416]]); });
app.tool("Chamfer");
app.answer("OK");
then(function () { app.click(300, 416); app.click(100, 300); });
app.tool("Selection");
then(function () { app.command("leave isolation"); });
then(function () { document.path([[20, 20], [60, 20]]); });
expectValues(['5.250"'], "after the isolation");

// A dimension that waits, here for its edge to lean, knows it again after an undo.
app.newDocument({});
path = rectangle(100, 200, 316, 272);
then(function () { draw(horizontal, [208, 272], [230, 300], {option: true}); });
then(function () { path.setPoints(withAnchor(3)); });
then(function () { path.setPoints(withAnchor(0)); });
then(function () { app.command("undo"); });
then(function () { path.setPoints(plate.slice(0, 3).concat([[100, 344]])); });
expectValues(['1.000"'], "of the leaning edge");

// A corner is rounded, set anew and rounded with another radius. A row to a point beside the art keeps its line too.
app.newDocument({});
var sharp = [[200, 200], [560, 200], [560, 416], [200, 416]];
path = document.path(sharp, {closed: true});
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[560, 416], [200, 416], [380, 460]]); });
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[560, 416], [100, 500], [400, 540]]); });
[36, 90].forEach(function (radius) {
    app.tool("Fillet");
    app.answer(function (dialog) {
        dialog.control("Radius:").type(radius + " pt\t");
        dialog.control("OK").click();
    });
    then(function () { app.click(300, 416); app.click(560, 250); });
    expectTexts([['5.000"', 380, 460], ['6.389"', 400, 540]], "with a radius of " + radius);
    then(function () { path.setPoints(sharp); });
});

function texts() { return document.all({type: "text"}).map(function (item) { return [item.text, item.bounds]; }); }

/** A page with a path, dimensioned by rows of a tool and its clicks. */
function dimensioned(corners, dimensions) {
    app.tool("Selection");
    app.newDocument({});
    var path = document.path(corners, {closed: true});
    dimensions.forEach(function (row) { then(function () { clickAndDrag(row[0], row[1]); }); });
    return path;
}
function cutCorner(tool, from, to) {
    app.tool(tool);
    app.answer(function (dialog) {
        if (tool === "Fillet") dialog.control("Radius:").type("36 pt\t");
        dialog.control("OK").click();
    });
    then(function () { app.click(from[0], from[1]); app.click(to[0], to[1]); });
}

// A plate is as large as before when its corners are cut off, and the lines of its dimensions stay where they are. It
// makes no difference who cuts them. The last plate gets round ends, which leave only a point of each side.
[["Fillet", 216], ["Chamfer", 216], ["Fillet", 72]].forEach(function (row) {
    var tool = row[0], height = row[1], top = 200, bottom = top + height;
    var corners = [[100, bottom], [460, bottom], [460, top], [100, top]], dimensions = [
        ["Horizontal Dimension - by Points", [[100, bottom], [460, bottom], [280, bottom + 40]]],
        ["Horizontal Dimension - by Points", [[100, top], [460, top], [280, top - 40]]],
        ["Vertical Chain Datum Dimension", [[460, top], [460, bottom], [520, top + 30]]]
    ];
    path = dimensioned(corners, dimensions);
    var sizes = texts();
    corners.forEach(function (corner) {
        cutCorner(tool, [280, corner[1]], [corner[0], corner[1] + (corner[1] === top ? height : -height) / 4]);
        expect(texts(), sizes, tool + " at " + corner);
    });
    expect(path.points.length, height === 72 ? 6 : 8, "anchors");
    var cut = path.points;
    path = dimensioned(corners, dimensions);
    then(function () { path.setPoints(cut); });
    expect(texts(), sizes, tool + " by hand");
    then(function () { path.setPoints(corners); });
    expect(texts(), sizes, tool + " taken back by hand");
});

// The eaves of a house lie as high on both sides. When the left ones get round, their dimension measures what is left of
// the wall below them, and does not go to the right ones.
var house = [[100, 400], [100, 250], [280, 150], [460, 250], [460, 400]],
    eaves = [["Vertical Dimension - by Points", [[100, 250], [100, 400], [60, 325]]]],
    wall = 150 - 36 * Math.tan((Math.PI / 2 - Math.atan2(100, 180)) / 2),
    leftOfWall = [[(wall / 72).toFixed(3) + '"', 60, Math.round(400 - wall / 2)]];
path = dimensioned(house, eaves);
cutCorner("Fillet", [100, 330], [190, 200]);
expectTexts(leftOfWall, "below round eaves");
var rounded = path.points;
path = dimensioned(house, eaves);
then(function () { path.setPoints(rounded); });
expectTexts(leftOfWall, "below eaves that are rounded by hand");

// The thin end of a taper is as wide as before once its rounded corner is sharp again, whichever anchor was deleted.
var fretboard = [[100, 110], [500, 130], [500, 270], [100, 290]];
[1, 2].forEach(function (kept) {
    path = dimensioned(fretboard, [["Vertical Dimension - by Points", [[500, 130], [500, 270], [540, 200]]]]);
    cutCorner("Fillet", [300, 120], [500, 200]);
    then(function () { path.setPoints([fretboard[0], path.points[kept], fretboard[2], fretboard[3]]); });
    then(function () { path.setPoints(fretboard); });
    expectTexts([['1.944"', 540, 200]], "with anchor " + kept + " dragged to the corner");
});

// The thick end gets a little narrower when it is rounded. A number within the taper keeps its place.
path = dimensioned(fretboard, [["Vertical Dimension - by Points", [[100, 110], [100, 290], [140, 200]]]]);
var besideEnd = texts()[0][1][0];
[120, 280].forEach(function (y) { cutCorner("Fillet", [300, y], [100, 200]); });
expect(texts()[0][1][0], besideEnd, "the number within a rounded taper");
[20, 60, 0].forEach(function (cut) {
    var cutBack = [[100 + cut, 110 + cut / 20], fretboard[1], fretboard[2], [100 + cut, 290 - cut / 20], [100, 290 - cut], [100, 110 + cut]];
    then(function () { path.setPoints(cut ? cutBack : fretboard); });
    expect(texts()[0][1][0], besideEnd, "the number within a taper whose corners are cut back by " + cut);
});

// But it goes along when the part is moved, though that also gets an anchor and a little more width.
path = dimensioned(plate, [["Horizontal Dimension - by Points", [[100, 200], [316, 200], [208, 230]]]]);
then(function () { path.setPoints([[100, 260], [200, 260], [320, 260], [320, 332], [100, 332]]); });
expectTexts([['3.056"', 210, 290]], "in a plate that was moved and changed at once");

// A shaft is as thick as before where the joint to its taper is eased, on one side and then on the other.
path = dimensioned([[60, 128], [330, 128], [510, 137], [510, 263], [330, 272], [60, 272]],
    [["Vertical Dimension - by Points", [[330, 128], [330, 272], [30, 200]]]]);
[[128, 132.5], [272, 267.5]].forEach(function (sides) {
    cutCorner("Fillet", [195, sides[0]], [420, sides[1]]);
    expectTexts([['2.000"', 30, 200]], "with a joint eased at " + sides);
});

// Plates on the faces of a cube keep their sizes too, and the lines of these. Each corner is cut and made whole again.
["left", "right", "top"].forEach(function (face) {
    app.tool("Selection");
    app.newDocument({width: 900, height: 900});
    path = rectangle(300, 300, 516, 444);
    then(function () { document.select(path); });
    projectOnto(face);
    var corners = path.points.map(function (point) { return [point.x, point.y]; });
    function between(from, to, part) { return [0, 1].map(function (i) { return from[i] + (to[i] - from[i]) * part; }); }
    ["Horizontal", "Vertical"].forEach(function (way, i) {
        var cursor = between(corners[i + 2], corners[i + 1], 1.2);
        then(function () { clickAndDrag(way + " Axonometric Dimension - by Points", [corners[i], corners[i + 1], cursor]); });
    });
    app.tool("Selection");
    var sizes = texts();
    corners.forEach(function (corner, i) {
        [0.3, 0.1].forEach(function (part) {
            var cut = [between(corner, corners[(i + 3) % 4], part), between(corner, corners[(i + 1) % 4], part)];
            then(function () { path.setPoints(corners.slice(0, i).concat(cut, corners.slice(i + 1))); });
            expect(texts(), sizes, "on the " + face + " face, with " + part + " of corner " + i + " cut off");
        });
        then(function () { path.setPoints(corners); });
        expect(texts(), sizes, "on the " + face + " face, with corner " + i + " again");
    });
});

// In documents of earlier versions, a horizontal dimension on the top face may measure what a vertical one does today.
// This is the last dimension from above, on the top face, with the records that it had then.
var row = dimensions()[0], onFace = JSON.parse(row.record("XRYQINkbQngn")), records = row.record("XRYQIQvzQngnQvpg");
delete onFace[rot13("Axis")];
row.record("XRYQINkbQngn", JSON.stringify(onFace));
Object.keys(records).forEach(function (key) {
    if (typeof records[key] === "string") records[key] = records[key].replace(/"Glcr": ?620/, '"Glcr":570');
});
row.record("XRYQIQvzQngnQvpg", records);
var asDrawn = texts(), outline = path.points.map(function (point) { return [point.x, point.y]; });
document.save("earlier.svg");
document.close();
app.open("earlier.svg");
app.wait(2);
path = document.all({type: "path"}).filter(function (each) { return each.closed && each.points.length === 4; })[0];
function towards(corner) { return [0, 1].map(function (i) { return outline[1][i] * 0.7 + corner[i] * 0.3; }); }
then(function () { path.setPoints([outline[0], towards(outline[0]), towards(outline[2]), outline[2], outline[3]]); });
expect(texts(), asDrawn, "of an earlier version, with a corner cut off");

// A row within its art goes along with the edge at which it starts. Beside the art it keeps its line.
function room(depth) { return [[100, 100], [460, 100], [460, 400], [280, 400], [280, depth], [100, depth]]; }
path = dimensioned(room(250), [
    ["Horizontal Dimension - by Points", [[100, 250], [280, 250], [190, 290]]],
    ["Horizontal Dimension - by Points", [[100, 250], [280, 250], [190, 440]]]
]);
app.tool("Selection");
then(function () { path.setPoints(room(310)); });
expectTexts([['2.500"', 190, 350], ['2.500"', 190, 440]], "with the inner side moved");

// It stays when a corner leaves that edge and comes back. So it does when the art is mirrored, though the ridge of a gable
// keeps its place.
[290, 310].forEach(function (y) { then(function () { path.setPoints(room(310).slice(0, 5).concat([[100, y]])); }); });
expectTexts([['2.500"', 190, 350], ['2.500"', 190, 440]], "with a corner dragged there and back");
var gable = [[100, 160], [200, 100], [300, 160], [300, 260], [100, 260]];
path = dimensioned(gable, [["Vertical Dimension - by Points", [[100, 160], [100, 260], [140, 210]]]]);
app.tool("Selection");
then(function () { path.setPoints(gable.map(function (corner) { return [400 - corner[0], corner[1]]; })); });
expectTexts([['1.389"', 140, 210]], "in a mirrored gable");

// Other markup goes to the nearer of the corners beside one that is deleted.
var chamfered = [[100, 100], [300, 100], [330, 130], [330, 240], [100, 240]];
path = dimensioned(chamfered, [["Inclined Dimension - by Points", [[100, 240], [330, 130], [230, 60]]]]);
then(function () { draw("Label", [330, 130], [380, 90]); });
box = allMarkup()[0].bounds;
app.tool("Selection");
then(function () { path.setPoints(chamfered.slice(0, 2).concat(chamfered.slice(3))); });
expectValues(['3.391"', "1"], "at the other end of the chamfer");
expect(allMarkup()[0].bounds[0], box[0] - 30, "the label there");

// Two lines that meet are as large as before when their corner is cut.
app.newDocument({});
document.path([[100, 400], [100, 100]], {fill: null});
document.path([[100, 100], [460, 100]], {fill: null});
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, 100], [460, 100], [280, 50]]); });
cutCorner("Fillet", [300, 100], [100, 300]);
expectTexts([['5.000"', 280, 50]], "above two lines that are joined by an arc");

// Where the outline runs straight on without a bay, a row keeps its clicks. The corners of the bay go there too.
[360, 400].forEach(function (depth) {
    path = dimensioned([[100, 100], [532, 100], [532, 360], [388, 360], [388, 400], [244, 400], [244, 360], [100, 360]],
        [["Horizontal Dimension - by Points", [[100, 360], [244, depth], [388, depth], [532, 360], [316, 450]]]]);
    app.tool("Selection");
    then(function () { path.setPoints([[100, 100], [532, 100], [532, 360], [100, 360]]); });
    then(function () { path.move(10, 20); });
    expectTexts([['2.000"', 182, 430], ['2.000"', 326, 430], ['2.000"', 470, 430]], "without the bay, clicked at " + depth);
});

// A row beside its art keeps its distance from that side. Here both stand 30 beside it, and the height was measured from
// the upper left corner to the lower right one.
path = dimensioned(plate, [
    ["Horizontal Dimension - by Points", [[316, 200], [100, 200], [208, 170]]],
    ["Vertical Dimension - by Points", [[100, 200], [316, 272], [346, 236]]]
]);
app.tool("Selection");
[["its right side dragged", [[100, 200], [388, 200], [388, 272], [100, 272]], ['4.000"', 244, 170], ['1.000"', 418, 236]],
 ["its upper left corner dragged", [[100, 128], [388, 200], [388, 272], [100, 272]], ['4.000"', 244, 98], ['2.000"', 418, 200]],
 ["its upper right corner dragged", [[100, 128], [388, 128], [388, 272], [100, 272]], ['4.000"', 244, 98], ['2.000"', 418, 200]],
 ["a gable", [[100, 128], [244, 80], [388, 128], [388, 272], [100, 272]], ['4.000"', 244, 50], ['2.000"', 418, 200]],
 ["its height halved", [[100, 200], [244, 176], [388, 200], [388, 272], [100, 272]], ['4.000"', 244, 146], ['1.000"', 418, 236]],
 ["no gable", [[100, 200], [388, 200], [388, 272], [100, 272]], ['4.000"', 244, 170], ['1.000"', 418, 236]]
].forEach(function (row) {
    then(function () { path.setPoints(row[1]); });
    expectTexts(row.slice(2), "beside a plate with " + row[0]);
});

// A dimension across a room comes back to its place in it when the room has been smaller for a while.
path = dimensioned(sharp, [["Vertical Dimension - by Points", [[200, 200], [200, 416], [500, 308]]]]);
app.tool("Selection");
[400, 560].forEach(function (right) {
    then(function () { path.setPoints([[200, 200], [right, 200], [right, 416], [200, 416]]); });
    expectTexts([['3.000"', 500, 308]], "in a room that ends at " + right);
});

// A line takes its dimension along when it leans, but not when it is drawn on.
app.newDocument({});
path = document.path([[100, 200], [316, 200]]);
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, 200], [316, 200], [208, 230]]); });
app.tool("Selection");
[[[100, 200], [316, 272]], [[100, 200], [316, 272], [316, 400]]].forEach(function (line) {
    then(function () { path.setPoints(line); });
    expectTexts([['3.000"', 208, 302]], "below a line of " + line.length + " points");
});

// A row beside a path that was drawn on one side keeps its distance from there, and stays when a piece is trimmed.
app.newDocument({});
path = document.path([[100, 200], [100, 300], [316, 300], [316, 200]], {fill: null});
document.path([[50, 225], [400, 225]]);
document.path([[150, 100], [150, 400]]);
then(function () { clickAndDrag("Vertical Dimension - by Points", [[100, 200], [316, 300], [370, 250]]); });
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[316, 300], [400, 225], [358, 170]]); });
app.tool("Selection");
then(function () { path.setPoints([[100, 200], [100, 300], [316, 300], [316, 140]]); });
expectTexts([['1.389"', 370, 250], ['1.167"', 358, 110]], "beside a path with a longer end");
app.tool("Trim");
then(function () { app.click(100, 250); });
expectTexts([['1.389"', 370, 250], ['1.167"', 358, 110]], "beside a path without a piece");

// A row waits while its art lies at two scales. It then catches up, though the other one has followed the plate meanwhile.
path = dimensioned(plate, []);
var knob = rectangle(172, 150, 244, 170), layer = path.layer;
[[[100, 200], [172, 150], [136, 100]], [[100, 200], [316, 200], [208, 60]]].forEach(function (points) {
    then(function () { clickAndDrag("Horizontal Dimension - by Points", points); });
});
app.tool("Selection");
app.command("new layer");
setLayerScale(10);
then(function () { knob.layer = document.layers[0]; });
then(function () { path.setPoints([[100, 180], [316, 180], [316, 272], [100, 272]]); });
expectTexts([['1.000"', 136, 100], ['3.000"', 208, 40]], "with a row that waits");
then(function () { knob.layer = layer; });
expectTexts([['1.000"', 136, 80], ['3.000"', 208, 40]], "with the row up to date");

// A row goes on with what is left, even if two of its clicks come to one place. So do labels.
app.newDocument({});
path = document.path([[100, 300], [160, 340], [300, 260], [420, 300]], {fill: null});
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, 300], [160, 340], [260, 450]]); });
then(function () { draw("Label", [130, 320], [80, 400]); });
app.tool("Selection");
then(function () { path.setPoints([[300, 260], [420, 300]]); });
box = allMarkup()[0].bounds;
then(function () { path.move(30, 0); });
expectValues(['0.000"', "1"], "with the last edge alone");
expect(allMarkup()[0].bounds[0], box[0] + 30, "the label of an edge that is gone, with the path moved");

// A number beside its arrows keeps its distance from them when what it measures gets wider.
function groove(width) {
    var end = 200 + width;
    return [[100, 200], [100, 100], [200, 100], [200, 110], [end, 110], [end, 100], [400, 100], [400, 200]];
}
path = dimensioned(groove(9), [["Horizontal Dimension - by Points", [[200, 100], [209, 100], [260, 70]]]]);
app.tool("Selection");
[30, 12, 60].forEach(function (width) {
    then(function () { path.setPoints(groove(width)); });
    expectTexts([[(width / 72).toFixed(3) + '"', 251 + width, 70]], "beside a groove of " + width);
});

// A path that looks as before is as before. Here it is mirrored in its place, from side to side and upside down.
app.newDocument({});
var modules = [[100, 172], [172, 316]].map(function (side) { return rectangle(side[0], 200, side[1], 272); });
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, 200], [172, 200], [316, 200], [280, 170]]); });
// The middle of an edge lies in its place, though the edge has turned round.
[200, 244].forEach(function (x, i) { then(function () { draw(horizontal, [x, 272], [190, 300 + 30 * i]); }); });
then(function () { draw("Label", [316, 250], [360, 250]); });
app.tool("Selection");
document.select([]);
var asDrawn = page();
[[-1, 1], [1, -1], [-1, -1]].forEach(function (way) {
    modules.forEach(function (module) { then(function () { module.scale(way[0], way[1]); }); });
    assert(page().split("\n").filter(function (line) { return /text/.test(line); }).join() ===
        asDrawn.split("\n").filter(function (line) { return /text/.test(line); }).join(), "mirrored by " + way);
});

// So is a tile on a face of the cube, and a curve whose direction is measured.
function onTop(a, b) { return [400 + (a - b) * Math.sqrt(3) / 2, 500 - (a + b) / 2]; }
app.newDocument({width: 900, height: 900});
draw("Axonometric Rectangle", onTop(0, 0), onTop(72, 72), {option: true});
app.wait(2);
var tile = drawnPath();
then(function () { clickAndDrag("Horizontal Axonometric Dimension - by Points", [onTop(0, 0), onTop(72, 0), onTop(36, -30)]); });
var arch = document.path([{x: 100, y: 200, out: [100, 100]}, {x: 300, y: 200, "in": [300, 100]}], {fill: null});
then(function () { draw("Tangent Dimension", [140, 142], [150, 137]); });
app.tool("Selection");
function shownTexts() { return document.all({type: "text"}).map(function (text) { return text.text; }).join(" "); }
var shownBefore = shownTexts();
[tile, arch].forEach(function (path) { then(function () { path.scale(-1, 1); }); });
assert(shownTexts() === shownBefore, "a mirrored tile and arch: " + shownTexts() + " instead of " + shownBefore);

// The sides of a fretboard lean a little. Its end stays as wide when the corners are rounded, and so does the rim of a bowl,
// whose side is a curve.
app.newDocument({width: 800, height: 400});
var neck = [[100, 124], [500, 118], [500, 282], [100, 276]];
path = document.path(neck, {closed: true, fill: null});
then(function () { clickAndDrag("Vertical Dimension - by Points", [[500, 118], [500, 282], [550, 200]]); });
function measuredInches() { return parseFloat(document.all({type: "text"})[0].text); }
[[[460, 118.6], [500, 150]], [[460, 281.4], [500, 250]]].forEach(function (clicks) {
    app.tool("Fillet");
    fillIn({"Radius:": "14 pt"});
    then(function () { app.click(clicks[0][0], clicks[0][1]); app.click(clicks[1][0], clicks[1][1]); });
    assert(near(measuredInches(), 164 / 72, 0.01), "the width of a rounded fretboard: " + measuredInches());
});
function bowl(rim) {
    return [{x: 100, y: 300, out: [200, 300]}].concat(rim, [{x: 280, y: 100}, {x: 100, y: 280}]);
}
app.newDocument({});
path = document.path(bowl([{x: 300, y: 100, "in": [300, 220]}]), {closed: true, fill: null});
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, 280], [300, 100], [200, 60]]); });
app.tool("Selection");
// Its outer side is cut off at 96 % of its curve.
then(function () {
    path.setPoints(bowl([{x: 299.526, y: 114.205, "in": [292, 226.272], out: [299.6, 105]}, {x: 292, y: 100, "in": [297, 100]}])
        .map(function (point, i) { return i ? point : {x: 100, y: 300, out: [196, 300]}; }));
});
assert(near(measuredInches(), 200 / 72, 0.01), "the radius of a rounded rim: " + measuredInches());

// The sides of a button vanish when it is rounded to a pill, and its width stays. So it does on the way back. A label on a
// side that is cut away goes with it, though an arc goes on from there.
function pill(left, right) {
    return [{x: left + 36, y: 200, "in": [left + 16, 200]}, {x: right - 36, y: 200, out: [right - 16, 200]},
        {x: right, y: 236, "in": [right, 216], out: [right, 256]}, {x: right - 36, y: 272, "in": [right - 16, 272]},
        {x: left + 36, y: 272, out: [left + 16, 272]}, {x: left, y: 236, "in": [left, 256], out: [left, 216]}];
}
app.newDocument({});
path = rectangle(100, 200, 460, 272);
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, 218], [460, 218], [280, 310]]); });
[[100, 272], [460, 272], [460, 200], [100, 200]].forEach(function (corner) {
    app.tool("Fillet");
    fillIn({"Radius:": "36 pt"});
    then(function () { app.click(280, corner[1]); app.click(corner[0], corner[1] === 200 ? 218 : 254); });
    expectValues(['5.000"'], "a button rounded at " + corner);
});
app.tool("Selection");
[pill(100, 496), pill(100, 460), [[100, 200], [460, 200], [460, 272], [100, 272]], pill(100, 460)].forEach(function (points, i) {
    then(function () { path.setPoints(points); });
    expectValues([i ? '5.000"' : '5.500"'], "after change " + i + " of the button by hand");
});
app.newDocument({});
path = document.path(pill(100, 460).slice(0, 5), {fill: null});
document.path([[424, 150], [424, 240]]);
app.wait(2);
then(function () { draw("Label", [280, 200], [300, 160]); });
app.tool("Trim");
then(function () { app.click(250, 200); });
expect([path.points.length, allMarkup().length], [4, 0], "anchors, and labels on what was cut away");

// A round column is as wide as before when it gets eight sides.
app.newDocument({});
path = circle(136, 236, 36);
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, 236], [172, 236], [136, 310]]); });
app.tool("Selection");
then(function () {
    path.setPoints([[100, 221], [121, 200], [151, 200], [172, 221], [172, 251], [151, 272], [121, 272], [100, 251]]);
});
expectValues(['1.000"'], "of a column with eight sides");

// The jamb of an arched door reaches up to the lintel once the door is squared.
app.newDocument({});
path = document.path([{x: 100, y: 200, out: [100, 144.8]}, {x: 200, y: 100, "in": [144.8, 100], out: [255.2, 100]},
    {x: 300, y: 200, "in": [300, 144.8]}, {x: 300, y: 400}, {x: 100, y: 400}], {closed: true, fill: null});
then(function () { clickAndDrag("Vertical Dimension - by Points", [[300, 200], [300, 400], [350, 300]]); });
app.tool("Selection");
then(function () { path.setPoints([[100, 100], [300, 100], [300, 400], [100, 400]]); });
expectTexts([['4.167"', 350, 250]], "beside a squared door");

// Cabinets change places, one after the other. The row measures from each point to the next, and its texts come back with
// the cabinets. But letters name the piece at which they stand.
["measurement", "ABC incremental"].forEach(function (format) {
    app.newDocument({});
    var cabinets = [[100, 172], [172, 208], [208, 280]].map(function (side) { return rectangle(side[0], 200, side[1], 240); });
    app.wait(2);
    then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, 200], [172, 200], [208, 200], [280, 200], [250, 170]]); });
    app.tool("Selection");
    if (format !== "measurement") {
        then(function () { document.select(dimensions()); });
        then(function () { ui.panel("Radodedavuruz").show(); ui.panel("Radodedavuruz").control("Format:").choose(format); });
        then(function () { document.select([]); });
    }
    function shown() {
        return document.all({type: "text"}).sort(function (a, b) { return a.bounds[0] - b.bounds[0]; })
            .map(function (text) { return text.text; }).join(" ");
    }
    var before = page();
    then(function () { cabinets[0].move(36, 0); });
    then(function () { cabinets[1].move(-72, 0); });
    assert(format !== "measurement" || shown() === '0.500" 1.000" 1.000"', "swapped: " + shown());
    then(function () { cabinets[1].move(72, 0); });
    then(function () { cabinets[0].move(-36, 0); });
    expect(page(), before, "swapped and brought back, in the format " + format);
});

// A row keeps its distance from all that it measures on that side. This one stands 25 below a table, and begins at its top.
app.newDocument({});
var tabletop = rectangle(100, 100, 388, 110), leg = rectangle(172, 110, 208, 300);
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, 110], [172, 300], [208, 300], [388, 110], [190, 325]]); });
app.tool("Selection");
function heightOfRow() {
    return document.all({type: "text"}).map(function (text) { return Math.round((text.bounds[1] + text.bounds[3]) / 2); }).join(" ");
}
[[function () { tabletop.move(0, -30); }, 325, "a higher top"],
 [function () { leg.setPoints([[172, 80], [208, 80], [208, 340], [172, 340]]); }, 365, "a longer leg"],
 [function () { tabletop.move(0, 30); }, 365, "the top at its old height"]].forEach(function (row) {
    then(row[0]);
    expect(heightOfRow(), [row[1], row[1], row[1]].join(" "), "below a table with " + row[2]);
});
