// Known distances of two steps and of a post on the lower one: a dimension lies on the face on which both places lie.

/** Where a step leads along the edge to the right, along the one to the left, and upwards. */
function axesOf(rotation, tilt) {
    return [[Math.sin(rotation), -Math.cos(rotation) * Math.sin(tilt)], [-Math.cos(rotation), -Math.sin(rotation) * Math.sin(tilt)], [0, -1]]
        .map(function (way) { var length = Math.sqrt(way[0] * way[0] + way[1] * way[1]); return [way[0] / length, way[1] / length]; });
}

var distances = [
    // From, to, and what the horizontal and the vertical tools tell.
    [[0, 0, 54], [72, 0, 108], "right", '1.000"', '0.750"'],
    [[72, 0, 108], [0, 0, 0], "right", '1.000"', '1.500"'],
    [[0, 0, 54], [36, 72, 54], "top", '1.000"', '0.500"'],
    [[36, 72, 54], [0, 108, 54], "top", '0.500"', '0.500"'],
    [[0, 0, 54], [0, 108, 0], "left", '1.500"', '0.750"'],
    // Along an edge, the top face tells what a side face has no number for.
    [[0, 0, 54], [0, 108, 54], null, '1.500"', '1.500"'],
    [[72, 0, 108], [144, 0, 108], null, '1.000"', '1.000"']
];

[[Math.PI / 4, Math.asin(Math.tan(Math.PI / 6))], [1.217052, 0.338952]].forEach(function (view) {
    var axes = axesOf(view[0], view[1]);
    function at(place) {
        return [0, 1].map(function (i) { return [300, 600][i] + axes[0][i] * place[0] + axes[1][i] * place[1] + axes[2][i] * place[2]; });
    }
    newDocumentInView(view[0], view[1]);
    [[0, 144], [72, 72]].forEach(function (step, i) {
        drawTyped("Axonometric Cube", at([step[0], 0, 54 * i]), {"Width:": 108, "Height:": 54, "Depth:": step[1]});
        app.wait(2);
    });
    then(function () { draw("Axonometric Line", at([36, 72, 54]), at([36, 72, 114]), {shift: true}); });

    distances.forEach(function (row) {
        ["Horizontal", "Vertical"].forEach(function (way, i) {
            var from = at(row[0]), to = at(row[1]), what = way + " from " + row[0] + " to " + row[1] + " in view " + view;
            then(function () { clickAndDrag(way + " Axonometric Dimension - by Points", [from, to, [to[0] + 40, to[1] + 60]]); });
            expectValues([row[3 + i]], what);
            if (row[2]) expect(axoRecord(allMarkup()[0]).face, row[2], what);
            then(function () { app.command("undo"); });
        });
    });
});
