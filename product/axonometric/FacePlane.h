#pragma once

#include "framework/host/values/ArtboardPoint.h"
#include "framework/host/values/TransformMatrix.h"
#include "product/settings/views/AxoView.h"

#include <memory>
#include <optional>

namespace kel::plugin {
class Art;
}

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
    /// Returns the face in the view of the current document, foreshortened as the user has set it. There has to be a
    /// document.
    static FacePlane current(AxoFace);
    /// Returns the face that art lies on: its own, or that of the projected container around it. Returns nothing for
    /// flat art, and for solids, which have several faces.
    static std::optional<FacePlane> of(const plugin::Art*);
    /// Returns the face that both lie on. An upright line meets art on any face, and another one on the top face, where
    /// both stand.
    static std::optional<FacePlane> sharedBy(const plugin::Art&, const plugin::Art&);
    /// The same as `of` for art whose own record, or that of its container, is known.
    static std::optional<FacePlane> of(const plugin::Art&, const AxoData*);
    /// Returns the face that is recorded. An upright line is recorded on the top face, but lies on the side faces.
    static std::optional<FacePlane> of(const AxoData*);
    /// The same for art or the projected container around it. Art that is made from it takes this face over.
    static std::optional<FacePlane> recordedFor(const plugin::Art&);

    const AxoView& view() const { return *view_; }
    AxoFace face() const { return face_; }
    bool foreshortened() const { return foreshortened_; }
    bool sameAs(const FacePlane&) const;

    /// A face that is seen edge-on shows as a line, and nothing can be converted back from the page.
    bool edgeOn() const;
    Point toPage(const Point& flatStep) const { return right_ * flatStep.x + down_ * flatStep.y; }
    /// The step stays as it is when the face is seen edge-on.
    Point toFlat(const Point& stepOnPage) const;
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
    std::shared_ptr<const AxoView> view_;
    AxoFace face_;
    bool foreshortened_;
    /// These are the steps on the page for flat steps of one point to the right and down.
    Point right_, down_;
};

/// Tells whether art is recorded on the top face, but runs straight up the page.
bool isUprightLine(const plugin::Art&);

}  // namespace kel::dv
