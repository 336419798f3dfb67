// What each kind of markup has to show. A measure gets the clicks, each with its `path`, its `segment` and its `place` as
// they are now. It answers `lengths` on the page or `degrees`, one for each text, and `or` where a second reading is as
// right. `waits` says that the art is such that the tool may refuse it; the markup then keeps its old number.

var axes = {
    across: function () { return [1, 0]; },
    up: function () { return [0, 1]; },
    along: function (from, to) { return plus([0, 0], minus(to, from), 1 / distance(from, to)); }
};

function byLine(axis) {
    return function (clicks, markup) {
        var path = clicks[0].path, count = path.segments.length, first = clicks[0].index, last = first, way = chordOf(segment(first));
        function segment(index) { return path.segments[path.closed ? (index + count) % count : index]; }
        function goesOn(index) {
            var next = last - first + 1 < count && segment(index);
            return markup.spansSegments && next && isStraight(next) && near((degreesBetween(way, chordOf(next)) + 180) % 360, 180, 0.001);
        }
        while (goesOn(first - 1)) --first;
        while (goesOn(last + 1)) ++last;
        var from = segment(first)[0], to = segment(last)[3], length = Math.abs(dot(minus(to, from), axis(from, to))) || 0;
        return {lengths: [length], waits: length < 0.001};
    };
}

/** The lengths of a row, from the places of its points along it. */
var forms = {
    byPoints: function (at) { return at.slice(1).map(function (each, i) { return Math.abs(each - at[i]); }); },
    datum: function (at) { return forms.chain(at).slice(1); },
    chain: function (at) { return at.map(function (each) { return Math.abs(each - at[0]); }); }
};

function placesOf(clicks) { return clicks.map(function (click) { return click.place; }); }
function placesAlong(points, way) { return points.map(function (point) { return dot(point, way); }); }

/** Such a row is refused. */
function isFlat(at) { return !at.some(function (each) { return Math.abs(each - at[0]) > 0.001; }); }

function row(form, axis) {
    return function (clicks) {
        var points = placesOf(clicks), at = placesAlong(points, axis(points[0], points[1]));
        return {lengths: form(at), waits: isFlat(at)};
    };
}

function rowOnFace(form, axis) {
    return function (clicks, markup) {
        var flat = placesOf(clicks).map(function (point) { return onFace(point, markup.face); });
        var sharesFace = clicks.slice(0, 2).every(function (click) { return click.path && click.path.face === markup.face; });
        var at = placesAlong(flat, axis());
        return {lengths: form(at), waits: !sharesFace};
    };
}

/** A circle of four curves is round to 3 parts in 10,000. */
function ofCircle(share) {
    return function (clicks) {
        var path = clicks[0].path;
        return {lengths: [(path.box[2] - path.box[0]) * share], within: 0.0004, waits: !isCircle(path)};
    };
}

/** A circle that was drawn flat is measured flat. What is no circle on its face is refused. */
function ofCircleOnFace(share) {
    return function (clicks) {
        var path = clicks[0].path;
        if (!path.face) return ofCircle(share)(clicks);
        return {lengths: [Math.max.apply(null, diametersOnFace(path)) * share], within: 0.002, waits: !isCircleOnFace(path)};
    };
}

/** A divided arc keeps its radius, though each of its pieces is bent a little more or less. */
function ofFillet(clicks) {
    var segment = clicks[0].segment, mayBeDivided = clicks[0].path.segments.filter(isArc).length > 1;
    return {lengths: [radiusOfArc(segment)], within: mayBeDivided ? 0.025 : 0, waits: !isArc(segment)};
}

/** What is nearly an arc shows the radius of that arc. */
function ofCurvature(clicks) {
    var segment = clicks[0].segment;
    return {lengths: [radiusAt(segment, clicks[0].t)], or: [radiusOfArc(segment)], waits: isStraight(segment)};
}

function ofTangent(clicks) {
    var degrees = degreesBetween([1, 0], velocityAt(clicks[0].segment, clicks[0].t));
    return {degrees: [degrees], or: [degrees > 180 ? degrees - 360 : degrees + 360], waits: isStraight(clicks[0].segment)};
}

