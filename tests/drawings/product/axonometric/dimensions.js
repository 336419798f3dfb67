// Dimensions on the faces of the isometric view: rows of several points, the keys, round art, and what is refused.

var c = Math.sqrt(3) / 2;
var faces = {
    left: {across: [-c, -0.5], up: [0, -1], keys: {}},
    right: {across: [c, -0.5], up: [0, -1], keys: {control: true}},
    top: {across: [-c, -0.5], up: [c, -0.5], keys: {option: true}}};
var face;
function at(across, up) { return [0, 1].map(function (i) { return [300, 400][i] + face.across[i] * across + face.up[i] * up; }); }
function shape(tool, from, to) {
    then(function () { draw("Axonometric " + tool, from, to, face.keys); });
    return newArt();
}
function mark(tool, points, keys) {
    then(function () { clickAndDrag(tool, points, keys); });
    return allMarkup()[0];
}
function undo() { then(function () { app.command("undo"); }); }
function middle(art) { return [0, 1].map(function (i) { return (art.bounds[i] + art.bounds[i + 2]) / 2; }); }

/** How far the point is from the nearest straight line of the page, or from where that would go on. */
function offLines(point, direction) {
    return Math.min.apply(null, document.all({type: "path"}).filter(function (path) { return path.points.length === 2; }).map(function (path) {
        return Math.max.apply(null, path.points.map(function (end) {
            return Math.abs((end.x - point[0]) * direction[1] - (end.y - point[1]) * direction[0]);
        }));
    }));
}

/** Moves the art there and back, which draws its markup twice. */
function expectSameAfterRedraw(art, what) {
    var before = allMarkup()[0], box = before.bounds;
    app.tool("Selection");
    then(function () { art.move(7, 3); });
    then(function () { art.move(-7, -3); });
    assert(allMarkup()[0] !== before && near(allMarkup()[0].bounds, box, 0.05), what + " moved from " + box + " to " + allMarkup()[0].bounds);
}

function clear() {
    app.tool("Selection");
    then(function () { document.select(allMarkup()); app.command("delete"); });
}

var forms = [["Dimension - by Points", ['1.000"', '2.000"']], ["Datum Dimension", ['1.000"', '3.000"']],
    ["Chain Datum Dimension", ['0.000"', '1.000"', '3.000"']]];

Object.keys(faces).forEach(function (name) {
    face = faces[name];
    app.newDocument({});
    var wall = shape("Rectangle", at(0, 0), at(216, 216));
    var rows = {Horizontal: [at(0, 0), at(72, 0), at(216, 0), at(100, -50)], Vertical: [at(0, 0), at(0, 72), at(0, 216), at(-50, 100)]};
    forms.forEach(function (form) {
        Object.keys(rows).forEach(function (way) {
            var tool = way + " Axonometric " + form[0], what = name + " face, " + tool, points = rows[way];
            var markup = mark(tool, points), drawn = page();
            expectValues(form[1], what);
            expect([markup.name, axoRecord(markup).face], [tool, name], what);
            if (form === forms[0]) expect(offLines(points[3], way === "Horizontal" ? face.across : face.up), 0, what + ", line through the cursor");
            undo();
            mark((way === "Horizontal" ? "Vertical" : "Horizontal") + " Axonometric " + form[0], points, {option: true});
            assert(page() === drawn, what + " is what the other tool draws with Option");
            expectSameAfterRedraw(wall, what);
            expectValues(form[1], what + ", drawn again");
            clear();
        });

        // One click stands for the ends of its segment.
        mark("Horizontal Axonometric " + form[0], [at(100, 0), at(100, -50)]);
        expectValues(form === forms[2] ? ['0.000"', '3.000"'] : ['3.000"'], name + " face, one click of " + form[0]);
        clear();
    });
    mark("Horizontal Axonometric Dimension - by Points", rows.Horizontal, {shift: true, control: true});
    expectSameAfterRedraw(wall, name + " face, a snapped line");

    app.newDocument({});
    var ring = shape("Ellipse", at(0, 0), at(144, 144)), gesture = [at(144, 72), at(200, 150)];
    [["Diameter", {}, "Diameter"], ["Radius", {shift: true}, "Radius"], ["Diameter", {option: true}, "Radius"],
     ["Radius", {option: true, control: true}, "Diameter"]].forEach(function (row) {
        var markup = mark("Axonometric " + row[0] + " Dimension", gesture, row[1]), what = name + " face, " + JSON.stringify(row);
        expectValues([row[2] === "Radius" ? 'R 1.000"' : 'Ø 2.000"'], what);
        expect([markup.name, axoRecord(markup).face], ["Axonometric " + row[2] + " Dimension", name], what);
        // The record keeps the cursor as it was, not where Shift put it.
        if (!row[1].shift) expectSameAfterRedraw(ring, what);
        clear();
    });
    var turned = circle(300, 400, 72);
    then(function () { turned.rotate(22.5); });
    then(function () { document.select(turned); });
    projectOnto(name);
    var anchor = turned.points[0];
    mark("Axonometric Diameter Dimension", [[anchor.x, anchor.y], [100, 100]]);
    expectValues(['Ø 2.000"'], name + " face, a turned circle");
    clear();
    turned.remove();
    expect(middle(mark("Axonometric Object Center", gesture)), at(72, 72), name + " face, centre mark");
    expect([offLines(at(72, 72), face.across), offLines(at(72, 72), face.up)], [0, 0], name + " face, arms of the centre mark");
    expectSameAfterRedraw(ring, name + " face, centre mark");
});

