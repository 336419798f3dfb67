// A small floor plan with its sizes, drawn as a user would do it without tools: 1 m is 60 points.

app.newDocument({width: 600, height: 460, title: "Floor plan"});

var wallStyle = {fill: {gray: 0.4}, stroke: null};
var thin = {stroke: {gray: 0.6}, width: 0.5};
var metre = 60;

/** A wall from one point to another, as thick as it is in the plan. */
function wall(x1, y1, x2, y2, thickness) {
    var length = Math.sqrt((x2 - x1) * (x2 - x1) + (y2 - y1) * (y2 - y1));
    var dx = (y1 - y2) / length * thickness / 2, dy = (x2 - x1) / length * thickness / 2;
    var path = document.path([[x1 - dx, y1 - dy], [x2 - dx, y2 - dy], [x2 + dx, y2 + dy], [x1 + dx, y1 + dy]], wallStyle);
    path.closed = true;
    return path;
}

/** A door: its leaf, and the quarter circle that it sweeps. */
function door(x, y, width) {
    var handle = width * 0.5523;
    document.path([[x, y], [x, y - width]], {width: 1.5});
    document.path([{x: x, y: y - width, out: [x + handle, y - width], corner: false},
                   {x: x + width, y: y, "in": [x + width, y - handle], corner: false}], thin);
}

/** The length of a horizontal stretch, written above its line. */
function size(x1, x2, y) {
    document.path([[x1, y], [x2, y]], thin);
    [x1, x2].forEach(function (x) { document.path([[x - 3, y + 3], [x + 3, y - 3]], {width: 1}); });
    document.text((x1 + x2) / 2, y - 5, ((x2 - x1) / metre).toFixed(2), {size: 10, justify: "centre"});
}

document.current.name = "Walls";
wall(100, 100, 520, 100, 15);
wall(100, 400, 520, 400, 15);
wall(100, 92.5, 100, 407.5, 15);
wall(520, 92.5, 520, 407.5, 15);
wall(320, 100, 320, 250, 8);
wall(320, 310, 320, 400, 8);

app.command("new layer");
document.current.name = "Doors";
door(320, 310, 60);

app.command("new layer");
document.current.name = "Sizes";
size(107.5, 316, 70);
size(324, 512.5, 70);
document.text(210, 250, "Studio", {size: 16, justify: "centre"});
document.text(420, 250, "Office", {size: 16, justify: "centre"});

document.save("floor-plan.svg");
document.picture("floor-plan.png", {scale: 2});
