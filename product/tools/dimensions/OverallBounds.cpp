#include "product/tools/dimensions/OverallBounds.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "product/tools/base/DrawRequest.h"

#include <algorithm>
#include <cmath>

namespace kel::dv {

namespace {

/// Between two hit tests along an edge, in points.
constexpr double stride = 2;
/// Hits whose distances from an edge differ by less are equally near.
constexpr double equallyNear = 0.000001;

}  // namespace

/// An edge of the box, as it is searched.
struct OverallBounds::Edge {
    ArtboardPoint start;
    /// Of length 1.
    ArtboardPoint direction;
    double length;

    double along(const ArtboardPoint& point) const { return (point - start).dotProduct(direction); }
    double across(const ArtboardPoint& point) const { return (point - start).dotProduct({direction.y, direction.x}); }
};

void OverallBounds::add(const Art& path) {
    paths_.insert(path.artHandle());
    boxes_.push_back(path.noStrokeBounds());
}

std::optional<OverallBounds::Extremes> OverallBounds::extremes() const {
    if (boxes_.empty()) return {};
    ArtboardRect all = boxes_.front();
    for (const ArtboardRect& box : boxes_) all = all.unionRects(box);
    const ArtboardPoint downwards(0, 1), leftwards(-1, 0);
    const auto left = nearestHit({all.topLeft(), downwards, all.size.height}),
               top = nearestHit({all.topRight(), leftwards, all.size.width}),
               right = nearestHit({all.topRight(), downwards, all.size.height}),
               bottom = nearestHit({all.bottomRight(), leftwards, all.size.width});
    if (!left || !top || !right || !bottom) return {};
    return Extremes{*left, *top, *right, *bottom};
}

/// In ascending order. Elsewhere a hit test cannot find any of the paths.
std::vector<int> OverallBounds::stepsNearPaths(const Edge& edge) const {
    const double reach = hitTolerance / plugin::currentDocument()->zoom();
    // No page is so large: the limit keeps a document with absurd coordinates from being searched for hours.
    constexpr double longestEdge = 1e6;
    if (!(edge.length < longestEdge) || !std::isfinite(reach)) return {};
    std::vector<bool> isNear(static_cast<std::size_t>(edge.length / stride) + 1);
    for (const ArtboardRect& box : boxes_) {
        const ArtboardPoint a = box.topLeft(), b = box.bottomRight();
        if (std::min(std::abs(edge.across(a)), std::abs(edge.across(b))) > reach) continue;
        const double from = std::max(std::min(edge.along(a), edge.along(b)) - reach, 0.0),
                     to = std::min(std::max(edge.along(a), edge.along(b)) + reach, edge.length);
        for (double step = std::ceil(from / stride); step <= to / stride; ++step)
            isNear[static_cast<std::size_t>(step)] = true;
    }
    std::vector<int> steps;
    for (std::size_t step = 0; step < isNear.size(); ++step)
        if (isNear[step]) steps.push_back(static_cast<int>(step));
    return steps;
}

/// Of equally near hits the first one.
std::optional<HitData> OverallBounds::nearestHit(const Edge& edge) const {
    std::optional<HitData> nearest;
    const auto distance = [&](const HitData& hit) { return std::abs(edge.across(hit.point())); };
    for (const int step : stepsNearPaths(edge)) {
        HitData hit(nullptr, edge.start + edge.direction * (step * stride), HitData::anchorsAndSegments, hitTolerance,
                    true);
        if (!hit.hit() || !paths_.contains(hit.art()->artHandle())) continue;
        if (!nearest || distance(hit) < distance(*nearest) - equallyNear) nearest = std::move(hit);
        if (distance(*nearest) <= equallyNear) break;
    }
    return nearest;
}

}  // namespace kel::dv
