// The redo tool draws a dimension again, with its line where the mouse is released.

var horizontal = "Horizontal Dimension - by Line", redo = "Dimension Redo";

app.newDocument({});
var edge = document.path([[100, 100], [316, 100]], {name: "edge"});
draw(horizontal, [208, 100], [208, 140]);
app.wait(2);

app.tool(redo);
app.press(100, 130);
app.drag(208, 160);
app.drag(208, 180);
expectTexts([['3.000"', 208, 140], ['3.000"', 208, 180]], "while dragging");
app.release();
app.wait(2);
expectTexts([['3.000"', 208, 180]], "after the release");
edge.move(0, 10);
app.wait(2);
expectTexts([['3.000"', 208, 190]], "followed");
app.command("undo");
app.command("undo");
app.wait(2);
expectTexts([['3.000"', 208, 140]], "after undo");

// It needs a live dimension.
function expectRefused(x, y, message) {
    var shown = app.shown.length;
    app.tool(redo);
    app.click(x, y);
    expect(app.shown.length, shown + 1, "messages");
    assert(app.shown[shown].texts[0] === message, app.shown[shown].texts[0]);
}
app.answer("OK");
expectRefused(400, 400, "Artwork must be clicked to use this tool.");
expectRefused(208, 100, "This tool can only be used on live dimensions or labels.");
document.select(dimensions());
app.command("copy");
app.command("paste");
app.wait(2);
document.selected[0].move(200, 200);
app.wait(2);
expectRefused(310, 330, "This tool can only be used on live dimensions or labels.");
expectTexts([['3.000"', 208, 140], ['3.000"', 418, 350]], "as they were");

// What it draws looks as it did. It is selected then, so the next dimension looks like it.
app.tool(horizontal);
app.press(208, 100);
app.drag(208, 220);
app.key("f");
app.drag(208, 230);
app.release();
app.wait(2);
draw(redo, [316, 130], [208, 250]);
app.wait(2);
expectTexts([['3.000"', 208, 140], ['3.000"', 418, 350], ["A", 208, 250]], "with a letter");
app.tool(redo);
app.press(208, 140);
app.release();
app.wait(2);
draw(horizontal, [208, 100], [208, 290]);
expectTexts([['3.000"', 208, 140], ['3.000"', 418, 350], ["A", 208, 250], ['3.000"', 208, 290]], "like the redrawn one");
