// What the document holds, as plain values. An item is read only when its digest is a new one.

/** The names in records have their letters moved by 13 places. */
var stored = {};
("KELDVDimDataDict KELDVDimDataJSON KELDVDimDataArtArray KELDVDimDataArtDataJSON KELDVSourceArtDict KELDVSourceArtIDNum " +
 "KELDVSourceArtMarkupIDArray Type Live ByLineDimSpansSegs ArcLenDimUseLongerSide " +
 "SourceArtIDNum ArtWasClicked SegWasClicked SegNum TVal TXVal TYVal Point Distance Angle").split(" ").forEach(function (name) {
    stored[name] = name.replace(/[a-z]/gi, function (letter) {
        var first = letter < "a" ? 65 : 97;
        return String.fromCharCode((letter.charCodeAt(0) - first + 13) % 26 + first);
    });
});

function faceOf(art) {
    var record = axoRecord(art);
    return record && record.type ? record.face : undefined;
}

/** The identifier by which markup knows the art. What was measured once may have kept one, and so may its copies. */
function linkOf(art) {
    var link = art.record(stored.KELDVSourceArtDict) || {}, markup = link[stored.KELDVSourceArtMarkupIDArray];
    return markup && markup.length ? link[stored.KELDVSourceArtIDNum] : -1;
}

/** A text has a box, but no segments. */
function readPath(art) {
    var closed = art.closed, segments = segmentsOf(art.points || [], closed);
    return {id: linkOf(art), closed: closed, segments: segments, box: art.bounds,
        isWall: !!art.record("XRYQIJnyyQngn"), shape: JSON.stringify(segments)};
}

/** A click on an end of an open path is recorded just inside it. */
function snapped(t) { return t <= 0.0001 || t >= 0.9999 ? Math.round(t) : t; }

function readClick(entry) {
    var click = JSON.parse(entry[stored.KELDVDimDataArtDataJSON]), point = click[stored.Point];
    var place = [point.__abx, point.__aby], angle = click[stored.Angle];
    return {id: click[stored.ArtWasClicked] ? click[stored.SourceArtIDNum] : -1, point: place,
        end: plus(place, [Math.cos(angle), -Math.sin(angle)], click[stored.Distance]),
        onSegment: click[stored.SegWasClicked], index: click[stored.SegNum], t: snapped(click[stored.TVal]),
        inBox: [click[stored.TXVal], click[stored.TYVal]]};
}

function textArtIn(art) {
    var type = art.type;
    return type === "text" ? [art] : type === "group" ? [].concat.apply([], art.children.map(textArtIn)) : [];
}

/** Markup may be measured itself, as a whole or in its pieces. */
function measuredIn(art) {
    return [].concat.apply(art.record(stored.KELDVSourceArtDict) ? [readPath(art)] : [], art.children.map(measuredIn));
}

/** Null for any other group. */
function readMarkup(art) {
    var records = art.record(stored.KELDVDimDataDict);
    if (!records) return null;
    var own = JSON.parse(records[stored.KELDVDimDataJSON]);
    return {kind: kinds[own[stored.Type]], live: own[stored.Live], box: art.bounds,
        texts: textArtIn(art).map(function (text) { return text.text; }),
        spansSegments: own[stored.ByLineDimSpansSegs], longerSide: own[stored.ArcLenDimUseLongerSide],
        pieces: measuredIn(art), clicks: (records[stored.KELDVDimDataArtArray] || []).map(readClick)};
}

// Scales are so many points in reality for one on the page. The user knows those that he has given to the layers, and
// does not ask the document for them. An undo brings back what they were when the drawing looked like that.
var scales, scalesOf;
function setScale(layers, scale) {
    var now = {};
    Object.keys(scales).forEach(function (name) { now[name] = scales[name]; });
    layers.forEach(function (layer) { now[layer.name] = scale; });
    scales = now;
}

/** Markup has the scale of the art that it measures. Without any it has none of its own. */
function scaleAt(path, drawing) {
    if (!path.markup) return path.scale;
    var measured = path.markup.clicks.map(function (click) { return drawing.byID[click.id]; }).filter(Boolean);
    return measured.length ? scaleAt(measured[0], drawing) : undefined;
}

/** By their digests, the rows whose text was deleted and had not come back yet. An undo may lead there. */
var lacking = {};

/** By their digests, the drawings in which markup was still waiting for the next edit. An undo may lead there too. */
var waiting = {};

var known = {}, lastLook = {};

function collect(art, around, drawing) {
    var key = art.digest, seen = known[key];
    if (!seen) {
        var type = art.type;
        seen = known[key] = {locked: art.locked, hidden: art.hidden, face: faceOf(art),
            path: !/^(group|compound path)$/.test(type) && readPath(art), markup: type === "group" && readMarkup(art)};
    }
    var item = Object.create(seen.path || seen.markup || null);
    item.art = art;
    item.key = key;
    item.layer = around.layer;
    item.scale = scales[item.layer];
    // Members lie on the face of their container.
    item.face = seen.face || around.face;
    item.hidden = around.hidden || seen.hidden;
    item.free = around.free && !seen.locked && !seen.hidden;
    if (seen.markup) {
        drawing.markup.push(item);
        item.pieces.forEach(function (piece) {
            drawing.byID[piece.id] = Object.create(piece, {key: {value: key}, markup: {value: item}, face: {value: item.face}});
        });
    } else if (!seen.path) {
        art.children.forEach(function (child) { collect(child, item, drawing); });
    } else {
        drawing.byID[item.id] = item;
        if (item.segments.length) drawing.paths.push(item);
    }
}

function digest() { return document.layers.map(function (layer) { return [layer.art.digest, layer.visible, layer.locked]; }).join(); }

/** The user's paths and all markup, each with its `art`, its `scale`, and whether it is `hidden`, or `free` to be edited. */
function look() {
    var drawing = {digest: digest(), document: document, paths: [], markup: [], byID: {}};
    if (drawing.digest === lastLook.digest && document === lastLook.document && lastLook.paths.concat(lastLook.markup).every(isThere))
        return lastLook;
    scales = scalesOf[drawing.digest] = scalesOf[drawing.digest] || scales;
    document.layers.forEach(function (layer) {
        var around = {layer: layer.name, hidden: !layer.visible, free: isOpen(layer)};
        layer.art.children.forEach(function (art) { collect(art, around, drawing); });
    });
    delete drawing.byID[-1];
    return lastLook = drawing;
}
function isThere(item) { return item.art.valid; }

function isOpen(layer) { return layer.visible && !layer.locked; }
var dimensionLayer = "Dimension Layer";
function isForDrawing(layer) { return layer.name !== dimensionLayer; }
function drawingLayers() { return document.layers.filter(function (layer) { return isForDrawing(layer) && isOpen(layer); }); }

/** Two layers, each with a scale of its own. */
function newDrawing() {
    known = {};
    scales = {};
    scalesOf = {};
    app.newDocument({width: 1500, height: 1500});
    then(function () { scalePanel().window.control("Layer-based").click(); });
    setScale([{name: dimensionLayer}, document.current], 1);
    applyScale("1:1");
    command("new layer");
    setScale([document.current], 1);
    // An undo may lead back to here.
    look();
    setScale([document.current], 10);
    applyScale("1:10");
    return look();
}