function ofCurve(clicks, markup) {
    var path = clicks[0].path;
    function upTo(index, t) {
        return path.segments.slice(0, index).reduce(function (sum, each) { return sum + lengthUpTo(each, 1); }, lengthUpTo(path.segments[index], t));
    }
    var length = Math.abs(upTo(clicks[1].index, clicks[1].t) - upTo(clicks[0].index, clicks[0].t));
    if (path.closed) length = Math[markup.longerSide ? "max" : "min"](length, upTo(path.segments.length - 1, 1) - length);
    return {lengths: [length], within: 0.001, waits: clicks[1].path !== path || isStraight(clicks[0].segment) || isStraight(clicks[1].segment)};
}

/** The legs lead from the vertex to the clicks, and the arc lies on either side of them. */
function ofAngle(clicks) {
    var one = chordOf(clicks[0].segment), other = chordOf(clicks[1].segment);
    var vertex = plus(clicks[0].place, one, cross(minus(clicks[1].place, clicks[0].place), other) / cross(one, other));
    var legs = clicks.map(function (click) { return minus(pointAt(click.segment, Math.min(Math.max(click.t, 0.01), 0.99)), vertex); });
    var degrees = degreesBetween(legs[0], legs[1]), parallel = Math.abs(cross(one, other)) < 1e-4 * size(one) * size(other);
    return {degrees: [degrees], or: [360 - degrees], waits: parallel || !isStraight(clicks[0].segment) || !isStraight(clicks[1].segment)};
}

// Markup without a number `stands` where its art is.

function atClicks(clicks) { return {stands: clicks.every(function (click) { return near(click.point, click.place, 0.15); })}; }
function atCenter(clicks, markup) { return {stands: near(middleOf(markup.box), middleOf(clicks[0].path.box), 0.15)}; }

/** By the type in the record. `needs` is what all clicks must have hit. */
var kinds = {};
[
    [110, "horizontal by line", byLine(axes.across), "segment"],
    [200, "vertical by line", byLine(axes.up), "segment"],
    [160, "inclined by line", byLine(axes.along), "segment"],
    [120, "horizontal by points", row(forms.byPoints, axes.across)],
    [210, "vertical by points", row(forms.byPoints, axes.up)],
    [170, "inclined by points", row(forms.byPoints, axes.along)],
    [100, "horizontal datum", row(forms.datum, axes.across)],
    [190, "vertical datum", row(forms.datum, axes.up)],
    [150, "inclined datum", row(forms.datum, axes.along)],
    [90, "horizontal chain", row(forms.chain, axes.across)],
    [180, "vertical chain", row(forms.chain, axes.up)],
    [140, "inclined chain", row(forms.chain, axes.along)],
    [10, "angle", ofAngle, "segment"],
    [20, "length of a curve", ofCurve, "segment"],
    [30, "curvature", ofCurvature, "segment"],
    [40, "tangent", ofTangent, "segment"],
    [70, "diameter", ofCircle(1), "path"],
    [130, "radius", ofCircle(0.5), "path"],
    [80, "fillet radius", ofFillet, "segment"],
    [50, "centre line", atClicks],
    [60, "centre mark", atCenter, "path"],
    [570, "axonometric horizontal by points", rowOnFace(forms.byPoints, axes.across)],
    [620, "axonometric vertical by points", rowOnFace(forms.byPoints, axes.up)],
    [550, "axonometric horizontal datum", rowOnFace(forms.datum, axes.across)],
    [600, "axonometric vertical datum", rowOnFace(forms.datum, axes.up)],
    [540, "axonometric horizontal chain", rowOnFace(forms.chain, axes.across)],
    [590, "axonometric vertical chain", rowOnFace(forms.chain, axes.up)],
    [530, "axonometric diameter", ofCircleOnFace(1), "path"],
    [580, "axonometric radius", ofCircleOnFace(0.5), "path"],
    [510, "axonometric centre line", atClicks],
    [520, "axonometric centre mark", atCenter, "path"],
    [1010, "revision bubble", atClicks],
    [1020, "datum feature", atClicks],
    [1030, "datum flag", atClicks],
    [1040, "datum target", atClicks],
    [1050, "label", atClicks],
    [1060, "label with several leaders", atClicks],
    [1070, "section line", atClicks]
].forEach(function (row) { kinds[row[0]] = {name: row[1], measure: row[2], needs: row[3]}; });

