// A plate with a bore, two holes, a chamfer and a fillet, drawn at 1:2 and dimensioned as by hand from its lower left
// corner. Then its right edge and the bore move, and the dimensions follow.

app.newDocument({width: 780, height: 560, title: "Plate"});

/** Chooses a scale in the list of the scale panel, and applies it to the document. */
function applyScale(scale) {
    var panel = ui.panel("Dovscale");
    panel.show();
    panel.control([100, 230]).choose(scale);
    panel.control("Apply").click();
}

/** The length of the handles of a quarter circle, in radii. */
var handle = 0.5522847498;

/** Clicks all points but the last two, then drags from the one to the other. */
function use(tool, points, keys) {
    var from = points[points.length - 2], to = points[points.length - 1];
    app.tool(tool);
    points.slice(0, -2).forEach(function (point) { app.click(point[0], point[1], keys); });
    app.press(from[0], from[1], keys);
    app.drag(to[0], to[1], keys, 4);
    app.release(to[0], to[1], keys);
}

function hole(x, y, radius) {
    var h = radius * handle;
    return document.path([
        {x: x + radius, y: y, "in": [x + radius, y + h], out: [x + radius, y - h], corner: false},
        {x: x, y: y - radius, "in": [x + h, y - radius], out: [x - h, y - radius], corner: false},
        {x: x - radius, y: y, "in": [x - radius, y - h], out: [x - radius, y + h], corner: false},
        {x: x, y: y + radius, "in": [x - h, y + radius], out: [x + h, y + radius], corner: false}
    ], {closed: true, width: 2});
}

function outline(right) {
    return [[150, 150], [right - 72, 150], [right, 222],
        {x: right, y: 366, out: [right, 366 + 36 * handle]},
        {x: right - 36, y: 402, "in": [right - 36 + 36 * handle, 402]}, [150, 402]];
}

applyScale("1:2");
var plate = document.path(outline(582), {closed: true, width: 2});
hole(222, 204, 18);
hole(222, 348, 18);
var bore = hole(402, 276, 54);

use("Diameter Dimension", [[240, 204], [262, 176]]);
use("Diameter Dimension", [[240, 348], [262, 320]]);
use("Radius Dimension", [[456, 276], [462, 226]]);
use("Fillet Radius Dimension", [[571.5, 391.5], [606, 426]]);
use("Horizontal Dimension - by Points", [[510, 150], [582, 222], [546, 105]]);
use("Angle Dimension", [[470, 150], [546, 186], [490, 185]]);
// The chains reach the centres of the holes by way of their outermost points.
use("Horizontal Chain Datum Dimension", [[150, 402], [222, 366], [402, 330], [582, 366], [400, 440]]);
use("Vertical Chain Datum Dimension", [[150, 402], [204, 348], [348, 276], [204, 204], [150, 150], [110, 300]]);
[[222, 186], [222, 330], [402, 222]].forEach(function (top) { use("Object Center", [top, [top[0] + 5, top[1]]]); });
app.tool("Selection");
document.select(null);
document.picture("plate.png", {scale: 2});
document.save("plate.svg");

app.wait(2);  // a new edit, not the end of the last one
plate.setPoints(outline(636));
app.wait(2);
bore.move(27, 0);
document.select(null);
document.picture("plate-wider.png", {scale: 2});
