/*
 * Builds unit styles from given values, from a stored record or from two fixed presets, and
 * describes a style in words for display. The factories return owning pointers, and each preset
 * call makes a new object, so changing one result does not affect another.
 */
#include "product/styles/UnitsStyle.h"

#include "product/settings/Version.h"
#include "product/units/UnitLabels.h"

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
    // The four choices matter only when a style is made; a found one is not changed to match them.
    return findOrMake<UnitsStyle>(
        parent, key, [&] { return std::make_unique<UnitsStyle>(units, length, format, precision, version); });
}

std::unique_ptr<UnitsStyle> UnitsStyle::inches() {
    return std::make_unique<UnitsStyle>(UnitType::inch, UnitLengthType::shortLabel, ValueFormatType::decimal,
                                        PrecisionType::eighth, recordVersion);
}

std::unique_ptr<UnitsStyle> UnitsStyle::LineWeightAndFontUnitsStyle() {
    // These values differ from the member defaults only in precision, which is half instead of
    // quarter.
    return std::make_unique<UnitsStyle>(UnitType::point, UnitLengthType::commonLabel, ValueFormatType::decimal,
                                        PrecisionType::half, recordVersion);
}

std::string UnitsStyle::description(FormattingDimType dim) const {
    const std::string label = stringForUnitType(units(), unitLength(), dim);
    // Outside the imperial family the value format has no effect on the text.
    if (!isOneOf(units(), UnitFamily::imperial)) return label;
    // Any format other than fractional takes the decimal suffix, so a new format would be
    // described as decimal until it gets its own case.
    const bool isFractional = valueFormat() == ValueFormatType::fractional;
    return label + labelText(isFractional ? "FractionalSuffixStrKey" : "DecimalSuffixStrKey");
}

}  // namespace kel::dv
