// What the document holds, as plain values. An item is read only when its digest is a new one.

/** The names in records have their letters moved by 13 places. */
var stored = {};
("KELDVDimDataDict KELDVDimDataJSON KELDVDimDataArtArray KELDVDimDataArtDataJSON KELDVSourceArtDict KELDVSourceArtIDNum " +
 "KELDVLayerDict KELDVLayerScale FromVal ToVal Type Live ByLineDimSpansSegs ArcLenDimUseLongerSide " +
 "SourceArtIDNum ArtWasClicked SegWasClicked SegNum TVal TXVal TYVal Point").split(" ").forEach(function (name) {
    stored[name] = name.replace(/[a-z]/gi, function (letter) {
        var first = letter < "a" ? 65 : 97;
        return String.fromCharCode((letter.charCodeAt(0) - first + 13) % 26 + first);
    });
});

function faceOf(art) {
    var record = axoRecord(art);
    return record && record.type ? record.face : undefined;
}

/** A text has a box, but no segments. */
function readPath(art) {
    var link = art.record(stored.KELDVSourceArtDict), closed = art.closed, segments = segmentsOf(art.points || [], closed);
    return {id: link ? link[stored.KELDVSourceArtIDNum] : -1, closed: closed, segments: segments, box: art.bounds,
        isWall: !!art.record("XRYQIJnyyQngn"), shape: JSON.stringify(segments)};
}

/** A click on an end of an open path is recorded just inside it. */
function snapped(t) { return t <= 0.0001 || t >= 0.9999 ? Math.round(t) : t; }

function readClick(entry) {
    var click = JSON.parse(entry[stored.KELDVDimDataArtDataJSON]), point = click[stored.Point];
    return {id: click[stored.ArtWasClicked] ? click[stored.SourceArtIDNum] : -1, point: [point.__abx, point.__aby],
        onSegment: click[stored.SegWasClicked], index: click[stored.SegNum], t: snapped(click[stored.TVal]),
        inBox: [click[stored.TXVal], click[stored.TYVal]]};
}

function textsIn(art) {
    var type = art.type;
    return type === "text" ? [art.text] : type === "group" ? [].concat.apply([], art.children.map(textsIn)) : [];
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
    return {kind: kinds[own[stored.Type]], live: own[stored.Live], texts: textsIn(art), box: art.bounds,
        spansSegments: own[stored.ByLineDimSpansSegs], longerSide: own[stored.ArcLenDimUseLongerSide],
        pieces: measuredIn(art), clicks: (records[stored.KELDVDimDataArtArray] || []).map(readClick)};
}

/** So many points in reality for one on the page. */
function scaleOf(layerArt) {
    var text = (layerArt.record(stored.KELDVLayerDict) || {})[stored.KELDVLayerScale], scale = text && JSON.parse(text);
    return scale ? scale[stored.ToVal] / scale[stored.FromVal] : 1;
}

var known = {}, lastLook = {};

function collect(art, around, drawing) {
    var key = art.digest, seen = known[key];
    if (!seen) {
        var type = art.type;
        seen = known[key] = {locked: art.locked, hidden: art.hidden, face: faceOf(art),
            path: type !== "group" && readPath(art), markup: type === "group" && readMarkup(art)};
    }
    var item = Object.create(seen.path || seen.markup || null);
    item.art = art;
    item.key = key;
    item.scale = around.scale;
    // Members lie on the face of their container.
    item.face = seen.face || around.face;
    item.hidden = around.hidden || seen.hidden;
    item.free = around.free && !seen.locked && !seen.hidden;
    if (seen.markup) {
        drawing.markup.push(item);
        item.pieces.forEach(function (piece) {
            drawing.byID[piece.id] = Object.create(piece, {key: {value: key}, scale: {value: item.scale}, face: {value: item.face}});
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
    document.layers.forEach(function (layer) {
        var around = {scale: scaleOf(layer.art), hidden: !layer.visible, free: isOpen(layer)};
        layer.art.children.forEach(function (art) { collect(art, around, drawing); });
    });
    delete drawing.byID[-1];
    return lastLook = drawing;
}
function isThere(item) { return item.art.valid; }

function isOpen(layer) { return layer.visible && !layer.locked; }
function drawingLayers() { return document.layers.filter(function (layer) { return layer.name !== "Dimension Layer" && isOpen(layer); }); }

/** Two layers, each with a scale of its own. */
function newDrawing() {
    known = {};
    app.newDocument({width: 1500, height: 1500});
    then(function () { scalePanel().window.control("Layer-based").click(); });
    applyScale("1:1");
    command("new layer");
    applyScale("1:10");
    return look();
}
