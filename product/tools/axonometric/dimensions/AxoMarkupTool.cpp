#include "product/tools/axonometric/dimensions/AxoMarkupTool.h"

#include "product/axonometric/AxoArt.h"

namespace kel::dv {

void layOnFace(const NewMarkup& markup, const FacePlane& plane, const ArtboardPoint& pivot,
               const DrawRequest& request) {
    AxoArt group(&markup.art());
    plane.lay(group, pivot);
    if (!request.preview) group.saveAxoData(false);
}

void recordWay(SourceArtData& click, const ArtboardPoint& from, const ArtboardPoint& to) {
    click.setDistance(from | to);
    click.setAngle(from ^ to);
}

}  // namespace kel::dv
