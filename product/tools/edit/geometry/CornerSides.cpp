/*
 * Finds the corner that two clicks mean and the side that leads from it towards each click. The
 * places where the segments meet are collected first, the one nearest to a reference point is
 * chosen, and its place on each path becomes a CornerSide. A side keeps only a pointer to its
 * outline, a segment, the corner's parameter and a direction, so the outline has to outlive it.
 * Its curve is derived from these on each call, and tAt and place convert distances to parameters
 * of that curve and those to places on the path.
 */
#include "product/tools/edit/geometry/CornerSides.h"

#include "framework/host/values/DraftingGeometry.h"
#include "product/tools/edit/geometry/LengthTable.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::Bezier;
using plugin::PathPlace;

namespace {

/// A place this close to an anchor counts as the anchor.
constexpr double atAnchor = 0.005;
/// A segment that ends this close to another one still meets it.
constexpr double reach = 0.5;

/// Where two segments meet.
struct Meeting {
    ArtboardPoint point;
    PathPlace first, second;
};
using Meetings = std::vector<Meeting>;

/// A segment of an outline.
struct Segment {
    Segment(const Outline& path, std::size_t index) : path(path), index(index), curve(path.curve(index)) {}

    const Outline& path;
    std::size_t index;
    Bezier curve;
};

// Solves for the shares s and t of the two segments at which their lines cross. For (0,0) to
// (10,0) and (4,-2) to (4,6), s is 32 / 80 = 0.4 and t is 20 / 80 = 0.25, which is the point
// (4,0).
void addLineMeeting(const Segment& a, const Segment& b, Meetings& meetings) {
    const ArtboardPoint &start = a.curve.startPoint(), between = b.curve.startPoint() - start;
    const ArtboardPoint u = a.curve.endPoint() - start, v = b.curve.endPoint() - b.curve.startPoint();
    const double turn = cross(u, v), s = cross(between, v) / turn, t = cross(between, u) / turn;
    const auto isOn = [](const ArtboardPoint& way, double share) {
        // This turns the reach into a share of the segment's length: a length of 10 allows shares
        // from -0.05 to 1.05. The meeting may therefore lie slightly outside 0 to 1.
        const double slack = std::max(0.001, reach / (way | ArtboardPoint()));
        return utils::inRange(share, -slack, 1 + slack);
    };
    // Parallel segments have a turn of zero and shares that mean nothing, so the turn is tested
    // first.
    if (turn != 0 && isOn(u, s) && isOn(v, t)) meetings.push_back({start + u * s, {a.index, s}, {b.index, t}});
}

void addCurveMeetings(const Segment& a, const Segment& b, Meetings& meetings) {
    if (!plugin::Hull(a.curve).meets(plugin::Hull(b.curve), reach)) return;
    // Each candidate is projected onto both curves and kept only if the two projections are within
    // reach of each other. The same spot may be added twice, which does no harm as only the
    // nearest meeting is used.
    const auto addIfOnBoth = [&, first = a.curve.cubic(), second = b.curve.cubic()](const ArtboardPoint& point) {
        const double s = first.nearestT(point), t = second.nearestT(point);
        if ((first.at(s) | second.at(t)) <= reach) meetings.push_back({point, {a.index, s}, {b.index, t}});
    };
    std::vector<plugin::CurveCrossing> crossings;
    findCrossings(a.curve, b.curve, crossings);
    for (const plugin::CurveCrossing& crossing : crossings) addIfOnBoth(crossing.point);
    // The free end of an open path may stop just short of the other curve, where there is no
    // crossing to find.
    for (const Segment* segment : {&a, &b}) {
        if (segment->path.closed) continue;
        if (segment->index == 0) addIfOnBoth(segment->curve.startPoint());
        if (segment->index + 1 == segment->path.segmentCount()) addIfOnBoth(segment->curve.endPoint());
    }
}

void addMeetings(const Segment& a, const Segment& b, Meetings& meetings) {
    (a.path.curved(a.index) || b.path.curved(b.index) ? addCurveMeetings : addLineMeeting)(a, b, meetings);
}

/// The side that leads from a place of the clicked path towards the click.
CornerSide sideTowards(const SideClick& click, const PathPlace& corner) {
    const Bezier curve = click.path.curve(corner.index);
    const ArtboardPoint point = curve.cubic().at(corner.t);
    const bool atStart = corner.t <= 0 || point.closeTo(curve.startPoint(), atAnchor);
    const bool atEnd = corner.t >= 1 || point.closeTo(curve.endPoint(), atAnchor);
    // The corner may lie on another segment than the click. If it sits on the anchor between them,
    // the side begins on the next segment, as nothing would remain of this one: a corner at {2, 1}
    // with a click on segment 4 gives segment 3 from 0.
    if (click.segment > corner.index && atEnd) return {click.path, corner.index + 1, 0, true};
    if (click.segment < corner.index && atStart) return {click.path, corner.index - 1, 1, false};
    if (click.segment != corner.index) return {click.path, corner.index, corner.t, click.segment > corner.index};

    // A click on the corner itself points along its segment.
    const bool pointsOn = click.point.closeTo(point, atAnchor) || curve.cubic().nearestT(click.point) > corner.t;
    // At an end of the segment only one direction has any length, so it wins over where the click
    // lies.
    return {click.path, corner.index, corner.t, atStart || (pointsOn && !atEnd)};
}

std::optional<CornerSides> sidesNearest(const ArtboardPoint& point, const Meetings& meetings, const SideClick& first,
                                        const SideClick& second) {
    const auto nearest =
        std::ranges::min_element(meetings, {}, [&](const Meeting& meeting) { return meeting.point | point; });
    // There is no corner when nothing meets.
    if (nearest == meetings.end()) return {};
    return CornerSides{sideTowards(first, nearest->first), sideTowards(second, nearest->second)};
}

}  // namespace

