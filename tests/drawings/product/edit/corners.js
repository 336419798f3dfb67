// Fillets, chamfers and profiles.

function anchors(path) {
    return path.points.map(function (point) { return [point.x, point.y]; });
}

function expectAnchors(path, wanted, what) {
    var found = anchors(path);
    assert(found.length === wanted.length && found.every(function (point, i) { return near(point, wanted[i]); }),
        what + ": " + JSON.stringify(found) + " instead of " + JSON.stringify(wanted));
}

/** Clicks both sides. With values it types them; without, it holds Option. */
function corner(tool, first, second, values, style) {
    app.tool(tool);
    app.click(first[0], first[1]);
    if (values) {
        app.answer(function (dialog) {
            if (style) {
                dialog.control([40, 110]).click();
                dialog.control([110, 110]).click();
                dialog.control("Notch:").type("1 pt\t");
            }
            Object.keys(values).forEach(function (label) { dialog.control(label).type(values[label] + " pt\t"); });
            if (style) dialog.control(style).click();
            dialog.control("OK").click();
        });
    }
    app.click(second[0], second[1], {option: !values});
}

function offsets(first, second) {
    return {"First click offset:": first, "Second click offset:": second};
}

function square(x, y, side) {
    return document.path([[x, y], [x + side, y], [x + side, y + side], [x, y + side]], {closed: true});
}

// Each style: its button, and its anchors from the corner along the first and the second side, for 20, 30 and 5.
var notch = [[20, 0], [20, 5], [15, 5]], twoNotches = notch.concat([[5, 25], [5, 30], [0, 30]]);
app.newDocument({width: 900, height: 560});
[
    [[40, 40], [[20, 0], [0, 30]]],
    [[110, 40], [[20, 0], [20, 30], [0, 30]]],
    [[40, 110], [[20, 0], [0, 30]]],
    [[110, 110], notch.concat([[0, 30]])],
    [[180, 110], twoNotches],
    [[250, 110], [[20, 0], [0, 30]]],
    [[320, 110], notch.concat([[0, 30]])],
    [[390, 110], twoNotches]
].forEach(function (row, style) {
    var x = 20 + 110 * style, values = offsets(20, 30), shape = row[1];
    values["Notch:"] = 5;
    function level(y) { return shape.map(function (p) { return [x + p[0], y + p[1]]; }); }
    function upright(y) { return shape.map(function (p) { return [x + p[1], y + p[0]]; }); }

    var path = document.path([[x + 80, 20], [x, 20], [x, 100]], {name: "mine"});
    corner("Corner Profile", [x + 50, 20], [x, 70], values, row[0]);
    expectAnchors(path, [[x + 80, 20]].concat(level(20), [[x, 100]]), style + " along the path");
    assert(path.selected && path.name === "mine", "the path is selected and keeps its name");

    path = document.path([[x + 80, 120], [x, 120], [x, 200]]);
    corner("Corner Profile", [x, 170], [x + 50, 120]);
    expectAnchors(path, [[x + 80, 120]].concat(upright(120).reverse(), [[x, 200]]), style + " against the path");

    path = square(x, 220, 80);
    corner("Corner Profile", [x, 270], [x + 50, 220]);
    var cut = upright(220), rest = [[x + 80, 220], [x + 80, 300], [x, 300]];
    expectAnchors(path, [cut.pop()].concat(rest, cut), style + " at the first anchor");
    assert(path.closed, "it stays closed");

    path = square(x, 320, 80);
    corner("Corner Profile", [x + 50, 320], [x, 370]);
    cut = level(320);
    expectAnchors(path, [cut.shift()].concat([[x + 80, 320], [x + 80, 400], [x, 400]], cut.reverse()),
        style + " at the first anchor, against the path");

    var first = document.path([[x - 10, 440], [x + 80, 440]], {width: 3}), second = document.path([[x, 520], [x, 425]]);
    corner("Corner Profile", [x + 50, 440], [x, 490]);
    expectAnchors(document.selected[0], [[x + 80, 440]].concat(level(440), [[x, 520]]), style + " of two paths");
    assert(!first.valid && !second.valid && document.selected[0].style.width === 3, "one path in the first's style");
});
assert(!app.shown.some(function (shown) { return shown.kind === "message"; }), "nothing was refused");
document.picture("profiles.png", {scale: 1.5});

// A fillet of the default radius is a quarter circle.
app.newDocument({});
var path = square(100, 100, 200);
corner("Fillet", [200, 100], [300, 200]);
expectAnchors(path, [[100, 100], [228, 100], [300, 172], [300, 300], [100, 300]], "fillet");
expect(path.points[1].out, [228 + 39.76, 100], "its handle");

// Curved sides, of one path and of two: an arch that ends on a line.
var arch = [{x: 100, y: 500, out: [100, 380]}, {x: 300, y: 500, "in": [300, 380]}];
path = document.path(arch, {closed: true});
corner("Fillet", [200, 410], [150, 500], {"Radius:": 20});
corner("Chamfer", [280, 500], [200, 410], offsets(30, 40));
expect(path.points.length, 5, "anchors of both");
expect(anchors(path)[2], [270, 500], "where the chamfer meets the line");
var wave = document.path([{x: 380, y: 380, out: [480, 420]}, {x: 480, y: 560, "in": [380, 520]}]);
document.path([[350, 470], [560, 470]]);
corner("Fillet", [540, 470], [480, 560]);
assert(!wave.valid && near(anchors(document.selected[0])[0], [560, 470]), "joined from the clicked arms");
document.picture("curved.png");

