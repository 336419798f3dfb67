#pragma once

#include "product/axonometric/FacePlane.h"
#include "product/tools/axonometric/AxoTool.h"
#include "product/tools/base/MarkupTool.h"

namespace kel::dv {

/// Base of the tools that measure art on the faces of a cube. They draw ordinary markup, flat about a pivot, and lay it
/// on the face.
using AxoMarkupTool = AxoTool<MarkupTool>;

/// Projects all that has been drawn of the markup.
void layOnFace(const NewMarkup&, const FacePlane&, const ArtboardPoint& pivot, const DrawRequest&);

}  // namespace kel::dv
