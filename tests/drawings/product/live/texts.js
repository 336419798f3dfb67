// Numbers and letters stay what they are when a dimension is drawn again, and so does what the user has typed.

var horizontal = "Horizontal Dimension - by Line";

/** With the format key pressed so many times in the middle of the drag. */
function drawAt(y, formatKeys) {
    app.tool(horizontal);
    app.press(172, 100);
    app.drag(172, y - 10);
    for (var i = 0; i < formatKeys; ++i) app.key("f");
    app.drag(172, y);
    app.release();
    app.wait(2);
}

// The texts of a row carry numbers, so that the others keep theirs when one is deleted. Without them, in rows of older
// versions, all are told anew.
app.newDocument({});
var corners = [[100, 300], [172, 280], [316, 310], [532, 300]], path = document.path(corners);
then(function () { clickAndDrag("Horizontal Chain Datum Dimension", corners.concat([[300, 200]])); });
document.all({type: "text"}).forEach(function (text) { text.record("XRYQIGrkgAhzore", undefined); });
then(function () { document.select(allMarkup()); });
then(function () { app.command("isolate"); });
document.all({type: "text"}).reverse()[0].remove();
then(function () { app.command("leave isolation"); });
then(function () { document.select([]); });
then(function () { path.move(0, 10); });
expectValues(['0.000"', '1.000"', '3.000"', '6.000"'], "a row without numbers and without its first text");

app.newDocument({});
var edge = document.path([[100, 100], [244, 100]]);
drawAt(140, 0);
drawAt(180, 1);
drawAt(220, 0);
drawAt(260, 1);
drawAt(300, 0);
expectTexts([['2.000"', 172, 140], ["A", 172, 180], ["B", 172, 220], ["1", 172, 260], ["2", 172, 300]], "as drawn");

then(function () { document.all({type: "text"}).filter(function (item) { return item.text === "A"; })[0].text = "as built"; });
then(function () { edge.move(0, 10); });
then(function () { edge.scale(2, 1, 100, 110); });
expectTexts([['4.000"', 244, 150], ["as built", 244, 190], ["B", 244, 230], ["1", 244, 270], ["2", 244, 310]],
    "after two edits");

// The counters and the current format are the user's own.
then(function () { edge.setPoints([[100, 100], [244, 100]]); });
drawAt(340, 0);
drawAt(380, 3);
expectTexts([['2.000"', 172, 140], ["as built", 172, 180], ["B", 172, 220], ["1", 172, 260], ["2", 172, 300],
    ["3", 172, 340], ["C", 172, 380]], "with two more");
