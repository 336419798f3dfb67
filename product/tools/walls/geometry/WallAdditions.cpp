/*
 * Turns a drag into a new wall or into an addition to an existing one. addToWall moves the drag to
 * the pressed place, then lets branch grow a run out of a face, or hands the drag to extend, which
 * moves the end cap or goes on to bend. Bends and branches are built on a copy of the wall, whose
 * record is renumbered to match its new corners, and isSoundRun decides whether that copy becomes
 * the edit. A refused drag still returns a direction and a length, with an empty edit.
 */
#include "product/tools/walls/geometry/WallAdditions.h"

#include "framework/host/values/DraftingGeometry.h"
#include "product/tools/pieces/Line.h"
#include "product/tools/walls/geometry/WallConstraints.h"
#include "product/tools/walls/geometry/WallMoves.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace kel::dv {

using plugin::Angle;
using plugin::ArtboardPoint;

namespace {

constexpr double shortestRun = 0.1;
/// A run that turns by less than this, in radians, goes straight on.
constexpr double leastBend = 0.05;
/// The smallest angle between a branch and its face, in radians.
constexpr double leastBranchAngle = 0.087;

// The number of anchors has to fit a short. With 16 bits, a wall of 32763 anchors can still take
// the four of a branch, and one of 32764 cannot.
bool hasRoomFor(const WallOutline& wall, int anchors) {
    return wall.size() + anchors <= std::numeric_limits<short>::max();
}

bool leads(const WallOutline& wall, int segment, const Angle& direction) {
    return keepsDirection(ArtboardPoint::LengthAngle(1, direction), wall.way(segment));
}

/// Whether the faces on both sides of the run that ends at a cap lead there and back, and the segments before and
/// behind them have kept their directions. If not, the outline crosses itself where the run begins.
bool isSoundRun(const WallOutline& wall, int endCap, const Angle& run, const Angle& before, const Angle& behind) {
    return leads(wall, endCap - 2, before) && leads(wall, endCap - 1, run) &&
           leads(wall, endCap + 1, run + Angle::Pi()) && leads(wall, endCap + 2, behind) && !wall.isTangled();
}

double roundedLength(const WallDrag& drag, double length) {
    return drag.rounded ? draw::wallConstrainLength(length, drag.scale) : length;
}

void roundLength(WallDrag& drag) { drag.to = drag.from.move(roundedLength(drag, drag.length()), drag.direction()); }

void constrainDirection(WallDrag& drag) {
    if (drag.constrained) drag.to = atNearest45(drag.from, drag.to);
}

/// With Shift, the angle with the axis keeps to multiples of 45°.
Angle directionFrom(const Angle& axis, const WallDrag& drag) {
    // With the axis at 30° and the drag at 80°, the difference of 50° becomes 45° and the run goes
    // at 75°.
    return drag.constrained ? axis + (drag.direction() - axis).nearest45() : drag.direction();
}

// Bends

/// The line that the drag measures, and how far it lies from the face that leads to the new end cap.
struct DatumLine {
    ArtboardPoint start;
    double inset;
};

DatumLine datumLine(const WallOutline& wall, int endCap, const WallDrag& drag) {
    if (drag.datum == WallDatum::middle) return {drag.from, drag.thickness / 2};
    const ArtboardPoint run = ArtboardPoint::LengthAngle(10, wall.runDirection(endCap));
    const auto side = [&](const ArtboardPoint& point) { return draw::whichSideOfBezier(run, drag.from, point); };
    const bool turnsToFirstCorner = side(drag.to) == side(wall.anchor(endCap));
    // A turn towards the first corner makes it the inner one, and a turn away makes it the outer
    // one. If it is the datum, the first face lies on the datum line itself; if the second corner
    // is, the first face lies a whole thickness from it.
    if (turnsToFirstCorner == (drag.datum == WallDatum::inside)) return {wall.anchor(endCap), 0};
    return {wall.anchor(endCap + 1), drag.thickness};
}

WallChange withBend(const WallOutline& wall, int endCap, const ArtboardPoint (&corners)[4]) {
    WallChange change{wall};
    WallOutline& bent = change.outline;
    bent.setCorner(endCap, corners[0]);
    bent.setCorner(endCap + 1, corners[3]);
    bent.record.deleteWallPair(endCap, wall.wrapped(endCap + 1));
    bent.insertCorners(endCap, {corners[1], corners[2]});
    bent.record.insertPair(endCap + 1, endCap + 2, bent.record.endCapArray(), 2);
    bent.record.addWallFaceArray({bent.pair(endCap), bent.pair(endCap + 2)});
    // In a wall of four anchors with the cap at 1, segments 0, 1, 2 and 3 become 0, 2, 4 and 5.
    // The new faces are 1 and 3.
    for (int old = 0; old < wall.size(); ++old)
        change.newIndices.push_back(old < endCap ? old : old == endCap ? old + 1 : old + 2);
    return change;
}

WallAddition bend(const WallOutline& wall, int endCap, const WallDrag& drag, const Angle& direction) {
    const DatumLine datum = datumLine(wall, endCap, drag);
    const double length = roundedLength(drag, datum.start | plugin::triangulate(datum.start, drag.to, direction));
    const ArtboardPoint end = datum.start.move(length, direction);
    const Angle outwards = direction + wall.turnOutwards(), oldRun = wall.runDirection(endCap);
    const ArtboardPoint first = end.move(datum.inset, outwards), second = first.move(-drag.thickness, outwards);
    // Each old face is lengthened or cut back to where it meets its new one. The lines are never
    // close to parallel, because extend keeps directions within 0.05 radians of the old run away
    // from here.
    const auto firstMitre = crossing(wall.anchor(endCap), oldRun, first, direction);
    const auto secondMitre = crossing(wall.anchor(endCap + 1), oldRun, second, direction);

    WallAddition addition{{}, direction, length};
    if ((!drag.typed && length < shortestRun) || !firstMitre || !secondMitre || !hasRoomFor(wall, 2)) return addition;
    WallChange change = withBend(wall, endCap, {*firstMitre, first, second, *secondMitre});
    if (isSoundRun(change.outline, endCap + 1, direction, oldRun, wall.direction(endCap + 1)))
        addition.edit = std::move(change);
    return addition;
}

// Extensions

/// A typed length is measured along the face that is the datum. At a bend that face is shorter or longer than the
/// centre line.
double datumAllowance(const WallDrag& drag, const Angle& run) {
    // In the new direction the inner corner lies this far ahead of the middle of the cap, and the
    // outer one as far behind. For a thickness of 20 and a right-angled turn that is 10, so a
    // typed 100 reaches 110 from the middle for the inside and 90 for the outside.
    const double allowance = std::abs(drag.thickness / 2 * (drag.direction() - run).sin());
    return drag.datum == WallDatum::inside ? allowance : drag.datum == WallDatum::outside ? -allowance : 0;
}

bool goesStraight(const WallOutline& wall, int endCap, const WallDrag& drag, const Angle& direction) {
    const Angle run = wall.runDirection(endCap);
    // The sine is also small for a drag straight back into the wall, which moveEndCap then takes
    // as shortening.
    if (std::abs((direction - run).sin()) < std::sin(leastBend)) return true;
    const auto sideOfFace = [&](int anchor) {
        return draw::whichSideOfBezierWithinTol(ArtboardPoint::LengthAngle(10, run), wall.anchor(anchor), drag.to, 0.5);
    };
    // While the end lies between the lines of the two faces, it has not passed the inner one, from
    // which an inside datum would measure.
    return drag.datum == WallDatum::inside && sideOfFace(endCap) != sideOfFace(endCap + 1);
}

/// The drag starts in the middle of the end cap.
WallAddition extend(const WallOutline& wall, int endCap, WallDrag drag) {
    const Angle run = wall.runDirection(endCap);
    // This is taken before the allowance is added, so a typed length is reported as it was typed.
    const double length = drag.length();
    if (drag.typed) drag.to = drag.to.move(datumAllowance(drag, run), drag.direction());
    const Angle direction = directionFrom(run, drag);
    if (!goesStraight(wall, endCap, drag, direction)) return bend(wall, endCap, drag, direction);
    return {moveEndCap(wall, endCap, drag.to - drag.from, drag.rounded, drag.scale), direction, length};
}

// Branches

WallChange withBranch(const WallOutline& wall, int face, const std::vector<ArtboardPoint>& corners) {
    WallChange change{wall};
    WallOutline& branched = change.outline;
    WallSegments& record = branched.record;
    branched.insertCorners(face, corners);
    // The corners behind the face move up by four. The old face then runs from face to face + 5,
    // its two pieces are face and face + 4, and the cap of the branch is face + 2.
    record.incrementWallPairs(face + 1, face + 1, 4);
    WallSegments::addPairs(face + 2, face + 3, record.endCapArray());
    record.insertWallFaceArray({face, branched.wrapped(face + 5)}, {branched.pair(face), branched.pair(face + 4)},
                               true);
    record.addWallFaceArray({branched.pair(face + 1), branched.pair(face + 3)});
    return change;
}

WallAddition branch(const WallOutline& wall, int face, WallDrag drag) {
    const double length = drag.length();
    const Angle along = wall.direction(face), outwards = wall.turnOutwards();
    // `constrainWallAngle` expects the outside of the wall to the left of the face.
    const bool mirrored = outwards.asRadians() < 0;
    const ArtboardPoint &left = wall.anchor(mirrored ? face + 1 : face),
                        &right = wall.anchor(mirrored ? face : face + 1);
    const bool leadsOut = (drag.to - drag.from).dotProduct(ArtboardPoint::LengthAngle(1, along + outwards)) > 0;
    // A typed direction counts only if it leads out of the wall. Otherwise constrainWallAngle
    // finds one, and may move drag.to as well.
    const Angle wanted = drag.typed && leadsOut
                             ? directionFrom(along, drag)
                             : Angle(draw::constrainWallAngle(drag.from, drag.direction().asRadians(), left, right,
                                                              drag.constrained, drag.to));
    // The slope stays between about 5° and 175°, which keeps its sine, the divisor below, away
    // from zero.
    const Angle slope(std::clamp(wanted.delta(left ^ right).asRadians(), leastBranchAngle,
                                 Angle::Pi().asRadians() - leastBranchAngle));
    const Angle direction = (left ^ right) + slope;

    // A slanted branch takes up more of the face: with a thickness of 20 and a slope of 30°, its
    // foot reaches 10 / 0.5 = 20 to either side.
    const double half = drag.thickness / 2, onFace = half / slope.sin();
    const ArtboardPoint end = drag.from.move(drag.length(), direction);
    WallAddition addition{{}, direction, length};
    if (!hasRoomFor(wall, 4)) return addition;
    WallChange change = withBranch(wall, face,
                                   {drag.from.move(-onFace, along), end.move(half, direction + outwards),
                                    end.move(half, direction - outwards), drag.from.move(onFace, along)});
    // A foot that reaches past a corner turns a piece of the face round, and then the edit stays
    // empty.
    if (isSoundRun(change.outline, face + 2, direction, along, along)) addition.edit = std::move(change);
    return addition;
}

}  // namespace

