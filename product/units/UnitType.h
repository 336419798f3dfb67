#pragma once

#include <cstdint>

namespace kel::dv {

/// One bit per unit, as records store it. Other values are plain numbers.
enum class UnitType : std::int32_t {
    none = 0,
    point = 1,
    pixel = 2,
    pica = 4,
    millimeter = 8,
    centimeter = 16,
    meter = 32,
    kilometer = 64,
    mil = 128,
    thousandth = 256,
    inch = 512,
    feetAndInches = 1024,  ///< Values are held in feet, as for decimal feet.
    decimalFeet = 2048,
    yard = 4096,
    mile = 8192,
    nauticalMile = 0x4000,
    shaku = 0x40000000
};

/// The units of one family, to test a unit with `isOneOf`.
enum class UnitFamily : std::int32_t {
    metric = 0x78,      ///< Millimetre to kilometre.
    american = 0x7f80,  ///< Mil to nautical mile.
    imperial = 0xe00,   ///< Inch and feet: the units with a short label.
    fractional = 0x600  ///< Inch, feet and inches: the units that are shown as fractions.
};

constexpr bool isOneOf(UnitType unit, UnitFamily family) {
    return (static_cast<std::int32_t>(unit) & static_cast<std::int32_t>(family)) != 0;
}

enum class UnitLengthType : std::int32_t {
    shortLabel = 1,   ///< The foot and inch marks; other units show the common label.
    commonLabel = 2,  ///< An abbreviation.
    longLabel = 4     ///< The full name.
};

/// The denominator of a fraction, or 0 to 5 decimal places. Other codes count as whole.
enum class PrecisionType : std::int32_t {
    whole = 1,
    half = 2,
    quarter = 4,
    eighth = 8,
    sixteenth = 16,
    thirtySecond = 32
};

enum class ValueFormatType : std::int32_t { decimal = 1, fractional = 2 };

enum class FormattingDimType : std::int32_t { length = 1, area = 2 };

}  // namespace kel::dv
