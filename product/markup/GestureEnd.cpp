#include "product/markup/GestureEnd.h"

#include "framework/art/paths/Circles.h"
#include "framework/art/paths/PathArt.h"
#include "framework/host/values/DraftingGeometry.h"
#include "product/axonometric/AxoArt.h"
#include "product/markup/BareText.h"
#include "product/markup/KindOfMarkup.h"
#include "product/markup/RowOnFace.h"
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

/// The point on the dimension line where the text stood along the span. The line lies to that side.
Point placed(const Span& span, const SourceArtData& click, const Angle& side) {
    const Point start = span.start.move(click.distance(), side);
    const double placement = click.textPlacement();
    double along = (placement + 1) / 2 * span.length;
    if (const std::optional<double> beyond = click.textBeyond())
        along = (placement > 0 ? span.length : 0) + std::copysign(*beyond, placement * span.length);
    return start.move(along, span.direction);
}

/// The side to which a positive distance led when the markup was drawn.
Angle recordedSide(const MarkupArt& markup) {
    // To the left of its row, an inclined datum dimension records the true direction of its line, but still a negative
    // distance.
    const bool isBackwards =
        markup.markupData()->markupType() == MarkupData::UnconstDatumDim && first(markup).distance() < 0;
    return isBackwards ? first(markup).angle() + quarter * 2 : first(markup).angle();
}

/// The side of the span on which the line lies now: the one that is nearer to where the recorded angle leads. If both
/// are as near, the span has turned without the line, which then turns with it.
Angle sideOf(const Span& span, const MarkupArt& markup) {
    const Angle right = span.direction - quarter, recorded = recordedSide(markup);
    double likeness = (right - first(markup).directionNow(recorded)).cos();
    if (std::abs(likeness) < 0.01)
        likeness = second(markup) ? ((first(markup).point() ^ second(markup)->point()) - quarter - recorded).cos() : 1;
    return likeness < 0 ? right + quarter * 2 : right;
}

/// A row on a face: it runs along one axis of the face from the first click, as far as the last lies along that axis.
std::optional<Point> alongFace(const MarkupArt& markup, bool upwards) {
    const std::optional<RowOnFace> row = rowOnFace(markup, upwards);
    if (!row) return {};
    const Point from = first(markup).ptOnSegAtTValue(), to = last(markup).ptOnSegAtTValue();
    const Point flat = row->plane.toFlat(to - from);
    const Point end = from + row->plane.toPage(row->upwards ? Point(0, flat.y) : Point(flat.x, 0));
    return placed({from, from ^ end, from | end}, first(markup), row->side);
}

/// The number of a radius or a diameter keeps its distance from the curve, but comes no nearer to the centre than half
/// the radius. If it stood within that half, it keeps its share of the way.
Point besideCurve(const Point& center, const std::optional<double>& radius, const SourceArtData& click) {
    const std::optional<double> beyond = click.textBeyond();
    if (!radius || !beyond) return offset(center, click);
    constexpr double rounding = 0.001;
    const double before = click.distance() - *beyond;
    const bool isWithinHalf = click.distance() < before / 2 - rounding;
    const double distance =
        isWithinHalf ? click.distance() * *radius / before : std::max(*radius + *beyond, *radius / 2);
    return center.move(distance, click.directionNow(click.angle()));
}

}  // namespace

Span alongAxis(const Point& from, const Point& to, bool upright, const SourceArtData& click) {
    if (upright != click.quarterTurned()) return {from, downwards, to.y - from.y};
    return {from, Angle(), to.x - from.x};
}

Point onLine(const Span& span, const MarkupArt& markup) { return placed(span, first(markup), sideOf(span, markup)); }

std::optional<double> radiusTowards(const plugin::Art& art, const Angle& direction) {
    const std::optional<plugin::Circle> circle = AxoArt(&art).flatCircle();
    if (!circle) return {};
    const std::optional<FacePlane> plane = FacePlane::of(&art);
    return plane ? circle->radius / (plane->toFlat(Point::LengthAngle(1, direction)) | Point()) : circle->radius;
}

const plugin::PathArt* pathWithSegment(const SourceArtData& click) {
    SourceArt* art = click.segWasClicked() ? click.sourceArt() : nullptr;
    return art && click.segNum() < art->path()->segCount() ? art->path() : nullptr;
}

std::optional<Point> fromClick(const MarkupArt& markup) { return offset(first(markup).clickedPoint(), first(markup)); }

std::optional<Point> inTheOpen(const MarkupArt& markup) {
    const SourceArtData& click = first(markup);
    const MarkupData& record = *markup.markupData();
    const Point end = isBareText(record) ? placeOfBareText(record) : recordedEnd(click);
    return click.clickedPoint() + (click.placeNow(end) - click.placeNow(click.point()));
}

std::optional<Point> atHead(const MarkupArt& markup) {
    const Point start = first(markup).clickedPoint(), end = *inTheOpen(markup);
    const double length = start | end;
    if (length == 0 || isBareText(*markup.markupData())) return end;
    return start + (end - start) * (first(markup).distance() / length);
}

std::optional<Point> fromCenterOfArt(const MarkupArt& markup) {
    SourceArt* art = first(markup).sourceArt();
    if (!art || !art->valid()) return {};
    const std::optional<double> radius = radiusTowards(*art, first(markup).directionNow(first(markup).angle()));
    return besideCurve(art->noStrokeBounds().midCenter(), radius, first(markup));
}

std::optional<Point> fromCenterOfArc(const MarkupArt& markup) {
    const plugin::PathArt* path = pathWithSegment(first(markup));
    if (!path) return {};
    const plugin::DrawnCurves drawn(path->beziers(), path->closed());
    const auto segment = static_cast<std::size_t>(first(markup).segNum());
    Point center;
    double radius = 0;
    if (segment >= drawn.ofSegment.size() ||
        !drawn.curves[drawn.ofSegment[segment]].radiusAndCenter(0.5, radius, center))
        return {};
    return besideCurve(center, radius, first(markup));
}

std::optional<Point> atClick(const MarkupArt& markup) { return first(markup).clickedPoint(); }

std::optional<Point> alongX(const MarkupArt& markup) {
    return onLine(alongAxis(first(markup).clickedPoint(), last(markup).clickedPoint(), false, first(markup)), markup);
}

std::optional<Point> alongY(const MarkupArt& markup) {
    return onLine(alongAxis(first(markup).clickedPoint(), last(markup).clickedPoint(), true, first(markup)), markup);
}

std::optional<Point> alongClicks(const MarkupArt& markup) {
    const Point from = first(markup).clickedPoint();
    if (!second(markup)) return onLine({from, Angle(), 0}, markup);
    const Angle direction = from ^ second(markup)->clickedPoint();
    const double length = (last(markup).clickedPoint() - from).dotProduct(Point::LengthAngle(1, direction));
    return onLine({from, direction, length}, markup);
}

std::optional<Point> acrossFace(const MarkupArt& markup) { return alongFace(markup, false); }
std::optional<Point> upFace(const MarkupArt& markup) { return alongFace(markup, true); }

}  // namespace kel::dv::gestureEnd
