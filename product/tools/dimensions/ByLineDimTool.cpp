#include "product/tools/dimensions/ByLineDimTool.h"

#include "product/app/Languages.h"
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
    placementAxis_ = type;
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

    MarkupArt* markup = beginMarkup();
    if (!markup) return;
    const DimensionType type = typeToDraw();
    const MarkupData::Type markupType = directionOf(type).markupType;
    if (const RedrawKind* namesake = redrawKinds::find(markupType)) setNewArtName(namesake->tool->title());

    const PathArt& path = *hit->art()->path();
    const short clicked = hit->segIndex();
    const Run run = byLineDimsAcrossSegments() ? straightRun(path, clicked) : Run{clicked, clicked};
    const Line span{path.bezier(run.first)->startPoint(), path.bezier(run.last)->endPoint()};
    LinearDimension dimension = measure(span, type);
    dimension.scale = drawingScale(*hit->art());

    SourceArtData& click = addClick(std::make_unique<SourceArtData>("8.0.0", hit.get()), hit->art());
    const bool complete = draw::dimension(dimension, *markup, click);
    click.setDistance(dimension.offset);
    click.setAngle(dimension.side());
    markup->markupData()->setMarkupType(markupType);
    markup->markupData()->setDimensionStyle(&currentDimensionStyle());
    markup->markupData()->setByLineDimSpansSegments(run.first != run.last);
    if (complete) endMarkup();
}

bool ByLineDimTool::textFollowsCursor() const { return currentDimensionStyle().textSlide() && !controlKeyDown(); }

LinearDimension ByLineDimTool::measure(const Line& span, DimensionType type) const {
    const ArtboardPoint cursor = cursorLoc();
    LinearDimension dimension{.type = type, .first = span.start, .second = span.end};
    dimension.offset = draw::offsetOfLine(type, span, cursor, shiftKeyDown());
    const Line line = dimension.line();
    ...
}

}  // namespace kel::dv
