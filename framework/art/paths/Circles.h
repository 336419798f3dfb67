#pragma once

#include "framework/art/paths/Bezier.h"

#include <optional>
#include <vector>

namespace kel::plugin {

struct Circle {
    ArtboardPoint center;
    double radius = 0;
};

/// The curves that a path was drawn with. An anchor that is added later cuts a curve in two, but leaves its shape.
struct DrawnCurves {
    DrawnCurves(const std::vector<Bezier>& segments, bool closed);

    std::vector<Bezier> curves;
    /// The index of the curve that each segment is a part of.
    std::vector<std::size_t> ofSegment;
};

/// The radius of the circle that fits the curve at t.
double radiusOfCurvature(const Cubic&, double t);
/// That circle, or the one of the whole segment if it is as round as arcs are drawn. Nothing where it is straight.
std::optional<Circle> fittingCircle(const Bezier&, double t);

/// Tells whether the segments are four arcs about one centre.
bool formCircle(const std::vector<Bezier>& segments);
/// The circle that a closed path was drawn as, however many anchors have been added to it.
std::optional<Circle> drawnCircle(const std::vector<Bezier>& segments, bool closed);

}  // namespace kel::plugin
