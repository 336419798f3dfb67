#include "product/tools/offset/ClearPart.h"

#include "product/tools/offset/OffsetDistance.h"
#include "product/tools/offset/SelfCrossings.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <utility>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::Bezier;
using plugin::PathPlace;

namespace {

std::vector<Bezier> curvesOf(const Outline& path) {
    std::vector<Bezier> curves;
    for (std::size_t i = 0; i < path.segmentCount(); ++i) curves.push_back(path.curve(i));
    return curves;
}

double lengthOf(const Outline& path) {
    double length = 0;
    for (const Bezier& curve : curvesOf(path)) length += curve.startPoint() | curve.endPoint();
    return length;
}

/// Crossings that lie close together leave segments between them that are too short to be seen.
SegPoints withoutSpecks(const Outline& path) {
    const auto meet = [](const plugin::PathSegPoint& a, const plugin::PathSegPoint& b) {
        return a.anchor.closeTo(b.anchor, 0.05);
    };
    SegPoints points;
    for (const plugin::PathSegPoint& point : path.points) {
        if (!points.empty() && meet(points.back(), point))
            continueWith(points, {point});
        else
            points.push_back(point);
    }
    const bool returns = path.closed && meet(points.front(), points.back());
    return returns ? Outline::loop(std::move(points)).points : points;
}

class Clearance {
public:
    Clearance(const Outline& source, double distance)
        : source_(curvesOf(source)), least_(std::abs(distance) - inaccuracy) {}

    /// A ring that crosses nothing keeps its distance everywhere or nowhere, so a few places are enough.
    bool allowsRing(const Outline& ring) const {
        const std::vector<Bezier> curves = curvesOf(ring);
        return std::ranges::all_of(samples(curves), [&](double place) { return allows(curves, place); });
    }

    /// An open path may also come too near to an end of its source.
    std::vector<Outline> allowedStretches(const Outline& path) const {
        const std::vector<Bezier> curves = curvesOf(path);
        std::vector<double> places = samples(curves);
        places.insert(places.end(), {0, static_cast<double>(curves.size())});
        for (const ArtboardPoint& tip : {source_.front().startPoint(), source_.back().endPoint()}) {
            const NearestPlace nearest = nearestPlace(curves, tip);
            places.push_back(static_cast<double>(nearest.segment) + nearest.t);
        }
        std::ranges::sort(places);

        std::vector<Outline> stretches;
        std::optional<double> from;
        for (std::size_t i = 0; i < places.size(); ++i) {
            const bool isAllowed = allows(curves, places[i]), isLast = i + 1 == places.size();
            if (isAllowed && !from) from = i ? border(curves, places[i], places[i - 1]) : 0;
            if (!from || (isAllowed && !isLast)) continue;
            const double to = isAllowed ? places[i] : border(curves, places[i - 1], places[i]);
            stretches.push_back({path.between(placeAt(*from), placeAt(to))});
            from.reset();
        }
        return stretches;
    }

private:
    /// How far the outline of a stroke may lie from the true parallel.
    static constexpr double inaccuracy = 0.1;

    /// Places in the middle of segments, all over the path.
    static std::vector<double> samples(const std::vector<Bezier>& curves) {
        constexpr std::size_t enough = 100;
        std::vector<double> places;
        for (std::size_t i = 0; i < curves.size(); i += curves.size() / enough + 1)
            places.push_back(static_cast<double>(i) + 0.5);
        return places;
    }

    bool allows(const std::vector<Bezier>& curves, double position) const {
        const PathPlace place = placeAt(position);
        const bool isEnd = place.index == curves.size();
        const ArtboardPoint point = isEnd ? curves.back().endPoint() : curves[place.index].cubic().at(place.t);
        return nearestPlace(source_, point, least_).distance == least_;
    }

    /// Where the path comes too near, between a place that is allowed and one that is not.
    double border(const std::vector<Bezier>& curves, double allowed, double other) const {
        for (int halving = 0; halving < 30; ++halving) {
            const double middle = (allowed + other) / 2;
            (allows(curves, middle) ? allowed : other) = middle;
        }
        return allowed;
    }

    const std::vector<Bezier> source_;
    const double least_;
};

}  // namespace

SegPoints clearPart(const Outline& parallel, const Outline& source, double distance) {
    // Two anchors in one place are no crossing of the source.
    if (parallel.points.empty() || meetsItself({withoutSpecks(source), source.closed})) return parallel.points;
    const Clearance clearance(source, distance);
    std::vector<Outline> parts = untangled(parallel);
    const bool crossesItself = parts.size() > 1;
    if (parallel.closed)
        std::erase_if(parts, [&](const Outline& ring) { return !clearance.allowsRing(ring); });
    else
        parts = clearance.allowedStretches(parts.front());
    const auto longest = std::ranges::max_element(parts, {}, lengthOf);
    if (longest == parts.end() || lengthOf(*longest) < 1e-3) return {};
    return crossesItself ? withoutSpecks(*longest) : longest->points;
}

}  // namespace kel::dv