// Sizes are those in reality, and are checked before they are scaled.
setLayerScale(10);
path = square(400, 100, 100);
corner("Chamfer", [450, 100], [500, 150], offsets(300, 0.5));
expectAnchors(path, [[400, 100], [470, 100], [500, 100.1], [500, 200], [400, 200]], "at 1:10");

// Two paths on one face of the cube leave a path on that face, and on two faces a flat one.
["left", "right"].forEach(function (face) {
    app.newDocument({});
    var sides = [document.path([[100, 200], [244, 200]]), document.path([[244, 200], [244, 344]])];
    sides.forEach(function (side, i) {
        then(function () { document.select(side); });
        projectOnto(i ? face : "left");
    });
    var clicks = sides.map(function (side) { return [0, 1].map(function (i) { return (anchors(side)[0][i] + anchors(side)[1][i]) / 2; }); });
    corner("Chamfer", clicks[0], clicks[1], offsets(10, 10));
    expect((axoRecord(document.selected[0]) || {}).face, face === "left" ? "left" : undefined, "left and " + face);
});

// An upright line lies on both side faces.
[["left", -1], ["right", 1]].forEach(function (row) {
    app.newDocument({});
    var foot = [300 + row[1] * 50 * Math.sqrt(3), 350];
    draw("Axonometric Line", [300, 400], foot, {shift: true});
    draw("Axonometric Line", [100, 400], [100, 300], {shift: true});
    then(function () { document.selected[0].move(200, 0); });
    corner("Chamfer", [300, 350], [(300 + foot[0]) / 2, 375], offsets(10, 10));
    expect((axoRecord(newArt()) || {}).face, row[0], "upright and " + row[0]);
});

// A refusal leaves the page as it was, also where a path would first have been cut at its own crossing.
app.newDocument({});
square(100, 100, 50);
square(200, 100, 50);
document.path([[100, 300], [200, 300], [200, 330], [180, 330], [180, 250]]);
document.path([[300, 300], [400, 300], [350, 350]]);
document.path([[100, 600], [200, 600], {x: 250, y: 700, "in": [200, 650]}]);
document.text(300, 500, "Text");
then(function () { draw("Horizontal Dimension - by Line", [350, 300], [320, 200]); });
app.answer("OK");
corner("Fillet", [305, 497], [350, 300]);
assert(/Artwork must be clicked/.test(lastAlert()), "text has no sides");
corner("Chamfer", [125, 100], [125, 150], offsets(72, 72));
[
    ["Chamfer", [125, 100], [225, 100], /intersecting paths or corner/],
    ["Chamfer", [125, 100], [125, 150], /adjacent or intersecting/],
    ["Chamfer", [125, 100], [150, 125], /first distance is too large/],
    ["Chamfer", [120, 300], [180, 260], /second distance is too large/],
    ["Chamfer", [120, 300], [180, 320], /cannot be created from the clicked/],
    ["Corner Profile", [350, 300], [375, 325], /straight 90/],
    ["Corner Profile", [150, 600], [206.25, 631.25], /straight 90/],
    ["Fillet", [385, 200], [350, 300], /live dimensions/]
].forEach(function (row) {
    var before = page();
    corner(row[0], row[1], row[2]);
    assert(row[3].test(lastAlert()), lastAlert() + " instead of " + row[3]);
    assert(page() === before, "a refusal changes nothing");
});

// A drag, and a click beside the art, are no input; the next gesture starts afresh.
draw("Fillet", [125, 100], [150, 125]);
assert(/click on two lines/.test(lastAlert()), "a drag");
app.click(125, 100);
var alerts = app.shown.length;
app.click(20, 20);
assert(app.shown.length === alerts + 1 && /click on two lines/.test(lastAlert()), "a miss");

// Dimensions keep to their segments, whatever their numbers become.
app.newDocument({});
path = document.path([[100, 100], [244, 100], [244, 316], [100, 316]], {closed: true});
then(function () { draw("Horizontal Dimension - by Line", [172, 316], [172, 360]); });
then(function () { draw("Vertical Dimension - by Line", [244, 208], [300, 208]); });
then(function () { corner("Fillet", [200, 100], [244, 200], {"Radius:": 72}); });
expectTexts([['2.000"', 172, 360], ['2.000"', 300, 244]], "after a fillet");
then(function () { path.move(10, 0); });
expectTexts([['2.000"', 182, 360], ['2.000"', 310, 244]], "after a move");

app.newDocument({});
document.path([[50, 100], [316, 100]]);
document.path([[100, 244], [100, 50]]);
then(function () { draw("Horizontal Dimension - by Line", [183, 100], [183, 20]); });
then(function () { draw("Vertical Dimension - by Line", [100, 147], [20, 147]); });
then(function () { corner("Chamfer", [300, 100], [100, 230], offsets(72, 72)); });
expectTexts([['2.000"', 244, 20], ['1.000"', 20, 208]], "after two paths were joined");
