/*
 * Chooses a dimension's direction on the top face by comparing quadrants: if its line and axis A
 * are an even number apart, it goes up.
 */
#include "product/axonometric/DimDirection.h"

namespace kel::dv {

DimDirection dimDirection(const plugin::ArtboardPoint& from, const plugin::ArtboardPoint& to, AxoFace face,
                          const AxoView* view) {
    if (face != AxoFace::top || !view) return DimDirection::acrossFace;
    const int quadrantsApart = (from ^ to).quadrantNumber() - view->angleA().quadrantNumber();
    return quadrantsApart % 2 == 0 ? DimDirection::upFace : DimDirection::acrossFace;
}

}  // namespace kel::dv
