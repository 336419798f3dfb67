// The gestures of the tools. A row has the tools, the art that they need, and the points of a gesture on that art.

/** Dialogs are accepted as they come, unless the action has its own way. */
var inDialog = null;
function acceptDialogs() {
    app.answer(function (dialog) {
        acceptDialogs();
        if (inDialog) return inDialog(dialog);
        var ok = dialog.controls.filter(function (control) { return control.text === "OK" && control.enabled; })[0];
        ok ? ok.click() : dialog.close();
    });
}

// Art that tools need, and how to come by it

function isLong(segment) { return size(chordOf(segment)) > 12; }
function edgesOf(path) { return path.segments.filter(function (segment) { return isLong(segment) && isStraight(segment); }); }
function curvesOf(path) { return path.segments.filter(function (segment) { return isLong(segment) && !isStraight(segment); }); }
function cornersOf(path) {
    return path.segments.slice(1).map(function (segment, i) { return [path.segments[i], segment]; }).filter(function (sides) {
        return sides.every(isLong) && sides.every(isStraight) && Math.abs(cross(chordOf(sides[0]), chordOf(sides[1]))) > 100;
    });
}

var needs = {
    nothing: {fits: function () { return true; }},
    edge: {fits: function (path) { return edgesOf(path).length; }, tool: "Dov Line"},
    corner: {fits: function (path) { return cornersOf(path).length; }, tool: "Dov Rectangle"},
    end: {fits: function (path) { return !path.closed; }, tool: "Dov Line"},
    curve: {fits: function (path) { return curvesOf(path).length; }, tool: "Dov Ellipse"},
    arc: {fits: function (path) { return curvesOf(path).some(isArc); }, tool: "Dov Arc - by Radius"},
    circle: {fits: function (path) { return isCircle(path) && curvesOf(path).length; }, tool: "Dov 3-point Circle"},
    wall: {fits: function (path) { return path.isWall; }, tool: "Add Wall"},
    face: {fits: function (path) { return path.face && cornersOf(path).length; }, tool: "Axonometric Rectangle"},
    roundFace: {fits: function (path) { return path.face && curvesOf(path).length === 4 && isCircleOnFace(path); },
        tool: "Axonometric Ellipse", keys: [{shift: true}]}
};

// Gestures

function fromPoint(start, count) {
    for (var points = [start]; points.length < count;) points.push(nearBy(points[points.length - 1]));
    return points;
}
function inTheOpen(count) { return function () { return fromPoint(anywhere(), count); }; }
function offSegment(segments) { return fromPoint(somewhereOn(oneOf(segments)), 2); }
function offOutline(path) { return offSegment(path.segments); }
function offEdge(path) { return offSegment(edgesOf(path)); }
function offCurve(path) { return offSegment(curvesOf(path)); }
function offArc(path) { return offSegment(curvesOf(path).filter(isArc)); }
function alongCurve(path) { var curve = oneOf(curvesOf(path)); return [pointAt(curve, 0.1), somewhereOn(curve)]; }
function atCorner(path) { return oneOf(cornersOf(path)).map(somewhereOn); }
function andAway(points) { return points.concat([nearBy(points[points.length - 1])]); }
function endOf(path) { return oneOf([path.segments[0][0], path.segments[path.segments.length - 1][3]]); }
function toOtherPath(path, other) { return [onEdge(path), onEdge(other)]; }

/** Lays a line across the way on from the end of the path. */
function toBoundary(path) {
    var last = path.segments[path.segments.length - 1], way = axes.along(pointAt(last, 0.99), last[3]), ahead = plus(last[3], way, 40);
    // A boundary that crosses the path itself would cut it back, and take markup along.
    var comesBack = path.segments.some(function (segment) {
        return [0, 1, 2, 3, 4, 5, 6, 7, 8].some(function (i) { return distance(pointAt(segment, i / 8), ahead) < 39; });
    });
    if (!isFinite(ahead[0]) || comesBack) return [last[3], [-5000, -5000]];
    then(function () { document.path([plus(ahead, [way[1], -way[0]], 30), plus(ahead, [-way[1], way[0]], 30)]); });
    return [last[3], ahead];
}

