/*
 * Gathers the curves of one path and those of other art, intersects the pairs whose hulls meet and
 * returns the crossings in order along the path. The constructor fills `segments_`; a search then
 * walks the art, where collect() fills `others_`, and find() does the rest. Open paths get short
 * lines past their ends, so that a near miss still counts. `others_` is kept after a search, so
 * each search needs a new object.
 */
#include "framework/art/paths/PathCrossings.h"

#include "framework/art/ArtWalk.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paths/PathArt.h"

#include <algorithm>

namespace kel::plugin {

namespace {

/// An open path that ends this close to another one still meets it.
constexpr double reach = 0.5;
/// What is this close to a point is on it, and what is this close together is one crossing.
constexpr double samePlace = 0.01;

}  // namespace

PathCrossings::PathCrossings(std::vector<PathSegPoint> points, bool closed, const Art& itself, bool includeGuides)
    : points_(std::move(points)), itself_(itself), includeGuides_(includeGuides) {
    // The parameter has been moved from by now, so the member is read.
    addSegments(points_, closed, true, segments_);
}

std::vector<PathCrossings::Crossing> PathCrossings::withDocument(const PassOver& passOver) {
    const CurrentDocument* document = Illustrator::instance()->currentDocument();
    // area() starts from the first segment, so an empty list must not get that far.
    if (!document || segments_.empty()) return {};
    walkArt(*document, area(), [&](AIArtHandle art, AIArtType type) {
        collect(art, type, passOver);
        return false;
    });
    return find();
}

std::vector<PathCrossings::Crossing> PathCrossings::with(const Art& other) {
    if (segments_.empty() || other.anyAncestorLocked() || other.anyAncestorHidden()) return {};
    walkArt(other.artHandle(), area(), [this](AIArtHandle art, AIArtType type) {
        collect(art, type, {});
        return false;
    });
    return find();
}

void PathCrossings::addSegments(const std::vector<PathSegPoint>& points, bool closed, bool own,
                                std::vector<Segment>& segments) {
    const std::vector<Bezier> curves = PathArt::beziers(points, closed);
    for (std::size_t i = 0; i < curves.size(); ++i) segments.emplace_back(curves[i], i, own);
    if (curves.empty() || closed) return;
    // The index is that of the end point: with three points there are two curves, and the lines
    // get 0 and 2.
    const auto reachOut = [&](const ArtboardPoint& end, const Angle& outwards, std::size_t index) {
        const ArtboardPoint beyond = end.move(reach, outwards);
        segments.emplace_back(Bezier(end, end, beyond, beyond), index, own, true);
    };
    // The tangent at the start points into the path, so half a turn makes it point away. At the
    // end it points outwards already.
    reachOut(curves.front().startPoint(), curves.front().tangentAngle(0) + Angle::Pi(), 0);
    reachOut(curves.back().endPoint(), curves.back().tangentAngle(1), curves.size());
}

AIRealRect PathCrossings::area() const {
    Hull all = segments_.front().hull;
    for (const Segment& segment : segments_) all.include(segment.hull);
    // The negative inset widens the area by the reach, so that a path which stops just short of it
    // is found too.
    return ArtboardRect::LeftTopRightBottom(all.left, all.top, all.right, all.bottom)
        .inset(-reach, -reach)
        .toAIRealRect();
}

void PathCrossings::collect(AIArtHandle handle, AIArtType type, const PassOver& passOver) {
    if (type != kPathArt) return;
    Art art(handle);
    if (passOver && passOver(art)) return;
    const PathArt& path = *art.path();
    // The path's own art may turn up in the walk as well. Marking its segments as own lets find()
    // and add() keep real crossings with itself but drop the meetings at its points.
    if (includeGuides_ || !path.isGuide()) addSegments(path.segPoints(), path.closed(), art.sameAs(&itself_), others_);
}

/// Calls the function with every segment of the path and every other one whose hulls meet.
template <class Function>
void PathCrossings::forEachMeeting(const Function& function) {
    // Sorted by left edge, the lists can be swept together. The segment further left is tested
    // against the other list only until a hull starts beyond its right edge, and is then done
    // with. A hull from 0 to 10 is tested against those starting at 2 and 8 but not at 12. Each
    // pair comes up once, from the member that starts first.
    for (auto* segments : {&segments_, &others_})
        std::ranges::sort(*segments, {}, [](const Segment& segment) { return segment.hull.left; });
    const auto meet = [&](const Segment& mine, const Segment& other) {
        if (mine.hull.meets(other.hull)) function(mine, other);
    };
    auto mine = segments_.begin(), other = others_.begin();
    while (mine != segments_.end() && other != others_.end()) {
        if (mine->hull.left <= other->hull.left) {
            for (auto o = other; o != others_.end() && o->hull.left <= mine->hull.right; ++o) meet(*mine, *o);
            ++mine;
        } else {
            for (auto m = mine; m != segments_.end() && m->hull.left <= other->hull.right; ++m) meet(*m, *other);
            ++other;
        }
    }
}

std::vector<PathCrossings::Crossing> PathCrossings::find() {
    std::vector<CurveCrossing> found;
    forEachMeeting([&](const Segment& mine, const Segment& other) {
        found.clear();
        findCrossings(mine.curve, other.curve, found);
        // A mere touch counts only between real segments of different paths. With its own art or a
        // line beyond an end, the curves must really cross.
        const bool mayTouch = !other.own && !other.beyondEnd && !mine.beyondEnd;
        for (const CurveCrossing& crossing : found)
            if (mayTouch || !crossing.touches) add(crossing, mine, other.own);
    });
    // The sort also puts repeats side by side, as std::unique() needs. They arise, for example,
    // where the path crosses another one at a point joining two of its segments.
    std::ranges::sort(crossings_, {}, &Crossing::place);
    const auto repeated = std::unique(crossings_.begin(), crossings_.end(), [](const Crossing& a, const Crossing& b) {
        return a.place.index == b.place.index && a.point.closeTo(b.point, samePlace);
    });
    crossings_.erase(repeated, crossings_.end());
    return std::move(crossings_);
}

void PathCrossings::add(const CurveCrossing& crossing, const Segment& segment, bool withItself) {
    // Tries both ends of the segment. The remainder leads the closing segment back to the start:
    // with four points, segment 3 tries points 3 and 0. Both neighbours thus report a crossing on
    // their common point as the same place.
    for (const std::size_t i : {segment.index, (segment.index + 1) % points_.size()}) {
        const ArtboardPoint& anchor = points_[i].anchor;
        // A crossing on a line beyond an end is moved back to the end point, which is the first
        // index tried.
        if (!segment.beyondEnd && !anchor.closeTo(crossing.point, samePlace)) continue;
        // Neighbouring segments always meet there.
        if (!withItself) crossings_.push_back({anchor, {i, 0}});
        return;
    }
    crossings_.push_back({crossing.point, {segment.index, crossing.t}});
}

}  // namespace kel::plugin
