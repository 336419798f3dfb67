// The offset tool: where its copies lie, what they are called, and what it refuses.

var tool = "Offset", box = [[100, 100], [300, 100], [300, 200], [100, 200]];

function expectCopy(bounds, what) {
    assert(near(drawnPath().bounds, bounds, 0.1), what + ": " + drawnPath().bounds);
    app.command("undo");
}

app.newDocument({width: 600, height: 600});
var source = document.path(box, {closed: true, width: 3});
draw(tool, [200, 100], [220, 80]);
assert(drawnPath().parent === source.parent && drawnPath().style.width === 3 && !drawnPath().name, "beside its source");
expectCopy([80, 80, 320, 220], "outside");
[["Wall outline", "Wall outline Offset"], ["Wall_outline_3_", "Wall outline Offset"], ["Box3_", "Bo Offset"]]
    .forEach(function (row) {
        source.name = row[0];
        draw(tool, [200, 100], [200, 110]);
        assert(drawnPath().name === row[1], drawnPath().name + " for " + row[0]);
        expectCopy([110, 110, 290, 190], "inside");
    });

circle(300, 400, 50);
app.press(350, 400);
app.drag(386, 400);
assert(/^Dovinfo\s+Dist: 0?\.5/.test(overlayTexts()), "the distance beside the cursor: " + overlayTexts());
app.release();
assert(document.selected[0].type === "group", "that of a curve lies in a group");
expectCopy([214, 314, 386, 486], "around a circle");

// Beside a round corner the straight sides stay whole, and further in than its radius it is sharp.
var h = 20 * 4 / 3 * Math.tan(Math.PI / 8);
document.path([
    [400, 100], [500, 100], {x: 500, y: 180, out: [500, 180 + h]}, {x: 480, y: 200, "in": [480 + h, 200]}, [400, 200]
], {closed: true});
draw(tool, [450, 100], [450, 70]);
expectAnchors(drawnPath(), [[370, 70], [530, 70], [530, 180], [480, 230], [370, 230]], "outside a round corner");
app.command("undo");
draw(tool, [450, 100], [450, 130]);
expectAnchors(drawnPath(), [[430, 130], [470, 130], [470, 170], [430, 170]], "inside it");
app.command("undo");

// A notch that is too narrow for the distance closes. Two anchors in one place change nothing.
document.path([
    [400, 300], [440, 300], [440, 310], [450, 310], [450, 300], [450, 300], [500, 300], [500, 350], [400, 350]
], {closed: true});
draw(tool, [420, 300], [420, 280]);
expectAnchors(drawnPath(), [[380, 280], [520, 280], [520, 370], [380, 370]], "around a notch");
app.command("undo");
document.path([[400, 400], [400, 450], {x: 400, y: 450, out: [400, 505]}, {x: 500, y: 450, "in": [500, 505]}, [500, 400]]);
draw(tool, [400, 425], [445, 425]);
expect(drawnPath().bounds.slice(0, 3), [445, 400, 455], "inside a bend");
assert(drawnPath().bounds[3] < 450, "it has no loop: " + drawnPath().bounds);
app.command("undo");

// A click beside all paths asks for nothing, and does not hold up the next one.
var before = page(), told = app.shown.length;
app.click(20, 20);
expect(app.shown.length, told, "dialogs after a miss");
app.answer("OK");
app.click(200, 101.5);
expectCopy([82, 82, 318, 218], "typed");
draw(tool, [200, 100], [200, 103]);
assert(page() === before, "too near for a drag");
fillIn({"Offset:": "3 pt"});
app.click(200, 100);
expectCopy([97, 97, 303, 203], "typed, however near");
fillIn({"Offset:": "0"});
app.click(200, 100);
assert(page() === before && app.shown.length === told + 3, "no offset, without a word");
fillIn({"Offset:": "60 pt", "Reverse direction": true});
app.click(200, 100);
assert(page() === before && /cannot be calculated/.test(app.shown[told + 4].texts.join()), "no room for a typed offset");
setLayerScale(2);
fillIn({"Offset:": "1 in"});
app.click(200, 100);
expectCopy([136, 136, 264, 164], "reversed, at half the size");

function expectRefusal(from, words) {
    var before = page(), told = app.shown.length;
    draw(tool, from, [from[0], from[1] - 30]);
    assert(app.shown.length === told + 1 && words.test(app.shown[told].texts.join()) && page() === before, "" + words);
}
app.answer("OK");
expectRefusal([20, 50], /must be clicked/);
draw("Horizontal Dimension - by Line", [200, 200], [200, 260]);
expectRefusal([130, 260], /live dimensions/);
document.make("compound path", {items: [rectangle(400, 100, 500, 200)]});
expectRefusal([450, 100], /Compound paths/);

// The border of a letter is the same, wherever that is clicked.
app.newDocument({});
document.style = {fill: null};
var letter = [[100, 100], [157, 100], [230, 296], [304, 100], [361, 100], [361, 383], [324, 383], [324, 134], [250, 330], [210, 330], [137, 134], [137, 383], [100, 383]];
document.path(letter, {closed: true});
letter.forEach(function (corner, i) {
    var next = letter[(i + 1) % letter.length];
    // The direction has been reversed above.
    fillIn(i ? {"Offset:": "17 pt"} : {"Offset:": "17 pt", "Reverse direction": true});
    app.click(corner[0] + 0.2 * (next[0] - corner[0]), corner[1] + 0.2 * (next[1] - corner[1]));
    expectCopy([83, 83, 378, 400], "a border, clicked on side " + i);
});
