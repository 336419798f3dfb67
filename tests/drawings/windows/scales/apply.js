// A scale is applied to the document or to one layer, with or without resizing, and every dimension is right afterwards.

var horizontal = "Horizontal Dimension - by Line", quarter = "1/4\" = 1'", eighth = "1/8\" = 1'";
var panel = scalePanel();

function choose(mode) {
    then(function () { panel.window.control(mode).click(); });
}

function questions(action) {
    var before = app.shown.length;
    action();
    return app.shown.length - before;
}

expect(panel.list.entries.length, 0, "scales without a document");
panel.apply.click();
panel.add.click();

// The whole document
app.newDocument({});
expect(panel.list.entries.length, 28, "built-in scales");
expect([panel.list.text, panel.upperList.enabled], ["1:1", false], "a new document");
applyScale(quarter);
var upper = document.path([[100, 100], [244, 100]]);
app.command("new layer");
var lower = document.path([[228, 300], [300, 300]]);
applyScale("1:1", "Cancel");
expect(lastAlert(), "Art can be resized to match the new scale.", "without markup");
draw(horizontal, [172, 100], [172, 60]);
draw(horizontal, [264, 300], [264, 340]);
app.wait(2);
expectTexts([['96.000"', 172, 60], ['48.000"', 264, 340]], "at a quarter inch");

applyScale(eighth, "Resize");
assert(/maintain values/.test(lastAlert()), "with markup the question tells what becomes of it");
expect([upper.bounds, lower.bounds], [[150, 150, 222, 150], [214, 250, 250, 250]], "halved about the centre of all art");
expectValues(['96.000"', '48.000"'], "resized");
expect(panel.window.control(eighth).text, eighth, "the scale of the document");

then(function () { app.command("undo"); });
expect(upper.bounds, [100, 100, 244, 100], "undone in one step");
expect(panel.list.text, quarter, "the list after undo");
then(function () { app.command("redo"); });
expect(panel.list.text, eighth, "the list after redo");
then(function () { app.command("undo"); });
then(function () { upper.move(10, 0); });
expectTexts([['96.000"', 182, 60], ['48.000"', 264, 340]], "drawn again after undo");

applyScale("1:2", "Do not resize");
expectTexts([['4.000"', 182, 60], ['2.000"', 264, 340]], "not resized");
applyScale("1:1", "Do not resize");
expect(questions(function () { applyScale('1" = 1"'); }), 0, "questions about the same factor");

// Layer by layer
choose("Layer-based");
expect([panel.upperList.enabled, panel.window.control("Scale calculator").enabled], [true, false], "by layers");
panel.upperList.choose(1);
assert(document.current.name === upper.layer.name, "the chosen layer becomes current");
applyScale("1:2", "Resize");
expect([upper.bounds, lower.bounds], [[146, 100, 218, 100], [228, 300, 300, 300]], "one layer resized");
expectValues(['2.000"', '1.000"'], "one layer resized");
expect(panel.upperList.entries, [lower.layer.name + ' @ 1" = 1"', upper.layer.name + " @ 1:2"], "layers");
then(function () { document.current = lower.layer; });
expect([panel.upperList.value, panel.list.text], [0, '1" = 1"'], "the panel follows the current layer");

choose("Document-based");
expectValues(['1.000"', '1.000"'], "layers of different scales fall back to full size");
then(function () { app.command("undo"); });
expect([panel.upperList.enabled, panel.upperList.entries[1]], [true, upper.layer.name + " @ 1:2"], "the mode undone");

// Each document has its own mode; without one the choice is for the next.
var first = document;
app.newDocument({});
expect([panel.upperList.enabled, panel.upperList.entries.length], [false, 1], "another document");
document.close();
first.close();
expect([panel.upperList.entries.length, panel.list.entries.length], [0, 0], "entries after closing");
choose("Layer-based");
app.newDocument({});
assert(panel.upperList.enabled, "new documents start as chosen");

// Locked art is resized too, and a guide across the page does not pull the centre away.
var locked = document.path([[100, 100], [244, 100]]), guide = document.path([[-20000, 300], [20000, 300]], {guide: true});
then(function () { draw(horizontal, [172, 100], [172, 60]); });
then(function () { locked.locked = true; });
applyScale("1:2", "Resize");
expect([locked.bounds, guide.bounds[1]], [[136, 100, 208, 100], 200], "locked art and guide");
applyScale("1:4", "Do not resize");
expectValues(['4.000"'], "of locked art");

// A document may have no layer but that of the dimensions.
then(function () { locked.layer.remove(); });
expect(questions(function () { applyScale("1:5"); }), 0, "questions without a layer to draw on");

// From full size to a site plan
app.newDocument({});
applyScale("100:1");
var site = rectangle(0, 0, 12500, 5000);
applyScale("1:100", "Resize");
expect(site.bounds, [6249.375, 2499.75, 6250.625, 2500.25], "ten thousand times smaller");

// The lists share a change of the height.
function layout() {
    return [panel.upperList, panel.list].map(function (list) { return list.frame[3] - list.frame[1]; })
        .concat([panel.list.frame[1], panel.apply.frame[1], panel.remove.frame[1]]);
}
var before = layout();
panel.window.resize(240, 313);
expect(layout().map(function (value, i) { return value - before[i]; }), [3, 4, 3, 7, 7], "7 pixels taller");
panel.window.resize(240, 306);
expect(layout(), before, "back again");

// Points of markup that lie on no art are resized with it: here the centres of holes, and what a label points at.
app.newDocument({});
[144, 288].forEach(function (x) { circle(x, 288, 36, {fill: null}); });
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[108, 288], [288, 288], [216, 400]]); });
then(function () { clickAndDrag("Horizontal Dimension - by Points", [[144, 288], [288, 288], [216, 200]]); });
then(function () { draw("Label", [216, 260], [240, 150]); });
function labelStart() {
    var leader = document.all({type: "path"}).filter(function (path) { return /Leader/.test(path.name); })[0].points[0];
    return [leader.x, leader.y];
}
applyScale("1:2", "Resize");
expectValues(["1", '2.000"', '2.500"'], "free points resized");
expect(labelStart(), [216, 274], "half as far from the centre of the art");
then(function () { document.select(allMarkup()); });
then(function () { allMarkup().forEach(function (markup) { markup.move(0, 5); }); });
expectValues(["1", '2.000"', '2.500"'], "resized and moved");

// So is a label that is no more than a text. It then goes along with the room that it stands in.
app.newDocument({});
var room = rectangle(100, 200, 388, 344), labels = ui.panel("Dovlabels");
labels.show();
// The last kind of line and the first shape are none.
[[200, 257], [15, 341]].forEach(function (place) { labels.control(place).click(); });
then(function () { draw("Label", [244, 200], [244, 260]); });
expect(allMarkup()[0].children.length, 1, "pieces of a bare text");
function placeInRoom() {
    var text = document.all({type: "text"})[0].bounds, box = room.bounds;
    return [0, 1].map(function (k) { return ((text[k] + text[k + 2]) / 2 - box[k]) / (box[k + 2] - box[k]); });
}
var place = placeInRoom();
applyScale("1:2", "Resize");
expect(placeInRoom(), place, "a bare text in a smaller room");
document.select([room].concat(allMarkup()));
then(function () { app.command("group"); });
then(function () { document.selected[0].scale(-1, 1); });
expect(placeInRoom(), [1 - place[0], place[1]], "a bare text in a mirrored room");
