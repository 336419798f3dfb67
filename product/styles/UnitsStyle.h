#pragma once

#include "framework/persistence/records/Stored.h"
#include "product/units/UnitType.h"

namespace kel::dv {

using utils::Ref;

class UnitsStyleMap : public plugin::ChangeMask {
public:
    bool units = false, unitLength = false, valueFormat = false, precision = false;
};

/// How a value is shown and typed. Its members have plain names wherever it is stored.
class UnitsStyle : public plugin::Record {
public:
    using Mask = UnitsStyleMap;

    explicit UnitsStyle(Ref<json::Node> node) : Record(std::move(node), false) {}
    UnitsStyle(UnitType, UnitLengthType, ValueFormatType, PrecisionType, const std::string& version);
    /// Returns null when the parent is not a JSON object.
    static std::unique_ptr<UnitsStyle> getOrCreate(json::Node* parent, const std::string& key, UnitType, UnitLengthType,
                                                   ValueFormatType, PrecisionType, const std::string& version);
    /// How everything is shown until the user chooses other units.
    static std::unique_ptr<UnitsStyle> inches();
    /// These are the units of the fields for line weights and font sizes.
    static std::unique_ptr<UnitsStyle> LineWeightAndFontUnitsStyle();

    KEL_MARKED_MEMBER(UnitType, units, setUnits, "Units", UnitType::point);
    KEL_MARKED_MEMBER(UnitLengthType, unitLength, setUnitLength, "Length", UnitLengthType::commonLabel);
    KEL_MARKED_MEMBER(ValueFormatType, valueFormat, setValueFormat, "Format", ValueFormatType::decimal);
    KEL_MARKED_MEMBER(PrecisionType, precision, setPrecision, "Precision", PrecisionType::quarter);

    bool isMetric() const { return isOneOf(units(), UnitFamily::metric); }
    bool isAmerican() const { return isOneOf(units(), UnitFamily::american); }
    /// The unit's label; inches and feet also tell their format.
    std::string description(FormattingDimType) const;
};

}  // namespace kel::dv
