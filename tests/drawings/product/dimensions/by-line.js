// Dimensions of a clicked line: what they measure, where their lines run, what keys change, and what is refused.

var horizontal = "Horizontal Dimension - by Line", vertical = "Vertical Dimension - by Line",
    inclined = "Inclined Dimension - by Line";

/** The dimension drawn last: it alone is selected. */
function dimension() {
    var selected = document.selected;
    assert(selected.length === 1 && selected[0].type === "group", "one dimension is selected");
    return selected[0];
}

/** Draws a dimension in place of the last one. */
function measure(tool, from, to, keys) {
    document.selected.forEach(function (last) { last.remove(); });
    draw(tool, from, to, keys);
}

function text() { return dimension().children.filter(function (piece) { return piece.type === "text"; })[0]; }

function middle(item) { return [(item.bounds[0] + item.bounds[2]) / 2, (item.bounds[1] + item.bounds[3]) / 2]; }

/** Its paths of that name, lowest first, each as [start, end]. */
function pieces(name) {
    return dimension().children.reverse().filter(function (piece) {
        return piece.type === "path" && piece.name === name;
    }).map(function (piece) {
        return piece.points.map(function (point) { return [point.x, point.y]; });
    });
}

function expectPieces(name, wanted) {
    var found = pieces(name);
    expect(found.length, wanted.length, name + "s");
    wanted.forEach(function (line, i) {
        line.forEach(function (end, k) { if (end) expect(found[i][k], end, name + " " + i + ", end " + k); });
    });
}

/** The lines beyond the witness lines have no name. */
function unnamed() { return pieces(""); }

app.newDocument({width: 700, height: 700});
document.path([[100, 100], [388, 316]]);
document.select([]);

// The horizontal tool measures x. The line passes through the cursor, and the text interrupts it there.
measure(horizontal, [244, 208], [260, 400]);
assert(text().text === '4.000"', "four inches");
expect(middle(text()), [260, 400], "the text");
expectPieces("Witness line", [[[100, 104.5], [100, 409]], [[388, 320.5], [388, 409]]]);
expectPieces("Dimension line", [[null, [404, 400]], [[84, 400], null]]);
var gap = [pieces("Dimension line")[1][1][0], pieces("Dimension line")[0][0][0]];
expect(gap, [text().bounds[0] - 16, text().bounds[2] + 16], "the room for the text");
// The tips touch the witness lines.
expect([pieces("Terminator")[0][1], pieces("Terminator")[1][1]], [[100, 400], [388, 400]], "tips");
assert(dimension().name === horizontal && dimension().layer.name === "Dimension Layer", "name and layer");

// The vertical tool measures y; its text reads downwards.
measure(vertical, [244, 208], [60, 208]);
assert(text().text === '3.000"', "three inches");
expectPieces("Witness line", [[[95.5, 100], [51, 100]], [[383.5, 316], [51, 316]]]);
assert(text().bounds[3] - text().bounds[1] > 30, "upright text");

// The inclined tool measures along the line, also where its far end is pressed.
[[244, 208], [388, 316]].forEach(function (press) {
    measure(inclined, press, [274, 168]);
    assert(text().text === '5.000"', "five inches");
    expect(middle(text()), [274, 168], "the text");
    expectPieces("Witness line", [[[102.7, 96.4], [135.4, 52.8]], [[390.7, 312.4], [423.4, 268.8]]]);
});
measure(inclined, [244, 208], [214, 248]);
expectPieces("Witness line", [[[97.3, 103.6], [64.6, 147.2]], [[385.3, 319.6], [352.6, 363.2]]]);

// Shift: lines stand in whole steps of 36 points from the first point; halves go away from it.
[[125.9, 208], [126, 244], [-53.9, 64], [-54, 28]].forEach(function (pair) {
    measure(horizontal, [244, 208], [244, 100 + pair[0]], {shift: true});
    expect(middle(text())[1], pair[1], "snapped from " + pair[0]);
});
// Control: the text stays in the middle.
measure(horizontal, [244, 208], [330, 400], {control: true});
expect(middle(text()), [244, 400], "text in the middle");
measure(inclined, [244, 208], [274 + 80, 168 + 60], {control: true});
expect(middle(text()), [274, 168], "text in the middle");
// Option: the other direction, with the name of its tool.
measure(horizontal, [244, 208], [60, 208], {option: true});
assert(text().text === '3.000"' && dimension().name === vertical, "vertical");
measure(vertical, [244, 208], [244, 400], {option: true});
assert(text().text === '4.000"' && dimension().name === horizontal, "horizontal");

