// The line tool: what keys do to a line, and how lines become parts of the paths that they start or end on.

var tool = "Dov Line";

function points(path) { return path.points.map(function (point) { return [point.x, point.y]; }); }

/** The path that the last line is, or became a part of: it alone is selected. */
function result() {
    var selected = document.selected;
    assert(selected.length === 1, "one thing is selected");
    return selected[0].type === "group" ? selected[0].children[0] : selected[0];
}

function expectPoints(wanted, what) { expect(points(result()), wanted, what); }

function paths() { return document.all({type: "path"}); }

function clear() {
    app.command("select all");
    app.command("delete");
}

app.newDocument({width: 600, height: 600});

// On an empty page a line is a group of its own, named after the tool. One undo takes it back.
draw(tool, [100, 100], [220, 130]);
expectPoints([[100, 100], [220, 130]], "a line");
assert(document.selected[0].type === "group" && result().name === tool, "in a group, with a name");
app.command("undo");
expect(paths().length, 0, "lines after undo");
app.command("redo");
expect(paths().length, 1, "lines after redo");
clear();

// Shift: steps of 45 degrees. Option: whole inches. Both together.
[
    [{shift: true}, [220, 120], [100 + Math.sqrt(120 * 120 + 20 * 20), 100]],
    [{shift: true}, [190, 20], [100 + Math.sqrt(7250), 100 - Math.sqrt(7250)]],
    [{option: true}, [200, 100], [172, 100]],
    [{option: true}, [208, 100], [244, 100]],
    [{option: true, shift: true}, [103, 190], [100, 172]]
].forEach(function (row) {
    draw(tool, [100, 100], row[1], row[0]);
    expectPoints([[100, 100], row[2]], JSON.stringify(row[0]));
    clear();
});

// A line that Option rounds to nothing is not drawn, and a path keeps its end.
draw(tool, [100, 100], [130, 100], {option: true});
expect(paths().length, 0, "lines of less than half an inch");
draw(tool, [100, 100], [200, 100]);
draw(tool, [200, 100], [230, 100], {option: true});
draw(tool, [200, 100], [300, 150]);
expectPoints([[100, 100], [200, 100], [300, 150]], "continued after such a line");
clear();

// Control: lines keep the direction that the first one had, or its opposite, until one is drawn without.
app.tool(tool);
app.press(300, 300);
app.drag(340, 270);
app.drag(340, 270, {control: true});
app.drag(300, 200, {control: true});
app.release(300, 200, {control: true});
expectPoints([[300, 300], [380, 240]], "the direction when Control went down");
draw(tool, [300, 400], [250, 400], {control: true});
expectPoints([[300, 400], [260, 430]], "the opposite direction, in the next drawing");
draw(tool, [300, 500], [350, 500]);
expectPoints([[300, 500], [350, 500]], "any direction again");
draw(tool, [400, 500], [400, 540], {control: true});
expectPoints([[400, 500], [400, 540]], "another direction");
clear();

// Both ends stick to anchors, also to those in the middle of a path, and not to its segments.
document.path([[100, 100], [200, 100], [300, 100], [400, 100]], {name: "Edge"});
draw(tool, [201, 101], [299, 201]);
expectPoints([[200, 100], [299, 201]], "from an anchor");
draw(tool, [250, 300], [251, 101]);
expectPoints([[250, 300], [251, 101]], "to a segment");
draw(tool, [350, 300], [299, 99]);
expectPoints([[350, 300], [300, 100]], "to an anchor");
expect(document.find("Edge").points.length, 4, "points of the edge");
clear();

// At the ends of a curve lines go on straight, in the same path. It keeps its name.
function curve(name, x) {
    return document.path([{x: x, y: 100, in: [x - 20, 100], out: [x, 60]}, {x: x + 50, y: 100, in: [x + 50, 60], out: [x + 70, 100]}],
        {name: name});
}
function handles(point) { return [point.in, point.out]; }

var arc = curve("Arc", 100);
draw(tool, [151, 101], [200, 150]);
assert(result().name === "Arc" && paths().length === 1, "the same path");
expectPoints([[100, 100], [150, 100], [200, 150]], "after the end");
expect(handles(arc.points[1]), [[150, 60], [150, 100]], "handles at the end");
draw(tool, [100, 100], [50, 150]);
expectPoints([[50, 150], [100, 100], [150, 100], [200, 150]], "before the start");
expect(handles(arc.points[1]), [[100, 100], [100, 60]], "handles at the start");
draw(tool, [250, 200], [201, 149]);
draw(tool, [20, 200], [50, 150]);
expectPoints([[20, 200], [50, 150], [100, 100], [150, 100], [200, 150], [250, 200]], "lines that end there");
app.command("undo");
expect(arc.points.length, 5, "points after undo");

