#include "product/axonometric/MirroredArt.h"

#include "framework/art/paths/Circles.h"
#include "framework/art/paths/PathArt.h"
#include "product/axonometric/AxoArt.h"

#include <algorithm>

namespace kel::dv {

using plugin::Art;
using plugin::Bezier;

namespace {

/// The segments of the first path in the art; none if there is no such path.
std::vector<Bezier> outlineOf(const Art& art) {
    const AIArtType type = art.artType();
    if (type == kPathArt) return art.path()->beziers();
    if (type != kCompoundPathArt) return {};
    const std::unique_ptr<Art> member = art.firstChild();
    return member ? outlineOf(*member) : std::vector<Bezier>();
}

std::vector<Bezier> flattened(const std::vector<Bezier>& outline, const FacePlane& plane) {
    std::vector<Bezier> flat;
    for (const Bezier& each : outline)
        flat.emplace_back(plane.toFlat(each.startPoint()), plane.toFlat(each.startOutPoint()),
                          plane.toFlat(each.endInPoint()), plane.toFlat(each.endPoint()));
    return flat;
}

/// Whether a shape looks as if it was drawn on the face: it has edges along both axes, or is a circle there.
bool suits(const std::vector<Bezier>& outline, const FacePlane& plane, double slope) {
    using enum FacePlane::Along;
    const auto anyAlong = [&](FacePlane::Along axis) {
        return std::ranges::any_of(outline, [&](const Bezier& edge) {
            return !edge.curved() && plane.axisAlong(edge.endPoint() - edge.startPoint(), slope) == axis;
        });
    };
    return !plane.edgeOn() &&
           ((anyAlong(across) && anyAlong(up)) || plugin::drawnCircle(flattened(outline, plane), true));
}

/// Whether a drawn line runs along the axes that it should have on the face. In a line with several axes, upright
/// segments tell nothing: they look the same in a mirror.
bool runsAlongItsAxes(const Art& line, const FacePlane& face) {
    return std::ranges::any_of(line.path()->beziers(), [&](const Bezier& segment) {
        const AxoAxis axis = axisOfSegment(segment, face.view());
        return face.keepsToAxis() ? axis == face.axis() : axis == AxoAxis::a || axis == AxoAxis::b;
    });
}

}  // namespace

AxoAxis axisOfSegment(const Bezier& segment, const AxoView& view) {
    if (segment.curved()) return AxoAxis::none;
    return axisNaming(view.faceParallelToAngle(segment.startPoint() ^ segment.endPoint()));
}

FacePlane faceNow(const AxoArt& art, const FacePlane& recorded) {
    if (recorded.axis() != AxoAxis::none) {
        if (art.artType() != kPathArt || runsAlongItsAxes(art, recorded) || art.hasRecordedShape()) return recorded;
        const FacePlane mirrored = recorded.mirrored();
        return runsAlongItsAxes(art, mirrored) ? mirrored : recorded;
    }
    const std::vector<Bezier> outline = outlineOf(art);
    // Edges that were moved by hand lean a little. Most shapes that suit neither face are as they were when they were
    // laid there.
    constexpr double byHand = 0.03, exact = 1e-3;
    if (outline.empty() || suits(outline, recorded, byHand) || art.hasRecordedShape()) return recorded;
    const FacePlane mirrored = recorded.mirrored();
    return suits(outline, mirrored, exact) ? mirrored : recorded;
}

}  // namespace kel::dv
