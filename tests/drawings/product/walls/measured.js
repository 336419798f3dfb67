// Dimensions keep to their faces while the segments of a wall are numbered anew.

function measured() {
    return document.all({type: "text"}).map(function (text) { return parseFloat(text.text); }).sort(function (a, b) { return a - b; });
}
function add(from, to) { then(function () { draw("Add Wall", from, to); }); }
function remove(x, y) {
    app.tool("Remove Wall");
    then(function () { app.click(x, y); });
}

app.newDocument({});
add([100, 300], [388, 300]);
then(function () { draw("Horizontal Dimension - by Line", [150, 309], [150, 360]); });
var inch = measured()[0] / 4;
function expectInches(wanted, what) { expect(measured().map(function (size) { return size / inch; }), wanted, what); }

add([200, 291], [200, 219]);
expectInches([4], "a branch on the other face");
add([388, 300], [388, 165]);
expectInches([4.125], "a bend lengthens the outer face");
then(function () { draw("Vertical Dimension - by Line", [397, 250], [450, 250]); });
expectInches([2, 4.125], "the new run");
then(function () { draw("Move Wall", [397, 200], [460, 200]); });
expectInches([2, 5], "that run moved");
remove(191, 250);
expectInches([2, 5], "the branch removed");
add([289, 309], [289, 345]);
expectInches([2, 2.5], "a branch splits the measured face");
remove(298, 330);
expectInches([2, 5], "the face is whole again");
remove(442, 230);
expectInches([4.75], "a dimension goes with its run");
remove(200, 291);
expectInches([], "and with the wall");

// A drag that moves nothing selects the wall, and is no edit: what was undone can still be redone.
app.newDocument({});
add([100, 300], [388, 300]);
then(function () { draw("Horizontal Dimension - by Line", [150, 309], [150, 360]); });
then(function () { draw("Move Wall", [388, 300], [460, 300]); });
expectInches([5], "a longer wall");
then(function () { app.command("undo"); });
then(function () { document.select([]); });
then(function () { draw("Move Wall", [200, 309], [200, 345]); });
expect(document.selected.length, 1, "selected walls");
then(function () { app.command("redo"); });
expectInches([5], "longer again");
