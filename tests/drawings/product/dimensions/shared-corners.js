// Parts, lines and signs share corners, and a row measures one of them: a case for each rule, and for each exception. What
// is named last is moved to the right by a quarter of an inch, or changed by a function, and the row follows it or stays.

function line(points) { return document.path(points, {fill: null}); }
function box(left, right) { return rectangle(left, 240, right, 300); }
function wall(left, right) { return rectangle(left, 300, right, 310); }
function room() { return rectangle(100, 100, 460, 300); }
/** A partition of that room, or a joint. */
function upright(x) { return line([[x, 300], [x, 100]]); }
function arrow(x) { return line([[x, 300], [x, 320]]); }
function support(x) { return document.path([[x, 300], [x - 10, 320], [x + 10, 320]], {closed: true}); }
/** Tells on which side the door of a cupboard is hung. */
function sign(from, to) { return line([[from, 300], [to, 200], [from, 100]]); }
function terrace(left, right) { return line([[left, 300], [left, 350], [right, 350], [right, 300]]); }
function leaf(x) { return line([[x, 300], [x, 228]]); }
function door(hinge, lock) {
    return [leaf(hinge), line([{x: hinge, y: 228, out: [(hinge + lock) / 2, 228]}, {x: lock, y: 300, "in": [lock, 260]}])];
}

