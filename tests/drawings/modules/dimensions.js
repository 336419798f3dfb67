// Dimensions are drawn and follow in every host, each with the suites that it has.

app.newDocument({});
var edge = document.path([[100, 200], [244, 200]]);
draw("Horizontal Dimension - by Line", [172, 200], [172, 240]);
app.wait(2);
expectTexts([['2.000"', 172, 240]], "as drawn");
then(function () { edge.setPoints([[100, 200], [316, 200]]); });
expectTexts([['3.000"', 208, 240]], "after a change");

// Nothing but a look at a large plate, while its dimension cannot be drawn, leaves them linked. Host 15 stores its area in
// single precision.
app.newDocument({});
document.zoom = 0.05;
rectangle(10.3, 10.7, 5910.3, 5834);
then(function () { draw("Horizontal Dimension - by Line", [2960, 10.7], [2960, -300]); });
document.save("plate.svg");
document.close();
then(function () { app.open("plate.svg"); });
var plate = document.all({type: "path", closed: true}).filter(function (path) { return path.points.length === 4; })[0];
then(function () { document.layer("Dimension Layer").locked = true; });
[[plate], []].forEach(function (items) { then(function () { document.select(items); }); });
then(function () { document.layer("Dimension Layer").locked = false; });
then(function () { plate.scale(0.5, 1); });
expectValues(['40.972"'], "half as wide");
