#include "product/markup/FormerPlace.h"

#include "framework/art/paths/PathArt.h"
#include "framework/host/HostWatch.h"
#include "product/axonometric/AxoArt.h"
#include "product/markup/Displacement.h"
#include "product/markup/GestureEnd.h"
#include "product/markup/KindOfMarkup.h"
#include "product/markup/RowOnFace.h"
#include "product/markup/SameOutlines.h"
#include "product/markup/SourceArt.h"

#include <algorithm>
#include <cmath>

namespace kel::dv {

using plugin::Angle;
using plugin::ArtboardPoint;
using plugin::ArtboardRect;
using plugin::Bezier;
using Found = FormerPlace::Found;

namespace {

constexpr double precision = SourceArtData::precision, onLine = 0.01;
/// How far the side of a slight taper may lean: 1 in 5.
constexpr double steepestTaper = 0.2 + 1e-6;

/// Whether the boxes of two segments touch, which is asked of many before anything dearer.
bool lieClose(const Bezier& a, const Bezier& b) {
    const auto touch = [&](double ArtboardPoint::*axis) {
        const auto extent = [=](const Bezier& segment) {
            return std::minmax({segment.startPoint().*axis, segment.startOutPoint().*axis, segment.endInPoint().*axis,
                                segment.endPoint().*axis});
        };
        const auto [fromA, toA] = extent(a);
        const auto [fromB, toB] = extent(b);
        return fromA <= toB + onLine && fromB <= toA + onLine;
    };
    return touch(&ArtboardPoint::x) && touch(&ArtboardPoint::y);
}

bool passes(const Bezier& segment, const ArtboardPoint& point) { return segment.tNear(point, precision).has_value(); }

/// Whether a stretch of one segment lies on the other.
bool overlap(const Bezier& a, const Bezier& b) {
    const auto runsOn = [](const Bezier& part, const Bezier& whole) {
        int inside = 0;
        for (int i = 1; i < 10 && inside < 2; ++i) inside += whole.tNear(part.cubic().at(i / 10.0), onLine).has_value();
        return inside == 2 && part.startPoint() != part.endPoint();
    };
    return lieClose(a, b) && (runsOn(a, b) || runsOn(b, a));
}

bool areParallel(const Angle& a, const Angle& b) {
    constexpr double rounding = 0.01;
    return std::abs((a - b).sin()) < rounding;
}

/// Keeps the best of what it is offered; of equally good places, the first.
class Best {
public:
    void offer(const Found& place, double cost) {
        constexpr double rounding = 1e-6;
        if (place_ && cost > cost_ - rounding) return;
        place_ = place;
        cost_ = cost;
    }
    const std::optional<Found>& place() const { return place_; }

private:
    std::optional<Found> place_;
    double cost_ = 0;
};

/// Calls the function with each segment, and with its start as a place.
template <class Function>
void forEachSegment(const FormerPlace::Paths& paths, const Function& function) {
    for (std::size_t path = 0; path < paths.size(); ++path)
        for (std::size_t i = 0; i < paths[path].size(); ++i)
            function(paths[path][i], Found{.path = path, .segment = i, .point = paths[path][i].startPoint()});
}

/// The same with both ends of each segment.
template <class Function>
void forEachEnd(const FormerPlace::Paths& paths, const Function& function) {
    forEachSegment(paths, [&](const Bezier& segment, Found place) {
        function(segment, place);
        place.t = 1;
        place.point = segment.endPoint();
        function(segment, place);
    });
}

FormerPlace::Paths moved(FormerPlace::Paths paths, const ArtboardPoint& way) {
    for (FormerPlace::Segments& path : paths)
        for (Bezier& segment : path)
            segment.setPoints(segment.startPoint() + way, segment.startOutPoint() + way, segment.endInPoint() + way,
                              segment.endPoint() + way);
    return paths;
}

}  // namespace

bool runOppositeWays(const Bezier& a, const Bezier& b) {
    return (a.endPoint() - a.startPoint()).dotProduct(b.endPoint() - b.startPoint()) < 0;
}

FormerPlace::FormerPlace(const MarkupArt& markup, const SourceArtData& click, const Paths& former, std::size_t clicked)
    : click_(click), kind_(KindOfMarkup::of(markup)), axes_(markup), former_(former), point_(click.point()) {
    for (const auto& other : markup.sourceArtData())
        if (other.get() != &click) otherClicks_.push_back(other->point());

    const Segments& own = former[clicked];
    const auto recorded =
        static_cast<int>(own.size()) == click.segCount() ? onSegment(own, click.segNum()) : std::nullopt;
    if (recorded) {
        sides_.push_back({own[recorded->segment], click.tValue() >= 0.5});
        point_ = recorded->point;
        if (!click.onAnchor()) return;
    }
    for (const Bezier& side : own) addSide(side, false);
    // Separate lines that meet are sides of one corner too.
    for (const Segments& other : former) {
        if (&other == &own || other.empty() || other.front().startPoint() == other.back().endPoint()) continue;
        addSide(other.front(), true);
        addSide(other.back(), true);
    }
}

void FormerPlace::addSide(const Bezier& segment, bool isSeparate) {
    const std::optional<double> t = segment.tNear(point_, precision);
    const auto isSame = [&](const Side& side) { return side.segment.sameAs(&segment); };
    if (t && std::ranges::none_of(sides_, isSame)) sides_.push_back({segment, *t >= 0.5, isSeparate});
}

/// Whether a level or upright row measures the same at both places.
bool FormerPlace::isAsFarOut(const ArtboardPoint& a, const ArtboardPoint& b) const {
    return axes_.measured && std::abs(axes_.fromPage(a - b).*axes_.measured) < onLine;
}

/// Two segments meet at a corner, and both are as near. What was clicked at the start of a segment counts as slightly
/// nearer to the one that starts there, and what was clicked at the end to the one that ends there.
double FormerPlace::distance(const Found& place, const ArtboardPoint& to) const {
    constexpr double slight = 0.001;
    const bool isSameEnd = std::round(place.t) == std::round(click_.tValue());
    return (place.point | to) + (isSameEnd ? 0 : slight);
}

/// A place where an anchor on a straight edge was deleted, or a groove, or a bay: a segment passes it, and runs along
/// parts of the former outline on both sides of it.
std::optional<Found> FormerPlace::onStraightRun(const ArtboardPoint& point, const Paths& paths) const {
    Best nearest;
    forEachSegment(paths, [&](const Bezier& segment, Found place) {
        const std::optional<double> t = segment.tNear(point, onLine);
        if (!t) return;
        bool before = false, after = false;
        forEachSegment(former_, [&](const Bezier& side, const Found&) {
            if (!overlap(side, segment)) return;
            const plugin::Cubic curve = segment.cubic();
            const auto [from, to] = std::minmax({curve.nearestT(side.startPoint()), curve.nearestT(side.endPoint())});
            constexpr double rounding = 1e-4;
            before |= from < *t - rounding;
            after |= to > *t + rounding;
        });
        if (!before || !after) return;
        place.t = *t;
        place.point = segment.cubic().at(*t);
        nearest.offer(place, distance(place, point));
    });
    return nearest.place();
}

/// The sides of the place in the order in which they are asked for it. A level or upright row keeps its number on a
/// side that ran as far out as the corner lay. Else markup stays on the side that it measures, and then on the clicked
/// one.
std::vector<FormerPlace::Side> FormerPlace::sidesInOrder() const {
    std::vector<Side> sides = sides_;
    std::stable_partition(sides.begin(), sides.end(), [this](const Side& side) {
        return std::ranges::any_of(otherClicks_, [&](const auto& click) { return passes(side.segment, click); });
    });
    std::stable_partition(sides.begin(), sides.end(), [this](const Side& side) { return runsAsFarOut(side); });
    return sides;
}

bool FormerPlace::runsAsFarOut(const Side& side) const {
    return isAsFarOut(side.segment.startPoint(), point_) && isAsFarOut(side.segment.endPoint(), point_);
}

/// Whether the side leaves the corner so nearly square to what a level or upright row measures that its rest counts as
/// just as far out, as in a slight taper.
bool FormerPlace::leavesSquare(const Side& side) const {
    if (!axes_.measured || !click_.onAnchor()) return false;
    const ArtboardPoint way =
        axes_.fromPage(ArtboardPoint::LengthAngle(1, side.segment.tangentAngle(side.endsHere ? 1 : 0)));
    return std::abs(way.*axes_.measured) <= steepestTaper * std::abs(way.*axes_.aside);
}

/// Whether a row keeps its line if it starts at this place from now on: it does if that is as far out, and the box of
/// its art as before, but for the step by which it has moved. A slight taper takes a little from both when its corner
/// is rounded.
bool FormerPlace::keepsLine(const ArtboardPoint& start, const ArtboardRect& boxBefore, const ArtboardRect& boxNow,
                            const ArtboardPoint& step) const {
    if (!axes_.measured) return false;
    const ArtboardPoint way = axes_.fromPage(start - point_);
    const double little = steepestTaper * std::abs(way.*axes_.aside);
    const auto hasStayed = [&](const ArtboardPoint& before, const ArtboardPoint& now) {
        constexpr double tolerance = 0.1;
        const ArtboardPoint moved = now - before - step;
        return std::abs(moved.*axes_.aside) < tolerance && std::abs(moved.*axes_.measured) < tolerance + little;
    };
    return std::abs(way.*axes_.measured) < onLine + little && hasStayed(boxBefore.topLeft(), boxNow.topLeft()) &&
           hasStayed(boxBefore.bottomRight(), boxNow.bottomRight());
}

/// Whether the markup measures a corner already, or would measure nothing from there.
bool FormerPlace::isMeasured(const ArtboardPoint& corner) const {
    return std::ranges::any_of(otherClicks_, [&](const ArtboardPoint& click) {
        return corner.closeTo(click, precision) || isAsFarOut(corner, click);
    });
}

// Finding

std::optional<Found> FormerPlace::findIn(const Paths& paths, ChangedBy by) const {
    const ArtboardRect boxBefore = axes_.boxOf(former_), boxNow = axes_.boxOf(paths);
    const std::optional<ArtboardPoint> step = wayOfBox(boxBefore, boxNow);
    // After several edits at once, the path may have been moved as well. Look for the place as if it had not.
    const ArtboardPoint way = by == ChangedBy::user && step ? axes_.toPage(*step) : ArtboardPoint();
    std::optional<Found> found = find(moved(paths, ArtboardPoint() - way), by);
    if (found && keepsLine(found->point, boxBefore, boxNow, step.value_or(ArtboardPoint()))) {
        ArtboardPoint aside = axes_.fromPage(found->point - point_);
        aside.*axes_.measured = 0;
        found->rowStart = click_.point() + axes_.toPage(aside);
    }
    if (found) found->point += way;
    return found;
}

/// The first that finds something decides.
std::optional<Found> FormerPlace::find(const Paths& paths, ChangedBy by) const {
    const bool isCorner = click_.onAnchor(), needsEdge = kind_ && kind_->needsEdge;
    std::optional<Found> found = isCorner ? sameAnchor(paths) : std::nullopt;
    if (!found && isCorner) found = onStraightRun(point_, paths);
    if (!found && isCorner && !needsEdge) found = onSideThatIsBack(paths);
    if (!found) found = restOfSides(paths);
    if (!found && isCorner) found = nearestFreeCorner(paths);
    if (!found && isCorner) found = onFirst(&FormerPlace::farEnd, paths);
    if (!found && !needsEdge) found = onFirst(&FormerPlace::whereRoundedAway, paths);
    // What a tool cuts away takes its markup along.
    if (found || by == ChangedBy::tool) return found;
    found = byOrder(paths.front());
    if (found || needsEdge) return found;
    return nearestPlace(paths);
}

/// A clicked anchor that is still there, best as an end of the clicked side.
std::optional<Found> FormerPlace::sameAnchor(const Paths& paths) const {
    Best best;
    forEachEnd(paths, [&](const Bezier& segment, const Found& end) {
        if (!end.point.closeTo(point_, precision)) return;
        const bool isOnSide = !sides_.empty() && overlap(sides_.front().segment, segment);
        best.offer(end, isOnSide ? 0 : 1 + distance(end, point_));
    });
    return best.place();
}

/// What is found on the first of the sides that has anything to find.
std::optional<Found> FormerPlace::onFirst(FindOnSide find, const Paths& paths) const {
    std::optional<Found> found;
    const std::vector<Side> sides = sidesInOrder();
    for (auto side = sides.begin(); !found && side != sides.end(); ++side) found = (this->*find)(*side, paths);
    return found;
}

/// A level or upright row goes to what is left of a side that ran as far out, then to a free corner on that, since two
/// round corners that meet leave no more than a point of it, and only then along a slight taper.
std::optional<Found> FormerPlace::restOfSides(const Paths& paths) const {
    std::vector<Side> sides = sidesInOrder();
    const auto others = std::ranges::find_if_not(sides, [this](const Side& side) { return runsAsFarOut(side); });
    std::stable_partition(others, sides.end(), [this](const Side& side) { return leavesSquare(side); });
    const auto firstRest = [&](auto side, auto end) {
        std::optional<Found> found;
        for (; !found && side != end; ++side) found = restOf(*side, paths);
        return found;
    };
    if (const auto found = firstRest(sides.begin(), others)) return found;
    const std::optional<Found> found = firstRest(others, sides.end());
    // A corner that was dragged away takes the row along.
    const bool wasDragged =
        found && std::ranges::none_of(sides_, [&](const Side& side) { return passes(side.segment, found->point); });
    const auto corner = click_.onAnchor() && !wasDragged ? freeCornerAsFarOut(paths) : std::nullopt;
    return corner ? corner : found;
}

/// A corner goes to the end of what is left of the side; of several pieces, the nearest one counts.
std::optional<Found> FormerPlace::restOf(const Side& side, const Paths& paths) const {
    Best nearest;
    int pieces = 0;
    forEachSegment(paths, [&](const Bezier& segment, Found place) {
        if (!overlap(side.segment, segment)) return;
        const double end = side.endsHere != runOppositeWays(side.segment, segment) ? 1 : 0;
        place.t = click_.onAnchor() ? end : segment.cubic().nearestT(point_);
        place.point = segment.cubic().at(place.t);
        // The flat arc of a fillet lies along the side for a while, but leaves it.
        if (runsAsFarOut(side) && !isAsFarOut(place.point, point_)) return;
        ++pieces;
        nearest.offer(place, place.point | point_);
    });
    std::optional<Found> found = nearest.place();
    if (found) found->divided = pieces > 1;
    return found;
}

/// The nearest corner on the side that the markup does not measure already.
std::optional<Found> FormerPlace::freeCorner(const Side& side, const Paths& paths) const {
    if (side.isSeparate) return {};
    Best nearest;
    forEachEnd(paths, [&](const Bezier&, const Found& corner) {
        if (side.segment.tNear(corner.point, onLine) && !isMeasured(corner.point))
            nearest.offer(corner, distance(corner, point_));
    });
    return nearest.place();
}

/// A free corner on a side that ran as far out as the clicked corner lay.
std::optional<Found> FormerPlace::freeCornerAsFarOut(const Paths& paths) const {
    std::optional<Found> corner;
    for (const Side& side : sidesInOrder())
        if (!corner && runsAsFarOut(side)) corner = freeCorner(side, paths);
    return corner;
}

std::optional<Found> FormerPlace::nearestFreeCorner(const Paths& paths) const {
    Best nearest;
    for (const Side& side : sidesInOrder())
        if (const auto corner = freeCorner(side, paths)) nearest.offer(*corner, corner->point | point_);
    return nearest.place();
}

std::optional<Found> FormerPlace::farEnd(const Side& side, const Paths& paths) const {
    if (side.isSeparate) return {};
    return onStraightRun(side.endsHere ? side.segment.startPoint() : side.segment.endPoint(), paths);
}

/// A straight side may be rounded away from both ends until a single anchor is left of it: a new segment ends there,
/// and runs as the side did. What a tool has left of the former outline does not count, as the side may have been cut
/// out of that.
std::optional<Found> FormerPlace::whereRoundedAway(const Side& side, const Paths& paths) const {
    if (side.isSeparate || side.segment.curved()) return {};
    const Angle way = side.segment.startPoint() ^ side.segment.endPoint();
    const auto isFormer = [this](const Bezier& segment) {
        return std::ranges::any_of(former_, [&](const Segments& path) {
            return std::ranges::any_of(path, [&](const Bezier& before) { return overlap(before, segment); });
        });
    };
    Best nearest;
    forEachEnd(paths, [&](const Bezier& segment, const Found& end) {
        if (side.segment.tNear(end.point, onLine) && areParallel(segment.tangentAngle(end.t), way) &&
            !isFormer(segment))
            nearest.offer(end, distance(end, point_));
    });
    return nearest.place();
}

/// The other way round: a straight side runs again through the clicked anchor between two curves, as these did there.
std::optional<Found> FormerPlace::onSideThatIsBack(const Paths& paths) const {
    Best nearest;
    if (sides_.empty()) return {};
    forEachSegment(paths, [&](const Bezier& segment, Found place) {
        const std::optional<double> t = segment.curved() ? std::nullopt : segment.tNear(point_, onLine);
        const Angle way = segment.startPoint() ^ segment.endPoint();
        const auto ranThatWay = [&](const Side& side) {
            return side.segment.curved() && areParallel(side.segment.tangentAngle(side.endsHere ? 1 : 0), way);
        };
        if (!t || !std::ranges::all_of(sides_, ranThatWay)) return;
        place.t = *t;
        place.point = segment.cubic().at(*t);
        nearest.offer(place, distance(place, point_));
    });
    return nearest.place();
}

/// After several edits at once only the order of the segments is left. New ones lie before or after the clicked one.
/// But a click rather goes to a segment that has kept one end of its side, and has no other click.
std::optional<Found> FormerPlace::byOrder(const Segments& segments) const {
    const int old = click_.segNum(), more = static_cast<int>(segments.size()) - click_.segCount();
    Best withKeptEnd, inOrder;
    for (int i = 0; const Bezier& segment : segments) {
        const Found place = *onSegment(segments, i);
        const bool keepsEnd =
            !sides_.empty() && (segment.startPoint().closeTo(sides_.front().segment.startPoint(), precision) ||
                                segment.endPoint().closeTo(sides_.front().segment.endPoint(), precision));
        const auto hasClick = [&](const ArtboardPoint& click) { return passes(segment, click); };
        if (keepsEnd && std::ranges::none_of(otherClicks_, hasClick))
            withKeptEnd.offer(place, segment.cubic().distanceTo(point_));
        if ((i == old || i == old + more) && !isMeasured(place.point)) inOrder.offer(place, place.point | point_);
        ++i;
    }
    // A path with fewer segments may have lost the clicked one.
    const bool mayBeLost = more < 0 && otherClicks_.empty();
    std::optional<Found> found = withKeptEnd.place() || mayBeLost ? withKeptEnd.place() : inOrder.place();
    if (found) found->divided = more > 0;
    return found;
}

/// The nearest corner on a side, or else the nearest place of all.
std::optional<Found> FormerPlace::nearestPlace(const Paths& paths) const {
    Best nearest;
    forEachEnd(paths, [&](const Bezier&, const Found& corner) {
        if (std::ranges::any_of(sides_, [&](const Side& side) { return passes(side.segment, corner.point); }))
            nearest.offer(corner, distance(corner, point_));
    });
    if (nearest.place()) return nearest.place();
    forEachSegment(paths, [&](const Bezier& segment, Found place) {
        place.t = segment.cubic().nearestT(point_);
        place.point = segment.cubic().at(place.t);
        nearest.offer(place, distance(place, point_));
    });
    return nearest.place();
}

std::optional<Found> FormerPlace::onSegment(const Segments& segments, int index) const {
    if (index < 0 || index >= static_cast<int>(segments.size())) return {};
    const auto segment = static_cast<std::size_t>(index);
    return Found{.segment = segment, .t = click_.tValue(), .point = segments[segment].cubic().at(click_.tValue())};
}

void recordPlace(const Found& found, const plugin::Art& path, MarkupArt& markup, SourceArtData& click) {
    const plugin::HostWatch watch;
    const short segCount = path.path()->segCount();
    const bool closed = path.path()->closed();
    // What could not be read would pass for a change of the path.
    if (watch.failed()) return;
    const bool isOtherEdge =
        found.reversed || click.pathHasOtherSegments() || click.segNum() != static_cast<int>(found.segment);
    click.setSegNum(static_cast<short>(found.segment));
    click.setTValue(found.t);
    click.setSegCount(segCount);
    click.setPathClosed(closed);
    if (found.rowStart && &click == markup.sourceArtData().front().get()) {
        const ArtboardPoint line = gestureEnd::recordedEnd(click);
        click.setPoint(*found.rowStart);
        click.setDistance(*found.rowStart | line);
        click.setAngle(*found.rowStart ^ line);
    }
    // A dimension by line goes on measuring the whole of an edge that has got more anchors.
    if (found.divided && !markup.markupData()->byLineDimSpansSegments()) {
        markup.markupData()->setByLineDimSpansSegments(true);
        markup.saveMarkupData(false);
    }
    const KindOfMarkup* kind = KindOfMarkup::of(markup);
    if (found.reversed && kind && kind->reverse) kind->reverse(click);
    // Another edge leads another way, though nobody has turned the art.
    const auto face = isOtherEdge && click.face() ? FacePlane::recorded(AxoArt(&markup).axoData()) : std::nullopt;
    if (face) recordFace(click, path, *face);
}

void findAgain(MarkupArt& markup, SameOutlines& sameOutlines, const SourceArt* onlyOn) {
    const plugin::HostWatch watch;
    const auto isMeant = [=](const SourceArtData& click) {
        return !onlyOn || click.sourceArtIDNum() == onlyOn->idNum();
    };
    std::vector<std::pair<SourceArtData*, Found>> found = unmovedClicks(markup, sameOutlines);
    std::erase_if(found, [&](const auto& place) { return !isMeant(*place.first); });
    for (const auto& click : markup.sourceArtData()) {
        SourceArt* source = click->segWasClicked() ? click->sourceArt() : nullptr;
        if (!source || !source->valid() || !click->pathHasOtherSegments() || !isMeant(*click)) continue;
        const FormerPlace::Paths former{source->formerSegments()}, now{source->path()->beziers()};
        const auto place = FormerPlace(markup, *click, former).findIn(now, FormerPlace::ChangedBy::user);
        if (place) found.emplace_back(click.get(), *place);
    }
    // A click must not move by an outline that could not be read.
    if (watch.failed()) return;
    for (const auto& [click, place] : found) recordPlace(place, *click->sourceArt(), markup, *click);
}

}  // namespace kel::dv
