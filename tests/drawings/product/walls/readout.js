// While a wall is added, the tracker tells of the run that is dragged, and not of the whole outline.

app.newDocument({});
setLayerScale(2);
var tracker = trackerPanel();

// At 1:2 an inch is 36 points, and the faces lie 4.5 beside the drag.
[
    ["a new wall", [72, 288], [360, 288], {}, '10.000"|-8.000"|||0.000°|8.000"'],
    ["whole inches", [360, 288], [440, 288], {option: true}, '12.222"|-8.000"|||0.000°|2.000"'],
    ["a bend", [432, 288], [540, 144], {}, '15.000"|-4.000"|||53.130°|5.000"'],
    ["a branch", [180, 292.5], [180, 400.5], {}, '5.000"|-11.125"|||-90.000°|3.000"'],
    ["beside a corner, where nothing is drawn", [190, 292.5], [190, 364.5], {}, '5.278"|-10.125"|||-90.000°|2.000"']
].forEach(function (row) {
    app.tool("Add Wall");
    app.press(row[1][0], row[1][1], row[3]);
    app.drag(row[2][0], row[2][1], row[3], 2);
    expect(tracker.readout(), row[4] + "|||", row[0]);
    then(function () { app.release(row[2][0], row[2][1], row[3]); });
});
expect(document.all({type: "path"}).map(function (path) { return path.points.length; }), [10], "one wall of three runs");
