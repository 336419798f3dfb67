// Doors and windows, 72 points wide, in a wall that is 18 thick. Shapes are given from the clicked place on its face.

var option = {option: true}, tooSmall = "The width is not large enough.";
var r = Math.SQRT1_2, origin = [200, 191];

function newest() { return document.art[0].children[0]; }
function flat(points) { return [].concat.apply([], points); }

/** The corners of the paths in the newest group, the lowest first; of an arc its two ends. */
function shapes() {
    return newest().children.reverse().map(function (path) {
        var points = path.closed ? path.points : [path.points[0], path.points[path.points.length - 1]];
        return points.map(function (point) { return [point.x - origin[0], point.y - origin[1]]; });
    });
}
function expectShapes(wanted, what) { expect(flat(flat(shapes())), flat(flat(wanted)), what); }

function box(x, y, width, height) { return [[x, y], [x + width, y], [x + width, y + height], [x, y + height]]; }
function gap(width) { return [box(0, 0, width, 18), [[0, 0], [width, 0]], [[0, 18], [width, 18]]]; }
function pane(y) { return [[0, y], [72, y]]; }
/** A leaf that is 6 thick and half open, hinged 12 into the wall; one that points backwards has a negative reach. */
function leaf(x, reach) {
    var tip = [x + reach * r, 12 + Math.abs(reach) * r], side = reach < 0 ? -6 * r : 6 * r;
    return [[x, 12], tip, [tip[0] + side, tip[1] - 6 * r], [x + side, 12 - 6 * r]];
}
function swing(x, y, reach) {
    var shut = [x + reach, y], open = [x + reach * r, y + Math.abs(reach) * r];
    return reach < 0 ? [shut, open] : [open, shut];
}
function casement(x, reach) { return [[[x, 10.8], [x + reach * r, 10.8 + Math.abs(reach) * r]], swing(x, 10.8, reach)]; }
function folded(x, sign) {
    return [[24, 12], [30, 18], [48, 0], [42, -6]].map(function (p) { return [x + sign * p[0] * r, 12 + p[1] * r]; });
}

function start(tool) {
    app.newDocument({});
    draw("Add Wall", [100, 200], [400, 200]);
    app.tool(tool);
    return document.all({type: "path"})[0];
}
/** What is written over the view while the button is held. */
function overlayAt(x, y) {
    app.press(x - 10, y, option);
    app.drag(x, y, option);
    var calls = JSON.stringify(app.overlay);
    app.release(x, y, option);
    return calls;
}
function expectStyle(title, wanted) {
    assert(overlayAt(origin[0], origin[1]).indexOf('"' + title + '"') >= 0, "the box says " + title);
    expectShapes(wanted, title);
    app.command("undo");
}

// Doors
var wall = start("Door Insertion"), untouched = JSON.stringify([wall.points, wall.record()]);
[
    ["Left hinge door", gap(-72).concat([leaf(0, -72), swing(0, 12, -72)])],
    ["Right hinge door", gap(72).concat([leaf(0, 72), swing(0, 12, 72)])],
    ["Double hinge door", gap(72).concat([leaf(72, -36), swing(72, 12, -36), leaf(0, 36), swing(0, 12, 36)])],
    ["Accordian door", gap(72).concat([leaf(72, -18), leaf(0, 18), folded(72, -1), folded(0, 1)])],
    ["Sliding door", gap(72).concat([box(0, 9, 39.6, -6), box(72, 9, -39.6, 6)])],
    ["Pocket door", gap(72).concat([box(36, 6, -72, 6)])]
].forEach(function (row) {
    expectStyle(row[0], row[1]);
    app.key("right");
});
assert(JSON.stringify([wall.points, wall.record()]) === untouched, "the wall is as it was");

app.click(200, 191, option);
expect(newest().children[2].style.stroke.gray, 0, "white covers the faces of a wall without a fill");
app.command("undo");
wall.style = {fill: {gray: 0.3}, stroke: {gray: 0.9}, width: 3, dash: [4, 2]};
app.click(200, 191, option);
var parts = newest().children.reverse().map(function (path) { return path.style; });
expect([parts[1].stroke.gray, parts[3].fill.gray, parts[3].stroke.gray, parts[4].width], [0, 0.3, 0.9, 1], "pens");
expect([parts[1].width, parts[1].cap], [3, 0], "a face is hidden in its whole width, and no further than the jambs");
assert(!parts[4].fill && parts[4].dash.length === 0 && document.selected.length === 0, "a bare arc, nothing selected");
app.command("undo");

