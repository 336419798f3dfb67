// The scaled rulers, the marks of the cursor in them, and the cross-hair.

var panel = ui.panel("Dovguides"), units = ui.panel("Dovunits");
panel.show();
units.show();
function useUnits(unit, precision) {
    units.control("Units:").choose(unit);
    units.control("Precision:").choose(precision);
}
function calls(operation) { return app.overlay.filter(function (call) { return call.operation === operation; }); }

var horizontal = 0, vertical = 1;
/** The place and the length of each tick of a ruler between two places. */
function ticks(axis, from, to) {
    return calls("line").filter(function (line) {
        var a = line.points[0], b = line.points[1];
        return line.colour[1] > 0 && a[axis] === b[axis] && b[1 - axis] === 16 && from <= a[axis] && a[axis] <= to;
    }).map(function (line) { return [line.points[0][axis], 16 - line.points[0][1 - axis]]; }).sort(byPlace);
}
function lengths(axis, from, to) { return ticks(axis, from, to).map(function (tick) { return tick[1]; }); }
function labels(axis) {
    return calls("text").filter(function (text) { return text.points[0][1 - axis] === 2; })
        .map(function (text) { return [text.points[0][axis], text.text]; }).sort(byPlace);
}
function byPlace(a, b) { return a[0] - b[0]; }
function redLines() {
    return calls("line").filter(function (line) { return near(line.colour, [1, 0, 0]); }).map(function (line) { return line.points; });
}
function scrollTo(left, top) { document.view = {width: 400, height: 300, left: left, top: top}; }

app.newDocument({width: 612, height: 792});
scrollTo(-100, -100);
expect(app.overlay, [], "nothing at first");
panel.control("Show scaled rulers").click();

expect(labels(horizontal), [[30, '1.000"'], [102, '0.000"'], [174, '1.000"'], [246, '2.000"'], [318, '3.000"'], [390, '4.000"']], "inches");
expect(labels(vertical), [[16, '1.000"'], [87, '0.000"'], [159, '1.000"'], [231, '2.000"']], "inches downwards");
expect(ticks(horizontal, 93, 114), [[93, 6], [100, 16], [107, 6], [114, 6]], "tenths");
expect([lengths(horizontal, 136, 136), lengths(vertical, 135, 135)], [[6], [11]], "half an inch");
assert(calls("rectangle")[0].colour[0] > 0.5, "black labels on a light band");

// From the origin to the next major tick.
[["in (fractional)", "1/8", 72, [16, 3, 6, 3, 11, 3, 6, 3, 16]],
 ["in (fractional)", "1/2", 72, [16, 11, 16]],
 ["pt", "0", 72, [16, 16]],
 ["pt", "0.00", 72, [16, 3, 3, 11, 3, 3, 16]],
 ["mm", "0.000", 142, [16, 6, 6, 6, 6, 11, 6, 6, 6, 6, 16]]].forEach(function (row) {
    useUnits(row[0], row[1]);
    expect(lengths(horizontal, 100, 100 + row[2]), row[3], row[0] + " to " + row[1]);
});

// The label of the first major tick, whose step doubles as the zoom falls.
[["in (decimal)", "0", [[0.2, 1], [0.19, 2], [0.09, 4], [0.05, 8]]],
 ["in (fractional)", "1/2", [[0.5, 1], [0.4, 2], [0.12, 4], [0.05, 8], [0.035, 16]]]].forEach(function (row) {
    useUnits(row[0], row[1]);
    row[2].forEach(function (step) {
        document.zoom = step[0];
        scrollTo(-20 / step[0], -20 / step[0]);
        expect(labels(vertical)[1][1], step[1] + " in", row[0] + " at " + step[0]);
    });
});

// Labels that are too wide take turns with gaps, counted from the origin however far away it is.
useUnits("in (decimal)", "0.000");
document.zoom = 0.375;
[[0, 2], [100, 100], [101, 102]].forEach(function (row) {
    scrollTo(row[0] * 72 - (row[0] ? 48 : 0), 0);
    var inBand = labels(horizontal).filter(function (label) { return label[0] > 16; });
    expect([inBand[0][1], inBand[1][1]], [row[1] + ".000 in", row[1] + 2 + ".000 in"], "from inch " + row[0]);
    assert(app.overlay.length < 300, "nothing is drawn for what lies outside the view");
});

document.zoom = 1;
scrollTo(-100, -100);
document.artboards = [{name: "Sheet", bounds: [10, 10, 622, 802], origin: [20, 40], active: true}];
useUnits('" (decimal)', "0");
[2, 2000000].forEach(function (times) {
    setLayerScale(times);
    expect(labels(horizontal)[2].map(function (part) { return String(part).replace(/,/g, ""); }), ["204", times + '"'], "at 1:" + times);
});
expect(labels(vertical)[1], [137, '0"'], "the origin of the artboard");
setLayerScale(2);

// The marks of the cursor give way to the cross-hair, and both need a tool.
var fullScreen = panel.control("Full screen"), marks = [[[0, 150], [16, 150]], [[200, 0], [200, 16]]];
fullScreen.click();
expect(redLines(), [], "without a tool");
app.tool("Dov Line");
app.track(100, 50);
expect(redLines(), [[[0, 150], [400, 150]], [[200, 0], [200, 300]]], "the cross-hair");
app.press(30, 50);
app.drag(174, 122);
var besideCursor = calls("text").filter(function (text) { return text.points[0][0] === 284; });
expect(besideCursor.slice(3, 5).map(function (text) { return text.text; }), ['W: 4"', 'H: 2"'], "beside the cursor");
document.picture("cross-hair.png", {overlay: true});
app.release();
app.track(100, 50);
fullScreen.click();
expect(redLines(), marks, "the marks");
expect(app.overlay[app.overlay.length - 1].points, marks[1], "on top of the rulers");
panel.control("Show scaled rulers").click();
expect(app.overlay, [], "switched off");
panel.control("Show scaled rulers").click();
expect(redLines(), marks, "switched on while the tool is chosen");
app.tool("Selection");
expect(redLines(), [], "with a tool of the host");

app.restart();
app.newDocument({});
assert(labels(horizontal).length > 0, "the rulers after a restart");

// A preset switches the aids too.
ui.panel("Dovguides").show();
ui.panel("Dovguides").control("Full screen").click();
app.tool("Dov Line");
app.track(100, 50);
var presets = listPanel("Zorirorevora");
presets.list.choose("Basic Engineering");
app.answer("OK");
presets.apply.click();
expect([app.overlay, ui.panel("Dovguides").control("Full screen").value], [[], 0], "after a preset without them");
