// What is measured has the scale of the art there, and what is typed that of the layer where it is drawn.

var byLine = "Horizontal Dimension - by Line", byPoints = "Horizontal Dimension - by Points",
    chain = "Horizontal Chain Datum Dimension", centre = "Object Center", centreLine = "Center Line";

function measure(tool, points) { then(function () { clickAndDrag(tool, points); }); }
function hole(x, y) { return circle(x, y, 30, {fill: null}); }
function byLayers() { then(function () { scalePanel().window.control("Layer-based").click(); }); }

/** A new document with one layer at 1:10 and, in front of it, another one at 1:1, which is current. */
function layeredDocument() {
    app.newDocument({});
    byLayers();
    applyScale("1:10");
    then(function () { app.command("new layer"); });
    return document.layers.filter(function (layer) { return layer !== document.current && layer.name !== "Dimension Layer"; })[0];
}

// Between centre marks, and from an edge to one. A new scale reaches them too.
app.newDocument({});
applyScale("1:10");
hole(150, 300);
hole(294, 300);
document.path([[78, 200], [78, 400]]);
[180, 324].forEach(function (x) { measure(centre, [[x, 300], [x + 1, 301]]); });
measure(byPoints, [[150, 300], [294, 300], [222, 220]]);
measure(byPoints, [[78, 400], [150, 300], [114, 450]]);
expectValues(['10.000"', '20.000"'], "to centre marks");
applyScale("1:5", "Do not resize");
expectValues(['10.000"', '5.000"'], "to centre marks at a new scale");

// By layers a hole has the scale of its layer, and its centre mark too. An edge at another scale is no match.
var tenth = layeredDocument(), full = document.current;
function onTenth(make) { document.current = tenth; make(); document.current = full; }
onTenth(function () { hole(150, 300); hole(294, 300); });
document.path([[78, 200], [78, 400]]);
[180, 324].forEach(function (x) { measure(centre, [[x, 300], [x + 1, 301]]); });
measure(chain, [[150, 300], [294, 300], [222, 220]]);
expectValues(['0.000"', '20.000"'], "on a layer at 1:10");
clickAndDrag(byPoints, [[78, 400], [150, 300], [114, 450]]);
assert(/multiple scales/.test(lastAlert()), "to a mark at another scale: " + lastAlert());
measure(byPoints, [[78, 400], [222, 500], [114, 450]]);
expectValues(['0.000"', '2.000"', '20.000"'], "from an edge to nothing");

// A dimension between free points keeps the scale of the layer that was current, whichever is so later.
tenth = layeredDocument();
full = document.current;
onTenth(function () { measure(byPoints, [[100, 300], [172, 300], [130, 340]]); });
function moveDimension() { then(function () { document.select(dimensions()); }); then(function () { dimensions()[0].move(0, 5); }); }
moveDimension();
expectValues(['10.000"'], "moved while another layer is current");
var names = [tenth.name, full.name];
document.save("free-points.svg");
document.close();
then(function () { app.open("free-points.svg"); });
document.current = document.layer(names[1]);
moveDimension();
expectValues(['10.000"'], "opened again and moved");
document.current = document.layer(names[0]);
applyScale("1:5");
expectValues(['5.000"'], "at another scale of its layer");

// Without its art a copy of a row stays at the scale of that art.
tenth = layeredDocument();
full = document.current;
onTenth(function () { document.path([[100, 100], [244, 100]]); });
measure(byPoints, [[100, 100], [244, 100], [172, 140]]);
then(function () { document.select(dimensions()); });
["copy", "paste"].forEach(function (command) { then(function () { app.command(command); }); });
moveDimension();
expectValues(['20.000"', '20.000"'], "a copy without its art");

// Grouped with their dimension, or pasted in front of it, parts stay on their layer. So does what comes along.
["group", "paste in front", "paste in place"].forEach(function (command) {
    app.newDocument({});
    applyScale("1:10");
    var edge = document.path([[100, 100], [244, 100]]), layer = edge.layer;
    document.path([[100, 300], [172, 300]]);
    measure(byLine, [[150, 100], [172, 140]]);
    then(function () { app.command("select all"); });
    then(function () { app.command("copy"); });
    if (command === "paste in place") document.current = document.layer("Dimension Layer");
    then(function () { app.command(command); });
    expect(document.all({type: "text"}).map(function (text) { return text.text; })[0], '20.000"', command);
    var parts = document.all({type: "path"}).filter(function (path) { return path.parent.name.indexOf(byLine) < 0 && path.points.length === 2; });
    assert(parts.every(function (path) { return path.layer === layer; }), command + " leaves all parts on their layer");
    then(function () { app.command("undo"); });
    expectTexts([['20.000"', 172, 140]], command + " undone in one step");
    assert(edge.layer === layer && edge.parent === layer.art, command + " undone");
});