WallDrag centreLine(WallDrag drag) {
    roundLength(drag);
    constrainDirection(drag);
    return drag;
}

WallAddition addToWall(const WallOutline& wall, int segment, WallDrag drag, const ArtboardPoint& place) {
    drag.startAt(place);
    roundLength(drag);
    const WallAddition unchanged{{}, drag.direction(), drag.length()};
    if (drag.length() == 0) return unchanged;

    const auto isNear = [&](int anchor) { return wall.anchor(anchor).closeTo(place, drag.thickness); };
    const bool onFace = !wall.isEndCap(segment);
    if (onFace && !isNear(segment) && !isNear(segment + 1)) return branch(wall, segment, drag);
    // If both corners are near, the one at the start of the face counts.
    const int endCap = onFace ? wall.wrapped(isNear(segment) ? segment - 1 : segment + 1) : segment;
    if (!wall.isEndCap(endCap)) return unchanged;

    drag.startAt(wall.middle(endCap));
    // The start has moved to the middle of the cap but the end has stayed, so direction and length
    // have changed and are constrained anew. A typed drag has moved as a whole and keeps both.
    if (onFace && !drag.typed) {
        constrainDirection(drag);
        roundLength(drag);
    }
    return extend(wall, endCap, drag);
}

}  // namespace kel::dv
