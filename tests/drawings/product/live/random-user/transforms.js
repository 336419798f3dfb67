// Art is turned, mirrored and scaled together with its markup, which then lies where the same matrix puts it.

/** Each answers the matrix [a, b, c, d] of an edit of the group, about a point. */
var transforms = {
    turn: function (group, center) {
        var degrees = oneOf([17, 90, 180, 270]), angle = degrees * Math.PI / 180;
        return {matrix: [Math.cos(angle), -Math.sin(angle), Math.sin(angle), Math.cos(angle)],
            edit: function () { group.rotate(degrees, center[0], center[1]); }};
    },
    scale: function (group, center) {
        var size = oneOf([[-1, 1], [1, -1], [0.8, 0.8], [1.25, 1.25], [1.2, 0.9]]);
        return {matrix: [size[0], 0, 0, size[1]], edit: function () { group.scale(size[0], size[1], center[0], center[1]); }};
    }
};

/** Its points are where its art has them, so it has not been waiting. */
function isUpToDate(markup, drawing) {
    return markup.clicks.every(function (click) {
        return click.id === -1 || (click.onSegment && near(click.point, clickNow(click, drawing).place, 0.1));
    });
}

/** Centre lines and section lines end in the open. */
function endsFreely(markup) { return /centre line|section line/.test(markup.kind.name); }

/** What lies in the group, with all that it measures. It is drawn again in its old order. */
function markupAlongWith(group, drawing) {
    return drawing.markup.filter(function (markup) { return isInside(markup.art, group); });
}

function checkPlaces(before, after, placeOf) {
    expect(after.length, before.length, "markup in the group");
    before.forEach(function (old, i) {
        var now = after[i];
        // What cannot be measured any more waits. A cloud cannot turn, and covers another box instead.
        if (!old.goesAlong || now.art === old.art || old.kind.name === "revision bubble") return;
        function check(what, was, is) {
            assert(near(is, placeOf(was), 0.2), what + " of the " + old.kind.name + " went from " + was + " to " + is + " instead of " + placeOf(was));
        }
        old.clicks.forEach(function (click, j) { check("point " + j, click.point, now.clicks[j].point); });
        if (endsFreely(old)) check("the end", old.clicks[0].end, now.clicks[0].end);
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
    command("group");
    var group = document.selected[0], now = look(), goesAlong = goesAlongWith(group);
    var before = markupAlongWith(group, now), center = middleOf(group.bounds), how = oneOf(["turn", "scale"]);
    before.forEach(function (markup) { markup.goesAlong = markup.live && markup.free && goesAlong(markup, now) && isUpToDate(markup, now); });
    var transform = transforms[how](group, center), m = transform.matrix;
    return {detail: how + " " + m, touches: allOf(group), edit: transform.edit, ends: function () {
        checkPlaces(before, markupAlongWith(group, look()), function (point) {
            var way = minus(point, center);
            return [center[0] + m[0] * way[0] + m[2] * way[1], center[1] + m[1] * way[0] + m[3] * way[1]];
        });
        choose(group);
        command("ungroup");
    }};
}
