// Whatever the host refuses while a dimension is drawn, and while it follows: nothing crashes, and no dimension is left
// half drawn.

var horizontal = "Horizontal Dimension - by Line", edge;

/** By their records: naming them may be what fails. */
function markup() {
    return document.all({type: "group"}).filter(function (group) { return group.record("XRYQIQvzQngnQvpg"); });
}

function hostCalls() {
    var count = 0;
    app.suites.forEach(function (suite) {
        app.operations(suite).forEach(function (operation) { count += app.calls(suite, operation); });
    });
    return count;
}

function drawDimension() {
    app.press(172, 100);
    app.drag(172, 140);
    app.release();
}
function follow() { edge.move(10, 0); }

/** Does it again and again, and each time another call fails. */
function failing(action, check) {
    var before = hostCalls();
    action();
    var needed = hostCalls() - before;
    app.wait(2);
    for (var n = 1; n <= needed; ++n) {
        app.fail(null, null, {at: n, times: 1});
        action();
        app.fail(null, null, 0);
        app.wait(2);
        check("call " + n + " of " + needed);
    }
}

app.newDocument({});
edge = document.path([[100, 100], [244, 100]]);
app.tool(horizontal);
drawDimension();
app.wait(2);
var whole = markup()[0].children.length;
assert(whole > 5, "a dimension has pieces");

function expectWhole(when) {
    markup().forEach(function (dimension) { expect(dimension.children.length, whole, "pieces, " + when); });
}

failing(drawDimension, function (when) {
    expectWhole(when);
    document.select(markup());
    app.command("delete");
    app.wait(2);
    expect(document.all({type: "text"}).length, 0, "texts left over, " + when);
});

drawDimension();
app.wait(2);
failing(follow, function (when) {
    expectWhole(when);
    edge.setPoints([[100, 100], [244, 100]]);
    app.wait(2);
    expectWhole("after the next edit, " + when);
});
