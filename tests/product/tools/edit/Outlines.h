/*
 * Builds outlines from plain points and measures them for the tests of path editing. The
 * measurements work on the curves of the path under test, so they can check a result against the
 * outline it was made from.
 */
#pragma once

#include "product/tools/edit/geometry/Outline.h"

#include <algorithm>
#include <initializer_list>
#include <limits>
#include <vector>

#include <gtest/gtest.h>

namespace kel::dv::test {

using plugin::ArtboardPoint;

// A closed path must not repeat its first corner: four corners already make four segments.
inline Outline lines(std::initializer_list<ArtboardPoint> corners, bool closed = false) {
    Outline path{{}, closed};
    for (const ArtboardPoint& corner : corners) path.points.emplace_back(corner, true);
    return path;
}

/// A path of one segment.
inline Outline curve(ArtboardPoint start, ArtboardPoint out, ArtboardPoint in, ArtboardPoint end) {
    // The outer handles lie on their anchors.
    return {{{start, start, out, true}, {end, in, end, true}}, false};
}

inline double distanceTo(const Outline& path, const ArtboardPoint& point) {
    // Without segments this stays the result, so a check for closeness fails.
    double least = std::numeric_limits<double>::max();
    for (std::size_t i = 0; i < path.segmentCount(); ++i) {
        const plugin::Cubic cubic = path.curve(i).cubic();
        least = std::min(least, cubic.at(cubic.nearestT(point)) | point);
    }
    return least;
}

/// By many chords.
inline double lengthOf(const Outline& path) {
    // Chords are counted per segment. A double keeps k / chords from being an integer division.
    constexpr double chords = 2000;
    double length = 0;
    for (std::size_t i = 0; i < path.segmentCount(); ++i) {
        const plugin::Cubic cubic = path.curve(i).cubic();
        for (double k = 0; k < chords; ++k) length += cubic.at(k / chords) | cubic.at((k + 1) / chords);
    }
    return length;
}

// Handles and the closed flag are not compared.
inline void expectAnchors(const Outline& path, const std::vector<ArtboardPoint>& expected) {
    ASSERT_EQ(path.points.size(), expected.size());
    for (std::size_t i = 0; i < expected.size(); ++i) {
        const ArtboardPoint& anchor = path.points[i].anchor;
        EXPECT_TRUE(anchor.closeTo(expected[i], 0.001)) << i << ": " << anchor.x << ", " << anchor.y;
    }
}

}  // namespace kel::dv::test
