// Where texts stand and what the ends of lines look like, as the keys of a drag and the panel choose it.

var panel = ui.panel("Radodedavuruz");
panel.show();

function pieces(name) { return allMarkup()[0].children.filter(function (piece) { return piece.name.indexOf(name) === 0; }); }
function text() { return document.all({type: "text"})[0]; }
function size(box) { return [box[2] - box[0], box[3] - box[1]]; }
function middle(box) { return [(box[0] + box[2]) / 2, (box[1] + box[3]) / 2]; }

/** Dimensions an edge of a new document, with one key typed during the drag. The key changes the style for good. */
function drawTyping(tool, edge, cursor, key, keys) {
    app.newDocument({});
    document.path(edge);
    app.tool(tool + " Dimension - by Line");
    app.press((edge[0][0] + edge[1][0]) / 2, (edge[0][1] + edge[1][1]) / 2, keys);
    app.drag(cursor[0], cursor[1], keys);
    if (key) app.key(key, keys);
    app.drag(cursor[0], cursor[1], keys);
    app.release(cursor[0], cursor[1], keys);
}

// All three edges are two inches long, so all texts have one size. Their dimensions have their middles at the cursor.
var level = [[100, 100], [244, 100]], upright = [[100, 100], [100, 244]], slanted = [[100, 300], [215.2, 213.6]];
panel.control([130, 281]).type("6 pt\t");
drawTyping("Horizontal", level, [172, 200]);
var width = size(text().bounds)[0], height = size(text().bounds)[1], away = 6 + height / 2;
var flat = [width, height], turned = [height, width], leaning = [0.8 * width + 0.6 * height, 0.6 * width + 0.8 * height];

// The key goes through the placements: how far the middle of the text lies from the line, and the size of its box.
[
    ["Horizontal", level, [172, 200], [[[0, -away], flat], [[0, 0], flat]]],
    ["Vertical", upright, [200, 172],
        [[[-away, 0], turned], [[away, 0], turned], [[0, 0], flat], [[0, 0], turned], [[0, 0], turned]]],
    ["Inclined", slanted, [217.6, 336.8], [[[0, 0], leaning], [[-0.6 * away, -0.8 * away], leaning], [[0, 0], flat]]]
].forEach(function (row) {
    row[3].forEach(function (wanted, step) {
        var what = row[0] + ", step " + step, cursor = row[2];
        drawTyping(row[0], row[1], cursor, "p");
        var place = [cursor[0] + wanted[0][0], cursor[1] + wanted[0][1]];
        expect(middle(text().bounds), place, "the place of the text, " + what);
        expect(size(text().bounds), wanted[1], "its box, " + what);
        app.tool("Selection");
        app.wait(2);
        then(function () { document.all({type: "path"}).pop().move(10, 20); });
        expect(middle(text().bounds), [place[0] + 10, place[1] + 20], "the place after a move, " + what);
    });
});

// With Option a tool draws the other kind, and the key steps the placement of that kind.
drawTyping("Horizontal", upright, [200, 172], "p", {option: true});
expect(middle(text().bounds), [200 - away, 172], "a vertical text by the horizontal tool");
drawTyping("Horizontal", level, [172, 200]);
expect(middle(text().bounds), [172, 200], "the horizontal placement stays");

// The terminators in the order of their key: anchors, whether closed, whether filled.
var hollow = [3, true, false], filled = [3, true, true], slash = [2, false], dot = [4, true, true], open = [3, false];
[hollow, filled, filled, slash, slash, dot, null, open].forEach(function (wanted, step) {
    drawTyping("Horizontal", level, [172, 200], "t");
    var ends = pieces("Terminator");
    expect(ends.length, wanted ? 2 : 0, "terminators at step " + step);
    ends.forEach(function (end) {
        expect([end.points.length, end.closed, !!end.style.fill].slice(0, wanted.length), wanted, "terminator at step " + step);
    });
});

// Without a line across the circle one arrow touches it, from the side of the text.
panel.control("Span circle").click();
panel.control([130, 370]).choose("After");
[["Diameter", 330, '2.000" Ø', 0], ["Radius", 230, '1.000" R', 2]].forEach(function (row) {
    app.newDocument({});
    circle(200, 300, 72);
    draw(row[0] + " Dimension", [200, 228], [row[1], 300]);
    expectValues([row[2]], "the symbol after the value");
    expect([allMarkup()[0].children.length, pieces("Terminator").length], [3, 1], "text, leader and arrow");
    expect(pieces("Terminator")[0].bounds[row[3]], 272, "the near end of the arrow");
});
