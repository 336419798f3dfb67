#include "product/tools/axonometric/dimensions/MeasurableArt.h"

#include "framework/art/paths/PathArt.h"

#include <algorithm>
#include <cmath>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::Bezier;
using plugin::HitData;

namespace {

/// The segments of a path that meet where it was hit. A drawn line may pass a corner of a body more than once.
std::vector<Bezier> edgesAt(const HitData& hit) {
    std::vector<Bezier> edges = hit.art()->path()->beziers();
    std::erase_if(edges, [&](const Bezier& edge) { return !passes(edge, hit.point()); });
    return edges;
}

/// An edge that slants on its own face may seem to run along an axis of another one.
bool runsAlongAxis(const Bezier& edge, const FacePlane& plane) {
    if (isDrawnLine(plane)) return plane.axisOf(edge) != AxoAxis::none;
    return !edge.curved() && plane.axisAlong(edge.endPoint() - edge.startPoint()) != FacePlane::Along::none;
}

bool isUpright(const Bezier& edge) {
    const ArtboardPoint way = edge.endPoint() - edge.startPoint();
    return std::abs(way.x) < 1e-3 * std::abs(way.y);
}

}  // namespace

bool areOneFace(const FacePlane& one, const FacePlane& other) {
    using enum FacePlane::Along;
    return one.face() == other.face() && other.axisAlong(one.toPage({1, 0})) == across &&
           other.axisAlong(one.toPage({0, 1})) == up;
}

bool runsOn(const Bezier& edge, const FacePlane& plane, const FacePlane& face) {
    if (!runsAlongAxis(edge, plane)) return areOneFace(plane, face);
    return face.axisAlong(edge.endPoint() - edge.startPoint()) != FacePlane::Along::none;
}

bool passes(const Bezier& edge, const ArtboardPoint& point) {
    return edge.tNear(point, MeasurableArt::exactly).has_value();
}

MeasurableArt::MeasurableArt(const HitData& hit, const FacePlane& plane)
    : hit_(hit), plane_(plane), edges_(edgesAt(hit)) {}

Footing MeasurableArt::on(const FacePlane& face) const {
    Footing surest = Footing::none;
    for (const Bezier& edge : edges_) surest = std::max(surest, footing(edge, face));
    return surest;
}

int MeasurableArt::edgesAlong(const FacePlane& face) const {
    return static_cast<int>(std::ranges::count_if(
        edges_, [&](const Bezier& edge) { return footing(edge, face) != Footing::none && !standsOn(edge, face); }));
}

bool MeasurableArt::isOnEdgeThatLeadsDown() const {
    return std::ranges::any_of(edges_, [&](const Bezier& edge) {
        const ArtboardPoint& foot = footOf(edge);
        const ArtboardPoint& head = &foot == &edge.startPoint() ? edge.endPoint() : edge.startPoint();
        return runsAlongAxis(edge, plane_) && isUpright(edge) && head.closeTo(hit_.point(), exactly);
    });
}

Footing MeasurableArt::footing(const Bezier& edge, const FacePlane& face) const {
    if (!runsOn(edge, plane_, face)) return standsOn(edge, face) ? Footing::touching : Footing::none;
    if (isDrawnLine() && runsAlongAxis(edge, plane_)) return Footing::line;
    return areOneFace(plane_, face) ? Footing::whole : Footing::touching;
}

/// Whether the foot of an upright edge lies on the top face at the click.
bool MeasurableArt::standsOn(const Bezier& edge, const FacePlane& face) const {
    return face.face() == AxoFace::top && runsAlongAxis(edge, plane_) && isUpright(edge) &&
           footOf(edge).closeTo(hit_.point(), exactly);
}

/// From below, things hang from the bottom face.
const ArtboardPoint& MeasurableArt::footOf(const Bezier& edge) const {
    const bool runsDown = edge.startPoint().y < edge.endPoint().y;
    return runsDown == plane_.view().above() ? edge.endPoint() : edge.startPoint();
}

}  // namespace kel::dv
