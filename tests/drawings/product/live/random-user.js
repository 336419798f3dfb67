// A user who edits at random. After each step every live dimension shows what this script measures itself, nothing that
// the user made is gone, and now and then an undo has to give the drawing back. A script before this one may set
// `seeds` and `steps`.

var seeds = this.seeds || [1, 2, 3], steps = this.steps || 60;

var state;
function random() { return (state = state * 16807 % 2147483647) / 2147483647; }
function between(least, most) { return least + Math.floor(random() * (most - least + 1)); }
function oneOf(list) { return list[between(0, list.length - 1)]; }

// The records, whose names have their letters moved by 13 places

function stored(name) {
    return name.replace(/[a-z]/gi, function (letter) {
        var first = letter < "a" ? 65 : 97;
        return String.fromCharCode((letter.charCodeAt(0) - first + 13) % 26 + first);
    });
}
var names = {};
("KELDVDimDataDict KELDVDimDataJSON KELDVDimDataArtArray KELDVDimDataArtDataJSON KELDVSourceArtDict KELDVSourceArtIDNum " +
 "Type Live SourceArtIDNum SegNum TVal").split(" ").forEach(function (name) { names[name] = stored(name); });

function read(markup) {
    var records = markup.record(names.KELDVDimDataDict), own = JSON.parse(records[names.KELDVDimDataJSON]);
    return {type: own[names.Type], live: own[names.Live], clicks: (records[names.KELDVDimDataArtArray] || []).map(function (click) {
        return JSON.parse(click[names.KELDVDimDataArtDataJSON]);
    })};
}

// What the script measures

/** The user draws with a thick pen. */
function own() { return document.all({type: "path"}).filter(function (path) { return path.style.width === 3; }); }
function within(art, test) { return !!art && (test(art) || within(art.parent, test)); }
function isFree(art) { return !within(art, function (each) { return each.locked || each.hidden; }); }
function reality(art) { return art.layer.name === "tenth" ? 10 : 1; }

function anchor(path, index) {
    var point = path.points[index % path.points.length];
    return [point.x, point.y];
}
function partWay(path, segment, share) {
    var a = anchor(path, segment), b = anchor(path, segment + 1);
    return [a[0] + (b[0] - a[0]) * share, a[1] + (b[1] - a[1]) * share];
}
var extents = {
    across: function (a, b) { return Math.abs(a[0] - b[0]); },
    up: function (a, b) { return Math.abs(a[1] - b[1]); },
    along: function (a, b) { return Math.sqrt(Math.pow(a[0] - b[0], 2) + Math.pow(a[1] - b[1], 2)); }
};
function ofSegment(extent) {
    return function (clicks, art) { return extent(anchor(art[0], clicks[0][names.SegNum]), anchor(art[0], clicks[0][names.SegNum] + 1)); };
}
function ofClicks(extent) {
    return function (clicks, art) {
        var ends = clicks.map(function (click, i) {
            // A straight segment is a curve whose handles lie in its anchors.
            var t = click[names.TVal];
            return partWay(art[i], click[names.SegNum], t * t * (3 - 2 * t));
        });
        return extent(ends[0], ends[1]);
    };
}
var measures = {110: ofSegment(extents.across), 200: ofSegment(extents.up), 160: ofSegment(extents.along),
                120: ofClicks(extents.across), 210: ofClicks(extents.up), 170: ofClicks(extents.along)};

function textIn(art) { return art.type === "text" ? art.text : (art.children || []).map(textIn).join(""); }

var checked = 0;
function checkNumbers(when) {
    var byID = {};
    own().forEach(function (path) {
        var record = path.record(names.KELDVSourceArtDict);
        if (record && record[names.KELDVSourceArtIDNum] !== -1) byID[record[names.KELDVSourceArtIDNum]] = path;
    });
    allMarkup().forEach(function (markup) {
        var record = read(markup), measure = measures[record.type];
        var art = record.clicks.map(function (click) { return byID[click[names.SourceArtIDNum]]; });
        if (!measure || !record.live || !art.length || !art.every(Boolean) || !isFree(markup)) return;
        var length = measure(record.clicks, art);
        // A dimension waits while there is nothing to measure, or no one scale.
        if (length < 0.01 || reality(art[0]) !== reality(art[art.length - 1])) return;
        var wanted = length * reality(art[0]) / 72;
        assert(Math.abs(parseFloat(textIn(markup).replace(/,/g, "")) - wanted) < 0.002 * reality(art[0]),
            when + ": " + markup.name + " shows " + textIn(markup) + " instead of " + wanted);
        ++checked;
    });
}

// What the user does.

