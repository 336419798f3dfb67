// Datum symbols, section lines and revision bubbles.

function newest() { return allMarkup()[0]; }
function pieces(type) { return newest().children.filter(function (piece) { return piece.type === type; }).reverse(); }
function shown() { return pieces("text").map(function (text) { return text.text; }).join(" | "); }
function anchors(path) { return path.points.map(function (point) { return [point.x, point.y]; }); }
function extent(points, axis) {
    var values = points.map(function (point) { return point[axis]; });
    return [Math.min.apply(null, values), Math.max.apply(null, values)];
}
function mean(pair) { return (pair[0] + pair[1]) / 2; }

app.newDocument({width: 700, height: 760});

// The box of a datum feature meets its leader with the middle of the side that faces it.
[[0, -50, 1, 1], [-50, -10, 0, 1], [10, 50, 1, 0], [50, 0, 0, 0]].forEach(function (row, i) {
    var from = [90 + i * 160, 100], head = [from[0] + row[0], from[1] + row[1]], axis = row[2];
    draw("Datum Feature", from, head);
    expectLine(from, head);
    var corners = anchors(pieces("path")[2]);
    expect([extent(corners, axis)[row[3]], mean(extent(corners, 1 - axis))], [head[axis], head[1 - axis]], "box " + i);
});
expect(extent(anchors(pieces("path")[1]), 0)[0], 570, "the triangle stands on the art point");

draw("Datum Target", [40, 260], [90, 210]);
expect(shown(), "1 | A", "target");
draw("Datum Flag", [240, 260], [290, 260]);
expect(shown(), "5", "a target takes no number");
var flag = anchors(pieces("path")[1]);
expect(extent(flag, 0)[0], 290, "the flag stands on the leader");
assert(extent(flag, 1)[1] - extent(flag, 1)[0] > extent(flag, 0)[1] - 290, "the flag is turned");
draw("Datum Flag", [400, 260], [420, 220]);

// Each half of a line of 200: dash 9, 36, 9, 9, and the rest.
draw("Section Line", [100, 340], [300, 340]);
[[2.25, 11.25], [15.75, 51.75], [56.25, 65.25], [69.75, 78.75], [83.25, 100]].forEach(function (dash) {
    expectLine([200 - dash[0], 340], [200 - dash[1], 340]);
    expectLine([200 + dash[0], 340], [200 + dash[1], 340]);
});
expectLine([100, 340], [100, 376]);
expect(shown(), "7 | 7'", "section line");
expect([mean([pieces("text")[0].bounds[0], pieces("text")[0].bounds[2]]), pieces("text")[0].bounds[1]], [300, 380], "first text");
draw("Section Line", [400, 400], [500, 404], {control: true, shift: true});
expectLine([400, 400], [400, 364]);
expect(pieces("path").length, 8, "pieces of a short line");
expect(pieces("text")[1].bounds[3], 360, "the second text runs upwards");

[[{}, 12], [{option: true}, 24], [{control: true, option: true}, 6]].forEach(function (row, i) {
    draw("Revision Bubble", [60 + i * 200, 480], [160 + i * 200, 530], row[0]);
    expect(pieces("path")[0].points.length, row[1], "scallops");
});
draw("Revision Bubble", [60, 620], [90, 660], {shift: true});
anchors(pieces("path")[0]).forEach(function (point) { expect(Math.sqrt(Math.pow(point[0] - 75, 2) + Math.pow(point[1] - 640, 2)), 25, "radius"); });
document.path([[300, 620], [400, 620], [400, 660], [300, 660]], {closed: true});
app.click(350, 620);
assert(near(extent(anchors(pieces("path")[0]), 0), [350 - 55 * Math.SQRT2, 350 + 55 * Math.SQRT2], 0.01), "about the art");
var before = page();
app.click(600, 700);
assert(page() === before, "a click on the empty page draws nothing");
document.select([]);
document.picture("symbols.png", {scale: 1.5});

// A round bubble stays round when it is drawn again: on the empty page, where its box has no height, and about art.
function expectRound(middle, radius, what) {
    anchors(pieces("path")[0]).forEach(function (point) {
        assert(near(Math.sqrt(Math.pow(point[0] - middle[0], 2) + Math.pow(point[1] - middle[1], 2)), radius, 0.01), what);
    });
}
app.newDocument({});
then(function () { draw("Revision Bubble", [100, 100], [200, 100], {shift: true}); });
then(function () { newest().move(30, 40); });
expectRound([180, 140], 50, "a moved bubble");
app.newDocument({});
var plate = document.path([[100, 100], [180, 100], [180, 160], [100, 160]], {closed: true});
then(function () { draw("Revision Bubble", [140, 100], [160, 60], {shift: true}); });
then(function () { plate.move(20, 0); });
expectRound([160, 130], 55, "a bubble that has followed its art");

// Both texts survive a redraw when one of them was edited.
[["Datum Target", "B2 | A"], ["Section Line", "B2 | 1'"]].forEach(function (row) {
    app.newDocument({});
    var edge = document.path([[100, 100], [200, 100]]);
    then(function () { draw(row[0], [100, 100], [160, 220]); });
    document.select([]);
    then(function () { pieces("text")[0].text = "B2"; });
    then(function () { edge.move(20, 0); });
    expect([shown(), anchors(pieces("path")[0])[0]], [row[1], [120, 100]], row[0]);
});

// A damaged record does not make a line of endless dashes: the markup stays as it is.
["Section Line", "Center Line"].forEach(function (tool) {
    app.newDocument({});
    var edge = document.path([[100, 100], [200, 100]]);
    then(function () { draw(tool, [100, 100], [160, 220]); });
    var records = JSON.stringify(newest().record("XRYQIQvzQngnQvpg")), box = newest().bounds;
    var damaged = records.replace(/(Qvfgnapr\\*": ?)[0-9.]+/, "$11e12");
    assert(damaged !== records, "the distance is among " + JSON.stringify(newest().record()));
    newest().record("XRYQIQvzQngnQvpg", JSON.parse(damaged));
    document.save("damaged.svg");
    document.close();
    then(function () { app.open("damaged.svg"); });
    then(function () { document.all({type: "path"}).pop().move(20, 0); });
    expect(newest().bounds, box, tool);
    document.close();
});

// On the empty page symbols have no geometry to tell of, and geometry is never primed.
app.newDocument({});
app.tool("Datum Feature");
app.press(100, 100);
app.drag(160, 60);
app.key("f");
app.key("f");
app.release(161, 60);
expect(shown(), "No Data", "feature");
draw("Datum Flag", [300, 200], [360, 160]);
expect(shown(), "No Data", "flag");
draw("Section Line", [100, 400], [300, 400]);
expect(shown(), "No Data | No Data", "section line");
