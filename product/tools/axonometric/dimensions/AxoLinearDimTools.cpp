#include "product/tools/axonometric/dimensions/AxoLinearDimTools.h"

#include "product/axonometric/AxoArt.h"
#include "product/axonometric/DimDirection.h"
#include "product/markup/GestureEnd.h"
#include "product/tools/base/Replay.h"
#include "product/tools/dimensions/linear/DimensionRow.h"

#include <algorithm>
#include <cmath>
#include <optional>

namespace kel::dv {

namespace {

using gestureEnd::acrossFace;
using gestureEnd::upFace;

struct Kinds {
    KindOfMarkup horizontal, vertical;

    const KindOfMarkup& of(DimensionType type) const { return type == DimensionType::vertical ? vertical : horizontal; }
    MarkupTool& tool(DimensionType type) const { return *MarkupTool::forType(of(type).type); }
};

/// In the order of `RowForm`.
const Kinds rowKinds[] = {
    {kindOfRow(MarkupData::AxoHorizDatumDim, acrossFace), kindOfRow(MarkupData::AxoVertDatumDim, upFace)},
    {kindOfRow(MarkupData::AxoHorizDimByPoints, acrossFace), kindOfRow(MarkupData::AxoVertDimByPoints, upFace)},
    {kindOfRow(MarkupData::AxoHorizChainDim, acrossFace), kindOfRow(MarkupData::AxoVertChainDim, upFace)}};
const Kinds& kindsOf(RowForm form) { return rowKinds[static_cast<int>(form)]; }

/// Only old documents hold these types. A redraw turns them into dimensions by points.
const Kinds byLineKinds{{.type = MarkupData::AxoHorizDim, .gestureEnd = gestureEnd::fromClick},
                        {.type = MarkupData::AxoVertDim, .gestureEnd = gestureEnd::fromClick}};

bool isAxoArt(const Art* art) { return art && AxoArt(art).isAxoArtChild(); }

/// Lets `drawEnds` draw between the ends of the clicked segment.
template <class Drawing>
Outcome atEndsOfSegment(const DrawRequest& request, const Drawing& drawEnds) {
    const HitData hit = request.hit(0);
    const std::vector<Click> ends = clicksAtEndsOfSegment(hit);
    if (ends.empty()) return refuseWithoutArtwork();
    if (hitArtIsMarkupArt(hit.art())) return refuse("ClickSourceArtOnlyKey");
    if (!isAxoArt(hit.art())) return refuse("ClickAxoArtOnlyKey");
    return drawEnds(request.withClicks(ends));
}

std::vector<HitData> allAt(const HitData& hit) {
    return HitData::all(hit.point(), HitData::anchorsAndSegments, hitTolerance, true);
}

/// The face that both lie on. Dimensions lie on faces too, but are not measured.
std::optional<FacePlane> sharedFace(const HitData& hit, const HitData& other) {
    for (const HitData* one : {&hit, &other})
        if (!one->hit() || hitArtIsMarkupArt(one->art())) return {};
    return FacePlane::sharedBy(*hit.art(), *other.art());
}

/// The hit itself if it shares a face with the other, or else the topmost one at its place that does.
std::optional<HitData> hitSharingFace(const HitData& hit, const HitData& other) {
    if (sharedFace(hit, other)) return hit;
    for (const HitData& one : allAt(hit))
        if (sharedFace(one, other)) return one;
    return {};
}

/// Moves the hit over to the upright line that the other has hit, if that goes on to here.
bool followUprightLine(HitData& hit, const HitData& other) {
    if (!isUprightLine(*other.art())) return false;
    for (const HitData& one : allAt(hit)) {
        if (!one.art()->sameAs(other.art())) continue;
        hit = one;
        return true;
    }
    return false;
}

/// Faces meet at edges, so the first two clicks may have hit different ones. This finds the face that they share, and
/// moves all hits over to it that can be.
std::optional<FacePlane> shareFace(std::vector<HitData>& hits) {
    const auto isShared = [&](const HitData& hit) { return hitSharingFace(hits[1], hit).has_value(); };
    if (!followUprightLine(hits[1], hits[0]) && !followUprightLine(hits[0], hits[1]) && !isShared(hits[0])) {
        const auto others = allAt(hits[0]);
        const auto found = std::ranges::find_if(others, isShared);
        if (found == others.end()) return {};
        hits[0] = *found;
    }
    for (HitData& hit : hits) hit = hitSharingFace(hit, hits[0]).value_or(hit);
    return sharedFace(hits[0], hits[1]);
}

/// On the top face a vertical text is seen as a slanted one, and has to read from left to right.
std::optional<Angle> uprightReading(const FacePlane& plane) {
    const double right = plane.toPage({0, -1}).x;
    if (std::abs(right) < 1e-6) return {};
    return right > 0 ? Angle::Pi() / 2 : -Angle::Pi() / 2;
}

/// The flat drawing has recorded where the line lies on the flat face. This records where that is on the page.
void recordOnPage(SourceArtData& click, const FacePlane& plane) {
    recordWay(click, {}, plane.toPage(ArtboardPoint().move(click.distance(), click.angle())));
}

}  // namespace

AxoRowDimTool::AxoRowDimTool(const ToolPlace& place, RowForm form, DimensionType type)
    : AxoMarkupTool(place, traitsOfRow(form, type), kindsOf(form).of(type)), form_(form), type_(type) {}

Outcome AxoRowDimTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    if (request.keys.option)
        return draw::drawWithTool(kindsOf(form_).tool(typeToDraw(type_, true)), request.with(&Keys::option, false),
                                  edit);
    if (request.clicks.size() > 1) return drawRow(request, edit);
    if (form_ != RowForm::chain) return draw::drawWithTool(byLineKinds.tool(type_), request, edit);
    return atEndsOfSegment(request, [&](const DrawRequest& ends) { return drawRow(ends, edit); });
}

