#pragma once

#include "framework/art/paths/PathSegPoint.h"
#include "product/tools/walls/geometry/WallSegments.h"

#include <optional>
#include <vector>

namespace kel::dv {

inline constexpr plugin::Angle rightAngle = plugin::Angle::Pi() / 2;

/// A wall as values: the closed outline round all its runs, and the record of its segments. Indices of anchors and
/// segments wrap round, so -1 is the last one.
struct WallOutline {
    std::vector<plugin::PathSegPoint> points;
    WallSegments record;

    /// One run with square ends about a centre line.
    static WallOutline straight(const plugin::ArtboardPoint& from, const plugin::ArtboardPoint& to, double thickness);

    int size() const { return static_cast<int>(points.size()); }
    int wrapped(int index) const { return (index % size() + size()) % size(); }
    const plugin::ArtboardPoint& anchor(int index) const;
    /// Returns the vector from the start of a segment to its end.
    plugin::ArtboardPoint way(int segment) const { return anchor(segment + 1) - anchor(segment); }
    plugin::Angle direction(int segment) const { return anchor(segment) ^ anchor(segment + 1); }
    plugin::ArtboardPoint middle(int segment) const { return (anchor(segment) + anchor(segment + 1)) / 2; }

    WallSegments::SegNumPair pair(int segment) const;
    int segmentOf(const WallSegments::SegNumPair&) const;
    bool isEndCap(int segment) const;
    /// The direction in which a run would grow at its end cap. A cap that a removal has left may be slanted, so this
    /// is told by the face that leads to it.
    plugin::Angle runDirection(int endCap) const { return direction(endCap - 1); }
    /// The turn from the direction of a segment to the outside: to the left, unless the wall has been mirrored.
    plugin::Angle turnOutwards() const;
    plugin::ArtboardPoint nearestPoint(int segment, const plugin::ArtboardPoint&) const;
    /// What a press means that has hit a segment: the nearest one, but a side gives way to its own end within reach. Of
    /// segments that are as near, an end cap counts, and then the one that was hit.
    int pressedSegment(const plugin::ArtboardPoint&, int hit, double reach) const;
    /// Tells whether two faces of one run cross.
    bool isTangled() const;

    void setCorner(int index, const plugin::ArtboardPoint&);
    /// The caller has to update the record.
    void insertCorners(int after, const std::vector<plugin::ArtboardPoint>&);
    /// The record is renumbered, and must no longer name these anchors.
    void eraseAnchors(std::vector<int> indices);
};

/// A wall after an edit.
struct WallChange {
    WallOutline outline;
    /// The new index of each old segment, or -1 for one that is gone. It is empty where no segment has moved.
    std::vector<int> newIndices = {};
};

/// An edit is empty when the wall stays as it is.
using WallEdit = std::optional<WallChange>;

/// Tells whether a segment still has a length, and has not been turned over.
bool keepsDirection(const plugin::ArtboardPoint& wayBefore, const plugin::ArtboardPoint& wayAfter);

/// Where two lines cross, each given by a point and a direction.
std::optional<plugin::ArtboardPoint> crossing(const plugin::ArtboardPoint&, const plugin::Angle&,
                                              const plugin::ArtboardPoint&, const plugin::Angle&);

}  // namespace kel::dv
