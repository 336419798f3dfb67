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

/// A measured path with its box, or several with the box around them.
struct Measured {
    std::vector<SourceArt*> art;
    ArtboardRect before, now;

    void add(const Measured& other) {
        art.insert(art.end(), other.art.begin(), other.art.end());
        before = around(before, other.before);
        now = around(now, other.now);
    }

private:
    static ArtboardRect around(const ArtboardRect& one, const ArtboardRect& other) {
        return ArtboardRect::LeftTopRightBottom(std::min(one.left(), other.left()), std::min(one.top(), other.top()),
                                                std::max(one.right(), other.right()),
                                                std::max(one.bottom(), other.bottom()));
    }
};

/// The measured paths in the order of the clicks.
std::vector<Measured> pathsOf(const MarkupArt& row, const RowAxes& axes) {
    std::vector<Measured> paths;
    for (const auto& click : row.sourceArtData()) {
        SourceArt* art = click->segWasClicked() ? click->sourceArt() : nullptr;
        const auto isArt = [=](const Measured& path) { return path.art.front() == art; };
        // Nothing tells how a path was that a tool has just joined.
        if (!art || !art->valid() || !art->knowsShape() || std::ranges::any_of(paths, isArt)) continue;
        paths.push_back({{art},
                         axes.face ? axes.boxOf({art->formerSegments()}) : art->originalBounds(),
                         axes.face ? axes.boxOf({art->path()->beziers()}) : art->noStrokeBounds()});
    }
    return paths;
}

/// Where the line of a row ran.
enum class Line { before, within, after };

Line lineOf(const MarkupArt& row, const RowAxes& axes, const Measured& path) {
    const double line = axes.fromPage(gestureEnd::recordedEnd(*row.sourceArtData().front())).*axes.aside;
    if (line < path.before.topLeft().*axes.aside + samePlace) return Line::before;
    return line < path.before.bottomRight().*axes.aside - samePlace ? Line::within : Line::after;
}

/// Whether all clicks lie on the side that is farther from the line. Such a row was drawn within a room that has got
/// smaller since, and has to come back when the room does. A level line has no far side.
bool liesOnFarSide(const MarkupArt& row, const RowAxes& axes, const ArtboardRect& art, Line line) {
    const double start = art.topLeft().*axes.aside, end = art.bottomRight().*axes.aside;
    return end - start > samePlace && std::ranges::all_of(row.sourceArtData(), [&](const auto& click) {
               return std::abs(axes.fromPage(click->point()).*axes.aside - (line == Line::before ? end : start)) <
                      samePlace;
           });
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
std::optional<ArtboardPoint> wayWithArt(const MarkupArt& row, const RowAxes& axes, const std::vector<Measured>& paths) {
    Measured beside = paths.front();
    const Line line = lineOf(row, axes, beside);
    for (auto path = paths.begin() + 1; path != paths.end(); ++path)
        if (lineOf(row, axes, *path) == line) beside.add(*path);

    const auto &before = beside.before, &now = beside.now;
    if (line != Line::within && !liesOnFarSide(row, axes, before, line)) {
        const bool wasDrawn =
            !wayOfBox(before, now) && std::ranges::any_of(beside.art, [](SourceArt* art) { return wasDrawnOn(*art); });
        if (wasDrawn) return {};
        return line == Line::before ? now.topLeft() - before.topLeft() : now.bottomRight() - before.bottomRight();
    }
    const std::optional<ArtboardPoint> ofBox = wayOfBox(paths.front().before, paths.front().now);
    return ofBox && !anchorsWentOneWay(*paths.front().art.front()) ? ofBox : std::nullopt;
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
    const std::vector<Measured> paths = pathsOf(row, axes);
    if (!first.segWasClicked() || paths.empty() || paths.front().art.front() != first.sourceArt()) return {};

    const std::optional<ArtboardPoint> withArt = wayWithArt(row, axes, paths);
    if (!withArt) return {};

    ArtboardPoint way;
    way.*axes.aside = (axes.fromPage(first.point() - first.clickedPoint()) + *withArt).*axes.aside;
    constexpr double rounding = 1e-6;
    if (std::abs(way.*axes.aside) < rounding || (axes.face && !keepsToFace(row, axes))) return {};
    return axes.toPage(way);
}

}  // namespace kel::dv
