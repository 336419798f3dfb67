// Adding to walls, moving and removing them. Walls are 18 points thick, so their faces lie 9 beside the drag.

var recordKey = "XRYQIJnyyQngn";

function wall() { return document.all({type: "path"}).filter(function (path) { return path.record(recordKey); })[0]; }
function corners(path) { return [].concat.apply([], path.points.map(function (point) { return [point.x, point.y]; })); }

/** The outline is closed and has these corners, and the record names each of its segments exactly once. */
function expectWall(wanted, what) {
    var path = wall(), record = JSON.parse(path.record(recordKey)), count = path.points.length, segments = [];
    expect(corners(path), [].concat.apply([], wanted), what);
    for (var i = 0; i < count; ++i) segments.push(i + 1 < count ? [i, i + 1] : [0, i]);
    var named = record.RaqPncf.concat([].concat.apply([], record.Tebhcf));
    assert(path.closed && named.sort().join(" ") === segments.sort().join(" "), what + ": record " + named.join(" "));
}

function add(from, to, keys) { draw("Add Wall", from, to, keys); }
function move(from, to, keys) { draw("Move Wall", from, to, keys); }
function remove(at) {
    app.tool("Remove Wall");
    app.click(at[0], at[1]);
}

var level = [[100, 191], [300, 191], [300, 209], [100, 209]];
var ell = [[100, 191], [291, 191], [291, 100], [309, 100], [309, 209], [100, 209]];
var tee = [[100, 191], [191, 191], [191, 100], [209, 100], [209, 191], [300, 191], [300, 209], [100, 209]];

function start() {
    app.newDocument({});
    add([100, 200], [300, 200]);
}

// A new wall
start();
expectWall(level, "new wall");
assert(wall().name === "Wall" && wall().selected, "it is named and selected");
app.newDocument({});
add([100, 200], [200, 200], {option: true});
expectWall([[100, 191], [172, 191], [172, 209], [100, 209]], "whole inches");
app.newDocument({});
add([100, 200], [130, 200], {option: true});
assert(document.all({type: "path"}).length === 0, "no inch, no wall");
add([100, 200], [196, 228], {shift: true});
expectWall([[100, 191], [200, 191], [200, 209], [100, 209]], "level with Shift");
app.newDocument({});
var plain = document.path([[100, 100], [100, 300]]);
add([100, 200], [300, 200]);
expectWall(level, "from other art");
assert(plain.record(recordKey) === undefined, "other art is left alone");

// Adding to it
[
    ["straight on", [300, 200], [340, 201], {}, [[100, 191], [340, 191], [340, 209], [100, 209]]],
    ["straight on to the left", [100, 200], [60, 200], {}, [[60, 191], [300, 191], [300, 209], [60, 209]]],
    ["straight on with Shift", [300, 200], [340, 214], {shift: true}, [[100, 191], [340, 191], [340, 209], [100, 209]]],
    ["by whole inches", [300, 200], [350, 200], {option: true}, [[100, 191], [372, 191], [372, 209], [100, 209]]],
    ["back into the run", [300, 200], [250, 200], {}, [[100, 191], [250, 191], [250, 209], [100, 209]]],
    ["round a bend", [300, 200], [300, 100], {}, ell],
    ["from the end of a face", [290, 191], [300, 100], {}, ell],
    ["from the start of a face", [290, 209], [300, 100], {}, ell],
    ["a branch", [200, 191], [200, 100], {}, tee],
    ["a branch with Shift", [200, 191], [220, 100], {shift: true}, tee],
    ["a bend of no inch", [300, 200], [300, 170], {option: true}, level],
    ["a branch that would leave its face", [125, 191], [205, 162], {}, level]
].forEach(function (row) {
    start();
    add(row[1], row[2], row[3]);
    expectWall(row[4], row[0]);
    app.command("undo");
    if (row[4] !== level) expectWall(level, row[0] + ", undone");
});
start();
add([300, 200], [300, 100]);
add([300, 209], [300, 300]);
expectWall(ell, "beside a corner");

// Shift turns a typed branch too, which keeps its length.
start();
app.tool("Add Wall");
fillIn({"Length: ": "91 pt", "Angle: ": "70"});
app.click(200, 191, {shift: true});
expectWall(tee, "typed at 70 degrees");

