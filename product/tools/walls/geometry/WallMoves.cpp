/*
 * Moves corners of a wall without renumbering its segments. moveEndCap and moveRun each reduce a
 * drag to a single shift, which moveAnchors applies to a copy of the outline. The copy becomes the
 * edit only if no segment has turned over and no two faces of one run cross.
 */
#include "product/tools/walls/geometry/WallMoves.h"

#include "product/tools/walls/geometry/WallConstraints.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace kel::dv {

using plugin::Angle;
using plugin::ArtboardPoint;

namespace {

WallEdit moveAnchors(const WallOutline& wall, const std::vector<int>& anchors, const ArtboardPoint& by) {
    WallChange change{wall, std::vector<int>(wall.points.size())};
    std::iota(change.newIndices.begin(), change.newIndices.end(), 0);
    // The new place is worked out from the old wall, so an anchor that is listed twice still moves
    // once.
    for (const int anchor : anchors) change.outline.setCorner(anchor, wall.anchor(anchor) + by);
    for (int segment = 0; segment < wall.size(); ++segment)
        if (!keepsDirection(wall.way(segment), change.outline.way(segment))) return {};
    if (change.outline.isTangled()) return {};
    return change;
}

bool parallel(const Angle& a, const Angle& b) { return std::abs((a - b).sin()) < std::sin(0.05); }

/// The direction that all runs share which meet the given one.
std::optional<Angle> slideDirection(const WallOutline& wall, unsigned run, const std::vector<int>& anchors) {
    // The binary search needs the anchors in ascending order.
    const auto meetsRun = [&anchors](const WallSegments::SegNumPair& face) {
        return std::ranges::binary_search(anchors, face.first) || std::ranges::binary_search(anchors, face.second);
    };
    std::optional<Angle> shared;
    const std::vector<WallSegments::Pairs>& groups = wall.record.wallGroupArray();
    for (unsigned other = 0; other < groups.size(); ++other) {
        const auto face = std::ranges::find_if(groups[other], meetsRun);
        if (other == run || face == groups[other].end()) continue;
        const Angle direction = wall.direction(wall.segmentOf(*face));
        if (!shared) shared = direction;
        // Each run is compared with the first one, so small differences cannot add up from run to
        // run.
        if (!parallel(*shared, direction)) return {};
    }
    return shared;
}

}  // namespace

WallEdit moveEndCap(const WallOutline& wall, int endCap, const ArtboardPoint& drag, bool snap, double scale) {
    const ArtboardPoint outwards = ArtboardPoint::LengthAngle(1, wall.runDirection(endCap));
    // This is negative for a drag back into the wall, which shortens the run.
    const double distance = drag.dotProduct(outwards);
    return moveAnchors(wall, {endCap, endCap + 1},
                       outwards * (snap ? draw::wallConstrainLength(distance, scale) : distance));
}

WallEdit moveRun(const WallOutline& wall, int face, const ArtboardPoint& drag) {
    unsigned run = 0;
    if (!wall.record.targetWallGroupNum(face, wall.wrapped(face + 1), run)) return {};
    std::vector<int> anchors;
    wall.record.getWallFaceArrayPtsFromIndex(run, anchors);
    const std::optional<Angle> slide = slideDirection(wall, run, anchors);
    // The shift follows the neighbours and gives up only movement along the face. For a face along
    // (1, 0) and neighbours along (1, 1), a drag of (30, 40) becomes (40, 40).
    const std::optional<ArtboardPoint> by = slide ? crossing({}, *slide, drag, wall.direction(face)) : std::nullopt;
    return by ? moveAnchors(wall, anchors, *by) : std::nullopt;
}

}  // namespace kel::dv
