// Single keys change the style of a dimension while it is dragged, and only then.

var tool = "Horizontal Dimension - by Line";

function texts() {
    return document.all({type: "text"}).map(function (text) { return text.text; });
}

app.newDocument({});
document.path([[100, 100], [244, 100]]);
app.tool(tool);
app.press(170, 100);
app.drag(170, 160);
assert(texts().join() === '2.000"', "the measure: " + texts());
app.key("f");
app.drag(170, 170);
assert(texts().join() === "A", "a letter: " + texts());
app.key("f");
app.drag(170, 180);
assert(texts().join() === "1", "a number: " + texts());
app.key("f", {shift: true});
app.key("f", {shift: true});
app.drag(170, 180);
app.key("up");
app.key("up");
app.key("down");
app.drag(170, 190);
assert(texts().join() === '2.000"', "back: " + texts());
expect(document.all({type: "text"})[0].runs[0].size, 13, "font size");
assert(app.overlay.some(function (call) { return /13/.test(call.text); }), "the size is told in the corner");
app.release();
expect(app.overlay.length, 0, "no hint after the drag");

// Nobody listens any more: neither after the release, nor once the tool has refused to draw.
function expectDeaf(when) {
    app.key("f");
    app.key("up");
    draw(tool, [170, 100], [170, 160]);
    assert(texts()[0] === '2.000"', "format " + when + ": " + texts());
    expect(document.all({type: "text"})[0].runs[0].size, 13, "font size " + when);
}
expectDeaf("after the release");
app.answer("OK");
app.press(400, 400);
app.drag(420, 420);
expect(app.shown.length, 1, "refusals");
app.key("f");
app.drag(430, 430);
app.release();
expectDeaf("after a refusal");
