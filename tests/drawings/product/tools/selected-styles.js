// New dimensions take on what the selected ones have in common.

var tool = "Horizontal Dimension - by Line";

/** Draws a dimension and presses keys meanwhile. Answers the dimension. */
function drawWith(keys, y) {
    app.tool(tool);
    app.press(170, 100);
    app.drag(170, y);
    keys.forEach(function (key) { app.key(key); });
    app.drag(170, y + 5);
    app.release();
    app.wait(2);
    return document.selected[0];
}

function select(art) {
    then(function () { document.select(art); });
}

function expectLook(dimension, text, size, when) {
    var shown = dimension.children.filter(function (piece) { return piece.type === "text"; })[0];
    assert(shown.text === text, when + ": " + shown.text);
    expect(shown.runs[0].size, size, "font size, " + when);
}

app.newDocument({});
document.path([[100, 100], [244, 100]]);
var measure = drawWith(["up", "up"], 150), letter = drawWith(["f"], 200), number = drawWith(["f", "down"], 250);
expectLook(number, "1", 13, "after three dimensions");

select([measure]);
expectLook(drawWith([], 300), '2.000"', 14, "like the selected one");
select([number]);
select([measure, letter]);
expectLook(drawWith([], 350), "2", 14, "they differ in their formats");
select([measure]);
select([]);
expectLook(drawWith([], 400), '2.000"', 14, "nothing is selected any more");
