#pragma once

#include "foundation/geometry/Angle.h"
#include "product/units/UnitType.h"

#include <string>

namespace kel::dv {

class UnitsStyle;

// Values as dimensions, rulers and fields show them, with the decimal mark and the thousands separators that the user
// prefers. Only inches, feet and plain numbers are shown as fractions.

/// The value is in the given unit; an area is in its square.
std::string formatNumber(double value, UnitType, UnitLengthType, PrecisionType, ValueFormatType, FormattingDimType,
                         bool appendLabel);
std::string formatNumber(double value, const UnitsStyle*, FormattingDimType, bool appendLabel);

/// The printf pattern of such a text, before it gets the user's marks: "%.2lf mm", "%lld ft - %lld %lld/%lld in". Whole
/// units and the terms of a fraction are `long long`, the rest is a `double`.
std::string formatterStringForUnitType(UnitType, UnitLengthType, PrecisionType, ValueFormatType, FormattingDimType,
                                       bool appendLabel);

/// The value is in points, or square points.
std::string convertPointsAndFormatNumber(double points, UnitType, UnitLengthType, PrecisionType, ValueFormatType,
                                         FormattingDimType, bool appendLabel);
/// Returns an empty result without a style.
std::string convertPointsAndFormatNumber(double points, const UnitsStyle*, FormattingDimType, bool appendLabel);

/// Formats the angle in degrees or radians, without folding it. The text is empty for other units.
std::string formatAngle(const geo::Angle&, geo::Angle::Units, PrecisionType);

}  // namespace kel::dv