// Moving
start();
move([300, 200], [330, 220]);
expectWall([[100, 191], [330, 191], [330, 209], [100, 209]], "end cap");
move([330, 200], [280, 200], {option: true});
expectWall([[100, 191], [258, 191], [258, 209], [100, 209]], "end cap by whole inches");
start();
move([200, 191], [200, 150]);
expectWall(level, "a lone run has nothing to slide along");
add([300, 200], [300, 100]);
move([200, 191], [230, 203]);
expectWall([[100, 203], [291, 203], [291, 100], [309, 100], [309, 221], [100, 221]], "a run");

// Removing
start();
remove([200, 191]);
assert(!wall(), "the only run");
start();
add([200, 191], [200, 100]);
remove([200, 100]);
expectWall(level, "a branch, by its end cap");
add([200, 191], [200, 100]);
remove([150, 209]);
expectWall([[191, 191], [191, 100], [209, 100], [209, 191]], "the run that carries a branch");
start();
add([300, 200], [300, 100]);
add([100, 200], [100, 100]);
var u = wall().points.map(function (point) { return [point.x, point.y]; });
remove([200, 209]);
expectWall(u, "a run without a free end");
assert(!wall().selected, "and nothing is selected");
remove([91, 150]);
remove([309, 150]);
expectWall([[109, 191], [291, 191], [291, 209], [109, 209]], "both bends");

// A record that does not fit its path
[
    function () { wall().setPoints(level.slice(0, 3)); },
    function () { wall().setPoints(level.concat([[90, 200]])); },
    function () { wall().closed = false; },
    function () { wall().record(recordKey, '{"Glcr":1,"RaqPncf":[[0,3],[3,4]],"Tebhcf":[[[0,1],[2,3]]]}'); }
].forEach(function (damage, row) {
    start();
    damage();
    var before = page() + wall().record(recordKey);
    add([300, 200], [300, 100]);
    add([200, 191], [200, 100]);
    move([300, 200], [350, 200]);
    remove([200, 191]);
    ["Door Insertion", "Window Insertion"].forEach(function (tool) {
        app.tool(tool);
        app.click(200, 191, {option: true});
    });
    assert(page() + wall().record(recordKey) === before, "damage " + row + " changes nothing");
});

// At 1:48 both faces lie within the reach of one click.
app.newDocument({});
setLayerScale(48);
var h = 9 / 48;
add([100, 200], [300.4, 200], {option: true});
expectWall([[100, 200 - h], [301, 200 - h], [301, 200 + h], [100, 200 + h]], "134 inches");
add([301, 200], [301, 100]);
add([200, 201], [200, 300]);
assert(wall().points.length === 10 && near(wall().bounds, [100, 100, 301 + h, 300], 0.2), "a bend, and a branch downwards");
remove([301, 150]);
remove([200, 250]);
expectWall([[100, 200 - h], [301 - h, 200 - h], [301 - h, 200 + h], [100, 200 + h]], "thin, after both have gone");

// The end of a thin wall is meant above its middle and below it, and on a side just beside a corner. It lands where it is
// dragged to. A click moves nothing, though no hand is quite still.
[[0, -1.2], [0, 1.2], [0.4, 1.9], [-1, -2], [1.5, -1.3]].forEach(function (off) {
    app.newDocument({});
    setLayerScale(4.5);
    add([100, 200], [300, 200]);
    var press = [300 + off[0], 200 + off[1]];
    move(press, [press[0] + 1, press[1] + 1]);
    expect(wall().bounds, [100, 198, 300, 202], "clicked at " + off);
    move(press, [350, press[1]]);
    expect(wall().bounds, [100, 198, 350, 202], "pressed at " + off);
});

// Where the first and the last wall of a room meet, their ends cross. The one that the press has hit is moved.
app.newDocument({});
[[150, 150], [450, 150], [450, 400], [150, 400], [150, 150]].forEach(function (corner, i, corners) { if (i) add(corners[i - 1], corner); });
move([150, 150], [150, 141]);
expect([wall().points[4].y, wall().points[5].y], [141, 141], "the end of the last wall");