// The body of a cylinder lies over half the rim of its end, and shows half the rim of the other one.
app.newDocument({});
var cylinder = drawTyped("Axonometric Cylinder", [300, 400], {"Width:": 72, "Height:": 72, "Length:": 144, "Face:": "Left"});
function partOf(cylinder, name) { return cylinder.children.filter(function (path) { return path.name === name; })[0]; }
var end = partOf(cylinder, "Cylinder face"), body = partOf(cylinder, "Cylinder body");
body.points.forEach(function (point) {
    mark("Axonometric Diameter Dimension", [[point.x, point.y], [100, 100]]);
    expectValues(['Ø 1.000"'], "either rim at " + [point.x, point.y]);
    expectSameAfterRedraw(cylinder, "on the rim at " + [point.x, point.y]);
    clear();
});
end.points.forEach(function (point) {
    var rim = [[point.x, point.y], [100, 100]];
    mark("Axonometric Diameter Dimension", rim);
    expectValues(['Ø 1.000"'], "the rim at " + rim[0]);
    clear();
    expect(middle(mark("Axonometric Object Center", rim)), middle(end), "centre mark by the rim at " + rim[0]);
    clear();
    app.tool("Universal Dimension");
    app.track(point.x, point.y);
    assert(/Axonometric Diameter Dimension/.test(JSON.stringify(app.overlay)), "the universal tool offers the diameter at " + rim[0]);
});

// What lies over a circle gives way to it, and nothing else counts as one.
app.newDocument({});
face = faces.left;
var porthole = shape("Ellipse", at(0, 0), at(144, 144)), rounded = drawTyped("Axonometric Rounded Rectangle", [500, 600],
    {"Width:": 216, "Height:": 144, "Radius:": 36, "Left": true}).points, outermost = porthole.points[0];
mark("Axonometric Object Center", [[outermost.x, outermost.y], [100, 100]]);
document.path([[outermost.x - 30, outermost.y - 10], [outermost.x + 30, outermost.y + 10]]);
mark("Axonometric Diameter Dimension", [[outermost.x, outermost.y], [100, 100]]);
expectValues(['Ø 2.000"'], "a circle under a line and its centre mark");
rounded.forEach(function (point) {
    mark("Axonometric Radius Dimension", [[point.x, point.y], [100, 100]]);
    assert(/only be placed on circles/.test(lastAlert()), "a rounded corner: " + lastAlert());
});
expectValues(['Ø 2.000"'], "none for the rounded corners");
clear();

