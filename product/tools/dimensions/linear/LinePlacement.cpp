/*
 * Turns the place of the cursor into numbers: a signed distance from a measured point to one side,
 * optionally rounded to a step, and a share from 0 to 1 along a line. Nothing is kept between
 * calls.
 */
#include "product/tools/dimensions/linear/LinePlacement.h"

#include "foundation/numbers/Numbers.h"

namespace kel::dv {

using plugin::ArtboardPoint;

namespace draw {

double lengthForDimensionType(const ArtboardPoint& first, const ArtboardPoint& second, DimensionType type) {
    switch (type) {
        case DimensionType::horizontal:
            return std::abs(second.x - first.x);
        case DimensionType::vertical:
            return std::abs(second.y - first.y);
        default:
            return first | second;
    }
}

double lineOffset(const ArtboardPoint& from, const ArtboardPoint& cursor, const plugin::Angle& side, double step) {
    const double offset = (cursor - from).dotProduct(ArtboardPoint::LengthAngle(1, side));
    // A step of 0 must skip the division; with a step of 10, 27 becomes 30.
    return step == 0 ? offset : static_cast<double>(utils::round(offset / step)) * step;
}

double unconstDimDist(const ArtboardPoint& p1, const ArtboardPoint& p2, const ArtboardPoint& cursor, double step) {
    return lineOffset(p1, cursor, (p1 ^ p2) - plugin::Angle(90, plugin::Angle::degrees), step);
}

double textAlongDimLine(double fromFirst, double fromSecond, double lineLength) {
    const double sum = fromFirst + fromSecond;
    if (lineLength > 0 && utils::equalWithinTol(sum, lineLength, 0.1)) return fromFirst / lineLength;
    if (sum > lineLength) return fromFirst >= fromSecond ? 1 : 0;
    return 0.5;
}

}  // namespace draw

}  // namespace kel::dv