// It need not be their own dimension.
app.newDocument({});
applyScale("1:10");
var part = document.path([[100, 100], [244, 100]]);
document.path([[100, 300], [172, 300]]);
[100, 300].forEach(function (y) { measure(byLine, [[150, y], [150, y + 40]]); });
then(function () { document.select([part, dimensions()[0]]); });
then(function () { app.command("group"); });
expectValues(['10.000"', '20.000"'], "grouped with another dimension");
then(function () { document.select(part.parent); });
then(function () { part.parent.move(0, 10); });
expectValues(['10.000"', '20.000"'], "moved with another dimension");

// Nor need it measure any art.
app.newDocument({});
applyScale("1:10");
part = rectangle(100, 100, 244, 172);
measure(byPoints, [[130, 136], [202, 136], [166, 200]]);
then(function () { app.command("select all"); });
then(function () { app.command("group"); });
then(function () { document.select([]); });
measure(byLine, [[172, 100], [172, 60]]);
expectValues(['10.000"', '20.000"'], "measured after it was grouped");

// When both layers have got the same new scale, a dimension between them follows.
app.newDocument({});
byLayers();
document.path([[100, 200], [100, 400]]);
then(function () { app.command("new layer"); });
document.path([[244, 200], [244, 400]]);
measure(byPoints, [[100, 200], [244, 200], [172, 150]]);
[[1, '2.000"'], [0, '20.000"']].forEach(function (row) {
    scalePanel().upperList.choose(row[0]);
    applyScale("1:10", "Do not resize");
    expectValues([row[1]], "at a new scale of layer " + row[0]);
});

// What lay on the dimension layer stays there when it is grouped with a dimension, and so does what the user moves to it.
// A part that is grouped with such a note goes back, note and all, also after an undo.
function group(items) {
    then(function () { document.select(items); });
    then(function () { app.command("group"); });
}
app.newDocument({});
applyScale("1:10");
part = rectangle(100, 100, 244, 172);
measure(byLine, [[172, 100], [172, 60]]);
var dimensionLayer = document.layer("Dimension Layer"), own = part.layer;
var notes = [300, 330, 360].map(function (y) { return document.text(100, y, "REF", {layer: dimensionLayer}); });
group([notes[0], dimensions()[0]]);
group([notes[0].parent, notes[1]]);
assert(notes[0].layer === dimensionLayer && notes[1].layer === dimensionLayer, "notes among the dimensions");
then(function () { document.path([[300, 300], [372, 300]]); });
then(function () { app.command("undo"); });
group([part, notes[2]]);
assert(part.layer === own && notes[2].layer === own, "a part that is grouped with a note");
then(function () { part.parent.layer = dimensionLayer; });
then(function () { document.select([]); });
assert(part.layer === dimensionLayer, "a group that the user has moved");

// Of two parts the topmost tells the layer, as it does without a dimension.
tenth = layeredDocument();
full = document.current;
onTenth(function () { part = rectangle(100, 400, 172, 472); });
var front = document.path([[100, 200], [244, 200]]);
measure(byLine, [[150, 200], [150, 240]]);
group([part, dimensions()[0]]);
assert(part.layer === tenth, "a part that is grouped with a dimension of another layer");
group([part.parent, front]);
assert(part.layer === full, "two parts that are grouped");

// What is typed is as long as that on the layer where it comes to lie.
function length(line) { return Math.round(line.length * 100) / 100; }
tenth = layeredDocument();
full = document.current;
var open;
onTenth(function () { rectangle(100, 100, 244, 244); open = document.path([[100, 400], [172, 400]]); });
[["Dov Line", {"Length:": 216, "Angle:": 0}], ["Add Wall", {"Length: ": 216, "Angle: ": 0}],
 ["Axonometric Line", {"Length:": 216, "Top/Bottom": true}],
 ["Tangent & Perpendicular Line", {"Length:": 216, "Perpendicular": true}]].forEach(function (row) {
    var line = drawTyped(row[0], [244, 244], row[1]), box = line.bounds;
    expect(Math.max(box[2] - box[0], box[3] - box[1]), 216, row[0] + " from art at 1:10");
    then(function () { app.command("delete"); });
});
drawTyped("Dov Line", [172, 400], {"Length:": 720, "Angle:": 0});
expect(open.length, 144, "a path at 1:10 that is continued");

// Parts lie on a plate of another scale that shares their outer corners. What was clicked tells the scale.
tenth = layeredDocument();
full = document.current;
onTenth(function () { rectangle(100, 200, 316, 300); });
[[100, 208], [208, 316]].forEach(function (side) { rectangle(side[0], 200, side[1], 300); });
app.wait(2);
measure(byPoints, [[100, 200], [208, 200], [316, 200], [200, 120]]);
expectValues(['1.500"', '1.500"'], "of parts on a plate of another scale");

