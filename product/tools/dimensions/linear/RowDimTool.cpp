/*
 * Draws one dimension over a row of clicks, along one direction. `draw` first settles that
 * direction, then sends a lone click to `drawSegment` and several to `drawRow`, which checks the
 * request, gathers the points in a `DimensionRow` and passes it to the drawing function of the
 * form. The table `forms` ties each form to that function and to its kinds of markup, for the
 * tools and for `draw::row` alike. Points and hits run in parallel throughout, so whatever
 * reorders the one must reorder the other.
 */
#include "product/tools/dimensions/linear/RowDimTool.h"

#include "framework/art/paths/PathArt.h"
#include "product/axonometric/FacePlane.h"
#include "product/markup/GestureEnd.h"
#include "product/tools/base/Replay.h"
#include "product/tools/dimensions/linear/ByLineDimTool.h"
#include "product/tools/dimensions/linear/DimensionRow.h"
#include "product/tools/dimensions/linear/MeasuredParts.h"

#include <algorithm>
#include <tuple>
#include <utility>

namespace kel::dv {

namespace {

using gestureEnd::alongClicks;
using gestureEnd::alongX;
using gestureEnd::alongY;

// An entry holds what differs between the forms; the rest of the drawing is shared. The tools get
// their kind by reference into the table of these entries.
struct Form {
    void (*draw)(const DimensionRow&, NewMarkup&);
    KindOfMarkup horizontal, vertical, inclined;
};

// The coordinate that is measured also decides along which axis the gesture ends, so the two can't
// disagree. Inclined rows call `kindOfRow` directly: they have no measured coordinate and don't
// swap axes.
KindOfMarkup kindAlong(double ArtboardPoint::*measured, MarkupData::Type type) {
    KindOfMarkup kind = kindOfRow(type, measured == &ArtboardPoint::x ? alongX : alongY, measured);
    kind.swapsAxes = true;
    return kind;
}

/// In the order of `RowForm`.
const Form forms[] = {
    {draw::datumDimension, kindAlong(&ArtboardPoint::x, MarkupData::HorizDatumDim),
     kindAlong(&ArtboardPoint::y, MarkupData::VertDatumDim), kindOfRow(MarkupData::UnconstDatumDim, alongClicks)},
    {draw::dimensionByPoints, kindAlong(&ArtboardPoint::x, MarkupData::HorizDimByPoints),
     kindAlong(&ArtboardPoint::y, MarkupData::VertDimByPoints), kindOfRow(MarkupData::UnconstDimByPoints, alongClicks)},
    {draw::chainDimension, kindAlong(&ArtboardPoint::x, MarkupData::HorizChainDim),
     kindAlong(&ArtboardPoint::y, MarkupData::VertChainDim), kindOfRow(MarkupData::UnconstChainDim, alongClicks)},
};

// The value of the enum is the index, unchecked. A new form needs its entry at the same position
// in `forms`.
const Form& formOf(RowForm form) { return forms[static_cast<int>(form)]; }

const KindOfMarkup& kindOf(RowForm form, DimensionType type) {
    const Form& kinds = formOf(form);
    return type == DimensionType::horizontal ? kinds.horizontal
           : type == DimensionType::vertical ? kinds.vertical
                                             : kinds.inclined;
}

// True if the clicks turn back somewhere along the direction that the type measures.
bool crossesItself(const DrawRequest& request, DimensionType type) {
    using Direction = DrawRequest::ClickDirection;
    return !request.clicksInSameDirection(type == DimensionType::inclined     ? Direction::inclined
                                          : type == DimensionType::horizontal ? Direction::horizontal
                                                                              : Direction::vertical);
}

}  // namespace

KindOfMarkup kindOfRow(MarkupData::Type type, decltype(KindOfMarkup::gestureEnd) end, double ArtboardPoint::*measured) {
    return {.type = type,
            .clicks = RedrawClicks::anywhere,
            .neededLinks = NeededLinks::none,
            .texts = MarkupTexts::ofPieces,
            .gestureEnd = end,
            .measured = measured};
}

/// The texts of a chain have only one placement.
ToolTraits traitsOfRow(RowForm form, DimensionType type) {
    return {.clicks = ToolTraits::anyNumber,
            .aim = type == DimensionType::horizontal ? Aim::pointsAcross
                   : type == DimensionType::vertical ? Aim::pointsUpwards
                                                     : Aim::points,
            .styleKeys = {.placement = form == RowForm::chain ? DimensionType::none : type}};
}

void draw::row(RowForm form, const DimensionRow& row, NewMarkup& markup) { formOf(form).draw(row, markup); }

// `row.points[i]` must belong to `hits[i]` on entry, and still does afterwards.
void unfold(RowForm form, const DrawRequest& request, DimensionRow& row, std::vector<HitData>& hits,
            const FacePlane* plane) {
    const bool showsMeasures = request.dimensionStyle().format() == DimensionStyle::Format::measurement;
    // Rows that still run one way are left as they are, and so are those whose texts don't show
    // the measurement.
    if (!request.redrawn || form != RowForm::byPoints || !showsMeasures || !row.goesBack()) return;
    const SourceArtData &first = *request.redrawn->sourceArtData().front(),
                        &last = *request.redrawn->sourceArtData().back();
    // The old first and last points are both carried along by the placement of the first art,
    // which tells which way the row ran before it was folded.
    const ArtboardPoint way = first.placeNow(last.point()) - first.placeNow(first.point());
    // Keeps that sense when sorting. Points at 10, 40 and 30 become 10, 30, 40 if the row ran
    // forwards, and 40, 30, 10 if it ran backwards.
    const double onwards = row.along(plane ? plane->toFlat(way) : way) < 0 ? -1 : 1;

    std::vector<std::pair<ArtboardPoint, HitData>> places;
    for (std::size_t i = 0; i < hits.size(); ++i) places.emplace_back(row.points[i], hits[i]);
    // The sort is stable, so points at the same position along the row keep the order of their
    // clicks.
    std::ranges::stable_sort(places, {}, [&](const auto& place) { return onwards * row.along(place.first); });
    for (std::size_t i = 0; i < hits.size(); ++i) std::tie(row.points[i], hits[i]) = places[i];
    // Converts a placement counted from the middle into a share counted from the start: -1 gives
    // 0, 0 gives 0.5 and 1 gives 1.
    if (request.keepsPlace) row.textShare = (first.textPlacement() + 1) / 2;
}

std::vector<Click> clicksAtEndsOfSegment(const HitData& hit) {
    // A hit off the outline has no segment to ask for, and ends in an empty result.
    const std::optional<plugin::Bezier> segment = hit.onOutline() ? hit.bezier() : std::nullopt;
    if (!segment) return {};
    const auto anchor = [&](const ArtboardPoint& point, int index) {
        return Click(HitData(true, HitData::AnchorHit, point, hit.art()->clone(), static_cast<short>(index), 0, 0));
    };
    // The closing segment of a path ends at its first anchor. With 4 anchors, segment 3 would lead
    // to anchor 4, so the index wraps to 0.
    const int next = hit.segIndex() + 1;
    return {anchor(segment->startPoint(), hit.segIndex()),
            anchor(segment->endPoint(), next < hit.art()->path()->segPointCount() ? next : 0)};
}

RowDimTool::RowDimTool(const ToolPlace& place, RowForm form, DimensionType type)
    : MarkupTool(place, traitsOfRow(form, type), kindOf(form, type)), form_(form), type_(type) {}

RowDimTool& RowDimTool::of(RowForm form, DimensionType type) {
    // The cast is unchecked: the tool registered for a kind in `forms` has to be a `RowDimTool`.
    return static_cast<RowDimTool&>(*forType(kindOf(form, type).type));
}

Outcome RowDimTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    // The option key is cleared on the way, so that the other tool draws its own type instead of
    // turning it once more.
    if (const DimensionType other = typeToDraw(type_, request.keys.option); other != type_)
        return draw::drawWithTool(of(form_, other), request.with(&Keys::option, false), edit);
    // This comes before the choice of parts, which needs clicks that can be compared with one
    // another.
    if (request.clicks.size() == 1) return drawSegment(request, edit);
    // The parts are chosen once for each row, when its last press ends. Until then it looks the same without them.
    const auto isGiven = [](const Click& click) { return click.givenHit.has_value(); };
    // A click that brings its own hit already says what it means, so it is drawn as given.
    if (request.redrawn || request.preview || std::ranges::any_of(request.clicks, isGiven))
        return drawRow(request, edit);
    return drawRow(withMeasuredParts(request, type_), edit);
}