// With Shift a centre line takes the nearest axis, and keeps its length.
face = faces.left;
app.newDocument({});
var wall = shape("Rectangle", at(0, 0), at(216, 216));
[[[380, 340], "right", [300 + 50 * c, 375]], [[220, 340], "left", [300 - 50 * c, 375]], [[328, 496], "top", [300, 450]]].forEach(function (row) {
    var line = mark("Axonometric Center Line", [at(0, 0), row[0]], {shift: true});
    expect([axoRecord(line).face, middle(line)], [row[1], row[2]], "centre line to " + row[0]);
    expectSameAfterRedraw(wall, "centre line to " + row[0]);
    expect(axoRecord(allMarkup()[0]).face, row[1], "its face");
    clear();
});
assert(!axoRecord(mark("Axonometric Center Line", [at(0, 0), [380, 340]])), "without Shift it is flat");
clear();

// Flat art gets flat markup from the tools for circles.
circle(500, 600, 36);
["Diameter Dimension", "Object Center"].forEach(function (tool) {
    assert(!axoRecord(mark("Axonometric " + tool, [[536, 600], [580, 560]])), tool + " of a flat circle");
    expectValues(['Ø 1.000"'], tool);
});
clear();

// The members of a projected plate lie on its face. A label tells the size of the plate as it is when flat.
function expectOnPlate(name) {
    app.newDocument({});
    var edge = rectangle(300, 400, 516, 544), hole = circle(372, 472, 18);
    then(function () { document.select(document.make("compound path", {items: [edge, hole]})); });
    projectOnto(name);
    var corners = edge.points.map(function (point) { return [point.x, point.y]; }), right = [hole.points[0].x, hole.points[0].y];
    function between(i) { return [0, 1].map(function (k) { return (corners[i][k] + corners[i + 1][k]) / 2; }); }
    [["Horizontal Axonometric Dimension - by Line", between(0), '3.000"'],
     ["Vertical Axonometric Dimension - by Line", between(1), '2.000"'],
     ["Axonometric Diameter Dimension", right, 'Ø 0.500"']
    ].forEach(function (row) {
        expect(axoRecord(mark(row[0], [row[1], [row[1][0] + 20, row[1][1] - 60]])).face, name, row[0]);
        expectValues([row[2]], row[0] + " on the " + name + " face of a plate");
        clear();
    });
    ui.panel("Dovlabels").show();
    ui.panel("Dovlabels").control("Format:").choose("Geometry");
    mark("Label", [between(0), [100, 100]]);
    var text = document.all({type: "text"})[0].text.replace(/[\s\S]*Width/, "Width").replace(/\s/g, " ");
    expect(text, 'Width: 3.000" Height: 2.000" Perimeter: 11.571" Area: 5.804" sq', "label on the " + name + " face");
}
Object.keys(faces).forEach(expectOnPlate);
app.newDocument({});
face = faces.left;
shape("Rectangle", at(0, 0), at(216, 216));

// A later click may hit nothing.
mark("Horizontal Axonometric Dimension - by Points", [at(0, 0), at(216, 0), at(288, 0), at(100, -50)]);
expectValues(['3.000"', '1.000"'], "beyond the art");
clear();

// Refusals
face = faces.right;
shape("Rectangle", at(72, 0), at(216, 72));
var onOtherFace = at(216, 0);
face = faces.left;
document.path([[100, 700], [244, 700]]);
mark("Horizontal Axonometric Dimension - by Line", [at(100, 0), at(100, -80)]);
var onMarkup = at(30, -80), away = [400, 760];
var byLine = "Horizontal Axonometric Dimension - by Line", byPoints = "Horizontal Axonometric Dimension - by Points",
    chain = "Horizontal Axonometric Chain Datum Dimension";
