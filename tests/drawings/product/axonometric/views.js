// In every view, on every face, with and without foreshortening, at a scale of 1:2: what is drawn by typed sizes has
// those sizes when it is flat, and its dimensions show them.

var views = [[0.785398163, 0.615479709], [0.785398163, -0.615479709], [0.785398163, 0.8534517929],
    [0.785398163, 0.232969885], [1.217052, 0.338952], [0.4, 0.9]];
var start = [300, 400];

/** Where a step of 1 in reality leads on the page: along the right face, along the left face, and along the vertical. */
function axesOf(rotation, tilt, foreshortened) {
    function step(x, y) {
        var length = 2 * (foreshortened ? 1 : Math.sqrt(x * x + y * y));
        return [x / length, -y / length];
    }
    return {a: step(Math.sin(rotation), Math.cos(rotation) * Math.sin(tilt)),
        b: step(-Math.cos(rotation), Math.sin(rotation) * Math.sin(tilt)),
        c: step(0, tilt > 0 ? Math.cos(tilt) : -Math.cos(tilt))};
}

function tryView(view, foreshortened) {
    var axes = axesOf(view[0], view[1], foreshortened);
    newDocumentInView(view[0], view[1]);
    setLayerScale(2);
    function newPage() {
        app.ticks(3);
        app.command("select all");
        app.command("delete");
    }
    function flatSize(art) {
        then(function () { document.select(art); });
        return trackerPanel().readout().split("|").slice(2, 4).map(parseFloat);
    }

    [["Left", axes.b, axes.c], ["Right", axes.a, axes.c], ["Top/Bottom", axes.b, axes.a]].forEach(function (row) {
        var face = row[0], what = JSON.stringify([view, foreshortened, face]) + " ";
        function at(across, up) { return [0, 1].map(function (i) { return start[i] + row[1][i] * across + row[2][i] * up; }); }
        function typed(tool, width, height) {
            var values = {"Width:": width, "Height:": height};
            values[face] = true;
            newPage();
            return drawTyped("Axonometric " + tool, start, values);
        }

        ["Centered Rectangle", "Rounded Rectangle", "Centered Rounded Rectangle", "Ellipse", "Grid"].forEach(function (tool) {
            var art = typed(tool, 288, 144);
            // The tracker measures a grid by its members, which have no records.
            if (tool === "Grid") expectAnchors(art.children[art.children.length - 1], [at(0, 0), at(288, 0), at(288, 144), at(0, 144)], what + tool);
            else expect(flatSize(art), [4, 2], what + tool);
        });

        var rectangle = typed("Rectangle", 288, 144);
        expectAnchors(rectangle, [at(0, 0), at(288, 0), at(288, 144), at(0, 144)], what + "rectangle");
        expect([flatSize(rectangle), axoRecord(rectangle).foreshortened], [[4, 2], foreshortened], what + "flat rectangle");
        draw("Horizontal Axonometric Dimension - by Line", at(144, 0), at(144, -80));
        draw((face === "Top/Bottom" ? "Horizontal" : "Vertical") + " Axonometric Dimension - by Line", at(0, 72), at(-80, 72));
        expectValues(['4.000"', '2.000"'], what + "dimensions");

        typed("Centered Ellipse", 216, 216);
        draw("Axonometric Diameter Dimension", at(108 * 0.8, 108 * 0.6), at(200, 150));
        assert(/3\.000/.test(document.all({type: "text"})[0].text), what + "diameter");
    });

    var what = JSON.stringify([view, foreshortened]) + " ";
    newPage();
    var faces = drawTyped("Axonometric Cube", start, {"Width:": 288, "Height:": 144, "Depth:": 216}).children;
    expect(faces.map(flatSize), [[4, 3], [3, 2], [4, 2]], what + "faces of a box");

    ["Left", "Right", "Top", "Bottom"].forEach(function (face) {
        newPage();
        var parts = drawTyped("Axonometric Cylinder", start, {"Width:": 288, "Height:": 144, "Length:": 216, "Face:": face}).children;
        expect([axoRecord(parts[0]).offset[0], flatSize(parts[1])], [108, [4, 2]], what + "cylinder " + face);
    });

    newPage();
    drawTyped("Axonometric Line", start, {"Length:": 288, "Right": true});
    expectLine(start, [start[0] + 288 * axes.a[0], start[1] + 288 * axes.a[1]]);
    document.close();
}

views.forEach(function (view) { tryView(view, false); });
ui.panel("Dovaxonometric").show();
ui.panel("Dovaxonometric").control("Foreshorten").click();
views.forEach(function (view) { tryView(view, true); });