Outcome RowDimTool::drawSegment(const DrawRequest& request, DocumentEdit& edit) const {
    // Only a chain is built here from the ends of the segment; the other forms leave a lone click
    // to the tool that measures by line.
    if (form_ != RowForm::chain) return draw::drawWithTool(ByLineDimTool::of(type_), request, edit);
    // The edge was pressed anywhere, and not to measure from there.
    const std::vector<Click> ends = clicksAtEndsOfSegment(request.aimedAt(Aim::outlines).hit(0));
    // The two clicks go straight to `drawRow`, since they already name their anchors.
    return ends.empty() ? refuse("ClickAtLeastTwoPointsKey") : drawRow(request.withClicks(ends), edit);
}

Outcome RowDimTool::drawRow(const DrawRequest& request, DocumentEdit& edit) const {
    // Changed art may fold a row over itself. It would keep its old numbers if it were refused.
    if (!request.redrawn && crossesItself(request, type_)) return refuse("NoCrossoverDimsKey");
    if (request.anyClickHitMarkupArt()) return refuse("ClickSourceArtOnlyKey");
    if (!request.clicksShareScale()) return refuse("MultipleScalesErrorKey");
    const bool inclined = type_ == DimensionType::inclined;
    if (!inclined && request.badArtDirection(type_ == DimensionType::horizontal)) return warnOfArtDirection(type_);

    // A copy of its own, because `unfold` may reorder it together with the points.
    std::vector<HitData> hits = request.hits();
    DimensionRow row{.type = type_, .cursor = request.cursor};
    for (const HitData& hit : hits) row.points.push_back(hit.point());
    if (!inclined) unfold(form_, request, row, hits);
    // Two clicks on one anchor give no direction.
    if (inclined && row.points[0].closeTo(row.points[1], 1e-4)) return nothingDrawn();
    // The control key centers the texts even where the style lets them slide.
    row.centersTexts = request.keys.control || !request.dimensionStyle().textSlide();
    // For a level or upright line by points, the snap offset counts from the click itself, even if that lies beside the
    // art.
    if (request.keys.shift)
        row.snapsFrom = form_ == RowForm::byPoints && !inclined ? request.clicks.front().down : row.points.front();

    // Every refusal stands above this call, so a request that is turned down begins no markup.
    NewMarkup& markup = beginMarkup(request, edit);
    // The clicks are recorded in the order of `row.points`, after any unfolding, so that the
    // markup and its sources agree.
    for (const HitData& hit : hits) markup.addClick(hit);
    draw::row(form_, row, markup);
    return drawn();
}

}  // namespace kel::dv
