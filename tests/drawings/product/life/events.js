// What the plug-in does around the host's news of documents, tools and the selection.

var horizontal = "Horizontal Dimension - by Line";

function layerNames() {
    return document.layers.map(function (layer) { return layer.name; }).join();
}

function expectCurrent(name, when) {
    app.wait(0.1);
    assert(document.current.name === name, when + " the current layer is " + document.current.name);
}

function newPlan() {
    app.newDocument({});
    document.current.name = "Plan";
}

// Nothing is measured again while the user types. The next edit with another tool catches up.
newPlan();
var edge = document.path([[100, 100], [244, 100]]), other = document.path([[100, 400], [172, 400]]);
then(function () { draw(horizontal, [172, 100], [172, 140]); });
app.tool("Type");
then(function () { edge.setPoints([[100, 100], [316, 100]]); });
expectTexts([['2.000"', 172, 140]], "while typing");
app.tool("Selection");
then(function () { document.select(other); });
expectTexts([['3.000"', 208, 140]], "after typing");

// An undo draws nothing, or there would be nothing left to redo. The tracker follows all the same.
var tracker = trackerPanel();
function expectWidth(text, when) {
    assert(tracker.readout().split("|")[2] === text, "the tracker " + when + ": " + tracker.readout());
}
then(function () { document.select(edge); });
then(function () { edge.setPoints([[100, 100], [388, 100]]); });
then(function () { app.command("undo"); });
expectTexts([['3.000"', 208, 140]], "after the undo");
expectWidth('3.000"', "after the undo");
then(function () { app.command("redo"); });
expectTexts([['4.000"', 244, 140]], "after the redo");
expectWidth('4.000"', "after the redo");

// While a key lends the mouse to the host, and when the tool is put away, the tracker shows the selection.
function trackerX() {
    // It reads the selection three ticks later.
    app.wait(0.1);
    return tracker.readout().split("|")[0];
}
var ofSelection = trackerX();
app.tool("Dov Rectangle");
app.track(540, 500);
var ofCursor = trackerX();
assert(ofCursor !== ofSelection, "the tracker follows the cursor");
["command", "space"].forEach(function (key) {
    app.suspend(key);
    assert(trackerX() === ofSelection, "with " + key + " held: " + trackerX());
    app.resume(key);
    assert(trackerX() === ofCursor, "with " + key + " let go: " + trackerX());
});
app.tool("Selection");
assert(trackerX() === ofSelection, "without the tool: " + trackerX());

// A dimension tool that stays chosen gets its layer in every document that comes to the front.
var first = document;
app.tool("Selection");
newPlan();
var second = document;
app.document = first;
app.tool(horizontal);
app.document = second;
assert(layerNames() === "Dimension Layer,Plan", "layers of the second document: " + layerNames());
expectCurrent("Plan", "in the second document");

// A document that was saved on its dimension layer opens on another one, unless it has no other.
app.tool("Selection");
function reopen() {
    document.save("events.svg");
    document.close();
    app.open("events.svg");
}
document.current = document.layer("Dimension Layer");
reopen();
expectCurrent("Plan", "after opening");
document.layer("Plan").remove();
reopen();
expectCurrent("Dimension Layer", "with one layer");

// The grid draws new art to its lines, but not the clicks that measure or edit what is there.
newPlan();
document.path([[103, 103], [247, 103]]);
document.grid = {shown: true, snap: true, spacing: 50, subdivisions: 1};
then(function () { draw(horizontal, [175, 103], [175, 143]); });
expectTexts([['2.000"', 175, 143]], "beside the grid");
draw("Dov Rectangle", [104, 304], [196, 396]);
expect(newArt().bounds, [100, 300, 200, 400], "a rectangle on the grid");

// Jitter is counted in pixels of the view: half a point is a drag at 400 %.
newPlan();
document.zoom = 4;
var middle = document.fromView(document.view.width / 2, document.view.height / 2);
function asksForSize(step) {
    var asked = false;
    app.press(middle[0], middle[1]);
    app.drag(middle[0] + step, middle[1] + step);
    if (step < 0.5) app.answer(function (dialog) { asked = true; dialog.close(); });
    app.release();
    return asked;
}
assert(asksForSize(0.45), "less than 2 pixels are a click");
asksForSize(0.55);
expect(document.all({type: "path"}).length, 1, "rectangles of 2 pixels");
