// The circle through three points, and the two tools for arcs.

var threePoints = "Dov 3-point Circle", byPoints = "Dov Arc - by Points", byRadius = "Dov Arc - by Radius";
var control = {control: true}, option = {option: true};

app.newDocument({width: 600, height: 600});

// Three points, the centre and the radius.
[
    [[100, 300], [200, 400], [300, 300], [200, 300], 100],
    [[100, 100], [100, 200], [200, 200], [150, 150], 50 * Math.SQRT2],
    [[170, 240], [230, 240], [250, 200], [200, 200], 50]
].forEach(function (row) {
    clickAndDrag(threePoints, [row[0], row[1], [500, 20], row[2]]);
    var x = row[3][0], y = row[3][1], r = row[4];
    expect(drawnPath().bounds, [x - r, y - r, x + r, y + r], "the circle through " + row.slice(0, 3).join(" "));
    assert(drawnPath().name === threePoints, "its name");
    app.command("undo");
});
[
    [[100, 100], [150, 150], [200, 200]], [[100, 100], [100, 130], [100, 300]], [[100, 100], [200, 150], [200, 150]]
].forEach(function (points) {
    var told = app.shown.length;
    points.forEach(function (point) { app.click(point[0], point[1]); });
    assert(app.shown.length === told + 1 && /cannot be created/.test(lastAlert()), "no circle through " + points.join(" "));
    expect(document.art[0].children.length, 0, "art after a refusal");
});
var corners = document.path([[100, 300], [200, 400], [300, 300]]);
[[101, 301], [201, 399], [299, 301]].forEach(function (point) { app.click(point[0], point[1]); });
expect(drawnPath().bounds, [100, 200, 300, 400], "through three anchors");
app.command("undo");
corners.remove();

/** The arc runs counter-clockwise from its start through so many degrees. */
function expectArc(center, start, degrees, what) {
    var arc = drawnPath(), points = arc.points, last = points[points.length - 1];
    var dx = start[0] - center[0], dy = start[1] - center[1], radius = Math.sqrt(dx * dx + dy * dy);
    var turn = degrees * Math.PI / 180, cos = Math.cos(turn), sin = Math.sin(turn);
    expect([points[0].x, points[0].y], start, "start of " + what);
    expect([last.x, last.y], [center[0] + dx * cos + dy * sin, center[1] - dx * sin + dy * cos], "end of " + what);
    assert(near(arc.length, radius * turn, 0.1), "length of " + what + ": " + arc.length);
    app.command("undo");
}

[
    [byPoints, [270, 150], {}, [250, 150], [200, 200], 90],
    [byPoints, [250, 150], control, [250, 150], [300, 200], 270],
    [byPoints, [250, 250], {}, [250, 250], [200, 200], 270],
    [byPoints, [250, 200], {}, [250, 200], [200, 200], 180],
    [byPoints, [200, 150], option, [200, 200], [300, 200], 90],
    [byRadius, [200, 150], {}, [200, 200], [300, 200], 90],
    [byRadius, [200, 150], control, [200, 200], [200, 100], 270],
    [byRadius, [250, 150], option, [250, 150], [200, 200], 90]
].forEach(function (row) {
    clickAndDrag(row[0], [[200, 200], [300, 200], row[1]], row[2]);
    expectArc(row[3], row[4], row[5], row[0] + " to " + row[1] + JSON.stringify(row[2]));
});

/** The first click is dragged: it counts where it is released. */
function typeArc(tool, entries, keys) {
    draw(tool, [150, 120], [200, 200]);
    fillIn(entries);
    app.click(260, 200, keys);
}
typeArc(byRadius, {}, option);
expectArc([200, 200], [272, 200], 90, "the first typed arc");
typeArc(byRadius, {"Radius:": "50 pt", "Start angle:": "270", "End angle:": "45"});
expectArc([200, 200], [200, 250], 135, "a typed arc across the east");
typeArc(byPoints, {"Radius:": "20 pt"});
expectArc([220, 200], [200, 200], 180, "a radius that is too small");

// Angles of one direction give the whole circle, and anchors beside the ends bend no typed arc.
[["0", "360"], ["30", "-330"], ["-180", "180"], ["0", "6.2832 rad"]].forEach(function (angles) {
    typeArc(byRadius, {"Radius:": "50 pt", "Start angle:": angles[0], "End angle:": angles[1]});
    expect(drawnPath().bounds, [150, 150, 250, 250], "the circle from " + angles.join(" to "));
    assert(drawnPath().closed && drawnPath().name === byRadius, "it is closed");
    app.command("undo");
});
var beside = document.path([[251, 200], [201, 149], [241, 200]]);
typeArc(byRadius, {"Radius:": "50 pt", "Start angle:": "0", "End angle:": "90"});
expectArc([200, 200], [250, 200], 90, "a typed arc beside anchors");
typeArc(byPoints, {"Radius:": "20 pt"});
expectArc([220, 200], [200, 200], 180, "a half circle beside an anchor");
beside.remove();

// At half the size. An anchor beside the centre does not draw it aside.
setLayerScale(2);
document.path([[230, 161.5], [500, 20]]);
typeArc(byPoints, {"Radius:": "100 pt"});
expectArc([230, 160], [200, 200], 2 * Math.asin(0.6) * 180 / Math.PI, "a typed radius");

app.click(200, 400);
app.press(272, 400);
app.drag(236, 436);
var told = overlayTexts();
app.release();
assert(/270/.test(told) && /1\.41/.test(told), "the sweep, and the radius in reality: " + told);
