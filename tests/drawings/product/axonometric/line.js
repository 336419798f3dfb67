// The axonometric line in the isometric view: its faces, and the ways in which it connects.

var tool = "Axonometric Line", c = Math.sqrt(3) / 2, shift = {shift: true};
function paths() { return document.all({type: "path"}); }
function anchors(path) { return path.points.map(function (point) { return [point.x, point.y]; }); }

// With Shift a line takes the nearest axis, and its face.
[[50, 30, "right"], [70, 90, "top"], [160, 150, "left"], [220, 210, "right"]].forEach(function (row) {
    function towards(degrees) { return [200 + 100 * Math.cos(degrees * Math.PI / 180), 200 - 100 * Math.sin(degrees * Math.PI / 180)]; }
    app.newDocument({});
    draw(tool, [200, 200], towards(row[0]), shift);
    expectLine([200, 200], towards(row[1]));
    expect([axoRecord(newArt()).face, newArt().name], [row[2], tool], "at " + row[0] + " degrees");
});

app.newDocument({});
draw(tool, [200, 200], [300, 230]);
expectLine([200, 200], [300, 230]);
expect([axoRecord(paths()[0]), document.selected.length], [null, 0], "a line on no face is a flat one");

// Two lines on the right face, from a to b and from p to q.
var a = [100, 300], b = [100 + 50 * c, 275], p = [200, 400], q = [200 + 50 * c, 375], free = [130, 200];
function twoLines() {
    app.newDocument({});
    draw(tool, a, b, shift);
    draw(tool, p, q, shift);
}

/** The record leads from the box of the path to the top left corner of its flat box, where flattening holds it. */
function expectOffset(path, what) {
    var flatTop = Math.min.apply(null, anchors(path).map(function (point) { return point[1] + (point[0] - path.bounds[0]) / c / 2; }));
    expect(axoRecord(path).offset, [0, flatTop - path.bounds[1]], what + ", offset");
}

[
    ["from the last anchor", b, free, [a, b, free], 2],
    ["from the first anchor", a, free, [free, a, b], 2],
    ["to the last anchor", free, b, [a, b, free], 2],
    ["to the first anchor", free, a, [free, a, b], 2],
    ["last to first", b, p, [a, b, p, q], 1],
    ["last to last", b, q, [a, b, q, p], 1],
    ["first to last", a, q, [p, q, a, b], 1],
    ["first to first", a, p, [q, p, a, b], 1]
].forEach(function (row) {
    twoLines();
    draw(tool, row[1], row[2]);
    var path = newArt();
    expect([anchors(path), path.closed, paths().length, axoRecord(path).face], [row[3], false, row[4], "right"], row[0]);
    expectOffset(path, row[0]);
});

twoLines();
draw(tool, b, free);
draw(tool, free, a);
expect([anchors(newArt()), newArt().closed], [[a, b, free], true], "closed");
expectOffset(newArt(), "closed");

twoLines();
var before = page();
app.press(b[0], b[1]);
app.drag(300, 100);
app.release(b[0], b[1]);
expect(page(), before, "back to the same end");

// The handle on the open side is drawn in.
var first = lines(a, b)[0];
first.setPoints([a, {x: b[0], y: b[1], out: [180, 270]}]);
draw(tool, b, free);
expect(first.points[1].out, b, "handle");

// An upright line lies on both side faces, and goes on along either.
[[[400, 300], [400 + 50 * c, 275], "right"], [[400, 300], [400 - 50 * c, 275], "left"], [[400, 300], [400, 250], "top"]].forEach(function (row) {
    app.newDocument({});
    draw(tool, [400, 400], row[0], shift);
    draw(tool, row[0], row[1], shift);
    expect([anchors(newArt()), axoRecord(newArt()).face], [[[400, 400], row[0], row[1]], row[2]], "upright, then to " + row[1]);
});

// Without Shift, what slants from an upright line lies on the side to which it leans. A level line lies on the top face too.
[[[400, 400], [400, 300], [440, 240], "right"], [[400, 400], [400, 300], [360, 240], "left"],
 [a, b, [b[0] - 50 * c, b[1] - 25], "top"], [a, b, [b[0], b[1] - 50], "right"]].forEach(function (row, i) {
    app.newDocument({});
    draw(tool, row[0], row[1], shift);
    draw(tool, row[1], row[2], i < 2 ? {} : shift);
    expect([anchors(newArt()), axoRecord(newArt()).face], [row.slice(0, 3), row[3]], "on to " + row[2]);
});

// Option rounds to inches. Of the new segment's anchors, the later one in the path moves.
twoLines();
draw(tool, b, [b[0], b[1] - 80], {option: true});
expect(anchors(newArt()), [a, b, [b[0], b[1] - 72]], "rounded at the last anchor");
draw(tool, p, [p[0], p[1] + 80], {option: true});
expect(anchors(newArt()), [[200, 480], [200, 408], q], "rounded at the first anchor");
twoLines();
draw(tool, b, [b[0], b[1] - 30], {option: true});
draw(tool, [300, 100], [300, 130], {option: true, shift: true});
expect(paths().map(anchors), [[p, q], [a, b]], "nothing is left of less than half an inch");
setLayerScale(2);
draw(tool, [400, 100], [400, 200], {shift: true, option: true});
expectLine([400, 100], [400, 208]);

// A flat path does not connect where the other end does; between two faces the flat tool draws.
twoLines();
var plain = document.path([free, [50, 50]]);
draw(tool, free, b);
expect([anchors(newArt()), anchors(plain)], [[a, b, free], [free, [50, 50]]], "beside a flat path");
twoLines();
draw(tool, [400, 100], [400, 200], shift);
draw(tool, b, [400, 100]);
expect(document.selected.length, 0, "between two faces");

// A path from another view is turned into this one, about the end that goes on.
twoLines();
document.select(lines(a, b));
app.command("copy");
newDocumentInView(Math.PI / 4, -Math.asin(Math.tan(Math.PI / 6)));
app.command("paste in place");
draw(tool, b, free);
expect(anchors(newArt()), [[100, 250], b, free], "seen from below");

twoLines();
app.answer(function (dialog) {
    dialog.control("Connect paths").click();
    dialog.control("OK").click();
});
app.toolOptions();
draw(tool, b, free);
expect([anchors(newArt()), axoRecord(newArt()).face], [[b, free], "right"], "not connected");

app.newDocument({});
document.path([[100, 100], [200, 100]]);
draw("Horizontal Dimension - by Line", [150, 100], [150, 160]);
draw(tool, [100, 160], [300, 300], shift);
expect(lastAlert(), "This tool cannot be used on live dimensions or labels.", "from a dimension");
