// Edits that are easily missed: after each of them the number is right, and nothing of the user's is gone.

var tool = "Horizontal Dimension - by Line";
function numbers() { return document.all({type: "text"}).map(function (text) { return text.text; }).sort(); }
function choose(art) { then(function () { document.select(art); }); }
function start(points, press, options) {
    app.newDocument({});
    var path = document.path(points, options || {});
    then(function () { draw(tool, press, [press[0], 40]); });
    app.tool("Selection");
    return path;
}
function reopen() {
    var file = "truth-" + app.documents.length + ".svg";
    document.save(file);
    document.close();
    then(function () { app.open(file); });
}
function layerAtOneToTen() {
    var drawing = document.current;
    app.command("new layer");
    var layer = document.current;
    layer.art.record("XRYQIYnlreQvpg", {XRYQIYnlreFpnyr: '{"SebzIny": 1, "GbIny": 10}'});
    document.current = drawing;
    return layer;
}

// A tab slides along an outline: box, area and the clicked place stay.
function tabAt(x) { return [[100, 100], [x, 100], [x, 80], [x + 40, 80], [x + 40, 100], [400, 100], [400, 200], [100, 200]]; }
[false, true].forEach(function (reopened) {
    start(tabAt(244), [101, 100], {closed: true, name: "tab"});
    if (reopened) reopen();
    choose(document.find("tab"));
    then(function () { document.find("tab").setPoints(tabAt(316)); });
    expect(numbers(), ['3.000"'], "the tab has slid");
    then(function () { app.command("undo"); });
    then(function () { app.command("redo"); });
    expect(numbers(), ['3.000"'], "undone and redone");
});

// Art that is pasted among the pieces of a dimension
[false, true].forEach(function (reopened) {
    start([[100, 100], [244, 100]], [150, 100], {name: "edge"});
    choose(document.path([[300, 300], [320, 340]], {name: "mine"}));
    app.command("cut");
    if (reopened) reopen();
    choose(document.all({type: "text"}));
    then(function () { app.command("paste in front"); });
    then(function () { document.find("edge").move(0, 10); });
    expectLine([300, 300], [320, 340]);
    expect(numbers(), ['2.000"'], "after the paste");
});

// After an undo nothing is drawn until the next edit. Such a paste is one, even if the dimension keeps its box.
start([[100, 100], [244, 100]], [150, 100], {name: "edge"});
choose(document.path([[150, 60], [160, 70]]));
then(function () { app.command("cut"); });
then(function () { document.find("edge").move(0, 5); });
then(function () { app.command("undo"); });
choose(document.all({type: "text"}));
then(function () { app.command("paste in front"); });
reopen();
then(function () { document.find("edge").move(0, 10); });
expectLine([150, 60], [160, 70]);

// A copy at another scale, in the same document and in another
[false, true].forEach(function (elsewhere) {
    var edge = start([[100, 100], [244, 100]], [150, 100]);
    choose([edge].concat(allMarkup()));
    app.command("copy");
    if (elsewhere) app.newDocument({});
    document.current = layerAtOneToTen();
    then(function () { app.command("paste in place"); });
    expect(numbers(), elsewhere ? ['20.000"'] : ['2.000"', '20.000"'], "the copy");
});

// The layer itself has got another scale since the art was copied from it.
["copy", "cut"].forEach(function (command) {
    var edge = start([[100, 100], [244, 100]], [150, 100]);
    document.path([[300, 300], [320, 340]]);
    choose([edge].concat(allMarkup()));
    then(function () { app.command(command); });
    applyScale("1:10", "Do not resize");
    then(function () { app.command("paste in place"); });
    expect(numbers(), command === "cut" ? ['20.000"'] : ['20.000"', '20.000"'], command + ", scale and paste");
});

// A layer is dragged into one of another scale, and takes its art along.
(function () {
    var edge = start([[100, 100], [244, 100]], [150, 100]), tenth = layerAtOneToTen(), inside = 3;
    choose([]);
    then(function () { edge.layer.art.place(inside, tenth.art); });
    expect(numbers(), ['20.000"'], "in a sublayer");
    then(function () { app.command("undo"); });
    choose(edge);
    expect(numbers(), ['2.000"'], "a layer of its own again");
})();

// A compound path of which only another member is selected
(function () {
    var edge = start([[100, 100], [244, 100]], [150, 100]), other = document.path([[100, 200], [200, 200]]);
    var tenth = layerAtOneToTen(), compound = document.make("compound path", {items: [edge, other]});
    choose(other);
    then(function () { compound.layer = tenth; });
    expect(numbers(), ['20.000"'], "the compound path on another layer");
    then(function () { compound.hidden = true; });
    assert(allMarkup()[0].hidden, "hidden with the compound path");
})();

