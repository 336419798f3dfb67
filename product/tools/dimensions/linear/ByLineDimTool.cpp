#include "product/tools/dimensions/linear/ByLineDimTool.h"

#include "framework/host/values/DraftingGeometry.h"
#include "product/markup/DocumentData.h"
#include "product/settings/CurrentStyles.h"
#include "product/settings/Languages.h"
#include "product/tools/dimensions/linear/LinePlacement.h"

namespace kel::dv {

namespace {

using plugin::Bezier;
using plugin::HitData;

/// What the directions of a dimension have of their own.
struct Direction {
    MarkupData::Type markupType;
    /// Shown when the segment has no extent in this direction.
    const char* warningKey;
};

const Direction& directionOf(DimensionType type) {
    static constexpr Direction horizontal{MarkupData::HorizDim, "VerticalPathsOptionWarningKey"},
        vertical{MarkupData::VertDim, "HorizontalPathsOptionWarningKey"}, inclined{MarkupData::UnconstDim, nullptr};
    return type == DimensionType::horizontal ? horizontal : type == DimensionType::vertical ? vertical : inclined;
}

/// Nothing beside the outline of a path, and when the path has lost the segment since it was measured first.
std::optional<Bezier> clickedSegment(const HitData* hit) {
    const bool onOutline =
        hit && hit->hit() && (hit->hitType() == HitData::AnchorHit || hit->hitType() == HitData::SegmentHit);
    return onOutline && hit->segIndex() < hit->art()->path()->segCount() ? hit->bezier() : std::nullopt;
}

}  // namespace

ByLineDimTool::ByLineDimTool(const ToolPlace& place, DimensionType type) : MarkupTool(place), type_(type) {
    styleKeys_.placement = type;
    const Direction& direction = directionOf(type);
    if (direction.warningKey) badArtDirectionMessage_ = productText(direction.warningKey);
    redraws(direction.markupType, RedrawClicks::onSegments);
}

bool ByLineDimTool::checkExtent(const Bezier& segment) {
    // Less is what turns leave of an edge that ends upright or level.
    constexpr double tolerance = 1e-5;
    const double extent = draw::lengthForDimensionType(segment.startPoint(), segment.endPoint(), type_);
    setBadArtDirection(type_ != DimensionType::inclined && !optionKeyDown() && extent < tolerance);
    return !showBadArtDirectionAnnotation();
}

void ByLineDimTool::drawFinal() {
    const std::unique_ptr<HitData> hit = mouseDownHitData(0, HitData::allButGuides, hitTolerance);
    const std::optional<Bezier> segment = clickedSegment(hit.get());
    if (!segment) return refuseWithoutArtwork();
    if (_hitArtIsMarkupArt(hit->art())) return refuse("ClickSourceArtOnlyKey");
    if (!checkExtent(*segment)) return;
    const MarkupData::Type type = directionOf(typeToDraw(type_, optionKeyDown())).markupType;
    if (MarkupArt* markup = beginMarkup(type)) drawMarkup(*hit, *markup);
}

void ByLineDimTool::drawMarkup(const HitData& hit, MarkupArt& markup) {
    const auto run = StraightRun::around(*hit.art()->path(), hit.segIndex(), byLineDimsAcrossSegments());
    LinearDimension dimension = measure(run);
    dimension.scale = drawingScale(hit.art());
    SourceArtData& click = addClick(hit);
    click.setDistance(dimension.offset);
    click.setAngle(dimension.side());

    MarkupData& data = *markup.markupData();
    data.setByLineDimSpansSegments(run.spansSegments);
    // Named after the tool that measures in this direction
    if (const RedrawKind* kind = redrawKinds::find(data.markupType())) setNewArtName(kind->tool->title());
    draw::dimension(dimension, markup, click);
    endMarkup();
}

LinearDimension ByLineDimTool::measure(const StraightRun& run) const {
    LinearDimension dimension;
    dimension.type = typeToDraw(type_, optionKeyDown());
    dimension.first = run.start;
    dimension.second = run.end;
    dimension.offset = draw::lineOffset(dimension.first, cursorLoc(), dimension.side(), shiftKeyDown());
    const Line line = dimension.line();
    const bool followsCursor = currentDimensionStyle().textSlide() && !controlKeyDown();
    dimension.text = followsCursor ? plugin::triangulate(line.start, cursorLoc(), dimension.along()) : line.middle();
    return dimension;
}

}  // namespace kel::dv
