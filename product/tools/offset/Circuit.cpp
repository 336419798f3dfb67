#include "product/tools/offset/Circuit.h"

#include "framework/art/paths/CurveCrossings.h"
#include "framework/art/paths/Hull.h"
#include "framework/host/values/DraftingGeometry.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <numeric>
#include <utility>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::Bezier;

namespace {

std::vector<Bezier> reversed(const std::vector<Bezier>& path) {
    std::vector<Bezier> back;
    back.reserve(path.size());
    std::transform(path.rbegin(), path.rend(), std::back_inserter(back), [](const Bezier& segment) {
        return Bezier(segment.endPoint(), segment.endInPoint(), segment.startOutPoint(), segment.startPoint());
    });
    return back;
}

}  // namespace

Circuit::Circuit(std::vector<Bezier> path, bool closed, double distance, Sides sides)
    : segments_(distance < 0 ? reversed(path) : std::move(path)),
      pathSize_(segments_.size()),
      distance_(std::abs(distance)),
      closed_(closed),
      runsAgainst_(distance < 0) {
    if (!closed || sides == Sides::both) std::ranges::move(reversed(segments_), std::back_inserter(segments_));
}

std::size_t Circuit::after(std::size_t segment) const {
    const std::size_t next = segment + 1;
    if (closed_ && next % pathSize_ == 0) return next - pathSize_;
    return next < segments_.size() ? next : 0;
}

std::size_t Circuit::before(std::size_t segment) const {
    if (closed_ && segment % pathSize_ == 0) return segment + pathSize_ - 1;
    return (segment > 0 ? segment : segments_.size()) - 1;
}

bool Circuit::crossesItself() const {
    std::vector<std::size_t> fromLeft(pathSize_);
    std::iota(fromLeft.begin(), fromLeft.end(), std::size_t{0});
    std::vector<plugin::Hull> hulls;
    for (const std::size_t i : fromLeft) hulls.emplace_back(segments_[i]);
    std::ranges::sort(fromLeft, {}, [&](std::size_t i) { return hulls[i].left; });
    std::vector<plugin::CurveCrossing> crossings;
    for (auto one = fromLeft.begin(); one != fromLeft.end(); ++one)
        for (auto other = one + 1; other != fromLeft.end() && hulls[*other].left <= hulls[*one].right; ++other) {
            if (!hulls[*one].meets(hulls[*other])) continue;
            crossings.clear();
            findCrossings(segments_[*one], segments_[*other], crossings);
            const bool follow = after(*one) == *other || after(*other) == *one;
            const auto isJoint = [&](const plugin::CurveCrossing& crossing) {
                constexpr double atEnd = 1e-4;
                return follow && std::min(crossing.t, 1 - crossing.t) < atEnd &&
                       std::min(crossing.otherT, 1 - crossing.otherT) < atEnd;
            };
            if (!std::ranges::all_of(crossings, isJoint)) return true;
        }
    return false;
}

ArtboardPoint Circuit::beside(std::size_t segment, double t) const {
    return segments_[segment].cubic().at(t) + leftOf(directionAt(segments_[segment], t)) * distance_;
}

ArtboardPoint Circuit::speedBeside(std::size_t segment, double t) const {
    const plugin::Cubic curve = segments_[segment].cubic();
    const ArtboardPoint speed = curve.firstDerivative(t);
    const double square = speed.dotProduct(speed);
    if (square < 1e-12) return {};  // at a retracted handle
    // The parallel is longer on the outside of a bend, and shorter on its inside.
    return speed * (1 + distance_ * cross(speed, curve.secondDerivative(t)) / (square * std::sqrt(square)));
}

ArtboardPoint leftOf(const ArtboardPoint& way) { return {way.y, -way.x}; }

ArtboardPoint directionAt(const Bezier& segment, double t) {
    constexpr double retracted = 1e-4;
    const ArtboardPoint &start = segment.startPoint(), &out = segment.startOutPoint();
    const ArtboardPoint &in = segment.endInPoint(), &end = segment.endPoint();
    ArtboardPoint way = segment.cubic().firstDerivative(t);
    if (t <= 0) way = (!out.closeTo(start, retracted) ? out : !in.closeTo(start, retracted) ? in : end) - start;
    if (t >= 1) way = end - (!in.closeTo(end, retracted) ? in : !out.closeTo(end, retracted) ? out : start);
    const double length = std::sqrt(way.dotProduct(way));
    return length > 0 ? way / length : way;
}

}  // namespace kel::dv
