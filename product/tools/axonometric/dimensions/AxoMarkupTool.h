#pragma once

#include "product/axonometric/DimDirection.h"
#include "product/axonometric/FacePlane.h"
#include "product/tools/axonometric/AxoTool.h"
#include "product/tools/base/MarkupTool.h"

namespace kel::dv {

/// Base of the tools that measure art on the faces of a cube. They draw ordinary markup, flat about a pivot, and lay it
/// on the face.
class AxoMarkupTool : public AxoTool<MarkupTool> {
public:
    using AxoTool::AxoTool;

    /// Redraws need the rule too, so it lives on a lower floor.
    static int dimDirection(const ArtboardPoint& from, const ArtboardPoint& to, AxoFace face, const AxoView* view) {
        return dv::dimDirection(from, to, face, view);
    }
};

/// Projects everything that has been drawn of the markup onto the face.
void layOnFace(const NewMarkup&, const FacePlane&, const ArtboardPoint& pivot, const DrawRequest&);

}  // namespace kel::dv
