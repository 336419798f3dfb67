// Copies of dimensions follow copies of what they measure. What is copied without the other is on its own.

var horizontal = "Horizontal Dimension - by Line";

/** The path that was copied last; the others stay where they are. */
function copy() {
    return document.selected.filter(function (item) { return item.type === "path"; })[0];
}

function draft() {
    app.newDocument({width: 600, height: 600});
    document.path([[100, 100], [244, 100]], {name: "edge"});
    draw(horizontal, [172, 100], [172, 140]);
    app.tool("Selection");
    app.wait(2);
}

var original = ['2.000"', 172, 140];

// Both, again and again: each copy has a dimension of its own.
draft();
then(function () { app.command("select all"); });
then(function () { app.command("copy"); });
then(function () { app.command("paste"); });
expectTexts([original, ['2.000"', 182, 150]], "pasted");
then(function () { copy().move(0, 100); });
expectTexts([original, ['2.000"', 182, 250]], "with the copy moved");
then(function () { app.command("paste in place"); });
then(function () { copy().move(0, 300); });
expectTexts([original, ['2.000"', 182, 250], ['2.000"', 172, 440]], "with the second copy moved");
then(function () {
    document.select([copy(), dimensions().filter(function (each) { return each.bounds[1] > 400; })[0]]);
});
then(function () { app.command("duplicate by dragging", [200, 0]); });
then(function () { copy().scale(2, 1, copy().bounds[0], 0); });
expectTexts([original, ['2.000"', 182, 250], ['2.000"', 172, 440], ['4.000"', 444, 440]], "with a dragged copy");
then(function () { document.find("edge").move(0, -20); });
expect(dimensions().length, 4, "dimensions");

// While the host's Type tool is chosen, the copies are told from their originals all the same.
draft();
then(function () { app.command("select all"); });
then(function () { app.command("copy"); });
then(function () { document.find("edge").move(0, 200); });
app.tool("Type");
then(function () { app.command("paste in place"); });
var typed = copy();
app.tool("Selection");
then(function () { document.select([]); });
then(function () { typed.scale(2, 1); });
expectTexts([['2.000"', 172, 340], ['4.000"', 172, 140]], "pasted with the Type tool");
then(function () { typed.remove(); });
expectTexts([['2.000"', 172, 340]], "without that copy");

// Nor does a copy there take over the dimension of deleted art.
draft();
then(function () { app.command("select all"); });
then(function () { app.command("copy"); });
then(function () { document.find("edge").scale(2, 1); });
app.tool("Type");
then(function () { document.select([document.find("edge")]); });
["delete", "paste in place"].forEach(function (command) { then(function () { app.command(command); }); });
app.tool("Selection");
then(function () { document.select([]); });
expectTexts([original], "pasted in place of deleted art");

// On all artboards
draft();
document.artboards = [
    {name: "A", bounds: [0, 0, 600, 600]}, {name: "B", bounds: [700, 0, 1300, 600]}, {name: "C", bounds: [0, 700, 600, 1300]}
];
then(function () { app.command("select all"); });
then(function () { app.command("cut"); });
expect(dimensions().length, 0, "dimensions after the cut");
then(function () { app.command("paste in all artboards"); });
var pasted = [original, ['2.000"', 872, 140], ['2.000"', 172, 840]];
expectTexts(pasted, "on all artboards");
document.selected.filter(function (item) { return item.type === "path"; }).forEach(function (path) {
    then(function () { path.move(0, 20); });
});
expectTexts(pasted.map(function (text) { return [text[0], text[1], text[2] + 20]; }), "each with its own line");

// A dimension alone goes where the user puts it. The original still follows.
draft();
then(function () { document.select(dimensions()); });
then(function () { app.command("copy"); });
then(function () { app.command("paste"); });
then(function () { document.selected[0].move(0, 100); });
expectTexts([original, ['2.000"', 182, 250]], "with a dimension of no art");
then(function () { document.find("edge").move(20, 0); });
expectTexts([['2.000"', 192, 140], ['2.000"', 182, 250]], "after the original followed");

// Art alone is just art.
then(function () { document.select(document.find("edge")); });
then(function () { app.command("copy"); });
then(function () { app.command("paste in place"); });
then(function () { copy().move(0, 200); });
expectTexts([['2.000"', 192, 140], ['2.000"', 182, 250]], "beside a copy of the line");
then(function () { copy().remove(); });
expect(dimensions().length, 2, "dimensions after the copy went");

