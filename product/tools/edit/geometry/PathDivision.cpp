/*
 * Measures a path once, then turns a count or an increment into places along it, from which it
 * builds cut pieces, a rejoined path or marks. Both requests come down to a first distance and a
 * step, which are walked segment by segment. The places found are shared state: the results are
 * built from them, so a division has to be asked for first.
 */
#include "product/tools/edit/geometry/PathDivision.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

namespace kel::dv {

using plugin::PathPlace;
using plugin::PathSegPoint;

namespace {

/// Lengths that differ by less are the same: a division point this close to an anchor is that anchor.
constexpr double sameLength = 0.002;
/// The host counts the points of a path in 16 bits.
constexpr std::size_t mostPoints = std::numeric_limits<short>::max();

}  // namespace

PathDivision::PathDivision(Outline path) : path_(std::move(path)) {
    for (std::size_t i = 0; i < path_.segmentCount(); ++i) length_ += lengths_.emplace_back(path_.curve(i)).length();
}

PathDivision::Result PathDivision::intoSections(long long count) {
    if (count < 1) return Result::nothingToDo;
    const double section = length_ / static_cast<double>(count);
    return divide(section, section);
}

PathDivision::Result PathDivision::byIncrement(double increment, DivisionStartStyle start) {
    // The negated comparison also refuses a NaN.
    if (!(increment >= sameLength) || std::isinf(increment)) return Result::nothingToDo;
    // The tolerance keeps a count of increments whole when rounding leaves the path a hair short.
    // With a length of 100 and an increment of 30 the rest is 10. Points then lie at 30, 60, 90
    // from the beginning, at 10, 40, 70, 100 from the end, and at 5, 35, 65, 95 from the middle.
    const double rest = length_ - std::floor((length_ + sameLength) / increment) * increment;
    const double first = start == DivisionStartStyle::beginning ? 0
                         : start == DivisionStartStyle::end     ? rest
                                                                : rest / 2;
    return divide(first < sameLength ? increment : first, increment);
}

PathDivision::Result PathDivision::divide(double first, double step) {
    places_.clear();
    if (!(length_ > 0)) return Result::nothingToDo;
    if (!(length_ / step <= mostPoints)) return Result::tooManyPoints;
    double walked = 0, count = 0;
    for (std::size_t segment = 0; segment < lengths_.size(); ++segment) {
        const double reached = walked + lengths_[segment].length();
        // Working out each distance from count keeps rounding errors from adding up. The margin
        // gives a point just past the segment's end to this segment; half a step caps it, so that
        // tiny steps gain no extra point.
        for (; first + count * step < reached + std::min(sameLength, step / 2); ++count)
            addPlace(segment, first + count * step - walked);
        walked = reached;
    }
    // A place whose t is 0 is an anchor that the path already has.
    const auto added = std::ranges::count_if(places_, [](const PathPlace& place) { return place.t > 0; });
    return path_.points.size() + static_cast<std::size_t>(added) > mostPoints ? Result::tooManyPoints : Result::divided;
}

void PathDivision::addPlace(std::size_t segment, double distance) {
    const LengthTable& lengths = lengths_[segment];
    const bool atEnd = distance > lengths.length() - sameLength;
    const PathPlace place = atEnd ? PathPlace{segment + 1, 0} : PathPlace{segment, lengths.tAt(distance)};
    // Tiny steps can snap to the same anchor twice, so a place must lie beyond the last one.
    if (place > (places_.empty() ? PathPlace() : places_.back())) places_.push_back(place);
}

std::vector<Outline> PathDivision::pieces() const {
    std::vector<Outline> pieces;
    PathPlace from;
    for (const PathPlace& to : places_) {
        pieces.push_back({path_.between(from, to), false});
        from = to;
    }
    if (from < path_.end()) pieces.push_back({path_.between(from, path_.end()), false});
    return pieces;
}

Outline PathDivision::whole() const {
    SegPoints points;
    for (const Outline& piece : pieces()) continueWith(points, piece.points);
    return path_.closed ? Outline::loop(std::move(points)) : Outline{std::move(points), false};
}

std::vector<PathDivision::Mark> PathDivision::marks() const {
    const std::vector<Outline> all = pieces();
    std::vector<Mark> marks;
    for (std::size_t i = 0; i < places_.size(); ++i) {
        if (!path_.closed && places_[i] == path_.end()) break;
        const SegPoints& before = all[i].points;
        // Piece i ends at place i, where the next begins. The modulo leads from the last piece of
        // a closed path to its first.
        const PathSegPoint &arrival = before.back(), &departure = all[(i + 1) % all.size()].points.front();
        const bool hasHandles = !arrival.in.closeTo(departure.out, sameLength);
        marks.push_back({arrival.anchor,
                         hasHandles ? arrival.in ^ departure.out : before[before.size() - 2].anchor ^ arrival.anchor});
    }
    return marks;
}

}  // namespace kel::dv
