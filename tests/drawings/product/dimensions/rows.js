// Dimensions of several clicks: from a datum, by points and as a chain.

var datum = "Horizontal Datum Dimension", byPoints = "Horizontal Dimension - by Points",
    chain = "Horizontal Chain Datum Dimension", inclinedDatum = "Inclined Datum Dimension",
    inclinedByPoints = "Inclined Dimension - by Points", inclinedChain = "Inclined Chain Datum Dimension";
var stairs, slope;

/** A new page. The slope rises by 3 in 4, and has a corner that lies 50 beside its course. */
function begin() {
    app.tool("Selection");
    app.newDocument({width: 900, height: 700});
    stairs = document.path([[100, 300], [244, 300], [244, 228], [460, 228], [460, 156], [604, 156]]);
    slope = document.path([[400, 650], [515.2, 563.6], [688, 434], [658, 394]]);
    document.select([]);
}

function measure(tool, points, keys) {
    begin();
    then(function () { clickAndDrag(tool, points, keys); });
}

/** In the order of drawing. */
function texts() { return document.all({type: "text"}).reverse(); }
function shown() { return texts().map(function (text) { return text.text; }).join(" "); }
function expectShown(wanted, when) { assert(shown() === wanted, when + ": " + shown() + " instead of " + wanted); }

function expectMiddles(wanted, when) {
    expect(texts().length, wanted.length, "texts, " + when);
    texts().forEach(function (text, i) {
        var box = text.bounds;
        expect([(box[0] + box[2]) / 2, (box[1] + box[3]) / 2], wanted[i], "text " + i + ", " + when);
    });
}

/** How many ends of dimension lines lie at the point. */
function lineEnds(at) {
    return document.all({name: "Dimension line"}).filter(function (line) {
        return line.points.some(function (point) { return near([point.x, point.y], at); });
    }).length;
}

function edit(change) {
    app.tool("Selection");
    then(function () { document.select([]); });
    then(change);
}

var row = [[100, 300], [244, 228], [460, 156]];

// From a datum the lines are stacked 36 apart. The cursor stands at a quarter of the row, and so does every text.
measure(datum, row.concat([[190, 350]]));
expectShown('2.000" 5.000"', "from a datum");
expectMiddles([[136, 350], [190, 386]], "from a datum");
expectLine([244, 232.5], [244, 359]);
expectLine([460, 160.5], [460, 395]);
expect([lineEnds([260, 350]), lineEnds([84, 386]), lineEnds([476, 386])], [1, 1, 1], "all ends run on");
expect(allMarkup()[0].children.length, 2, "a group for each piece");
measure(datum, row.concat([[190, 100]]), {shift: true, control: true});
expectMiddles([[172, 84], [280, 48]], "snapped above the datum, and centred");
measure(datum, row.concat([[700, 300]]));
expectMiddles([[244, 300], [460, 264]], "level with the datum, and beyond the row");
measure(datum, [[100, 300], [244, 228], [400, 350]]);
expectMiddles([[400, 350]], "a single text follows the cursor");

// By points all pieces share a line, and only its outer ends run on.
measure(byPoints, row.concat([[604, 156], [352, 350]]));
expectShown('2.000" 3.000" 2.000"', "by points");
expectMiddles([[172, 350], [352, 350], [532, 350]], "by points");
expect([[84, 350], [244, 350], [460, 350], [620, 350]].map(lineEnds), [1, 2, 2, 1], "the ends of the pieces");
measure(byPoints, [[100, 301], [244, 228], [172, 350]], {shift: true});
expectMiddles([[172, 337]], "snapped from the click");
measure("Vertical Dimension - by Points", row.concat([[650, 228]]));
expectMiddles([[650, 264], [650, 192]], "vertical");

// Inclined rows measure between their witness lines, also to a point beside the row. One step to the right of the slope
// is (0.6, 0.8).
var sloped = [[400, 650], [515.2, 563.6], [658, 394]];
measure(inclinedByPoints, sloped.concat([[544 + 24, 542 + 32]]));
expectShown('2.000" 3.000"', "inclined by points");
expectMiddles([[457.6 + 24, 606.8 + 32], [601.6 + 24, 498.8 + 32]], "inclined by points");
// The last point lies nearer to the line than half a snap step, and on its other side.
measure(inclinedByPoints, [sloped[0], sloped[1], sloped[2], [544 - 24, 542 - 32]], {shift: true});
expectMiddles([[457.6 - 21.6, 606.8 - 28.8], [601.6 - 21.6, 498.8 - 28.8]], "snapped");
measure(inclinedDatum, sloped.concat([[544 - 48, 542 - 64]]));
expectShown('2.000" 5.000"', "inclined from a datum");
expectMiddles([[457.6 - 48, 606.8 - 64], [544 - 69.6, 542 - 92.8]], "inclined from a datum");

