// The read-outs of each family of tools in the middle of a drag. The layer is at 1:2, so an inch is 36 points.

var tracker = trackerPanel();
ui.bar.show();

/** Drags from one point to another, and checks some of the lines of the read-out by their positions. */
function expectReadout(tool, from, to, wanted, firstClick) {
    app.tool("Selection");
    app.newDocument({});
    setLayerScale(2);
    app.tool(tool);
    app.wait(1);
    if (firstClick) app.click(firstClick[0], firstClick[1]);
    app.press(from[0], from[1]);
    app.drag(to[0], to[1], {}, 2);
    var lines = tracker.readout().replace(/"| sq|°/g, "").split("|");
    var names = ["x", "y", "width", "height", "angle", "length", "perimeter", "area"];
    for (var name in wanted) {
        var text = lines[names.indexOf(name)];
        expect(text && parseFloat(text), wanted[name], tool + ", " + name);
    }
    var captions = ui.bar.controls.map(function (control) { return control.text; }).join(" ");
    app.release();
    return captions;
}

expectReadout("Dov Rectangle", [72, 72], [180, 216],
    {x: 5, y: -6, width: 3, height: 4, angle: -53.13, length: "", perimeter: 14, area: 12});
app.answer("Cancel");
expectReadout("Table", [72, 72], [180, 216], {width: 3, height: 4, perimeter: 14, area: 12});

// Circles have a diameter and a circumference, and the bar's captions say so.
var captions = expectReadout("Dov Ellipse", [72, 72], [144, 144], {length: 2, perimeter: 2 * Math.PI, area: Math.PI});
assert(/Diameter:.*Circ\.:/.test(captions), captions);
captions = expectReadout("Dov Arc - by Points", [144, 144], [144, 216],
    {width: 2, height: 2, angle: 90, length: 2, perimeter: "", area: ""}, [216, 216]);
assert(/Radius:/.test(captions), captions);

// Projected art is measured as it would be lying flat, and looking at it changes nothing.
expectReadout("Axonometric Rectangle", [200, 300], [300, 320], {});
app.tool("Selection");
then(function () { document.select([]); });
var face = document.all({type: "path"})[0], corners = face.points;
function side(i) {
    var a = corners[i], b = corners[i + 1];
    return Math.sqrt((a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y)) / 36;
}
document.save("face.svg");
then(function () { document.select(face); });
var shown = tracker.readout().split("|").map(parseFloat);
expect([shown[2], shown[3]].sort(), [side(0), side(1)].sort(), "the sides of the flat rectangle");
expect([shown[6], shown[7]], [2 * (side(0) + side(1)), side(0) * side(1)], "its perimeter and area");
then(function () { tracker.transform.click(); });
expect(face.points.map(function (point) { return [point.x, point.y]; }),
    corners.map(function (point) { return [point.x, point.y]; }), "untouched fields");
assert(!document.modified, "the document is unchanged");

// The axonometric panel is used through the bar.
app.tool("Axonometric Rectangle");
var flat = [side(0) * 36, side(1) * 36].sort();
ui.bar.control("Flatten").click();
var box = document.selected[0].bounds;
expect([box[2] - box[0], box[3] - box[1]].sort(), flat, "flattened");

// While a key suspends the tool, the tracker shows the selection in place of the cursor.
app.newDocument({});
then(function () { document.select(rectangle(72, 72, 144, 108)); });
app.tool("Dov Line");
function position() { return tracker.readout().split("|").slice(0, 2); }
["command", "space"].forEach(function (key) {
    app.track(216, 288);
    app.suspend(key);
    app.ticks(3);
    expect(position(), ['1.500"', '-1.250"'], "suspended by " + key);
    app.resume(key);
    expect(position(), ['3.000"', '-4.000"'], "resumed after " + key);
});
