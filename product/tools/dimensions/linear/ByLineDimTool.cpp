#include "product/tools/dimensions/linear/ByLineDimTool.h"

#include "framework/host/values/DraftingGeometry.h"
#include "product/markup/DocumentData.h"
#include "product/markup/GestureEnd.h"
#include "product/markup/StraightRun.h"
#include "product/tools/dimensions/linear/LinePlacement.h"
#include "product/tools/dimensions/linear/LinearDimension.h"

#include <cmath>

namespace kel::dv {

namespace {

std::optional<ArtboardPoint> besideSegment(const MarkupArt& markup) {
    using gestureEnd::placed;
    const SourceArtData& click = *markup.sourceArtData().front();
    const MarkupData& record = *markup.markupData();
    const plugin::PathArt* path = gestureEnd::pathWithSegment(click);
    if (!path) return {};
    const StraightRun run = StraightRun::around(*path, click.segNum(), record.byLineDimSpansSegments());
    const ArtboardPoint way = run.end - run.start;
    if (record.markupType() == MarkupData::HorizDim) return placed({run.start, Angle(), way.x}, click, click.angle());
    if (record.markupType() == MarkupData::VertDim)
        return placed({run.start, gestureEnd::downwards, way.y}, click, click.angle());
    const gestureEnd::Span span{run.start, run.start ^ run.end, run.start | run.end};
    return placed(span, click, gestureEnd::sideOf(span, click));
}

/// An inclined dimension lies at right angles to the direction in its record. A line that is mirrored about its middle
/// keeps its box and the place that was clicked, but not that.
bool isTurned(const MarkupArt& markup) {
    const SourceArtData& click = *markup.sourceArtData().front();
    PathSegPoint from, to;
    constexpr double tolerance = 0.01;
    return click.clickedSeg(from, to) && std::abs(((from.anchor ^ to.anchor) - click.angle()).cos()) > tolerance;
}

const KindOfMarkup horizontalKind{.type = MarkupData::HorizDim, .gestureEnd = besideSegment};
const KindOfMarkup verticalKind{.type = MarkupData::VertDim, .gestureEnd = besideSegment};
const KindOfMarkup inclinedKind{.type = MarkupData::UnconstDim, .gestureEnd = besideSegment, .isOutdated = isTurned};

const KindOfMarkup& kindOf(DimensionType type) {
    return type == DimensionType::horizontal ? horizontalKind
           : type == DimensionType::vertical ? verticalKind
                                             : inclinedKind;
}

/// Nothing beside the outline of a path, and when the path has lost the segment since it was measured first.
std::optional<plugin::Bezier> clickedSegment(const HitData& hit) {
    return hit.onOutline() && hit.segIndex() < hit.art()->path()->segCount() ? hit.bezier() : std::nullopt;
}

/// The dimension as the cursor and the keys have it.
LinearDimension measure(const StraightRun& run, DimensionType type, const DrawRequest& request) {
    const DimensionStyle& style = request.dimensionStyle();
    LinearDimension dimension;
    dimension.type = type;
    dimension.first = run.start;
    dimension.second = run.end;
    const double step = request.keys.shift ? style.lineSnapOffset() : 0;
    dimension.offset = draw::lineOffset(dimension.first, request.cursor, dimension.side(), step);
    const Line line = dimension.line();
    const bool followsCursor = style.textSlide() && !request.keys.control;
    dimension.text = followsCursor ? plugin::triangulate(line.start, request.cursor, dimension.along()) : line.middle();
    return dimension;
}

}  // namespace

Outcome warnOfArtDirection(DimensionType type) {
    return warn(type == DimensionType::horizontal ? "VerticalPathsOptionWarningKey"
                                                  : "HorizontalPathsOptionWarningKey");
}

ByLineDimTool::ByLineDimTool(const ToolPlace& place, DimensionType type)
    : MarkupTool(place, {.styleKeys = {.placement = type}}, kindOf(type)), type_(type) {}

ByLineDimTool& ByLineDimTool::of(DimensionType type) {
    return static_cast<ByLineDimTool&>(*forType(kindOf(type).type));
}

Outcome ByLineDimTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const HitData hit = request.hit(0);
    const std::optional<plugin::Bezier> segment = clickedSegment(hit);
    if (!segment) return refuseWithoutArtwork();
    if (hitArtIsMarkupArt(hit.art())) return refuse("ClickSourceArtOnlyKey");

    // Less is what turns leave of an edge that ends upright or level.
    constexpr double leastExtent = 1e-5;
    const double extent = draw::lengthForDimensionType(segment->startPoint(), segment->endPoint(), type_);
    if (type_ != DimensionType::inclined && !request.keys.option && extent < leastExtent)
        return warnOfArtDirection(type_);
    return of(typeToDraw(type_, request.keys.option)).drawSegment(request, edit);
}

Outcome ByLineDimTool::drawSegment(const DrawRequest& request, DocumentEdit& edit) const {
    const HitData hit = request.hit(0);
    const bool acrossSegments = !request.redrawn || request.redrawn->markupData()->byLineDimSpansSegments();
    const StraightRun run = StraightRun::around(*hit.art()->path(), hit.segIndex(), acrossSegments);
    LinearDimension dimension = measure(run, type_, request);
    dimension.scale = drawingScale(hit.art());

    NewMarkup& markup = beginMarkup(request, edit);
    markup.record().setByLineDimSpansSegments(run.spansSegments);
    SourceArtData& click = markup.addClick(hit);
    click.setDistance(dimension.offset);
    click.setAngle(dimension.side());
    draw::dimension(dimension, markup, markup.art(), click);
    return drawn();
}

}  // namespace kel::dv
