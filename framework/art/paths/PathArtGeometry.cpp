// Measures along a path, and what shape it is.

#include "framework/art/paths/Circles.h"
#include "framework/art/paths/CurveWinding.h"
#include "framework/art/paths/PathArt.h"

#include <algorithm>
#include <numeric>
#include <utility>

namespace kel::plugin {

using utils::checkRange;

namespace {

// Splitting at t gives a curve that covers just the way from the start to t, so its whole length
// is the length wanted.
double partialLength(const Bezier& segment, double t) {
    Bezier upToT, rest;
    segment.divide(t, upToT, rest);
    return upToT.length();
}

// Adds up the segments from `from` up to but not including `to`. Both bounds are cut to the list,
// so -1 to 2 adds segments 0 and 1.
double summedLength(const std::vector<Bezier>& segments, int from, int to) {
    double sum = 0;
    for (int i = std::max(from, 0); i < std::min(to, static_cast<int>(segments.size())); ++i)
        sum += segments[static_cast<std::size_t>(i)].length();
    return sum;
}

/// By the even-odd rule.
bool isAmid(const std::vector<Bezier>& outline, const ArtboardPoint& point) {
    // A whole crossing counts as two halves. Six halves are three crossings, an odd number, so the
    // point is inside. With -2 the remainder is -1, which is why the result is compared with 0 and
    // not with 1.
    int halves = 0;
    for (const Bezier& segment : outline) halves += halfCrossingsLeftOf(point, segment);
    // An outline that turns about the point the other way round counts down.
    return halves / 2 % 2 != 0;
}

}  // namespace

double PathArt::sublength(short a, short b) const {
    return a == b ? 0 : summedLength(beziers(), std::min(a, b), std::max(a, b));
}

// Takes the whole segments from the first place's index up to the second's, drops what lies before
// the first place and adds what lies before the second. From (1, 0.25) to (3, 0.5) that is
// segments 1 and 2, less the part of 1 up to 0.25, plus the part of 3 up to 0.5. On a single
// segment the sum is 0 and the two parts are subtracted.
double PathArt::sublength(short seg1, double t1, short seg2, double t2) const {
    const std::vector<Bezier> segments = beziers();
    if (segments.empty()) return 0;
    std::pair start(seg1, t1), end(seg2, t2);
    // Pairs compare by index first and then by t, so the places may be given in either order.
    if (end < start) std::swap(start, end);
    const int last = static_cast<int>(segments.size()) - 1;
    const int from = checkRange<int>(start.first, 0, last), to = checkRange<int>(end.first, 0, last);
    return summedLength(segments, from, to) - partialLength(segments[static_cast<std::size_t>(from)], start.second) +
           partialLength(segments[static_cast<std::size_t>(to)], end.second);
}

double PathArt::tAtLength(short seg, double length) const {
    const std::optional<Bezier> segment = bezier(seg);
    return segment ? segment->tAtLength(length) : 0;
}

ArtboardPoint PathArt::midPoint() const {
    ArtboardPoint first, last;
    endPoints(first, last);
    if (!hasLength()) return first;
    if (isStraight()) return (first + last) / 2;

    const std::vector<Bezier> segments = beziers();
    if (segments.empty()) return first;
    std::vector<double> lengths;
    for (const Bezier& segment : segments) lengths.push_back(segment.length());
    // Half the total is used up segment by segment. With lengths 10, 30 and 20 the half is 30;
    // after the first segment 20 is left, so the middle lies 20 along the second. The loop stops
    // at the last segment, so rounding cannot lead past the list.
    double rest = std::accumulate(lengths.begin(), lengths.end(), 0.0) / 2;
    std::size_t i = 0;
    while (i + 1 < segments.size() && rest > lengths[i]) rest -= lengths[i++];
    return segments[i].evaluate(segments[i].tAtLength(rest));
}

bool PathArt::isRectangular() const {
    const std::vector<PathSegPoint> points = segPoints();
    if (points.size() != 4) return false;
    // Neighbouring anchors must share one coordinate, in turn `first` and `second`. (0,0), (0,5),
    // (8,5), (8,0) share x, y, x, y. A rectangle that is turned against the axes does not pass.
    const auto turnsAtRightAngles = [&](double ArtboardPoint::*first, double ArtboardPoint::*second) {
        for (std::size_t i = 0; i < 4; ++i) {
            const auto along = i % 2 == 0 ? first : second;
            if (!utils::equalWithinTol(points[i].anchor.*along, points[(i + 1) % 4].anchor.*along, 1e-5)) return false;
        }
        return true;
    };
    // The first side may be upright or level, so both orders are tried.
    return turnsAtRightAngles(&ArtboardPoint::x, &ArtboardPoint::y) ||
           turnsAtRightAngles(&ArtboardPoint::y, &ArtboardPoint::x);
}

bool PathArt::isCircular() const { return closed() && segPointCount() == 4 && formCircle(beziers()); }

bool PathArt::hasStraightSegs() const {
    const std::vector<PathSegPoint> points = segPoints();
    for (std::size_t i = 1; i < points.size(); ++i)
        if (points[i - 1].curved(points[i])) return false;
    // The loop leaves out the segment from the last point back to the first, which only a closed
    // path has.
    return points.empty() || !closed() || !points.back().curved(points.front());
}

bool PathArt::isStraight() const {
    if (!hasStraightSegs()) return false;
    const std::vector<Bezier> segments = beziers();
    const auto direction = [](const Bezier& segment) { return segment.startPoint() ^ segment.endPoint(); };
    // Without segments this is true and front() is never called, so a lone point counts as
    // straight.
    return std::ranges::all_of(segments, [&](const Bezier& segment) {
        return direction(segment).equalWithinTol(direction(segments.front()), Angle(0.001));
    });
}

bool PathArt::angle(Angle& out) const {
    // Set before the test, so the caller reads a zero angle when the answer is false.
    out = Angle::Zero();
    if (!isStraight()) return false;
    if (const auto first = bezier(0)) out = first->startPoint() ^ first->endPoint();
    return true;
}

bool PathArt::containsPoint(const ArtboardPoint& point) const {
    const std::vector<PathSegPoint> points = segPoints();
    if (points.empty() || !art_->noStrokeBounds().containsPoint(point)) return false;
    if (points.size() == 1) return points.front().anchor.closeTo(point, 1e-6);
    return isAmid(beziers(), point);
}

bool PathArt::paintedAreaContains(const ArtboardPoint& point) const {
    return art_->noStrokeBounds().containsPoint(point) && isAmid(paintedOutline(), point);
}

std::vector<Bezier> PathArt::paintedOutline() const {
    const std::vector<PathSegPoint> points = segPoints();
    if (points.size() < 2) return {};
    const bool isClosed = closed();
    std::vector<Bezier> outline = beziers(points, isClosed);
    const ArtboardPoint &first = points.front().anchor, &last = points.back().anchor;
    // The even-odd count needs a closed outline, so an open path gets a straight line back to its
    // start.
    if (!isClosed) outline.emplace_back(last, last, first, first);
    return outline;
}

}  // namespace kel::plugin