std::optional<double> CornerSide::tAt(double distance) const {
    const LengthTable lengths(curve());
    // A distance may exceed the side by the anchor tolerance and then gives t = 1. On a side of
    // length 10, 10.003 passes and 10.01 does not.
    if (!(distance <= lengths.length() + atAnchor)) return {};
    return lengths.tAt(distance);
}

PathPlace CornerSide::place(double t) const {
    const Bezier side = curve();
    // The lower limit on t keeps a place near the start of a very short side from being taken for
    // its end.
    if (t > 0.5 && side.cubic().at(t).closeTo(side.endPoint(), atAnchor)) t = 1;
    // With the corner at 0.4, a t of 0.25 is 0.55 on a forward side and 0.3 on a backward one.
    const double onSegment = std::lerp(cornerT_, forwards_ ? 1 : 0, t);
    // The end of a segment is written as the start of the next, so that it yields the path's own
    // anchor. A corner slightly before the segment can give a negative value, hence the lower
    // bound.
    return onSegment >= 1 ? PathPlace{segment_ + 1, 0} : PathPlace{segment_, std::max(onSegment, 0.0)};
}

std::optional<CornerSides> CornerSides::onOnePath(const SideClick& first, const SideClick& second) {
    if (first.segment == second.segment) return {};
    const Outline& path = first.path;
    const auto follows = [&](const SideClick& later, const SideClick& earlier) {
        // The remainder lets the last segment of a closed path be followed by segment 0.
        return (earlier.segment + 1) % path.points.size() == later.segment;
    };
    // In a closed path of two segments, each follows the other, so there are two corners.
    Meetings meetings;
    if (follows(second, first))
        meetings.push_back({path.points[second.segment].anchor, {first.segment, 1}, {second.segment, 0}});
    if (follows(first, second))
        meetings.push_back({path.points[first.segment].anchor, {first.segment, 0}, {second.segment, 1}});
    // Crossings are looked for only when the segments share no anchor.
    if (meetings.empty()) addMeetings({path, first.segment}, {path, second.segment}, meetings);
    // The midpoint of the clicks decides between several corners.
    return sidesNearest((first.point + second.point) / 2, meetings, first, second);
}

std::optional<CornerSides> CornerSides::ofTwoPaths(const SideClick& first, const SideClick& second) {
    Meetings meetings;
    if (first.curved() || second.curved()) {
        // Once a curve is clicked, the corner may lie on any pair of segments, and sideTowards
        // then leads from there towards the clicks.
        for (std::size_t i = 0; i < first.path.segmentCount(); ++i)
            for (std::size_t j = 0; j < second.path.segmentCount(); ++j)
                addMeetings({first.path, i}, {second.path, j}, meetings);
    } else {
        addMeetings({first.path, first.segment}, {second.path, second.segment}, meetings);
    }
    return sidesNearest(first.point, meetings, first, second);
}

}  // namespace kel::dv
