/*
 * Reads and edits one host path through its handle. The points are what the host stores; segments
 * are worked out from the point count and from whether the path is closed, so the segment methods
 * turn their ranges into point ranges and hand them to the point methods. A failed read comes back
 * as 0, false or an empty list, which looks like a real answer. Methods that would edit on the
 * strength of such an answer therefore hold a `HostWatch` across the reads and stop when it
 * reports a failure.
 */
#include "framework/art/paths/PathArt.h"

#include "framework/host/HostWatch.h"
#include "framework/host/suites/HostSuites.h"

#include <algorithm>
#include <utility>

namespace kel::plugin {

namespace {

using utils::checkRange;

/// One value of a path; 0 when the host fails.
template <auto question, class Value>
Value ask(AIArtHandle path) {
    Value value{};
    // On an error, whatever the host left in `value` is dropped for a plain zero.
    return (host::path()->*question)(path, &value) == error::none ? value : Value{};
}

std::vector<AIPathSegment> toHost(const PathSegPoint* points, short count) {
    std::vector<AIPathSegment> segments;
    // A negative count gives an empty list instead of an end pointer before the start.
    std::transform(points, points + std::max<short>(count, 0), std::back_inserter(segments),
                   [](const PathSegPoint& point) { return point.toAIPathSegment(); });
    return segments;
}

}  // namespace

// The path as a whole

bool PathArt::closed() const { return ask<&AIPathSuite::closed, AIBoolean>(handle()); }
bool PathArt::setClosed(bool closed) { return host::path()->setClosed(handle(), closed) == error::none; }
bool PathArt::isGuide() const { return ask<&AIPathSuite::guide, AIBoolean>(handle()); }
bool PathArt::hasLength() const { return ask<&AIPathSuite::hasLength, AIBoolean>(handle()); }
double PathArt::area() const { return ask<&AIPathSuite::area, double>(handle()); }

AIPathStyle PathArt::style() const {
    AIPathStyle style;
    style.stroke.width = style.stroke.miterLimit = 0;
    host::pathStyle()->style(handle(), &style);
    return style;
}

bool PathArt::setStyle(const AIPathStyle& style) {
    return host::pathStyle()->setStyle(handle(), &style) == error::none;
}

double PathArt::length() const {
    double length = 0;
    host::path()->length(handle(), &length, 0.01f);
    return length;
}

PathArt::WindingOrderType PathArt::windingOrder() const {
    // An area of exactly 0 counts as positive, and so does a failed read.
    return area() < 0 ? WindingOrderType::negative : WindingOrderType::positive;
}

void PathArt::setWindingOrder(WindingOrderType order) {
    const HostWatch watch;
    // The order is read first, so that `failed()` already covers that read. Otherwise a failure
    // would pass for positive and could reverse a path that is fine.
    if (windingOrder() != order && !watch.failed()) reverseSegs();
}

void PathArt::reverseSegs() { host::path()->reverse(handle()); }

// Points

short PathArt::segPointCount() const { return ask<&AIPathSuite::count, std::int16_t>(handle()); }
bool PathArt::setSegPointCount(short count) { return host::path()->setCount(handle(), count) == error::none; }

std::vector<PathSegPoint> PathArt::segPoints() const {
    std::vector<PathSegPoint> points(static_cast<std::size_t>(segPointCount()));
    if (!segPoints(0, static_cast<short>(points.size()), points.data())) points.clear();
    return points;
}

bool PathArt::segPoints(short index, short count, PathSegPoint* out) const {
    const int n = segPointCount();
    if (n <= 0) return false;
    // With 4 points, index 2 and count 5 give points 2 and 3. The caller isn't told that the range
    // was cut, so the rest of `out` keeps its old content.
    index = checkRange<short>(index, 0, n - 1);
    count = checkRange<short>(count, 0, n - index);
    std::vector<AIPathSegment> segments(static_cast<std::size_t>(count));
    if (host::path()->segments(handle(), index, count, segments.data()) != error::none) return false;
    std::ranges::copy(segments, out);
    return true;
}

bool PathArt::setSegPoints(short index, short count, const PathSegPoint* points) {
    return host::path()->setSegments(handle(), index, count, toHost(points, count).data()) == error::none;
}

bool PathArt::setSegPoints(const std::vector<PathSegPoint>& points) {
    // The counts below are shorts; a longer list would be narrowed to a wrong number.
    if (!std::in_range<short>(points.size())) return false;
    const HostWatch watch;
    const std::vector<PathSegPoint> before = segPoints();
    // Without the old points there would be nothing to put back, and the path would pass for
    // empty.
    if (watch.failed()) return false;
    const auto old = static_cast<short>(before.size()), count = static_cast<short>(points.size());
    const short kept = std::min(old, count);
    // Changes the length last. From 5 points to 3, points 0 to 2 are overwritten and the count is
    // then cut; from 3 to 5, the last two are written from index 3 on, which lengthens the path.
    const auto setRest = [&] {
        if (count < old) return setSegPointCount(count);
        return count == old || setSegPoints(old, static_cast<short>(count - old), points.data() + old);
    };
    if ((kept == 0 || setSegPoints(0, kept, points.data())) && setRest()) return true;
    // The points beyond `kept` are still as they were when the cut is refused, so rewriting the
    // overwritten ones is enough.
    if (kept > 0) setSegPoints(0, kept, before.data());
    return false;
}

bool PathArt::insertSegPoints(short index, short count, const PathSegPoint* points) {
    // On an open path the host gets -1 for a whole group at the front: 3 points at index -3 go in
    // at -1.
    if (index == -count && !closed()) index = -1;
    return host::path()->insertSegments(handle(), index, count, toHost(points, count).data()) == error::none;
}

bool PathArt::deleteSegPoints(short index, short count) {
    if (count <= 0) return true;
    const int n = segPointCount();
    if (n <= 0) return false;
    index = checkRange<short>(index, 0, n - 1);
    return host::path()->deleteSegments(handle(), index, checkRange<short>(count, 0, n - index)) == error::none;
}

void PathArt::rotateSegPoints(short k) {
    std::vector<PathSegPoint> points = segPoints();
    const int n = static_cast<int>(points.size());
    if (k == 0 || n == 0) return;
    // The double remainder brings negative numbers into range: for k = -1 and n = 4 it gives 3, so
    // the last point becomes the first.
    std::rotate(points.begin(), points.begin() + ((k % n) + n) % n, points.end());
    setSegPoints(0, static_cast<short>(n), points.data());
}

short PathArt::segPointClosestToPoint(const ArtboardPoint& point) const {
    const std::vector<PathSegPoint> points = segPoints();
    const auto distance = [&](const PathSegPoint& candidate) { return candidate.anchor | point; };
    const auto closest = std::ranges::min_element(points, {}, distance);
    // Of points equally near, the one with the lowest index wins.
    return closest == points.end() ? 0 : static_cast<short>(closest - points.begin());
}

void PathArt::endPoints(ArtboardPoint& first, ArtboardPoint& last) const {
    PathSegPoint ends[2];
    phantomSeg(ends);
    // `phantomSeg` gives the last point before the first, hence the swapped indices.
    first = ends[1].anchor;
    last = ends[0].anchor;
}

short PathArt::segPointSelected(short index) const {
    std::int16_t state = 0;
    host::path()->segmentSelected(handle(), checkRange<short>(index, 0, segPointCount() - 1), &state);
    return state;
}

bool PathArt::allSegPointsSelected() const { return ask<&AIPathSuite::allSegmentsSelected, AIBoolean>(handle()); }

// Segments

short PathArt::segCount() const {
    const int points = segPointCount();
    // Four points make 4 segments when closed and 3 when open. A single point makes 1 when closed,
    // from the point to itself, and 0 when open.
    return static_cast<short>(std::max(closed() ? points : points - 1, 0));
}

void PathArt::setSegCount(short count) {
    const HostWatch watch;
    const bool isClosed = closed();
    // A failed read of `closed()` would look like an open path and set one point too many.
    if (!watch.failed()) setSegPointCount(static_cast<short>(isClosed ? count : count + 1));
}

bool PathArt::segs(short index, short count, PathSegPoint* out) const {
    const int all = segCount();
    if (all == 0) return false;
    const bool isClosed = closed();
    index = checkRange<short>(index, isClosed ? -1 : 0, all - 1);
    count = index < 0 ? 1 : checkRange<short>(count, 1, all - index);
    // On a closed path of 4 points, segments 1 and 2 give points 1 to 3, but segments 2 and 3 give
    // only points 2 and 3, as the end point is point 0. Segment 3 alone goes through `phantomSeg`,
    // which gives points 3 and 0.
    const bool reachesClosing = isClosed && (index < 0 || index + count == all);
    if (reachesClosing && count == 1) return phantomSeg(out);
    return segPoints(index, static_cast<short>(reachesClosing ? count : count + 1), out);
}

void PathArt::setSegs(short index, short count, const PathSegPoint* points) {
    const HostWatch watch;
    const bool whole = closed() && count == segCount();
    // The caller has one point less for a whole closed path.
    if (!watch.failed()) setSegPoints(index, static_cast<short>(whole ? count : count + 1), points);
}

void PathArt::insertSegs(short index, short count, const PathSegPoint* points) {
    insertSegPoints(index, static_cast<short>(count + 1), points);
}

void PathArt::deleteSegs(short index, short count) {
    const HostWatch watch;
    const int all = segCount();
    const bool isClosed = closed();
    if (count <= 0 || all == 0 || watch.failed()) return;
    const int first = checkRange<int>(index, 0, all - 1);
    const int run = checkRange<int>(count, 0, all - first);
    const auto erase = [this](int from, int points) {
        deleteSegPoints(static_cast<short>(from), static_cast<short>(points));
    };
    if (isClosed) {
        // The gap goes where the path closes.
        rotateSegPoints(static_cast<short>(first + run));
        // Opening the path after a failed rotation would drop the wrong segment.
        if (watch.failed() || !setClosed(false)) return;
        // Take 5 points without segments 1 and 2: rotating by 3 gives 3, 4, 0, 1, 2, opening drops
        // the segment from 2 to 3, and erasing index 4 removes point 2. For a single segment,
        // opening is enough and no point goes.
        run == all ? erase(0, all) : erase(all - run + 1, run - 1);
    } else if (first == 0) {
        // Point `run` becomes the new start; a run over the whole path takes its last point too.
        erase(0, run == all ? all + 1 : run);
    } else if (first + run == all) {
        // Point `first` stays as the new end.
        erase(first + 1, run);
    } else if (run == 1) {
        erase(first, 2);
    } else {
        erase(first + 1, run - 1);
    }
}

bool PathArt::segSelected(short index) const {
    const int all = segCount();
    if (all == 0) return false;
    index = checkRange<short>(index, 0, all - 1);
    const int end = index + 1;
    // The closing segment ends at point 0, so the index past the last point wraps.
    return segPointSelected(index) == anchorSelected &&
           segPointSelected(static_cast<short>(end == segPointCount() ? 0 : end)) == anchorSelected;
}

bool PathArt::phantomSeg(PathSegPoint* out) const {
    // `out` needs room for two points. A path of one point gives that point twice.
    return segPoints(static_cast<short>(segPointCount() - 1), 1, out) && segPoints(0, 1, out + 1);
}

std::optional<Bezier> PathArt::bezier(short index) const {
    const int all = segCount();
    if (all == 0) return {};
    PathSegPoint ends[2];
    // Only the upper end is limited here, so that -1 still reaches `segs` as the closing segment.
    if (!segs(std::min<short>(index, static_cast<short>(all - 1)), 1, ends)) return {};
    return Bezier(ends[0], ends[1]);
}

std::vector<Bezier> PathArt::beziers(const std::vector<PathSegPoint>& points, bool closed) {
    std::vector<Bezier> segments;
    segments.reserve(points.size());
    for (std::size_t i = 1; i < points.size(); ++i) segments.emplace_back(points[i - 1], points[i]);
    if (!points.empty() && closed) segments.emplace_back(points.back(), points.front());
    return segments;
}

bool PathArt::insertSegPointAtT(short seg, double t) {
    std::vector<PathSegPoint> points = segPoints();
    const int all = segCount(), count = static_cast<int>(points.size());
    if (all == 0 || count == 0) return false;
    const int start = checkRange<int>(seg, closed() ? -1 : 0, all - 1), end = start + 1;
    const auto at = [&](int index) -> PathSegPoint& {
        // Wraps both ways: with 4 points, -1 is point 3 and 4 is point 0.
        return points[static_cast<std::size_t>((index + count) % count)];
    };
    PathSegPoint &from = at(start), &to = at(end);
    Bezier first, second;
    // The split is worked out before the host is touched, so a refusal here leaves the path alone.
    if (!Bezier(from, to).divide(t, first, second)) return false;
    PathSegPoint added(first.endPoint(), false);
    // Tools for straight segments would refuse a line with handles.
    const bool hasHandles = from.curved(to);
    if (hasHandles) {
        added.in = first.endInPoint();
        added.out = second.startOutPoint();
    }
    if (!insertSegPoints(static_cast<short>(start), 1, &added)) return false;
    // The neighbours' handles don't change on a straight segment, so the insertion is all there is
    // to do.
    if (!hasHandles) return true;
    // The neighbours take the shorter handles of the two halves to keep the shape. This must come
    // before `points.insert`, which makes the references `from` and `to` invalid.
    from.out = first.startOutPoint();
    to.in = second.endInPoint();
    points.insert(points.begin() + end, added);
    if (setSegPoints(0, static_cast<short>(points.size()), points.data())) return true;
    // The new point sits at `end`, also for segment -1, where that is 0; deleting it restores the
    // old points.
    deleteSegPoints(static_cast<short>(end), 1);
    return false;
}

}  // namespace kel::plugin
