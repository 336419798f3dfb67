#pragma once

#include "framework/art/HitData.h"

#include <vector>

namespace kel::dv {

/// Whether two ways are parallel, but for the little that lines drawn by hand may lean.
bool areParallel(const plugin::ArtboardPoint& one, const plugin::ArtboardPoint& other);

/// A corner of some art, at a place that other art may share. It tells how the art is shaped there, and knows nothing
/// of the row that measures it.
class SharedCorner {
public:
    static constexpr double samePlace = 0.01;

    /// The hit has to outlive the corner.
    explicit SharedCorner(const plugin::HitData& hit) : SharedCorner(hit, hit.point()) {}
    /// A path that was hit beside that place has no sides there. Symbols and pictures have those of their box all the
    /// same.
    SharedCorner(const plugin::HitData&, const plugin::ArtboardPoint& place);

    const plugin::HitData& hit() const { return *hit_; }
    const plugin::Art& art() const { return *hit_->art(); }
    const plugin::ArtboardPoint& place() const { return place_; }

    /// All that is no open path is a shape, also a symbol or a picture.
    bool isShape() const { return !isOpen_; }
    /// Whether the art is one straight line. A line without length is none.
    bool isSingleLine() const { return isOpen_ && anchors_.size() == 2 && !sides_.empty(); }
    bool isLineBeneathShape() const { return isBeneathShape_ && isSingleLine(); }
    void setBeneathShape() { isBeneathShape_ = true; }
    /// Whether the art has an arc anywhere.
    bool hasArc() const { return hasArc_; }

    /// The ways of the straight sides that start there, each as far as the line is straight, whatever anchors lie on
    /// it. A side that runs through the place leads both ways. Symbols and pictures have the sides of their box.
    const std::vector<plugin::ArtboardPoint>& sides() const { return sides_; }
    /// The side that leads the same way; null without one.
    const plugin::ArtboardPoint* sideAlong(const plugin::ArtboardPoint& way) const;
    bool goesStraightOn() const;
    /// Whether the point lies on one of these sides, and is not this place.
    bool leadsStraightTo(const plugin::ArtboardPoint&) const;

    /// Whether both are open lines with the same straight side.
    bool leadsAwayLike(const SharedCorner& other) const;
    /// Whether this single line runs through the inside of a closed path, from its outline to its outline.
    bool divides(const plugin::Art& path) const;
    /// Whether one segment, straight or not, leads from here to an anchor of that art, but not to its corner.
    bool leadsBeside(const SharedCorner& other) const;
    /// Whether the art has another anchor on that single line.
    bool comesBackTo(const SharedCorner& line) const;

private:
    const plugin::HitData* hit_;
    plugin::ArtboardPoint place_;
    /// All anchors of a path, and those to which a segment leads from here.
    std::vector<plugin::ArtboardPoint> anchors_, nextAnchors_;
    std::vector<plugin::ArtboardPoint> sides_;
    bool isOpen_ = false, hasArc_ = false, isBeneathShape_ = false;
};

}  // namespace kel::dv
