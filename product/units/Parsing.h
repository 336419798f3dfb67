#pragma once

#include "foundation/geometry/Angle.h"
#include "product/units/UnitType.h"

#include <string>

namespace kel::dv {

// What users type into fields. The parsers answer whether the text was accepted. They read all of it, but pass over
// words behind the number that name no unit.

/// A length or area, such as 12.5 mm, 5 ft 3 1/2 in or 1p6. Without a unit it counts in the default one, and two
/// numbers are feet and inches, or picas and points. An area in an unknown unit is refused, and so is a length with
/// several unknown words, such as 5 and a half. The format is told even when the text is refused.
bool parseStringToUnits(const std::string& text, UnitType defaultUnit, FormattingDimType, double& value, UnitType&,
                        PrecisionType&, ValueFormatType&);
/// Parses likewise, and converts to points or square points. The result is 0 when the text is refused.
bool parseStringToPoints(const std::string& text, UnitType defaultUnit, FormattingDimType, double& points);
/// Parses a plain number or fraction. The value is left alone when the text is refused.
bool parseStringToNumber(const std::string& text, double& value);
/// The angle is in degrees unless the text names radians. It is zero when the text is refused.
bool parseStringToAngle(const std::string& text, geo::Angle&);

/// Converts a version into a number for comparing: 90002 for 9.0.2, and 0 for a text without a point.
int versionAsNumber(const std::string& version);

}  // namespace kel::dv
