// The universal tool stands for the tool that suits what is under the cursor.

function offered(at, keys) {
    app.track(at[0], at[1], keys);
    return JSON.stringify(app.overlay);
}
function expectOffer(at, title, keys) {
    assert(offered(at, keys).indexOf('"' + title + '"') >= 0, title + " at " + at + ": " + JSON.stringify(app.overlay));
}

app.newDocument({});
circle(200, 150, 72, {fill: {gray: 0.1}});
document.path([[100, 400], [244, 400], [244, 300]]);
document.path([[400, 400], {x: 472, y: 300, out: [472, 260.235]}, {x: 400, y: 228, in: [439.765, 228], out: [390, 228]}, {x: 320, y: 100, in: [400, 100]}]);
app.tool("Universal Dimension");
expectOffer([50, 50], "Label");
expectOffer([272, 150], "Diameter Dimension");
expectOffer([220, 160], "Diameter Dimension");
expectOffer([200, 150], "Object Center");
expectOffer([451, 249], "Fillet Radius Dimension");
expectOffer([320, 100], "Bezier Curvature Dimension");

// The arrows step through the family, and the choice stays on art of the same kind.
expectOffer([272, 150], "Diameter Dimension");
app.key("right");
expectOffer([128, 150], "Radius Dimension");
app.press(128, 150);
app.drag(90, 100);
app.key("left");
app.release();
app.wait(2);
assert(/^Diameter Dimension/.test(document.selected[0].name), "a key in mid-drag switches the tool, and the markup stays selected");

// Markup is drawn again.
expectOffer([81, 100], "Dimension Redo");
app.press(81, 100);
app.drag(320, 60);
app.release();
expect(allMarkup().length, 1, "markup");
assert(allMarkup()[0].bounds[2] > 340, "the leader has moved");

// Every family in the order of the right arrow, and back again with the left one.
function stairs() {
    app.newDocument({});
    document.path([[100, 300], [172, 300], [172, 228], [316, 228], [316, 156]]);
    document.path([[100, 600], [316, 312]]);
    app.tool("Universal Dimension");
}
function rowsOf(way) { return [way + " Dimension - by Points", way + " Datum Dimension", way + " Chain Datum Dimension"]; }

stairs();
[
    [[130, 300], rowsOf("Horizontal")],
    [[172, 260], rowsOf("Vertical")],
    [[208, 456], rowsOf("Inclined")],
    [[50, 50], ["Label", "Datum Feature", "Datum Target", "Datum Flag", "Section Line"]]
].forEach(function (row) {
    row[1].forEach(function (title) {
        expectOffer(row[0], title);
        app.key("right");
    });
    row[1].slice().reverse().forEach(function (title) {
        app.key("left");
        expectOffer(row[0], title);
    });
});
expectOffer([130, 300], "Vertical Dimension - by Points", {option: true});
assert(!/Dimension/.test(offered([208, 456], {option: true})), "Option names no other inclined tool");

// It draws what the chosen tool would, whenever the arrow is pressed, and leaves no clicks behind in any tool.
var clicks = [[100, 300], [172, 228], [316, 156]], release = [280, 360];
function drawnBy(tool, points, keys) {
    stairs();
    then(function () { clickAndDrag(tool, points, keys); });
    return page();
}
rowsOf("Horizontal").forEach(function (title, arrows) {
    var wanted = drawnBy(title, clicks.concat([release]));
    ["before the clicks", "between the clicks", "in the drag"].forEach(function (when, moment) {
        function stepAt(now) { for (var i = 0; now === moment && i < arrows; ++i) app.key("right"); }
        stairs();
        app.track(130, 300);
        stepAt(0);
        app.click(100, 300);
        app.click(172, 228);
        app.track(50, 50);
        stepAt(1);
        app.press(316, 156);
        app.drag(release[0], release[1]);
        stepAt(2);
        then(function () { app.release(); });
        assert(page() === wanted, title + ", chosen " + when);
    });
});
[
    [[130, 300], [150, 340], 0, {}, "Horizontal Dimension - by Line"],
    [[172, 260], [120, 250], 2, {}, "Vertical Chain Datum Dimension"],
    [[208, 456], [248, 486], 1, {}, "Inclined Dimension - by Line"],
    [[400, 100], [450, 60], 0, {control: true}, "Label"],
    [[400, 100], [450, 60], 2, {}, "Datum Target"],
    [[400, 100], [550, 105], 4, {shift: true}, "Section Line"]
].forEach(function (row) {
    var wanted = drawnBy(row[4], row.slice(0, 2), row[3]);
    stairs();
    app.track(row[0][0], row[0][1]);
    for (var i = 0; i < row[2]; ++i) app.key("right");
    app.press(row[0][0], row[0][1], row[3]);
    app.drag(row[1][0], row[1][1], row[3]);
    then(function () { app.release(row[1][0], row[1][1], row[3]); });
    assert(page() === wanted, row[4]);
});

// A refusal ends the gesture, and the next move chooses afresh.
stairs();
app.track(130, 300);
app.click(172, 300);
app.click(316, 228);
app.press(100, 300);
app.drag(150, 380);
app.release();
assert(/cross over itself/.test(lastAlert()), lastAlert());
expectOffer([172, 260], "Vertical Dimension - by Points");

// Axonometric art is judged as it lies on its face, and hovering leaves the document alone.
var c = Math.sqrt(3) / 2;
function axoRowsOf(way) { return rowsOf(way + " Axonometric"); }

app.newDocument({});
draw("Axonometric Rectangle", [100, 100], [100 + 144 * c, 244]);
draw("Axonometric Rectangle", [400, 100], [400 + 100 * c, 200], {option: true});
draw("Axonometric Centered Ellipse", [200, 450], [200 + 72 * c, 558]);
var round = newArt();
round.style = {fill: {gray: 0.1}};
draw("Axonometric Centered Ellipse", [450, 450], [450 + 72 * c, 522]);
var oval = newArt().points[0], onRound = [round.points[0].x, round.points[0].y];
app.tool("Universal Dimension");
app.wait(2);
document.save("hovered.svg");
[
    [[100 + 72 * c, 136], axoRowsOf("Horizontal")],
    [[100, 130], axoRowsOf("Vertical")],
    [[400 - 20 * c, 110], axoRowsOf("Horizontal")],
    [onRound, ["Axonometric Diameter Dimension", "Axonometric Radius Dimension"]],
    [[200, 450], ["Axonometric Object Center", "Axonometric Object Center"]]
].forEach(function (row) {
    row[1].forEach(function (title) {
        expectOffer(row[0], title);
        app.key("right");
    });
});
assert(!/Dimension|Center/.test(offered([oval.x, oval.y])), "nothing suits an oval");
assert(!document.modified, "hovering has changed the document");
app.click(oval.x, oval.y);
app.track(100 + 72 * c, 136);
app.click(100, 100);
app.press(100 + 144 * c, 172);
app.drag(190, 100);
app.release();
expectValues(['2.000"'], "the true length of an edge");

// The members of a projected compound path lie on its face.
var edge = rectangle(500, 600, 600, 700), hole = circle(550, 650, 18);
then(function () { document.select(document.make("compound path", {items: [edge, hole]})); });
projectOnto("left");
app.tool("Universal Dimension");
expectOffer([(edge.points[0].x + edge.points[1].x) / 2, (edge.points[0].y + edge.points[1].y) / 2], axoRowsOf("Horizontal")[0]);
expectOffer([hole.points[0].x, hole.points[0].y], "Axonometric Diameter Dimension");
