/*
 * Draws a linear dimension along one clicked segment. drawFinal looks up the segment under the
 * first mouse-down and turns away what it cannot use before it begins a markup, so a refusal
 * leaves none behind. drawMarkup then settles the span, has measure turn it into a dimension, and
 * fills the click record and the markup data before the art is drawn. The modifier keys and the
 * panel's current style are read at that moment, not when the tool is created.
 */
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

// The three entries are static, so the returned reference outlives the call. Whatever is neither
// horizontal nor vertical counts as inclined, which has no warning because it fits a segment in
// any direction.
const Direction& directionOf(DimensionType type) {
    static constexpr Direction horizontal{MarkupData::HorizDim, "VerticalPathsOptionWarningKey"},
        vertical{MarkupData::VertDim, "HorizontalPathsOptionWarningKey"}, inclined{MarkupData::UnconstDim, nullptr};
    return type == DimensionType::horizontal ? horizontal : type == DimensionType::vertical ? vertical : inclined;
}

// Accepts null as no hit. A hit in the fill does not count, as it names no segment to measure.
bool onOutline(const HitData* hit) {
    return hit && hit->hit() && (hit->hitType() == HitData::AnchorHit || hit->hitType() == HitData::SegmentHit);
}

/// The straight line that a path follows around the clicked segment.
struct Run {
    Line line;
    bool spansSegments = false;
};

/// Of a bend the clicked segment alone. A run never passes the first point of the path.
Run runAround(const PathArt& path, short clicked, const Bezier& segment) {
    Run run{{segment.startPoint(), segment.endPoint()}};
    if (segment.curved()) return run;
    // Neighbours are compared with the clicked segment, not with each other, so small bends cannot
    // add up. With directions of 0, 0.0008 and 0.0016 degrees, a click on the first segment joins
    // two of them, but a click on the middle one joins all three.
    const Angle direction = run.line.direction();
    const auto goesOn = [&](const std::optional<Bezier>& next) {
        return next && !next->curved() &&
               (next->startPoint() ^ next->endPoint()).equalWithinTol(direction, Angle(0.001, Angle::degrees));
    };
    for (int i = clicked - 1; i >= 0; --i) {
        const std::optional<Bezier> before = path.bezier(static_cast<short>(i));
        if (!goesOn(before)) break;
        // Going backwards moves the start and keeps the end; the loop below does the reverse.
        run = {{before->startPoint(), run.line.end}, true};
    }
    for (int i = clicked + 1, count = path.segCount(); i < count; ++i) {
        const std::optional<Bezier> after = path.bezier(static_cast<short>(i));
        if (!goesOn(after)) break;
        run = {{run.line.start, after->endPoint()}, true};
    }
    return run;
}

}  // namespace

ByLineDimTool::ByLineDimTool(const ToolPlace& place, DimensionType type) : MarkupTool(place), type_(type) {
    styleKeys_.placement = type;
    const Direction& direction = directionOf(type);
    if (direction.warningKey) badArtDirectionMessage_ = productText(direction.warningKey);
    redraws(direction.markupType, RedrawClicks::onSegments);
}

// Option swaps horizontal and vertical. An inclined dimension ignores it.
DimensionType ByLineDimTool::typeToDraw() const {
    if (type_ == DimensionType::inclined || !optionKeyDown()) return type_;
    return type_ == DimensionType::horizontal ? DimensionType::vertical : DimensionType::horizontal;
}

bool ByLineDimTool::runsAcross(const Bezier& segment) {
    // Cleared first, so that the warning for an earlier segment does not stay when the check below
    // is skipped.
    setBadArtDirection(false);
    // The check is made against type_, which is not the direction drawn while Option is held.
    return type_ != DimensionType::inclined && !optionKeyDown() &&
           _checkSetBadArtDirection(type_ == DimensionType::horizontal, {segment.startPoint(), segment.endPoint()});
}

void ByLineDimTool::drawFinal() {
    const std::unique_ptr<HitData> hit = mouseDownHitData(0, HitData::allButGuides, hitTolerance);
    const std::optional<Bezier> segment = onOutline(hit.get()) ? hit->bezier() : std::nullopt;
    if (!segment) return refuseWithoutArtwork();
    if (_hitArtIsMarkupArt(hit->art())) return refuse("ClickSourceArtOnlyKey");
    if (runsAcross(*segment)) return;
    if (MarkupArt* markup = beginMarkup()) drawMarkup(*hit, *segment, *markup);
}

void ByLineDimTool::drawMarkup(const HitData& hit, const Bezier& segment, MarkupArt& markup) {
    const Run run = byLineDimsAcrossSegments() ? runAround(*hit.art()->path(), hit.segIndex(), segment)
                                               : Run{{segment.startPoint(), segment.endPoint()}};
    LinearDimension dimension = measure(run.line);
    dimension.scale = drawingScale(hit.art());
    SourceArtData& click = addClick(std::make_unique<SourceArtData>("8.0.0", &hit), hit.art());
    // The record keeps the offset and the side of the line as measured, next to the hit itself.
    click.setDistance(dimension.offset);
    click.setAngle(dimension.side());

    MarkupData& data = *markup.markupData();
    // Taken from the dimension and not from type_, so that a dimension drawn with Option is
    // recorded in its real direction.
    data.setMarkupType(directionOf(dimension.type).markupType);
    data.setDimensionStyle(&currentDimensionStyle());
    data.setByLineDimSpansSegments(run.spansSegments);
    // Named after the tool that measures in this direction
    if (const RedrawKind* kind = redrawKinds::find(data.markupType())) setNewArtName(kind->tool->title());
    // The markup is ended only if the drawing succeeded.
    if (draw::dimension(dimension, markup, click)) endMarkup();
}

LinearDimension ByLineDimTool::measure(const Line& span) const {
    LinearDimension dimension;
    dimension.type = typeToDraw();
    dimension.first = span.start;
    dimension.second = span.end;
    // The order counts: side() is asked for once the type and both ends are set, and line() once
    // the offset is known.
    dimension.offset = draw::lineOffset(dimension.first, cursorLoc(), dimension.side(), shiftKeyDown());
    const Line line = dimension.line();
    // The text slides along the line with the cursor if the style allows it. Control holds it in
    // the middle.
    const bool followsCursor = currentDimensionStyle().textSlide() && !controlKeyDown();
    dimension.text = followsCursor ? plugin::triangulate(line.start, cursorLoc(), dimension.along()) : line.middle();
    return dimension;
}

}  // namespace kel::dv