// They turn with their art, keep their distance, and stay on their side.
[inclinedDatum, inclinedByPoints, inclinedChain].forEach(function (tool) {
    [[-48, -64], [48, 64]].forEach(function (way) {
        [30, 90].forEach(function (degrees) {
            function witnessEnds() {
                return document.all({type: "path"}).filter(function (path) {
                    return path.points.length === 2 && near([path.points[0].x, path.points[0].y], [400, 650], 4.6) &&
                        near(path.length, 84.5);
                }).map(function (path) { return [path.points[1].x, path.points[1].y]; });
            }
            measure(tool, sloped.concat([[544 + way[0], 542 + way[1]]]));
            var before = shown(), marker = document.path([witnessEnds()[0], [0, 0]]);
            marker.rotate(degrees, 400, 650);
            edit(function () { slope.rotate(degrees, 400, 650); });
            var when = tool + " at " + way + " turned by " + degrees;
            expectShown(before, when);
            expect(witnessEnds()[0] || [], [marker.points[0].x, marker.points[0].y], when);
        });
    });
});

// A chain has a witness line and a text for each click. The texts begin 16 beyond their lines, and float by 4.5.
measure(chain, row.concat([[300, 250]]));
expectShown('0.000" 2.000" 5.000"', "a chain");
expectLine([100, 295.5], [100, 241]);
expectLine([244, 232.5], [244, 259]);
expect(texts()[0].bounds.slice(2), [95.5, 225], "a text above the line");
expect([texts()[1].bounds[2], texts()[1].bounds[1]], [239.5, 275], "a text below it");
expect(allMarkup()[0].children.length, 6, "no line and no terminators");
measure(chain, row.concat([[300, 250]]), {option: true});
assert(allMarkup()[0].name === "Vertical Chain Datum Dimension", "Option draws the other direction");
expectShown('0.000" 1.000" 2.000"', "a vertical chain");
expect([texts()[0].bounds[0], texts()[0].bounds[3]], [325, 295.5], "a text right of the line");
expect(texts()[2].bounds.slice(2), [275, 151.5], "a text left of it");
// The last click lies on the dimension line.
measure(inclinedChain, sloped.concat([[544 - 30, 542 - 40]]));
expectShown('0.000" 2.000" 5.000"', "an inclined chain");
expectLine([400 - 2.7, 650 - 3.6], [400 - 35.4, 650 - 47.2]);
expectLine([658 + 2.7, 394 + 3.6], [658 + 5.4, 394 + 7.2]);

// A single click measures its segment.
measure(datum, [[300, 228], [300, 100]]);
assert(allMarkup()[0].name === "Horizontal Dimension - by Line" && shown() === '3.000"', "by line");
measure(byPoints, [[244, 260], [150, 260]], {option: true});
assert(allMarkup()[0].name === "Vertical Dimension - by Line" && shown() === '1.000"', "by line, with Option");
measure(chain, [[300, 228], [300, 100]]);
expectShown('0.000" 3.000"', "the chain of a segment");

// Each piece takes a letter, also when another tool draws it, and keeps it.
begin();
app.tool(chain);
app.click(100, 300);
app.click(244, 228);
app.press(460, 156);
app.drag(300, 400);
app.key("f");
app.release(300, 401);
clickAndDrag(datum, [[200, 300], [300, 228], [500, 156], [700, 200]], {option: true});
clickAndDrag(byPoints, [[480, 156], [480, 100]]);
clickAndDrag(inclinedByPoints, sloped.concat([[568, 574]]));
expectShown("A B C D E F G H", "letters");
edit(function () { stairs.move(10, 0); });
expectShown("A B C D E F G H", "letters after a move");
app.tool(datum);
app.press(150, 300);
app.drag(150, 500);
assert(/I$/.test(shown()), "no letter was skipped: " + shown());
app.key("f", {shift: true});
app.release(150, 501);