// From one end to the other the path is closed. A drag back to the same end changes nothing.
document.select([]);
var before = document.dump();
app.press(250, 200);
app.drag(300, 300);
app.release(250, 200);
assert(document.dump() === before, "a drag back leaves all as it was");
draw(tool, [250, 200], [50, 150]);
assert(result().closed && result().points.length === 5, "closed");
draw(tool, [50, 150], [50, 250]);
expect(arc.points.length, 5, "a closed path has no ends");
clear();

// Two paths become one, whatever ends are joined. The second one is turned around when it has to be.
[
    ["last to first", [150, 100], [300, 100], [100, 150, 300, 350]],
    ["last to last", [150, 100], [350, 100], [100, 150, 350, 300]],
    ["first to last", [100, 100], [350, 100], [300, 350, 100, 150]],
    ["first to first", [100, 100], [300, 100], [350, 300, 100, 150]]
].forEach(function (row) {
    var first = curve("First", 100);
    curve("Second", 300);
    draw(tool, row[1], row[2]);
    assert(paths().length === 1 && result().name === "First", row[0] + ": one path");
    expectPoints(row[3].map(function (x) { return [x, 100]; }), row[0]);
    var p = first.points;
    expect([p[1].out, p[2].in], [[p[1].x, 100], [p[2].x, 100]], row[0] + ": a straight joint");
    // The outer handles and the curves are as they were.
    [[p[0], p[1]], [p[2], p[3]]].forEach(function (part) {
        expect([part[0].out[1], part[1].in[1]], [60, 60], row[0] + ": a curve");
    });
    app.command("undo");
    expect(paths().length, 2, row[0] + ": paths after undo");
    clear();
});

// Lines that were drawn alone share a group from then on.
draw(tool, [100, 100], [200, 100]);
draw(tool, [300, 200], [400, 200]);
draw(tool, [200, 100], [300, 200]);
expectPoints([[100, 100], [200, 100], [300, 200], [400, 200]], "three lines");
expect(document.current.art.children.length, 1, "groups");
clear();

// What is locked or hidden is left alone, and so are guides.
[["locked", true], ["hidden", true]].forEach(function (state) {
    var path = document.path([[100, 100], [200, 100]]);
    path[state[0]] = state[1];
    draw(tool, [201, 100], [300, 200]);
    expectPoints([[201, 100], [300, 200]], "beside a path that is " + state[0]);
    expect(path.points.length, 2, "its points");
    path[state[0]] = false;
    clear();
});
document.path([[100, 100], [200, 100]], {guide: true});
draw(tool, [201, 100], [300, 200]);
expectPoints([[201, 100], [300, 200]], "beside a guide");
clear();

// A current layer that is locked or hidden takes no lines.
["locked", "visible"].forEach(function (property) {
    var was = document.current[property];
    document.current[property] = !was;
    draw(tool, [100, 100], [200, 200]);
    document.current[property] = was;
    expect(paths().length, 0, "lines on a layer that is not " + property);
});

// Dimensions are drawn anew at any time: lines may end on them, but neither start there nor become a part of them.
document.path([[100, 100], [388, 100]], {name: "Edge"});
draw("Horizontal Dimension - by Line", [244, 100], [244, 200]);
var dimension = document.selected[0], pieces = dimension.children.length;
var witness = dimension.children.filter(function (piece) { return piece.name === "Witness line"; })[0].points[1];
var told = app.shown.length;
draw(tool, [witness.x, witness.y], [500, 400]);
expect(app.shown.slice(told).map(function (alert) { return alert.texts.join(" "); }).join(),
    "This tool cannot be used on live dimensions or labels.", "the refusal");
var open = document.path([[500, 300], [500, 400]], {name: "Open"});
draw(tool, [500, 300], [witness.x + 1, witness.y + 1]);
expect(points(open), [[witness.x, witness.y], [500, 300], [500, 400]], "a line to the witness line");
assert(dimension.valid && dimension.children.length === pieces, "the dimension is whole");

// A click without a drag asks for the line: at first one inch up to the right, from what was clicked.
var inch = 72 / Math.sqrt(2);
clear();
app.tool(tool);
app.answer("OK", "OK");
app.click(300, 300);
expectPoints([[300, 300], [300 + inch, 300 - inch]], "a typed line");
app.click(350, 250);
expectPoints([[300, 300], [300 + inch, 300 - inch], [300 + 2 * inch, 300 - 2 * inch]], "another one at its end");
