#include "product/live/RowLine.h"

#include "framework/art/paths/PathArt.h"
#include "product/markup/Displacement.h"
#include "product/markup/DocumentData.h"
#include "product/markup/GestureEnd.h"
#include "product/markup/KindOfMarkup.h"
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

constexpr double precision = SourceArtData::precision;

/// Measured art with its box, or several with the box around them.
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

/// The object that a centre mark lies on, or at which a centre line starts; null for other art, and without an object.
SourceArt* objectOf(const MarkupArt* markup) {
    const bool isKnown = markup && KindOfMarkup::of(*markup) && !markup->sourceArtData().empty();
    SourceArt* object = isKnown ? markup->sourceArtData().front()->sourceArt() : nullptr;
    return object && object->valid() ? object : nullptr;
}

/// How far a centre line is about to go: as far as its start, unless it has gone along already. One that the user has
/// moved alone goes back.
ArtboardPoint wayToGo(const MarkupArt& line) {
    const SourceArtData& start = *line.sourceArtData().front();
    const ArtboardPoint way = start.pathHasOtherSegments() ? ArtboardPoint() : start.clickedPoint() - start.point();
    if (line.anchorsHaveStayed()) return way;
    return way.closeTo({}, precision) ? movedBy(line.noStrokeBounds(), line.markupData()->originalBounds())
                                      : ArtboardPoint();
}

/// The box of measured art, then and now. Centre marks and centre lines are drawn anew before the row, but have not
/// been yet. So a mark counts as the middle of its object, and a line where it is about to go.
Measured measure(SourceArt& art, const RowAxes& axes) {
    const std::unique_ptr<MarkupArt> around = MarkupArt(&art).markupArtParent();
    // The document's own wrapper knows where the clicks lie by now.
    const MarkupArt* markup = around ? DocumentData::known()->linkedArt().markup(around->artHandle()) : nullptr;
    const SourceArt* object = objectOf(markup);
    if (object && KindOfMarkup::of(*markup)->marksMiddle) {
        const auto middle = [&](const ArtboardRect& box) {
            return ArtboardRect(axes.fromPage(box.midCenter()), plugin::Size());
        };
        return {{&art}, middle(object->originalBounds()), middle(object->noStrokeBounds())};
    }
    Measured measured{{&art},
                      axes.face ? axes.boxOf({art.formerSegments()}) : art.originalBounds(),
                      axes.face ? axes.boxOf({art.path()->beziers()}) : art.noStrokeBounds()};
    if (object) measured.now.origin += axes.fromPage(wayToGo(*markup));
    return measured;
}

/// The measured art in the order of the clicks.
std::vector<Measured> artOf(const MarkupArt& row, const RowAxes& axes) {
    std::vector<Measured> all;
    for (const auto& click : row.sourceArtData()) {
        SourceArt* art = click->artWasClicked() ? click->sourceArt() : nullptr;
        const auto isArt = [=](const Measured& other) { return other.art.front() == art; };
        // Nothing tells how a path was that a tool has just joined, nor how a symbol lies on a face.
        if (art && art->valid() && art->knowsShape() && std::ranges::none_of(all, isArt) &&
            (!axes.face || art->artType() == kPathArt))
            all.push_back(measure(*art, axes));
    }
    return all;
}

/// Where the line of a row ran.
enum class Line { before, within, after };

Line lineOf(const MarkupArt& row, const RowAxes& axes, const Measured& path) {
    const double line = axes.fromPage(gestureEnd::recordedEnd(*row.sourceArtData().front())).*axes.aside;
    if (line < path.before.topLeft().*axes.aside + precision) return Line::before;
    return line < path.before.bottomRight().*axes.aside - precision ? Line::within : Line::after;
}

/// Whether all clicks lie on the side that is farther from the line. Such a row was drawn within a room that has got
/// smaller since, and has to come back when the room does. A level line has no far side.
bool liesOnFarSide(const MarkupArt& row, const RowAxes& axes, const ArtboardRect& art, Line line) {
    const double start = art.topLeft().*axes.aside, end = art.bottomRight().*axes.aside;
    return end - start > precision && std::ranges::all_of(row.sourceArtData(), [&](const auto& click) {
               return std::abs(axes.fromPage(click->point()).*axes.aside - (line == Line::before ? end : start)) <
                      precision;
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
        if (to.closeTo(from, precision)) return true;
        if (!way) way = to - from;
        return to.closeTo(from + *way, precision);
    });
}

/// How far the line goes along with the art. Returns nothing when it goes along with its first click instead.
std::optional<ArtboardPoint> wayWithArt(const MarkupArt& row, const RowAxes& axes, const std::vector<Measured>& all) {
    Measured beside = all.front();
    const Line line = lineOf(row, axes, beside);
    for (auto art = all.begin() + 1; art != all.end(); ++art)
        if (lineOf(row, axes, *art) == line) beside.add(*art);

    const auto &before = beside.before, &now = beside.now;
    if (line != Line::within && !liesOnFarSide(row, axes, before, line)) {
        const bool wasDrawn =
            !wayOfBox(before, now) && std::ranges::any_of(beside.art, [](SourceArt* art) { return wasDrawnOn(*art); });
        if (wasDrawn) return {};
        return line == Line::before ? now.topLeft() - before.topLeft() : now.bottomRight() - before.bottomRight();
    }
    // Only the way aside matters to the line.
    const Measured& first = all.front();
    const ArtboardPoint way = first.now.topLeft() - first.before.topLeft(),
                        growth = first.now.bottomRight() - first.before.bottomRight() - way;
    constexpr double tolerance = 0.1;
    const bool keepsSizeAside = std::abs(growth.*axes.aside) < tolerance;
    return keepsSizeAside && !anchorsWentOneWay(*first.art.front()) ? std::optional(way) : std::nullopt;
}

/// Whether the row still lies on its face of the cube and measures along the same axis there.
bool keepsToFace(const MarkupArt& row, const RowAxes& axes) {
    const bool upwards = axes.measured == &ArtboardPoint::y;
    const std::optional<RowOnFace> now = rowOnFace(row, upwards);
    return now && now->plane.sameAs(*axes.face) && now->upwards == upwards;
}

}  // namespace

std::optional<ArtboardPoint> placeOfLine(const MarkupArt& row) {
    const RowAxes axes(row);
    if (!axes.measured || row.sourceArtData().empty()) return {};
    const SourceArtData& first = *row.sourceArtData().front();
    const std::vector<Measured> art = artOf(row, axes);
    if (!first.artWasClicked() || art.empty() || art.front().art.front() != first.sourceArt()) return {};
    const std::optional<ArtboardPoint> withArt = wayWithArt(row, axes, art);
    return withArt ? std::optional(gestureEnd::recordedEnd(first) + axes.toPage(*withArt)) : std::nullopt;
}

ArtboardPoint wayToLine(const MarkupArt& row, const ArtboardPoint& end, const ArtboardPoint& placeOfLine) {
    const RowAxes axes(row);
    ArtboardPoint way;
    way.*axes.aside = axes.fromPage(placeOfLine - end).*axes.aside;
    constexpr double rounding = 1e-6;
    if (std::abs(way.*axes.aside) < rounding || (axes.face && !keepsToFace(row, axes))) return {};
    return axes.toPage(way);
}

}  // namespace kel::dv
