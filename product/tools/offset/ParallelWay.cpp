#include "product/tools/offset/ParallelWay.h"

#include "framework/art/paths/Hull.h"
#include "framework/host/values/DraftingGeometry.h"
#include "product/tools/offset/StretchIndex.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::Bezier;

namespace {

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

class Walk {
public:
    explicit Walk(const ParallelRing& ring) : ring_(ring), index_(ring) {}

    /// Answers a way without legs if the place lies too near to the path.
    ParallelWay through(const Place& start) const {
        ParallelWay way = from(start, true);
        if (way.returns || way.legs.empty()) return way;
        ParallelWay back = from(start, false);
        if (back.legs.empty()) return back;
        for (Leg& leg : back.legs) std::swap(leg.from, leg.to);
        way.legs.front().from = back.legs.front().from;
        way.legs.insert(way.legs.begin(), back.legs.rbegin(), back.legs.rend() - 1);
        return way;
    }

private:
    ParallelWay from(const Place& start, bool forwards) const {
        ParallelWay way;
        Place here = start;
        while (way.legs.size() <= 2 * ring_.size()) {
            const Turn turn = turnAfter(here, forwards);
            if (turn.wasInside) return {};
            const auto [first, last] = std::minmax(here.share, turn.share);
            way.returns =
                !way.legs.empty() && here.stretch == start.stretch && first <= start.share && start.share <= last;
            way.legs.push_back({here.stretch, here.share, way.returns ? start.share : turn.share});
            if (way.returns || ring_[turn.next.stretch].beside == ParallelRing::Beside::tip) return way;
            here = turn.next;
        }
        return {};
    }

    Turn turnAfter(const Place& here, bool forwards) const {
        const std::size_t i = here.stretch, neighbours[] = {ring_.before(i), i, ring_.after(i)};
        const ArtboardPoint &start = ring_.start(i), &end = ring_.end(i), way = end - start;
        Turn first{forwards ? 1.0 : 0.0, forwards ? Place{neighbours[2], 0} : Place{neighbours[0], 1}};
        index_.forEachNear(start + way * here.share, forwards ? end : start, [&](std::size_t other) {
            if (std::ranges::find(neighbours, other) != std::end(neighbours)) return;
            const ArtboardPoint otherWay = ring_.way(other), between = ring_.start(other) - start;
            const double turn = cross(way, otherWay);
            if (turn == 0) return;
            const double share = cross(between, otherWay) / turn, otherShare = cross(between, way) / turn;
            const bool isNext =
                forwards ? share > here.share && share < first.share : share < here.share && share > first.share;
            if (!isNext || otherShare < 0 || otherShare > 1) return;
            const bool comesOut = turn < 0;
            first = {share, {other, otherShare}, comesOut != forwards};
        });
        return first;
    }

    const ParallelRing& ring_;
    const StretchIndex index_;
};

struct Start {
    Place place;
    ArtboardPoint point;
    bool isElsewhere = false;
    double distance = 0;
};

/// Places on the parallels, in the order in which a way may start there.
std::vector<Start> startsNear(const ArtboardPoint& point, std::size_t pressed, const Circuit& circuit,
                              const ParallelRing& ring) {
    const double reach = 1.5 * circuit.distance(), spacing = circuit.distance() / 2;
    std::vector<Start> starts;
    for (std::size_t i = 0; i < ring.size(); ++i) {
        if (ring[i].beside == ParallelRing::Beside::tip || circuit.isWayBack(ring[i].segment)) continue;
        const bool isElsewhere = ring[i].segment != pressed || ring[i].beside == ParallelRing::Beside::corner;
        const ArtboardPoint way = ring.way(i);
        const double square = way.dotProduct(way), step = std::max(1.0 / 64, spacing / std::sqrt(square));
        const auto add = [&](double share) {
            if (!(share > 0 && share < 1)) return;
            const ArtboardPoint place = ring.start(i) + way * share;
            const double distance = place | point;
            const bool isKnown = !starts.empty() && (starts.back().point | place) < spacing / 32;
            if (!isElsewhere || (distance <= reach && !isKnown))
                starts.push_back({{i, share}, place, isElsewhere, distance});
        };
        add(way.dotProduct(point - ring.start(i)) / square);
        for (double share = std::min(step, 1.0) / 2; share < 1; share += step) add(share);
    }
    std::ranges::sort(starts, {}, [](const Start& start) { return std::pair(start.isElsewhere, start.distance); });
    return starts;
}

/// Tells which places lie closer to a path than a distance. Most of them lie close to the same segment as the last one.
class ClosePlaces {
public:
    ClosePlaces(const std::vector<Bezier>& path, double distance) : path_(path), distance_(distance) {}

    bool contain(const ArtboardPoint& point) {
        for (std::size_t i = 0; i < path_.size(); ++i, last_ = last_ + 1 < path_.size() ? last_ + 1 : 0)
            if (isClose(path_[last_], point)) return true;
        return false;
    }

private:
    bool isClose(const Bezier& segment, const ArtboardPoint& point) const {
        if ((segment.startPoint() | point) < distance_) return true;
        const plugin::Hull hull(segment);
        const ArtboardPoint nearest(std::clamp(point.x, hull.left, hull.right),
                                    std::clamp(point.y, hull.top, hull.bottom));
        if ((nearest | point) >= distance_) return false;
        const plugin::Cubic curve = segment.cubic();
        return (curve.at(curve.nearestT(point)) | point) < distance_;
    }

    const std::vector<Bezier>& path_;
    const double distance_;
    std::size_t last_ = 0;
};

}  // namespace

ParallelWay wayPast(const ArtboardPoint& point, std::size_t pressed, const Circuit& circuit, const ParallelRing& ring) {
    constexpr double inaccuracy = 0.03;  // of the stretches beside a curve
    const Walk walk(ring);
    ClosePlaces closePlaces(circuit.segments(), circuit.distance() - inaccuracy);
    for (const Start& start : startsNear(point, pressed, circuit, ring)) {
        if (closePlaces.contain(start.point)) continue;
        ParallelWay way = walk.through(start.place);
        if (!way.legs.empty()) return way;
    }
    return {};
}

}  // namespace kel::dv
