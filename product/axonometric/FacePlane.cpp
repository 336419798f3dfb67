/*
 * Finds the plane of a cube in which art lies, and converts between that plane and the page. A
 * plane comes from a view with a face or an axis, and its geometry rests on two steps on the page,
 * one to the flat right and one down. For existing art, the record is read first and then
 * corrected by the present shape, since the art may have been mirrored. Flat art can be laid on a
 * plane, and art that already lies there can be claimed for it; saving the art's own record is
 * left to the caller.
 */
#include "product/axonometric/FacePlane.h"

#include "framework/art/paths/Circles.h"
#include "framework/art/paths/PathArt.h"
#include "framework/host/values/DraftingGeometry.h"
#include "product/axonometric/AxoArt.h"
#include "product/markup/DocumentData.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovaxonometricSettings.h"

#include <algorithm>
#include <cmath>
#include <iterator>

namespace kel::dv {

using plugin::Angle;
using plugin::Art;
using plugin::Bezier;

namespace {

constexpr AxoFace allFaces[] = {AxoFace::left, AxoFace::right, AxoFace::top};

// Each axis misses one face: A the left, B the right, and C the top. Other values are treated like
// C, so `none` has to be ruled out wherever that matters.
constexpr bool touches(AxoAxis axis, AxoFace face) {
    const AxoFace across = axis == AxoAxis::a ? AxoFace::left : axis == AxoAxis::b ? AxoFace::right : AxoFace::top;
    return face != across;
}

constexpr AxoFace otherSide(AxoFace face) {
    return face == AxoFace::left ? AxoFace::right : face == AxoFace::right ? AxoFace::left : face;
}

bool foreshortensNow() { return userSettings().axonometric->foreshorten(); }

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
    // Edges along one axis alone prove nothing, because upright edges also fit the mirrored face.
    // The slope is measured on the flat face: 0.03 lets an edge of 100 lean by 3.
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

/// The face on which projected art lies now. The host mirrors art without changing its record, but the shape shows it.
FacePlane faceNow(const AxoArt& art, const FacePlane& recorded) {
    if (recorded.axis() != AxoAxis::none) {
        // The record is given up only if the line contradicts it, has changed its shape, and fits
        // the mirrored plane.
        if (art.artType() != kPathArt || runsAlongItsAxes(art, recorded) || art.hasRecordedShape()) return recorded;
        const FacePlane mirrored = recorded.mirrored();
        return runsAlongItsAxes(art, mirrored) ? mirrored : recorded;
    }
    const std::vector<Bezier> outline = outlineOf(art);
    // Edges that were moved by hand lean a little. Most shapes that suit neither face are as they were when they were
    // laid there.
    constexpr double byHand = 0.03, exact = 1e-3;
    // The recorded face is accepted with a generous slope, the mirrored one only with a strict
    // one. In doubt, the record wins.
    if (outline.empty() || suits(outline, recorded, byHand) || art.hasRecordedShape()) return recorded;
    const FacePlane mirrored = recorded.mirrored();
    return suits(outline, mirrored, exact) ? mirrored : recorded;
}

/// The face on which a closed line lies; nothing if it runs round a body. An outline that leaves its face has to come
/// back. So if a single edge seems to lead away, like a corner that was cut at 45 degrees, it lies on the face too. But
/// another slanted or curved edge may lead back, and in a triangle each edge may be the one that is cut.
std::optional<AxoFace> faceOfPlate(const std::vector<Bezier>& outline, const FacePlane& recorded) {
    std::vector<AxoAxis> axes;
    for (const Bezier& edge : outline) axes.push_back(axisOfSegment(edge, recorded.view()));
    const bool anySlants = std::ranges::count(axes, AxoAxis::none) > 0;
    const auto leadingAway = [&](AxoFace face) {
        return std::ranges::count_if(axes, [&](AxoAxis axis) { return axis != AxoAxis::none && !touches(axis, face); });
    };
    // The recorded face comes first, since more than one may fit, as when all straight edges are
    // upright. Edges along A, C, A, C rule out the left face, because A leads away from it, and
    // fit the right one.
    if (leadingAway(recorded.face()) == 0) return recorded.face();
    std::optional<AxoFace> found;
    for (const AxoFace face : allFaces) {
        if (leadingAway(face) == 0) return face;
        // One odd edge is tolerated if no edge is slanted or curved. A, C, A, C and a cut that
        // looks like B still give the right face: one edge leads away from it, but two from each
        // of the others.
        if (leadingAway(face) > 1 || anySlants) continue;
        // A triangle with edges along A, B and C has one odd edge on every face, so no face can be
        // chosen.
        if (found) return {};
        found = face;
    }
    return found;
}

}  // namespace

AxoAxis axisOfSegment(const Bezier& segment, const AxoView& view) {
    if (segment.curved()) return AxoAxis::none;
    return axisNaming(view.faceParallelToAngle(segment.startPoint() ^ segment.endPoint()));
}

FacePlane::FacePlane(std::shared_ptr<const AxoView> view, AxoFace face, bool foreshortened)
    : view_(std::move(view)), face_(face), foreshortened_(foreshortened) {
    const auto [right, up] = stepsOnFace(*view_, face, foreshortened);
    // The steps come with y growing upwards, but here it grows downwards. A step of (0.87, 0.5) to
    // the right becomes (0.87, -0.5), and (0, 1) upwards becomes (0, 1) downwards.
    right_ = {right.x, -right.y};
    down_ = {-up.x, up.y};
}

FacePlane::FacePlane(const AxoView& view, AxoFace face, bool foreshortened)
    : FacePlane(std::make_shared<AxoView>(view), face, foreshortened) {}

FacePlane::FacePlane(const AxoView& view, AxoAxis axis, bool foreshortened)
    : FacePlane(view, axis == AxoAxis::a ? AxoFace::right : AxoFace::left, foreshortened) {
    // An axis lies on two faces, so if the first is seen edge-on, the other one is taken. The
    // assignment replaces the whole object, and the axis can only be set after it.
    if (edgeOn()) *this = FacePlane(view_, axis == AxoAxis::c ? AxoFace::right : AxoFace::top, foreshortened);
    axis_ = axis;
}

FacePlane FacePlane::current(AxoFace face) { return {*DocumentData::known()->axoView(), face, foreshortensNow()}; }
FacePlane FacePlane::current(AxoAxis axis) { return {*DocumentData::known()->axoView(), axis, foreshortensNow()}; }

std::optional<FacePlane> FacePlane::of(const Art* art) {
    if (!art) return {};
    const AxoArt own(art);
    if (own.actuallyAxoArt()) return of(own);
    // Art without a record of its own takes the plane of its nearest axonometric ancestor.
    const std::unique_ptr<AxoArt> around = own.axoArtParent();
    return around ? of(*around) : std::nullopt;
}

std::optional<FacePlane> FacePlane::of(const AxoArt& projected) {
    const std::optional<FacePlane> recorded = FacePlane::recorded(projected.axoData());
    if (!recorded) return {};
    const FacePlane now = faceNow(projected, *recorded);
    const bool isClosedLine =
        now.axis_ == AxoAxis::ofSegment && projected.artType() == kPathArt && projected.path()->closed();
    // The edges are judged in the view that was corrected for mirroring; in the recorded one, they
    // could be given the wrong axes.
    const auto face = isClosedLine ? faceOfPlate(projected.path()->beziers(), now) : std::nullopt;
    if (!face) return now;
    FacePlane plate(now.view_, *face, now.foreshortened_);
    plate.axis_ = now.axis_;
    plate.isPlate_ = true;
    return plate;
}

std::optional<FacePlane> FacePlane::recorded(const AxoData* record) {
    if (!record || !(record->axoType() & AxoData::projected)) return {};
    const AxoAxis axis = record->axis();
    // A single axis outranks the recorded face, because an upright line is recorded on the top
    // face without lying on it.
    if (faceNamedAfter(axis) != AxoFace::none) return FacePlane(*record->view(), axis, record->foreshortened());
    if (axisNaming(record->face()) == AxoAxis::none) return {};
    FacePlane plane(*record->view(), record->face(), record->foreshortened());
    if (axis == AxoAxis::ofSegment) plane.axis_ = axis;
    return plane;
}

std::optional<FacePlane> FacePlane::ofWhole(const AxoArt& projected) {
    const std::optional<FacePlane> plane = of(projected);
    if (!plane || plane->isPlate_ || plane->axis_ != AxoAxis::ofSegment || projected.artType() != kPathArt)
        return plane;
    std::vector<AxoAxis> axes;
    for (const Bezier& segment : projected.path()->beziers()) axes.push_back(axisOfSegment(segment, plane->view()));
    // A segment without an axis fits only the face that was found, while one along an axis fits
    // both faces that touch it. Segments along A and C fit the right face; if B is added, no face
    // holds them all and the result is empty.
    const auto holdsAll = [&](AxoFace face) {
        return std::ranges::all_of(
            axes, [&](AxoAxis axis) { return axis == AxoAxis::none ? face == plane->face_ : touches(axis, face); });
    };
    if (holdsAll(plane->face_)) return plane;
    // In a view from the middle, a mirrored line runs along axes of the same cube, but on the other side.
    const auto* const other = std::ranges::find_if(allFaces, holdsAll);
    if (other == std::end(allFaces)) return {};
    FacePlane now(plane->view_, *other, plane->foreshortened_);
    now.axis_ = plane->axis_;
    return now;
}

std::optional<FacePlane> FacePlane::ofSegment(const Art& art, int index) {
    const std::optional<FacePlane> whole = of(&art);
    if (!whole || whole->axis_ != AxoAxis::ofSegment || index < 0) return whole;
    const auto segment = art.path()->bezier(static_cast<short>(index));
    const AxoAxis axis = segment ? whole->axisOf(*segment) : AxoAxis::none;
    // A segment along an axis gets a plane for that axis. A slanted one keeps the plane of the
    // whole line, as does a negative index.
    return axis == AxoAxis::none ? whole : FacePlane(whole->view(), axis, whole->foreshortened());
}

AxoAxis FacePlane::axisOf(const Bezier& segment) const {
    const AxoAxis axis = axisOfSegment(segment, *view_);
    // On a plate, an edge that seems to leave the face is a slanted cut, so it has no axis.
    return isPlate_ && !touches(axis, face_) ? AxoAxis::none : axis;
}

bool FacePlane::liesOn(AxoFace face) const { return keepsToAxis() ? touches(axis_, face) : face == face_; }

// Two different axes share one face, such as the right one for A and C. The views are not
// compared, and the results use the view of this plane.
std::vector<FacePlane> FacePlane::sharedWith(const FacePlane& other) const {
    std::vector<FacePlane> shared;
    for (const AxoFace face : allFaces)
        if (liesOn(face) && other.liesOn(face)) shared.push_back(FacePlane(view_, face, foreshortened_));
    return shared;
}

bool FacePlane::sameAs(const FacePlane& other) const {
    // Mirrored views have calculated angles, so they are compared with a tolerance. The axes are
    // not compared at all.
    constexpr geo::Angle tolerance(1e-6);
    return face_ == other.face_ && foreshortened_ == other.foreshortened_ &&
           view_->rotation().equalWithinTol(other.view_->rotation(), tolerance) &&
           view_->tilt().equalWithinTol(other.view_->tilt(), tolerance);
}

std::vector<FacePlane> FacePlane::facesOfCube() const {
    std::vector<FacePlane> faces;
    for (const AxoFace face : allFaces) faces.push_back(FacePlane(view_, face, foreshortened_));
    return faces;
}

FacePlane FacePlane::mirrored() const {
    const auto view = std::make_shared<AxoView>(*view_);
    // The view is shared and constant, so a copy is turned. A rotation of 30 degrees becomes 60,
    // the left and right faces change places, and the top stays. A line with several axes keeps
    // its mark, because its axes are read from its segments.
    view->setRotation(Angle::Pi() / 2 - view_->rotation());
    FacePlane mirrored(view, otherSide(face_), foreshortened_);
    mirrored.axis_ = keepsToAxis() ? axisNaming(otherSide(faceNamedAfter(axis_))) : axis_;
    return mirrored;
}

std::vector<FacePlane> FacePlane::facesOfBothCubes() const {
    std::vector<FacePlane> faces = facesOfCube();
    std::ranges::copy(mirrored().facesOfCube(), std::back_inserter(faces));
    return faces;
}

// The cross product is the area that the two steps span. The negated comparison also catches a
// result that is not a number, for which every comparison is false.
bool FacePlane::edgeOn() const { return !(std::abs(cross(right_, down_)) > 1e-10); }

FacePlane::Point FacePlane::toFlat(const Point& step) const {
    // This solves step = x * right + y * down. With (0.87, -0.5) to the right and (0, 1) down, the
    // step (8.7, -5) gives (10, 0). If the plane is edge-on, the divisor would be about zero, so
    // the step comes back unchanged.
    return edgeOn() ? step : Point(cross(step, down_), cross(right_, step)) / cross(right_, down_);
}

FacePlane::Along FacePlane::axisAlong(const Point& stepOnPage, double slope) const {
    const Point flat = toFlat(stepOnPage);
    const double across = std::abs(flat.x), up = std::abs(flat.y);
    // With a slope of 0.03, a flat step of (100, 2) runs across and (100, 5) along neither axis. A
    // step without length counts as across.
    return up <= slope * across ? Along::across : across <= slope * up ? Along::up : Along::none;
}

plugin::TransformMatrix FacePlane::projection(const Point& pivot) const {
    return projectionOnFace(*view_, face_, foreshortened_, pivot);
}

std::optional<plugin::TransformMatrix> FacePlane::flattening(const Point& pivot) const {
    plugin::TransformMatrix matrix;
    return projection(pivot).invert(matrix) ? std::optional(matrix) : std::nullopt;
}

void FacePlane::lay(AxoArt& art, const Point& pivot) const {
    AxoData* record = art.axoData();
    if (!record) return;
    record->setAxoType(record->axoType() | AxoData::projected);
    art.project(view_.get(), face_, foreshortened_);
    // The projection keeps a corner of the box in place, not the pivot. The two points are where
    // the pivot belongs and where it landed.
    art.move(pivot, art.projectedPoint(pivot), true);
    // Projecting has cleared the axis, and the move has outdated the matrix. Claiming the art
    // writes both anew.
    if (keepsToAxis()) claim(art);
}

void FacePlane::claim(AxoArt& art) const {
    AxoData* record = art.axoData();
    if (!record) return;
    record->setAxoType(record->axoType() | AxoData::projected);
    record->setView(view_.get());
    record->setFace(namedFace());
    record->setAxis(axis_);
    record->setForeshortened(foreshortened_);
    // This comes last, because it works out the matrix from the view, face, axis and
    // foreshortening set above.
    art.recordProjection();
}

}  // namespace kel::dv
