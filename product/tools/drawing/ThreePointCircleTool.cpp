/*
 * Draws the circle through the release points of three clicks, each snapped to an anchor under it.
 * centerThrough() finds the centre or nothing, and in the second case draw() refuses before it
 * adds any art.
 */
#include "product/tools/drawing/ThreePointCircleTool.h"

#include "framework/art/Draw.h"
#include "product/tools/drawing/SnappedClicks.h"

#include <algorithm>
#include <cmath>
#include <optional>

namespace kel::dv {

namespace {

constexpr ToolTraits circleTraits{
    .clicks = 3,
    .aim = Aim::points,
    .readout = Readout::pointX | Readout::pointY | Readout::width | Readout::height | Readout::angle |
               Readout::diameter | Readout::circumference | Readout::area | Readout::layerScale,
    .showsDragInfo = true,
};

/// Returns nothing for points that lie on one line or on top of each other.
std::optional<ArtboardPoint> centerThrough(const ArtboardPoint& a, const ArtboardPoint& b, const ArtboardPoint& c) {
    constexpr double leastChord = 0.0001, leastSine = 0.0001;
    const ArtboardPoint u = a - b, v = c - b;
    const double cross = u.x * v.y - u.y * v.x;
    // The cross product is the sine of the angle at `b` times both chords, so this limit on the
    // angle does not depend on the size of the circle.
    if (std::min(a | b, b | c) < leastChord || std::abs(cross) <= leastSine * (a | b) * (b | c)) return {};
    const double uu = u.dotProduct(u), vv = v.dotProduct(v);
    // This point is equally far from all three. For a = (2, 0), b = (0, 0) and c = (0, 2) the
    // cross product is 4 and the centre is (8, 8) / 8 = (1, 1).
    return b + ArtboardPoint(v.y * uu - u.y * vv, u.x * vv - v.x * uu) / (2 * cross);
}

}  // namespace

ThreePointCircleTool::ThreePointCircleTool(const ToolPlace& place) : Single(place, circleTraits) {}

Outcome ThreePointCircleTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const ArtboardPoint first = snappedRelease(request, 0);
    const auto center = centerThrough(first, snappedRelease(request, 1), snappedRelease(request, 2));
    if (!center) return refuse("ThreePointCircleToolBadInputKey");
    const double diameter = 2 * (*center | first);
    edit.add(plugin::draw::ellipse(*center, diameter, diameter, true, &edit.newArtGroup()));
    return drawn();
}

}  // namespace kel::dv
