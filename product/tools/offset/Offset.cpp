#include "product/tools/offset/Offset.h"

#include "framework/art/paths/PathArt.h"
#include "product/settings/PluginPrefs.h"
#include "product/settings/UserSettings.h"
#include "product/tools/base/DocumentEdit.h"
#include "product/tools/offset/OffsetDistance.h"
#include "product/tools/offset/WayPoints.h"
#include "product/tools/pieces/PathDirection.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <utility>

namespace kel::dv {

using plugin::Art;
using plugin::Bezier;

namespace {

bool hasHandles(const OffsetSource& source) {
    const PathPoints& points = source.points;
    for (std::size_t i = source.closed ? 0 : 1; i < points.size(); ++i) {
        if (points[i > 0 ? i - 1 : points.size() - 1].curved(points[i])) return true;
    }
    return false;
}

/// Segments without length have no direction, and so no side.
bool hasLength(const Bezier& segment) {
    return segment.curved() || !segment.startPoint().closeTo(segment.endPoint(), 1e-6);
}

/// Handles that bend a segment by less than can be seen would still turn its parallel.
Bezier withoutTinyHandles(const Bezier& segment) {
    const plugin::ArtboardPoint &start = segment.startPoint(), &end = segment.endPoint();
    return segment.curved() ? segment : Bezier(start, start, end, end);
}

/// The points of a closed path in the opposite direction, from the same one on.
PathPoints reversedRing(PathPoints points) {
    points = reversed(std::move(points));
    std::rotate(points.begin(), points.end() - 1, points.end());
    return points;
}

/// Measures how far a drag has led, and returns the clicked segment with it.
std::pair<OffsetDistance, std::size_t> measure(const OffsetSource& source, short segment, double t,
                                               const plugin::ArtboardPoint& cursor) {
    const std::vector<Bezier> segments = plugin::PathArt::beziers(source.points, source.closed);
    if (segments.empty()) return {};
    const int last = static_cast<int>(segments.size()) - 1;
    const int clicked = segment < 0 && source.closed ? last : std::clamp<int>(segment, 0, last);
    const plugin::PathPlace place =
        placeWithDirection(segments, {static_cast<std::size_t>(clicked), clicked < segment ? 1 : t});
    return {measureOffset(segments, source.closed, place.index, place.t, cursor), place.index};
}

/// Lays a parallel beside each segment, finds the way along them that leads past the cursor, and draws it.
PathPoints parallelPast(const plugin::ArtboardPoint& cursor, std::size_t segment, const OffsetSource& source,
                        double distance) {
    std::vector<Bezier> segments = plugin::PathArt::beziers(source.points, source.closed);
    const auto clicked = segments.begin() + static_cast<std::ptrdiff_t>(std::min(segment, segments.size()));
    const auto pressed = static_cast<std::size_t>(std::count_if(segments.begin(), clicked, hasLength));
    std::erase_if(segments, std::not_fn(hasLength));
    if (segments.empty()) return {};
    std::ranges::transform(segments, segments.begin(), withoutTinyHandles);

    if (source.closed) {
        // Further from the cursor, a way on one side could lead through a part of the path that crosses it.
        const Circuit side(segments, true, distance, Circuit::Sides::one);
        const ParallelRing ring(side, cursor);
        PathPoints points = pointsAlong(wayThrough(cursor, side, ring), side, ring);
        if (!points.empty()) return points;
    }
    // Beside a closed path that crosses itself the way changes from one side to the other.
    const Circuit circuit(std::move(segments), source.closed, distance, Circuit::Sides::both);
    const ParallelRing ring(circuit, cursor);
    return pointsAlong(wayPast(cursor, circuit.indexOf(pressed), circuit, ring), circuit, ring);
}

}  // namespace

OffsetSource OffsetSource::of(Art& art) {
    if (art.artType() != kPathArt) return {};
    return {art.path()->segPoints(), art.path()->closed()};
}

Offset draggedOffset(const OffsetSource& source, short segment, double t, const plugin::ArtboardPoint& cursor) {
    const auto [measured, clicked] = measure(source, segment, t, cursor);
    if (!(std::abs(measured.ofAnchor) >= leastDraggedOffset)) return {measured.distance};
    return offsetBy(measured.distance, source, clicked, cursor);
}

Offset offsetBy(double distance, const OffsetSource& source, std::size_t segment, const plugin::ArtboardPoint& cursor) {
    Offset offset{distance, {}, hasHandles(source)};
    constexpr double widestCanvas = 1e5;
    if (distance == 0 || !(std::abs(distance) < widestCanvas)) return offset;

    PathPoints points = parallelPast(cursor, segment, source, distance);
    if (distance < 0 && source.closed && !points.empty())
        points = reversedRing(std::move(points));
    else if (distance < 0 && !source.closed && !offset.curved)
        points = reversed(std::move(points));
    offset.points = std::move(points);
    return offset;
}

Art& draw::offset(Art& path, const Offset& offset, DocumentEdit& edit) {
    const Art* neighbour = &path;
    if (offset.curved)
        neighbour = &edit.add(std::make_unique<Art>(kGroupArt, kPlaceAbove, &path), DocumentEdit::unnoticed);
    const bool inside = offset.curved && userPrefs().primitiveToolsMakeGroups();
    Art& copy = edit.add(std::make_unique<Art>(kPathArt, inside ? kPlaceInsideOnTop : kPlaceAbove, neighbour));
    plugin::PathArt &source = *path.path(), &drawn = *copy.path();
    drawn.setSegPoints(offset.points) && drawn.setClosed(source.closed()) && drawn.setStyle(source.style());
    return copy;
}

bool draw::offset(Art* art, short segment, double t, const plugin::ArtboardPoint& cursor, std::unique_ptr<Art>& result,
                  double& distance) {
    if (!art || art->artType() != kPathArt) return false;
    DocumentEdit edit({.selects = false});
    const Offset offset = draggedOffset(OffsetSource::of(*art), segment, t, cursor);
    distance = offset.distance;
    if (!offset) return false;
    const Art& copy = draw::offset(*art, offset, edit);
    if (!edit.commit()) return false;
    result = copy.clone();
    return true;
}

}  // namespace kel::dv
