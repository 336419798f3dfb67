#include "product/tools/base/ClickedArt.h"

#include "framework/art/paths/PathArt.h"
#include "product/axonometric/FacePlane.h"
#include "product/markup/MarkupArt.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <utility>

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardPoint;
using plugin::HitData;

namespace {

/// In the order in which hits win.
enum class Likelihood { other, centerLine, outline, point };

bool measuresPoints(Aim aim) { return aim == Aim::points || aim == Aim::pointsAcross || aim == Aim::pointsUpwards; }

bool isMiddle(const HitData& hit, const MarkupArt& markup) {
    constexpr double tolerance = 0.01;
    const MarkupData::Type type = markup.markupData()->markupType();
    return (type == MarkupData::CenterPoint || type == MarkupData::AxoCenterPoint) &&
           hit.point().closeTo(markup.noStrokeBounds().midCenter(), tolerance);
}

/// Tells whether the tool draws the same wherever the line is clicked.
bool anyPlaceServes(const HitData& onLine, Aim aim) {
    const std::optional<plugin::Bezier> line = onLine.bezier();
    if (!line || aim == Aim::directions) return line.has_value();
    const std::optional<FacePlane> face = FacePlane::of(onLine.art());
    // There the second click decides which axis is measured.
    if (aim == Aim::pointsAcross && face && face->face() == AxoFace::top) return false;
    const ArtboardPoint onPage = line->endPoint() - line->startPoint(), way = face ? face->toFlat(onPage) : onPage;
    // A line drawn by hand may lean a little. Within reach of a click that makes no difference.
    constexpr double leaning = 0.01;
    return aim == Aim::pointsAcross    ? std::abs(way.x) < leaning * std::abs(way.y)
           : aim == Aim::pointsUpwards ? std::abs(way.y) < leaning * std::abs(way.x)
                                       : false;
}

Likelihood likelihoodOf(const HitData& hit, const MarkupArt* markup, Aim aim) {
    if (!hit.onOutline() || (markup && !markup->markupData()->canBeMarkedUp())) return Likelihood::other;
    const bool isPoint = hit.hitType() == HitData::AnchorHit && (!markup || isMiddle(hit, *markup));
    if (isPoint && measuresPoints(aim)) return Likelihood::point;
    return !markup || anyPlaceServes(hit, aim) ? Likelihood::outline : Likelihood::centerLine;
}

constexpr HitData::HitRequest shapes = HitData::anchorsAndSegments | HitData::FillHitRequest;

/// Whether a filled path covers the point, and does not only touch it.
bool pathCovers(const Art& path, const ArtboardPoint& point) {
    constexpr double touching = 0.01;
    return HitData(&path, point, shapes, touching, false).hitType() == HitData::FillHit;
}

/// A compound path has holes where an even number of its members lie.
bool covers(const Art& path, const ArtboardPoint& point) {
    const std::unique_ptr<Art> around = path.parent();
    if (!around || around->artType() != kCompoundPathArt) return pathCovers(path, point);
    int covering = 0;
    for (std::unique_ptr<Art> member = around->firstChild(); member; member = member->sibling())
        covering += pathCovers(*member, point);
    return covering % 2 != 0;
}

bool wasAskedFor(const HitData& hit, HitData::HitRequest request) {
    const HitData::HitType type = hit.art()->artType() == kPathArt ? hit.hitType() : HitData::NoHit;
    return (type != HitData::SegmentHit || request & HitData::SegmentHitRequest) &&
           (type != HitData::FillHit || request & HitData::FillHitRequest);
}

}  // namespace

std::vector<HitData> clickedArt(const ArtboardPoint& point, HitData::HitRequest request, Aim aim, double tolerance) {
    if (aim == Aim::topmost) return HitData::all(point, request, tolerance, true);
    std::vector<std::pair<Likelihood, HitData>> found;
    std::vector<Art> filled;
    for (HitData& hit : HitData::all(point, request | shapes, tolerance, true)) {
        if (std::ranges::any_of(filled, [&](const Art& above) { return covers(above, hit.point()); })) continue;
        const std::unique_ptr<MarkupArt> markup = MarkupArt(hit.art()).markupArtParent();
        if (markup && aim == Aim::beneathMarkup) continue;
        if (hit.art()->artType() == kPathArt && hit.art()->path()->style().fillPaint) filled.emplace_back(*hit.art());
        if (wasAskedFor(hit, request)) found.emplace_back(likelihoodOf(hit, markup.get(), aim), std::move(hit));
    }
    std::ranges::stable_sort(found, std::ranges::greater(), &std::pair<Likelihood, HitData>::first);
    std::vector<HitData> hits;
    for (auto& [likelihood, hit] : found) hits.push_back(std::move(hit));
    return hits;
}

HitData suitableHit(const HitData& hit, const std::function<bool(const HitData&)>& suits) {
    if (suits(hit)) return hit;
    for (const HitData& other : clickedArt(hit.point(), HitData::allButGuides, Aim::outlines))
        if (suits(other)) return other;
    return hit;
}

}  // namespace kel::dv
