#include "product/tools/dimensions/ByLineDimTool.h"

#include "framework/art/PathArt.h"
#include "framework/core/values/DraftingGeometry.h"
#include "product/app/Languages.h"
#include "product/markup/DocumentData.h"
#include "product/tools/dimensions/CurrentStyle.h"
#include "product/tools/dimensions/LinePlacement.h"

namespace kel::dv {

namespace {

using plugin::Angle;
using plugin::ArtboardPoint;
using plugin::Bezier;
using plugin::HitData;
using plugin::PathArt;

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

bool onOutline(const HitData* hit) {
    return hit && hit->hit() && (hit->hitType() == HitData::AnchorHit || hit->hitType() == HitData::SegmentHit);
}

/// Segments of a path, both ends included.
struct Run {
    short first, last;
};

/// The straight segments around the clicked one that go on in its direction. They never pass the first point of a path.
Run straightRun(const PathArt& path, short clicked) {
    const std::optional<Bezier> segment = path.bezier(clicked);
    Run run{clicked, clicked};
    if (!segment || segment->curved()) return run;
    const Angle direction = segment->startPoint() ^ segment->endPoint();
    const auto goesOn = [&](int index) {
        const std::optional<Bezier> next = path.bezier(static_cast<short>(index));
        return next && !next->curved() &&
               (next->startPoint() ^ next->endPoint()).equalWithinTol(direction, Angle(0.001, Angle::degrees));
    };
    while (run.first > 0 && goesOn(run.first - 1)) --run.first;
    for (const short count = path.segCount(); run.last + 1 < count && goesOn(run.last + 1);) ++run.last;
    return run;
}

}  // namespace

ByLineDimTool::ByLineDimTool(const ToolPlace& place, DimensionType type) : MarkupTool(place), type_(type) {
    styleKeys_.placement = type;
    const Direction& direction = directionOf(type);
    if (direction.warningKey) badArtDirectionMessage_ = productText(direction.warningKey);
    redraws(direction.markupType, RedrawClicks::onSegments);
}

DimensionType ByLineDimTool::typeToDraw() const {
    if (type_ == DimensionType::inclined || !optionKeyDown()) return type_;
    return type_ == DimensionType::horizontal ? DimensionType::vertical : DimensionType::horizontal;
}

bool ByLineDimTool::runsAcross(const Bezier& segment) {
    setBadArtDirection(false);
    return type_ != DimensionType::inclined && !optionKeyDown() &&
           _checkSetBadArtDirection(type_ == DimensionType::horizontal, {segment.startPoint(), segment.endPoint()});
}

void ByLineDimTool::drawFinal() {
    const std::unique_ptr<HitData> hit = mouseDownHitData(0, HitData::allButGuides, hitTolerance);
    const std::optional<Bezier> segment = onOutline(hit.get()) ? hit->bezier() : std::nullopt;
    if (!segment) return refuseWithoutArtwork();
    if (_hitArtIsMarkupArt(hit->art())) return refuse("ClickSourceArtOnlyKey");
    if (runsAcross(*segment)) return;
    if (MarkupArt* markup = beginMarkup()) drawMarkup(*hit, *markup);
}

void ByLineDimTool::drawMarkup(const HitData& hit, MarkupArt& markup) {
    const short clicked = hit.segIndex();
    const Run run = byLineDimsAcrossSegments() ? straightRun(*hit.art()->path(), clicked) : Run{clicked, clicked};
    const LinearDimension dimension = measure(*hit.art(), run.first, run.last);
    SourceArtData& click = addClick(std::make_unique<SourceArtData>("8.0.0", &hit), hit.art());
    click.setDistance(dimension.offset);
    click.setAngle(dimension.side());

    MarkupData& data = *markup.markupData();
    data.setMarkupType(directionOf(dimension.type).markupType);
    data.setDimensionStyle(&currentDimensionStyle());
    data.setByLineDimSpansSegments(run.first != run.last);
    // Named after the tool that measures in this direction
    if (const RedrawKind* kind = redrawKinds::find(data.markupType())) setNewArtName(kind->tool->title());
    if (draw::dimension(dimension, markup, click)) endMarkup();
}

LinearDimension ByLineDimTool::measure(Art& path, short first, short last) const {
    LinearDimension dimension;
    dimension.type = typeToDraw();
    dimension.scale = drawingScale(&path);
    dimension.first = path.path()->bezier(first)->startPoint();
    dimension.second = path.path()->bezier(last)->endPoint();
    dimension.offset = draw::lineOffset(dimension.first, cursorLoc(), dimension.side(), shiftKeyDown());
    const Line line = dimension.line();
    const bool followsCursor = currentDimensionStyle().textSlide() && !controlKeyDown();
    dimension.text = followsCursor ? plugin::triangulate(line.start, cursorLoc(), dimension.along()) : line.middle();
    return dimension;
}

}  // namespace kel::dv
