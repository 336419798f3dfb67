// Saving, opening, pictures.

var drawn = app.newDocument({width: 300, height: 200, title: "Plan"});
var line = document.path([[0.1, 20], {x: 200.123456789, y: 40, in: [150, 20], out: [220, 50]}, [10, 90]],
    {name: "Edge", stroke: {cmyk: [0, 0.5, 1, 0]}, width: 3, dash: [4, 2]});
line.record("size", {width: 1.5, unit: "mm", of: line});
var label = document.text(150, 120, "Ground floor", {size: 18, justify: "centre", font: "Verdana Bold"});
label.locked = true;
assert(/cancelled|user/i.test(refusal(function () { document.save(); })), "never saved: no file to save to");

document.save("plan.svg");
expect(document.modified, false, "saved");
document.picture("plan.png", {scale: 2});
var points = line.points, style = line.style, record = line.record("size"), bounds = label.bounds, all = document.dump();
document.close();

app.open("plan.svg");
expect(document.dump(), all, "everything is back");
var again = document.find("Edge");
expect([again.points, again.style], [points, style], "geometry and style");
expect([again.record("size").width, again.record("size").of === again], [1.5, true], "its record names it");
expect(document.all({type: "text"})[0].bounds, bounds, "text");
again.move(10, 0);
document.save();
assert(/can|not|read/i.test(refusal(function () { app.open("plan.png"); })), "a picture is no drawing");
expect(app.documents.length, 1, "nothing was opened");