// At another scale a centre line is drawn in other dashes. What is measured from it goes on telling the same, also up to a
// free point or to a centre mark, and so it does when all is resized by hand.
["Resize", "by hand"].forEach(function (how) {
    app.newDocument({width: 1191, height: 1191});
    rectangle(400, 300, 832, 876).fill = null;
    hole(616, 588);
    then(function () { draw(centreLine, [400, 228], [400, 948]); });
    measure(centre, [[646, 588], [647, 589]]);
    [[[400, 264], [832, 300], [600, 200]], [[400, 912], [616, 588], [500, 980]], [[400, 590], [544, 650], [480, 560]],
     [[616, 588], [688, 650], [640, 700]]].forEach(function (points) { measure(byPoints, points); });
    app.tool("Selection");
    var values = ['1.000"', '2.000"', '3.000"', '6.000"'];
    expectValues(values, "from a centre line");
    if (how === "Resize") return ["1:5", "2:1"].forEach(function (scale) {
        applyScale(scale, how);
        expectValues(values, "from a centre line at " + scale);
    });
    then(function () { app.command("select all"); });
    then(function () { app.command("transform", [0.5, 0, 0, 0.5, 0, 0]); });
    expectValues(['0.500"', '1.000"', '1.500"', '3.000"'], "from a centre line, half as large");
});

// Back at its first scale, a row from a centre mark to a free point stands where it was drawn.
app.newDocument({width: 1191, height: 1191});
rectangle(400, 300, 832, 876).fill = null;
hole(500, 400);
measure(centre, [[530, 400], [531, 401]]);
measure(byPoints, [[500, 400], [688, 650], [640, 700]]);
app.tool("Selection");
["1:5", "1:1"].forEach(function (scale) { applyScale(scale, "Resize"); });
expectTexts([['2.611"', 640, 700]], "back at the first scale");

// A dash that is moved alone goes back to its line, and a second line on it stays there.
app.newDocument({width: 800, height: 600});
rectangle(360, 144, 468, 252);
[0, 1].forEach(function () { then(function () { draw(centreLine, [348, 198], [480, 198]); }); });
app.tool("Selection");
then(function () { allMarkup()[1].children[0].move(72, 5); });
expect(allMarkup()[0].bounds, allMarkup()[1].bounds, "two centre lines in one place");

// The name of a room is a bare text on the floor, and keeps its place and its size, also on a locked layer.
app.newDocument({width: 842, height: 595});
var floor = rectangle(100, 100, 700, 500), labels = ui.panel("Dovlabels");
floor.fill = null;
labels.show();
[[200, 257], [15, 341]].forEach(function (place) { labels.control(place).click(); });
then(function () { draw("Label", [600, 200], [610, 205]); });
app.tool("Selection");
function nameInRoom() {
    var name = document.all({type: "text"})[0].bounds, box = floor.bounds;
    return [0, 1].map(function (k) { return ((name[k] + name[k + 2]) / 2 - box[k]) / (box[k + 2] - box[k]); }).concat(name[3] - name[1]);
}
var drawnName = nameInRoom();
[["1:5", false], ["1:1", false], ["1:2", true], ["1:1", false]].forEach(function (row) {
    document.layer("Dimension Layer").locked = row[1];
    applyScale(row[0], "Resize");
    expect(nameInRoom(), drawnName, "the name of a room at " + row[0] + (row[1] ? ", locked" : ""));
});

// So does one that was just typed over the number, on a filled floor too.
[null, {gray: 0.1}].forEach(function (fill) {
    app.newDocument({width: 842, height: 595});
    floor = rectangle(100, 100, 700, 500);
    floor.style = {fill: fill};
    app.wait(2);
    then(function () { draw("Label", [300, 200], [310, 205]); });
    app.tool("Type");
    then(function () { document.all({type: "text"})[0].text = "LIVING ROOM"; });
    var typed = nameInRoom();
    applyScale("1:4", "Resize");
    assert(near(nameInRoom(), typed, 0.1), "the name that was just typed stands at " + nameInRoom() + " instead of " + typed);
    // In a group with the room, it has gone along already.
    app.tool("Selection");
    then(function () { document.select([floor, allMarkup()[0]]); app.command("group"); });
    applyScale("1:2", "Resize");
    assert(near(nameInRoom(), typed, 0.1), "the name in a group stands at " + nameInRoom() + " instead of " + typed);
});

// Markup that is attached to nothing knows no click, and stays where it is. Once it is pasted, it is read anew.
fillIn({"Attach dimensions/labels to objects": true});
app.menu("Draftovo > Preferences...");
app.newDocument({});
["Label", "Revision Bubble"].forEach(function (tool, i) {
    then(function () { draw(tool, [300, 300 + 100 * i], [350, 260 + 100 * i]); });
    app.tool("Selection");
    then(function () { app.command("copy"); });
    then(function () { app.command("paste"); });
});
function places() { return allMarkup().map(function (markup) { return markup.bounds; }); }
var loose = places();
expect(loose.length, 4, "labels and bubbles that are not live");
applyScale("1:2", "Resize");
expect(places(), loose, "after a new scale");
