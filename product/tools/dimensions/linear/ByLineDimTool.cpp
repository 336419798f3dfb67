/*
 * Draws horizontal, vertical and inclined dimensions of a path's segment or of the straight run
 * around it. A click passes through checks in `draw`, which hands it to the tool for the direction
 * to be drawn, while the automatic dimensions name their segments directly. Both ways meet in
 * `drawRun`, which places the line and the text and records offset, direction and span. Later
 * redraws depend on that record to measure the same run again.
 */
#include "product/tools/dimensions/linear/ByLineDimTool.h"

#include "framework/host/values/DraftingGeometry.h"
#include "product/markup/GestureEnd.h"
#include "product/markup/StraightRun.h"
#include "product/tools/dimensions/linear/LinePlacement.h"
#include "product/tools/dimensions/linear/LinearDimension.h"

#include <algorithm>
#include <cmath>

namespace kel::dv {

namespace {

// Finds the point that stands in for the cursor when a recorded dimension is drawn again. The
// recorded span flag has to be used here, or the ends could belong to a longer or shorter run than
// the one drawn. Without a path that has the segment there is no point.
std::optional<ArtboardPoint> besideSegment(const MarkupArt& markup) {
    const SourceArtData& click = *markup.sourceArtData().front();
    const MarkupData& record = *markup.markupData();
    const plugin::PathArt* path = gestureEnd::pathWithSegment(click);
    if (!path) return {};
    const auto [from, to, joined] = StraightRun::around(*path, click.segNum(), record.byLineDimSpansSegments());
    // An inclined line takes its direction and length from the ends themselves: from (0, 0) to
    // (30, 40) it is 50 long. The other two types are laid along an axis.
    if (record.markupType() == MarkupData::UnconstDim) return gestureEnd::onLine({from, from ^ to, from | to}, markup);
    const bool upright = record.markupType() == MarkupData::VertDim;
    return gestureEnd::onLine(gestureEnd::alongAxis(from, to, upright, click), markup);
}

/// The record of an inclined dimension holds the direction at right angles to its line. If the line is mirrored about
/// its middle, its box and the clicked place stay the same, and only this direction shows the change.
bool isTurned(const MarkupArt& markup) {
    const SourceArtData& click = *markup.sourceArtData().front();
    PathSegPoint from, to;
    constexpr double tolerance = 0.01;
    // The cosine is 0 while the two directions are square, whichever side the dimension is on. A
    // segment at 30° with a recorded 120° passes; mirrored to 150° it gives cos 30°, about 0.87,
    // and counts as turned. The tolerance allows roughly half a degree.
    return click.clickedSeg(from, to) && std::abs(((from.anchor ^ to.anchor) - click.angle()).cos()) > tolerance;
}

void placeTextFromOtherEnd(SourceArtData& click) { click.setTextPlacement(-click.textPlacement()); }

const KindOfMarkup horizontalKind{.type = MarkupData::HorizDim,
                                  .swapsAxes = true,
                                  .gestureEnd = besideSegment,
                                  .needsEdge = true,
                                  .reverse = placeTextFromOtherEnd};
const KindOfMarkup verticalKind{.type = MarkupData::VertDim,
                                .swapsAxes = true,
                                .gestureEnd = besideSegment,
                                .needsEdge = true,
                                .reverse = placeTextFromOtherEnd};
const KindOfMarkup inclinedKind{.type = MarkupData::UnconstDim,
                                .gestureEnd = besideSegment,
                                .needsEdge = true,
                                .reverse = placeTextFromOtherEnd,
                                .isOutdated = isTurned};

const KindOfMarkup& kindOf(DimensionType type) {
    return type == DimensionType::horizontal ? horizontalKind
           : type == DimensionType::vertical ? verticalKind
                                             : inclinedKind;
}

/// Returns nothing if the click missed the outline, or if the path has lost the segment since.
std::optional<plugin::Bezier> clickedSegment(const HitData& hit) {
    // The order matters: the path is looked at only after a hit on the outline, and the segment is
    // fetched only if its index still exists.
    return hit.onOutline() && hit.segIndex() < hit.art()->path()->segCount() ? hit.bezier() : std::nullopt;
}

/// Draws the dimension as the cursor and the keys have it, and records where its line lies.
void drawRun(DimensionType type, const StraightRun& run, const ArtboardPoint& cursor, const Keys& keys,
             NewMarkup& markup, SourceArtData& click) {
    const DimensionStyle& style = markup.dimensionStyle();
    LinearDimension dimension;
    dimension.type = type;
    dimension.first = run.start;
    dimension.second = run.end;
    // The type and both ends must be set before this, as the side can depend on them, and the
    // offset before the line is asked for below. A snap distance of 0 stands for no snapping.
    dimension.offset = draw::lineOffset(run.start, cursor, dimension.side(), keys.shift ? style.lineSnapOffset() : 0);

    const Line line = dimension.line();
    const bool followsCursor = style.textSlide() && !keys.control;
    // The text goes along with the cursor only if the style lets it slide and Control is up.
    dimension.text = followsCursor ? plugin::triangulate(line.start, cursor, dimension.along()) : line.middle();

    // `besideSegment` and `drawSegment` read this flag back to find the same run.
    markup.record().setByLineDimSpansSegments(run.spansSegments);
    click.setDistance(dimension.offset);
    click.setAngle(dimension.side());
    draw::dimension(dimension, markup, markup.art(), click);
}

void drawSegments(DimensionType type, const Art& path, std::pair<short, short> segments, const ArtboardPoint& cursor,
                  const Keys& keys, NewMarkup& markup, SourceArtData& click) {
    // The pair comes sorted, so testing the lower index against 0 and the higher against the count
    // covers both.
    if (path.artType() != kPathArt || segments.first < 0 || segments.second >= path.path()->segCount()) return;
    const auto first = path.path()->bezier(segments.first), last = path.path()->bezier(segments.second);
    if (!first || !last) return;
    // Set only after the checks, so the record keeps its type when nothing can be drawn.
    markup.record().setMarkupType(kindOf(type).type);
    const StraightRun run{first->startPoint(), last->endPoint(), segments.first != segments.second};
    drawRun(type, run, cursor, keys, markup, click);
}

}  // namespace

// The message names the direction of the art, not of the dimension: a horizontal dimension fails
// on a vertical path.
Outcome warnOfArtDirection(DimensionType type) {
    return warn(type == DimensionType::horizontal ? "VerticalPathsOptionWarningKey"
                                                  : "HorizontalPathsOptionWarningKey");
}

ByLineDimTool::ByLineDimTool(const ToolPlace& place, DimensionType type)
    : MarkupTool(place, {.styleKeys = {.placement = type}}, kindOf(type)), type_(type) {}

ByLineDimTool& ByLineDimTool::of(DimensionType type) {
    // The cast is unchecked, so the tool found for each of these three types has to be a
    // `ByLineDimTool`.
    return static_cast<ByLineDimTool&>(*forType(kindOf(type).type));
}

Outcome ByLineDimTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const HitData hit = request.hit(0);
    const std::optional<plugin::Bezier> segment = clickedSegment(hit);
    if (!segment) return refuseWithoutArtwork();
    if (hitArtIsMarkupArt(hit.art())) return refuse("ClickSourceArtOnlyKey");

