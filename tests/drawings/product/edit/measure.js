// Measuring leaves nothing behind.

function expectReport(from, to, keys, wanted) {
    var before = page();
    draw("Measure Distance", from, to, keys);
    assert(lastAlert() === "Distance dragged is " + wanted, lastAlert() + " instead of " + wanted);
    assert(page() === before && document.layers.length === layers, "the document is as it was");
}

app.newDocument({});
var layers = 2, plain = document.current;
document.path([[100, 100], [244, 100]]);
app.command("new layer");
var scaled = document.current;
scaled.art.record("XRYQIYnlreQvpg", {XRYQIYnlreFpnyr: '{"SebzIny": 1, "GbIny": 48, "Anzr": "Plan"}'});
document.current = plain;
document.current = scaled;

expectReport([100, 300], [172, 300], {}, '48.000" at scale 1.0:48.0 ("Plan")');
expectReport([100, 300], [316, 588], {shift: true}, '240.000" at scale 1.0:48.0 ("Plan")');
// From an anchor it is the scale of that art, and to an anchor too if the drag starts on nothing.
expectReport([101, 101], [243, 99], {}, '2.000" at scale 1:1');
expectReport([172, 100], [243, 99], {}, '1.000" at scale 1:1');
app.click(300, 300);
assert(/click and drag/.test(lastAlert()), lastAlert());

["Measure Distance", "Measure Scale"].forEach(function (tool) {
    app.tool(tool);
    app.press(101, 101);
    app.drag(200, 110, {}, 2);
    app.drag(243, 99);
    expect(lines([100, 100], [244, 100]).length, 2, tool + " snaps to anchors");
    app.drag(130, 140, {shift: true});
    expectLine([100, 100], [135.355, 135.355]);
    expect(document.all({type: "path"}).length, 2, "paths during the drag");
    // On one anchor there is no scale to set.
    app.release(98.6, 100.5);
    expect(document.all({type: "path"}).length, 1, "paths afterwards");
});
