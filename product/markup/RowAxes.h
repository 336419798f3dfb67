#pragma once

#include "framework/art/paths/Bezier.h"
#include "product/axonometric/FacePlane.h"
#include "product/markup/MarkupArt.h"

#include <optional>
#include <vector>

namespace kel::dv {

/// The axes of a level or upright row of points as it was drawn: those of the page, or of the face of a cube.
class RowAxes {
public:
    using Point = plugin::ArtboardPoint;

    /// Other markup has the axes of the page, and measures along neither.
    explicit RowAxes(const MarkupArt&);

    const std::optional<FacePlane>& face() const { return face_; }
    /// The coordinates that the row measures, and in which its line lies. Both are null for other markup.
    double Point::*measured() const { return measured_; }
    double Point::*aside() const { return !measured_ ? nullptr : measured_ == &Point::x ? &Point::y : &Point::x; }

    /// Converts a point or a step from the page, and back.
    Point fromPage(const Point& onPage) const { return face_ ? face_->toFlat(onPage) : onPage; }
    Point toPage(const Point& alongAxes) const { return face_ ? face_->toPage(alongAxes) : alongAxes; }
    /// The box around the anchors of all paths.
    plugin::ArtboardRect boxOf(const std::vector<std::vector<plugin::Bezier>>& paths) const;

private:
    double Point::*measured_ = nullptr;
    std::optional<FacePlane> face_;
};

}  // namespace kel::dv
