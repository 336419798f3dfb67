// Two paths are joined while one host call after another fails: whatever is drawn then, no point of them is lost.

var tool = "Dov Line", first = [[100, 100], [150, 120], [200, 100]], second = [[300, 100], [350, 120], [400, 100]];

app.newDocument({});
app.tool(tool);

function joinWithFailure(n) {
    app.command("select all");
    app.command("delete");
    document.path(first);
    document.path(second);
    app.press(200, 100);
    app.drag(350, 200);
    app.drag(400, 100);
    app.fail(null, null, {at: n, times: 1});
    app.release();
    app.fail(null, null, 0);
    var drawn = [];
    document.all({type: "path"}).forEach(function (path) {
        path.points.forEach(function (point) { drawn.push([point.x, point.y].join()); });
    });
    first.concat(second).forEach(function (point) {
        assert(drawn.indexOf(point.join()) >= 0, "call " + n + " failed, and the point at " + point + " is lost");
    });
}

for (var n = 1; n < 200; ++n) joinWithFailure(n);
