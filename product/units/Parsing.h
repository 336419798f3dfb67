#pragma once

#include "foundation/geometry/Angle.h"
#include "product/units/UnitType.h"

#include <string>

namespace kel::dv {

// What users type into fields. All of these answer whether the text was accepted.

/// A length or area, such as 12.5 mm, 5 ft 3 1/2 in or 1p6. Without a unit it counts in the default one, and two
/// numbers are feet and inches, or picas and points. The format is told even when the text is refused.
bool parseStringToUnits(const std::string& text, UnitType defaultUnit, FormattingDimType, double& value, UnitType&,
                        PrecisionType&, ValueFormatType&);
/// The same in points or square points; 0 when it is refused.
bool parseStringToPoints(const std::string& text, UnitType defaultUnit, FormattingDimType, double& points);
/// A plain number or fraction. Leaves the value when it is refused.
bool parseStringToNumber(const std::string& text, double& value);
/// In degrees unless radians are named. Zero when it is refused.
bool parseStringToAngle(const std::string& text, geo::Angle&);

/// Comparable: 90002 for 9.0.2. 0 for a text without a point.
int versionAsNumber(const std::string& version);

}  // namespace kel::dv