[[byLine, [[172, 700]], /only be used on axonometric art/],
 [chain, [[172, 700]], /only be used on axonometric art/],
 [byPoints, [[172, 700]], null],
 [byPoints, [[100, 700], [244, 700]], /only be used on axonometric art/],
 [byLine, [onMarkup], /cannot be used on live/],
 [byPoints, [at(216, 0), onMarkup], /cannot be used on live/],
 ["Axonometric Radius Dimension", [onMarkup], /cannot be used on live/],
 ["Axonometric Object Center", [onMarkup], /cannot be used on live/],
 ["Axonometric Center Line", [onMarkup], /cannot be used on live/],
 [chain, [at(0, 216), at(216, 216), at(72, 216)], /cross over itself/],
 [byPoints, [[50, 50], at(216, 216)], null],
 [byPoints, [at(216, 216), onOtherFace], null],
 [byLine, [[50, 50]], /must be clicked/, "OK"],
 ["Axonometric Diameter Dimension", [[50, 50]], /must be clicked/, "OK"]
].forEach(function (row) {
    var before = page(), alerts = app.shown.length, what = row[0] + " at " + row[1];
    if (row[3]) app.answer(row[3]);
    mark(row[0], row[1].concat([away]));
    assert(page() === before, what + " draws nothing");
    expect(app.shown.length - alerts, row[2] ? 1 : 0, what + ", alerts");
    assert(!row[2] || row[2].test(lastAlert()), what + ": " + lastAlert());
});

// Where two faces meet, the second click tells which one is measured, whichever lies on top.
app.newDocument({});
["left", "right"].forEach(function (name) {
    face = faces[name];
    shape("Rectangle", at(0, 0), at(144, 72));
});
["left", "right"].forEach(function (name) {
    face = faces[name];
    expect(axoRecord(mark(byPoints, [at(0, 0), at(144, 0), at(70, -50)])).face, name, "the face");
    expectValues(['2.000"'], "from the common edge along the " + name + " face");
    undo();
});
face = faces.left;

// A line along an edge lies on both faces that meet there, and is measured on the one where the other thing lies. In the
// trimetric view a length on the wrong one would be another.
newDocumentInView(1.217052, 0.338952);
function step(degrees, length) { return [length * Math.cos(degrees * Math.PI / 180), -length * Math.sin(degrees * Math.PI / 180)]; }
function from(start, right, left, up) {
    var a = step(7, right), b = step(138, left);
    return [start[0] + a[0] + b[0], start[1] + a[1] + b[1] - up];
}
drawTyped("Axonometric Cube", [300, 600], {"Width:": 216, "Height:": 216, "Depth:": 216});
[["left", [0, 72, 20], [0, 72, 190], [0, 72, 110], [0, 0, 90]], ["right", [72, 0, 20], [72, 0, 190], [72, 0, 110], [0, 0, 90]],
 ["top", [20, 72, 216], [190, 72, 216], [90, 72, 216], [110, 0, 216]], ["top", [20, 72, 216], [190, 72, 216], [90, 72, 216], [110, 216, 216]]
].forEach(function (row) {
    var points = row.slice(1).map(function (each) { return from([300, 600], each[0], each[1], each[2]); });
    then(function () { draw("Axonometric Line", points[0], points[1], {shift: true}); });
    var line = newArt();
    expect(axoRecord(mark(byPoints, [points[2], points[3], [30, 30]])).face, row[0], "where a line on the " + row[0] + " is measured");
    expectValues([Math.abs(row[3][1] - row[4][1]) === 144 ? '2.000"' : '1.000"'], "from a line on the " + row[0] + " to an edge");
    clear();
    then(function () { line.remove(); });
});

// An edge of the cube runs along the dimension on one of its faces, and across it on the other.
["Horizontal", "Vertical"].forEach(function (way) {
    mark(way + " Axonometric Dimension - by Points", [from([300, 600], 0, 0, 216), from([300, 600], 216, 0, 216), [400, 300]]);
    expectValues(['3.000"'], way + ", along an edge between the top and the right face");
    clear();
});

