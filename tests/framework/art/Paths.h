/*
 * Draws paths into the host's document for the art tests and reads them back as plain anchors.
 * Lines, curves and circles are first made into lists of PathSegPoint, and drawPath alone turns
 * these into art. The drawn path outlives the returned wrapper until dispose() is called on it, so
 * a test may drop the result and still have the path in its document.
 */
#pragma once

#include "framework/art/paths/PathArt.h"
#include "tests/support/HostTest.h"

#include <initializer_list>

namespace kel::plugin::test {

/// A new path in front of everything.
inline Art drawPath(const std::vector<PathSegPoint>& points, bool closed = false) {
    Art art(kPathArt, kPlaceAboveAll, nullptr);
    art.path()->setSegPoints(points);
    art.path()->setClosed(closed);
    return art;
}

inline Art drawLines(std::initializer_list<ArtboardPoint> corners, bool closed = false) {
    std::vector<PathSegPoint> points;
    for (const ArtboardPoint& corner : corners) points.emplace_back(corner, true);
    return drawPath(points, closed);
}

/// A path of one segment.
inline Art drawCurve(const Bezier& curve) {
    // The path has two ends, so the handle pointing away from the curve at each of them lies on
    // its anchor.
    return drawPath({{curve.startPoint(), curve.startPoint(), curve.startOutPoint(), false},
                     {curve.endPoint(), curve.endInPoint(), curve.endPoint(), false}});
}

/// Four arcs, from the right end counter-clockwise.
inline Art drawCircle(const ArtboardPoint& center, double radius) {
    std::vector<PathSegPoint> points;
    for (const double degrees : {0, 90, 180, 270}) {
        const Angle angle(degrees, Angle::degrees), right = Angle::Pi() / 2;
        const ArtboardPoint anchor = center.move(radius, angle);
        // The factor is 4/3 · (√2 − 1), the usual one for a quarter circle as a cubic: radius 40
        // gives handles of about 22.1.
        const double handle = radius * 0.5522847498;
        // Handles stand at right angles to the radius, the incoming one a quarter turn back and
        // the outgoing one a quarter turn ahead, so that neighbouring arcs join smoothly.
        points.emplace_back(anchor, anchor.move(handle, angle - right), anchor.move(handle, angle + right), false);
    }
    return drawPath(points, true);
}

inline std::vector<ArtboardPoint> anchorsOf(Art& art) {
    std::vector<ArtboardPoint> anchors;
    for (const PathSegPoint& point : art.path()->segPoints()) anchors.push_back(point.anchor);
    return anchors;
}

/// Compares point by point, to a hundredth.
inline void expectAnchors(Art& art, const std::vector<ArtboardPoint>& expected) {
    const std::vector<ArtboardPoint> anchors = anchorsOf(art);
    // Leaves only this function when the counts differ, which keeps the loop within both lists;
    // the calling test goes on.
    ASSERT_EQ(anchors.size(), expected.size());
    for (std::size_t i = 0; i < anchors.size(); ++i)
        EXPECT_TRUE(anchors[i].closeTo(expected[i], 0.01)) << i << ": " << anchors[i].x << ", " << anchors[i].y;
}

}  // namespace kel::plugin::test
