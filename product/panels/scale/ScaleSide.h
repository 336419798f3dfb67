#pragma once

#include "product/units/UnitType.h"

#include <string>

namespace kel::dv {

class UnitsStyle;

/// One side of a scale as the user types it: a positive number in a field, and its unit in a popup beside it.
struct ScaleSide {
    /// Feet and inches become inches, since a field holds one number.
    static ScaleSide of(double value, const UnitsStyle&);
    /// The sign is dropped; 0, and a text that is not a length, read as 1. The unit is `none` unless the text names
    /// one.
    static ScaleSide read(const std::string& text);

    /// The text does not include the unit.
    std::string text() const;

    double value = 1;
    UnitType unit = UnitType::none;
    PrecisionType precision = PrecisionType::whole;
    ValueFormatType format = ValueFormatType::decimal;
};

}  // namespace kel::dv
