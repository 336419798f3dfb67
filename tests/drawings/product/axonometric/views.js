// In every view, on every face, with and without foreshortening, at a scale of 1:2: what is drawn by typed sizes has
// those sizes when it is flat, and its dimensions show them.

var views = [[0.785398163, 0.615479709], [0.785398163, -0.615479709], [0.785398163, 0.8534517929],
    [0.785398163, 0.232969885], [1.217052, 0.338952], [0.4, 0.9], [-0.7, 0.5], [2.5, -0.6]];
var start = [300, 400];

/**
 * Where a step of 1 in reality leads on the page: to the right along the right face, to the left along the left face, and
 * along the vertical.
 */
function axesOf(rotation, tilt, foreshortened) {
    function step(x, y, sense) {
        var length = 2 * (foreshortened ? 1 : Math.sqrt(x * x + y * y)) * sense;
        return [x / length, -y / length];
    }
    var sine = Math.sin(rotation), cosine = Math.cos(rotation);
    return {a: step(sine, cosine * Math.sin(tilt), sine > 0 ? 1 : -1),
        b: step(-cosine, sine * Math.sin(tilt), cosine > 0 ? 1 : -1),
        c: step(0, tilt > 0 ? Math.cos(tilt) : -Math.cos(tilt), 1)};
}

/** A second line of a text goes below the first. */
function readsFromTheLeft(item) {
    var before = item.bounds;
    item.text = item.text + "\r" + item.text;
    return item.bounds[1] + item.bounds[3] > before[1] + before[3];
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
        if (face === "Top/Bottom") {
            draw("Vertical Axonometric Dimension - by Line", at(0, 72), at(-60, 72));
            draw("Horizontal Axonometric Chain Datum Dimension", at(144, 0), at(144, -60));
            draw("Vertical Axonometric Chain Datum Dimension", at(0, 72), at(-60, 72));
            then(function () { app.command("select all"); });
            ui.panel("Radodedavuruz").show();
            ui.panel("Radodedavuruz").control("Detach").click();
            expect(document.all({type: "text"}).map(readsFromTheLeft), [true, true, true, true, true, true, true], what + "texts");
        }

        typed("Centered Ellipse", 216, 216);
        draw("Axonometric Diameter Dimension", at(108 * 0.8, 108 * 0.6), at(200, 150));
        assert(/3\.000/.test(document.all({type: "text"})[0].text), what + "diameter");
    });

    var what = JSON.stringify([view, foreshortened]) + " ";
    // An upright line is recorded on the top face, and is as long as on a side face all the same.
    [["Right", axes.a], ["Left", axes.b], ["Top/Bottom", [0, -axes.c[1]]]].forEach(function (row) {
        function at(along, aside) { return [start[0] + row[1][0] * along + aside, start[1] + row[1][1] * along]; }
        var values = {"Length:": 288};
        values[row[0]] = true;
        newPage();
        var line = drawTyped("Axonometric Line", start, values);
        expectLine(start, at(288, 0));
        then(function () { document.select([]); });
        then(function () { document.select(line); });
        expect(parseFloat(trackerPanel().readout().split("|")[5]), 4, what + "length of a line, " + row[0]);
        draw((row[1][0] === 0 ? "Vertical" : "Horizontal") + " Axonometric Dimension - by Line", at(144, 0), at(144, 60));
        expectValues(['4.000"'], what + "dimension of a line, " + row[0]);
    });

    // Between upright lines, lengths are measured on the floor that they stand on, whichever way that is.
    [["Right", axes.a], ["Left", axes.b]].forEach(function (row) {
        var feet = [start, [start[0] + row[1][0] * 288, start[1] + row[1][1] * 288]];
        newPage();
        feet.forEach(function (foot) { drawTyped("Axonometric Line", foot, {"Length:": 144, "Top/Bottom": true}); });
        clickAndDrag("Horizontal Axonometric Dimension - by Points", feet.concat([[feet[1][0], feet[1][1] + 60]]));
        expectValues(['4.000"'], what + "between upright lines, " + row[0]);
    });

    newPage();
    var faces = drawTyped("Axonometric Cube", start, {"Width:": 288, "Height:": 144, "Depth:": 216}).children;
    expect(faces.map(flatSize), [[4, 3], [3, 2], [4, 2]], what + "faces of a box");

    ["Left", "Right", "Top", "Bottom"].forEach(function (face) {
        newPage();
        var parts = drawTyped("Axonometric Cylinder", start, {"Width:": 288, "Height:": 144, "Length:": 216, "Face:": face}).children;
        expect([axoRecord(parts[0]).offset[0], flatSize(parts[1])], [108, [4, 2]], what + "cylinder " + face);
    });

    document.close();
}

views.forEach(function (view) { tryView(view, false); });
ui.panel("Dovaxonometric").show();
ui.panel("Dovaxonometric").control("Foreshorten").click();
views.forEach(function (view) { tryView(view, true); });
