#include "product/tools/offset/Offset.h"

#include "framework/art/paths/PathArt.h"
#include "product/markup/LinkedArt.h"
#include "product/settings/PluginPrefs.h"
#include "product/settings/UserSettings.h"
#include "product/tools/base/DocumentEdit.h"
#include "product/tools/offset/ClearPart.h"
#include "product/tools/offset/OffsetDistance.h"
#include "product/tools/pieces/PathDirection.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace kel::dv {

using plugin::Art;
using plugin::Bezier;

namespace {

bool allStraight(const OffsetSource& source) {
    const PathPoints& points = source.points;
    const std::size_t segments = points.size() - (source.closed ? 0 : 1);
    for (std::size_t i = 0; i < segments; ++i) {
        if (points[i].curved(points[(i + 1) % points.size()])) return false;
    }
    return true;
}

/// Whether the segment anywhere bends with a radius of less than two thirds of the distance.
bool tooTight(const Bezier& segment, double distance) {
    for (int sample = 0; sample <= 10; ++sample) {
        double radius = 0;
        if (segment.radius(0.0001 + sample * 0.0999, radius) && radius < std::abs(distance) * 2 / 3) return true;
    }
    return false;
}

bool shape(Art& art, const PathPoints& points, bool closed, const AIPathStyle& style) {
    plugin::PathArt& path = *art.path();
    return path.setSegPoints(points) && path.setClosed(closed) && path.setStyle(style);
}

/// Dashes would cut the outline into pieces, and caps would lengthen it.
AIPathStyle solidStroke(const AIStrokeStyle& own, double width) {
    AIPathStyle style;
    style.strokePaint = true;
    style.stroke.color.kind = kGrayColor;
    style.stroke.width = width;
    style.stroke.join = own.join;
    style.stroke.miterLimit = own.miterLimit;
    return style;
}

std::vector<PathPoints> ringsOf(Art& outline) {
    std::vector<PathPoints> rings;
    if (outline.artType() == kPathArt) rings.push_back(outline.path()->segPoints());
    for (auto ring = outline.firstChild(); ring; ring = ring->sibling()) rings.push_back(ring->path()->segPoints());
    if (std::ranges::any_of(rings, &PathPoints::empty)) return {};
    return rings;
}

std::vector<PathPoints> outlineOfStroke(const OffsetSource& source, double width, const Art& neighbour) {
    // Expanding the path replaces it by other art. This group holds that art, so it can be deleted whatever fails.
    const Art holder(kGroupArt, kPlaceAbove, &neighbour);
    if (!holder.artHandle()) return {};
    Art scratch(kPathArt, kPlaceInsideOnTop, &holder);
    std::vector<PathPoints> rings;
    if (shape(scratch, source.points, source.closed, solidStroke(source.style.stroke, width))) {
        scratch.expand(kExpandStroke, 0);
        if (const auto outline = scratch.firstChild()) rings = ringsOf(*outline);
    }
    LinkedArt::discard(holder.artHandle());
    return rings;
}

}  // namespace

OffsetSource OffsetSource::of(Art& art) {
    if (art.artType() != kPathArt) return {};
    return {art.path()->segPoints(), art.path()->closed(), art.path()->style()};
}

Outcome Offset::refusal() const { return failed ? refuse("OffsetToolGeneralErrorKey") : nothingDrawn(); }

Offset offsetOf(const OffsetSource& source, short segment, double t, const plugin::ArtboardPoint& cursor,
                const Art& neighbour, double least) {
    const std::vector<Bezier> segments = plugin::PathArt::beziers(source.points, source.closed);
    if (segments.empty()) return {};
    const int last = static_cast<int>(segments.size()) - 1;
    const int clicked = segment < 0 && source.closed ? last : std::clamp<int>(segment, 0, last);
    const plugin::PathPlace place =
        placeWithDirection(segments, {static_cast<std::size_t>(clicked), clicked < segment ? 1 : t});
    const OffsetDistance measured = measureOffset(segments, source.closed, place.index, place.t, cursor);
    const double distance = measured.distance;

    if (!(std::abs(measured.ofAnchor) >= least)) return {distance};
    const auto clear = [&](PathPoints parallel) {
        return clearPart({std::move(parallel), source.closed}, {source.points, source.closed}, distance);
    };
    if (allStraight(source)) return {distance, clear(mitredParallel(source.points, source.closed, distance))};

    const auto isTooTight = [&measured](const Bezier& curve) { return tooTight(curve, measured.ofAnchor); };
    if (!source.closed && distance < 0 && std::ranges::any_of(segments, isTooTight)) return {distance};
    const std::vector<PathPoints> rings = outlineOfStroke(source, 2 * std::abs(distance), neighbour);
    PathPoints parallel = sideOfOutline(rings, source.points, source.closed, distance);
    if (parallel.empty()) return {.distance = distance, .failed = true};
    return {distance, clear(std::move(parallel)), true};
}

Art& draw::offset(Art& path, const Offset& offset, DocumentEdit& edit) {
    const Art* neighbour = &path;
    if (offset.outlined)
        neighbour = &edit.add(std::make_unique<Art>(kGroupArt, kPlaceAbove, &path), DocumentEdit::unnoticed);
    const bool inside = offset.outlined && userPrefs().primitiveToolsMakeGroups();
    Art& copy = edit.add(std::make_unique<Art>(kPathArt, inside ? kPlaceInsideOnTop : kPlaceAbove, neighbour));
    shape(copy, offset.points, path.path()->closed(), path.path()->style());
    return copy;
}

bool draw::offset(Art* art, short segment, double t, const plugin::ArtboardPoint& cursor, std::unique_ptr<Art>& result,
                  double& distance) {
    if (!art || art->artType() != kPathArt) return false;
    DocumentEdit edit({.selects = false});
    const Offset offset = offsetOf(OffsetSource::of(*art), segment, t, cursor, *art);
    distance = offset.distance;
    if (!offset) return false;
    const Art& copy = draw::offset(*art, offset, edit);
    if (!edit.commit()) return false;
    result = copy.clone();
    return true;
}

}  // namespace kel::dv
