#pragma once

#include "framework/host/values/ArtboardPoint.h"
#include "framework/host/values/TransformMatrix.h"
#include "product/settings/views/AxoView.h"

#include <memory>
#include <optional>
#include <vector>

namespace kel::plugin {
class Art;
class Bezier;
}  // namespace kel::plugin

namespace kel::dv {
class AxoArt;
class AxoData;
}  // namespace kel::dv

namespace kel::dv {

/// A face of a cube as it appears on the page. What is drawn flat about a pivot and laid on the face keeps that point
/// in its place, so steps between points are all that has to be converted.
class FacePlane {
public:
    using Point = plugin::ArtboardPoint;

    /// The face must not be `none`.
    FacePlane(const AxoView&, AxoFace, bool foreshortened);
    /// A face for a line along an axis. It lies on two; this is one that is not seen edge-on, if there is any.
    FacePlane(const AxoView&, AxoAxis, bool foreshortened);
    /// Returns the face in the view of the current document, foreshortened as the user has set it. There has to be a
    /// document.
    static FacePlane current(AxoFace);
    static FacePlane current(AxoAxis);
    /// Returns the face that art lies on: its own, or that of the projected container around it. Returns nothing for
    /// flat art, and for solids, which have several faces.
    static std::optional<FacePlane> of(const plugin::Art*);
    /// The same for art that has a record of its own. Art that was mirrored since lies elsewhere than its record says.
    static std::optional<FacePlane> of(const AxoArt&);
    /// The face that a record names.
    static std::optional<FacePlane> recorded(const AxoData*);
    /// The face on which all of the art lies. A line that was drawn on along the third axis lies on none.
    static std::optional<FacePlane> ofWhole(const AxoArt&);
    /// The same for a segment. It may run along an axis that the whole path does not keep to.
    static std::optional<FacePlane> ofSegment(const plugin::Art&, int index);

    const AxoView& view() const { return *view_; }
    AxoFace face() const { return face_; }
    bool foreshortened() const { return foreshortened_; }
    /// The axis along which the art runs.
    AxoAxis axis() const { return axis_; }
    /// The same for a segment of the art. A cut corner runs along none, though it may look as if it did.
    AxoAxis axisOf(const plugin::Bezier& segment) const;
    /// Tells whether all of it runs along one axis. Other art lies on this face alone.
    bool keepsToAxis() const { return faceNamedAfter(axis_) != AxoFace::none; }
    /// The face that records and the panel name for this art.
    AxoFace namedFace() const { return keepsToAxis() ? faceNamedAfter(axis_) : face_; }
    bool liesOn(AxoFace) const;
    /// Returns the faces on which both lie, as this one is seen. Only lines along one axis share two.
    std::vector<FacePlane> sharedWith(const FacePlane&) const;
    /// Compares faces and views, whatever lies there.
    bool sameAs(const FacePlane&) const;
    /// All faces of the cube as this one is seen: left, right and top.
    std::vector<FacePlane> facesOfCube() const;
    /// Where the same art lies after it was mirrored or turned over on the page: on a face of the cube that a mirror
    /// shows.
    FacePlane mirrored() const;
    /// The faces of this cube and of the mirrored one.
    std::vector<FacePlane> facesOfBothCubes() const;

    /// A face that is seen edge-on shows as a line, and nothing can be converted back from the page.
    bool edgeOn() const;
    Point toPage(const Point& flatStep) const { return right_ * flatStep.x + down_ * flatStep.y; }
    /// The step stays as it is when the face is seen edge-on.
    Point toFlat(const Point& stepOnPage) const;
    /// The axis of the flat face along which a step on the page runs, but for a slight slope.
    enum class Along { none, across, up };
    Along axisAlong(const Point& stepOnPage, double slope = 1e-3) const;
    /// Where a point of the page lies when the face is laid flat about the pivot.
    Point flat(const Point& onPage, const Point& pivot) const { return pivot + toFlat(onPage - pivot); }
    /// The matrix lays flat art on the face, about the pivot.
    plugin::TransformMatrix projection(const Point& pivot) const;
    /// The inverse of the projection; nothing when the face is seen edge-on.
    std::optional<plugin::TransformMatrix> flattening(const Point& pivot) const;

    /// Projects flat art so that the pivot stays where it is. The record of the art is filled in, but not stored.
    void lay(AxoArt&, const Point& pivot) const;
    /// Fills in the same record for art that is on the face already, because it was drawn or reshaped there.
    void claim(AxoArt&) const;

private:
    FacePlane(std::shared_ptr<const AxoView>, AxoFace, bool foreshortened);

    std::shared_ptr<const AxoView> view_;
    AxoFace face_;
    bool foreshortened_;
    AxoAxis axis_ = AxoAxis::none;
    /// Whether the art is a closed line that lies on this face.
    bool isPlate_ = false;
    /// These are the steps on the page for flat steps of one point to the right and down.
    Point right_, down_;
};

/// The axis along which a segment runs, if it is straight.
AxoAxis axisOfSegment(const plugin::Bezier&, const AxoView&);

}  // namespace kel::dv
