/*
 * Finds what lies under a point: anchors, handles, segments, fills, or whole boxes for placed art,
 * text frames and symbols. findHits() scales the tolerance and sends a HitTest through walkArt,
 * which offers it art from front to back; the walk ends at the first hit unless all are wanted.
 * For paths, HitTest keeps the best Candidate and turns it into a HitData with its own wrapper.
 * The accessors later work out segment and t from the stored indices, reading the path anew for
 * anchor and handle hits.
 */
#include "framework/art/HitData.h"

#include "framework/art/ArtWalk.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paths/PathArt.h"
#include "framework/host/HostWatch.h"

#include <algorithm>
#include <limits>
#include <utility>

namespace kel::plugin {

namespace {

/// The best place on a path so far.
struct Candidate {
    HitData::HitType type = HitData::NoHit;
    ArtboardPoint point;
    short index = 0;
    // Starts beyond any real distance, so the first place within reach wins, and a default
    // Candidate fails the tolerance test in findSegment().
    double t = 0, distance = std::numeric_limits<float>::max();
};

/// Of equally near points the kind that stands first wins.
constexpr struct {
    HitData::HitRequest request;
    HitData::HitType type;
    ArtboardPoint PathSegPoint::*place;
} pointKinds[] = {
    {HitData::OutHandleHitRequest, HitData::OutHandleHit, &PathSegPoint::out},
    {HitData::InHandleHitRequest, HitData::InHandleHit, &PathSegPoint::in},
    {HitData::AnchorHitRequest, HitData::AnchorHit, &PathSegPoint::anchor},
};

/// Tests one art after the other.
class HitTest {
public:
    HitTest(const ArtboardPoint& point, HitData::HitRequest request, double tolerance)
        : point_(point), request_(request), tolerance_(tolerance) {}

    /// Where art may lie that is hit.
    AIRealRect area() const { return around().toAIRealRect(); }

    /// Answers whether it was hit, and adds the hit.
    bool visit(AIArtHandle art, AIArtType type) {
        // These kinds need no closer test: walkArt has already found that their box meets the area
        // around the point.
        const bool isBox = type == kPlacedArt || type == kTextFrameArt || type == kSymbolArt;
        const Candidate hit = isBox              ? Candidate{HitData::FillHit, point_}
                              : type == kPathArt ? onPath(Art(art))
                                                 : Candidate();
        if (hit.type == HitData::NoHit) return false;
        const bool onSegment = hit.type == HitData::SegmentHit;
        // Candidate has one index for both uses. It goes into the segment slot for a segment hit
        // and into the point slot otherwise; the other slot stays 0.
        hits.emplace_back(true, hit.type, hit.point, std::make_unique<Art>(art), onSegment ? short{0} : hit.index,
                          onSegment ? hit.index : short{0}, hit.t);
        return true;
    }

    std::vector<HitData> hits;

private:
    Candidate onPath(Art art) const {
        const PathArt& path = *art.path();
        if (!asksFor(HitData::GuidesHitRequest) && path.isGuide()) return {};
        Candidate best;
        const bool onAnchor = findPoint(path.segPoints(), best);
        // An anchor within reach rules out segments, which would otherwise often win, since they
        // run through the anchor. A handle does not: `best` is passed on, and a segment replaces
        // it only when it is nearer.
        if (asksFor(HitData::SegmentHitRequest) && !onAnchor) findSegment(path.beziers(), best);
        // The fill counts only when no point or segment was found.
        if (best.type == HitData::NoHit && asksFor(HitData::FillHitRequest) && path.style().fillPaint &&
            path.paintedAreaContains(point_)) {
            return {HitData::FillHit, point_};
        }
        return best;
    }

