// A plate with a bore, two holes, a chamfer and a fillet, drawn at 1:2 and dimensioned as by hand from its lower left
// corner, on a sheet with a title block and a parts table. Then its right edge and the bore move, and the dimensions
// follow.

app.newDocument({width: 1080, height: 680, title: "Plate"});
// The outlines are drawn over the hatching, which a fill would hide.
document.style = {fill: null};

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

/** The texts on the page that match, in the order in which they were drawn. */
function texts(pattern) {
    return document.all({type: "text"}).filter(function (item) { return pattern.test(item.text); }).reverse();
}

/** The frame, and the title block along its right side. */
function titleBlock(values, revisions) {
    app.tool("Title Block");
    app.answer(function (dialog) {
        dialog.control("Margin:").type("24 pt\t");
        values.forEach(function (value, line) { dialog.control([300, 198 + 30 * line]).type(value + "\t"); });
        dialog.control([220, 478]).choose(String(revisions.length));
        dialog.control("OK").click();
    });
    app.click(100, 100);
    texts(/^Revision information/).forEach(function (item, i) { item.text = revisions[i]; });
}

/** A table between two corners, with its placeholders written over. */
function table(title, rows, from, to) {
    app.answer(function (dialog) {
        dialog.control([200, 98]).type(title + "\t");
        dialog.control("Number of rows:").type(rows.length + "\t");
        dialog.control("Number of cols:").type(rows[0].length + "\t");
        dialog.control("OK").click();
    });
    use("Table", [from, to]);
    var cells = [].concat.apply([], rows);
    texts(/^Text placeholders$/).forEach(function (item, i) { item.text = cells[i]; });
}

/** A face that the section cuts, hatched at 45 degrees. */
function cutFace(left, top, right, bottom) {
    var width = right - left;
    for (var y = top + 9; y < bottom + width; y += 9) {
        var below = Math.max(y - bottom, 0), above = Math.max(top - (y - width), 0);
        document.path([[left + below, y - below], [right - above, y - width + above]], {width: 0.5});
    }
    document.path([[left, top], [right, top], [right, bottom], [left, bottom]], {closed: true, width: 2});
}

applyScale("1:2");
titleBlock(["Bearing plate", "2026-12-26", "Draftovo", "1 of 1", "1:2"], ["First issue", "Hole enlarged"]);
table("Parts", [["Item", "Name", "Material", "Quantity"],
                ["1", "Plate", "Steel", "1"],
                ["2", "Bush", "Bronze", "1"],
                ["3", "Dowel pin", "Steel", "2"]], [534, 556], [894, 656]);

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

// The section through the bore, seen from the right.
cutFace(768, 150, 822, 222);
cutFace(768, 330, 822, 402);
[768, 822].forEach(function (x) { document.path([[x, 222], [x, 330]], {width: 2}); });
use("Horizontal Dimension - by Points", [[768, 150], [822, 150], [795, 105]]);

// Datums and the section take letters, in the tightest boxes.
var labels = ui.panel("Dovlabels");
labels.show();
labels.control("Format:").choose("ABC incremental");
var border = labels.controls.filter(function (control) { return control.kind === "slider"; })[0];
border.press(0, 5);
border.release(0, 5);
labels.control("Prime section").click();
use("Datum Feature", [[300, 402], [300, 426]]);
use("Datum Feature", [[150, 240], [130, 240]]);
use("Datum Feature", [[822, 366], [846, 366]]);
use("Section Line", [[402, 428], [402, 118]], {control: true});
var sectionLine = document.selected[0];
document.text(795, 440, "Section D-D", {justify: "centre"});
use("Revision Bubble", [[284, 307], [342, 333]], {option: true});

var notes = ["Notes", "1. All lengths are in inches.", "2. Break all sharp edges.", "3. Ream the bore to fit the bush."];
notes.forEach(function (note, line) { document.text(44, 586 + 18 * line, note); });

app.tool("Selection");
document.select(null);
document.picture("plate.png", {scale: 2});
document.save("plate.svg");

app.wait(2);  // a new edit, not the end of the last one
plate.setPoints(outline(636));
app.wait(2);
bore.move(27, 0);
app.wait(2);
sectionLine.move(27, 0);
document.select(null);
document.picture("plate-wider.png", {scale: 2});
