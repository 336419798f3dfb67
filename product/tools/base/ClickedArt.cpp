#include "product/tools/base/ClickedArt.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paths/CurveCrossings.h"
#include "framework/art/paths/PathArt.h"
#include "framework/host/values/DraftingGeometry.h"
#include "product/axonometric/FacePlane.h"
#include "product/markup/KindOfMarkup.h"
#include "product/markup/MarkupArt.h"
#include "product/tools/base/VisibleArt.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <memory>
#include <optional>
#include <utility>

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardPoint;
using plugin::HitData;

namespace {

/// In the order in which hits win.
enum class Rank { corner, cornerOfPicture, likeCorner, outline, helpLine, other };

struct RankedHit {
    Rank rank;
    double distance;
    HitData hit;
    /// How many others lie above it.
    std::size_t depth = 0;
};
using RankedHits = std::vector<RankedHit>;

bool startsFromPoints(Aim aim) { return aim == Aim::points || aim == Aim::pointsAcross || aim == Aim::pointsUpwards; }

bool isMiddle(const HitData& hit, const MarkupArt& markup) {
    constexpr double tolerance = 0.01;
    const KindOfMarkup* kind = KindOfMarkup::of(markup);
    return kind && kind->marksMiddle && hit.point().closeTo(markup.noStrokeBounds().midCenter(), tolerance);
}

/// Tells whether the tool draws the same wherever the line is clicked.
bool anyPlaceServes(const HitData& onLine, Aim aim) {
    const std::optional<plugin::Bezier> line = onLine.bezier();
    if (!line || line->curved()) return false;
    if (aim == Aim::directions) return true;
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

bool hasBox(const Art& art) { return art.artType() == kSymbolArt || art.artType() == kPlacedArt; }

/// The corner of the art's box that lies within that distance; nothing when there is none.
std::optional<ArtboardPoint> cornerOfBox(const Art& art, const ArtboardPoint& point, double distance) {
    const plugin::ArtboardRect box = art.noStrokeBounds();
    for (const ArtboardPoint& corner : {box.topLeft(), box.topRight(), box.bottomRight(), box.bottomLeft()})
        if ((corner | point) < distance) return corner;
    return {};
}

bool isClippingPath(const Art& art) { return art.artType() == kPathArt && art.path()->style().clip; }

bool cropsPicture(const Art& clippingPath) {
    const std::unique_ptr<Art> group = clippingPath.parent();
    return group && std::ranges::any_of(group->children(), [](const std::unique_ptr<Art>& member) {
               return member->artType() == kPlacedArt || member->artType() == kRasterArt;
           });
}

void addMeetings(const plugin::Bezier& line, const Art& shape, std::vector<plugin::CurveCrossing>& meetings) {
    if (shape.artType() == kPathArt)
        for (const plugin::Bezier& side : shape.path()->paintedOutline()) findCrossings(line, side, meetings);
    for (const std::unique_ptr<Art>& member : shape.children()) addMeetings(line, *member, meetings);
}

/// Whether a line leads from one side of a clipping path to another. It may also run along a side for a while, and in a
/// bent wall it meets more than two.
bool runsBetweenSides(const plugin::Bezier& line, const Art& clippingPath) {
    // The line still meets a side if it ends this far before it.
    constexpr double reach = 0.5;
    const plugin::Angle way = line.startPoint() ^ line.endPoint();
    const ArtboardPoint start = line.startPoint().move(-reach, way), end = line.endPoint().move(reach, way);
    std::vector<plugin::CurveCrossing> meetings;
    addMeetings(plugin::Bezier(start, start, end, end), clippingPath, meetings);
    std::ranges::sort(meetings, {}, &plugin::CurveCrossing::t);
    for (std::size_t i = 1; i < meetings.size(); ++i) {
        constexpr double alongSide = 0.01;
        if (!isNearOutline(clippingPath, (meetings[i - 1].point + meetings[i].point) / 2, alongSide)) return true;
    }
    return false;
}

/// The single lines around a click. They are looked for once, when the first is asked about.
class SingleLines {
public:
    SingleLines(const ArtboardPoint& click, double tolerance) : click_(click), tolerance_(tolerance) {}

    /// Whether another line runs beside this one, as in a hatching.
    bool anyBeside(const Art& line, const plugin::Bezier& way) {
        if (!lines_) lines_ = find(HitData::SegmentHitRequest);
        const plugin::Angle direction = way.startPoint() ^ way.endPoint();
        return std::ranges::any_of(*lines_, [&](const HitData& other) {
            constexpr double parallel = 0.01;
            const auto otherWay = other.bezier();
            return otherWay && !other.art()->sameAs(&line) &&
                   std::abs(((otherWay->startPoint() ^ otherWay->endPoint()) - direction).sin()) < parallel;
        });
    }

    /// Whether the hit is the end of a line of a hatching: another one ends beside it, but none at the very same place,
    /// as at the corners of a room that is drawn in single lines.
    bool isEndOfHatching(const HitData& end) {
        if (end.hitType() != HitData::AnchorHit || !isSingleLine(*end.art())) return false;
        if (!ends_) ends_ = find(HitData::AnchorHitRequest);
        constexpr double samePlace = 0.01;
        const auto isNear = [&](double distance) {
            return std::ranges::any_of(*ends_, [&](const HitData& other) {
                return (other.point() | end.point()) < distance && !other.art()->sameAs(end.art());
            });
        };
        return isNear(widestHatching) && !isNear(samePlace);
    }

private:
    static constexpr double widestHatching = 18;

    std::vector<HitData> find(HitData::HitRequest request) const {
        const double reach = widestHatching + tolerance_ / plugin::currentDocument()->zoom();
        std::vector<HitData> found = HitData::all(click_, request, reach, false);
        std::erase_if(found, [](const HitData& hit) {
            return !isSingleLine(*hit.art()) || MarkupArt(hit.art()).isMarkupArtChild();
        });
        return found;
    }

    const ArtboardPoint click_;
    const double tolerance_;
    std::optional<std::vector<HitData>> ends_, lines_;
};

/// Finds and ranks what lies under one click.
class Ranking {
public:
    Ranking(const ArtboardPoint& click, Aim aim, double tolerance)
        : click_(click), aim_(aim), tolerance_(tolerance), singleLines_(click, tolerance) {}

    RankedHits hits(HitData::HitRequest request) {
        RankedHits found;
        const CoveredBy coveredBy = aim_ == Aim::objects ? CoveredBy::shapesAndSymbols : CoveredBy::shapes;
        for (HitData& hit : visibleArt(click_, request, tolerance_, coveredBy)) {
            const std::unique_ptr<MarkupArt> markup = MarkupArt(hit.art()).markupArtParent();
            if (markup && aim_ == Aim::beneathMarkup) continue;
            const Rank rank = !markup && moveToCorner(hit) ? Rank::cornerOfPicture : rankOf(hit, markup.get());
            found.push_back({rank, rank == Rank::other ? 0 : distanceTo(hit), std::move(hit)});
        }
        return found;
    }

private:
    double reach() const { return tolerance_ / plugin::currentDocument()->zoom(); }

    /// Moves the hit to the corner of a symbol or a picture, if there is one within reach. Returns whether there is.
    bool moveToCorner(HitData& hit) const {
        if (!startsFromPoints(aim_) || !hasBox(*hit.art())) return false;
        const std::optional<ArtboardPoint> corner = cornerOfBox(*hit.art(), click_, reach());
        if (corner) hit = HitData(true, hit.hitType(), *corner, hit.art()->clone(), -1, -1, 0);
        return corner.has_value();
    }

    Rank rankOf(const HitData& hit, const MarkupArt* markup) {
        if (!hit.onOutline() || (markup && !markup->markupData()->canBeMarkedUp())) return Rank::other;
        const bool fromPoints = startsFromPoints(aim_), isAnchor = hit.hitType() == HitData::AnchorHit;
        if (markup && fromPoints && isAnchor && isMiddle(hit, *markup)) return Rank::corner;
        if (!markup) {
            if (isClippingPath(*hit.art())) return fromPoints && isCorner(hit) ? Rank::cornerOfPicture : Rank::helpLine;
            if (isCutOff(hit)) return Rank::helpLine;
            if (singleLines_.isEndOfHatching(hit)) return fromPoints ? Rank::likeCorner : Rank::helpLine;
            if (fromPoints && isAnchor) return Rank::corner;
        }
        if (fromPoints && anyPlaceServes(hit, aim_)) return Rank::likeCorner;
        return markup ? Rank::helpLine : Rank::outline;
    }

    /// Whether a clipping path within reach of the click cuts off the line.
    bool isCutOff(const HitData& onLine) {
        const std::optional<plugin::Bezier> line = onLine.bezier();
        if (!line) return false;
        const bool mayBeHatching =
            onLine.hitType() == HitData::SegmentHit && isSingleLine(*onLine.art()) && !line->curved();
        for (std::unique_ptr<Art> group = onLine.art()->parent(); group; group = group->parent()) {
            const std::unique_ptr<Art> clip = clippingPathOf(*group);
            if (!clip || !isNearOutline(*clip, click_, reach())) continue;
            if (cutsAway(*clip, line->startPoint()) || cutsAway(*clip, line->endPoint())) return true;
            // Hatching may be just as wide as what it is clipped by.
            if (mayBeHatching && runsBetweenSides(*line, *clip) && singleLines_.anyBeside(*onLine.art(), *line))
                return true;
        }
        return false;
    }

    /// An anchor is a part of its outline, unless the tool starts from it.
    double distanceTo(const HitData& hit) const {
        if (hit.hitType() != HitData::AnchorHit || startsFromPoints(aim_)) return hit.point() | click_;
        const plugin::PathArt& path = *hit.art()->path();
        const short next = hit.segPointIndex();
        double least = hit.point() | click_;
        for (const short segment : {next, static_cast<short>(next - 1)}) {
            if (segment < 0 && !path.closed()) continue;
            if (const auto side = path.bezier(segment)) least = std::min(least, side->cubic().distanceTo(click_));
        }
        return least;
    }

    const ArtboardPoint click_;
    const Aim aim_;
    const double tolerance_;
    SingleLines singleLines_;
};

bool areInOneGroup(const Art& one, const Art& other) {
    const std::unique_ptr<Art> around = one.parent(), aroundOther = other.parent();
    return around && aroundOther && around->sameAs(aroundOther.get());
}

/// If the point lies between two dashes of a centre line, this moves it along the line to the end of one of them.
std::optional<ArtboardPoint> movedOntoDash(const ArtboardPoint& point, const HitData& end, Aim aim) {
    const std::unique_ptr<MarkupArt> markup = MarkupArt(end.art()).markupArtParent();
    if (!markup || !markup->markupData()->canBeMarkedUp() || !anyPlaceServes(end, aim)) return {};
    const std::optional<plugin::Bezier> dash = end.bezier();
    if (!dash) return {};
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
        const auto isOnLine = [&](const RankedHit& there) { return areInOneGroup(*there.hit.art(), *end.art()); };
        const std::optional<ArtboardPoint> moved = movedOntoDash(point, end, aim);
        if (!moved || std::ranges::any_of(hitThere, isOnLine)) continue;
        for (RankedHit& ranked : Ranking(*moved, aim, tolerance).hits(request))
            if (ranked.hit.art()->sameAs(end.art())) found.push_back(std::move(ranked));
    }
    return found;
}

/// Puts the likeliest first. They come topmost first.
void sort(RankedHits& hits) {
    for (std::size_t i = 0; i < hits.size(); ++i) hits[i].depth = i;
    std::ranges::sort(hits, {}, [](const RankedHit& hit) { return std::pair(hit.rank, hit.distance); });
    constexpr double asNear = 0.05;
    for (auto nearest = hits.begin(); nearest != hits.end();) {
        const auto farther = std::find_if(nearest, hits.end(), [&](const RankedHit& hit) {
            return hit.rank != nearest->rank || hit.distance > nearest->distance + asNear;
        });
        std::sort(nearest, farther, [](const auto& one, const auto& other) { return one.depth < other.depth; });
        nearest = farther;
    }
}

}  // namespace