    // Only the clicked segment counts here, not its run. From (0, 0) to (0, 50) the horizontal
    // extent is 0, which brings the warning unless Option is held.
    const double extent = draw::lengthForDimensionType(segment->startPoint(), segment->endPoint(), type_);
    if (type_ != DimensionType::inclined && !request.keys.option && extent < leastExtent)
        return warnOfArtDirection(type_);
    // The chosen tool begins the markup itself, so the markup gets that tool's kind even if
    // another one was clicked with.
    return of(typeToDraw(type_, request.keys.option)).drawSegment(request, edit);
}

Outcome ByLineDimTool::drawSegment(const DrawRequest& request, DocumentEdit& edit) const {
    const HitData hit = request.hit(0);
    // A new dimension takes in the whole straight run. A redraw keeps the recorded choice, so one
    // made for a single segment does not grow.
    const bool acrossSegments = !request.redrawn || request.redrawn->markupData()->byLineDimSpansSegments();
    // The hit is used without a check, so callers must have made sure that it lies on an existing
    // segment of a path, as `draw` does.
    const StraightRun run = StraightRun::around(*hit.art()->path(), hit.segIndex(), acrossSegments);
    NewMarkup& markup = beginMarkup(request, edit);
    drawRun(type_, run, request.cursor, request.keys, markup, markup.addClick(hit));
    return drawn();
}

void draw::horizAutoDim(const Art& path, short segment, short otherSegment, const ArtboardPoint& cursor, bool snap,
                        bool centerText, NewMarkup& markup, SourceArtData& click) {
    // Sorting lets the segments be given in either order: 4 and 2 measure from the start of 2 to
    // the end of 4.
    drawSegments(DimensionType::horizontal, path, std::minmax(segment, otherSegment), cursor,
                 {.shift = snap, .control = centerText}, markup, click);
}

void draw::vertAutoDim(const Art& path, short segment, short otherSegment, const ArtboardPoint& cursor, bool snap,
                       bool centerText, NewMarkup& markup, SourceArtData& click) {
    // The type is fixed here and the extent is not tested, so unlike a click this gives no warning
    // for a flat segment.
    drawSegments(DimensionType::vertical, path, std::minmax(segment, otherSegment), cursor,
                 {.shift = snap, .control = centerText}, markup, click);
}

}  // namespace kel::dv