function expectRefusal(x, y, what) {
    var before = page(), alerts = app.shown.length;
    assert(overlayAt(x, y).indexOf(tooSmall) >= 0, what + ": the preview warns");
    assert(page() === before && app.shown.length === alerts + 1 && lastAlert() === tooSmall, what);
}
expectRefusal(171, 191, "a left hinge needs its width behind");
app.key("left");
expectRefusal(135, 191, "a pocket needs half its width behind");
expectRefusal(329, 191, "and all of it ahead");
app.key("left");
app.click(400, 200, option);
expect(newest().bounds, [100, 191, 172, 209], "an end cap stands for the start of its face");
app.command("undo");

app.key("up");
app.click(200, 191, option);
expect(newest().bounds, [200, 191, 344, 209], "an inch wider");
app.command("undo");
[1, 2, 3].forEach(function () { app.diameter(-1); });
expectRefusal(200, 191, "no width");
app.diameter(1);

// From the lower face a door swings through the wall too, and runs along that face as seen from there.
[1, 2, 3].forEach(function () { app.key("left"); });
app.click(300, 209, option);
expect(newest().bounds, [228, 197 - 72 * r, 300, 209], "from the lower face");
app.command("undo");

// Faces, corners and ends of a mirrored wall get the same openings as those of a drawn one. A hinge on the left leads the
// other way than the rest.
function openings() {
    return [[200, 191], [300, 209], [100, 200], [400, 200], [100, 191], [400, 191], [400, 209], [100, 209]].map(function (at) {
        var count = document.all({type: "group"}).length;
        app.click(at[0], at[1], option);
        if (document.all({type: "group"}).length === count) return "refused";
        var place = newest().bounds;
        app.command("undo");
        return place;
    });
}
[["Window Insertion", ""], ["Door Insertion", ""], ["Door Insertion", "left"]].forEach(function (row) {
    app.tool(row[0]);
    if (row[1]) app.key(row[1]);
    var drawn = openings();
    assert(drawn.filter(function (place) { return place !== "refused"; }).length > 1, row[0] + " where there is room");
    [[-1, 1], [1, -1], [-1, 1], [1, -1]].forEach(function (way) {
        wall.scale(way[0], way[1]);
        expect(openings(), drawn, row.join(" ") + " in a wall mirrored by " + way);
    });
});

// Where the opening has no fill, the faces are hidden in that of the wall.
document.select([]);
var newArtStyle = document.style;
document.style = {fill: null, stroke: {gray: 1}};
app.click(300, 209, option);
expect(newest().children.reverse()[1].style.stroke.gray, 0.3, "a face across an opening without a fill");
document.style = newArtStyle;

// Beside a window, whose wall is hidden, the faces go on in the fill of the wall.
app.tool("Window Insertion");
app.key("left");
app.click(200, 191, option);
expect(newest().children.reverse()[1].style.stroke.gray, 0.3, "a face beside a window");
app.command("undo");
app.key("right");

// Windows
start("Window Insertion");
var jambs = [box(0, 0, -4.5, 18), box(72, 0, 4.5, 18)], panes = [pane(7.2), pane(10.8)];
[[", wall shown", [box(0, 0, 72, 18)]], [", wall hidden", gap(72)]].forEach(function (lines) {
    [[", frame shown", jambs], [", frame hidden", []]].forEach(function (frame) {
        [
            ["Fixed window", [pane(9)]],
            ["Double-hung window", panes],
            ["Sliding window", [[[0, 7.2], [40, 7.2]], [[72, 10.8], [32, 10.8]]]],
            ["Casement window, left hinge", panes.concat(casement(72, -72))],
            ["Casement window, right hinge", panes.concat(casement(0, 72))],
            ["Casement window, double hinge", panes.concat(casement(72, -36), casement(0, 36))]
        ].forEach(function (style) {
            expectStyle(style[0] + frame[0] + lines[0], lines[1].concat(frame[1], style[1]));
            app.key("right");
        });
    });
});
app.key("left");
assert(overlayAt(200, 191).indexOf("double hinge, frame hidden, wall hidden") >= 0, "back from the first to the last");
app.command("undo");
expectRefusal(329, 191, "a window needs its width ahead");
app.key("right");

app.newDocument({});
setLayerScale(4);
draw("Add Wall", [100, 200], [400, 200]);
app.tool("Window Insertion");
app.click(200, 197.75, option);
expect(newest().bounds, [198.875, 197.75, 219.125, 202.25], "at 1:4");
