// Borders that are stretched to fit their text, on either side of the leader.

var panel = ui.panel("Dovlabels");
panel.show();
panel.control("Stretch to fit").click();
panel.control([100, 36]).choose("Custom text");

/** The button of each border, and its right corners as seen from the middle of a text of w by h with a margin of s. */
var borders = {
    rectangle: [48, function (w, h, s) { return [[w / 2 + 1.5 * s, h / 2 + s], [w / 2 + 1.5 * s, -h / 2 - s]]; }],
    trapezoid: [144, function (w, h, s) {
        // As in a triangle, the text stands a sixth of the height below the middle.
        var half = (w + s) / Math.sqrt(3) + s, rise = h / 2 + s, slant = rise / Math.sqrt(3);
        return [[half + slant, 2 * rise / 3], [half - slant, -4 * rise / 3]];
    }],
    hexagon: [176, function (w, h, s) { return pointed(w / 2 + 2 * s, h / 2 + s); }],
    diamond: [208, function (w, h, s) { return pointed(w / 2 + 1.5 * s, h / 2 + s); }]};
function pointed(tip, rise) { return [[tip, 0], [tip - rise, rise], [tip - rise, -rise]]; }

Object.keys(borders).forEach(function (name) {
    [1, -1].forEach(function (side) {
        var what = name + (side > 0 ? " to the right" : " to the left");
        app.newDocument({});
        panel.control([borders[name][0], 342]).click();
        draw("Label", [300, 200], [300 + 100 * side, 150]);
        var text = document.all({type: "text"})[0].bounds, x = (text[0] + text[2]) / 2, y = (text[1] + text[3]) / 2;
        var border = allMarkup()[0].children.filter(function (piece) { return /^Border/.test(piece.name); })[0];
        assert((x - 300) * side > 100, "the text lies beyond the leader: " + what);
        borders[name][1](text[2] - text[0], text[3] - text[1], 10).forEach(function (corner) {
            [x + corner[0], x - corner[0]].forEach(function (across) {
                assert(border.points.some(function (point) { return near([point.x, point.y], [across, y + corner[1]]); }),
                       "a corner at " + [across, y + corner[1]] + ": " + what);
            });
        });
    });
});

// Moved along its level line, each keeps its height.
panel.control([20, 257]).click();  // A straight line.
Object.keys(borders).forEach(function (name) {
    app.newDocument({});
    panel.control([borders[name][0], 342]).click();
    rectangle(100, 300, 200, 400);
    app.wait(2);
    then(function () { draw("Label", [200, 350], [300, 350]); });
    app.tool("Selection");
    var top = document.all({type: "text"})[0].bounds[1];
    [1, 2].forEach(function () { then(function () { allMarkup()[0].move(10, 0); }); });
    expect(document.all({type: "text"})[0].bounds[1], top, "the text of a moved " + name);
});
