#include "product/tools/axonometric/dimensions/AxoLinearDimTools.h"

#include "product/axonometric/AxoArt.h"
#include "product/markup/GestureEnd.h"
#include "product/markup/RowOnFace.h"
#include "product/tools/axonometric/dimensions/CommonFace.h"
#include "product/tools/base/Replay.h"
#include "product/tools/dimensions/linear/DimensionRow.h"
#include "product/tools/dimensions/linear/LinePlacement.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <utility>
#include <vector>

namespace kel::dv {

namespace {

using gestureEnd::acrossFace;
using gestureEnd::upFace;

struct Kinds {
    KindOfMarkup horizontal, vertical;

    const KindOfMarkup& of(DimensionType type) const { return type == DimensionType::vertical ? vertical : horizontal; }
    MarkupTool& tool(DimensionType type) const { return *MarkupTool::forType(of(type).type); }
};

Kinds kindsOfRow(MarkupData::Type horizontal, MarkupData::Type vertical) {
    return {kindOfRow(horizontal, acrossFace, &ArtboardPoint::x), kindOfRow(vertical, upFace, &ArtboardPoint::y)};
}

/// In the order of `RowForm`.
const Kinds rowKinds[] = {kindsOfRow(MarkupData::AxoHorizDatumDim, MarkupData::AxoVertDatumDim),
                          kindsOfRow(MarkupData::AxoHorizDimByPoints, MarkupData::AxoVertDimByPoints),
                          kindsOfRow(MarkupData::AxoHorizChainDim, MarkupData::AxoVertChainDim)};
const Kinds& kindsOf(RowForm form) { return rowKinds[static_cast<int>(form)]; }

/// Only old documents hold these types. A redraw turns them into dimensions by points.
const Kinds byLineKinds{{.type = MarkupData::AxoHorizDim, .gestureEnd = gestureEnd::fromClick},
                        {.type = MarkupData::AxoVertDim, .gestureEnd = gestureEnd::fromClick}};

bool isAxoArt(const Art* art) { return art && AxoArt(art).isAxoArtChild(); }

/// Lets `drawEnds` draw between the ends of the clicked segment.
template <class Drawing>
Outcome atEndsOfSegment(const DrawRequest& request, const Drawing& drawEnds) {
    const auto isEdge = [](const HitData& one) { return one.onOutline() && isAxoArt(one.art()); };
    const HitData hit = request.aimedAt(Aim::outlines).hitThatSuits(0, isEdge);
    const std::vector<Click> ends = clicksAtEndsOfSegment(hit);
    if (ends.empty()) return refuseWithoutArtwork();
    if (hitArtIsMarkupArt(hit.art())) return refuse("ClickSourceArtOnlyKey");
    if (!isAxoArt(hit.art())) return refuse("ClickAxoArtOnlyKey");
    return drawEnds(request.withClicks(ends));
}

/// How much projected points may differ that lie in line.
constexpr double rounding = 1e-3;

/// All edges of the top face are level, so either tool measures a row there that has a length along one axis only.
DimensionType typeOfRow(DimensionType type, const std::vector<ArtboardPoint>& flat, const FacePlane& plane) {
    const auto hasLength = [&](DimensionType measured) {
        return std::ranges::any_of(flat, [&](const ArtboardPoint& point) {
            return draw::lengthForDimensionType(flat.front(), point, measured) > rounding;
        });
    };
    const DimensionType other = typeToDraw(type, true);
    return plane.face() == AxoFace::top && !hasLength(type) && hasLength(other) ? other : type;
}

/// On the top face a vertical text is seen as a slanted one, and has to read from left to right.
std::optional<Angle> uprightReading(const FacePlane& plane) {
    const double right = plane.toPage({0, -1}).x;
    if (std::abs(right) < 1e-6) return {};
    return right > 0 ? Angle::Pi() / 2 : -Angle::Pi() / 2;
}

/// The flat drawing has recorded where line and text lie on the flat face. This records where that is on the page.
void recordOnPage(SourceArtData& click, const FacePlane& plane) {
    if (const std::optional<double> beyond = click.textBeyond())
        click.setTextBeyond(plane.toPage(ArtboardPoint::LengthAngle(*beyond, click.angle() + Angle::Pi() / 2)) |
                            ArtboardPoint());
    recordWay(click, {}, plane.toPage(ArtboardPoint().move(click.distance(), click.angle())));
}

}  // namespace

AxoRowDimTool::AxoRowDimTool(const ToolPlace& place, RowForm form, DimensionType type)
    : AxoMarkupTool(place, traitsOfRow(form, type), kindsOf(form).of(type)), form_(form), type_(type) {}

Outcome AxoRowDimTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const bool isRow = request.clicks.size() > 1;
    if (isRow && request.redrawn) return drawRow(request, edit);
    if (request.keys.option)
        return draw::drawWithTool(kindsOf(form_).tool(typeToDraw(type_, true)), request.with(&Keys::option, false),
                                  edit);
    if (isRow) return drawRow(request, edit);
    if (form_ != RowForm::chain) return draw::drawWithTool(byLineKinds.tool(type_), request, edit);
    return atEndsOfSegment(request, [&](const DrawRequest& ends) { return drawRow(ends, edit); });
}

