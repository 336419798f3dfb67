// An open path is lengthened up to other art.

function extend(end, boundary) {
    app.tool("Extend");
    app.click(end[0], end[1]);
    then(function () { app.click(boundary[0], boundary[1]); });
}

app.newDocument({});
var line = document.path([[100, 100], [244, 100]]);
document.path([[316, 50], [316, 400]]);
document.path([[28, 50], [28, 150]]);
then(function () { draw("Horizontal Dimension - by Line", [172, 100], [172, 140]); });

extend([230, 100], [316, 300]);
expectLine([100, 100], [316, 100]);
assert(line.selected, "the path is selected");
expectTexts([['3.000"', 208, 140]], "after the end was extended");
extend([110, 100], [28, 60]);
expectTexts([['4.000"', 172, 140]], "after the start was extended");

document.path([[100, 500], [200, 500]]);
document.path([[100, 200], [150, 200], [150, 250], [200, 250]]);
document.path([[100, 300], [200, 300], [150, 350]], {closed: true});
[
    [[190, 500], /do not intersect/],
    [[150, 225], /endpoint/],
    [[150, 300], /unclosed/]
].forEach(function (row) {
    var before = page();
    extend(row[0], [316, 300]);
    assert(row[1].test(lastAlert()), lastAlert());
    assert(page() === before, "a refusal changes nothing");
});

// Text has no end to extend, and a dimension is not there for the tool.
document.text(400, 300, "Text");
var before = page(), alerts = app.shown.length;
extend([405, 297], [316, 300]);
assert(app.shown.length === alerts, "nothing is said about text");
app.answer("OK");
extend([60, 140], [316, 300]);
assert(/Artwork must be clicked/.test(lastAlert()) && page() === before, lastAlert());

// An upright end, clicked in the middle of its line, and a curved one, which gains a straight segment.
app.newDocument({});
document.path([[50, 400], [500, 400]]);
document.path([[100, 100], [100, 200]]);
extend([100, 150], [450, 400]);
expectLine([100, 100], [100, 400]);
var curve = document.path([{x: 200, y: 100, out: [250, 100]}, {x: 300, y: 200, "in": [275, 150]}]);
extend([300, 200], [450, 400]);
expect(curve.points.map(function (point) { return point.x; }), [200, 300, 400], "along the tangent");
