#include "product/tools/axonometric/dimensions/AxoLinearDimTools.h"

#include "product/axonometric/AxoArt.h"
#include "product/markup/GestureEnd.h"
#include "product/tools/base/Replay.h"
#include "product/tools/base/VisibleArt.h"
#include "product/tools/dimensions/linear/DimensionRow.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <limits>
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

/// All edges of the top face are level, so the horizontal tools measure those too that run up the flat face.
DimensionType typeForEdge(DimensionType type, const HitData& hit) {
    const std::optional<FacePlane> plane = FacePlane::of(hit.art());
    if (!plane || plane->face() != AxoFace::top || plane->edgeOn()) return type;
    const plugin::Bezier edge = *hit.bezier();
    const double across = plane->toFlat(edge.endPoint() - edge.startPoint()).x;
    return std::abs(across) < 1e-3 ? DimensionType::vertical : type;
}

/// Lets `drawEnds` draw between the ends of the clicked segment, with the tool that suits it.
template <class Drawing>
Outcome atEndsOfSegment(const DrawRequest& request, RowForm form, DimensionType type, const Drawing& drawEnds) {
    const auto isEdge = [](const HitData& one) { return one.onOutline() && isAxoArt(one.art()); };
    const HitData hit = request.aimedAt(Aim::outlines).hitThatSuits(0, isEdge);
    const std::vector<Click> ends = clicksAtEndsOfSegment(hit);
    if (ends.empty()) return refuseWithoutArtwork();
    if (hitArtIsMarkupArt(hit.art())) return refuse("ClickSourceArtOnlyKey");
    if (!isAxoArt(hit.art())) return refuse("ClickAxoArtOnlyKey");
    return drawEnds(kindsOf(form).tool(typeForEdge(type, hit)), request.withClicks(ends));
}

/// A hit on art that lies on a face.
struct HitOnFace {
    HitData hit;
    FacePlane plane;
};

using FaceOfHit = std::optional<FacePlane> (*)(const HitData&);

std::optional<FacePlane> faceOfArt(const HitData& hit) { return FacePlane::of(hit.art()); }
std::optional<FacePlane> faceOfSegment(const HitData& hit) {
    return hit.onOutline() ? FacePlane::ofSegment(*hit.art(), hit.segIndex()) : std::nullopt;
}

/// Faces meet at edges, so a click may hit several: the hit itself comes first, and then what lies beneath. Dimensions
/// lie on faces too, but are not measured.
std::vector<HitOnFace> allOnFaces(const HitData& hit, FaceOfHit faceOf) {
    std::vector<HitData> all = {hit};
    std::ranges::move(visibleArt(hit.point(), HitData::anchorsAndSegments, hitTolerance, false),
                      std::back_inserter(all));
    std::vector<HitOnFace> onFaces;
    for (const HitData& one : all) {
        const std::optional<FacePlane> plane = faceOf(one);
        if (plane && !hitArtIsMarkupArt(one.art())) onFaces.push_back({one, *plane});
    }
    return onFaces;
}

/// Tells how far two things are from lying together on a face. On the right one, a plate covers what is drawn on it,
/// and lines start or end at one height.
double misfit(const HitData& one, const HitData& other, const FacePlane& plane) {
    const ArtboardPoint pivot = one.point();
    const auto flattening = plane.flattening(pivot);
    if (!flattening) return std::numeric_limits<double>::infinity();
    const auto box = [&](const HitData& hit) {
        return hit.art()->transformBounds(&*flattening, kNoStrokeBounds).inset(-0.01, -0.01);
    };
    const ArtboardRect first = box(one), second = box(other);
    if (first.containsPoint(plane.flat(other.point(), pivot)) || second.containsPoint(pivot)) return 0;
    const auto astray = [](const ArtboardPoint& way) { return std::min(std::abs(way.x), std::abs(way.y)); };
    return std::min(astray(first.bottomLeft() - second.bottomLeft()),
                    astray(first.bottomRight() - second.bottomRight()));
}