function polygon() {
    var x = between(100, 1400), y = between(100, 1400), count = between(3, 6), points = [];
    for (var i = 0; i < count; ++i) {
        var turn = (i + random() / 2) * 2 * Math.PI / count, radius = between(40, 90);
        points.push([x + radius * Math.cos(turn), y + radius * Math.sin(turn)]);
    }
    return points;
}
function outermost(art) { return art.parent.parent ? outermost(art.parent) : art; }
function choose(art) { then(function () { document.select(art); }); }
function nearBy(point) { return [point[0] + between(20, 70) * oneOf([-1, 1]), point[1] + between(20, 70) * oneOf([-1, 1])]; }
function onEdge(path) { return partWay(path, between(0, path.points.length - 1), 0.2 + random() * 0.6); }
function byHand(tool, points) {
    return function () {
        clickAndDrag(tool, points);
        app.tool("Selection");
    };
}
var ways = ["Horizontal", "Vertical", "Inclined"];

/** Each prepares an edit of a path, and answers it. */
var actions = {
    draw: function () { return {adds: 1, edit: function () { document.path(polygon(), {closed: true, width: 3, fill: null}); }}; },
    byLine: function (path) {
        var at = onEdge(path);
        return {edit: byHand(oneOf(ways) + " Dimension - by Line", [at, nearBy(at)])};
    },
    byPoints: function (path, other) {
        var to = anchor(oneOf([path, other]), 2);
        return {edit: byHand(oneOf(ways) + " Dimension - by Points", [anchor(path, 0), to, nearBy(to)])};
    },
    label: function (path) {
        var at = onEdge(path);
        return {edit: byHand(oneOf(["Label", "Datum Feature", "Revision Bubble", "Object Center"]), [at, nearBy(at)])};
    },
    move: function (path) { return {edit: function () { path.move(between(-50, 50), between(1, 50)); }}; },
    turn: function (path) { return {edit: function () { path.rotate(oneOf([17, 90, 180])); }}; },
    stretch: function (path) { return {edit: function () { path.scale(oneOf([-1, 0.8, 1.25]), oneOf([1, -1, 1.1])); }}; },
    reshape: function (path) {
        var points = path.points.map(function (point) { return [point.x, point.y]; }), one = oneOf(points);
        one[0] += between(1, 15);
        one[1] -= between(1, 15);
        return {edit: function () { path.setPoints(points); }};
    },
    relayer: function (path) {
        var art = outermost(path);
        return {edit: function () { art.layer = document.layer(art.layer.name === "tenth" ? "full" : "tenth"); }};
    },
    group: function (path, other) {
        choose([outermost(path), outermost(other)]);
        return {edit: function () { app.command("group"); }};
    },
    copy: function (path) {
        choose([path].concat(allMarkup().filter(function (markup) { return isFree(markup) && random() < 0.4; })));
        app.command("copy");
        document.current = document.layer(oneOf(["full", "tenth"]));
        app.wait(2);
        return {adds: 1, edit: function () { app.command(oneOf(["paste", "paste in place"])); }};
    },
    duplicate: function () { return {adds: 1, edit: function () { app.command("duplicate by dragging", [between(10, 99), 30]); }}; },
    remove: function () { return {adds: -1, edit: function () { app.command("delete"); }}; },
    moveMarkup: function () {
        var markup = oneOf(allMarkup().filter(isFree));
        if (!markup) return null;
        choose(markup);
        return {edit: function () { markup.move(between(1, 30), between(-30, 30)); }};
    },
    lock: function () { return {edit: function () { app.command(oneOf(["lock", "hide"])); }}; },
    unlock: function () {
        then(function () { app.command("unlock all"); });
        then(function () { app.command("show all"); });
    },
    reopen: function () {
        document.save("random.svg");
        document.close();
        then(function () { app.open("random.svg"); });
        document.current = document.layer("full");
    }
};
var choices = Object.keys(actions).concat(["draw", "byLine", "byLine", "byLine", "byPoints", "move", "reshape", "unlock"]);

function step(when) {
    var free = own().filter(isFree), name = free.length ? oneOf(choices) : "draw", path = oneOf(free);
    when += " (" + name + ")";
    if (path) choose(path);
    var action = actions[name](path, oneOf(free));
    if (action) {
        var count = own().length, before = page();
        then(action.edit);
        expect(own().length, count + (action.adds || 0), "paths, " + when);
        var after = page();
        if (after !== before && random() < 0.25) {
            then(function () { app.command("undo"); });
            assert(page() === before, "undo, " + when);
            checkNumbers("undone, " + when);
            then(function () { app.command("redo"); });
            assert(page() === after, "redo, " + when);
        }
    }
    checkNumbers(when);
}

// Some clicks land on a text that covers their edge.
app.newDocument({});
app.answer("Don't show again");
draw("Horizontal Dimension - by Line", [10, 10], [20, 20]);

seeds.forEach(function (seed) {
    state = seed * 7919 + 104729;
    app.newDocument({width: 1500, height: 1500});
    document.current.name = "full";
    app.command("new layer");
    document.current.name = "tenth";
    document.current.art.record(stored("KELDVLayerDict"), {XRYQIYnlreFpnyr: '{"SebzIny": 1, "GbIny": 10}'});
    document.current = document.layer("full");
    for (var i = 0; i < steps; ++i) step("seed " + seed + ", step " + i);
    document.close();
});
assert(checked > seeds.length * steps / 2, "only " + checked + " numbers were checked");
