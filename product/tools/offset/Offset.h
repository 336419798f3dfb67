#pragma once

#include "framework/art/Art.h"
#include "product/tools/base/Outcome.h"
#include "product/tools/offset/Parallels.h"

namespace kel::dv {

class DocumentEdit;

/// A path that is to be offset, as values.
struct OffsetSource {
    PathPoints points;
    bool closed = false;
    /// The style's join and mitre limit shape the corners of a curved path.
    AIPathStyle style = {};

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
    /// Curved paths are offset by outlining their stroke.
    bool outlined = false;
    /// The host could not outline the stroke.
    bool failed = false;

    explicit operator bool() const { return !points.empty(); }
    /// What a tool answers to a refusal: an alert if the host has failed, and otherwise the gesture goes on.
    Outcome refusal() const;
};

/// The least distance of a drag, in points. Anything less is jitter of the mouse.
inline constexpr double leastDraggedOffset = 4.5;

/// Offsets a path that was clicked at t of a segment. It refuses less than the least distance, an open curve that is
/// too tight for a negative distance, a distance that no place beside the path has, and a stroke that the host cannot
/// outline.
///
/// The host outlines only art, so a curve is drawn above `neighbour` for a moment. Nothing stays in the document.
Offset offsetOf(const OffsetSource&, short segment, double t, const plugin::ArtboardPoint& cursor,
                const plugin::Art& neighbour, double least = leastDraggedOffset);

namespace draw {

/// Draws the offset directly above the path, in its style. That of a curved path comes with a group: it lies inside
/// while the drawing tools make groups, and above it otherwise.
plugin::Art& offset(plugin::Art& path, const Offset&, DocumentEdit&);
/// Draws the offset as an edit of its own. `result` is written on success only.
bool offset(plugin::Art* art, short segment, double t, const plugin::ArtboardPoint& cursor,
            std::unique_ptr<plugin::Art>& result, double& distance);

}  // namespace draw

}  // namespace kel::dv
