// Each document keeps the links of its own dimensions, also in its file.

var horizontal = "Horizontal Dimension - by Line";

function draft(x) {
    app.newDocument({});
    document.path([[x, 100], [x + 144, 100]], {name: "edge"});
    draw(horizontal, [x + 72, 100], [x + 72, 140]);
    app.wait(2);
    return document;
}

var first = draft(100), second = draft(200);
then(function () { app.document = first; });
then(function () { document.find("edge").move(0, 10); });
expectTexts([['2.000"', 172, 150]], "in the first document");
then(function () { app.document = second; });
expectTexts([['2.000"', 272, 140]], "in the second document");
then(function () { document.find("edge").move(0, 20); });
expectTexts([['2.000"', 272, 160]], "in the second document, edited");

// Copies arrive with their links, and leave those that are there alone.
then(function () { app.command("select all"); });
then(function () { app.command("copy"); });
then(function () { app.document = first; });
then(function () { app.command("paste in place"); });
then(function () { document.selected.filter(function (item) { return item.type === "path"; })[0].move(0, 100); });
expectTexts([['2.000"', 172, 150], ['2.000"', 272, 260]], "with a copy from the other document");
then(function () { document.all({name: "edge", type: "path"}).forEach(function (edge) { edge.move(5, 0); app.wait(2); }); });
expectTexts([['2.000"', 177, 150], ['2.000"', 277, 260]], "each with its own line");

// A dimension without its line measures none of the lines here, whatever identifiers they have.
then(function () { app.document = second; });
then(function () { draw(horizontal, [272, 120], [272, 200]); });
then(function () { document.select(dimensions().filter(function (each) { return each.bounds[3] > 200; })); });
then(function () { app.command("copy"); });
then(function () { app.document = first; });
then(function () { app.command("paste in place"); });
then(function () { document.selected[0].move(0, 100); });
expectTexts([['2.000"', 177, 150], ['2.000"', 277, 260], ['2.000"', 272, 300]], "with a dimension alone");
then(function () { app.command("delete"); });

document.save("linked.svg");
document.close();
app.open("linked.svg");
app.wait(2);
expectTexts([['2.000"', 177, 150], ['2.000"', 277, 260]], "reopened");
then(function () { document.find("edge").move(0, 10); });
expectTexts([['2.000"', 177, 150], ['2.000"', 277, 270]], "reopened and edited");

// The host may give a new document the handle of a closed one. Nothing of the old one comes along.
app.set({reuseDocumentHandles: true});
setLayerScale(2);
document.close();
draft(300);
then(function () { document.find("edge").move(0, 10); });
expectTexts([['2.000"', 372, 150]], "under the handle of a closed document");

// A later version may have drawn a kind of markup that this one does not know. It is left alone, also when the drawing is
// mirrored.
var recordKey = "XRYQIQvzQngnQvpg", jsonKey = "XRYQIQvzQngnWFBA", records = dimensions()[0].record(recordKey);
records[jsonKey] = records[jsonKey].replace(/("Glcr": ?)110/, "$1480");
dimensions()[0].record(recordKey, records);
document.save("later.svg");
document.close();
then(function () { app.open("later.svg"); });
then(function () { app.command("select all"); });
then(function () { app.command("transform", [-1, 0, 0, 1, 600, 0]); });
expectTexts([['2.000"', 228, 150]], "of an unknown kind, mirrored");
assert(/"Glcr": ?480/.test(dimensions()[0].record(recordKey)[jsonKey]), "it keeps its kind");

// A drawing may come with its counters at their end. Each line still has a dimension of its own, drawn or pasted, also
// after an undo to that end.
var drawing = draft(100), countersKey = rot13("KELDVDocDict"), counters = drawing.record(countersKey);
counters[rot13("KELDVDocNextMarkupID")] = counters[rot13("KELDVDocNextSourceID")] = 2147483647;
drawing.record(countersKey, counters);
app.newDocument({}).close();
app.document = drawing;
then(function () { document.find("edge").scale(2, 1); });
then(function () { app.command("undo"); });
document.path([[100, 200], [244, 200]], {name: "edge"});
then(function () { draw(horizontal, [172, 200], [172, 240]); });
app.tool("Selection");
["select all", "copy", "paste"].forEach(function (command) { then(function () { app.command(command); }); });
var edges = document.all({type: "path"}).filter(function (path) { return /^edge/.test(path.name); });
edges.forEach(function (edge, i) { then(function () { edge.scale(i + 1, 1); }); });
expectValues(['2.000"', '4.000"', '6.000"', '8.000"'], "with counters at their end");
