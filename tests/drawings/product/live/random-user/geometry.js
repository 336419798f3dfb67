// Points are [x, y], and a segment is the four points of its curve.

function plus(a, b, times) { return [a[0] + b[0] * times, a[1] + b[1] * times]; }
function minus(a, b) { return [a[0] - b[0], a[1] - b[1]]; }
function dot(a, b) { return a[0] * b[0] + a[1] * b[1]; }
function cross(a, b) { return a[0] * b[1] - a[1] * b[0]; }
function size(a) { return Math.sqrt(dot(a, a)); }
function distance(a, b) { return size(minus(a, b)); }
function middleOf(box) { return [(box[0] + box[2]) / 2, (box[1] + box[3]) / 2]; }

/** Counter-clockwise from the one to the other, from 0 to 360. */
function degreesBetween(a, b) { return (Math.atan2(cross(b, a), dot(a, b)) * 180 / Math.PI + 360) % 360; }

function segmentsOf(points, closed) {
    return points.slice(0, closed ? points.length : -1).map(function (from, i) {
        var to = points[(i + 1) % points.length];
        return [[from.x, from.y], from.out, to["in"], [to.x, to.y]];
    });
}

function weighted(segment, a, b, c, d) {
    return [a * segment[0][0] + b * segment[1][0] + c * segment[2][0] + d * segment[3][0],
            a * segment[0][1] + b * segment[1][1] + c * segment[2][1] + d * segment[3][1]];
}
function pointAt(segment, t) { var s = 1 - t; return weighted(segment, s * s * s, 3 * s * s * t, 3 * s * t * t, t * t * t); }
function velocityAt(segment, t) { var s = 1 - t; return weighted(segment, -3 * s * s, 3 * s * (s - 2 * t), 3 * t * (2 * s - t), 3 * t * t); }
function chordOf(segment) { return minus(segment[3], segment[0]); }

function isStraight(segment) {
    var chord = chordOf(segment), off = function (handle) { return Math.abs(cross(chord, minus(handle, segment[0]))); };
    return off(segment[1]) + off(segment[2]) <= 1e-4 * size(chord);
}

/** Of the circle that fits the curve at that place. */
function radiusAt(segment, t) {
    var velocity = velocityAt(segment, t), turn = cross(velocity, weighted(segment, 6 - 6 * t, 18 * t - 12, 6 - 18 * t, 6 * t));
    return Math.pow(size(velocity), 3) / Math.abs(turn);
}

/** From the start of the curve to where its normals at both ends meet. */
function radiusOfArc(segment) {
    var first = minus(segment[1], segment[0]), last = minus(segment[3], segment[2]);
    return Math.abs(dot(chordOf(segment), last) * size(first) / cross(first, last));
}

function isArc(segment) {
    var radius = radiusOfArc(segment);
    return !isStraight(segment) && [0, 0.5, 1].every(function (t) { return Math.abs(radiusAt(segment, t) / radius - 1) < 0.03; });
}

function isCircle(path) {
    var segments = path.segments, across = function (i) { return distance(segments[i][0], segments[i + 2][0]); };
    return path.closed && segments.length === 4 && segments.every(isArc) && near(across(0), across(1));
}

/** From the start of the curve up to t, by Simpson's rule. */
function lengthUpTo(segment, t) {
    for (var i = 0, sum = 0; i <= 16; ++i) sum += size(velocityAt(segment, t * i / 16)) * (i % 16 ? 2 + i % 2 * 2 : 1);
    return sum * t / 48;
}

/** The steps across and up each face of the isometric view. */
var cos30 = Math.sqrt(3) / 2;
var faces = {left: [[cos30, 0.5], [0, -1]], right: [[cos30, -0.5], [0, -1]], top: [[cos30, 0.5], [cos30, -0.5]]};

/** How far a point of the page lies across and up the face. */
function onFace(point, face) {
    var across = faces[face][0], up = faces[face][1];
    return [cross(point, up) / cross(across, up), cross(across, point) / cross(across, up)];
}

/** Each point of a path of four curves has another one opposite. */
function diametersOnFace(path) {
    var points = [];
    path.segments.forEach(function (segment) {
        for (var i = 0; i < 24; ++i) points.push(onFace(pointAt(segment, i / 24), path.face));
    });
    return points.slice(0, points.length / 2).map(function (point, i) { return distance(point, points[i + points.length / 2]); });
}
function isCircleOnFace(path) {
    var across = path.segments.length === 4 ? diametersOnFace(path) : [0];
    return Math.max.apply(null, across) < Math.min.apply(null, across) * 1.001;
}
