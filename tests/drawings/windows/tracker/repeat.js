// Copies in a grid and around a circle. The layer is at 1:2, so an inch is 36 points.

app.newDocument({});
setLayerScale(2);
var panel = ui.panel("Dovrepeat");
panel.show();
function at(x, y) { return panel.control([x, y + 4]); }
var fields = {rows: at(70, 30), rowSpace: at(190, 30), columns: at(70, 54), columnSpace: at(190, 54),
    count: at(90, 136), start: at(90, 160), end: at(200, 160), radius: at(90, 184)};
var grid = at(200, 80), around = at(200, 186);

var box = rectangle(290, 295, 310, 305);
expect([fields.rows.text, fields.radius.text, fields.end.text], ["0", '0.000"', "360.000°"], "at first");
then(function () { document.select(box); });

/** Each piece as the way from [300, 300] to its centre, and its width. */
function pieces() {
    return document.all({type: "path"}).map(function (path) {
        var b = path.bounds;
        return [(b[0] + b[2]) / 2 - 300, (b[1] + b[3]) / 2 - 300, b[2] - b[0]].map(function (n) { return Math.round(n) + 0; });
    }).sort().join(" ");
}

function expectPieces(edits, button, wanted, what) {
    var before = pieces();
    for (var name in edits) fields[name].type(edits[name]);
    then(function () { if (button) button.click(); });
    expect(pieces(), wanted ? wanted.sort().join(" ") : before, what);
    if (wanted) then(function () { app.command("undo"); });
    expect(pieces(), before, what + ", undone");
}

expectPieces({rows: "1", columns: "0"}, grid, null, "one piece");
expectPieces({rows: "2.7", rowSpace: "1", columns: "2", columnSpace: "2\r"}, null,
    [[0, 0, 20], [0, -36, 20], [0, -72, 20], [72, 0, 20], [72, -36, 20], [72, -72, 20]], "up and to the right");
expect(fields.rows.text, "3", "a whole number");
panel.control([9, 39]).click();
panel.control([5, 58]).click();
panel.control("Between:").choose("Edges");
expectPieces({rows: "2"}, grid, [[0, 0, 20], [0, 46, 20], [-92, 0, 20], [-92, 46, 20]], "edges, down and to the left");
expectPieces({rowSpace: "wide"}, grid, null, "an unreadable spacing");
expect(fields.rowSpace.text, "wide", "which stays");
expectPieces({rowSpace: "1", rows: "100000", columns: "100000"}, grid, null, "too many");

expectPieces({count: "4", radius: "2"}, around, [[0, 0, 20], [-72, -72, 10], [-144, 0, 20], [-72, 72, 10]], "a full turn");
expectPieces({count: "3", start: "270", end: "90\r"}, null, [[0, 0, 10], [-72, 72, 20], [0, 144, 10]], "exchanged angles");
expectPieces({start: "-90", end: "90"}, around, [[0, 0, 10], [72, -72, 20], [0, -144, 10]], "across the east");
expectPieces({start: "30", end: "390", count: "2"}, around, [[0, 0, 22], [-125, 72, 22]], "a full turn from 30°");
expectPieces({start: "0", end: "270", count: "2"}, around, [[0, 0, 20], [-72, 72, 10]], "more than half a turn");
panel.control("Rotate object").click();
expectPieces({end: "180", count: "3"}, around, [[0, 0, 20], [-72, -72, 20], [-144, 0, 20]], "not turned");
expectPieces({radius: "far\r"}, null, null, "Return on an unreadable radius");
expect(fields.radius.text, '0.000"', "which becomes 0");
expectPieces({count: "0.3", radius: "1"}, around, null, "no pieces");
expectPieces({count: "1e18"}, around, null, "too many");

// Several objects are one piece, with common bounds.
then(function () { document.select([box, rectangle(330, 295, 350, 305)]); });
expectPieces({rows: "1", columns: "2", columnSpace: "0"}, grid, [[0, 0, 20], [40, 0, 20], [-60, 0, 20], [-20, 0, 20]], "two");

app.restart();
panel = ui.panel("Dovrepeat");
panel.show();
expect([panel.control("Between:").text, panel.control("Rotate object").value], ["Edges", 0], "after a restart");
