// Lines that go on from measured paths, or join them: every dimension stays with its segment, and follows it later.

var first = [[100, 300], [220, 260], [340, 300]], second = [[420, 300], [460, 270], [500, 240]];

/** The texts of all dimensions with their boxes, moved down. */
function places(down) {
    return JSON.stringify(document.all({type: "text"}).map(function (text) {
        var box = text.bounds.map(Math.round);
        return [text.text, box[0], box[1] - (down || 0)];
    }).sort());
}

/** Both paths, each measured in three ways, and labelled at its corner. */
function drawMeasured() {
    app.command("select all");
    app.command("delete");
    [first, second].forEach(function (points) {
        var x = (points[0][0] + points[1][0]) / 2, y = (points[0][1] + points[1][1]) / 2;
        document.path(points, {name: "Measured"});
        draw("Horizontal Dimension - by Line", [x, y], [x + 10, 360]);
        draw("Vertical Dimension - by Line", [x, y], [points[0][0] - 50, y + 5]);
        draw("Inclined Dimension - by Line", [x, y], [x - 20, y - 40]);
        draw("Label", points[1], [points[1][0] + 10, 200]);
    });
    app.wait(2);
}

app.newDocument({});
[
    ["from the start", [100, 300], [50, 420], 4],
    ["to the start", [50, 420], [100, 300], 4],
    ["last to first", [340, 300], [420, 300], 6],
    ["last to last", [340, 300], [500, 240], 6],
    ["first to first", [100, 300], [420, 300], 6],
    ["first to last", [100, 300], [500, 240], 6]
].forEach(function (row) {
    drawMeasured();
    var before = places(), joined = row[3] === 6;
    expect(document.all({type: "text"}).length, 8, "dimensions and labels");
    then(function () { draw("Dov Line", row[1], row[2]); });
    assert(places() === before, row[0] + ": " + places() + " instead of " + before);

    var measured = document.all({type: "path", name: "Measured"}),
        path = measured.filter(function (path) { return path.points.length === row[3]; })[0];
    then(function () { path.move(0, 30); });
    if (joined) assert(places(30) === before, row[0] + ", moved: " + places(30) + " instead of " + before);
    then(function () { app.command("undo"); });
    then(function () { app.command("undo"); });
    assert(places() === before, row[0] + ", undone: " + places() + " instead of " + before);
    expect(path.valid ? path.points.length : 0, path.valid && joined ? path.points.length : 3, "points after undo");
});

// Also when the host fails meanwhile; then the line may stay alone.
for (var n = 1; n < 700; n += 6) {
    drawMeasured();
    var before = places();
    app.tool("Dov Line");
    app.press(100, 300);
    app.drag(420, 300);
    app.fail(null, null, {at: n, times: 1});
    app.release();
    app.fail(null, null, 0);
    app.wait(2);
    then(function () { document.select([]); });
    assert(places() === before, "call " + n + " failed: " + places() + " instead of " + before);
}
