#include "product/tools/dimensions/OverallBounds.h"

#include "framework/art/paths/PathArt.h"

#include <cmath>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::HitData;

namespace {

constexpr ArtboardPoint up(0, -1), down(0, 1), left(-1, 0), right(1, 0);

/// Replaces the furthest hit by one that lies further out, or equally far and more in the preferred direction.
void extend(HitData& furthest, const HitData& hit, const ArtboardPoint& outwards, const ArtboardPoint& preferred) {
    constexpr double equallyFar = 0.000001;
    const ArtboardPoint way = hit.point() - furthest.point();
    const double gain = way.dotProduct(outwards);
    if (gain > equallyFar || (gain >= -equallyFar && way.dotProduct(preferred) > 0)) furthest = hit;
}

/// The places where a curve reaches furthest in a direction and turns back. Those next to an end are left out, as the
/// end itself is equally far.
std::vector<double> turns(const plugin::Cubic& curve, const ArtboardPoint& direction) {
    const double a = 3 * curve.a.dotProduct(direction), b = curve.b.dotProduct(direction),
                 c = curve.c.dotProduct(direction);
    const double q = -b - std::copysign(std::sqrt(b * b - a * c), b);
    std::vector<double> places{q / a, c / q};
    constexpr double nearEnd = 0.001;
    std::erase_if(places, [](double t) { return !(t > nearEnd && t < 1 - nearEnd); });
    return places;
}

}  // namespace

void OverallBounds::add(const plugin::Art& path) {
    const std::vector<plugin::PathSegPoint> points = path.path()->segPoints();
    for (std::size_t i = 0; i < points.size(); ++i)
        add({true, HitData::AnchorHit, points[i].anchor, path.clone(), static_cast<short>(i), 0, 0});
    const std::vector<plugin::Bezier> segments = plugin::PathArt::beziers(points, path.path()->closed());
    for (std::size_t i = 0; i < segments.size(); ++i) {
        if (!segments[i].curved()) continue;
        const plugin::Cubic curve = segments[i].cubic();
        for (const ArtboardPoint& direction : {right, down})
            for (const double t : turns(curve, direction))
                add({true, HitData::SegmentHit, curve.at(t), path.clone(), 0, static_cast<short>(i), t});
    }
}

void OverallBounds::add(const HitData& hit) {
    if (!extremes_) extremes_ = {hit, hit, hit, hit};
    extend(extremes_->left, hit, left, up);
    extend(extremes_->top, hit, up, right);
    extend(extremes_->right, hit, right, up);
    extend(extremes_->bottom, hit, down, right);
}

}  // namespace kel::dv
