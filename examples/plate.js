// A plate with holes, drawn at 1:2 and dimensioned as by hand. Then its right edge moves, and the dimensions follow.

app.newDocument({width: 560, height: 400, title: "Plate"});

/** Chooses a scale in the list of the scale panel, and applies it to the document. */
function applyScale(scale) {
    var panel = ui.panel("Dovscale");
    panel.show();
    panel.control([100, 230]).choose(scale);
    panel.control("Apply").click();
}

function hole(x, y, radius) {
    var h = radius * 0.5522847498;
    document.path([
        {x: x + radius, y: y, "in": [x + radius, y + h], out: [x + radius, y - h], corner: false},
        {x: x, y: y - radius, "in": [x + h, y - radius], out: [x - h, y - radius], corner: false},
        {x: x - radius, y: y, "in": [x - radius, y - h], out: [x - radius, y + h], corner: false},
        {x: x, y: y + radius, "in": [x - h, y + radius], out: [x + h, y + radius], corner: false}
    ], {closed: true, width: 1.5});
    document.path([[x - radius - 6, y], [x + radius + 6, y]], {width: 0.5, dash: [8, 2, 2, 2]});
    document.path([[x, y - radius - 6], [x, y + radius + 6]], {width: 0.5, dash: [8, 2, 2, 2]});
}

/** Presses on an edge, drags to where the dimension belongs, releases. */
function dimension(kind, from, to) {
    app.tool(kind + " Dimension - by Line");
    app.press(from[0], from[1]);
    app.drag(to[0], to[1], {}, 4);
    app.release();
}

applyScale("1:2");
var plate = document.path([[100, 90], [340, 90], [400, 150], [400, 270], [100, 270]], {closed: true, width: 1.5});
hole(150, 140, 18);
hole(150, 220, 18);
hole(290, 180, 42);

dimension("Horizontal", [250, 270], [250, 320]);
dimension("Horizontal", [200, 90], [220, 50]);
dimension("Vertical", [100, 200], [50, 180]);
dimension("Vertical", [400, 200], [450, 210]);
dimension("Inclined", [370, 120], [395, 95]);
app.tool("Selection");
document.select(null);
document.picture("plate.png", {scale: 2});
document.save("plate.svg");

app.wait(2);  // a new edit, not the end of the last one
plate.setPoints([[100, 90], [370, 90], [430, 150], [430, 270], [100, 270]]);
document.select(null);
document.picture("plate-wider.png", {scale: 2});