// When the user edits one text, all pieces keep theirs.
[[datum, '2.000" about 5'], [chain, '0.000" about 5 5.000"']].forEach(function (test) {
    measure(test[0], row.concat([[190, 350]]));
    edit(function () { texts()[1].text = "about 5"; });
    edit(function () { stairs.scale(2, 1, 100, 300); });
    expectShown(test[1], test[0] + ", edited");
    expectLine([388, 232.5], [388, 359]);
});

// Two clicks that hit the same upright edge follow it all the same.
measure(datum, [[100, 300], [243, 280], [245, 250], [190, 350]]);
edit(function () { stairs.scale(2, 1, 100, 300); });
expectShown('4.000" 4.000"', "level clicks");

// A row between free points goes where the user moves it. One that measures art takes only its line along.
measure(inclinedByPoints, [[100, 600], [157.6, 556.8], [272.8, 470.4], [186.4 + 24, 535.2 + 32]]);
edit(function () { allMarkup()[0].move(10, 20); });
expectMiddles([[128.8 + 34, 578.4 + 52], [215.2 + 34, 513.6 + 52]], "free points, moved");
measure(byPoints, row.concat([[280, 350]]));
edit(function () { allMarkup()[0].move(0, 20); });
expectLine([460, 160.5], [460, 379]);

// Refusals
function expectRefusal(tool, points, message, keys) {
    var alerts = app.shown.length, count = allMarkup().length;
    clickAndDrag(tool, points, keys);
    expect([allMarkup().length, app.shown.length], [count, alerts + (message ? 1 : 0)], tool + " at " + points);
    assert(!message || lastAlert() === message, lastAlert());
}
measure(datum, row.concat([[190, 350]]));
app.command("new layer");
document.current.art.record("XRYQIYnlreQvpg", {XRYQIYnlreFpnyr: '{"SebzIny": 1, "GbIny": 10}'});
document.path([[700, 100], [772, 100]]);
app.command("new layer");
var crossover = "A dimension cannot be constructed when the dimension line would cross over itself.";
[datum, byPoints, chain, inclinedDatum, inclinedByPoints, inclinedChain].forEach(function (tool) {
    expectRefusal(tool, [[150, 300], [600, 156], [350, 228], [300, 50]], crossover);
    expectRefusal(tool, [[150, 300], [460, 300], [300, 50]], "This tool cannot be used on live dimensions or labels.");
    expectRefusal(tool, [[150, 300], [700, 100], [300, 50]], "Dimensions cannot be constructed across multiple scales.");
});
expectRefusal(datum, [[150, 300], [600, 156], [350, 228], [300, 50]], "", {option: true});
expectRefusal(chain, [[50, 50], [80, 80]], "To use this tool, click at least two points and drag.");
expectRefusal(inclinedDatum, [[50, 50], [80, 80]], "");
app.tool("Vertical Chain Datum Dimension");
app.click(300, 228);
app.press(400, 228);
app.drag(400, 200);
assert(app.overlay[app.overlay.length - 1].text ===
    "To use this tool on horizontal paths, hold the option key while dragging.", "the warning");
app.release();
expect(allMarkup().length, 1, "nothing to measure");
clickAndDrag(byPoints, [[700, 100], [772, 100], [736, 50]]);
assert(/10.000"$/.test(shown()), "at 1:10: " + shown());

// A row on an edge that is turned upright has nothing to measure, whatever rounding leaves, and waits with its numbers.
["by Points", "Datum", "Chain Datum"].forEach(function (form) {
    [100, 60].forEach(function (y) {
        app.newDocument({});
        document.path([[100, 100], [200, 100], [300, 100]]);
        var tool = form === "by Points" ? "Horizontal Dimension - by Points" : "Horizontal " + form + " Dimension";
        // The first click may also lie on no art.
        then(function () { clickAndDrag(tool, [[100, y], [200, y], [300, y], [200, 30]]); });
        function texts() { return document.all({type: "text"}).map(function (item) { return item.text; }).sort(); }
        var drawn = texts();
        then(function () { app.command("select all"); });
        then(function () { app.command("group"); });
        var drawing = document.selected[0];
        then(function () { drawing.rotate(90, 200, 200); });
        expect(texts(), drawn, tool + " at " + y + ", turned upright");
    });
});