// A dimension that was cut measures its line again.
draft();
then(function () { draw(horizontal, [172, 100], [172, 180]); });
then(function () { document.select(dimensions()[0]); });
then(function () { app.command("cut"); });
then(function () { app.command("paste in place"); });
then(function () { document.find("edge").move(20, 0); });
expectTexts([['2.000"', 192, 140], ['2.000"', 192, 180]], "with a dimension that was cut");

// A line that is measured no more is copied, and both are measured: each dimension has its own.
draft();
then(function () { dimensions()[0].remove(); });
then(function () { document.select(document.find("edge")); });
then(function () { app.command("duplicate by dragging", [0, 200]); });
then(function () { draw(horizontal, [172, 300], [172, 340]); });
then(function () { draw(horizontal, [172, 100], [172, 140]); });
then(function () { document.all({type: "path"}).forEach(function (path) { if (/^edge/.test(path.name)) then(function () { path.move(0, 10); }); }); });
expectTexts([['2.000"', 172, 150], ['2.000"', 172, 350]], "with lines that were measured before");

// What the tracker copies is just art, unless its dimension lies in it.
var tracker = trackerPanel();
function copyByTracker() {
    tracker.dx.type("2\t");
    tracker.moveCopy.click();
}
draft();
var edge = document.find("edge");
then(function () { app.command("select all"); });
then(copyByTracker);
then(function () { edge.move(20, 0); });
expectTexts([['2.000"', 192, 140]], "beside a copy by the tracker");
then(function () { app.command("select all"); });
then(function () {
    tracker.width.type("1\t");
    tracker.copy.click();
});
expectTexts([['2.000"', 192, 140]], "beside a smaller copy");
then(function () { document.select(document.make("group", {items: [edge].concat(dimensions())})); });
then(copyByTracker);
expectTexts([['2.000"', 192, 140], ['2.000"', 336, 140]], "in a group and in its copy");

// So it is when the line has another dimension, outside the group.
draft();
edge = document.find("edge");
var inside = dimensions();
then(function () { draw(horizontal, [172, 100], [172, 180]); });
then(function () { document.select(document.make("group", {items: [edge].concat(inside)})); });
then(copyByTracker);
then(function () { edge.move(0, 20); });
expectTexts([['2.000"', 172, 160], ['2.000"', 172, 200], ['2.000"', 316, 140]], "with the original line moved");
then(function () { lines([244, 100], [388, 100])[0].move(0, 50); });
expectTexts([['2.000"', 172, 160], ['2.000"', 172, 200], ['2.000"', 316, 190]], "with the line in the copy moved");

// Plates come from another drawing, where they had identifiers that are taken here in part. Each copy keeps its own width.
function plateWithWidth(top) {
    var plate = rectangle(100, top, 244, top + 40);
    then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, top], [244, top], [172, top - 20]]); });
    app.tool("Selection");
    return plate;
}
[["paste in place", ['3.000"']], ["paste in all artboards", ['3.000"', '4.000"', '5.000"']]].forEach(function (row) {
    app.newDocument({width: 500, height: 500});
    document.artboards = [0, 1, 2].map(function (i) { return {name: "" + i, bounds: [i * 600, 0, i * 600 + 500, 500]}; });
    var own = plateWithWidth(400), target = document;
    // Each redraw takes an identifier for markup alone.
    then(function () { own.scale(0.5, 1, 100, 400); });
    app.newDocument({width: 500, height: 500});
    plateWithWidth(300);
    var plate = plateWithWidth(100);
    document.select([plate, dimensions()[0]]);
    then(function () { app.command("copy"); });
    app.document = target;
    document.select([]);
    then(function () { app.command(row[0]); });
    document.selected.filter(function (art) { return art.type === "path"; }).forEach(function (copied) {
        var x = copied.bounds[0], right = x + 216 + 72 * Math.round(x / 600);
        then(function () { copied.setPoints([[x, 100], [right, 100], [right, 140], [x, 140]]); });
    });
    expectValues(['1.000"'].concat(row[1]), "from another drawing by " + row[0]);
});

// A half is copied, and mirrored over its axis or put beside it. The axis is not copied.
[[1, 0, 0, -1, 0, 400], [-1, 0, 0, 1, 900, 0], [1, 0, 0, 1, 0, 100]].forEach(function (matrix) {
    app.newDocument({width: 900, height: 500});
    document.path([[100, 200], [400, 200]]);
    var half = document.path([[100, 164], [400, 128]], {fill: null});
    then(function () { clickAndDrag("Vertical Dimension - by Points", [[100, 200], [100, 164], [60, 150]]); });
    app.tool("Selection");
    then(function () { document.select([half, dimensions()[0]]); });
    then(function () { app.command("duplicate by dragging", matrix); });
    expectValues(['0.500"', '0.500"'], "of both halves, copied by " + matrix);
});