function clickNow(recorded, drawing) {
    var click = Object.create(recorded), path = click.path = drawing.byID[click.id];
    click.segment = path && click.onSegment && path.segments[click.index];
    click.place = click.segment ? pointAt(click.segment, click.t) : !path || click.onSegment ? click.point :
        [0, 1].map(function (i) { return path.box[i] + click.inBox[i] * (path.box[i + 2] - path.box[i]); });
    return click;
}

function numbersIn(texts) { return texts.map(function (text) { return parseFloat(text.replace(/[^-\d.]/g, "")); }); }
function ascending(a, b) { return a - b; }

/** Texts have three decimals. */
function shows(markup, values, factor, within) {
    var shown = numbersIn(markup.texts).sort(ascending);
    return shown.length === values.length && values.slice().sort(ascending).every(function (value, i) {
        return Math.abs(shown[i] - value * factor) <= 0.0006 + (0.005 + value * (within || 0)) * factor;
    });
}

/** The scales of the measured art. Where there is none, it is that of some layer. */
function scalesFor(paths, drawing) {
    var own = paths.map(function (path) { return path && scaleAt(path, drawing); }).filter(Boolean);
    return own.length ? own : Object.keys(scales).map(function (layer) { return scales[layer]; });
}

function judge(markup, clicks, scales) {
    var kind = markup.kind, linked = clicks.filter(function (click) { return click.path; });
    if (kind.needs && !clicks.every(function (click) { return click[kind.needs]; })) return linked.length < clicks.length ? "without art" : "waits";
    if (clicks.some(function (click) { return size(click.place) > 1e5; })) return "beyond any page";
    var truth = kind.measure(clicks, markup), values = truth.lengths || truth.degrees;
    if (!linked.length && !truth.lengths) return "without art";
    function fits(scale) {
        var factor = truth.lengths ? scale / 72 : 1;
        return shows(markup, values, factor, truth.within) || (truth.or && shows(markup, truth.or, factor));
    }
    var waits = truth.waits || (truth.lengths && linked.length && scales.some(function (scale) { return scale !== scales[0]; }));
    if (values ? fits(scales[0]) || (!linked.length && scales.some(fits)) : truth.stands)
        return !linked.length ? "right without art" : waits ? "right as long as it waits" : "right";
    if (waits) return "waits";
    throw Error(kind.name + " at " + markup.box.map(Math.round) +
        (values ? " shows " + markup.texts + " instead of " + values + " at scale " + scales : " has not followed") +
        ", clicks " + JSON.stringify(clicks.map(function (click) { return [click.id, click.index, click.point, click.place]; })));
}

/** "right", or why the markup cannot be judged. Wrong markup fails. */
function verdictOn(markup, drawing) {
    if (!markup.live) return "not live";
    var key = markup.key, paths = markup.clicks.map(function (click) {
        var path = drawing.byID[click.id];
        // Art that is ungrouped leaves its face, though the art itself stays as it was.
        if (path) key += " " + path.key + " on " + path.face;
        else if (click.id !== -1) throw Error(markup.kind.name + " at " + markup.box.map(Math.round) + " has outlived its art");
        return path;
    });
    if (paths.length === 1 && paths[0] && paths[0].hidden && !markup.hidden) throw Error(markup.kind.name + " is not hidden with its art");
    if (!markup.free) return "locked or hidden";
    if (!isOpen(document.current) || waiting[drawing.digest]) return "waits";
    if (lacking[markup.key]) return "lacks a text";
    var scales = scalesFor(paths, drawing);
    key += " verdict at " + scales;
    return known[key] || (known[key] = judge(markup, markup.clicks.map(function (click) { return clickNow(click, drawing); }), scales));
}

/** What has just been drawn between free points has the scale of the current layer. */
function checkFreeMarkup(before, after) {
    var old = before.markup.map(artOf), scale = scales[document.current.name];
    after.markup.forEach(function (markup) {
        if (old.indexOf(markup.art) >= 0 || !markup.live || markup.clicks.some(function (click) { return click.id !== -1; })) return;
        judge(markup, markup.clicks.map(function (click) { return clickNow(click, after); }), [scale]);
    });
}
