#pragma once

// Lays the selected art of the current document on a face of the cube, or flat again. Several objects move as one
// picture and keep their places in the stacking order. Markup, the members of boxes and cylinders, and lines that run
// round a corner of the cube are left alone. Each operation happens wholly or not at all.

namespace kel::dv {

class FacePlane;

/// Art that lies on a face already is flattened first, with all that lies there. Expanded art is plain art in its new
/// shape, so it cannot be flattened later. Nothing is projected onto a face that has no area.
void projectSelection(const FacePlane&, bool expand);

/// Flattens the art of each face and view by itself, as its records say. It is plain art afterwards.
void flattenSelection();

}  // namespace kel::dv