    /// Answers whether any anchor is hit; a handle may be nearer still.
    bool findPoint(const std::vector<PathSegPoint>& points, Candidate& best) const {
        bool onAnchor = false;
        for (const auto& [request, type, place] : pointKinds) {
            if (!asksFor(request)) continue;
            const bool isHandle = type != HitData::AnchorHit;
            for (std::size_t i = 0; i < points.size(); ++i) {
                const ArtboardPoint& candidate = points[i].*place;
                const double distance = candidate | point_;
                // A handle closer to its own anchor than the tolerance can't be told from it and
                // is skipped: with a tolerance of 3, one that is 2 away is never hit. This also
                // leaves out the handles of corners, which lie on the anchor.
                if (distance >= tolerance_ || (isHandle && (candidate | points[i].anchor) < tolerance_)) continue;
                onAnchor = onAnchor || !isHandle;
                // The strict comparison gives effect to the order of pointKinds, and among equals
                // of one kind to the lower index.
                if (distance < best.distance) best = {type, candidate, static_cast<short>(i), 0, distance};
            }
        }
        return onAnchor;
    }

    /// The nearest segment, as both sides of a thin wall may lie within reach.
    void findSegment(const std::vector<Bezier>& segments, Candidate& best) const {
        for (std::size_t i = 0; i < segments.size(); ++i) {
            // A cheap test by boxes, which spares distant segments the costly search for the
            // nearest place.
            if (!segments[i].bounds().overlaps(around())) continue;
            Candidate hit = segments[i].curved() ? onCurve(segments[i]) : onLine(segments[i]);
            if (hit.distance > tolerance_) continue;
            hit.index = static_cast<short>(i);
            if (hit.distance < best.distance) best = hit;
        }
    }

    Candidate onCurve(const Bezier& segment) const {
        // Callers and stored records know the place in steps of this size, short of the end.
        constexpr double step = 1e-5;
        const Cubic curve = segment.cubic();
        // 0.4567891 becomes 0.45679, and 1 becomes 0.99999. The point and the distance are then
        // taken at the rounded t, so that all three agree.
        const double t = std::min(std::round(curve.nearestT(point_) / step) * step, 1 - step);
        return {HitData::SegmentHit, curve.at(t), 0, t, curve.at(t) | point_};
    }

    /// The foot of the perpendicular may lie a little beyond an end.
    Candidate onLine(const Bezier& segment) const {
        const ArtboardPoint &start = segment.startPoint(), way = segment.endPoint() - start;
        // A line without length would mean dividing by zero below.
        if (way == ArtboardPoint()) return {};
        // Projects the point onto the line: for a line from (0, 0) to (10, 0) and the point (4, 3)
        // the factor is 40 / 100, the foot (4, 0) and the distance 3.
        const ArtboardPoint foot = start + way * (way.dotProduct(point_ - start) / way.dotProduct(way));
        const HostWatch watch;
        const double t = segment.tAtLength(start | foot);
        // Without its place the hit would stand for another part of the line.
        return watch.failed() ? Candidate() : Candidate{HitData::SegmentHit, foot, 0, t, foot | point_};
    }

    // A negative inset enlarges the empty rectangle: a tolerance of 3 about (50, 50) gives 47 to
    // 53 both ways.
    ArtboardRect around() const { return ArtboardRect(point_, Size()).inset(-tolerance_, -tolerance_); }
    bool asksFor(HitData::HitRequest bit) const { return request_ & bit; }

