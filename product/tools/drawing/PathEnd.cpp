#include "product/tools/drawing/PathEnd.h"

#include "framework/art/paths/PathArt.h"

#include <algorithm>

namespace kel::dv {

using plugin::HitData;
using plugin::PathArt;
using plugin::PathSegPoint;

namespace {

using Points = std::vector<PathSegPoint>;

void reverse(Points& points) {
    std::ranges::reverse(points);
    for (PathSegPoint& point : points) std::swap(point.in, point.out);
}

void retractHandle(PathArt& path, short index, plugin::ArtboardPoint PathSegPoint::*handle) {
    PathSegPoint point;
    if (!path.segPoints(index, 1, &point)) return;
    point.*handle = point.anchor;
    path.setSegPoints(index, 1, &point);
}

}  // namespace

std::optional<PathEnd> PathEnd::at(const HitData& hit) {
    if (!hit.hit() || hit.hitType() != HitData::AnchorHit || hit.art()->artType() != kPathArt) return {};
    const PathArt& path = *hit.art()->path();
    const short index = hit.segPointIndex(), last = path.segCount();
    if (path.closed() || (index != 0 && index != last)) return {};
    return PathEnd(hit.art()->clone(), index == last);
}

Points PathEnd::points() const {
    const PathArt& path = *path_->path();
    Points points(static_cast<std::size_t>(path.segPointCount()));
    if (!path.segPoints(0, static_cast<short>(points.size()), points.data())) return {};
    if (last_) reverse(points);
    return points;
}

bool PathEnd::append(Points points) {
    PathArt& path = *path_->path();
    const short before = path.segPointCount(), count = static_cast<short>(points.size());
    if (points.empty() || before == 0) return false;
    points.front().in = points.front().anchor;
    if (!last_) reverse(points);
    if (!path.insertSegPoints(static_cast<short>(last_ ? before - 1 : -count), count, points.data())) return false;

    if (last_)
        retractHandle(path, static_cast<short>(before - 1), &PathSegPoint::out);
    else
        retractHandle(path, count, &PathSegPoint::in);
    return true;
}

void PathEnd::close() {
    PathArt& path = *path_->path();
    const short last = path.segCount();
    if (last == 0) return;
    retractHandle(path, 0, &PathSegPoint::in);
    retractHandle(path, last, &PathSegPoint::out);
    path.setClosed(true);
}

}  // namespace kel::dv
