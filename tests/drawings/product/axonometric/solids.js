// Boxes and cylinders, dragged in the isometric view, where the level axes run along (c, -0.5) and (-c, -0.5).

var c = Math.sqrt(3) / 2, iso = [Math.PI / 4, Math.asin(Math.tan(Math.PI / 6))];
function part(group, name) { return group.children.filter(function (path) { return path.name === name; })[0]; }

/** A box of 80 to the left, 40 to the right and 60 in height, by the corner where its faces meet. */
function expectBox(box, x, y, below, what) {
    var s = below ? -1 : 1;
    function at(left, right, down) { return [x + (right - left) * c, y + s * (down - (left + right) / 2)]; }
    expect([box.name, axoRecord(box).type, box.children.length], ["Axonometric Cube", 3, 3], what);
    [["left", "left", [at(0, 0, 0), at(80, 0, 0), at(80, 0, 60), at(0, 0, 60)]],
     ["right", "right", [at(0, 0, 0), at(0, 40, 0), at(0, 40, 60), at(0, 0, 60)]],
     [below ? "bottom" : "top", "top", [at(0, 0, 0), at(80, 0, 0), at(80, 40, 0), at(0, 40, 0)]]].forEach(function (face) {
        var path = part(box, "Cube face - " + face[0]);
        expectAnchors(path, face[2], what + ", " + face[0]);
        expect(axoRecord(path).face, face[1], what);
    });
}

// The base ends at (300, 300), in its corner that meets the two other faces.
[false, true].forEach(function (below) {
    var s = below ? -1 : 1;
    [[{}, [-80 * c, 20], [40 * c, -20]], [{control: true}, [40 * c, 40], [-80 * c, -40]], [{option: true}, [-40 * c, -60], [0, 60]]]
        .forEach(function (row) {
            [1, -1].forEach(function (sense) {
                var pull = [row[2][0] * sense, row[2][1] * s * sense];
                // The part of the pull that does not count.
                var astray = pull[0] ? [0, 17] : [17, 0];
                newDocumentInView(iso[0], iso[1] * s);
                var box = drawSolid("Axonometric Cube", [300 + row[1][0], 300 + row[1][1] * s], [300, 300],
                    [300 + pull[0] + astray[0], 300 + pull[1] + astray[1]], row[0]);
                expectBox(box, sense > 0 ? 300 : 300 + pull[0], sense > 0 ? 300 : 300 + pull[1], below, JSON.stringify([below, row[0], sense]));
                expect(document.all({type: "path"}).length, 3, "no preview is left");
            });
        });
});
app.command("undo");
expect(page(), "", "one step of undo");

// Who waits too long sees the base again, and may then pull from where it ended.
app.newDocument({});
draw("Axonometric Cube", [300 - 80 * c, 320], [300, 300]);
app.wait(2);
app.track(400, 400);
expect(document.all({type: "path"}).map(function (path) { return path.bounds; }), [[300 - 80 * c, 260, 300, 360]], "the base");
app.click(400, 400);
app.track(300 + 40 * c, 100, {control: true});
app.click(300 + 40 * c, 100, {control: true});
expectBox(document.selected[0], 300, 300, false, "after a pause, and with a key that comes too late");

// No press is posted outside the view, and another tool ends the gesture.
app.newDocument({});
draw("Axonometric Cube", [100, 100], [-5000, 200]);
app.tool("Selection");
expectBox(drawSolid("Axonometric Cube", [300 - 80 * c, 320], [300, 300], [300 + 40 * c, 300]), 300, 300, false, "afresh");

/** How far a path reaches in a direction, by samples of its curves. */
function reach(path, way) {
    var points = path.points, most = -Infinity;
    points.forEach(function (from, i) {
        var to = points[(i + 1) % points.length];
        var p = [[from.x, from.y], from.out, to["in"], [to.x, to.y]].map(function (q) { return q[0] * way[0] + q[1] * way[1]; });
        for (var t = 0; t <= 1; t += 1 / 128)
            most = Math.max(most, p[0] * Math.pow(1 - t, 3) + 3 * t * (1 - t) * (p[1] * (1 - t) + p[2] * t) + p[3] * t * t * t);
    });
    return most;
}

/** The body is as wide as the end, and the length further along the axis. */
function expectCylinder(cylinder, axis, length, what) {
    var end = part(cylinder, "Cylinder face"), body = part(cylinder, "Cylinder body");
    expect([cylinder, end, body].map(function (art) { return axoRecord(art).type; }), [5, 9, 17], what);
    expect(axoRecord(body).offset[0], length, what + ", recorded length");
    [[axis, length], [[axis[1], -axis[0]], 0], [[-axis[1], axis[0]], 0]].forEach(function (row) {
        expect(reach(body, row[0]) - reach(end, row[0]), row[1], what + ", along " + row[0]);
    });
    var width = reach(end, [axis[1], -axis[0]]) + reach(end, [-axis[1], axis[0]]);
    expect(Math.abs(body.area) / length, width, what + ", by its area");
    return end;
}
function centre(path) { return [(path.bounds[0] + path.bounds[2]) / 2, (path.bounds[1] + path.bounds[3]) / 2]; }

