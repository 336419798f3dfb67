#pragma once

#include "framework/art/Art.h"
#include "framework/art/paths/PathSegPoint.h"

#include <vector>

namespace kel::dv {

class DocumentEdit;
using PathPoints = std::vector<plugin::PathSegPoint>;

/// A path that is to be offset, as values.
struct OffsetSource {
    PathPoints points;
    bool closed = false;

    /// Art that is no path has no points.
    static OffsetSource of(plugin::Art&);
};

/// A path that runs at one distance beside another, through the cursor.
struct Offset {
    /// The distance is positive to the left of the source's direction of travel, where its normals point. It is also
    /// set after a refusal.
    double distance = 0;
    /// There are no points after a refusal. Beside an open curve they have the curve on their right, so at a negative
    /// distance they run against it.
    PathPoints points = {};
    /// The source has extended handles.
    bool curved = false;

    explicit operator bool() const { return !points.empty(); }
};

/// The least distance of a drag, in points. Anything less is jitter of the mouse.
inline constexpr double leastDraggedOffset = 4.5;

/// Offsets a path that was clicked at t of a segment and dragged to the cursor. It refuses less than the least
/// distance, and a distance that no place near the cursor has.
Offset draggedOffset(const OffsetSource&, short segment, double t, const plugin::ArtboardPoint& cursor);

/// Offsets a path by a given distance. The copy runs past the cursor, or else beside the rest of the segment.
Offset offsetBy(double distance, const OffsetSource&, std::size_t segment, const plugin::ArtboardPoint& cursor);

namespace draw {

/// Draws the offset directly above the path, in its style. That of a curved path comes with a group: it lies inside
/// while the drawing tools make groups, and above it otherwise.
plugin::Art& offset(plugin::Art& path, const Offset&, DocumentEdit&);
/// Draws the offset as an edit of its own. `result` is written on success only.
bool offset(plugin::Art* art, short segment, double t, const plugin::ArtboardPoint& cursor,
            std::unique_ptr<plugin::Art>& result, double& distance);

}  // namespace draw

}  // namespace kel::dv
