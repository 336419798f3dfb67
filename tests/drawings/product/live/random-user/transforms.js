// Art is turned, mirrored and scaled together with its markup, which then lies where the same matrix puts it.

/** Each answers a matrix [a, b, c, d]. */
var transforms = {
    turn: function () {
        var angle = oneOf([17, 90, 180, 270]) * Math.PI / 180;
        return [Math.cos(angle), -Math.sin(angle), Math.sin(angle), Math.cos(angle)];
    },
    scale: function () {
        var size = oneOf([[-1, 1], [1, -1], [0.8, 0.8], [1.25, 1.25], [1.2, 0.9]]);
        return [size[0], 0, 0, size[1]];
    }
};

function mapped(m, point) { return [m[0] * point[0] + m[2] * point[1] + m[4], m[1] * point[0] + m[3] * point[1] + m[5]]; }

/** The same mapping about a point. */
function about(center, m) { return m.concat(minus(center, mapped(m.concat(0, 0), center))); }

/** Its points are where its art has them, so it has not been waiting. */
function isUpToDate(markup, drawing) {
    return markup.clicks.every(function (click) {
        return click.id === -1 || (click.onSegment && near(click.point, clickNow(click, drawing).place, 0.1));
    });
}

/** Centre lines and section lines end in the open. */
function endsFreely(markup) { return /centre line|section line/.test(markup.kind.name); }

/** The plan looks the same from another side: level lines are level or upright, and no length has changed. */
function isSeenFromAnotherSide(m) { return near(Math.abs(m[0] * m[3] - m[1] * m[2]), 1, 1e-9) && near(m[0] * m[1], 0, 1e-9); }

/**
 * A tangent tells how it lies on the page, what lies on a face follows the face, and the records of an inclined datum
 * dimension don't tell on which side its line is.
 */
function looksTheSame(markup) { return !/tangent|axonometric|inclined datum/.test(markup.kind.name); }

/** All markup of the drawing before and after. It is drawn again in its old order. */
function checkPlaces(before, after, matrix) {
    function placeOf(point) { return mapped(matrix, point); }
    expect(after.length, before.length, "markup");
    before.forEach(function (old, i) {
        var now = after[i];
        // What cannot be measured any more waits. A cloud cannot turn, and covers another box instead.
        if (!old.goesAlong || now.art === old.art || lacking[old.key] || old.kind.name === "revision bubble") return;
        function check(what, was, is) {
            assert(near(is, placeOf(was), 0.2), what + " of the " + old.kind.name + " went from " + was + " to " + is + " instead of " + placeOf(was));
        }
        old.clicks.forEach(function (click, j) { check("point " + j, click.point, now.clicks[j].point); });
        var looksSame = isSeenFromAnotherSide(matrix) && looksTheSame(old);
        if (looksSame || endsFreely(old)) check("the end", old.clicks[0].end, now.clicks[0].end);
        // Level and upright dimensions have changed places after a quarter turn.
        if (looksSame) expect(now.texts.slice().sort().join(), old.texts.slice().sort().join(), "texts of the " + old.kind.name);
        count(old.kind.name + ": goes along");
    });
}

/** Draws what has free points, and takes it along with the art. */
function transformTogether(path, drawing, other) {
    [["Center Line", [onEdge(path)]], ["Section Line", [nearBy(onEdge(path))]],
     ["Horizontal Dimension - by Points", [onEdge(path), nearBy(onEdge(path))]]].forEach(function (row) {
        then(function () { clickAndDrag(row[0], andAway(row[1])); });
    });
    app.tool("Selection");
    var art = [outermost(path.art), outermost(other.art)];
    function isTaken(click) {
        var measured = look().byID[click.id];
        return !measured || (measured.art && art.indexOf(outermost(measured.art)) >= 0);
    }
    choose(art.concat(freeMarkup(look()).filter(function (markup) { return markup.clicks.every(isTaken); }).map(artOf)));
    var grouped = chance(0.5);
    if (grouped) command("group");
    var chosen = document.selected, now = look(), goesAlong = goesAlongWith(chosen);
    now.markup.forEach(function (markup) { markup.goesAlong = markup.live && markup.free && goesAlong(markup, now) && isUpToDate(markup, now); });
    var how = oneOf(["turn", "scale"]), matrix = about(middleOf(path.box), transforms[how]());
    return {detail: how + (grouped ? " a group " : " ") + matrix, touches: allOf(chosen), edit: function () {
        app.command("transform", matrix);
    }, ends: function (before, after) {
        checkPlaces(now.markup, after.markup, matrix);
        if (!grouped) return;
        choose(chosen);
        command("ungroup");
    }};
}
