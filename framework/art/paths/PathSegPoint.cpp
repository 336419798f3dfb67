#include "framework/art/paths/PathSegPoint.h"

namespace kel::plugin {

bool PathSegPoint::curved(const PathSegPoint& next) const {
    return !out.closeTo(anchor, 0.01) || !next.in.closeTo(next.anchor, 0.01);
}

}  // namespace kel::plugin
