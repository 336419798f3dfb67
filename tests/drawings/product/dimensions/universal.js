// The universal tool stands for the tool that suits what is under the cursor.

function offered(at, keys) {
    app.track(at[0], at[1], keys);
    return JSON.stringify(app.overlay);
}
function expectOffer(at, title, keys) {
    assert(offered(at, keys).indexOf('"' + title + '"') >= 0, title + " at " + at + ": " + JSON.stringify(app.overlay));
}

app.newDocument({});
circle(200, 150, 72, {fill: {gray: 0.1}});
document.path([[100, 400], [244, 400], [244, 300]]);
document.path([[400, 400], {x: 472, y: 300, out: [472, 260.235]}, {x: 400, y: 228, in: [439.765, 228], out: [390, 228]}, {x: 320, y: 100, in: [400, 100]}]);
app.tool("Universal Dimension");
expectOffer([50, 50], "Label");
expectOffer([272, 150], "Diameter Dimension");
expectOffer([220, 160], "Diameter Dimension");
expectOffer([200, 150], "Object Center");
expectOffer([451, 249], "Fillet Radius Dimension");
expectOffer([320, 100], "Bezier Curvature Dimension");

// The arrows step through the family, and the choice stays on art of the same kind.
expectOffer([272, 150], "Diameter Dimension");
app.key("right");
expectOffer([128, 150], "Radius Dimension");
app.press(128, 150);
app.drag(90, 100);
app.key("left");
app.release();
app.wait(2);
assert(/^Diameter Dimension/.test(document.selected[0].name), "a key in mid-drag switches the tool, and the markup stays selected");

// Markup is drawn again.
expectOffer([81, 100], "Dimension Redo");
app.press(81, 100);
app.drag(320, 60);
app.release();
expect(allMarkup().length, 1, "markup");
assert(allMarkup()[0].bounds[2] > 340, "the leader has moved");
