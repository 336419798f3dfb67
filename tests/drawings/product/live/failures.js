// Whatever the host refuses while a dimension is drawn, and while it follows: nothing crashes, no dimension is half
// drawn, and with the next edit all dimensions stand where they belong.

var horizontal = "Horizontal Dimension - by Line";

/** By their records: naming them may be what fails. */
function markup() {
    return document.all({type: "group"}).filter(function (group) { return group.record("XRYQIQvzQngnQvpg"); });
}

/** Does it again and again. Each time another call fails, alone, and for some of them also all that come after it. */
function failing(action, check) {
    var before = hostCalls();
    action();
    var needed = hostCalls() - before;
    app.wait(2);
    check("undisturbed");
    function fail(n, times, when) {
        app.fail(null, null, {at: n, times: times});
        action();
        app.fail(null, null, 0);
        app.wait(2);
        check(when + n + " of " + needed);
    }
    for (var n = 1; n <= needed; ++n) fail(n, 1, "call ");
    for (n = 1; n <= needed; n += 7) fail(n, -1, "all calls from ");
}

function remove(art) {
    document.select(art);
    app.command("delete");
    app.wait(2);
}

app.newDocument({});
var edge = document.path([[100, 100], [244, 100]]);

function drawDimension() {
    app.tool(horizontal);
    app.press(172, 100);
    app.drag(172, 140);
    app.release();
}

/** There and back. */
function nudge() {
    [1, -1].forEach(function (way) {
        edge.move(way, 0);
        app.wait(2);
    });
}

var whole;
function expectWhole(count, when) {
    expect(markup().length, count, "dimensions, " + when);
    markup().forEach(function (dimension) { expect(dimension.children.length, whole, "pieces, " + when); });
}

drawDimension();
app.wait(2);
whole = markup()[0].children.length;
assert(whole > 5, "a dimension has pieces");
remove(markup());

failing(drawDimension, function (when) {
    nudge();
    expectWhole(markup().length ? 1 : 0, when);
    remove(markup());
    expect(document.all({type: "text"}).length, 0, "texts left over, " + when);
});

drawDimension();
app.wait(2);
failing(function () { edge.move(10, 0); }, function (when) {
    edge.move(-10, 0);
    app.wait(2);
    expectWhole(1, when);
    expectTexts([['2.000"', 172, 140]], when);
});

// A copy brings a dimension of its own, which goes with it.
failing(function () {
    document.select([edge].concat(markup()));
    app.command("copy");
    app.command("paste");
}, function (when) {
    var copy = document.selected.filter(function (art) { return art.type === "path"; });
    nudge();
    expectWhole(2, when);
    expectTexts([['2.000"', 172, 140], ['2.000"', 182, 150]], when);
    remove(copy);
    expectWhole(1, when);
});

// What could not be deleted when it was drawn again is back in its place after undo, and stays.
remove(document.all({type: "path"}));
edge = document.path([[100, 100], [244, 100]]);
drawDimension();
app.wait(2);
document.select(edge);
app.fail("AI Art Suite", "dispose", {at: 1, times: -1});
edge.move(10, 0);
app.wait(0.5);
app.fail("AI Art Suite", "dispose", 0);
["undone", "moved again"].forEach(function (when, i) {
    i ? edge.move(10, 0) : app.command("undo");
    app.wait(2);
    expectWhole(1, when);
    expectTexts([['2.000"', 172 + 10 * i, 140]], when);
});

// The edge of a plate gets another anchor.
app.newDocument({});
edge = rectangle(100, 100, 244, 200);
drawDimension();
app.wait(2);
failing(function () { edge.setPoints([[100, 100], [150, 100], [244, 100], [244, 200], [100, 200]]); }, function (when) {
    nudge();
    expectTexts([['2.000"', 172, 140]], "with another anchor, " + when);
    edge.setPoints([[100, 100], [244, 100], [244, 200], [100, 200]]);
    app.wait(2);
});

// One of two rows may be drawn while the other has to wait. Both keep their distance from a plate that gets smaller.
app.newDocument({});
edge = rectangle(100, 100, 244, 200);
[70, 40].forEach(function (height) {
    clickAndDrag("Horizontal Dimension - by Points", [[100, 100], [244, 100], [172, height]]);
    app.wait(2);
});
app.tool("Selection");
for (var n = 100; n < 1200; n += 50) {
    app.fail(null, null, {at: n, times: 1});
    edge.setPoints([[100, 150], [244, 150], [244, 200], [100, 200]]);
    app.fail(null, null, 0);
    app.wait(2);
    nudge();
    expectTexts([['2.000"', 172, 120], ['2.000"', 172, 90]], "above the smaller plate, call " + n);
    edge.setPoints([[100, 100], [244, 100], [244, 200], [100, 200]]);
    app.wait(2);
}
