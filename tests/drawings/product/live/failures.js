// Whatever the host refuses while a dimension is drawn, and while it follows: nothing crashes, no dimension is half
// drawn, and with the next edit all dimensions stand where they belong.

var horizontal = "Horizontal Dimension - by Line";

/** By their records: naming them may be what fails. */
function markup() {
    return document.all({type: "group"}).filter(function (group) { return group.record("XRYQIQvzQngnQvpg"); });
}

/** Does it again and again. Each time another call fails, alone, and for some of them also all that come after it. */
function failing(action, check, stride) {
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
    for (var n = 1; n <= needed; n += stride || 1) fail(n, 1, "call ");
    for (n = 1; n <= needed; n += 7 * (stride || 1)) fail(n, -1, "all calls from ");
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

// Copies bring dimensions of their own, which follow them and go with them.
var lower = document.path([[100, 200], [244, 200]]);
then(function () { draw(horizontal, [172, 200], [172, 240]); });
app.tool("Selection");
failing(function () {
    document.select([edge, lower].concat(markup()));
    app.command("copy");
    app.command("paste");
}, function (when) {
    var copies = document.selected.filter(function (art) { return art.type === "path"; });
    nudge();
    copies.forEach(function (copy) { then(function () { copy.move(0, copy.bounds[1]); }); });
    expectWhole(4, when);
    expectTexts([['2.000"', 172, 140], ['2.000"', 172, 240], ['2.000"', 182, 260], ['2.000"', 182, 460]], when);
    remove(copies);
    expectWhole(2, when);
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

// Two cabinets of a row change places, and one is mirrored in its place.
app.newDocument({});
var cabinets = [[100, 172], [172, 208], [208, 280]].map(function (side) { return rectangle(side[0], 200, side[1], 240); });
clickAndDrag("Horizontal Dimension - by Points", [[100, 200], [172, 200], [208, 200], [280, 200], [250, 170]]);
app.tool("Selection");
app.wait(2);
then(function () { cabinets[0].move(36, 0); });
/** What the host kept from being done is done at the next change of the selection. */
function catchUp() { [cabinets, []].forEach(function (art) { then(function () { document.select(art); }); }); }
failing(function () { cabinets[1].move(-72, 0); }, function (when) {
    catchUp();
    expectValues(['0.500"', '1.000"', '1.000"'], "with two cabinets swapped, " + when);
    then(function () { cabinets[1].move(72, 0); });
}, 4);
failing(function () { cabinets[2].scale(-1, 1); }, function (when) {
    catchUp();
    then(function () { cabinets[2].move(36, 0); });
    expectValues(['0.500"', '1.000"', '1.000"'], "with a mirrored cabinet, " + when);
    then(function () { cabinets[2].move(-36, 0); });
}, 4);

// A plate comes from another drawing, where its dimension had an identifier that is taken here.
app.newDocument({});
edge = document.path([[100, 400], [244, 400]]);
then(function () { draw(horizontal, [172, 400], [172, 440]); });
then(function () { edge.move(0, 1); });
var target = document;
app.newDocument({});
rectangle(300, 100, 444, 200);
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[300, 100], [444, 100], [372, 70]]); });
app.tool("Selection");
["select all", "copy"].forEach(function (name) { then(function () { app.command(name); }); });
app.document = target;
failing(function () { app.command("paste in place"); }, function (when) {
    var plate = document.selected.filter(function (art) { return art.type === "path"; })[0];
    nudge();
    then(function () { plate.scale(2, 1); });
    expectValues(['2.000"', '4.000"'], "with a pasted plate, " + when);
    remove([plate]);
    nudge();
    expectValues(['2.000"'], "without that plate, " + when);
}, 4);
