/*
 * Compares the interface's structs by meaning and does the plane geometry of the document. The
 * comparisons build on one another: a path style compares its colours and dashes through their own
 * overloads. Tracked::set() writes nothing when same() returns true, so a change in a field left
 * out here would be lost there. Numbers compare exactly, without tolerance, and a NaN is unequal
 * even to itself. In the geometry v grows upwards, and boxes are gathered in an Extent through
 * include().
 */
#include "platform/host/document/Values.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

bool same(const AIRealPoint& a, const AIRealPoint& b) { return a.h == b.h && a.v == b.v; }

bool same(const AIRealRect& a, const AIRealRect& b) {
    return a.left == b.left && a.top == b.top && a.right == b.right && a.bottom == b.bottom;
}

bool same(const AIRealMatrix& a, const AIRealMatrix& b) {
    return a.a == b.a && a.b == b.b && a.c == b.c && a.d == b.d && a.tx == b.tx && a.ty == b.ty;
}

bool same(const AIRGBColor& a, const AIRGBColor& b) { return a.red == b.red && a.green == b.green && a.blue == b.blue; }

// The corner flag counts as set for any nonzero value, so 1 and 255 are equal; the flags of styles
// and grids are compared in the same way.
bool same(const AIPathSegment& a, const AIPathSegment& b) {
    return same(a.p, b.p) && same(a.in, b.in) && same(a.out, b.out) && !a.corner == !b.corner;
}

// This overload and the one for gradients must be declared before that for AIColor. Declared
// later, they would not be found there, and the calls would go to the header's template, which
// needs an == for the struct.
static bool same(const AIPatternStyle& a, const AIPatternStyle& b) {
    return a.pattern == b.pattern && a.shiftDist == b.shiftDist && a.shiftAngle == b.shiftAngle &&
           a.scaleX == b.scaleX && a.scaleY == b.scaleY && a.rotate == b.rotate && !a.reflect == !b.reflect &&
           a.reflectAngle == b.reflectAngle && a.shearAngle == b.shearAngle && a.shearAxis == b.shearAxis &&
           same(a.transform, b.transform);
}

static bool same(const AIGradientStyle& a, const AIGradientStyle& b) {
    return a.gradient == b.gradient && same(a.gradientOrigin, b.gradientOrigin) && a.gradientAngle == b.gradientAngle &&
           a.gradientLength == b.gradientLength && same(a.matrix, b.matrix) && a.hiliteAngle == b.hiliteAngle &&
           a.hiliteLength == b.hiliteLength;
}

bool same(const AIColor& a, const AIColor& b) {
    if (a.kind != b.kind) return false;
    const auto &x = a.c, &y = b.c;
    switch (a.kind) {
        case kGrayColor:
            return x.g.g == y.g.g;
        case kFourColor:
            return x.f.c == y.f.c && x.f.m == y.f.m && x.f.y == y.f.y && x.f.k == y.f.k;
        case kPatternColor:
            return same(x.p, y.p);
        case kCustomColor:
            return x.c.color == y.c.color && x.c.tint == y.c.tint;
        case kGradientColor:
            return same(x.b, y.b);
        case kThreeColor:
            return x.rgb.r == y.rgb.r && x.rgb.g == y.rgb.g && x.rgb.b == y.rgb.b;
        case kNoneColor:
            break;
    }
    // Two colours of kind none arrive here, as would two of one kind that the switch does not
    // list: they are equal by kind alone.
    return true;
}

// The clamp keeps the comparison within six slots whatever the length says: 2 compares two, 9
// compares six, -1 none. The lengths are already known to be equal, so that of a serves for both.
bool same(const AIDashStyle& a, const AIDashStyle& b) {
    // Slots past the count may hold anything.
    return a.length == b.length && a.offset == b.offset &&
           std::equal(a.array, a.array + std::clamp<int>(a.length, 0, 6), b.array);
}

bool same(const AIPathStyle& a, const AIPathStyle& b) {
    const auto &s = a.stroke, &t = b.stroke;
    return !a.fillPaint == !b.fillPaint && !a.strokePaint == !b.strokePaint && same(a.fill.color, b.fill.color) &&
           !a.fill.overprint == !b.fill.overprint && same(s.color, t.color) && !s.overprint == !t.overprint &&
           s.width == t.width && same(s.dash, t.dash) && s.cap == t.cap && s.join == t.join &&
           s.miterLimit == t.miterLimit && !a.clip == !b.clip && !a.lockClip == !b.lockClip &&
           !a.evenodd == !b.evenodd && a.resolution == b.resolution;
}