/** Anchors and edges of one or two paths, now and then a point beside them, in their order along the axis. */
function rowOfPoints(axis) {
    return function (path, other) {
        var points = [oneOf(path.segments)[0], onEdge(path), oneOf([nearBy(onEdge(path)), onEdge(path), onEdge(other)])].slice(0, between(2, 3));
        return andAway(points.sort(function (a, b) { return a[axis] - b[axis] || a[1 - axis] - b[1 - axis]; }));
    };
}
/** To the centre mark of the path, which is drawn for it, from another point or another centre. */
function toCentreMark(path, other) {
    then(function () { clickAndDrag("Object Center", offCurve(path)); });
    return andAway([oneOf([onEdge(other), onEdge(path), middleOf(other.box)]), middleOf(path.box)]);
}
function alongEdge(path) {
    var edge = oneOf(edgesOf(path));
    return andAway(oneOf([[0, 1], [0, 0.5, 1]]).map(function (t) { return pointAt(edge, t); }));
}

/** The depth is dragged too, since outside the view the tool cannot hold the button for it. */
function solid(tool, points) {
    draw(tool, points[0], points[1]);
    app.press(points[1][0], points[1][1]);
    app.release(points[2][0], points[2][1]);
}

function named(pattern) {
    return app.tools.map(function (tool) { return tool.title; }).filter(function (title) { return pattern.test(title); });
}
var anyKeys = [{}, {}, {}, {shift: true}, {option: true}, {control: true}];

/** The last two points are a drag, unless the gesture is all `clicks` or has its own `hand`. */
var drawingRows = [
    {tools: /^(Dov|Axonometric) .*(Rectangle|Ellipse|Polygon)$/, points: inTheOpen(2), keys: anyKeys},
    {tools: /^Dov (3-point|Arc)/, points: inTheOpen(3), hand: function (tool, points) { clickAndDrag(tool, /3/.test(tool) ? points.concat([points[2]]) : points); }},
    {tools: /^(Dov|Axonometric) Line$|^Add Wall/, points: inTheOpen(2), keys: [{}, {shift: true}]},
    {tools: /^(Table|Title Block|Axonometric Grid)/, points: inTheOpen(2)},
    {tools: /Cube|Cylinder/, points: inTheOpen(3), hand: solid}
];

var editingRows = [
    {tools: /^(Fillet|Chamfer|Corner Profile)$/, needs: "corner", points: atCorner, clicks: true},
    {tools: /^Trim/, needs: "end", points: function (path) { return [onEdge(path)]; }, clicks: true},
    {tools: /^Extend/, needs: "end", points: toBoundary, clicks: true},
    {tools: /^(Dov|Axonometric) Line$/, needs: "end", points: function (path, other) { return [endOf(path), oneOf([nearBy(endOf(path)), endOf(other)])]; }},
    {tools: /^Path Divider/, points: function (path) { return [onEdge(path)]; }, clicks: true},
    {tools: /^Proportion/, points: toOtherPath, clicks: true},
    {tools: /^(Offset|Tangent &|Measure Distance)/, points: offOutline},
    {tools: /^(Add|Move) Wall/, needs: "wall", points: offOutline},
    {tools: /^Remove Wall|Insertion/, needs: "wall", points: function (path) { return [onEdge(path)]; }, clicks: true}
];

