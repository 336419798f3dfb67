#include "product/markup/GestureEnd.h"

#include "framework/art/paths/Circles.h"
#include "framework/art/paths/PathArt.h"
#include "framework/host/values/DraftingGeometry.h"
#include "product/axonometric/AxoArt.h"
#include "product/axonometric/DimDirection.h"
#include "product/markup/BareText.h"
#include "product/markup/KindOfMarkup.h"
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

/// The side on which the line of an inclined row lies now. If the art was mirrored or turned over, a line above it
/// stays above, and one below stays below. After a quarter turn, the line stays on the same side of the row's
/// direction.
Angle sideOfRow(const Span& span, const MarkupArt& markup) {
    const Angle recorded = first(markup).angle(), right = span.direction - quarter;
    double likeness = (right - recorded).cos();
    if (std::abs(likeness) < 0.01)
        likeness = ((first(markup).point() ^ second(markup)->point()) - quarter - recorded).cos();
    return likeness < 0 ? right + quarter * 2 : right;
}

/// A row on a face: it runs along one axis of the face from the first click, as far as the last lies along that axis.
Point alongFace(const MarkupArt& markup, bool upright) {
    const Point from = first(markup).ptOnSegAtTValue(), to = last(markup).ptOnSegAtTValue();
    const std::optional<FacePlane> plane = faceOfRow(markup);
    if (!plane) return placed({from, Angle(), 0}, markup);

    const Point flat = plane->toFlat(to - from);
    const Point end = from + plane->toPage(upright ? Point(0, flat.y) : Point(flat.x, 0));
    return placed({from, from ^ end, from | end}, markup);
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

std::optional<Point> inTheOpen(const MarkupArt& markup) {
    const SourceArtData& click = first(markup);
    const MarkupData& record = *markup.markupData();
    // A bare text was drawn beyond the end of the gesture, and then keeps its place.
    const Point end = isBareText(record) ? record.originalBounds().midCenter() : offset(click.point(), click);
    return click.clickedPoint() + (click.placeNow(end) - click.placeNow(click.point()));
}

std::optional<Point> atHead(const MarkupArt& markup) {
    const Point start = first(markup).clickedPoint(), end = *inTheOpen(markup);
    const double length = start | end;
    if (length == 0 || isBareText(*markup.markupData())) return end;
    return start + (end - start) * (first(markup).distance() / length);
}

bool isFree(const MarkupArt& markup) {
    const KindOfMarkup* kind = KindOfMarkup::of(markup);
    return kind && (kind->gestureEnd == inTheOpen || kind->gestureEnd == atHead);
}

std::optional<Point> fromCenterOfArt(const MarkupArt& markup) {
    SourceArt* art = first(markup).sourceArt();
    if (!art || !art->valid()) return {};
    return offset(art->noStrokeBounds().midCenter(), first(markup));
}

std::optional<Point> fromCenterOfArc(const MarkupArt& markup) {
    const plugin::PathArt* path = pathWithSegment(first(markup));
    if (!path) return {};
    const plugin::DrawnCurves drawn(path->beziers(), path->closed());
    const auto segment = static_cast<std::size_t>(first(markup).segNum());
    Point center;
    if (segment >= drawn.ofSegment.size() || !drawn.curves[drawn.ofSegment[segment]].center(0.5, center)) return {};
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
    // To the left of its row, a datum dimension records the true direction of its line, but still a negative distance.
    const bool isBackwards =
        markup.markupData()->markupType() == MarkupData::UnconstDatumDim && first(markup).distance() < 0;
    return gestureEnd::placed(span, first(markup), sideOfRow(span, markup) + quarter * (isBackwards ? 2 : 0));
}

std::optional<Point> acrossFace(const MarkupArt& markup) { return alongFace(markup, tookOtherAxis(markup)); }
std::optional<Point> upFace(const MarkupArt& markup) { return alongFace(markup, true); }

std::optional<FacePlane> faceOfRow(const MarkupArt& markup) {
    const auto faceOf = [](const SourceArtData* click) {
        SourceArt* art = click ? click->sourceArt() : nullptr;
        return art && art->valid() ? FacePlane::ofSegment(*art, click->segNum()) : std::nullopt;
    };
    const std::optional<FacePlane> one = faceOf(&first(markup)), other = faceOf(second(markup));
    const std::vector<FacePlane> shared = one && other ? one->sharedWith(*other) : std::vector<FacePlane>();
    if (shared.empty()) return {};
    const auto former = std::ranges::find(shared, AxoArt(&markup).axoData()->face(), &FacePlane::face);
    return former != shared.end() ? *former : shared.front();
}

bool tookOtherAxis(const MarkupArt& markup) {
    const AxoArt onFace(&markup);
    const AxoData& record = *onFace.axoData();
    return record.axis() == AxoAxis::unknown && second(markup) &&
           dimDirection(first(markup).point(), second(markup)->point(), record.face(), record.view()) ==
               DimDirection::upFace;
}

}  // namespace kel::dv::gestureEnd