// A rafter that leans to the right takes the wall along to the right face. What is measured on the left one stays there.
newDocumentInView(1.217052, 0.338952);
var foot = [300, 500], wallTop = from(foot, 0, 0, 144);
then(function () { draw("Axonometric Line", foot, wallTop, {shift: true}); });
then(function () { draw("Axonometric Rectangle", from(foot, 0, 72, 30), from(foot, 0, 144, 100)); });
var beside = newArt();
mark("Vertical Axonometric Dimension - by Line", [from(foot, 0, 0, 70), from(foot, 0, 30, 70)]);
mark(byPoints, [foot, from(foot, 0, 72, 30), from(foot, 0, 36, -30)]);
then(function () { draw("Axonometric Line", wallTop, from(foot, 72, 0, 200)); });
expect(axoRecord(newArt()).face, "right", "the face of a wall with a rafter");
then(function () { var way = step(138, 36); beside.move(way[0], way[1]); });
expectValues(['1.500"', '2.000"'], "on the left face, beside a rafter on the right one");
mark(byPoints, [from(foot, 0, 0, 20), from(foot, 0, 108, 30), from(foot, 0, 36, -60)]);
expect(allMarkup().map(function (each) { return axoRecord(each).face; }), ["left", "left", "left"], "the faces of the dimensions");
expectValues(['1.500"', '1.500"', '2.000"'], "from the wall to the left, after the rafter");
expect(axoRecord(mark("Vertical Axonometric Dimension - by Line", [from(foot, 0, 0, 70), from(foot, 30, 0, 70)])).face, "right",
    "a new dimension of the wall with its rafter");

// Posts stand on one floor, however high they are and wherever they are clicked.
app.newDocument({});
face = faces.left;
[[0, 180], [144, 20]].forEach(function (post) { then(function () { draw("Axonometric Line", at(post[0], 0), at(post[0], post[1]), {shift: true}); }); });
expect(axoRecord(mark(byPoints, [at(0, 150), at(144, 10), at(70, -50)])).face, "left", "the face of two posts");
expectValues(['2.000"'], "between two posts");

// On the top face, "Horizontal" measures along one edge, unless all points lie along the other.
app.newDocument({});
face = faces.top;
shape("Rectangle", at(0, 0), at(144, 72));
[["by Line", [at(0, 36)], '1.000"'], ["by Points", [at(0, 0), at(0, 72)], '1.000"'], ["by Points", [at(0, 0), at(144, 72)], '2.000"']].forEach(function (row) {
    mark("Horizontal Axonometric Dimension - " + row[0], row[1].concat([at(-40, -40)]));
    expectValues([row[2]], "horizontal " + row[0] + " on the top face");
    clear();
});

// Each piece of a row takes a letter, and a dimension that one tool hands to another takes no more than one.
app.newDocument({});
shape("Rectangle", at(0, 0), at(216, 216));
ui.panel("Radodedavuruz").show();
ui.panel("Radodedavuruz").control("Format:").choose("ABC incremental");
mark(byPoints, [at(0, 0), at(72, 0), at(216, 0), at(100, -50)]);
mark(byPoints, [at(0, 100), at(-50, 100)], {option: true});
mark(chain, [at(100, 216), at(100, 260)]);
mark("Vertical Axonometric Datum Dimension", [at(216, 100), at(260, 100)]);
expectValues(["A", "B", "C", "D", "E", "F"], "letters");

// Art at two scales has no common measure.
app.newDocument({});
shape("Rectangle", at(0, 0), at(72, 72));
app.command("new layer");
scalePanel().window.control("Layer-based").click();
applyScale("1:2");
shape("Rectangle", at(144, 0), at(216, 72));
assert(!mark(byPoints, [at(0, 0), at(216, 0), away]) && /multiple scales/.test(lastAlert()), "two scales: " + lastAlert());