Outcome AxoRowDimTool::drawRow(const DrawRequest& request, DocumentEdit& edit) const {
    if (!request.clicksInSameDirection(DrawRequest::ClickDirection::inclined)) return refuse("NoCrossoverDimsKey");
    if (request.anyClickHitMarkupArt()) return refuse("ClickSourceArtOnlyKey");
    if (!request.clicksShareScale()) return refuse("MultipleScalesErrorKey");
    std::vector<HitData> hits = request.hits(HitData::anchorsAndSegments);
    if (!hits[0].onOutline() || !hits[1].onOutline()) return refuseSilently();
    if (!isAxoArt(hits[0].art()) || !isAxoArt(hits[1].art())) return refuse("ClickAxoArtOnlyKey");
    const std::optional<FacePlane> plane = shareFace(hits);
    // No true length can be told from a face that shows as a line.
    if (!plane || plane->edgeOn()) return refuseSilently();

    const ArtboardPoint pivot = hits[0].point();
    const bool alongA =
        type_ == DimensionType::horizontal && dimDirection(pivot, hits[1].point(), plane->face(), &plane->view()) == 2;
    DimensionRow row{.type = alongA ? DimensionType::vertical : type_,
                     .cursor = plane->flat(request.cursor, pivot),
                     .uprightReading = uprightReading(*plane)};
    for (const HitData& hit : hits) row.points.push_back(plane->flat(hit.point(), pivot));
    row.centersTexts = request.keys.control || !request.dimensionStyle().textSlide();
    if (request.keys.shift) row.snapsFrom = pivot;

    NewMarkup& markup = beginMarkup(request, edit);
    for (const HitData& hit : hits) markup.addClick(hit);
    draw::row(form_, row, markup);
    for (std::size_t i = 0; i < hits.size(); ++i) recordOnPage(markup.click(i), *plane);
    layOnFace(markup, *plane, pivot, request);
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
