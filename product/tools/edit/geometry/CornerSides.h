#pragma once

#include "product/tools/edit/geometry/Outline.h"

#include <optional>

namespace kel::dv {

/// A click on a segment of an outline.
struct SideClick {
    const Outline& path;
    std::size_t segment;
    plugin::ArtboardPoint point;

    bool curved() const { return path.curved(segment); }
    plugin::Bezier curve() const { return path.curve(segment); }
};

/// One side of a corner: the part of a segment from the corner to the end that the click pointed at.
class CornerSide {
public:
    CornerSide(const Outline& path, std::size_t segment, double cornerT, bool forwards)
        : path_(&path), segment_(segment), cornerT_(cornerT), forwards_(forwards) {}

    const Outline& path() const { return *path_; }
    /// Tells whether the side leaves the corner in the direction of its path.
    bool forwards() const { return forwards_; }
    bool curved() const { return path_->curved(segment_); }
    /// The curve starts in the corner.
    plugin::Bezier curve() const { return partOf(path_->curve(segment_), cornerT_, forwards_ ? 1 : 0); }

    /// The t of `curve()` at a distance from the corner. Returns nothing when the side is shorter.
    std::optional<double> tAt(double distance) const;
    /// Where a t of `curve()` lies on the path.
    plugin::PathPlace place(double t) const;

private:
    const Outline* path_;
    std::size_t segment_;
    double cornerT_;
    bool forwards_;
};

struct CornerSides {
    CornerSide first, second;

    /// Finds the sides for two segments of one path that follow each other or cross.
    static std::optional<CornerSides> onOnePath(const SideClick& first, const SideClick& second);
    /// Finds the sides for two open paths. Straight segments must themselves cross; otherwise the corner is the
    /// crossing of the paths that is nearest to the first click.
    static std::optional<CornerSides> ofTwoPaths(const SideClick& first, const SideClick& second);
};

}  // namespace kel::dv
