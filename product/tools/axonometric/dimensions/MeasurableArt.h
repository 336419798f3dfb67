#pragma once

#include "framework/art/HitData.h"
#include "framework/art/paths/Bezier.h"
#include "product/axonometric/FacePlane.h"

#include <vector>

namespace kel::dv {

/// How surely something lies on a face.
enum class Footing : int {
    none,
    /// An edge of another face runs along an axis of this one, or an upright edge stands on it.
    touching,
    /// A line was drawn along an axis of the face. It lies on another face as well.
    line,
    /// It was laid or drawn on this face.
    whole
};

/// Whether what lies so was drawn as a line along the axes of a cube.
inline bool isDrawnLine(const FacePlane& plane) { return plane.axis() != AxoAxis::none; }

/// Art on a face whose outline passes through a click.
class MeasurableArt {
public:
    using Point = plugin::ArtboardPoint;
    using Bezier = plugin::Bezier;

    /// How near an outline has to pass to a point for the art to lie there.
    static constexpr double exactly = 0.01;

    MeasurableArt(const plugin::HitData&, const FacePlane&);

    const plugin::HitData& hit() const { return hit_; }
    const FacePlane& plane() const { return plane_; }
    const plugin::Art& art() const { return *hit_.art(); }
    bool isDrawnLine() const { return dv::isDrawnLine(plane_); }

    Footing on(const FacePlane&) const;
    /// How many of its edges at the click run along the face.
    int edgesAlong(const FacePlane&) const;
    /// Whether an upright edge leads down from the click.
    bool isOnEdgeThatLeadsDown() const;

private:
    Footing footing(const Bezier& edge, const FacePlane&) const;
    bool standsOn(const Bezier& edge, const FacePlane&) const;
    const Point& footOf(const Bezier& edge) const;

    plugin::HitData hit_;
    FacePlane plane_;
    /// The edges that pass the click.
    std::vector<Bezier> edges_;
};

/// Whether both are the same face in the picture, however long a unit appears on them.
bool areOneFace(const FacePlane&, const FacePlane&);
/// Whether an edge of art on a plane runs on a face: along one of its axes, or slanted if the art lies there itself.
bool runsOn(const plugin::Bezier& edge, const FacePlane& plane, const FacePlane& face);
/// Whether the segment lies exactly under the point.
bool passes(const plugin::Bezier&, const plugin::ArtboardPoint&);

}  // namespace kel::dv
