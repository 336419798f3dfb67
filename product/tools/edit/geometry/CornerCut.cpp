/*
 * Replaces the corner between two clicked segments with a shape, or returns the message key that
 * says why it can't. The clicks are first turned into two sides that start in the corner, then the
 * places where the shape meets those sides are found, and last the shape's points are joined to
 * what stays of the path or paths. Until that last step places are parameters of the sides' own
 * curves, which grow away from the corner; CornerSide::place turns them into places on the
 * outline. refusalOfSizes is a separate step that cutCorner does not call.
 */
#include "product/tools/edit/geometry/CornerCut.h"

#include "framework/host/values/DraftingGeometry.h"
#include "product/tools/edit/geometry/FilletSearch.h"

#include <cmath>
#include <utility>

namespace kel::dv {

using plugin::Angle;
using plugin::ArtboardPoint;
using plugin::Bezier;
using plugin::PathPlace;
using plugin::reversed;
using namespace cornerRefusal;

namespace {

/// The angle between the chords of two curves, from 0 to π.
Angle angleBetween(const Bezier& a, const Bezier& b) {
    return (a.startPoint() ^ a.endPoint()).delta(b.startPoint() ^ b.endPoint());
}

// The chord angle gives the sides' directions only for straight segments, so curved ones are ruled
// out first.
bool areStraightAtRightAngle(const SideClick& first, const SideClick& second) {
    return !first.curved() && !second.curved() &&
           angleBetween(first.curve(), second.curve()).equalWithinTol(Angle::Pi() / 2, Angle(0.01));
}

/// Where the shape meets the sides, as parameters of their curves.
struct Cuts {
    // While this is null, both parameters below are valid.
    const char* refusal = nullptr;
    double first = 0, second = 0;
};

// When both distances are too long for their sides, the first one is reported.
Cuts cutsAt(const CornerSides& sides, double firstDistance, double secondDistance) {
    const auto first = sides.first.tAt(firstDistance), second = sides.second.tAt(secondDistance);
    if (!first) return {firstTooBig};
    if (!second) return {secondTooBig};
    return {nullptr, *first, *second};
}

// With a curved side, distances are measured along the curve and a fillet has to be searched for.
// Between straight sides a fillet touches both at radius / tan(opening / 2): a radius of 10 gives
// 10 at a right angle and about 17.3 at 60 degrees.
Cuts findCuts(const CornerSides& sides, const CornerShape& shape) {
    const Bezier first = sides.first.curve(), second = sides.second.curve();
    const bool isFillet = shape.type == CornerType::Fillet;
    if (sides.first.curved() || sides.second.curved()) {
        if (!isFillet) return cutsAt(sides, shape.first, shape.second);
        const auto touching = fitFillet(first, second, shape.first);
        return touching ? Cuts{nullptr, touching->first, touching->second} : Cuts{radiusFitsNowhere};
    }
    const Angle opening = angleBetween(first, second);
    // Sides in line with each other or folded back have no corner, and an opening of zero would
    // make the division below fail.
    if (opening.sin(1e-7) == 0) return {noCorner};
    if (!isFillet) return cutsAt(sides, shape.first, shape.second);
    const double distance = shape.first / (opening / 2).tan();
    return cutsAt(sides, distance, distance);
}

// The side's curve leaves the corner, so the length of -1 turns its tangent towards the corner, as
// End::inwards requires.
CornerShape::End endOn(const CornerSide& side, double t) {
    const Bezier curve = side.curve();
    return {curve.cubic().at(t), ArtboardPoint::LengthAngle(-1, curve.tangentAngle(t))};
}

/// What stays of a side's path, from the cut to the end beyond the click.
SegPoints armFrom(const CornerSide& side, const PathPlace& cut) {
    // Either way the arm starts at the cut, so a side that runs against its path has to be
    // reversed.
    const Outline& path = side.path();
    return side.forwards() ? path.between(cut, path.end()) : reversed(path.between({}, cut));
}

// Only the first arm is reversed, so that it leads up to the shape while the second leads away
// from it.
Outline joined(const CornerSides& sides, const PathPlace& first, const PathPlace& second, const SegPoints& shape) {
    SegPoints points = reversed(armFrom(sides.first, first));
    continueWith(points, shape);
    continueWith(points, armFrom(sides.second, second));
    return {std::move(points), false};
}

/// Puts the shape into the path, from where the path arrives at it to where the path leaves it. The path keeps its
/// direction.
Outline reshaped(const Outline& path, const PathPlace& arrives, const PathPlace& leaves, const SegPoints& shape) {
    // If the path leaves the shape at an earlier place than it arrives, the stretch between the
    // two closes into a ring with the shape. Arriving at {3, 0.2} and leaving at {1, 0.6} keeps
    // only what lies from {1, 0.6} to {3, 0.2}.
    const bool keepsLoop = leaves < arrives;
    SegPoints points = path.between(keepsLoop ? leaves : PathPlace(), arrives);
    continueWith(points, shape);
    if (!keepsLoop) continueWith(points, path.between(leaves, path.end()));
    return keepsLoop || path.closed ? Outline::loop(std::move(points)) : Outline{std::move(points), false};
}

CornerCut cutBetween(const CornerSides& sides, const CornerShape& shape) {
    const Cuts cuts = findCuts(sides, shape);
    if (cuts.refusal) return {cuts.refusal};
    const SegPoints points = shape.points(endOn(sides.first, cuts.first), endOn(sides.second, cuts.second));
    const PathPlace first = sides.first.place(cuts.first), second = sides.second.place(cuts.second);
    const Outline& path = sides.first.path();
    if (&path != &sides.second.path()) return {nullptr, joined(sides, first, second, points)};
    // The path arrives along the side that runs backwards and leaves along the one that runs
    // forwards. If the first side is the forward one, the places swap and the shape is reversed.
    if (sides.second.forwards()) return {nullptr, reshaped(path, first, second, points)};
    return {nullptr, reshaped(path, second, first, reversed(points))};
}

CornerCut cutOnOnePath(const SideClick& first, const SideClick& second, const CornerShape& shape) {
    const auto sides = CornerSides::onOnePath(first, second);
    if (!sides) return {segmentsApart};
    // At a self-crossing, one side leads into the loop and the other out of it exactly when both
    // run the same way along the path.
    if (sides->first.forwards() == sides->second.forwards()) return {insideAndOutsideOfLoop};
    if (shape.isProfile() && !areStraightAtRightAngle(first, second)) return {noRightAngle};
    return cutBetween(*sides, shape);
}

CornerCut cutTwoPaths(const SideClick& first, const SideClick& second, const CornerShape& shape) {
    // Each arm runs on to an end of its path, which a closed path does not have.
    if (first.path.closed || second.path.closed) return {noCorner};
    if (shape.isProfile() && !areStraightAtRightAngle(first, second)) return {noRightAngle};
    const auto sides = CornerSides::ofTwoPaths(first, second);
    if (!sides) return {first.curved() || second.curved() ? pathsApart : noCorner};
    return cutBetween(*sides, shape);
}

}  // namespace

const char* refusalOfSizes(const CornerShape& shape) {
    // The negated comparison also refuses a size that is not a number.
    if (!(shape.first >= CornerShape::smallestSize))
        return shape.type == CornerType::Fillet ? radiusTooSmall : firstTooSmall;
    if (!(shape.second >= CornerShape::smallestSize)) return secondTooSmall;
    // The profile takes all its notches off both sizes. Two notches of 4 need 8 on each side, so
    // sizes of 10 and 7 are refused, while 8 and 8 pass and leave no arc.
    const double notches = shape.notchCount() == 2 ? 2 * shape.notch : shape.notch;
    return notches <= shape.first && notches <= shape.second ? nullptr : notchTooBig;
}

CornerCut cutCorner(const SideClick& first, const SideClick& second, const CornerShape& shape) {
    // The steps after this read the segments by index without checking it again.
    if (first.segment >= first.path.segmentCount() || second.segment >= second.path.segmentCount()) return {noCorner};
    // The outlines are compared by address, so equal copies count as two paths.
    return &first.path == &second.path ? cutOnOnePath(first, second, shape) : cutTwoPaths(first, second, shape);
}

}  // namespace kel::dv
