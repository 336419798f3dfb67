/*
 * Finds a way along the parallels of a circuit that runs near a point and keeps clear of the path.
 * Search orders candidate stretches by distance, cuts them at their crossings, and has ClosePlaces
 * test the middle of a part before Walk starts there. Walk follows the ring forwards and, if that
 * does not lead back to the start, backwards as well, changing stretch at crossings. A way without
 * legs means failure, upon which Search goes on to the next part and wayPast to other stretches.
 * Places refer to stretches by number, so the ring must outlive the search.
 */
#include "product/tools/offset/ParallelWay.h"

#include "framework/art/paths/Hull.h"
#include "framework/host/values/DraftingGeometry.h"
#include "product/tools/offset/StretchIndex.h"

#include <algorithm>
#include <limits>
#include <optional>
#include <utility>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::Bezier;

namespace {

// A share of 0 is the start of the stretch and 1 its end, so 0.25 on a stretch from (0, 0) to (8,
// 0) is (2, 0).
struct Place {
    std::size_t stretch = 0;
    double share = 0;
};

/// Where a way leaves a stretch, and where it goes on.
struct Turn {
    double share;
    Place next;
    /// Another parallel goes in here, so up to this place the stretch lay too near to the path.
    bool wasInside = false;
};

// The hulls keep the order of the ring, because the numbers that the index hands back are used as
// stretch numbers.
std::vector<plugin::Hull> hullsOf(const ParallelRing& ring) {
    std::vector<plugin::Hull> hulls;
    hulls.reserve(ring.size());
    for (std::size_t i = 0; i < ring.size(); ++i) hulls.emplace_back(ring.start(i), ring.end(i));
    return hulls;
}

class Walk {
public:
    explicit Walk(const ParallelRing& ring) : ring_(ring), index_(hullsOf(ring)) {}

    /// Answers a way without legs if the place lies too near to the path.
    ParallelWay through(const Place& start) const {
        ParallelWay way = from(start, true);
        // A way that returns needs no second half, and one that failed forwards fails as a whole.
        if (way.returns || way.legs.empty()) return way;
        ParallelWay back = from(start, false);
        if (back.legs.empty()) return back;
        for (Leg& leg : back.legs) std::swap(leg.from, leg.to);
        // Both halves begin on the same stretch, so their first legs become one. With a start at
        // 0.5, a forward leg from 0.5 to 1 and a backward one down to 0.2 give a leg from 0.2 to
        // 1.
        way.legs.front().from = back.legs.front().from;
        // The remaining backward legs go in front, last one first. The reversed range stops one
        // short of its end because that leg has just been merged.
        way.legs.insert(way.legs.begin(), back.legs.rbegin(), back.legs.rend() - 1);
        return way;
    }

    /// The shares of a stretch at which others cross it, and its ends.
    std::vector<double> crossingsOf(std::size_t stretch) const {
        std::vector<double> shares{0, 1};
        const ArtboardPoint &start = ring_.start(stretch), way = ring_.way(stretch);
        index_.forEachNear({start, ring_.end(stretch)}, [&](std::size_t other) {
            const auto crossing = cross(start, way, other);
            // Crossings at the very ends are left out, as 0 and 1 are in the list already.
            if (crossing && crossing->share > 0 && crossing->share < 1) shares.push_back(crossing->share);
        });
        std::ranges::sort(shares);
        return shares;
    }

private:
    struct Crossing {
        double share, otherShare;
        bool comesOut;
    };

    /// Where another stretch crosses a line.
    std::optional<Crossing> cross(const ArtboardPoint& start, const ArtboardPoint& way, std::size_t other) const {
        // Solves start + way * share = other start + otherWay * otherShare. Only otherShare is
        // checked against 0 and 1 here, so callers must check themselves whether share lies on
        // their stretch.
        const ArtboardPoint otherWay = ring_.way(other), between = ring_.start(other) - start;
        const double turn = plugin::cross(way, otherWay), otherShare = plugin::cross(between, way) / turn;
        if (turn == 0 || otherShare < 0 || otherShare > 1) return {};
        return Crossing{plugin::cross(between, otherWay) / turn, otherShare, turn < 0};
    }

