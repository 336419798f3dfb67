#include "product/tools/offset/SelfCrossings.h"

#include "framework/art/paths/CurveCrossings.h"
#include "framework/art/paths/Hull.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <utility>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::Bezier;
using plugin::PathPlace;

namespace {

constexpr double samePlace = 0.01;

/// A part of a path that runs from one place to another.
struct Stretch {
    Bezier curve;
    double from, to;
    plugin::Hull hull = plugin::Hull(curve);

    bool runsAlong(const ArtboardPoint& way) const {
        const ArtboardPoint points[] = {curve.startPoint(), curve.startOutPoint(), curve.endInPoint(),
                                        curve.endPoint()};
        return std::ranges::adjacent_find(
                   points, [&](const auto& a, const auto& b) { return way.dotProduct(b - a) < 0; }) == std::end(points);
    }
    /// A crossing close to an anchor counts as lying on the anchor.
    double placeOf(const ArtboardPoint& point, double t) const {
        if (t < 0.05 && point.closeTo(curve.startPoint(), samePlace)) return from;
        if (t > 0.95 && point.closeTo(curve.endPoint(), samePlace)) return to;
        return std::lerp(from, to, t);
    }
};

/// The place where two stretches of a path cross.
struct Junction {
    double first, second;

    bool operator==(const Junction&) const = default;
};

/// Divides a curve into stretches that turn too little to cross themselves.
void addStretches(const Stretch& stretch, std::vector<Stretch>& out) {
    constexpr double shortest = 1.0 / 64;
    const Bezier& curve = stretch.curve;
    if (stretch.runsAlong(curve.endPoint() - curve.startPoint()) || stretch.to - stretch.from <= shortest)
        return out.push_back(stretch);
    const auto [first, second] = curve.halves();
    const double middle = (stretch.from + stretch.to) / 2;
    addStretches({first, stretch.from, middle}, out);
    addStretches({second, middle, stretch.to}, out);
}

/// Whether two stretches that follow each other keep on in one direction, and so meet only in their joint.
bool keepOn(const Stretch& one, const Stretch& next) {
    const ArtboardPoint way = next.curve.endPoint() - one.curve.startPoint();
    return one.curve.endPoint().closeTo(next.curve.startPoint(), samePlace) && one.runsAlong(way) &&
           next.runsAlong(way);
}

class JunctionSearch {
public:
    explicit JunctionSearch(const Outline& path) : path_(path), end_(static_cast<double>(path.segmentCount())) {
        std::vector<Stretch> stretches;
        for (std::size_t i = 0; i < path.segmentCount(); ++i) {
            const auto start = static_cast<double>(i);
            addStretches({path.curve(i), start, start + 1}, stretches);
        }
        std::ranges::sort(stretches, {}, [](const Stretch& stretch) { return stretch.hull.left; });
        for (auto one = stretches.begin(); one != stretches.end(); ++one)
            for (auto other = one + 1; other != stretches.end() && other->hull.left <= one->hull.right; ++other)
                if (one->hull.meets(other->hull)) cross(*one, *other);
    }

    std::vector<Junction> found;
    /// Whether the path comes back to a place without crossing itself there. The ends of an open path may meet.
    bool touches = false;

private:
    bool isSame(double place, double other) const { return std::abs(std::remainder(place - other, end_)) < samePlace; }

    /// Two sides of a path may run on one line, as those beside a notch do. They meet where the second one joins the
    /// first, and not once more where they part.
    bool partsAt(double first, double second) const {
        constexpr double sameWay = 1e-3;
        return wayTo(first).delta(wayTo(second)).asRadians() < sameWay;
    }

    plugin::Angle wayTo(double place) const {
        const double index = std::ceil(place > 0 ? place : end_) - 1;
        return path_.curve(static_cast<std::size_t>(index)).tangentAngle(place > 0 ? place - index : 1);
    }

    /// A closed path ends in the place where it starts.
    double placeOf(const Stretch& stretch, const ArtboardPoint& point, double t) const {
        const double place = stretch.placeOf(point, t);
        return path_.closed && place == end_ ? 0 : place;
    }

    void cross(const Stretch& one, const Stretch& other) {
        if (keepOn(one, other) || keepOn(other, one)) return;
        std::vector<plugin::CurveCrossing> crossings;
        findCrossings(one.curve, other.curve, crossings);
        for (const plugin::CurveCrossing& crossing : crossings) {
            const auto [first, second] = std::minmax(
                {placeOf(one, crossing.point, crossing.t), placeOf(other, crossing.point, crossing.otherT)});
            if (isSame(first, second)) continue;
            if (crossing.touches)
                touches = true;
            else if (!partsAt(first, second))
                add({first, second});
        }
    }

    /// A crossing in an anchor is found on both of its segments, but listed once.
    void add(const Junction& junction) {
        const bool isKnown = std::ranges::any_of(found, [&](const Junction& known) {
            return isSame(known.first, junction.first) && isSame(known.second, junction.second);
        });
        if (!isKnown) found.push_back(junction);
    }

    const Outline& path_;
    const double end_;
};

}  // namespace

PathPlace placeAt(double position) {
    const double index = std::floor(position);
    return {static_cast<std::size_t>(index), position - index};
}

bool meetsItself(const Outline& path) {
    const JunctionSearch search(path);
    return search.touches || !search.found.empty();
}

std::vector<Outline> untangled(const Outline& path, int passes) {
    std::vector<Junction> turns;
    for (const auto& [first, second] : JunctionSearch(path).found)
        turns.insert(turns.end(), {{first, second}, {second, first}});
    std::ranges::sort(turns, {}, &Junction::first);
    const auto stretchBefore = [&](std::size_t turn) {
        const double from = turn ? turns[turn - 1].first : 0;
        return path.between(placeAt(from), turn < turns.size() ? placeAt(turns[turn].first) : path.end());
    };

    std::vector<Outline> parts;
    std::vector<bool> used(turns.size() + 1);
    for (std::size_t start = 0; start < used.size(); ++start) {
        SegPoints points;
        bool returns = !used[start];
        for (std::size_t i = start; !used[i];) {
            used[i] = true;
            continueWith(points, stretchBefore(i));
            if (i == turns.size()) {
                returns = path.closed;
                i = 0;
            } else {
                points.back().corner = true;
                const Junction onwards{turns[i].second, turns[i].first};
                i = static_cast<std::size_t>(std::ranges::find(turns, onwards) - turns.begin()) + 1;
            }
        }
        if (!points.empty()) parts.push_back(returns ? Outline::loop(std::move(points)) : Outline{std::move(points)});
    }
    if (parts.size() == 1 || passes == 1) return parts;

    std::vector<Outline> pieces;
    for (const Outline& part : parts) std::ranges::move(untangled(part, passes - 1), std::back_inserter(pieces));
    return pieces;
}

}  // namespace kel::dv