// Nothing follows in an isolated group, nor while the host's Type tool is chosen, but it is not forgotten either.
function isolate(art) {
    choose(art);
    then(function () { app.command("group"); });
    then(function () { app.command("isolate"); });
}
function startTyping() { app.tool("Type"); }
function goOn() {
    app.tool("Selection");
    if (document.isolated) then(function () { app.command("leave isolation"); });
}
function lookElsewhere() {
    then(function () { app.newDocument({}).close(); });
    goOn();
}
[isolate, startTyping].forEach(function (wait) {
    [reopen, lookElsewhere,
     function () {
         then(function () { draw("Center Line", [400, 150], [450, 150]); });
         goOn();
     },
     function () {
         goOn();
         then(function () { document.path([[300, 300], [320, 340]]); });
         then(function () { app.command("undo"); });
         // A click alone draws nothing, since it leaves the redo.
         then(function () { draw("Center Line", [400, 150], [450, 150]); });
     }].forEach(function (meanwhile, row) {
        var tab = start(tabAt(244), [101, 100], {closed: true, name: "tab"});
        wait(tab);
        then(function () { tab.setPoints(tabAt(316)); });
        expect(numbers(), ['2.000"'], "at first");
        meanwhile();
        goOn();
        choose([]);
        choose(document.find("tab"));
        expect(numbers(), ['3.000"'], "after " + wait.name + ", row " + row);
    });
    [reopen, lookElsewhere].forEach(function (leave, row) {
        start([[100, 100], [244, 100]], [150, 100], {name: "edge"});
        choose(document.path([[150, 60], [160, 70]], {name: "mine"}));
        then(function () { app.command("cut"); });
        wait(allMarkup());
        choose(document.all({type: "text"}));
        then(function () { app.command("paste in front"); });
        leave();
        goOn();
        then(function () { document.find("edge").move(0, 10); });
        assert(document.find("mine"), "pasted into a dimension after " + wait.name + ", row " + row);
    });
    // An undo is no reason to pass over the edit that comes after it.
    var edge = start([[100, 100], [244, 100]], [150, 100]);
    wait(edge);
    then(function () { document.path([[300, 300], [320, 340]]); });
    then(function () { app.command("undo"); });
    goOn();
    then(function () { edge.scale(2, 1); });
    expect(numbers(), ['4.000"'], "after an undo and " + wait.name);
});

// A gesture that has shown a preview and left nothing does not explain the next edit.
(function () {
    var edge = start([[100, 100], [244, 100]], [150, 100]);
    choose([]);
    app.tool("Add Wall");
    app.press(300, 300);
    app.drag(350, 360);
    app.answer(function (dialog) { dialog.close(); });
    then(function () { app.release(300, 300); });
    then(function () { edge.setPoints([[100, 100], [316, 100]]); });
    expect(numbers(), ['3.000"'], "after a wall that came to nothing");
})();

// A dimension that waits, for its edge or for a layer, outlasts a lock.
[function (edge) { edge.setPoints([[100, 100], [100, 244]]); },
 function (edge) {
     app.command("new layer");
     document.current.locked = true;
     edge.move(0, 10);
 }].forEach(function (change, row) {
    var edge = start([[100, 100], [244, 100]], [150, 100]);
    then(function () { change(edge); });
    then(function () { edge.locked = true; });
    then(function () { document.current = edge.layer; });
    then(function () { edge.locked = false; });
    then(function () { edge.setPoints([[100, 100], [316, 100]]); });
    expect(numbers(), ['3.000"'], "after waiting, row " + row);
});

// A group of which only another member is selected
var edge = start([[100, 100], [244, 100]], [150, 100]), other = document.path([[100, 200], [200, 200]]);
var tenth = layerAtOneToTen();
choose([edge, other]);
then(function () { app.command("group"); });
var group = edge.parent;
choose(other);
then(function () { group.hidden = true; });
assert(allMarkup()[0].hidden, "hidden with the group");
then(function () { group.hidden = false; });
choose(other);
then(function () { group.layer = tenth; });
expect(numbers(), ['20.000"'], "the group on another layer");

