#include "product/tools/base/VisibleArt.h"

#include "framework/art/paths/PathArt.h"
#include "product/markup/MarkupArt.h"

#include <algorithm>
#include <cstddef>
#include <map>
#include <utility>

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardPoint;
using plugin::HitData;

namespace {

/// Handles cannot be seen, so they are not hit.
constexpr HitData::HitRequest shapes = HitData::anchorsAndSegments | HitData::FillHitRequest;

/// How near to its outline a place counts as lying on it, and not inside.
constexpr double touching = 0.01;

bool isNearSides(const Art& shape, const ArtboardPoint& point, double distance) {
    return HitData(&shape, point, HitData::anchorsAndSegments, distance, false).hit();
}

/// Whether the straight line that closes the fill of an open path runs near the point. It has no stroke.
bool closesNear(const Art& shape, const ArtboardPoint& point, double distance) {
    if (shape.artType() != kPathArt)
        return std::ranges::any_of(shape.children(),
                                   [&](const auto& member) { return closesNear(*member, point, distance); });
    if (shape.path()->closed()) return false;
    ArtboardPoint first, last;
    shape.path()->endPoints(first, last);
    if (first.closeTo(last, touching)) return false;
    return plugin::Bezier(last, last, first, first).tNear(point, distance).has_value();
}

int pathsAround(const Art& shape, const ArtboardPoint& point) {
    if (shape.artType() == kPathArt) return shape.path()->paintedAreaContains(point);
    int around = 0;
    for (const std::unique_ptr<Art>& member : shape.children()) around += pathsAround(*member, point);
    return around;
}

/// A compound path has holes where an even number of its members lie.
bool encloses(const Art& shape, const ArtboardPoint& point) { return pathsAround(shape, point) % 2 != 0; }

/// The compound path that the art is a member of, or else the art itself.
Art wholeShape(const Art& art) {
    const std::unique_ptr<Art> around = art.parent();
    return around && around->artType() == kCompoundPathArt ? *around : art;
}

/// Asks about each clipping path that cuts off the art, together with the group that it clips.
template <class Test>
bool anyClippingPath(const Art& art, const Test& test) {
    for (std::unique_ptr<Art> group = art.parent(); group; group = group->parent())
        if (const std::unique_ptr<Art> clip = clippingPathOf(*group); clip && test(*clip, *group)) return true;
    return false;
}

bool isCutAway(const Art& art, const ArtboardPoint& point) {
    return anyClippingPath(art, [&](const Art& clip, const Art&) { return cutsAway(clip, point); });
}

bool isInside(const Art& art, const Art& group) {
    for (std::unique_ptr<Art> around = art.parent(); around; around = around->parent())
        if (around->sameAs(&group)) return true;
    return false;
}

/// Whether a fill is cut off right at the point, but not the art beneath it. Half of a line that runs along the cut is
/// still seen.
bool endsAbove(const Art& beneath, const Art& fill, const ArtboardPoint& point) {
    return anyClippingPath(fill, [&](const Art& clip, const Art& group) {
        return isNearOutline(clip, point, touching) && !isInside(beneath, group);
    });
}

/// The opaque shapes above the art that is looked at, from the topmost down.
class Covers {
public:
    explicit Covers(CoveredBy coveredBy) : coveredBy_(coveredBy) {}

