// Crossings of paths, and what is cut and lengthened there.

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paths/PathArt.h"
#include "framework/art/paths/PathCrossings.h"
#include "framework/host/HostWatch.h"

#include <algorithm>

namespace kel::plugin {

namespace {

using Crossing = PathCrossings::Crossing;

/// This close to the middle of a path is halfway: the host's lengths are no more exact.
constexpr double halfwayLength = 0.002;

std::vector<HitData> hitsOn(const Art& art, const std::vector<Crossing>& crossings) {
    std::vector<HitData> hits;
    hits.reserve(crossings.size());
    for (const auto& [point, place] : crossings) {
        const HitData::HitType type = place.t == 0 ? HitData::AnchorHit : HitData::SegmentHit;
        const auto index = static_cast<short>(place.index);
        hits.emplace_back(true, type, point, art.clone(), index, index, place.t);
    }
    return hits;
}

PathPlace placeOf(const HitData& hit) {
    const auto index = static_cast<std::size_t>(std::max<short>(hit.segPointIndex(), 0));
    const double t = hit.hitType() == HitData::SegmentHit ? hit.tValue() : 0;
    return t < 1 ? PathPlace{index, t} : PathPlace{index + 1, 0};
}

/// Puts a point there unless one is there already, and answers its index; -1 when the host refuses.
short pointAt(PathArt& path, const PathPlace& place) {
    const auto index = static_cast<short>(place.index);
    if (place.t == 0) return index;
    return path.insertSegPointAtT(index, place.t) ? static_cast<short>(index + 1) : short{-1};
}

/// Where a place is on the first part of its segment, once that is divided further on.
double tOnFirstPart(const PathSegPoint& from, const PathSegPoint& to, double t, double end) {
    if (from.curved(to)) return t / end;
    // Without handles each part runs slowly at both of its ends.
    const Cubic line = Bezier(from, to).cubic();
    const ArtboardPoint &start = from.anchor, middle = line.at(end);
    return Cubic(start, start, middle, middle).nearestT(line.at(t));
}

/// Drops the segments without length at the start, as arcs of older drawings have them, and answers their number. One
/// segment stays.
short dropEmptyStart(std::vector<PathSegPoint>& points) {
    constexpr double samePoint = 1e-4;
    auto first = points.begin();
    while (points.end() - first > 2 && first->anchor.closeTo(first[1].anchor, samePoint) && !first->curved(first[1]))
        ++first;
    const auto dropped = static_cast<short>(first - points.begin());
    points.erase(points.begin(), first);
    return dropped;
}

/// Leads the last segment on in a straight line. Answers where it ended before; nothing when it has no direction.
std::optional<ArtboardPoint> lengthenEnd(std::vector<PathSegPoint>& points, double length) {
    if (points.size() < 2) return {};
    PathSegPoint& end = points.back();
    const ArtboardPoint oldEnd = end.anchor;
    const Bezier segment(points[points.size() - 2], end);
    const bool isCurved = segment.curved();
    if (!isCurved && segment.startPoint() == segment.endPoint()) return {};
    const Angle outwards = isCurved ? segment.tangentAngle(1) : segment.startPoint() ^ segment.endPoint();
    const PathSegPoint target(end.anchor.move(length, outwards), true);
    if (isCurved) {
        end.out = end.anchor;
        points.push_back(target);
    } else {
        end = target;
    }
    return oldEnd;
}

/// A path that was lengthened ends at the first crossing beyond its old end. Without one it is cut back.
const Crossing& whereToEnd(const std::vector<Crossing>& crossings, const std::vector<PathSegPoint>& points,
                           const ArtboardPoint& oldEnd) {
    constexpr double samePlace = 0.01;
    const std::size_t last = points.size() - 2;
    const ArtboardPoint& start = points[last].anchor;
    const auto beyond = std::ranges::find_if(crossings, [&](const Crossing& crossing) {
        return crossing.place.index >= last && (start | crossing.point) + samePlace >= (start | oldEnd);
    });
    return beyond == crossings.end() ? crossings.front() : *beyond;
}

/// Lets the path end there, with a corner. What is left of a curve keeps its shape. False when the host refuses.
bool cutAfter(std::vector<PathSegPoint>& points, const Crossing& crossing) {
    const auto [index, t] = crossing.place;
    const std::size_t last = t > 0 ? index : index - 1;
    const Bezier segment(points[last], points[last + 1]);
    Bezier kept, rest;
    if (!segment.divide(t > 0 ? t : 1, kept, rest)) return false;
    points[last].out = kept.startOutPoint();
    points.resize(last + 2);
    points.back() = PathSegPoint(crossing.point, true);
    if (segment.curved()) points.back().in = kept.endInPoint();
    return true;
}

/// Makes points next to a piece and takes the piece out if wanted. Answers what was before it when something is left on
/// both sides.
std::unique_ptr<Art> cut(Art& art, std::optional<PathPlace> before, const std::optional<PathPlace>& after,
                         bool removePiece) {
    PathArt& path = *art.path();
    const bool addsStart = before && before->t > 0, addsEnd = after && after->t > 0;
    const int count = path.segPointCount(), last = count - 1 + addsStart + addsEnd;
    if (count == 0) return nullptr;
    const bool onOneSegment = before && after && before->index == after->index;
    PathSegPoint ends[2];
    if (onOneSegment && !path.segs(static_cast<short>(before->index), 1, ends)) return nullptr;
    // From the back, so that places in front of it stay; only on the same segment they take a larger share.
    short end = after ? pointAt(path, *after) : short{0};
    if (end < 0) return nullptr;
    if (onOneSegment) before->t = tOnFirstPart(ends[0], ends[1], before->t, after->t);
    const short start = before ? pointAt(path, *before) : short{0};
    if (!removePiece || start < 0) return nullptr;

    end = static_cast<short>(end + addsStart);
    const bool keepsStart = before && start > 0, keepsEnd = after && end < last;
    const auto cutEnd = [&](PathArt& of) {
        return of.deleteSegPoints(static_cast<short>(start + 1), static_cast<short>(last - start));
    };
    if (keepsStart && keepsEnd) {
        std::unique_ptr<Art> piece = art.duplicate(kPlaceAbove, &art);
        if (!piece || (cutEnd(*piece->path()) && path.deleteSegPoints(0, end))) return piece;
        piece->dispose();
    } else if (keepsStart) {
        cutEnd(path);
    } else if (keepsEnd) {
        path.deleteSegPoints(0, end);
    } else {
        art.dispose();
    }
    return nullptr;
}

}  // namespace

std::vector<HitData> PathArt::getIntersections(bool includeGuides) const {
    return hitsOn(*art_, PathCrossings(segPoints(), closed(), *art_, includeGuides).withDocument());
}

std::vector<HitData> PathArt::getIntersections(const Art* other, bool includeGuides) const {
    if (!other) return {};
    return hitsOn(*art_, PathCrossings(segPoints(), closed(), *art_, includeGuides).with(*other));
}

PathArt::EditResult PathArt::trim(const HitData* click, bool removePiece, TrimDirectionType direction,
                                  bool includeGuides, std::unique_ptr<Art>& piece) {
    const TrimPiece found = pieceToTrim(click, direction, includeGuides);
    piece = cutOut(found, removePiece);
    return found.result;
}

PathArt::TrimPiece PathArt::pieceToTrim(const HitData* click, TrimDirectionType direction, bool includeGuides,
                                        const PassOver& passOver) const {
    if (!click || !art_->sameAs(click->art())) return {TrimNotClicked};
    const HostWatch watch;
    if (closed()) return {TrimClosedPath};
    const std::vector<PathSegPoint> points = segPoints();
    if (points.size() < 2) return {TrimNoSegment};

    const PathPlace clicked = placeOf(*click), start, end{points.size() - 1, 0};
    std::optional<PathPlace> before, after;
    for (const auto& [point, place] : PathCrossings(points, false, *art_, includeGuides).withDocument(passOver)) {
        if (place < clicked && direction != TrimDirectionType::afterClick) before = place;
        if (place > clicked && direction != TrimDirectionType::beforeClick && !after) after = place;
    }
    if (!before && !after) {
        if (!hasLength()) return {};
        const double lengthBefore = sublength(0, 0, click->segIndex(), click->tValue());
        (lengthBefore > length() / 2 + halfwayLength ? before : after) = clicked;
    }
    // Past a crossing that the host kept to itself the cut would take too much.
    if (watch.failed()) return {TrimNoSegment};
    return {Edited, before, after, before.value_or(start) == start && after.value_or(end) == end};
}

std::unique_ptr<Art> PathArt::cutOut(const TrimPiece& piece, bool removePiece) {
    return piece.before || piece.after ? cut(*art_, piece.before, piece.after, removePiece) : nullptr;
}

PathArt::EditResult PathArt::extend(const HitData* click, const HitData* boundary, bool includeGuides) {
    if (!click || !boundary || !boundary->art() || !art_->sameAs(click->art())) return ExtendNotClicked;
    const HostWatch watch;
    if (closed()) return ExtendClosedPath;
    const auto last = static_cast<short>(segCount() - 1);
    if (last < 0) return ExtendNoSegment;
    const short seg = click->segIndex();
    std::vector<PathSegPoint> points = reversed(segPoints());
    const int lastWithLength = last - dropEmptyStart(points);
    points = reversed(std::move(points));
    const int firstWithLength = dropEmptyStart(points);
    if (seg > firstWithLength && seg < lastWithLength) return ExtendNotAtEnd;

    // The start is lengthened as the end of the path turned round.
    const bool atStart = sublength(0, 0, seg, click->tValue()) < length() / 2 - halfwayLength;
    const auto turned = [atStart](std::vector<PathSegPoint> all) { return atStart ? reversed(std::move(all)) : all; };
    points = turned(std::move(points));
    CurrentDocument* document = Illustrator::instance()->currentDocument();
    const ArtboardRect canvas = document ? document->maxBounds() : ArtboardRect();
    const auto oldEnd = lengthenEnd(points, canvas.topLeft() | canvas.bottomRight());
    if (!oldEnd) return ExtendMeetsNothing;

    std::vector<Crossing> crossings = PathCrossings(points, false, *art_, includeGuides).with(*boundary->art());
    const bool toItself = art_->sameAs(boundary->art());
    std::erase_if(crossings, [&](const Crossing& crossing) {
        // The other end may lie on the boundary already: nothing would be left of the path.
        return crossing.place == PathPlace() || (toItself && crossing.place.index + 2 < points.size());
    });
    if (crossings.empty() || !cutAfter(points, whereToEnd(crossings, points, *oldEnd)) || watch.failed() ||
        !setSegPoints(turned(std::move(points))))
        return ExtendMeetsNothing;
    art_->setCenterPointVisible(false);
    return Edited;
}

}  // namespace kel::plugin
