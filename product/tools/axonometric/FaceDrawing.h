#pragma once

#include "product/axonometric/FacePlane.h"
#include "product/settings/Bound.h"
#include "product/tools/base/DocumentEdit.h"
#include "product/tools/base/DrawRequest.h"

#include <string>

// What the tools that draw on a face of the cube have in common.

namespace kel::dv {

class FormDialog;

/// A rectangle on a face, given as it lies when the face is laid flat about the pivot.
struct FaceBox {
    FacePlane plane;
    ArtboardPoint pivot;
    /// The rectangle's width and height are signed.
    ArtboardRect flat;

    /// The rectangle between two points of the page, on the face that the keys choose; the first point is the pivot.
    /// With Shift both sides appear as long as the longer one.
    static FaceBox dragged(const ArtboardPoint& from, const ArtboardPoint& to, const Keys&);

    ArtboardPoint onPage(const ArtboardPoint& flatPoint) const { return pivot + plane.toPage(flatPoint - pivot); }
    /// Projects new art that was drawn flat, and gives it a record of that `AxoData::Type`. A preview needs one too,
    /// since the tracker measures art as it is when flat.
    void lay(const Art& flatArt, int type) const;
};

/// Nudges the end of a drag off the horizontal and the vertical line through its start, where a shape would have no
/// size.
ArtboardPoint nudged(const ArtboardPoint& end, const ArtboardPoint& start, double tolerance = 1e-5);

/// The keys that choose a face, and no others.
constexpr Keys keysForFace(AxoFace face) { return {.option = face == AxoFace::top, .control = face == AxoFace::right}; }

/// Where a typed width and height lead on the page: along the two axes of the face, as the current view shortens them.
ArtboardPoint stepAlongAxes(AxoFace, double width, double height);

namespace draw {
/// The drag that draws a rectangle of a typed size from that corner, with the keys that choose its face.
DrawRequest prepMouseLocsForAxoRect(const ArtboardPoint& corner, AxoFace, double width, double height);
}  // namespace draw

/// What a typed size is multiplied with when it runs along the vertical: -1 if the user counts upwards.
double verticalSense();

/// The radio buttons for the three faces. Their texts are "…_LeftInputStrKey" and so on, after the name of a tool.
void addFaceRow(FormDialog&, const std::string& toolName, Bound<AxoFace>);

/// A new group on top of the current layer, whatever the user prefers for plain art.
Art& addGroup(DocumentEdit&);
void nameArt(const Art&, const std::string& name);

}  // namespace kel::dv