/// Finds the face on which the first two clicks both lie, and moves all hits over to it that can be. An edge lies on
/// two, but on one of them it may run across the dimension, which would tell 0.
std::optional<FacePlane> shareFace(std::vector<HitData>& hits, DimensionType type, FaceOfHit faceOf) {
    std::vector<std::vector<HitOnFace>> all;
    for (const HitData& hit : hits) all.push_back(allOnFaces(hit, faceOf));

    std::optional<FacePlane> best;
    double least = std::numeric_limits<double>::infinity();
    bool tellsLength = false;
    const auto consider = [&](const HitOnFace& one, const HitOnFace& other) {
        for (const FacePlane& plane : one.plane.sharedWith(other.plane)) {
            const double astray = misfit(one.hit, other.hit, plane);
            const ArtboardPoint step = plane.toFlat(other.hit.point() - one.hit.point());
            const bool tells = std::abs(type == DimensionType::vertical ? step.y : step.x) > 1e-3;
            if (astray > least + (tells && !tellsLength ? 1e-3 : -1e-3)) continue;
            best = plane;
            least = astray;
            tellsLength = tells;
        }
    };
    for (const HitOnFace& one : all[0])
        for (const HitOnFace& other : all[1]) consider(one, other);
    if (!best) return {};

    for (std::size_t i = 0; i < hits.size(); ++i) {
        const auto found =
            std::ranges::find_if(all[i], [&](const HitOnFace& one) { return one.plane.liesOn(best->face()); });
        if (found != all[i].end()) hits[i] = found->hit;
    }
    return best;
}

/// Where paths as a whole lie on different faces, their segments may still meet on one.
std::optional<FacePlane> shareFace(std::vector<HitData>& hits, DimensionType type) {
    const std::optional<FacePlane> face = shareFace(hits, type, faceOfArt);
    return face ? face : shareFace(hits, type, faceOfSegment);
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
    const auto drawOtherWay = [&](const DrawRequest& same) {
        return draw::drawWithTool(kindsOf(form_).tool(typeToDraw(type_, true)), same, edit);
    };
    if (request.keys.option) return drawOtherWay(request.with(&Keys::option, false));
    if (request.clicks.size() == 1) {
        if (form_ != RowForm::chain) return draw::drawWithTool(byLineKinds.tool(type_), request, edit);
        return atEndsOfSegment(request, form_, type_,
                               [&](MarkupTool& tool, const DrawRequest& ends) { return tool.draw(ends, edit); });
    }
    if (type_ == DimensionType::horizontal && request.redrawn && gestureEnd::tookOtherAxis(*request.redrawn))
        return drawOtherWay(request);
    return drawRow(request, edit);
}

Outcome AxoRowDimTool::drawRow(const DrawRequest& request, DocumentEdit& edit) const {
    if (!request.clicksInSameDirection(DrawRequest::ClickDirection::inclined)) return refuse("NoCrossoverDimsKey");
    if (request.anyClickHitMarkupArt()) return refuse("ClickSourceArtOnlyKey");
    if (!request.clicksShareScale()) return refuse("MultipleScalesErrorKey");
    std::vector<HitData> hits = request.hits(HitData::anchorsAndSegments);
    if (!hits[0].onOutline() || !hits[1].onOutline()) return refuseSilently();
    // Flat art may lie over the plates that are measured, so look for those first.
    const std::optional<FacePlane> plane =
        request.redrawn ? gestureEnd::faceOfRow(*request.redrawn) : shareFace(hits, type_);
    if (!isAxoArt(hits[0].art()) || !isAxoArt(hits[1].art())) return refuse("ClickAxoArtOnlyKey");
    // No true length can be told from a face that shows as a line.
    if (!plane || plane->edgeOn()) return refuseSilently();

    const ArtboardPoint pivot = hits[0].point();
    DimensionRow row{
        .type = type_, .cursor = plane->flat(request.cursor, pivot), .uprightReading = uprightReading(*plane)};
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
    return atEndsOfSegment(request, RowForm::byPoints, type_, [&](MarkupTool& tool, const DrawRequest& ends) {
        return draw::drawWithTool(tool, ends, edit);
    });
}

}  // namespace kel::dv