bool same(const AIGradientStop& a, const AIGradientStop& b) {
    return a.midPoint == b.midPoint && a.rampPoint == b.rampPoint && same(a.color, b.color) && a.opacity == b.opacity;
}

bool same(const AIGridSettings& a, const AIGridSettings& b) {
    return !a.behindArt == !b.behindArt && a.style == b.style && a.spacing == b.spacing &&
           a.subdivisions == b.subdivisions && same(a.darkColour, b.darkColour) && same(a.lightColour, b.lightColour);
}

bool same(const ai::ArtboardProperties& a, const ai::ArtboardProperties& b) {
    return same(a.position, b.position) && same(a.rulerOrigin, b.rulerOrigin) && a.name == b.name;
}

AIRealPoint operator+(const AIRealPoint& a, const AIRealPoint& b) { return {a.h + b.h, a.v + b.v}; }
AIRealPoint operator-(const AIRealPoint& a, const AIRealPoint& b) { return {a.h - b.h, a.v - b.v}; }
AIRealPoint operator*(const AIRealPoint& a, double factor) { return {a.h * factor, a.v * factor}; }
double dot(const AIRealPoint& a, const AIRealPoint& b) { return a.h * b.h + a.v * b.v; }
double cross(const AIRealPoint& a, const AIRealPoint& b) { return a.h * b.v - a.v * b.h; }
double length(const AIRealPoint& a) { return std::hypot(a.h, a.v); }

AIRealPoint apply(const AIRealMatrix& m, const AIRealPoint& p) {
    return {m.a * p.h + m.c * p.v + m.tx, m.b * p.h + m.d * p.v + m.ty};
}

// The linear columns of first are mapped by second without its shift; the translation goes through
// apply(), which adds it. If first doubles and second moves by (10, 0), the point (1, 0) lands on
// (12, 0); with the two swapped it lands on (22, 0).
AIRealMatrix combined(const AIRealMatrix& first, const AIRealMatrix& second) {
    const AIRealPoint origin = apply(second, AIRealPoint{first.tx, first.ty});
    return {second.a * first.a + second.c * first.b,
            second.b * first.a + second.d * first.b,
            second.a * first.c + second.c * first.d,
            second.b * first.c + second.d * first.d,
            origin.h,
            origin.v};
}

// All four corners are needed because a rotation can make any of them the outermost. A quarter
// turn with a = 0, b = 1, c = -1, d = 0 takes the box from (0, 0) to (20, 10) to left -10, right
// 0, bottom 0, top 20. The extent is set by the first corner, so it can be dereferenced after the
// loop.
AIRealRect apply(const AIRealMatrix& matrix, const AIRealRect& r) {
    Extent extent;
    for (const AIRealPoint corner :
         {AIRealPoint{r.left, r.top}, {r.right, r.top}, {r.right, r.bottom}, {r.left, r.bottom}})
        include(extent, apply(matrix, corner));
    return *extent;
}

// A point enters as a box without width or height, so even a single point yields an extent that
// has a value.
void include(Extent& extent, const AIRealPoint& p) { include(extent, Extent(AIRealRect{p.h, p.v, p.h, p.v})); }

void include(Extent& extent, const Extent& more) {
    if (!extent) {
        extent = more;
    } else if (more) {
        // The top takes the larger value and the bottom the smaller, which keeps top >= bottom. An
        // empty extent on either side leaves the other as it is.
        extent->left = std::min(extent->left, more->left);
        extent->top = std::max(extent->top, more->top);
        extent->right = std::max(extent->right, more->right);
        extent->bottom = std::min(extent->bottom, more->bottom);
    }
}

AIRealPoint centre(const Extent& extent) {
    const AIRealRect box = extent.value_or(AIRealRect{});
    return {(box.left + box.right) / 2, (box.top + box.bottom) / 2};
}

// A negative distance shrinks the box. Past half its width the sides cross: left 0 and right 10
// with -6 give left 6 and right 4.
AIRealRect outset(const AIRealRect& r, double distance) {
    return {r.left - distance, r.top + distance, r.right + distance, r.bottom - distance};
}

bool isFinite(const AIRealPoint& p) { return std::isfinite(p.h) && std::isfinite(p.v); }

bool isFinite(const AIRealRect& r) {
    return isFinite(AIRealPoint{r.left, r.top}) && isFinite(AIRealPoint{r.right, r.bottom});
}

bool isFinite(const AIRealMatrix& m) {
    return isFinite(AIRealPoint{m.a, m.b}) && isFinite(AIRealPoint{m.c, m.d}) && isFinite(AIRealPoint{m.tx, m.ty});
}

bool isFinite(const AIPathSegment& s) { return isFinite(s.p) && isFinite(s.in) && isFinite(s.out); }

}  // namespace platform::host
