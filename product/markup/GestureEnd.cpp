#include "product/markup/GestureEnd.h"

#include "framework/art/paths/PathArt.h"
#include "framework/host/values/DraftingGeometry.h"
#include "product/axonometric/AxoArt.h"
#include "product/axonometric/DimDirection.h"
#include "product/markup/SourceArt.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace kel::dv::gestureEnd {

namespace {

constexpr Angle quarter = Angle::Pi() / 2;

const SourceArtData& first(const MarkupArt& markup) { return *markup.sourceArtData().front(); }
const SourceArtData& last(const MarkupArt& markup) { return *markup.sourceArtData().back(); }
const SourceArtData* second(const MarkupArt& markup) {
    return markup.sourceArtData().size() > 1 ? markup.sourceArtData()[1].get() : nullptr;
}

Point placed(const Span& span, const MarkupArt& markup) {
    return gestureEnd::placed(span, first(markup), first(markup).angle());
}

/// The recorded side of an inclined row, as the row lies now. Art that was mirrored or turned over still has the line
/// above it, or below. After a quarter turn the line is on the same hand as before.
Angle sideOfRow(const Span& span, const MarkupArt& markup) {
    const Angle recorded = first(markup).angle(), right = span.direction - quarter;
    double likeness = (right - recorded).cos();
    if (std::abs(likeness) < 0.01)
        likeness = ((first(markup).point() ^ second(markup)->point()) - quarter - recorded).cos();
    return likeness < 0 ? right + quarter * 2 : right;
}

bool within(const Point& point, const plugin::ArtboardRect& box) {
    return point.x >= box.left() && point.x <= box.right() && point.y >= std::min(box.top(), box.bottom()) &&
           point.y <= std::max(box.top(), box.bottom());
}

/// The art whose face the dimension lies on; null when it is gone.
SourceArt* faceArt(const MarkupArt& markup, const Point& from, const Point& to) {
    SourceArt* art = first(markup).sourceArt();
    if (!art || !art->valid()) return nullptr;
    const plugin::ArtboardRect box = art->noStrokeBounds();
    const bool holdsBoth = !second(markup) || (within(from, box) && within(to, box));
    return holdsBoth ? art : last(markup).sourceArt();
}

/// The directions of a dimension line on the face of the art, and of its witness lines.
std::pair<Angle, Angle> faceDirections(const MarkupArt& markup, const AxoArt& art, const Point& from) {
    const AxoData* record = art.axoData();
    if (!record) return {};
    const auto [a, b, c] = record->view()->anglesABC();
    switch (record->face()) {
        case AxoData::Face::top: {
            if (!second(markup)) return {};
            const bool alongA =
                dimDirection(from, second(markup)->ptOnSegAtTValue(), record->face(), record->view()) == 2;
            return alongA ? std::pair(a, b) : std::pair(b, a);
        }
        case AxoData::Face::left:
            return {b, quarter};
        case AxoData::Face::right:
            return {a, quarter};
        default:
            return {};
    }
}

}  // namespace

Point placed(const Span& span, const SourceArtData& click, const Angle& side) {
    const Point start = span.start.move(click.distance(), side);
    return start.move((click.textPlacement() + 1) / 2 * span.length, span.direction);
}

Angle sideOf(const Span& span, const SourceArtData& click) {
    const Angle right = span.direction - quarter;
    // Art that was mirrored or turned over still has the line above it, or below.
    const bool turnedOver = (right - click.angle()).cos() < -0.01;
    return turnedOver ? right + quarter * 2 : right;
}

const plugin::PathArt* pathWithSegment(const SourceArtData& click) {
    SourceArt* art = click.segWasClicked() ? click.sourceArt() : nullptr;
    return art && click.segNum() < art->path()->segCount() ? art->path() : nullptr;
}

std::optional<Point> fromClick(const MarkupArt& markup) { return offset(first(markup).clickedPoint(), first(markup)); }

std::optional<Point> fromCenterOfArt(const MarkupArt& markup) {
    SourceArt* art = first(markup).sourceArt();
    if (!art || !art->valid()) return {};
    return offset(art->noStrokeBounds().midCenter(), first(markup));
}

std::optional<Point> fromCenterOfArc(const MarkupArt& markup) {
    const plugin::PathArt* path = pathWithSegment(first(markup));
    const auto arc = path ? path->bezier(first(markup).segNum()) : std::nullopt;
    Point center;
    if (!arc || !arc->center(0.5, center)) return {};
    return offset(center, first(markup));
}

std::optional<Point> atClick(const MarkupArt& markup) { return first(markup).clickedPoint(); }

std::optional<Point> alongX(const MarkupArt& markup) {
    const Point from = first(markup).clickedPoint();
    return placed({from, Angle(), last(markup).clickedPoint().x - from.x}, markup);
}

std::optional<Point> alongY(const MarkupArt& markup) {
    const Point from = first(markup).clickedPoint();
    return placed({from, downwards, last(markup).clickedPoint().y - from.y}, markup);
}

std::optional<Point> alongClicks(const MarkupArt& markup) {
    const Point from = first(markup).clickedPoint();
    if (!second(markup)) return placed({from, Angle(), 0}, markup);
    const Angle direction = from ^ second(markup)->clickedPoint();
    const Span span{from, direction, (last(markup).clickedPoint() - from).dotProduct(Point::LengthAngle(1, direction))};
    // Datum dimensions record the true side of their line, and yet a negative distance to the left of the row.
    const bool isBackwards =
        markup.markupData()->markupType() == MarkupData::UnconstDatumDim && first(markup).distance() < 0;
    return gestureEnd::placed(span, first(markup), sideOfRow(span, markup) + quarter * (isBackwards ? 2 : 0));
}

std::optional<Point> acrossFace(const MarkupArt& markup) {
    const Point from = first(markup).ptOnSegAtTValue(), to = last(markup).ptOnSegAtTValue();
    SourceArt* art = faceArt(markup, from, to);
    if (!art) return placed({from, Angle(), 0}, markup);

    const auto [along, across] = faceDirections(markup, AxoArt(art), from);
    Point end = plugin::triangulate(from, to, along);
    plugin::findIntersectionPoint(from, end, to, to.move(10, across), end);
    return placed({from, from ^ end, from | end}, markup);
}

std::optional<Point> upFace(const MarkupArt& markup) {
    const Point start = first(markup).ptOnSegAtTValue();
    return placed({start, downwards, last(markup).ptOnSegAtTValue().y - start.y}, markup);
}

}  // namespace kel::dv::gestureEnd
