// In older drawings a half circle from east to west has a segment without length at each end. Tools take their
// directions from the arc.

var h = 100 * 4 / 3 * Math.tan(Math.PI / 8);

function onHalfCircle(action) {
    app.newDocument({});
    action(document.path([
        [400, 300], {x: 400, y: 300, out: [400, 300 - h]}, {x: 300, y: 200, "in": [300 + h, 200], out: [300 - h, 200]},
        {x: 200, y: 300, "in": [200, 300 - h]}, [200, 300]
    ]));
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

// Dimensions at the ends measure the arc, whose radius is 100 points, and follow it.
[[[400, 300], [200, 300]], [[200, 300], [400, 300]]].forEach(function (ends) {
    var end = ends[0], top = [300, 200], away = [440, 180];
    [
        ["Horizontal Dimension - by Line", [end, away], /^1\.389"/],
        ["Vertical Dimension - by Line", [end, away], /^1\.389"/],
        ["Inclined Dimension - by Line", [end, away], /^1\.964"/],
        ["Horizontal Dimension - by Points", [end, ends[1], [300, 350]], /^2\.778"/],
        ["Fillet Radius Dimension", [end, away], /^R 1\.3[89]/],
        ["Bezier Curvature Dimension", [top, end], /^R 1\.[34]/],
        ["Tangent Dimension", [top, end], /^-?90\.000°/],
        ["Bezier Length Dimension", [end, ends[1], [300, 150]], /^4\.36/],
    ].forEach(function (row) {
        onHalfCircle(function (arc) {
            function check(when) {
                var texts = document.all({type: "text"}).map(function (text) { return text.text; });
                assert(texts.length === 1 && row[2].test(texts[0]), row[0] + " at " + end + ", " + when + ": " + texts);
            }
            app.wait(2);
            then(function () { clickAndDrag(row[0], row[1]); });
            check("drawn");
            var box = allMarkup()[0].bounds;
            app.tool("Selection");
            then(function () {
                document.select([arc]);
                arc.move(30, 20);
            });
            check("moved");
            assert(near(allMarkup()[0].bounds, [box[0] + 30, box[1] + 20, box[2] + 30, box[3] + 20], 0.1),
                   row[0] + " at " + end + " follows: " + box + " became " + allMarkup()[0].bounds);
        });
    });
});
