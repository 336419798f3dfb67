/*
 * Represents a path as a loop of segments to be followed at a distance on its left, and answers
 * questions about neighbours, crossings and the parallel curve. The constructor fixes the running
 * direction and appends the way back where one is needed, and `after` and `before` hide how the
 * two parts join. The crossing tests look at the first `pathSize_` segments alone, because the way
 * back covers the same curves. The spatial index and the answer of `crossesItself` are computed on
 * first use and kept, so the segments must not change afterwards.
 */
#include "product/tools/offset/Circuit.h"

#include "framework/art/paths/CurveCrossings.h"
#include "framework/host/values/DraftingGeometry.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <utility>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::Bezier;

namespace {

/// How near to an anchor a crossing counts as being there.
constexpr double atJoint = 1e-3;

}  // namespace

Circuit::Circuit(std::vector<Bezier> path, bool closed, double distance, Sides sides)
    : segments_(distance < 0 ? reversed(path) : std::move(path)),
      pathSize_(segments_.size()),
      distance_(std::abs(distance)),
      closed_(closed),
      runsAgainst_(distance < 0) {
    // The way back puts the other side on the left too. An open path of 3 segments becomes one
    // loop of 6, while a closed path with both sides becomes two separate loops of 3.
    if (!closed || sides == Sides::both) std::ranges::move(reversed(segments_), std::back_inserter(segments_));
}

std::size_t Circuit::after(std::size_t segment) const {
    const std::size_t next = segment + 1;
    // Each pass of a closed path wraps within itself: with 3 segments, 2 leads to 0 and 5 to 3. On
    // an open path 2 leads to 3, the turn at the far end, and 5 to 0.
    if (closed_ && next % pathSize_ == 0) return next - pathSize_;
    return next < segments_.size() ? next : 0;
}

std::size_t Circuit::before(std::size_t segment) const {
    if (closed_ && segment % pathSize_ == 0) return segment + pathSize_ - 1;
    return (segment > 0 ? segment : segments_.size()) - 1;
}

const StretchIndex& Circuit::index() const {
    if (!index_) {
        std::vector<plugin::Hull> hulls;
        for (std::size_t i = 0; i < pathSize_; ++i) hulls.emplace_back(segments_[i]);
        index_.emplace(hulls);
    }
    return *index_;
}

bool Circuit::isCrossedBy(const Bezier& line) const {
    bool crossed = false;
    index().forEachNear(plugin::Hull(line), [&](std::size_t i) {
        // The test of `crossed` is more than a shortcut. Without it, a later segment that is not
        // crossed would overwrite a true result.
        if (crossed || !plugin::Hull(segments_[i]).meets(plugin::Hull(line))) return;
        std::vector<plugin::CurveCrossing> crossings;
        findCrossings(line, segments_[i], crossings);
        crossed = std::ranges::any_of(crossings, [&](const plugin::CurveCrossing& crossing) {
            // A crossing at the line's own start is ignored, so a line may set out from the path.
            return !crossing.point.closeTo(line.startPoint(), atJoint);
        });
    });
    return crossed;
}

bool Circuit::crossesItself() const {
    if (!crossesItself_) {
        crossesItself_ = false;
        for (std::size_t one = 0; one < pathSize_ && !*crossesItself_; ++one)
            index().forEachNear(plugin::Hull(segments_[one]), [&](std::size_t other) {
                // Taking only later segments tests each pair once and never a segment against
                // itself.
                if (other > one && !*crossesItself_) crossesItself_ = meet(one, other);
            });
    }
    return *crossesItself_;
}

/// Whether two segments of the path meet anywhere but at their joint.
bool Circuit::meet(std::size_t one, std::size_t other) const {
    const Bezier &a = segments_[one], &b = segments_[other];
    const bool follow = after(one) == other || after(other) == one;
    if (!plugin::Hull(a).meets(plugin::Hull(b)) || (follow && !a.curved() && !b.curved())) return false;
    std::vector<plugin::CurveCrossing> crossings;
    findCrossings(a, b, crossings);
    return std::ranges::any_of(crossings, [&](const plugin::CurveCrossing& crossing) {
        const auto isEnd = [&](const Bezier& segment) {
            return crossing.point.closeTo(segment.startPoint(), atJoint) ||
                   crossing.point.closeTo(segment.endPoint(), atJoint);
        };
        // Neighbours may touch where an end of one meets an end of the other. A crossing at the
        // end of one but inside the other still counts, as does any between segments that do not
        // follow each other.
        return !follow || !isEnd(a) || !isEnd(b);
    });
}

ArtboardPoint Circuit::beside(std::size_t segment, double t) const {
    return segments_[segment].cubic().at(t) + leftOf(directionAt(segments_[segment], t)) * distance_;
}

ArtboardPoint Circuit::speedBeside(std::size_t segment, double t) const {
    const plugin::Cubic curve = segments_[segment].cubic();
    const ArtboardPoint speed = curve.firstDerivative(t);
    const double square = speed.dotProduct(speed);
    // Dividing by a speed near zero would blow up, so the result is a zero vector there.
    if (square < 1e-12) return {};  // at a retracted handle
    // The parallel is longer on the outside of a bend, and shorter on its inside.
    return speed * (1 + distance_ * cross(speed, curve.secondDerivative(t)) / (square * std::sqrt(square)));
}

// Keeps the length of its argument, so `beside` needs the unit vector from `directionAt` for its
// distance to be right.
ArtboardPoint leftOf(const ArtboardPoint& way) { return {way.y, -way.x}; }

ArtboardPoint directionAt(const Bezier& segment, double t) {
    constexpr double retracted = 1e-4;
    const ArtboardPoint &start = segment.startPoint(), &out = segment.startOutPoint();
    const ArtboardPoint &in = segment.endInPoint(), &end = segment.endPoint();
    ArtboardPoint way = segment.cubic().firstDerivative(t);
    // With a retracted handle the derivative vanishes at that end. The direction is then taken
    // from the nearest control point in order that is distinct from the anchor.
    if (t <= 0) way = (!out.closeTo(start, retracted) ? out : !in.closeTo(start, retracted) ? in : end) - start;
    if (t >= 1) way = end - (!in.closeTo(end, retracted) ? in : !out.closeTo(end, retracted) ? out : start);
    const double length = std::sqrt(way.dotProduct(way));
    // A segment without length yields a zero vector, and `beside` then returns the point on the
    // path itself.
    return length > 0 ? way / length : way;
}

}  // namespace kel::dv
