/*
 * Answers what a drawing asks about its gesture: what art lies under each press, whether the row
 * of clicks can be measured, which box was dragged. Tests of presses run through `hitsAt` into a
 * cache, while the end of a drag is tested afresh in `hitAt`. Some checks use the hits, which may
 * lie on nearby art, and others compare the raw press points. The variants are copies that share
 * the cache if it existed when they were made.
 */
#include "product/tools/base/DrawRequest.h"

#include "framework/host/HostWatch.h"
#include "framework/host/values/DraftingGeometry.h"
#include "product/markup/ClickScale.h"
#include "product/markup/MarkupArt.h"
#include "product/markup/StraightRun.h"
#include "product/settings/CurrentStyles.h"

#include <algorithm>
#include <cmath>
#include <deque>

namespace kel::dv {

class KeptHits {
public:
    using Hits = std::vector<HitData>;

    template <class Test>
    const Hits& at(const ArtboardPoint& point, HitData::HitRequest request, Aim aim, const Test& test) {
        // All three parts of the key must match, because another request or aim can find other art
        // at the same point. An entry whose test failed is passed over, so the test is repeated
        // and its result added as a further entry.
        for (const Kept& kept : kept_)
            if (kept.isKnown && kept.point == point && kept.request == request && kept.aim == aim) return kept.hits;
        // The watch has to begin before the test, or it would miss a failure during it.
        const plugin::HostWatch watch;
        Hits hits = test();
        return kept_.emplace_back(Kept{point, request, aim, !watch.failed(), std::move(hits)}).hits;
    }

private:
    struct Kept {
        ArtboardPoint point;
        HitData::HitRequest request;
        Aim aim;
        /// False if the host failed during the test, which is then made again.
        bool isKnown;
        Hits hits;
    };
    /// Those that were handed out stay where they are when others are added.
    std::deque<Kept> kept_;
};

namespace {

/// Whether the last click goes on in the direction of the row: a line from it straight across the row must not cross
/// the lines from the first click to the others.
bool lastClickGoesOn(const std::vector<Click>& clicks) {
    // Needs at least two clicks; the caller sends three or more. With clicks at (0, 0), (100, 0)
    // and (50, 30), the foot is (50, 0) and the probe runs on to (50, -72). It crosses the line to
    // the second click, so the last click goes back. From (150, 30) the probe misses that line,
    // and the click is accepted.
    const ArtboardPoint &first = clicks[0].down, &last = clicks.back().down;
    const Angle along = first ^ clicks[1].down;
    const ArtboardPoint foot = plugin::triangulate(clicks[1].down, last, along);
    constexpr double beyond = 72, tolerance = 1e-6;
    const bool inLine = last.closeTo(foot, tolerance);
    // A last click on the row itself practically coincides with its foot, so the two give no
    // usable direction. The probe then takes the right angle to the row.
    const ArtboardPoint end = foot.move(beyond, inLine ? along + Angle::Pi() / 2 : last ^ foot);
    return std::none_of(clicks.begin() + 1, clicks.end() - 1, [&](const Click& click) {
        ArtboardPoint crossing;
        bool within = false;
        return plugin::findIntersectionPointWithin(last, end, first, click.down, crossing, within) && within;
    });
}

}  // namespace

const DimensionStyle& DrawRequest::dimensionStyle() const {
    return givenDimensionStyle ? *givenDimensionStyle : currentDimensionStyle();
}

const LabelStyle& DrawRequest::labelStyle() const { return givenLabelStyle ? *givenLabelStyle : currentLabelStyle(); }

// Hits

HitData DrawRequest::hit(std::size_t click, HitData::HitRequest request) const {
    return hitThatSuits(
        click, [](const HitData&) { return true; }, request);
}

HitData DrawRequest::hitThatSuits(std::size_t click, const std::function<bool(const HitData&)>& suits,
                                  HitData::HitRequest request) const {
    const Click& clicked = clicks.at(click);
    // A given hit is returned without asking `suits`, so a caller must be ready for one that does
    // not suit.
    if (clicked.givenHit) return *clicked.givenHit;
    const std::vector<HitData>& hits = hitsAt(clicked.down, request);
    const auto suitable = std::ranges::find_if(hits, suits);
    // The fallback to the first hit has been refused by `suits`. Callers have to check the answer
    // again before they draw with it.
    return suitable != hits.end() ? *suitable : hits.empty() ? HitData::none(clicked.down) : hits.front();
}

/// All that lies there, tested once.
const std::vector<HitData>& DrawRequest::hitsAt(const ArtboardPoint& point, HitData::HitRequest request) const {
    // Made at the first test, even on a const request. Copies taken later share it through the
    // pointer, whereas copies taken earlier start their own.
    if (!keptHits) keptHits = std::make_shared<KeptHits>();
    return keptHits->at(point, request, aim, [&] { return clickedArt(point, request, aim); });
}

std::optional<std::pair<HitData, HitData>> DrawRequest::endsOnOneArt(
    const std::function<bool(const HitData&, std::size_t)>& suits, HitData::HitRequest request) const {
    if (clicks.front().givenHit || clicks.back().givenHit) return {};
    // The order at the first click decides: its likeliest suitable art wins if it is also found at
    // the last click, even when something else ranks higher there.
    for (const HitData& first : hitsAt(clicks.front().down, request)) {
        if (!suits(first, 0)) continue;
        // This call may add to the cache while the outer loop still walks a list inside it, which
        // works because kept entries do not move.
        for (const HitData& last : hitsAt(clicks.back().down, request))
            if (last.art()->sameAs(first.art()) && suits(last, clicks.size() - 1)) return std::pair(first, last);
    }
    return {};
}

std::vector<HitData> DrawRequest::hits(HitData::HitRequest request) const {
    std::vector<HitData> all;
    for (std::size_t click = 0; click < clicks.size(); ++click) all.push_back(hit(click, request));
    return all;
}

HitData DrawRequest::dragHit(const ArtboardPoint& end, HitData::HitRequest request) const {
    // Typed values are treated like a redraw here: the end stays exactly where it was put.
    return redrawn || exact ? HitData::none(end) : hitAt(end, request);
}

HitData DrawRequest::hitAt(const ArtboardPoint& point, HitData::HitRequest request) const {
    std::vector<HitData> hits = clickedArt(point, request, aim);
    return hits.empty() ? HitData::none(point) : std::move(hits.front());
}

bool hitArtIsMarkupArt(const Art* art) {
    // Markup that can itself be marked up does not count, so a new piece may be attached to it.
    const std::unique_ptr<MarkupArt> markup = art ? MarkupArt(art).markupArtParent() : nullptr;
    return markup && !markup->markupData()->canBeMarkedUp();
}

// Checks of the clicks

bool DrawRequest::clicksShareScale() const {
    ArtHandles clicked;
    // Clicks beside all art have no say in the scale and are left out.
    for (const HitData& hit : hits())
        if (hit.hit()) clicked.push_back(hit.art()->artHandle());
    return layerOfScale(clicked, redrawn);
}

bool DrawRequest::clicksInSameDirection(ClickDirection direction) const {
    if (clicks.size() < 3) return true;
    if (direction == ClickDirection::inclined) return lastClickGoesOn(clicks);
    const auto coordinate = direction == ClickDirection::horizontal ? &ArtboardPoint::x : &ArtboardPoint::y;
    // Each step is compared with the first one, so x values 10, 40, 70 pass and so do 70, 40, 10,
    // but 10, 40, 20 do not.
    const auto forward = [&](std::size_t i) { return clicks[i].down.*coordinate > clicks[i - 1].down.*coordinate; };
    for (std::size_t step = 2; step < clicks.size(); ++step)
        if (forward(step) != forward(1)) return false;
    return true;
}

bool DrawRequest::anyClickHitMarkupArt() const {
    // A click on the fill of a piece was accepted when it was made, so a redraw must accept it too.
    if (redrawn) return false;
    // Fills are not requested, so a click inside a piece of markup, away from its outline, is not
    // refused.
    return std::ranges::any_of(hits(HitData::anchorsAndSegments),
                               [](const HitData& clicked) { return hitArtIsMarkupArt(clicked.art()); });
}

bool DrawRequest::badArtDirection(bool useX) const {
    const std::vector<HitData> all = hits();
    const HitData& first = all.front();
    const auto coordinate = useX ? &ArtboardPoint::x : &ArtboardPoint::y;
    const auto isFlat = [&](const auto& row, const auto& pointOf) {
        return std::ranges::all_of(row, [&](const auto& one) {
            return std::abs(pointOf(one).*coordinate - pointOf(row.front()).*coordinate) < leastExtent;
        });
    };
    // For new markup a corner of other art counts like a path. A redraw relies on its records
    // instead.
    const bool startsOnPath = first.hit() && (first.art()->artType() == kPathArt || (!redrawn && isCorner(first)));
    // A row that starts beside all art may be drawn flat. If it was not, the drawing has been turned since.
    const auto recorded = [](const auto& click) { return click->point(); };
    // Take a row recorded at (0, 0) and (100, 0) and measured along x. If its art now puts the
    // hits at (0, 0) and (0, 100), the records are not flat but the hits are, and the result is
    // true.
    if (!startsOnPath && (!redrawn || isFlat(redrawn->sourceArtData(), recorded))) return false;
    // Art that has lost its corners may leave a single place to measure. The row then shows 0, and goes on following.
    const auto isAtStart = [&](const HitData& hit) { return hit.point().closeTo(first.point(), 1e-4); };
    if (redrawn && std::ranges::all_of(all, isAtStart)) return false;
    return isFlat(all, [](const HitData& hit) { return hit.point(); });
}

bool DrawRequest::clicksCoincide() const {
    constexpr double tolerance = 0.0001;
    // Only the first click is compared with the others; two later clicks may share a place.
    return std::any_of(clicks.begin() + 1, clicks.end(),
                       [this](const Click& click) { return click.down.closeTo(clicks.front().down, tolerance); });
}

ArtboardRect DrawRequest::draggedBox(bool fromCenter) const {
    ArtboardPoint from = clicks.front().down, to = cursor;
    // Both ends must snap before the size is taken from them. In a redraw or with typed values the
    // cursor hits nothing, so only the first end can snap.
    hit(0, HitData::AnchorHitRequest).snapForHitType(HitData::AnchorHit, from);
    cursorHit(HitData::AnchorHitRequest).snapForHitType(HitData::AnchorHit, to);

    ArtboardPoint size = to - from;
    // From a center at (100, 100) to (130, 120) the size (30, 20) doubles to (60, 40), and Shift
    // makes it (60, 60). The corner then moves back by half, to (70, 70).
    if (fromCenter) size *= 2;
    if (keys.shift) {
        const double side = std::max(std::abs(size.x), std::abs(size.y));
        // The signs come from the dragged points, so `from` may move to the corner only
        // afterwards. A drag straight to the right by 30 gives (30, -30), since an equal y counts
        // as negative.
        size = {to.x > from.x ? side : -side, to.y > from.y ? side : -side};
    }
    if (fromCenter) from -= size / 2;
    return ArtboardRect::XYWidthHeight(from.x, from.y, size.x, size.y);
}

// Variants

DrawRequest DrawRequest::with(bool Keys::*key, bool held) const {
    DrawRequest other = *this;
    other.keys.*key = held;
    return other;
}

DrawRequest DrawRequest::aimedAt(Aim otherAim) const {
    DrawRequest other = *this;
    // The shared cache keeps the aims apart, so hits of the old aim are not returned for the new
    // one.
    other.aim = otherAim;
    return other;
}

DrawRequest DrawRequest::withClicks(std::vector<Click> others) const {
    DrawRequest other = *this;
    other.clicks = std::move(others);
    // The list must not be empty. The release of its last click is overwritten, whatever the
    // caller put there.
    other.clicks.back().up = cursor;
    return other;
}

DrawRequest DrawRequest::draggedTo(const ArtboardPoint& end) const {
    DrawRequest other = *this;
    // The release and the cursor change together, because hits and boxes read the cursor while
    // others may read the click.
    other.clicks.back().up = other.cursor = end;
    other.dragged = true;
    return other;
}

DrawRequest DrawRequest::exactlyTo(const ArtboardPoint& end) const {
    DrawRequest other = draggedTo(end);
    other.exact = true;
    return other;
}

}  // namespace kel::dv