    ParallelWay from(const Place& start, bool forwards) const {
        ParallelWay way;
        Place here = start;
        // A walk can get caught in a round that does not contain its start. The limit ends it, and
        // the answer is then a way without legs.
        while (way.legs.size() <= 2 * ring_.size()) {
            const Turn turn = turnAfter(here, forwards);
            if (turn.wasInside) return {};
            const auto [first, last] = std::minmax(here.share, turn.share);
            // The first leg touches the start by nature, so only a later one can close the way.
            // That leg is cut at the start: from 0.5, the way begins with 0.5 to 1 and may end
            // with 0 to 0.5.
            way.returns =
                !way.legs.empty() && here.stretch == start.stretch && first <= start.share && start.share <= last;
            way.legs.push_back({here.stretch, here.share, way.returns ? start.share : turn.share});
            if (way.returns || ring_[turn.next.stretch].beside == ParallelRing::Beside::tip) return way;
            here = turn.next;
        }
        return {};
    }

    Turn turnAfter(const Place& here, bool forwards) const {
        // Neighbours share an end with this stretch, and the step onto them is the default below.
        // Counting them as crossings would find the joint a second time.
        const std::size_t i = here.stretch, neighbours[] = {ring_.before(i), i, ring_.after(i)};
        const ArtboardPoint &start = ring_.start(i), &end = ring_.end(i), way = end - start;
        // Without a crossing the way runs to the end of the stretch and enters the next one at 0,
        // or backwards the previous one at 1.
        Turn first{forwards ? 1.0 : 0.0, forwards ? Place{neighbours[2], 0} : Place{neighbours[0], 1}};
        index_.forEachNear({start + way * here.share, forwards ? end : start}, [&](std::size_t other) {
            if (std::ranges::find(neighbours, other) != std::end(neighbours)) return;
            const auto crossing = cross(start, way, other);
            if (!crossing) return;
            const double share = crossing->share;
            // Keeps the crossing that comes first in the direction of travel. Forwards from 0.4,
            // with crossings at 0.3, 0.6 and 0.9, that is 0.6. The same crossing means opposite
            // things in the two directions, hence the comparison with forwards.
            if (forwards ? share > here.share && share < first.share : share < here.share && share > first.share)
                first = {share, {other, crossing->otherShare}, crossing->comesOut != forwards};
        });
        return first;
    }

    const ParallelRing& ring_;
    const StretchIndex index_;
};

/// Tells which places lie closer to a path than a distance. Most of them lie close to the same segment as the last one.
class ClosePlaces {
public:
    explicit ClosePlaces(const std::vector<Bezier>& path) : path_(path) {}

    bool contain(const ArtboardPoint& point, double distance) {
        // Starts at the segment that matched last and goes round once. A match leaves last_ in
        // place, and a full round without one brings it back to where it was.
        for (std::size_t i = 0; i < path_.size(); ++i, last_ = last_ + 1 < path_.size() ? last_ + 1 : 0)
            if (isClose(path_[last_], point, distance)) return true;
        return false;
    }

private:
    static bool isClose(const Bezier& segment, const ArtboardPoint& point, double distance) {
        if ((segment.startPoint() | point) < distance) return true;
        // The hull is a cheap lower bound for the distance, so the costly nearest place on the
        // curve is sought only when the hull is near enough.
        if (plugin::Hull(segment).distanceTo(point) >= distance) return false;
        const plugin::Cubic curve = segment.cubic();
        return (curve.at(curve.nearestT(point)) | point) < distance;
    }

    const std::vector<Bezier>& path_;
    std::size_t last_ = 0;
};

/// Finds the way that comes nearest to a point.
class Search {
public:
    Search(const ArtboardPoint& point, const Circuit& circuit, const ParallelRing& ring)
        : point_(point), distance_(circuit.distance()), ring_(ring), walk_(ring), closePlaces_(circuit.segments()) {}

