// Dimensions are locked and hidden with the art that they measure.

var horizontal = "Horizontal Dimension - by Line";

app.newDocument({});
var drawing = document.current, edge = document.path([[100, 100], [244, 100]]),
    other = document.path([[100, 300], [244, 300]]);
draw(horizontal, [172, 100], [172, 140]);
app.wait(2);

function expectFollows(item, property, on, off) {
    [on, off].forEach(function (value) {
        then(function () { item[property] = value; });
        expect([dimensions()[0].locked, dimensions()[0].hidden],
            value === on ? [property === "locked", property !== "locked"] : [false, false],
            property + " " + value);
    });
}
expectFollows(edge, "locked", true, false);
expectFollows(edge, "hidden", true, false);
expectFollows(drawing, "locked", true, false);
expectFollows(drawing, "visible", false, true);
then(function () { document.select([edge, other]); });
then(function () { app.command("group"); });
expectFollows(edge.parent, "locked", true, false);
expectFollows(edge.parent, "hidden", true, false);

// By itself it is neither.
["lock", "hide"].forEach(function (command) {
    then(function () { document.select(dimensions()); });
    then(function () { app.command(command); });
    expect([dimensions()[0].locked, dimensions()[0].hidden], [false, false], command);
});

// A dimension between two parts follows the one while the other is locked.
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[244, 300], [100, 100], [172, 360]]); });
then(function () { edge.locked = true; });
then(function () { other.move(36, 0); });
expectTexts([['2.000"', 172, 140], ['2.500"', 190, 360]], "beside a locked part");
then(function () { edge.locked = false; });
then(function () { dimensions()[0].remove(); });

// While the current layer is locked no tool draws. The dimension catches up later.
app.command("new layer");
var current = document.current;
then(function () { current.locked = true; });
then(function () { edge.move(30, 0); });
expectTexts([['2.000"', 172, 140]], "while nothing can be drawn");
then(function () { current.locked = false; });
then(function () { document.select(other); });
expectTexts([['2.000"', 202, 140]], "later");

// On a layer that is locked a dimension cannot follow. It stays as it is, for good.
var dimensionLayer = document.layer("Dimension Layer");
then(function () { dimensionLayer.locked = true; });
then(function () { edge.move(0, 20); });
then(function () { dimensionLayer.locked = false; });
then(function () { edge.move(0, 20); });
expectTexts([['2.000"', 202, 140]], "released");
then(function () { edge.remove(); });
expect(dimensions().length, 1, "dimensions without a line");

// In isolation nothing follows. What is drawn and copied there does so later, also after an undo.
app.newDocument({});
edge = document.path([[100, 100], [244, 100]]);
document.select([edge, document.path([[100, 300], [244, 300]])]);
then(function () { app.command("group"); });
then(function () { draw(horizontal, [172, 100], [172, 140]); });
then(function () { document.select(edge.parent); });
then(function () { app.command("isolate"); });
then(function () { draw(horizontal, [172, 100], [172, 180]); });
then(function () { app.command("undo"); });
then(function () { draw(horizontal, [172, 100], [172, 220]); });
then(function () { document.select([edge].concat(dimensions())); });
then(function () { app.command("duplicate by dragging", [200, 0]); });
var copy = document.selected.filter(function (item) { return item.type === "path"; })[0];
then(function () { app.command("leave isolation"); });
then(function () { document.select([]); });
then(function () { edge.move(10, 0); });
then(function () { copy.move(0, 10); });
expectTexts([['2.000"', 182, 140], ['2.000"', 182, 220], ['2.000"', 372, 150], ['2.000"', 372, 230]], "after isolation");
