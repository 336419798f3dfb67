/*
 * Describes the corner that a piece of art has at one place, and compares it with other corners
 * and paths. The constructor gathers the straight sides as vectors from the place, the anchors
 * next to it and all anchors of the path; the queries only read these. Points count as equal
 * within `samePlace`.
 */
#include "product/tools/dimensions/linear/SharedCorner.h"

#include "framework/art/paths/PathArt.h"
#include "framework/host/values/DraftingGeometry.h"
#include "product/markup/StraightRun.h"
#include "product/tools/base/VisibleArt.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::Bezier;

// The limit is on the sine of the angle, about 0.57 degrees, whatever the lengths. (50, 0) and
// (50, 0.4) pass with 20 against 25. Opposite vectors are parallel too, and a zero vector is so to
// everything.
bool areParallel(const ArtboardPoint& one, const ArtboardPoint& other) {
    constexpr double leaning = 0.01;
    return std::abs(plugin::cross(one, other)) <= leaning * (ArtboardPoint() | one) * (ArtboardPoint() | other);
}

// The hit is kept by pointer, so it must outlive the corner.
SharedCorner::SharedCorner(const plugin::HitData& hit, const ArtboardPoint& place) : hit_(&hit), place_(place) {
    const auto isElsewhere = [&](const ArtboardPoint& end) { return !end.closeTo(place, samePlace); };
    if (art().artType() != kPathArt) {
        const plugin::ArtboardRect box = art().noStrokeBounds();
        // Mirrors the place through the center of the box. From corner (0, 0) of a box of 100 by
        // 40, the sides are (100, 0) and (0, 40); from (50, 0), only (0, 40) remains.
        const ArtboardPoint opposite = box.topLeft() + box.bottomRight() - place;
        for (const ArtboardPoint& end : {ArtboardPoint(opposite.x, place.y), ArtboardPoint(place.x, opposite.y)})
            if (isElsewhere(end)) sides_.push_back(end - place);
        return;
    }
    const plugin::PathArt& path = *art().path();
    const std::vector<plugin::PathSegPoint> points = path.segPoints();
    for (const plugin::PathSegPoint& point : points) anchors_.push_back(point.anchor);
    isOpen_ = !path.closed();
    const std::vector<Bezier> segments = plugin::PathArt::beziers(points, !isOpen_);
    for (std::size_t i = 0; i < segments.size(); ++i) {
        const Bezier& segment = segments[i];
        hasArc_ |= segment.curved();
        // A segment also counts if the place lies within it; it then gives a side each way.
        if (!segment.tNear(place, samePlace)) continue;
        const StraightRun run = StraightRun::around(path, static_cast<short>(i), true);
        for (const auto& [next, end] :
             {std::pair(segment.endPoint(), run.end), std::pair(segment.startPoint(), run.start)}) {
            if (!isElsewhere(next)) continue;
            nextAnchors_.push_back(next);
            // A curved segment gives a neighbor but no side. A side reaches to the end of the
            // straight run, which may lie beyond the next anchor.
            if (!segment.curved()) sides_.push_back(end - place);
        }
    }
}

// The pointer leads into `sides_` and is null if no side fits. The dot product rules out sides
// that lead the opposite way.
const ArtboardPoint* SharedCorner::sideAlong(const ArtboardPoint& way) const {
    const auto leadsSameWay = [&](const ArtboardPoint& side) {
        return areParallel(side, way) && side.dotProduct(way) > 0;
    };
    const auto side = std::ranges::find_if(sides_, leadsSameWay);
    return side == sides_.end() ? nullptr : &*side;
}

bool SharedCorner::goesStraightOn() const {
    return std::ranges::any_of(sides_, [this](const ArtboardPoint& side) { return sideAlong(side * -1); });
}

// The point may lie anywhere on a side, not just at its end, but not at the corner itself.
bool SharedCorner::leadsStraightTo(const ArtboardPoint& point) const {
    return !point.closeTo(place(), samePlace) && std::ranges::any_of(sides_, [&](const ArtboardPoint& side) {
        const ArtboardPoint end = place() + side;
        return Bezier(place(), place(), end, end).tNear(point, samePlace).has_value();
    });
}

// Compares vectors, not places: lines of equal length and direction match wherever they stand.
bool SharedCorner::leadsAwayLike(const SharedCorner& other) const {
    return isOpen_ && other.isOpen_ && !sides_.empty() && !other.sides_.empty() &&
           sides_.front().closeTo(other.sides_.front(), samePlace);
}

bool SharedCorner::divides(const plugin::Art& path) const {
    // How far before an outline a line that leads to it may end.
    constexpr double reach = 0.5;
    if (!isSingleLine() || path.artType() != kPathArt || !path.path()->closed()) return false;
    const ArtboardPoint end = place() + sides_.front(), middle = (place() + end) / 2;
    // Both ends must reach the outline while the middle lies inside and off it, which rules out a
    // line that runs along an edge.
    return isNearOutline(path, place(), reach) && isNearOutline(path, end, reach) &&
           path.path()->containsPoint(middle) && !isNearOutline(path, middle, samePlace);
}

// Looks for an anchor next to this corner that the other art has too, apart from the other's own
// place.
bool SharedCorner::leadsBeside(const SharedCorner& other) const {
    return std::ranges::any_of(nextAnchors_, [&](const ArtboardPoint& next) {
        const auto isNext = [&](const ArtboardPoint& anchor) { return anchor.closeTo(next, samePlace); };
        return !isNext(other.place()) && std::ranges::any_of(other.anchors_, isNext);
    });
}

bool SharedCorner::comesBackTo(const SharedCorner& line) const {
    return std::ranges::any_of(anchors_, [&](const ArtboardPoint& anchor) {
        return !anchor.closeTo(place(), samePlace) && line.leadsStraightTo(anchor);
    });
}

}  // namespace kel::dv