// A deletion takes along measured art that is not selected, and the edits after it are still noticed.
edge = start([[100, 100], [244, 100]], [150, 100]);
var stays = document.path([[300, 100], [372, 100]]);
then(function () { draw(tool, [330, 100], [330, 40]); });
app.tool("Selection");
other = document.path([[100, 200], [200, 200]]);
choose([edge, other]);
then(function () { app.command("group"); });
choose(other);
then(function () { edge.parent.remove(); });
expect(numbers(), ['1.000"'], "the group is deleted");
then(function () { stays.hidden = true; });
assert(allMarkup()[0].hidden, "hidden without having been selected");

// The ends of a long curve are measured again exactly where they were.
app.newDocument({});
setLayerScale(100);
var bow = document.path([{x: 100, y: 300, out: [250, 200]}, {x: 460, y: 300, "in": [310, 200]}]);
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, 300], [460, 300], [280, 360]]); });
then(function () { bow.move(0, 10); });
expect(numbers(), ['500.000"'], "between the ends of a curve");

// Two clicks of a row have snapped to the same anchor.
app.newDocument({});
edge = document.path([[100, 100], [244, 100]]);
then(function () { clickAndDrag("Horizontal Datum Dimension", [[99.5, 100], [100.5, 100], [244, 100], [170, 160]]); });
then(function () { edge.setPoints([[100, 100], [316, 100]]); });
expect(numbers(), ['0.000"', '3.000"'], "from an anchor that was clicked twice");

// Nothing has been selected since the document was opened, or came back to the front.
[reopen, function () { then(function () { app.newDocument({}).close(); }); }].forEach(function (leave, row) {
    start(tabAt(244), [101, 100], {closed: true, name: "tab"});
    choose([]);
    leave();
    then(function () { document.find("tab").setPoints(tabAt(316)); });
    expect(numbers(), ['3.000"'], "the very first edit, row " + row);
});

// The same after an undo, which has brought back another dimension and another shape.
var tab = start(tabAt(244), [101, 100], {closed: true});
choose([]);
then(function () { tab.setPoints(tabAt(316)); });
then(function () { app.command("undo"); });
then(function () { tab.setPoints(tabAt(316)); });
expect(numbers(), ['3.000"'], "the first edit after an undo");

// Art that is dragged into a dimension, and lies within its box
var inside = 3;
function mine() { return document.path([[150, 60], [160, 70]], {name: "mine"}); }
function dragIn() { then(function () { document.find("mine").place(inside, allMarkup()[0]); }); }
function moveEdge() { then(function () { document.find("edge").move(0, 10); }); }
[[reopen, dragIn],
 [dragIn, reopen],
 // The dimension is isolated, and the edit that follows is undone.
 [function () {
     choose(allMarkup());
     then(function () { app.command("isolate"); });
     dragIn();
     then(function () { app.command("leave isolation"); });
     moveEdge();
     then(function () { app.command("undo"); });
 }]].forEach(function (steps, row) {
    start([[100, 100], [244, 100]], [150, 100], {name: "edge"});
    then(mine);
    choose([]);
    steps.forEach(function (step) { step(); });
    moveEdge();
    assert(document.find("mine"), "the user's path stays, row " + row);
    expect(numbers(), ['2.000"'], "with the dragged path, row " + row);
});

// The art folds a row over.
["Horizontal", "Inclined"].forEach(function (way) {
    app.newDocument({});
    edge = document.path([[100, 100], [244, 100], [316, 100]]);
    then(function () { clickAndDrag(way + " Datum Dimension", [[100, 100], [244, 100], [316, 100], [170, 160]]); });
    then(function () { edge.setPoints([[100, 100], [388, 100], [172, 100]]); });
    expect(numbers(), ['1.000"', '4.000"'], way + " row, folded");
});

// A circle becomes too tight for the line that shows the length of its quarter, on whichever side that lies.
[[290, 210], [214, 286]].forEach(function (cursor) {
    app.newDocument({});
    var ring = circle(200, 300, 72);
    then(function () { clickAndDrag("Bezier Length Dimension", [[200, 228], [272, 300], cursor]); });
    then(function () { ring.scale(-0.25, 0.25); });
    expect(numbers(), ['0.393"'], "a quarter of a small circle");
});

// A tool changes a path of which a segment without length was clicked.
app.newDocument({});
edge = document.path([[100, 100], [244, 100], [244, 100], [244, 200], [172, 200]]);
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[100, 100], [244, 100], [170, 60]]); });
document.path([[50, 150], [50, 250]]);
app.tool("Extend");
app.click(180, 200);
then(function () { app.click(50, 220); });
then(function () { edge.scale(2, 1); });
expect(numbers(), ['4.000"'], "up to a double anchor");

