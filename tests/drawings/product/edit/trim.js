// Pieces of open paths are taken out between their crossings.

function trim(x, y) {
    app.tool("Trim");
    then(function () { app.click(x, y); });
}

function chooseWay(text, button) {
    app.tool("Trim");
    app.answer(function (dialog) {
        dialog.control(text).click();
        dialog.control(button).click();
    });
    app.toolOptions();
}

/** A page with two upright rails, of which one is a guide. */
function rails() {
    app.newDocument({});
    document.path([[172, 50], [172, 700]]);
    document.path([[316, 50], [316, 700]], {guide: true});
}

function rung(y) { return document.path([[100, y], [460, y]]); }

rails();
rung(100);
trim(250, 100);
expectLine([100, 100], [172, 100]);
expectLine([316, 100], [460, 100]);
expect(document.selected.length, 2, "selected pieces");
rung(110);
document.text(240, 113, "NOTE");
trim(250, 110);
expectLine([316, 110], [460, 110]);
rung(120);
trim(400, 120);
expectLine([100, 120], [316, 120]);
document.path([[400, 140], [500, 140]]);
trim(470, 140);
expectLine([400, 140], [470, 140]);
var between = document.path([[172, 160], [316, 160]]);
trim(250, 160);
assert(!between.valid, "a path that only runs from crossing to crossing goes as a whole");

// A hand that trembles still clicks.
rung(180);
app.press(250, 180);
app.release(251, 181);
expectLine([316, 180], [460, 180]);

document.path([[100, 300], [460, 300], [250, 330]], {closed: true});
document.path([[500, 300]]);
app.answer("OK");
[[250, 300, /unclosed/], [500, 300, /two or more/], [20, 20, /Artwork must be clicked/]].forEach(function (row) {
    var before = page();
    trim(row[0], row[1]);
    assert(row[2].test(lastAlert()) && page() === before, lastAlert());
});

// A fence trims all open paths that it crosses, each time what is left, and says nothing.
rails();
rung(100);
document.path([[100, 150], [460, 150], [460, 200], [100, 200]]);
var closed = document.path([[100, 300], [460, 300], [250, 330]], {closed: true}), alerts = app.shown.length;
app.tool("Trim");
app.press(250, 60);
app.drag(330, 400, {shift: true});
assert(near(document.current.art.children.pop().bounds, [250, 60, 250, 60 + Math.sqrt(80 * 80 + 340 * 340)]), "the fence");
app.release(330, 400, {shift: true});
[[[100, 100], [172, 100]], [[316, 100], [460, 100]], [[100, 150], [172, 150]], [[172, 200], [100, 200]]].forEach(
    function (line) { expectLine(line[0], line[1]); });
expect(document.selected.length, 5, "selected pieces");
expect(document.current.art.children.length, 8, "objects without the fence");
assert(closed.points.length === 3 && app.shown.length === alerts, "the closed path is passed over");

// The option
rails();
chooseWay("Add points only", "OK");
chooseWay("Delete trim", "Cancel");
var marked = rung(100);
trim(250, 100);
expect(marked.points.map(function (point) { return point.x; }), [100, 172, 316, 460], "anchors");
chooseWay("Delete trim", "OK");

// Dimensions neither bound a piece nor are trimmed, and keep to their segments in whichever piece those end up.
app.newDocument({});
var path = document.path([[100, 100], [100, 244], [460, 244], [460, 316]]);
document.path([[172, 200], [172, 300]]);
document.path([[316, 200], [316, 300]]);
document.path([[200, 400], [272, 400]]);
then(function () { draw("Vertical Dimension - by Line", [100, 172], [50, 172]); });
then(function () { draw("Vertical Dimension - by Line", [460, 280], [520, 280]); });
then(function () { draw("Horizontal Dimension - by Line", [236, 400], [236, 180]); });
then(function () { draw("Trim", [236, 230], [190, 290]); });
expectTexts([['2.000"', 50, 172], ['1.000"', 520, 280], ['1.000"', 236, 180]], "after a trim");
var start = document.selected.filter(function (piece) { return piece !== path; })[0];
expect(start.bounds, [100, 100, 172, 244], "the piece before the gap");
expect(path.bounds, [316, 244, 460, 316], "the piece after it");
then(function () { start.move(0, 10); });
then(function () { path.move(0, 20); });
expectTexts([['2.000"', 50, 182], ['1.000"', 520, 300], ['1.000"', 236, 180]], "after both pieces moved");
assert(!allMarkup().some(function (markup) { return markup.locked; }), "nothing is locked");