bool isCorner(const HitData& hit) {
    if (!hit.hit() || MarkupArt(hit.art()).isMarkupArtChild()) return false;
    constexpr double rounding = 1e-6;
    if (hasBox(*hit.art())) return cornerOfBox(*hit.art(), hit.point(), rounding).has_value();
    return hit.hitType() == HitData::AnchorHit && (!isClippingPath(*hit.art()) || cropsPicture(*hit.art()));
}

bool isSingleLine(const Art& art) {
    return art.artType() == kPathArt && art.path()->segPointCount() == 2 && !art.path()->closed();
}

std::vector<HitData> clickedArt(const ArtboardPoint& point, HitData::HitRequest request, Aim aim, double tolerance) {
    if (aim == Aim::topmost) return visibleArt(point, request, tolerance, CoveredBy::shapes);
    RankedHits found = Ranking(point, aim, tolerance).hits(request);
    // Centre lines are drawn on top of what they belong to.
    RankedHits withGap = linesWithGapAt(point, request, aim, tolerance, found);
    found.insert(found.begin(), std::move_iterator(withGap.begin()), std::move_iterator(withGap.end()));
    sort(found);
    std::vector<HitData> hits;
    for (RankedHit& ranked : found) hits.push_back(std::move(ranked.hit));
    return hits;
}

}  // namespace kel::dv
