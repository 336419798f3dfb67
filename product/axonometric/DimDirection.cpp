#include "product/axonometric/DimDirection.h"

namespace kel::dv {

int dimDirection(const plugin::ArtboardPoint& from, const plugin::ArtboardPoint& to, AxoFace face,
                 const AxoView* view) {
    if (face != AxoFace::top || !view) return 1;
    const int quadrantsApart = (from ^ to).quadrantNumber() - view->angleA().quadrantNumber();
    return quadrantsApart % 2 == 0 ? 2 : 1;
}

}  // namespace kel::dv
