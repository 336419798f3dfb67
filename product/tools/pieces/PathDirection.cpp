/*
 * Finds the direction of travel at a hit, even on a segment without length. The clicked segment
 * answers alone where it can; otherwise all segments of the path are read and a neighbour with
 * length stands in.
 */
#include "product/tools/pieces/PathDirection.h"

#include "framework/art/Art.h"
#include "framework/art/paths/PathArt.h"

#include <algorithm>
#include <cstddef>

namespace kel::dv {

using plugin::Bezier;
using plugin::PathPlace;

namespace {

// A segment may end where it starts and still have length as a loop, so its handles count too.
bool hasLength(const Bezier& segment) {
    const auto isAtStart = [&segment](const plugin::ArtboardPoint& point) {
        return point.closeTo(segment.startPoint(), 1e-4);
    };
    return !isAtStart(segment.endPoint()) || !isAtStart(segment.startOutPoint()) || !isAtStart(segment.endInPoint());
}

}  // namespace

PathPlace placeWithDirection(const std::vector<Bezier>& segments, const PathPlace& place) {
    // If segment 2 has no length, the place becomes the start of segment 3, where t is 0.
    for (std::size_t i = place.index; i < segments.size(); ++i)
        if (hasLength(segments[i])) return {i, i == place.index ? place.t : 0};
    // With nothing after it, the search goes back, and the nearest earlier segment counts at its
    // end, where t is 1.
    for (std::size_t i = std::min(place.index, segments.size()); i-- > 0;)
        if (hasLength(segments[i])) return {i, 1};
    return place;
}

std::optional<plugin::Angle> directionOfTravel(const plugin::HitData& hit) {
    const std::optional<Bezier> clicked = hit.onOutline() ? hit.bezier() : std::nullopt;
    if (!clicked) return {};
    if (hasLength(*clicked)) return clicked->tangentAngle(hit.tValue());

    const std::vector<Bezier> segments = hit.art()->path()->beziers();
    const PathPlace place = placeWithDirection(segments, {static_cast<std::size_t>(hit.segIndex()), hit.tValue()});
    // If no segment has length the place comes back unchanged, so its index is still checked
    // before use.
    return (place.index < segments.size() ? segments[place.index] : *clicked).tangentAngle(place.t);
}

}  // namespace kel::dv
