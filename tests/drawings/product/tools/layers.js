// Which layers a tool draws on, and which one is current afterwards.

var dimension = "Horizontal Dimension - by Line";

function drawDimension() { draw(dimension, [220, 100], [220, 160]); }
function groups(layer) { return document.layer(layer).art.children.filter(function (art) { return art.type === "group"; }); }

app.newDocument({});
var drawing = document.current;
drawing.name = "Drawing";
document.path([[100, 100], [340, 100]]);

// The dimension layer is made as soon as a tool needs it. A moment later the drawing layer is current again.
app.tool("Dov Line");
expect(document.layers.length, 1, "layers");
app.tool(dimension);
expect(document.layers.length, 2, "layers with the tool");
app.wait(0.1);
assert(document.current.name === "Drawing", "back from the dimension layer");
drawDimension();
app.wait(0.1);
expect(groups("Dimension Layer").length, 1, "dimensions on their layer");
assert(document.current.name === "Drawing", "still on the drawing layer");

// It may be locked or hidden: then the drawing layer takes the markup.
document.layer("Dimension Layer").locked = true;
drawDimension();
document.layer("Dimension Layer").locked = false;
document.layer("Dimension Layer").visible = false;
drawDimension();
document.layer("Dimension Layer").visible = true;
expect(groups("Dimension Layer").length, 1, "dimensions on their layer");
expect(groups("Drawing").length, 2, "dimensions beside the art");

// A current layer that is locked or hidden refuses the tool, which says so by its cursor.
["locked", "visible"].forEach(function (property) {
    var before = drawing[property];
    drawing[property] = !before;
    app.tool(dimension);
    app.track(220, 100);
    expect(app.cursor.resource, 16000, "cursor over a layer that is not " + property);
    drawDimension();
    drawing[property] = before;
});
expect(groups("Dimension Layer").length, 1, "nothing was drawn");
app.tool(dimension);
app.track(220, 100);
expect(app.cursor.resource, 16040, "cursor over a path");
app.track(340, 100);
expect(app.cursor.resource, 16070, "cursor over an anchor");
app.track(400, 400);
expect(app.cursor.resource, 16010, "cursor over nothing");

// Other tools are warned off the dimension layer. The alert allows one drawing.
document.current = document.layer("Dimension Layer");
app.tool("Dov Rectangle");
app.answer("OK", "OK");
expect(app.shown.length, 0, "alerts so far");
app.click(50, 400);
expect(app.shown.length, 1, "alerts at the first click");
assert(/Dimension Layer/.test(app.shown[0].texts[0]), "the alert names the layer");
draw("Dov Rectangle", [50, 400], [90, 440]);
expect(app.shown.length, 1, "alerts at the allowed drawing");
app.click(50, 400);
expect(app.shown.length, 2, "alerts at the next one");

// A drawing that was saved on its dimension layer opens on the first other one.
document.save("on-dimension-layer.svg");
document.close();
app.open("on-dimension-layer.svg");
app.wait(1);
expect(document.current.name, "Drawing", "the current layer after opening");
