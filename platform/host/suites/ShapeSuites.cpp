/*
 * Builds closed paths for rectangles, ovals, stars and polygons. Each operation checks its
 * arguments, works out the anchor points and hands them to make, where the document is changed.
 * Vertical coordinates grow upwards, so a top is larger than its bottom and growing angles run
 * counter-clockwise.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/Calls.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace platform::host {

namespace {

using Points = std::vector<AIPathSegment>;

AIPathSegment corner(const AIRealPoint& p) { return {p, p, p, 1}; }
// The handles are given as offsets from p, the next side first, whereas the segment stores
// positions with the previous side first.
AIPathSegment smooth(const AIRealPoint& p, const AIRealPoint& toNext, const AIRealPoint& toPrevious) {
    return {p, p + toPrevious, p + toNext, 0};
}

/// One closed path at the insertion point, in the style for new art.
Error make(Points points, AIArtHandle* made) {
    // Has to come first, since the document is dereferenced below without a further test.
    if (const Error refused = host().mayChange()) return refused;
    // Catches what the callers let through, such as an infinite radius that made a point infinite.
    // All tests come before the art is made, so a refusal leaves nothing in the document.
    if (!made || !std::ranges::all_of(points, [](const auto& point) { return isFinite(point); }))
        return error::badArgument;
    Document& document = *host().document();
    Place place;
    if (const Error refused = document.placeFor(kPlaceDefault, nullptr, place)) return refused;
    Art& art = document.make(kPathArt, place);
    Path& path = art.editPath();
    path.points = std::move(points);
    path.closed = true;
    give(made, &art);
    return error::none;
}

// Takes any two opposite corners in any order: (10, 20) and (4, 50) give left 4, top 50, right 10
// and bottom 20.
AIRealRect between(const AIRealPoint& a, const AIRealPoint& b) {
    return {std::min(a.h, b.h), std::max(a.v, b.v), std::max(a.h, b.h), std::min(a.v, b.v)};
}

/// From the top left, clockwise on the page.
Points corners(const AIRealRect& r) {
    return {corner({r.left, r.top}), corner({r.right, r.top}), corner({r.right, r.bottom}), corner({r.left, r.bottom})};
}

Error rectangle(const AIRealPoint* a, const AIRealPoint* b, double* width, double* height, AIArtHandle* made) {
    if (!a || !b) return error::badArgument;
    const AIRealRect r = between(*a, *b);
    if (const Error refused = make(corners(r), made)) return refused;
    // The sizes are results, not input. They are written only once the path exists, and either
    // pointer may be null.
    if (width) *width = r.right - r.left;
    if (height) *height = r.top - r.bottom;
    return error::none;
}

Error roundedRectangle(const AIRealPoint* a, const AIRealPoint* b, double horizontal, double vertical,
                       AIArtHandle* made) {
    if (!a || !b || !std::isfinite(horizontal) || !std::isfinite(vertical)) return error::badArgument;
    const AIRealRect r = between(*a, *b);
    // Limits each radius to half its side: on a 100 by 40 rectangle, radii of 30 become 30 and 20.
    // The two points on each short side then coincide, but the path still has eight.
    const double x = std::min(horizontal, (r.right - r.left) / 2), y = std::min(vertical, (r.top - r.bottom) / 2);
    // A radius of zero or less, or a rectangle without width or height, leaves nothing to round,
    // so four plain corners are made.
    if (x <= 0 || y <= 0) return make(corners(r), made);
    const AIRealPoint across{x * quarterHandle, 0}, up{0, y * quarterHandle}, none;
    // Clockwise from the left end of the top edge. Every point has a handle only on the side of
    // its arc, which keeps the edges between the arcs straight.
    return make({smooth({r.left + x, r.top}, none, across * -1), smooth({r.right - x, r.top}, across, none),
                 smooth({r.right, r.top - y}, none, up), smooth({r.right, r.bottom + y}, up * -1, none),
                 smooth({r.right - x, r.bottom}, none, across), smooth({r.left + x, r.bottom}, across * -1, none),
                 smooth({r.left, r.bottom + y}, none, up * -1), smooth({r.left, r.top - y}, up, none)},
                made);
}

// Unless centred, point is a corner: (0, 100) with width 40 and height 20 has its centre at (20,
// 90). Negative sizes put the oval on the other side of the point, while the radii stay positive.
Error oval(const AIRealPoint* point, double width, double height, AIBoolean centred, AIArtHandle* made) {
    if (!point) return error::badArgument;
    // Positive heights run down the page.
    const AIRealPoint centre = centred ? *point : *point + AIRealPoint{width / 2, -height / 2};
    const AIRealPoint right{std::abs(width) / 2, 0}, up{0, std::abs(height) / 2};
    const auto anchor = [&](const AIRealPoint& radius, const AIRealPoint& along) {
        return smooth(centre + radius, along * quarterHandle, along * -quarterHandle);
    };
    // Right, top, left, bottom, which is counter-clockwise; each anchor's second argument is the
    // direction of travel there.
    Points points{anchor(right, up), anchor(up, right * -1), anchor(right * -1, up * -1), anchor(up * -1, right)};
    // Nothing may depend on where ovals start and which way they run.
    std::rotate(points.begin(), points.begin() + (host().settings().ovalStart & 3), points.end());
    Path path{std::move(points), true, false};
    if (host().settings().ovalReversed) path.reverse();
    return make(std::move(path.points), made);
}

/// Corners by turns on the given radii, counter-clockwise, the first at `start`.
Points corners(const AIRealPoint& centre, std::int32_t count, std::initializer_list<double> radii, double start) {
    Points points;
    for (std::int32_t i = 0; i < count; ++i) {
        const double angle = start + 2 * std::numbers::pi * i / count;
        // With two radii, even corners get the first and odd ones the second; with one radius all
        // get the same.
        const double radius = radii.begin()[static_cast<std::size_t>(i) % radii.size()];
        points.push_back(corner(centre + AIRealPoint{std::cos(angle), std::sin(angle)} * radius));
    }
    return points;
}

constexpr double straightUp = std::numbers::pi / 2;

Error star(std::int16_t count, const AIRealPoint* centre, double first, double second, AIArtHandle* made) {
    // A star has two points for each tip, so 5 tips make 10 points, and count may be at most half
    // of what a path can hold.
    if (!centre || count < 2 || count > std::int32_t{Path::maximum} / 2) return error::badArgument;
    return make(corners(*centre, 2 * count, {first, second}, straightUp), made);
}

Error polygon(std::int16_t sides, double x, double y, double radius, AIArtHandle* made) {
    return sides < 3 ? error::badArgument : make(corners({x, y}, sides, {radius}, straightUp), made);
}

Error polygonByVertex(std::int16_t sides, const AIRealPoint* centre, const AIRealPoint* vertex, AIArtHandle* made) {
    if (!centre || !vertex || sides < 3) return error::badArgument;
    const AIRealPoint radius = *vertex - *centre;
    Points points = corners(*centre, sides, {length(radius)}, std::atan2(radius.v, radius.h));
    // The first corner went through an angle and back and may be off by rounding, so the given
    // vertex is put in exactly.
    points.front() = corner(*vertex);
    return make(std::move(points), made);
}

}  // namespace

void bindShapeSuites() {
    SuiteBinding<AIShapeConstructionSuite> suite;
    suite.bind<&AIShapeConstructionSuite::rectangle, rectangle>("rectangle");
    suite.bind<&AIShapeConstructionSuite::roundedRectangle, roundedRectangle>("roundedRectangle");
    suite.bind<&AIShapeConstructionSuite::oval, oval>("oval");
    suite.bind<&AIShapeConstructionSuite::star, star>("star");
    suite.bind<&AIShapeConstructionSuite::polygon, polygon>("polygon");
    suite.bind<&AIShapeConstructionSuite::polygonByVertex, polygonByVertex>("polygonByVertex");
}

}  // namespace platform::host
