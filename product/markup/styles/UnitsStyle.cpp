/*
 * Makes units styles from a unit, a length of its name, a format and a precision, either under a
 * parent node or free-standing.
 */
#include "product/markup/styles/UnitsStyle.h"

namespace kel::dv {

UnitsStyle::UnitsStyle(UnitType units, UnitLengthType length, ValueFormatType format, PrecisionType precision,
                       const std::string& version)
    : Record(version, false) {
    setUnits(units);
    setUnitLength(length);
    setValueFormat(format);
    setPrecision(precision);
}

std::unique_ptr<UnitsStyle> UnitsStyle::getOrCreate(json::Node* parent, const std::string& key, UnitType units,
                                                    UnitLengthType length, ValueFormatType format,
                                                    PrecisionType precision, const std::string& version) {
    // The style is built inside the lambda, so nothing is constructed unless `findOrMake` calls
    // it.
    return findOrMake<UnitsStyle>(
        parent, key, [&] { return std::make_unique<UnitsStyle>(units, length, format, precision, version); });
}

std::unique_ptr<UnitsStyle> UnitsStyle::LineWeightAndFontUnitsStyle() {
    // Each call makes a new style without a parent, and the caller owns it.
    return std::make_unique<UnitsStyle>(UnitType::point, UnitLengthType::commonLabel, ValueFormatType::decimal,
                                        PrecisionType::half, "8.0.0");
}

}  // namespace kel::dv
