// A half circle from east to west has a segment without length at each end. Tools take their directions from the arc.

function onHalfCircle(action) {
    app.newDocument({});
    clickAndDrag("Dov Arc - by Radius", [[300, 300], [400, 300], [200, 300]]);
    action(drawnPath());
}

function typeAt(tool, point) {
    app.tool(tool);
    app.answer("OK");
    app.click(point[0], point[1]);
}

// Each end, the direction of travel there in y, and a point of the arc near it.
[[[400, 300], -1, [380, 240]], [[200, 300], 1, [220, 240]]].forEach(function (row) {
    var end = row[0], x = end[0];
    onHalfCircle(function () {
        typeAt("Tangent & Perpendicular Line", end);
        expectLine(end, [x, 300 + 72 * row[1]]);
    });
    onHalfCircle(function () {
        draw("Offset", end, [x - 20 * row[1], 300]);
        expect(drawnPath().bounds, [180, 180, 420, 300], "the offset dragged from " + end);
    });
    onHalfCircle(function () {
        typeAt("Offset", end);
        expect(drawnPath().bounds, [218, 218, 382, 300], "the offset typed at " + end);
    });
    [end, row[2]].forEach(function (click) {
        onHalfCircle(function (arc) {
            document.path([[50, 400], [550, 400]]);
            app.tool("Extend");
            app.click(click[0], click[1]);
            app.click(100, 400);
            expectAnchors(arc, [[400, 300], [300, 200], [200, 300], [x, 400]], "extended by a click at " + click);
        });
    });
});