// A curve becomes so thin that no line fits beside it, and gets its old shape back.
app.newDocument({});
ring = circle(200, 300, 80);
then(function () { clickAndDrag("Bezier Length Dimension", [[143.4, 356.6], [256.6, 356.6], [300, 420]], {control: true}); });
var whole = numbers();
then(function () { ring.scale(0.05, 0.16); });
assert(parseFloat(numbers()[0]) < 0.16 * parseFloat(whole[0]), "a thin curve shows " + numbers());
then(function () { ring.scale(1 / 0.05, 1 / 0.16); });
expect(numbers(), whole, "the curve as it was");

// All that a dimension measures is trimmed away.
app.newDocument({});
document.path([[100, 100], [400, 100]]);
document.path([[300, 50], [300, 150]]);
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[130, 100], [202, 100], [170, 60]]); });
app.tool("Trim");
then(function () { app.click(250, 100); });
expectLine([300, 100], [400, 100]);
expect(numbers(), [], "nothing is left to measure");

// A tool leaves a path as it was, and then its layer is locked for a while.
app.newDocument({});
ring = circle(200, 300, 72);
then(function () { draw("Diameter Dimension", [272, 300], [300, 220]); });
choose([]);
app.tool("Path Divider");
app.answer("OK");
then(function () { app.click(128, 300); });
app.tool("Selection");
then(function () { ring.layer.locked = true; });
then(function () { ring.layer.locked = false; });
then(function () { ring.scale(2, 2); });
expect(numbers(), ['Ø 4.000"'], "after a division at anchors that were there");

// A row ends in the filled circle of a label, which lies in a group of its own.
app.newDocument({});
document.path([[92, 100], [236, 100]]);
edge = document.path([[300, 200], [500, 200]]);
then(function () { draw("Datum Target", [400, 200], [388, 300]); });
document.find("Border").children.forEach(function (path) { path.style = {fill: {gray: 0}}; });
app.wait(2);
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[92, 100], [380, 310], [200, 400]]); });
['5.000"', '6.000"'].forEach(function (wanted) {
    then(function () { edge.move(72, 0); });
    expect(numbers(), ["1", wanted, "A"], "up to a label");
});

// A dimension measures a centre line that starts on another one, and all are moved at once.
app.newDocument({});
edge = document.path([[100, 100], [100, 200]]);
then(function () { draw("Center Line", [100, 100], [300, 100]); });
then(function () { draw("Center Line", [300, 100], [300, 244]); });
document.path([[400, 384], [500, 384]]);
then(function () { clickAndDrag("Vertical Dimension - by Points", [[300, 240], [400, 384], [550, 300]]); });
app.tool("Selection");
then(function () { app.command("select all"); });
then(function () { app.command("group"); });
then(function () { document.selected[0].move(10, 0); });
then(function () { edge.move(0, 72); });
assert(near(parseFloat(numbers()[0]), 1, 0.01), "at the end of two centre lines: " + numbers());

// After an undo or a redo markup waits for the next edit, whatever that is.
(function () {
    var edge = start([[100, 100], [244, 100]], [150, 100]);
    isolate(edge);
    choose(edge);
    then(function () { edge.scale(2, 1); });
    ["undo", "redo", "leave isolation"].forEach(function (command) { then(function () { app.command(command); }); });
    expect(numbers(), ['2.000"'], "redone");
    then(function () { document.path([[300, 500], [372, 500]]); });
    expect(numbers(), ['4.000"'], "after an edit of other art");
})();
(function () {
    var edge = start([[100, 100], [244, 100]], [150, 100]), tenth = layerAtOneToTen();
    document.current = tenth;
    then(function () { app.command("new layer"); });
    var inner = document.current;
    then(function () { edge.layer = inner; });
    then(function () { document.path([[300, 500], [372, 500]]); });
    then(function () { app.command("undo"); });
    then(function () { inner.art.place(3, tenth.art); });
    expect(numbers(), ['20.000"'], "in a sublayer that was moved after an undo");
})();
// Art that is as its dimension shows it has not changed, so a locked dimension layer costs no link.
(function () {
    var edge = start([[100, 100], [244, 100]], [150, 100]), layer = allMarkup()[0].layer;
    isolate(edge);
    choose(edge);
    then(function () { edge.scale(2, 1); });
    then(function () { app.command("leave isolation"); });
    then(function () { edge.move(0, 20); });
    ["undo", "undo"].forEach(function (command) { then(function () { app.command(command); }); });
    then(function () { layer.locked = true; });
    then(function () { layer.locked = false; });
    then(function () { edge.scale(1.5, 1); });
    expect(numbers(), ['3.000"'], "after two undos and a lock");
})();
