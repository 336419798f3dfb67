// Dimensions by line keep to their segment, whatever becomes of its path.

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
