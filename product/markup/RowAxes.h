#pragma once

#include "framework/art/paths/Bezier.h"
#include "product/axonometric/FacePlane.h"
#include "product/markup/MarkupArt.h"

#include <optional>
#include <vector>

namespace kel::dv {

/// The axes of a level or upright row of points as it was drawn: those of the page, or of the face of a cube.
struct RowAxes {
    using Point = plugin::ArtboardPoint;

    explicit RowAxes(const MarkupArt&);

    /// The coordinates that the row measures, and in which its line lies. Both are null for other markup.
    double Point::*measured = nullptr, Point::*aside = nullptr;
    std::optional<FacePlane> face = {};

    // These convert points and steps.
    Point fromPage(const Point& onPage) const { return face ? face->toFlat(onPage) : onPage; }
    Point toPage(const Point& alongAxes) const { return face ? face->toPage(alongAxes) : alongAxes; }
    /// The box around all anchors.
    plugin::ArtboardRect boxOf(const std::vector<std::vector<plugin::Bezier>>& paths) const;
};

}  // namespace kel::dv