Outcome AxoRowDimTool::drawRow(const DrawRequest& request, DocumentEdit& edit) const {
    if (request.anyClickHitMarkupArt()) return refuse("ClickSourceArtOnlyKey");
    if (!request.clicksShareScale()) return refuse("MultipleScalesErrorKey");
    // Flat art may lie over the plates that are measured, so look for those first.
    const auto isOnFace = [](const HitData& hit) { return hit.onOutline() && isAxoArt(hit.art()); };
    std::vector<HitData> hits;
    for (std::size_t i = 0; i < request.clicks.size(); ++i)
        hits.push_back(request.hitThatSuits(i, isOnFace, HitData::anchorsAndSegments));
    if (!hits[0].onOutline() || !hits[1].onOutline()) return refuseSilently();
    if (!isAxoArt(hits[0].art()) || !isAxoArt(hits[1].art())) return refuse("ClickAxoArtOnlyKey");

    const auto former = request.redrawn ? rowOnFace(*request.redrawn, type_ == DimensionType::vertical) : std::nullopt;
    const std::optional<FacePlane> plane =
        request.redrawn ? former ? std::optional(former->plane) : std::nullopt : commonFace(hits, type_);
    // No true length can be told from a face that shows as a line.
    if (!plane || plane->edgeOn()) return refuseSilently();

    std::vector<ArtboardPoint> flat;
    for (const HitData& hit : hits) flat.push_back(plane->flat(hit.point(), hits[0].point()));
    // Markup by line of earlier versions did not know its axis.
    const bool knowsAxis = former && request.redrawn->sourceArtData().size() > 1;
    const DimensionType type =
        knowsAxis
            ? typeToDraw(former->upwards ? DimensionType::vertical : DimensionType::horizontal, request.keys.option)
            : typeOfRow(type_, flat, *plane);
    // Changed art may fold a row over itself. It would keep its old numbers if it were refused.
    if (!request.redrawn && DimensionRow{.type = type, .points = flat}.goesBack()) return refuse("NoCrossoverDimsKey");
    const auto& tool = static_cast<const AxoRowDimTool&>(kindsOf(form_).tool(type));
    return tool.drawOnFace(*plane, std::move(hits), std::move(flat), request, edit);
}

Outcome AxoRowDimTool::drawOnFace(const FacePlane& plane, std::vector<HitData> hits,
                                  std::vector<ArtboardPoint> flatPoints, const DrawRequest& request,
                                  DocumentEdit& edit) const {
    const ArtboardPoint pivot = hits[0].point();
    DimensionRow row{.type = type_,
                     .points = std::move(flatPoints),
                     .cursor = plane.flat(request.cursor, pivot),
                     .uprightReading = uprightReading(plane)};
    row.centersTexts = request.keys.control || !request.dimensionStyle().textSlide();
    if (request.keys.shift) row.snapsFrom = pivot;
    unfold(form_, request, row, hits, &plane);

    NewMarkup& markup = beginMarkup(request, edit);
    for (const HitData& hit : hits) {
        SourceArtData& click = markup.addClick(hit);
        if (hit.hit() && !request.preview) recordFace(click, *hit.art(), plane);
    }
    draw::row(form_, row, markup);
    for (std::size_t i = 0; i < hits.size(); ++i) recordOnPage(markup.click(i), plane);
    layOnFace(markup, plane, pivot, request);
    return drawn();
}

AxoByLineDimTool::AxoByLineDimTool(const ToolPlace& place, DimensionType type)
    : AxoMarkupTool(place, {.styleKeys = {.placement = type}}, byLineKinds.of(type)), type_(type) {}

Outcome AxoByLineDimTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    if (request.keys.option)
        return draw::drawWithTool(byLineKinds.tool(typeToDraw(type_, true)), request.with(&Keys::option, false), edit);
    return atEndsOfSegment(request, [&](const DrawRequest& ends) {
        return draw::drawWithTool(kindsOf(RowForm::byPoints).tool(type_), ends, edit);
    });
}

}  // namespace kel::dv