    /// Tries the stretches in the order of their distances from the point, as far as the reach.
    ParallelWay along(const std::vector<std::size_t>& stretches, double reach) {
        std::vector<std::pair<double, std::size_t>> byDistance;
        for (const std::size_t i : stretches) {
            const double distance = distanceOf(i, 0, 1);
            if (distance < reach) byDistance.emplace_back(distance, i);
        }
        std::ranges::sort(byDistance);
        ParallelWay nearest;
        for (const auto& [distance, i] : byDistance) {
            // Later stretches are at least as far away, so the search can stop. A gain below the
            // inaccuracy does not count: with a way found at 2, a stretch at 1.98 is no longer
            // tried.
            if (distance > reach - inaccuracy) break;
            const std::vector<double> borders = walk_.crossingsOf(i);
            for (std::size_t part = 1; part < borders.size(); ++part) {
                const double from = borders[part - 1], to = borders[part], partDistance = distanceOf(i, from, to);
                if (partDistance >= reach) continue;
                // Other stretches cross only at the borders of a part, so its middle stands for
                // the whole part.
                const Place middle{i, (from + to) / 2};
                // Stretches beside a curve may lie slightly too near to it. At a distance of 10
                // they pass from 9.97 on, whereas others need the full 10.
                const double least = distance_ - (ring_[i].beside == ParallelRing::Beside::curve ? inaccuracy : 0);
                if (closePlaces_.contain(ring_.start(i) + ring_.way(i) * middle.share, least)) continue;
                ParallelWay way = walk_.through(middle);
                if (way.legs.empty()) continue;
                nearest = std::move(way);
                // From here on only parts nearer than this one can replace it.
                reach = partDistance;
            }
        }
        return nearest;
    }

    /// Moves the point to the nearest place of the stretches, whether a way leads there or not.
    void moveOnto(const std::vector<std::size_t>& stretches) {
        if (stretches.empty()) return;
        const auto distance = [&](std::size_t i) { return distanceOf(i, 0, 1); };
        point_ = nearestPlace(*std::ranges::min_element(stretches, {}, distance), 0, 1);
    }

private:
    /// How far stretches may lie from the parallel of a curve. Those of straight sides are exact.
    static constexpr double inaccuracy = 0.03;

    ArtboardPoint nearestPlace(std::size_t stretch, double from, double to) const {
        const ArtboardPoint &start = ring_.start(stretch), way = ring_.way(stretch);
        const double square = way.dotProduct(way);
        // Projects the point onto the stretch and keeps the share within the part. A stretch
        // without length would divide by zero, so it counts as share 0 before clamping.
        return start + way * std::clamp(square > 0 ? way.dotProduct(point_ - start) / square : 0, from, to);
    }
    double distanceOf(std::size_t stretch, double from, double to) const {
        return nearestPlace(stretch, from, to) | point_;
    }

    ArtboardPoint point_;
    const double distance_;
    const ParallelRing& ring_;
    const Walk walk_;
    ClosePlaces closePlaces_;
};

/// The stretches on the wanted side that meet a condition. No search starts at the end of a path.
template <class Condition>
std::vector<std::size_t> stretchesWhere(const Circuit& circuit, const ParallelRing& ring, const Condition& condition) {
    std::vector<std::size_t> found;
    for (std::size_t i = 0; i < ring.size(); ++i) {
        const ParallelRing::Stretch& stretch = ring[i];
        if (stretch.beside != ParallelRing::Beside::tip && !circuit.isWayBack(stretch.segment) && condition(stretch))
            found.push_back(i);
    }
    return found;
}

}  // namespace

ParallelWay wayThrough(const ArtboardPoint& cursor, const Circuit& circuit, const ParallelRing& ring) {
    const auto all = [](const ParallelRing::Stretch&) { return true; };
    return Search(cursor, circuit, ring).along(stretchesWhere(circuit, ring, all), circuit.distance() / 10);
}

ParallelWay wayPast(const ArtboardPoint& cursor, std::size_t pressed, const Circuit& circuit,
                    const ParallelRing& ring) {
    const auto stretches = [&](bool besidePress) {
        return stretchesWhere(circuit, ring, [&](const ParallelRing::Stretch& stretch) {
            // The corner at the start of the pressed segment bears its number too, but belongs to
            // the other group.
            return (stretch.segment == pressed && stretch.beside != ParallelRing::Beside::corner) == besidePress;
        });
    };
    Search search(cursor, circuit, ring);
    // With an unlimited reach, distance alone rules out no part beside the pressed segment.
    ParallelWay way = search.along(stretches(true), std::numeric_limits<double>::infinity());
    if (!way.legs.empty()) return way;
    // This must follow the first search, which measures from the cursor. The second one measures
    // its reach from the parallel, so a cursor far from it does not use up that reach.
    search.moveOnto(stretches(true));
    return search.along(stretches(false), 1.5 * circuit.distance());
}

}  // namespace kel::dv