var markupRows = [
    {tools: /^\w+ Dimension - by Line|^Universal/, needs: "edge", points: offEdge},
    {tools: /^Horizontal (Dimension - by Points|Datum|Chain)/, points: rowOfPoints(0)},
    {tools: /^(Horizontal|Inclined) Dimension - by Points/, needs: "circle", points: toCentreMark},
    {tools: /^Vertical (Dimension - by Points|Chain)/, points: inTheOpen(3)},
    {tools: /^Angle/, needs: "corner", points: function (path) { return andAway(atCorner(path)); }},
    {tools: /^(Diameter|Radius)/, needs: "circle", points: offCurve},
    {tools: /^Horizontal Axonometric .*(Points|Datum)/, needs: "face", points: alongEdge},
    {tools: /^(Label|Datum|Revision|Center Line|Object Center)/, points: offOutline},
    {tools: /^Section/, points: function (path) { return andAway([oneOf(path.segments)[0]]); }},
    {tools: /^Vertical (Dimension - by Points|Datum|Chain)/, points: rowOfPoints(1)},
    {tools: /^Fillet Radius/, needs: "arc", points: offArc},
    {tools: /^Bezier Length/, needs: "curve", points: function (path) { return andAway([offCurve(path)[0], offCurve(path)[0]]); }},
    {tools: /^(Bezier Curvature|Tangent Dimension)/, needs: "curve", points: alongCurve},
    {tools: /Axonometric Dimension - by Line|^Axonometric Center Line/, needs: "face", points: offEdge},
    {tools: /^Inclined (Dimension - by Points|Datum|Chain)/, points: rowOfPoints(0)},
    {tools: /^Multiple/, points: function (path, other) { return andAway(toOtherPath(path, other)); }},
    {tools: /^Vertical Axonometric .*(Points|Datum)/, needs: "face", points: alongEdge},
    {tools: /^Axonometric (Diameter|Radius|Object)/, needs: "roundFace", points: offCurve}
];

/** One row for each tool. */
function byTool(rows) {
    return [].concat.apply([], rows.map(function (row) {
        return named(row.tools).map(function (tool) { return Object.create(row, {tool: {value: tool}}); });
    }));
}

function gesture(row, points, keys) {
    app.tool(row.tool);
    app.wait(2);
    return {name: row.tool, detail: JSON.stringify([points, keys]), points: points, edit: function () {
        if (row.clicks) points.forEach(function (point) { app.click(point[0], point[1], keys); });
        else (row.hand || clickAndDrag)(row.tool, points, keys);
    }};
}

/** The tool may change the paths near its points; a whole group takes new proportions. */
function changing(action) {
    action.removes = /Trim|Line|Wall|Fillet|Chamfer|Profile/.test(action.name);
    action.touches = function (path) {
        return action.name === "Proportion" || action.points.some(function (point) {
            return [0, 1].every(function (i) { return point[i] > path.box[i] - 20 && point[i] < path.box[i + 2] + 20; });
        });
    };
    return action;
}

function drawingGesture(row) {
    var action = gesture(row, row.points(), oneOf(row.keys || [{}]));
    return /Line|Wall/.test(row.tool) ? changing(action) : action;
}
var drawingTools = deck(byTool(drawingRows), drawingGesture);

/** Where the art that a tool needs is missing, that is drawn first, and the tool keeps its turn. */
function onArt(rows, finish) {
    var tools = deck(byTool(rows), function (row, paths) {
        var need = needs[row.needs || "nothing"], path = oneOf(paths.filter(need.fits));
        if (path) return finish(row, row.points(path, oneOf(paths)), tools);
        --tools.place;
        row = drawingTools.rows.filter(function (each) { return each.tool === need.tool; })[0];
        return drawingGesture(Object.create(row, {keys: {value: need.keys || row.keys}}));
    });
    return tools;
}

var editingTools = onArt(editingRows, function (row, points) { return changing(gesture(row, points, {})); });

var markupTools = onArt(markupRows, function (row, points, tools) {
    var action = gesture(row, points, oneOf(anyKeys));
    // A click may land on other markup, or on an edge that the tool cannot measure.
    action.ends = function (before, after) {
        if (after.markup.length === before.markup.length && chance(0.8)) --tools.place;
        checkFreeMarkup(before, after);
    };
    return action;
});
