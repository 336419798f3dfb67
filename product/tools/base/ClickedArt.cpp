#include "product/tools/base/ClickedArt.h"

#include "framework/art/paths/PathArt.h"
#include "framework/host/values/DraftingGeometry.h"
#include "product/axonometric/FacePlane.h"
#include "product/markup/MarkupArt.h"

#include <algorithm>
#include <cmath>
#include <iterator>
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

/// A compound path has holes where an even number of its members lie. It covers none of its own outlines.
bool covers(const Art& path, const HitData& hit) {
    const ArtboardPoint& point = hit.point();
    const std::unique_ptr<Art> around = path.parent();
    if (!around || around->artType() != kCompoundPathArt) return pathCovers(path, point);
    if (around->sameAs(hit.art()->parent().get())) return false;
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

using RankedHits = std::vector<std::pair<Likelihood, HitData>>;

/// All that can be seen under the point, topmost first.
RankedHits visibleHits(const ArtboardPoint& point, HitData::HitRequest request, Aim aim, double tolerance) {
    RankedHits found;
    std::vector<Art> filled;
    for (HitData& hit : HitData::all(point, request | shapes, tolerance, true)) {
        if (std::ranges::any_of(filled, [&](const Art& above) { return covers(above, hit); })) continue;
        const std::unique_ptr<MarkupArt> markup = MarkupArt(hit.art()).markupArtParent();
        if (markup && aim == Aim::beneathMarkup) continue;
        // The dots and arrowheads of dimensions stand on the very edges that are measured next.
        if (!markup && hit.art()->artType() == kPathArt && hit.art()->path()->style().fillPaint)
            filled.emplace_back(*hit.art());
        if (wasAskedFor(hit, request)) found.emplace_back(likelihoodOf(hit, markup.get(), aim), std::move(hit));
    }
    return found;
}

bool areInOneGroup(const Art& one, const Art& other) {
    const std::unique_ptr<Art> around = one.parent(), aroundOther = other.parent();
    return around && aroundOther && around->sameAs(aroundOther.get());
}

/// If the point lies between two dashes of a centre line, this moves it along the line to the end of one of them.
std::optional<ArtboardPoint> movedOntoDash(const ArtboardPoint& point, const HitData& end, Aim aim) {
    const std::unique_ptr<MarkupArt> markup = MarkupArt(end.art()).markupArtParent();
    if (!markup || !markup->markupData()->canBeMarkedUp() || !anyPlaceServes(end, aim)) return {};
    const std::optional<plugin::Bezier> dash = end.bezier();
    const ArtboardPoint onLine = plugin::triangulate(end.point(), point, dash->startPoint() ^ dash->endPoint());
    constexpr double rounding = 0.01;
    if (!markup->noStrokeBounds().inset(-rounding, -rounding).containsPoint(onLine)) return {};
    return point + end.point() - onLine;
}

/// Centre lines that run through the point, but have a gap there. Only tools to which any place on them serves take
/// them.
RankedHits linesWithGapAt(const ArtboardPoint& point, HitData::HitRequest request, Aim aim, double tolerance,
                          const RankedHits& hitThere) {
    if (aim != Aim::pointsAcross && aim != Aim::pointsUpwards && aim != Aim::directions) return {};
    RankedHits found;
    for (const HitData& end : HitData::all(point, HitData::AnchorHitRequest, gapInCenterLine, false)) {
        const auto isOnLine = [&](const auto& hit) { return areInOneGroup(*hit.second.art(), *end.art()); };
        const std::optional<ArtboardPoint> moved = movedOntoDash(point, end, aim);
        if (!moved || std::ranges::any_of(hitThere, isOnLine)) continue;
        for (auto& hit : visibleHits(*moved, request, aim, tolerance))
            if (hit.second.art()->sameAs(end.art())) found.push_back(std::move(hit));
    }
    return found;
}

}  // namespace

std::vector<HitData> clickedArt(const ArtboardPoint& point, HitData::HitRequest request, Aim aim, double tolerance) {
    if (aim == Aim::topmost) return HitData::all(point, request, tolerance, true);
    RankedHits found = visibleHits(point, request, aim, tolerance);
    // Centre lines are drawn on top of what they belong to.
    RankedHits withGap = linesWithGapAt(point, request, aim, tolerance, found);
    found.insert(found.begin(), std::move_iterator(withGap.begin()), std::move_iterator(withGap.end()));
    std::ranges::stable_sort(found, std::ranges::greater(), &RankedHits::value_type::first);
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
