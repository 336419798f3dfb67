/*
 * Projects the flat group of a markup about the pivot, then saves its record unless this is a
 * preview.
 */
#include "product/tools/axonometric/dimensions/AxoMarkupTool.h"

#include "product/axonometric/AxoArt.h"

namespace kel::dv {

void layOnFace(const NewMarkup& markup, const FacePlane& plane, const ArtboardPoint& pivot,
               const DrawRequest& request) {
    AxoArt group(&markup.art());
    plane.lay(group, pivot);
    if (!request.preview) group.saveAxoData(false);
}

}  // namespace kel::dv