[
    ["a part from end to end, the room", [100, 172, 460], function () { var all = room(); box(100, 172); return all; }, '0.750" 4.250"'],
    ["parts that lead on from both ends, the room", [100, 172, 388, 460], function () {
        var all = room();
        box(100, 172);
        box(388, 460);
        return all;
    }, '1.000" 3.000" 1.000"'],

    ["a house with a terrace, which is widened", [100, 460], function () {
        room();
        var added = terrace(100, 460);
        return function () { added.scale(1.1, 1, 100, 300); };
    }, '5.000"'],
    ["a floor and its walls in one open line with an anchor on its way, which is widened", [100, 460], function () {
        room();
        var walls = line([[200, 100], [100, 100], [100, 300], [280, 300], [460, 300], [460, 100], [240, 100]]);
        return function () { walls.scale(1.1, 1, 100, 300); };
    }, '5.500"'],
    ["rooms with a terrace at one of them, the terrace", [100, 244, 460], function () {
        box(100, 244);
        box(244, 460);
        return terrace(244, 460);
    }, '2.000" 3.000"'],
    ["cupboards a point apart, up to the second one", [100, 173], function () { box(100, 172); return box(173, 245); }, '1.264"'],

    ["a part to the next click, a sign", [100, 172], function () { box(100, 172); return sign(100, 172); }, '1.000"'],
    ["a part, and no open line with an arc", [100, 172, 244], function () {
        wall(100, 172);
        wall(172, 244);
        return line([[100, 300], {x: 100, y: 228, out: [140, 228]}, {x: 172, y: 300, "in": [172, 260]}, [172, 320]]);
    }, '1.000" 1.000"'],
    ["a part, and no line that is aslant at both clicks, the sign of a flap", [100, 172, 244], function () {
        box(100, 172);
        box(172, 244);
        return line([[100, 300], [136, 240], [172, 300]]);
    }, '1.000" 1.000"'],
    ["an open line that is aslant at one click", [172, 244], function () {
        var part = line([[172, 300], [208, 260], [244, 260], [244, 300]]);
        upright(172);
        return part;
    }, '1.000"'],
    ["a dart with its middle line", [172, [244, 200]], function () {
        var dart = line([[100, 200], [172, 300], [244, 200]]);
        upright(172);
        return dart;
    }, '1.000"'],
    ["a step along an inclined row", [100, [244, 228]], function () {
        line([[244, 228], [280, 180]]);
        var step = line([[100, 300], [172, 300], [172, 228], [244, 228]]);
        upright(100);
        return step;
    }, '2.236"', "Inclined"],
    ["a single line to the next click, a box on it", [100, 244, 316], function () {
        line([[100, 300], [244, 300]]);
        line([[316, 300], [388, 300]]);
        return box(100, 140);
    }, '2.000" 1.000"'],
    ["a single line up to a part that leads on, the line", [100, 244, 316], function () {
        var rail = line([[100, 300], [244, 300]]);
        wall(40, 100);
        box(244, 316);
        return rail;
    }, '2.000" 1.000"'],

    ["a line from end to end, a box on it", [100, 244, 460], function () {
        line([[100, 300], [460, 300]]);
        upright(244);
        return box(100, 140);
    }, '2.000" 3.000"'],
    ["houses along a street, the street", [100, 244, 460], function () {
        var street = line([[100, 300], [460, 300]]);
        box(100, 172);
        box(244, 316);
        box(388, 460);
        // A downpipe, within reach of the click.
        line([[101.5, 240], [101.5, 299]]);
        return street;
    }, '2.000" 3.000"'],
    ["cupboards along a wall that meets another, a cupboard", [100, 244, 460], function () {
        line([[100, 300], [460, 300]]);
        upright(100);
        box(244, 316);
        box(388, 460);
        return box(100, 172);
    }, '2.000" 3.000"'],
    ["a glass front between solid walls, a planter along it", [100, 244, 460], function () {
        line([[100, 300], [460, 300]]);
        wall(28, 100);
        wall(460, 532);
        box(244, 280);
        box(420, 460);
        return box(100, 140);
    }, '2.000" 3.000"'],
    ["the supports of a beam, the beam", [100, 244, 460], function () {
        var beam = line([[100, 300], [460, 300]]);
        support(100);
        support(460);
        leaf(244);
        return beam;
    }, '2.000" 3.000"'],

    ["a division, a brace at it", [100, 244, 460], function () { room(); upright(244); return line([[244, 300], [316, 200]]); }, '2.000" 3.000"'],
    ["a box over a joint", [100, 244, 460], function () { room(); upright(244); return box(244, 290); }, '2.250" 2.750"'],
    ["a door at a partition", [100, 244, 316, 460], function () { room(); upright(244); return door(244, 316); }, '2.250" 1.000" 1.750"'],
    ["a door that stands open along the wall, and a window as wide, the partition", [100, 208, 280, 316, 460], function () {
        room();
        var partition = upright(208);
        line([[280, 300], [316, 300]]);
        line([[208, 300], [244, 300]]);
        line([{x: 244, y: 300, out: [244, 280]}, {x: 208, y: 264, "in": [228, 264]}]);
        return partition;
    }, '1.750" 0.750" 0.500" 2.000"'],
    ["a door with a straight swing at a partition", [100, 244, 316, 460], function () {
        room();
        upright(244);
        return [leaf(316), line([[316, 228], [244, 300]])];
    }, '2.250" 1.000" 1.750"'],
    ["a bow window at a partition", [100, 244, 316, 460], function () {
        room();
        upright(244);
        return line([{x: 244, y: 300, out: [264, 330]}, {x: 316, y: 300, "in": [296, 330]}]);
    }, '2.250" 1.000" 1.750"'],
    ["an opening at a partition", [100, 244, 316, 460], function () { room(); upright(244); return [arrow(244), arrow(316)]; }, '2.250" 1.000" 1.750"'],
    ["two divisions, a brace between them", [100, 172, 244, 460], function () {
        room();
        upright(172);
        upright(244);
        return line([[172, 300], [230, 200]]);
    }, '1.000" 1.000" 3.000"'],
    ["a corner and a division, the door between them", [100, 172, 460], function () { room(); upright(172); return door(100, 172); }, '1.000" 4.000"'],

    ["from a wall to a leg on a joint, the leg", [100, 316], function () { room(); upright(316); return arrow(316); }, '3.250"'],
    ["the wall beyond a door, the door", [100, 172, 244], function () { wall(100, 172); wall(244, 460); return door(172, 244); }, '1.000" 1.000"'],
    ["a support over a beam beside a wall, the beam", [100, 172, 244], function () {
        wall(100, 172);
        var beam = line([[244, 300], [460, 300]]);
        support(244);
        return beam;
    }, '1.000" 1.000"'],
    ["a partition behind a desk, the desk", [172, 388], function () { room(); upright(172); upright(388); return box(172, 220); }, '3.000"'],
    ["what lies on top where another click finds no side", [100, 244], function () {
        support(100);
        var crate = box(244, 316);
        line([[244, 300], [280, 340]]);
        return crate;
    }, '2.000"'],
    ["the width of a door, the wall beside it", [100, 172], function () { wall(28, 100); var beside = wall(172, 244); door(100, 172); return beside; }, '1.000"'],

    ["a door whose leaf lies beneath a cupboard", [100, 172], function () { var whole = door(100, 172); box(60, 100); return whole; }, '1.000"'],
    ["between a cupboard and a wall, the door", [100, 172], function () { var whole = door(100, 172); box(60, 100); wall(172, 244); return whole; }, '1.000"'],
    ["from division to division, a sign", [172, 244], function () { room(); upright(172); upright(244); return sign(172, 244); }, '1.000"'],
    ["from a division to a brace, the sign at the division", [172, 244], function () {
        room();
        upright(172);
        upright(244);
        line([[244, 300], [316, 200]]);
        return sign(172, 100);
    }, '1.000"'],
    ["what lies on top, a brace", [172, 244], function () { room(); upright(172); upright(244); return line([[172, 300], [244, 200]]); }, '0.750"']
].forEach(function (row) {
    app.newDocument({});
    var moved = row[2]();
    app.wait(2);
    var clicks = row[1].map(function (at) { return at.length ? at : [at, 300]; });
    then(function () { clickAndDrag((row[4] || "Horizontal") + " Dimension - by Points", clicks.concat([[150, 400]])); });
    app.tool("Selection");
    then(function () {
        if (typeof moved === "function") return moved();
        document.select(moved);
        app.command("transform", [18, 0]);
    });
    expectValues(row[3].split(" "), row[0]);
});
