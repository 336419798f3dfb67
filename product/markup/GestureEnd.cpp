#include "product/markup/GestureEnd.h"

#include "framework/host/values/DraftingGeometry.h"
#include "product/axonometric/AxoArt.h"
#include "product/axonometric/DimDirection.h"
#include "product/markup/SourceArt.h"
#include "product/markup/StraightRun.h"

namespace kel::dv {

namespace {

constexpr geo::Angle quarter = geo::Angle::Pi() / 2, downwards = geo::Angle::Pi() * 1.5;

bool within(const plugin::ArtboardPoint& point, const plugin::ArtboardRect& box) {
    return point.x >= box.left() && point.x <= box.right() && point.y >= std::min(box.top(), box.bottom()) &&
           point.y <= std::max(box.top(), box.bottom());
}

}  // namespace

GestureEnd::GestureEnd(const MarkupArt& markup)
    : data_(*markup.markupData()),
      first_(*markup.sourceArtData().front()),
      last_(*markup.sourceArtData().back()),
      second_(markup.sourceArtData().size() > 1 ? markup.sourceArtData()[1].get() : nullptr) {}

std::optional<plugin::ArtboardPoint> GestureEnd::point() const {
    const Point from = first_.clickedPoint(), to = last_.clickedPoint();
    switch (data_.markupType()) {
        case MarkupData::AngleDim:
            return angleOrCurve(true);
        case MarkupData::BezLenDim:
            return angleOrCurve(false);
        case MarkupData::BezCurveRadius:
        case MarkupData::BezCurveTangent:
            return first_.ptOnSegAtTValue();
        case MarkupData::CenterPoint:
        case MarkupData::AxoCenterPoint:
            return from;
        case MarkupData::DiameterDim:
        case MarkupData::RadiusDim:
        case MarkupData::AxoDiameterDim:
        case MarkupData::AxoRadiusDim:
            return circleCenter();
        case MarkupData::FilletRadiusDim:
            return filletCenter();
        case MarkupData::HorizChainDim:
        case MarkupData::HorizDatumDim:
        case MarkupData::HorizDimByPoints:
            return placed({from, Angle(), to.x - from.x});
        case MarkupData::VertChainDim:
        case MarkupData::VertDatumDim:
        case MarkupData::VertDimByPoints:
            return placed({from, downwards, to.y - from.y});
        case MarkupData::UnconstChainDim:
        case MarkupData::UnconstDatumDim:
        case MarkupData::UnconstDimByPoints:
            return placed(inclinedSpan());
        case MarkupData::HorizDim:
        case MarkupData::VertDim:
        case MarkupData::UnconstDim:
            return besideSegment();
        case MarkupData::AxoHorizChainDim:
        case MarkupData::AxoHorizDatumDim:
        case MarkupData::AxoHorizDimByPoints:
            return placed(faceSpan());
        case MarkupData::AxoVertChainDim:
        case MarkupData::AxoVertDatumDim:
        case MarkupData::AxoVertDimByPoints: {
            const Point start = first_.ptOnSegAtTValue();
            return placed({start, downwards, last_.ptOnSegAtTValue().y - start.y});
        }
        case MarkupData::AxoHorizDim:
        case MarkupData::AxoVertDim:
            return placed({first_.ptOnSegAtTValue(), Angle(), 0});
        case MarkupData::CenterLine:
        case MarkupData::AxoCenterLine:
            return offset(from, first_);
        default:
            return data_.isLabelType() ? std::optional(offset(from, first_)) : std::nullopt;
    }
}

GestureEnd::Point GestureEnd::placed(const Span& span, const Angle& side) const {
    const Point start = span.start.move(first_.distance(), side);
    return start.move((first_.textPlacement() + 1) / 2 * span.length, span.direction);
}

geo::Angle GestureEnd::sideOf(const Span& segment) const {
    const Angle right = segment.direction - quarter;
    // Art that was mirrored or turned over still has the line above it, or below.
    const bool turnedOver = (right - first_.angle()).cos() < -0.01;
    return turnedOver ? right + quarter * 2 : right;
}

std::optional<GestureEnd::Point> GestureEnd::angleOrCurve(bool crossing) const {
    if (!second_) return {};
    const Point from = first_.ptOnSegAtTValue(), to = second_->ptOnSegAtTValue();
    Point end = offset(from, first_);
    if (crossing) plugin::findIntersectionPoint(from, end, to, offset(to, *second_), end);
    return end;
}

std::optional<GestureEnd::Point> GestureEnd::circleCenter() const {
    SourceArt* circle = first_.sourceArt();
    if (!circle || !circle->valid()) return {};
    return offset(circle->noStrokeBounds().pointFromPinPoint(plugin::BoundsPinPointType::midCenter), first_);
}

const plugin::PathArt* GestureEnd::pathWithSegment() const {
    SourceArt* art = first_.segWasClicked() ? first_.sourceArt() : nullptr;
    return art && first_.segNum() < art->path()->segCount() ? art->path() : nullptr;
}

std::optional<GestureEnd::Point> GestureEnd::filletCenter() const {
    const plugin::PathArt* path = pathWithSegment();
    const auto fillet = path ? path->bezier(first_.segNum()) : std::nullopt;
    Point center;
    if (!fillet || !fillet->center(0.5, center)) return {};
    return offset(center, first_);
}

std::optional<GestureEnd::Point> GestureEnd::besideSegment() const {
    const plugin::PathArt* path = pathWithSegment();
    if (!path) return {};
    const auto run = StraightRun::around(*path, first_.segNum(), data_.byLineDimSpansSegments());
    if (data_.markupType() == MarkupData::HorizDim) return placed({run.start, Angle(), run.end.x - run.start.x});
    if (data_.markupType() == MarkupData::VertDim) return placed({run.start, downwards, run.end.y - run.start.y});
    const Span span{run.start, run.start ^ run.end, run.start | run.end};
    return placed(span, sideOf(span));
}

GestureEnd::Span GestureEnd::inclinedSpan() const {
    const Point from = first_.clickedPoint();
    if (!second_) return {from, Angle(), 0};
    const Angle direction = from ^ second_->ptOnSegAtTValue();
    return {from, direction, from | plugin::triangulate(from, last_.clickedPoint(), direction)};
}

GestureEnd::Span GestureEnd::faceSpan() const {
    const Point from = first_.ptOnSegAtTValue(), to = last_.ptOnSegAtTValue();
    SourceArt* art = faceArt(from, to);
    if (!art) return {from, Angle(), 0};

    const auto [along, across] = faceDirections(AxoArt(art), from);
    Point end = plugin::triangulate(from, to, along);
    plugin::findIntersectionPoint(from, end, to, to.move(10, across), end);
    return {from, from ^ end, from | end};
}

std::pair<geo::Angle, geo::Angle> GestureEnd::faceDirections(const AxoArt& art, const Point& from) const {
    const AxoData* record = art.axoData();
    if (!record) return {};
    const auto [a, b, c] = record->view()->anglesABC();
    switch (record->face()) {
        case AxoData::Face::top: {
            if (!second_) return {};
            const bool alongA = dimDirection(from, second_->ptOnSegAtTValue(), record->face(), record->view()) == 2;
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

SourceArt* GestureEnd::faceArt(const Point& from, const Point& to) const {
    SourceArt* art = first_.sourceArt();
    if (!art || !art->valid()) return nullptr;
    const plugin::ArtboardRect box = art->noStrokeBounds();
    const bool holdsBoth = &first_ == &last_ || (within(from, box) && within(to, box));
    return holdsBoth ? art : last_.sourceArt();
}

}  // namespace kel::dv
