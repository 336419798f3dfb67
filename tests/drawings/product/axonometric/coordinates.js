// A plate with holes lies on each face, in a dozen views. The horizontal tool tells how far a hole lies from the corner along
// the one edge, the vertical tool how far along the other, and they go on doing so when the holes move.

var seed = 41, panel = viewPanel(), forms = ["Dimension - by Points", "Datum Dimension", "Dimension - by Points"];
function chance(count) {
    seed = (seed * 16807) % 2147483647;
    return seed % count;
}
function place(point) { return [point.x, point.y]; }
function inches(points) { return Math.abs(points / 72).toFixed(3) + '"'; }

/** Clicks around on the cube until the selection lies on that face. */
function layOn(face, plate) {
    [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11].some(function (hour) {
        var x = 30 + 12 * Math.sin(hour * Math.PI / 6), y = 30 - 12 * Math.cos(hour * Math.PI / 6);
        panel.cube.press(x, y);
        panel.cube.release(x, y);
        app.wait(2);
        if (axoRecord(plate).face === face) return true;
        flatten();
    });
    expect(axoRecord(plate).face, face, "the face");
}

function tryFace(face, what) {
    app.command("select all");
    app.command("delete");
    var frame = [[200, 200], [488, 200], [488, 416], [200, 416]], plate = document.path(frame, {closed: true});
    var holes = [0, 1].map(function (i) { return circle(263 + 126 * i + 9 * chance(4), 254 + 9 * chance(12), 18); });
    // Each distance is taken from another corner to another point of a rim, so that no click hits a dimension.
    var distances = [0, 3, 2, 1].map(function (corner, nth) {
        var hole = holes[nth >> 1], i = nth % 2;
        return {corner: corner, hole: hole, rim: i, way: ["Horizontal", "Vertical"][i], flat: place(hole.points[i])[i] - frame[corner][i]};
    });
    then(function () { document.select([plate].concat(holes)); });
    layOn(face, plate);
    then(function () { document.select([]); });

    var corners = plate.points.map(place), form = forms[chance(forms.length)];
    function onPage(across, down) {
        return [0, 1].map(function (i) {
            return (corners[1][i] - corners[0][i]) * across / 288 + (corners[3][i] - corners[0][i]) * down / 216;
        });
    }
    distances.forEach(function (each) {
        var from = corners[each.corner], aside = onPage(frame[each.corner][0] < 300 ? -40 : 40, frame[each.corner][1] < 300 ? -40 : 40);
        var cursor = [from[0] + aside[0], from[1] + aside[1]], before = allMarkup().length;
        then(function () { clickAndDrag(each.way + " Axonometric " + form, [from, place(each.hole.points[each.rim]), cursor]); });
        expect(allMarkup().length, before + 1, what + ", " + each.way);
        expect(document.all({type: "text"})[0].text, inches(each.flat), what + ", " + each.way);
    });

    app.tool("Selection");
    holes.concat(holes).forEach(function (hole) {
        var step = [9 * (chance(5) - 2), 9 * (chance(5) - 2)], way = onPage(step[0], step[1]);
        then(function () { hole.move(way[0], way[1]); });
        distances.forEach(function (each) { if (each.hole === hole) each.flat += step[each.rim]; });
        expectValues(distances.map(function (each) { return inches(each.flat); }), what + ", after a hole has moved");
    });
}

for (var n = 0; n < 12; ++n) {
    // No face is seen edge-on.
    var rotation = chance(4) * Math.PI / 2 - Math.PI + 0.3 + chance(100) / 100, tilt = (n % 2 ? -1 : 1) * (0.3 + chance(80) / 100);
    newDocumentInView(rotation, tilt);
    if (n === 6) panel.window.control("Foreshorten").click();
    ["left", "right", "top"].forEach(function (face) { tryFace(face, "view " + [rotation, tilt] + ", " + face); });
    document.close();
}