// Circles of 60 about (300, 300), wherever the host starts its ellipses and whichever way they run.
[[{}, [30 * c, 45], [c, -0.5]], [{control: true}, [30 * c, 15], [-c, -0.5]], [{option: true}, [0, 30], [0, 1]]].forEach(function (row) {
    [100, -100, 100, -100].forEach(function (length, start) {
        var half = row[1], axis = row[2], far = [300 + axis[0] * length, 300 + axis[1] * length];
        app.set({ovalStart: start, ovalReversed: start > 1});
        app.newDocument({});
        var cylinder = drawSolid("Axonometric Cylinder", [300 - half[0], 300 - half[1]], [300 + half[0], 300 + half[1]], far, row[0]);
        var what = JSON.stringify([row[0], length, start]);
        expect(centre(expectCylinder(cylinder, axis, 100, what)), length > 0 ? [300, 300] : far, what + ", place of the end");
        expect(part(cylinder, "Cylinder body").points.length, 8, what + ", anchors");
    });
});

// Typed lengths are exact, also with an end that is no circle, and where the tangents touch anchors.
[0, 1, 2, 3].forEach(function (start) {
    app.set({ovalStart: start, ovalReversed: false});
    ["Top", "Bottom"].forEach(function (face) {
        app.newDocument({});
        var cylinder = drawTyped("Axonometric Cylinder", [300, 300], {"Width:": 144, "Height:": 72, "Length:": 108, "Face:": face});
        // Heights count upwards, so the top is lifted from the clicked base.
        expect(centre(expectCylinder(cylinder, [0, 1], 108, face)), [300 - 36 * c, face === "Top" ? 138 : 246], face);
    });
    newDocumentInView(0.6, 0);
    expectCylinder(drawTyped("Axonometric Cylinder", [300, 300], {"Width:": 72, "Face:": "Left"}), [1, 0], 108, "seen level");
});

// However far the cube has been turned, the faces of a box meet in the corner in front. Seen from above, its level edges
// lead up the page from there and the upright one down; from below, it is the other way round. Cylinders show the ends
// that lie on these faces.
[-2.5, -0.7, 0.6, 2.2].forEach(function (rotation) {
    [0.5, -0.5].forEach(function (tilt) {
        newDocumentInView(rotation, tilt);
        var what = "turned by " + [rotation, tilt], top = tilt > 0 ? "top" : "bottom";
        var box = drawTyped("Axonometric Cube", [300, 400], {"Width:": 80, "Height:": 60, "Depth:": 40});
        function anchors(face) { return part(box, "Cube face - " + face).points.map(function (point) { return [point.x, point.y]; }); }
        function shared(face, other) {
            return anchors(face).filter(function (point) { return anchors(other).some(function (one) { return near(one, point); }); });
        }
        var corner = shared("left", "right").filter(function (point) { return anchors(top).some(function (one) { return near(one, point); }); })[0];
        assert(corner, what + ": the three faces have a common corner");
        // Seen from above, sizes count upwards from the click; from below, they lead down the page.
        var foot = shared("left", "right").filter(function (point) { return !near(point, corner); })[0];
        expect(foot, [300, 400], what + ", the end of the edge in front that was clicked");
        /** From the corner, along the edge between two faces. */
        function edge(face, other) {
            var far = shared(face, other).filter(function (point) { return !near(point, corner); })[0];
            return [far[0] - corner[0], far[1] - corner[1]];
        }
        var rises = [edge("left", top), edge("right", top), edge("left", "right")].map(function (way) { return way[1] < 0; });
        expect(rises, tilt > 0 ? [true, true, false] : [false, false, true], what + ", edges that lead up the page");

        [["Left", edge("right", top), 40], ["Right", edge("left", top), 80], ["Top", edge("left", "right"), 60], ["Bottom", edge("left", "right"), 60]].forEach(function (row) {
            var cylinder = drawTyped("Axonometric Cylinder", [300, 400], {"Width:": 72, "Height:": 72, "Length:": 50, "Face:": row[0]});
            expectCylinder(cylinder, [row[1][0] / row[2], row[1][1] / row[2]], 50, what + ", cylinder " + row[0]);
        });
    });
});

// An end that is seen edge-on makes no cylinder. Only the release says so.
newDocumentInView(0.6, 0);
var alerts = app.shown.length;
drawSolid("Axonometric Cylinder", [200, 200], [260, 230], [260, 300], {option: true});
expect([app.shown.length - alerts, lastAlert(), page()], [1, "A cylinder cannot be created from this ellipse.", ""], "bad ellipse");

// A view straight at the right face hides the depth behind it.
["Cube", "Cylinder"].forEach(function (tool) {
    newDocumentInView(0, 0);
    var solid = drawSolid("Axonometric " + tool, [200, 200], [260, 230], [100, 300], {control: true});
    expect([solid.children.length, solid.bounds], [1, [200, 200, 260, 230]], tool + " without depth");
});