// A text beyond the witness lines has a line leading to it. On a short line the terminators stand outside.
measure(horizontal, [244, 208], [480, 400]);
expectPieces("Dimension line", [[[84, 400], [388, 400]]]);
expect(unnamed(), [[[388, 400], [text().bounds[0] - 16, 400]]], "to the text");
document.path([[500, 100], [536, 100]]);
measure(horizontal, [518, 100], [518, 150]);
expectPieces("Dimension line", []);
expect(unnamed(), [[[536, 150], [554, 150]], [[500, 150], [482, 150]]], "tails");
assert(pieces("Terminator")[0][0][0] < 500 && pieces("Terminator")[1][0][0] > 536, "terminators outside");

// Straight neighbours in the same direction are measured together; what bends or comes back is not.
document.path([[100, 600], [136, 600], [172, 600], {x: 244, y: 600, out: [250, 580]}, [280, 600], [260, 600]]);
measure(horizontal, [150, 600], [200, 650]);
assert(text().text === '2.000"', "three segments");
measure(horizontal, [270, 600], [270, 650]);
assert(text().text === '0.278"', "the way back");
// A path may start within an edge, as half a shaft does that was reflected and joined.
document.path([[600, 500], [600, 464], [680, 464], [680, 536], [600, 536]], {closed: true, fill: null});
[480, 520].forEach(function (y) {
    measure(vertical, [600, y], [560, 500]);
    assert(text().text === '1.000"', "both halves of an edge, pressed at " + y);
});

// Of a curve the chord counts, and the line still passes through the cursor.
document.path([{x: 500, y: 300, out: [500, 250]}, {x: 572, y: 300, in: [572, 250]}]);
measure(inclined, [503, 281], [536, 220]);
assert(text().text === '1.000"', "chord");
expect(pieces("Witness line"), [[[500, 295.5], [500, 211]], [[572, 295.5], [572, 211]]], "witness lines of the curve");

/** What the user is told after a drag that draws nothing. */
function refused(from, keys) {
    document.select([]);
    var before = document.dump(), told = app.shown.length;
    draw(horizontal, from, [from[0] + 20, from[1] + 60], keys);
    assert(document.dump() === before, "nothing was drawn or left behind");
    return app.shown.slice(told).map(function (alert) { return alert.texts.join(" "); }).join(", ");
}
var noArtwork = "Artwork must be clicked to use this tool.";
app.answer("OK", "OK");
assert(refused([600, 620]) === noArtwork, "empty place");
document.path([[600, 400], [680, 400], [680, 440], [600, 440]], {closed: true, fill: {gray: 0.5}});
assert(refused([640, 420]) === noArtwork, "inside of a shape");
assert(refused([500, 250]) === "This tool cannot be used on live dimensions or labels.", "a dimension");

// A segment without extent in the direction: a warning stands beside the cursor, until Option turns the direction.
document.select([]);
app.tool(horizontal);
app.press(680, 420);
app.drag(690, 420);
assert(app.overlay[app.overlay.length - 1].text ===
    "To use this tool on vertical paths, hold the option key while dragging.", "the warning");
app.release();
assert(document.selected.length === 0, "no dimension");
measure(horizontal, [680, 420], [690, 420], {option: true});
assert(text().text === '0.556"', "the vertical extent");
// With Option nothing is checked: a length of 0 stands where it was drawn.
measure(vertical, [680, 420], [680, 500], {option: true});
assert(text().text === '0.000"', "no extent");
expect(middle(text()), [680, 500], "its text");

// Lengths count in reality: 1 on this layer stands for 10.
app.tool("Selection");
app.newDocument({});
document.current.art.record("XRYQIYnlreQvpg", {XRYQIYnlreFpnyr: '{"SebzIny": 1, "GbIny": 10}'});
document.path([[100, 100], [388, 316]]);
draw(inclined, [244, 208], [274, 168]);
assert(text().text === '50.000"', "at 1:10");
