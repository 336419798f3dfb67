// Tables and title blocks.

function boxes() {
    return document.all({type: "path"}).filter(function (path) { return path.points.length === 4; }).map(function (path) {
        var xs = path.points.map(function (point) { return point.x; }), ys = path.points.map(function (point) { return point.y; });
        return [Math.min.apply(null, xs), Math.min.apply(null, ys), Math.max.apply(null, xs), Math.max.apply(null, ys)];
    }).reverse();
}
function texts() { return document.all({type: "text"}).map(function (text) { return text.text; }).reverse(); }
function answer(button, work) {
    app.answer(function (dialog) {
        dialog.checkLayout();
        if (work) work(dialog);
        dialog.control(button).click();
    });
}
function fresh(tool) {
    app.newDocument({width: 612, height: 792});
    app.tool(tool);
}

fresh("Table");
answer("OK", function (dialog) {
    assert(!dialog.control("Width:").enabled && dialog.control("Margin:").enabled, "a click takes the artboard");
    dialog.picture("table-dialog.png", {scale: 2});
});
app.click(100, 100);
expect(boxes().slice(0, 3), [[36, 36, 576, 756], [36, 36, 576, 180], [36, 180, 306, 324]], "border, title, first cell");
expect([boxes().length, texts().length, texts()[0], texts()[8]], [10, 9, "Draftovo Table", "Text placeholders"], "table");
expect([document.selected.length, allMarkup().length], [0, 0], "plain art");
app.command("undo");
expect(boxes(), [], "undone");

draw("Table", [400, 500], [100, 300], {option: true});
expect(boxes()[0], [100, 300, 400, 500], "dragged up and to the left");

// It fits a frame, whichever of its corners it is dragged from.
[[[200.8, 200.6], [599.5, 499.5]], [[600.8, 500.6], [200.5, 200.5]], [[199.2, 500.8], [600.4, 199.5]]].forEach(function (drag) {
    fresh("Table");
    then(function () { rectangle(200, 200, 600, 500); });
    draw("Table", drag[0], drag[1], {option: true});
    expect(boxes()[1], [200, 200, 600, 500], "from " + drag[0]);
});

fresh("Table");
answer("Cancel", function (dialog) { dialog.control("Width:").type("1\t"); });
draw("Table", [100, 100], [300, 300]);
expect(boxes(), [], "cancelled");
answer("OK", function (dialog) {
    dialog.control("Number of cols:").type("abc\t");
    expect(dialog.control("Number of cols:").text, "1", "least count");
    dialog.control([300, 248]).type("10 pt\t");
    dialog.control("Text placeholders").click();
});
draw("Table", [100, 100], [300, 350]);
expect([boxes().pop(), texts()], [[100, 300, 300, 337.5], ["Draftovo Table"]], "last row");

// Rounded cells have an eighth of their height as their radius. Four rows of 40 and five gaps of 10 make 210.
fresh("Table");
answer("OK", function (dialog) {
    dialog.control("Rounded corners").click();
    dialog.control("Title:").click();
});
draw("Table", [100, 150], [300, 360]);
expectAnchors(document.all({type: "path"})[0],
    [[105, 310], [295, 310], [300, 315], [300, 345], [295, 350], [105, 350], [100, 345], [100, 315]], "the last cell");

fresh("Title Block");
app.click(100, 100, {option: true});
expect(boxes(), [[36, 36, 414, 756], [432, 36, 576, 756]], "frame and strip");
expect(texts().slice(6), ["4", "Revision information: 4", "Scale: ", "Page: ", "Drawn by: ", "Date: ", "Title: "], "texts");
expectLine([432, 756 - 5 * 17], [576, 756 - 5 * 17]);

// What is typed into a cancelled dialog is not printed.
fresh("Title Block");
answer("Cancel", function (dialog) { dialog.control([300, 198]).type("Lost\t"); });
app.click(100, 100);
app.click(100, 100, {option: true});
expect(texts().pop(), "Title: ", "after Cancel");

fresh("Title Block");
answer("OK", function (dialog) {
    dialog.control([300, 198]).type("Pump\t");
    dialog.control([30, 228]).click();
    assert(!dialog.control([300, 228]).enabled, "a line that is off takes no text");
    dialog.control([180, 98]).choose("Top");
    dialog.control([220, 478]).choose("1");
    dialog.picture("title-block-dialog.png", {scale: 2});
});
app.click(100, 100);
app.restart();
fresh("Title Block");
app.click(100, 100, {option: true});
expect(boxes(), [[36, 198, 576, 756], [36, 36, 576, 180]], "strip on top, after a restart");
expect(texts(), ["1", "Revision information: 1", "Title: Pump", "Drawn by: ", "Page: ", "Scale: "], "texts on top");
expectLine([180, 36], [180, 180]);
expectLine([432, 36], [432, 180]);

[["Left", [[198, 36, 576, 756], [36, 36, 180, 756]], [[36, 53], [180, 53]]],
 ["Bottom", [[36, 36, 576, 594], [36, 612, 576, 756]], [[432, 612], [432, 756]]]].forEach(function (row) {
    fresh("Title Block");
    answer("OK", function (dialog) { dialog.control([180, 98]).choose(row[0]); });
    app.click(100, 100);
    expect(boxes(), row[1], "frame and strip: " + row[0]);
    expectLine(row[2][0], row[2][1]);
});