    void add(const Art& art) {
        if (!isOpaque(art) || MarkupArt(&art).isMarkupArtChild()) return;
        const Art shape = wholeShape(art);
        if (shapes_.empty() || !shapes_.back().sameAs(&shape)) shapes_.push_back(shape);
    }
    bool hide(const Art& art, const ArtboardPoint& point) {
        const auto coversPoint = [&](const Art& above) { return covers(above, point) && !isCutAway(above, point); };
        Known& known = known_[{point.x, point.y}];
        if (!known.isCovered) {
            const auto topmost = std::find_if(shapes_.begin() + known.passed, shapes_.end(), coversPoint);
            known = {topmost - shapes_.begin(), topmost != shapes_.end()};
        }
        if (!known.isCovered) return false;
        const auto topmost = shapes_.begin() + known.passed;
        const Art own = wholeShape(art);
        const auto hidesArt = [&](const Art& above) { return !above.sameAs(&own) && !endsAbove(art, above, point); };
        return hidesArt(*topmost) || std::any_of(topmost + 1, shapes_.end(), [&](const Art& above) {
                   return coversPoint(above) && hidesArt(above);
               });
    }

private:
    bool isOpaque(const Art& art) const {
        const AIArtType type = art.artType();
        if (type != kPathArt)
            return coveredBy_ == CoveredBy::shapesAndSymbols && (type == kSymbolArt || type == kPlacedArt);
        const AIPathStyle style = art.path()->style();
        return style.fillPaint && style.fill.color.kind != kPatternColor;
    }
    static bool covers(const Art& above, const ArtboardPoint& point) {
        const AIArtType type = above.artType();
        if (type == kSymbolArt || type == kPlacedArt)
            return above.noStrokeBounds().inset(touching, touching).containsPoint(point);
        // What an open shape is drawn against often lies a little within its fill.
        constexpr double seenWithin = 2;
        return encloses(above, point) && !isNearSides(above, point, touching) && !closesNear(above, point, seenWithin);
    }

    const CoveredBy coveredBy_;
    std::vector<Art> shapes_;
    /// Thousands of shapes may share a corner, and each would ask about all those above it.
    struct Known {
        /// How many shapes, from the topmost down, leave the place uncovered.
        std::ptrdiff_t passed = 0;
        /// Whether the next one covers it.
        bool isCovered = false;
    };
    std::map<std::pair<double, double>, Known> known_;
};

bool isInHole(const HitData& hit) {
    const Art shape = wholeShape(*hit.art());
    return hit.hitType() == HitData::FillHit && shape.artType() == kCompoundPathArt && !encloses(shape, hit.point());
}

/// A path that is hidden at its anchor may be seen beside it. Answers a miss where all of it is hidden.
HitData visiblePart(HitData hit, const ArtboardPoint& point, double tolerance, Covers& covers) {
    const Art art = *hit.art();
    const auto isHidden = [&] { return isInHole(hit) || isCutAway(art, hit.point()) || covers.hide(art, hit.point()); };
    while (hit.hit() && isHidden()) {
        if (!hit.onOutline()) return HitData::none(point);
        HitData::HitRequest rest = HitData::FillHitRequest;
        if (hit.hitType() == HitData::AnchorHit) rest |= HitData::SegmentHitRequest;
        hit = HitData(&art, point, rest, tolerance, true);
    }
    return hit;
}

bool wasAskedFor(const HitData& hit, HitData::HitRequest request) {
    const HitData::HitType type = hit.art()->artType() == kPathArt ? hit.hitType() : HitData::NoHit;
    return (type != HitData::SegmentHit || request & HitData::SegmentHitRequest) &&
           (type != HitData::FillHit || request & HitData::FillHitRequest);
}

}  // namespace

std::unique_ptr<Art> clippingPathOf(const Art& group) {
    std::unique_ptr<Art> first = group.artType() == kGroupArt ? group.firstChild() : nullptr;
    if (!first) return nullptr;
    const std::unique_ptr<Art> member = first->artType() == kCompoundPathArt ? first->firstChild() : first->clone();
    const bool clips = member && member->artType() == kPathArt && member->path()->style().clip;
    // A hidden one clips nothing.
    return clips && !first->hidden() ? std::move(first) : nullptr;
}

bool isNearOutline(const Art& shape, const ArtboardPoint& point, double distance) {
    return isNearSides(shape, point, distance) || closesNear(shape, point, distance);
}

bool cutsAway(const Art& clippingPath, const ArtboardPoint& point) {
    return !encloses(clippingPath, point) && !isNearOutline(clippingPath, point, touching);
}

std::vector<HitData> visibleArt(const ArtboardPoint& point, HitData::HitRequest request, double tolerance,
                                CoveredBy coveredBy) {
    std::vector<HitData> visible;
    Covers covers(coveredBy);
    for (HitData& hit : HitData::all(point, shapes, tolerance, true)) {
        const Art art = *hit.art();
        HitData seen = visiblePart(std::move(hit), point, tolerance, covers);
        if (seen.hit() && wasAskedFor(seen, request)) visible.push_back(std::move(seen));
        // What is covered still covers what lies beneath it.
        covers.add(art);
    }
    return visible;
}

}  // namespace kel::dv
