// A dimension goes with what it measures, and comes back with it.

var horizontal = "Horizontal Dimension - by Line";

app.newDocument({});
var edge = document.path([[100, 100], [244, 100]]), other = document.path([[100, 300], [316, 300]]);
draw(horizontal, [172, 100], [172, 140]);
app.wait(2);
draw(horizontal, [172, 100], [172, 180]);
app.wait(2);
draw(horizontal, [208, 300], [208, 340]);
app.wait(2);

then(function () { document.select(edge); });
then(function () { app.command("delete"); });
expectTexts([['3.000"', 208, 340]], "with one line deleted");
then(function () { app.command("undo"); });
expect(dimensions().length, 3, "dimensions after undo");
then(function () { edge.move(0, 10); });
expectTexts([['2.000"', 172, 150], ['2.000"', 172, 190], ['3.000"', 208, 340]], "followed after undo");

// Without lines a dimension is none.
then(function () {
    document.select(dimensions()[0].children.filter(function (piece) { return piece.type === "path"; }));
});
then(function () { app.command("delete"); });
expect(dimensions().length, 2, "dimensions after one was emptied");

// A dimension that the user deletes does not come back with the next edit.
then(function () { document.select(dimensions()); });
then(function () { app.command("delete"); });
then(function () { edge.move(0, 10); });
then(function () { other.move(0, 10); });
expect(document.all({type: "text"}).length, 0, "texts");

// Lines that are not selected are missed, too, right after an edit that has changed nothing but links.
app.newDocument({});
edge = document.path([[100, 100], [244, 100]]);
draw(horizontal, [172, 100], [172, 140]);
then(function () { app.command("select all"); });
then(function () { app.command("copy"); });
then(function () { app.command("paste"); });
then(function () { document.selected.filter(function (item) { return item.type === "group"; })[0].remove(); });
then(function () { edge.remove(); });
expect(dimensions().length, 0, "dimensions without their line");

// A measured line that was joined to another one comes back with undo, and its dimension with it.
app.newDocument({});
edge = document.path([[100, 100], [244, 100]]);
document.path([[100, 300], [244, 300]]);
other = document.path([[300, 300], [400, 300]]);
then(function () { draw(horizontal, [172, 100], [172, 140]); });
then(function () { other.move(0, 10); });
then(function () { app.command("undo"); });
then(function () { draw("Dov Line", [244, 300], [100, 100]); });
then(function () { app.command("undo"); });
then(function () { other.move(0, 10); });
then(function () { edge.move(0, 10); });
expectTexts([['2.000"', 172, 150]], "after a line was joined for a moment");

// In a row each text belongs to its own piece, whatever has become of the others. One that is deleted comes back.
[["Horizontal Chain Datum Dimension", ['0.000"', '1.000"', '3.000"', '6.000"']],
 ["Horizontal Datum Dimension", ['1.000"', '3.000"', '6.000"']],
 ["Horizontal Dimension - by Points", ['1.000"', '2.000"', '3.000"']]].forEach(function (row) {
    app.newDocument({});
    var corners = [[100, 300], [172, 280], [316, 310], [532, 300]], path = document.path(corners), wanted = row[1];
    function texts() { return document.all({type: "text"}).reverse(); }
    function check(when, edit) {
        then(function () { document.select(allMarkup()); });
        then(function () { app.command("isolate"); });
        edit(texts());
        then(function () { app.command("leave isolation"); });
        then(function () { document.select([]); });
        then(function () { path.move(0, 10); });
        expect(texts().map(function (text) { return text.text; }), wanted, row[0] + ", " + when);
    }
    then(function () { clickAndDrag(row[0], corners.concat([[300, 200]])); });
    app.tool("Selection");
    check("with one text deleted", function (all) { all[0].remove(); });
    check("with one brought to the front", function (all) {
        document.select(all[0]);
        app.command("bring to front");
    });
    wanted[2] = "typed";
    check("with one deleted and another typed over", function (all) {
        all[2].text = "typed";
        all[1].remove();
    });
});

// An undo brings a deleted piece back to where it belongs.
app.newDocument({});
var stairs = document.path([[100, 300], [172, 280], [316, 310], [532, 300]]), levels = ['1.000"', '3.000"', '6.000"'];
then(function () { clickAndDrag("Horizontal Datum Dimension", [[100, 300], [172, 280], [316, 310], [532, 300], [300, 200]]); });
app.tool("Selection");
then(function () { document.all({type: "text"})[1].remove(); });
then(function () { allMarkup()[0].move(5, 5); });
then(function () { app.command("undo"); });
then(function () { app.command("undo"); });
expectValues(levels, "as before");
then(function () { stairs.move(0, 10); });
expectValues(levels, "after the next edit");
