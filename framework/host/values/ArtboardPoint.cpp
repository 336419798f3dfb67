#include "framework/host/values/ArtboardPoint.h"

namespace kel::plugin {

ArtboardPoint ArtboardPoint::LengthAngle(double length, const Angle& angle) {
    return {length * angle.cos(), 0 - length * angle.sin()};
}

Angle ArtboardPoint::operator^(const ArtboardPoint& other) const {
    const double down = other.y - y + 0.0;  // never -0, so that straight to the left is always -π
    return Angle(-std::atan2(down, other.x - x));
}

ArtboardPoint ArtboardPoint::move(double length, const Angle& angle) const {
    return *this + LengthAngle(length, angle);
}

ArtboardPoint ArtboardPoint::rotate(const ArtboardPoint& center, const Angle& angle) const {
    const double cos = angle.cos(), sin = angle.sin();
    const ArtboardPoint arm = *this - center;
    return center + ArtboardPoint(arm.x * cos + arm.y * sin, arm.y * cos - arm.x * sin);
}

}  // namespace kel::plugin
