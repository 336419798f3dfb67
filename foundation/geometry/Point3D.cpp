/*
 * Moves a point through a 3D matrix: the linear part turns and scales it, then the translation is
 * added.
 */
#include "foundation/geometry/Point3D.h"

#include "foundation/geometry/TransformMatrix3D.h"

namespace kel::geo {

Point3D Point3D::transform(const TransformMatrix3D& m) const {
    return {x * m.m11 + y * m.m21 + z * m.m31 + m.tx,  //
            x * m.m12 + y * m.m22 + z * m.m32 + m.ty,  //
            x * m.m13 + y * m.m23 + z * m.m33 + m.tz};
}

}  // namespace kel::geo