    const ArtboardPoint point_;
    const HitData::HitRequest request_;
    const double tolerance_;
};

std::vector<HitData> findHits(const Art* art, const ArtboardPoint& point, HitData::HitRequest request, double tolerance,
                              bool toleranceInViewPixels, bool findAll) {
    CurrentDocument* document = Illustrator::instance()->currentDocument();
    if (!document) return {};
    const double zoom = toleranceInViewPixels ? document->zoom() : 1;
    // A tolerance of 6 view pixels at zoom 2 is 3 in the document. The sign is dropped.
    HitTest test(point, request, std::abs(tolerance) / zoom);
    // True ends the walk, so without findAll the frontmost hit is the only one.
    const auto visit = [&](AIArtHandle single, AIArtType type) { return test.visit(single, type) && !findAll; };
    art ? walkArt(art->artHandle(), test.area(), visit) : walkArt(*document, test.area(), visit);
    return std::move(test.hits);
}

// Where an anchor sits in terms of segments: the segment's index and the parameter t on it.
struct PlaceOnSegment {
    int index;
    double t;
};

/// An arc of an older drawing has a segment without length where it ends on an axis. That has no direction or measure.
PlaceOnSegment placeOfAnchor(const PathArt& path, int anchor) {
    // In a closed path a segment starts at each anchor, so the indices match.
    if (path.closed()) return {anchor, 0};
    // Index of an open path's last segment. It is -1 for a single point, for which the result
    // below is index -1.
    const int last = path.segPointCount() - 2;
    const auto isEmpty = [&](int index) {
        // Asks for at least two segments, since the answer for an empty one moves to its
        // neighbour.
        const std::optional<Bezier> segment = last > 0 ? path.bezier(static_cast<short>(index)) : std::nullopt;
        constexpr double tolerance = 1e-4;
        return segment && segment->startPoint().closeTo(segment->endPoint(), tolerance) && !segment->curved();
    };
    constexpr double nearStart = 0.0001, nearEnd = 0.9999;
    if (anchor == 0 && isEmpty(0)) return {1, 0};
    // With four anchors and an empty last segment, anchors 2 and 3 both become the end of segment
    // 1.
    if (anchor >= last && isEmpty(last)) return {last - 1, 1};
    if (anchor == 0) return {last < 0 ? -1 : 0, nearStart};
    // The last anchor starts no segment, so it counts as the end of the one before: of four
    // anchors, number 3 gives segment 2 at 0.9999.
    return anchor > last ? PlaceOnSegment{anchor - 1, nearEnd} : PlaceOnSegment{anchor, 0};
}

}  // namespace

HitData::HitData(const Art* art, const ArtboardPoint& point, HitRequest request, double tolerance,
                 bool toleranceInViewPixels)
    : point_(point) {
    std::vector<HitData> hits = findHits(art, point, request, tolerance, toleranceInViewPixels, false);
    // The hit's point replaces the one asked for, which stays only on a miss. The assignment also
    // overwrites request_, so that is set afterwards.
    if (!hits.empty()) *this = std::move(hits.front());
    request_ = request;
}

HitData::HitData(bool hit, HitType type, const ArtboardPoint& point, std::unique_ptr<Art> art, short segPointIndex,
                 short segIndex, double t)
    : hit_(hit),
      type_(type),
      point_(point),
      art_(std::move(art)),
      segPointIndex_(segPointIndex),
      segIndex_(segIndex),
      t_(t) {}

// Copies get their own wrapper of the same art, as art_ has a single owner. The delegated
// constructor takes no request, hence the assignment in the body.
HitData::HitData(const HitData& other)
    : HitData(other.hit_, other.type_, other.point_, other.art_ ? other.art_->clone() : nullptr, other.segPointIndex_,
              other.segIndex_, other.t_) {
    request_ = other.request_;
}

std::vector<HitData> HitData::all(const ArtboardPoint& point, HitRequest request, double tolerance,
                                  bool toleranceInViewPixels) {
    std::vector<HitData> hits = findHits(nullptr, point, request, tolerance, toleranceInViewPixels, true);
    for (HitData& hit : hits) hit.request_ = request;
    return hits;
}

short HitData::segPointIndex() const {
    if (!hit()) return -1;
    if (onPoint()) return segPointIndex_;
    return type_ == SegmentHit ? segIndex_ : short{-1};
}

short HitData::segIndex() const {
    // For a segment hit segPointIndex() already answers the segment, and for a fill or a miss -1.
    // Only points need converting.
    if (!hit() || !onPoint()) return segPointIndex();
    return static_cast<short>(placeOfAnchor(*art_->path(), segPointIndex_).index);
}

double HitData::tValue() const {
    if (!hit()) return 0;
    if (type_ == SegmentHit) return t_;
    return onPoint() ? placeOfAnchor(*art_->path(), segPointIndex_).t : 0;
}

std::optional<Bezier> HitData::bezier() const { return hit() ? art_->path()->bezier(segIndex()) : std::nullopt; }

// On a miss the caller's point is left as it was.
bool HitData::snapForHit(ArtboardPoint& point) const {
    if (!hit()) return false;
    point = point_;
    return true;
}

}  // namespace kel::plugin
