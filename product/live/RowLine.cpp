#include "product/live/RowLine.h"

#include "framework/art/paths/PathArt.h"
#include "product/markup/Displacement.h"
#include "product/markup/GestureEnd.h"
#include "product/markup/RowAxes.h"
#include "product/markup/RowOnFace.h"
#include "product/markup/SourceArt.h"

#include <algorithm>
#include <cmath>
#include <optional>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::ArtboardRect;

namespace {

constexpr double samePlace = SourceArtData::samePlace;

/// How far that side of the art has moved beside which the row stands. Returns nothing for a row within its art, and
/// for one that measures other art too. It also does so if all clicks lie on the far side: that row was drawn within a
/// room that has got smaller since, and has to come back when the room does.
std::optional<ArtboardPoint> wayOfSide(const MarkupArt& row, const RowAxes& axes, const ArtboardRect& before,
                                       const ArtboardRect& now) {
    const auto measured = axes.measured, aside = axes.aside;
    const ArtboardPoint start = before.topLeft(), end = before.bottomRight();
    const double line = axes.fromPage(gestureEnd::recordedEnd(*row.sourceArtData().front())).*aside;
    const bool isAtStart = line < start.*aside + samePlace;
    if (!isAtStart && line < end.*aside - samePlace) return {};

    const double farSide = (isAtStart ? end : start).*aside;
    // A level line has no far side.
    bool liesOnFarSide = end.*aside - start.*aside > samePlace;
    for (const auto& click : row.sourceArtData()) {
        const ArtboardPoint place = axes.fromPage(click->point());
        if (place.*measured < start.*measured - samePlace || place.*measured > end.*measured + samePlace) return {};
        liesOnFarSide &= std::abs(place.*aside - farSide) < samePlace;
    }
    if (liesOnFarSide) return {};
    return isAtStart ? now.topLeft() - start : now.bottomRight() - end;
}

/// Whether an outline that was open has another number of anchors. It then counts as drawn on, or as joined.
bool wasDrawnOn(SourceArt& art) {
    const auto [before, now] = art.anchorsThenAndNow();
    return before.front() != before.back() && before.size() != now.size();
}

/// Whether all anchors that have moved went the same way, as they do when the user drags them.
bool anchorsWentOneWay(SourceArt& art) {
    const auto [before, now] = art.anchorsThenAndNow();
    std::optional<ArtboardPoint> way;
    return std::ranges::equal(before, now, [&](const ArtboardPoint& from, const ArtboardPoint& to) {
        if (to.closeTo(from, samePlace)) return true;
        if (!way) way = to - from;
        return to.closeTo(from + *way, samePlace);
    });
}

/// How far the line goes along with the art. Returns nothing when it goes along with its first click instead.
std::optional<ArtboardPoint> wayWithArt(const MarkupArt& row, const RowAxes& axes, SourceArt& art) {
    const ArtboardRect before = axes.face ? axes.boxOf({art.formerSegments()}) : art.originalBounds(),
                       now = axes.face ? axes.boxOf({art.path()->beziers()}) : art.noStrokeBounds();
    const std::optional<ArtboardPoint> ofSide = wayOfSide(row, axes, before, now), ofBox = wayOfBox(before, now);
    const bool keepsSize = ofBox.has_value();
    if (ofSide) return keepsSize || !wasDrawnOn(art) ? ofSide : std::nullopt;
    return keepsSize && !anchorsWentOneWay(art) ? ofBox : std::nullopt;
}

/// Whether the row still lies on its face of the cube and measures along the same axis there.
bool keepsToFace(const MarkupArt& row, const RowAxes& axes) {
    const bool upwards = axes.measured == &ArtboardPoint::y;
    const std::optional<RowOnFace> now = rowOnFace(row, upwards);
    return now && now->plane.sameAs(*axes.face) && now->upwards == upwards;
}

}  // namespace

ArtboardPoint wayToLine(const MarkupArt& row) {
    const RowAxes axes(row);
    if (!axes.measured || row.sourceArtData().empty()) return {};
    const SourceArtData& first = *row.sourceArtData().front();
    SourceArt* art = first.segWasClicked() ? first.sourceArt() : nullptr;
    // Nothing tells how a path was that a tool has just joined.
    if (!art || !art->valid() || !art->knowsShape()) return {};

    const std::optional<ArtboardPoint> withArt = wayWithArt(row, axes, *art);
    if (!withArt) return {};

    ArtboardPoint way;
    way.*axes.aside = (axes.fromPage(first.point() - first.clickedPoint()) + *withArt).*axes.aside;
    constexpr double rounding = 1e-6;
    if (std::abs(way.*axes.aside) < rounding || (axes.face && !keepsToFace(row, axes))) return {};
    return axes.toPage(way);
}

}  // namespace kel::dv
