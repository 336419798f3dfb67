#pragma once

#include "framework/persistence/records/Nested.h"
#include "product/styles/StyleFont.h"
#include "product/styles/TerminatorStyle.h"
#include "product/styles/UnitsStyle.h"

namespace kel::dv {

/// The flags of the attributes that dimensions and labels share.
class MarkupStyleMap : public plugin::ChangeMask {
public:
    bool fontFace = false, fontSize = false;
    TerminatorStyleMap terminator;
    bool lineWeight = false, color = false;
    UnitsStyleMap units;
    bool numericUseLeadingZeros = false, numericNumLeadingZeros = false, numericIncrement = false,
         alphaRollover = false, customText = false, selectCustomText = false;
};

/// Base of the styles that dimensions and labels are drawn with. Documents keep them with rotated names, preferences
/// and presets with plain ones. The values in the style belong to it, and what is set in them is set in the style.
class MarkupStyle : public plugin::Record {
public:
    using Mask = MarkupStyleMap;

    enum class NumericIncrementType : int { all = 1, even, odd };
    /// What follows Z.
    enum class AlphaRolloverType : int { startOverAtA = 1, startOverAtAA };

    KEL_MARKED_MEMBER(ArtColor, color, setColor, "Color", ArtColor::black());

    plugin::PersistentFont* font() const { return font_.get(); }
    KEL_NESTED(TerminatorStyle, terminator, "Terminator", plugin::mark(&Mask::terminator));
    KEL_NESTED(UnitsStyle, units, "Units", plugin::mark(&Mask::units));
    // These copy what they are given; null changes nothing.
    void setTerminator(const TerminatorStyle* style) { terminator_.set(style); }
    void setUnits(const UnitsStyle* style) { units_.set(style); }

    KEL_MARKED_MEMBER(double, lineWeight, setLineWeight, "LineWeight", 1);
    KEL_MARKED_MEMBER(bool, numericUseLeadingZeros, setNumericUseLeadingZeros, "NumericUseLeadingZeros", false);
    KEL_MARKED_MEMBER(int, numericNumLeadingZeros, setNumericNumLeadingZeros, "NumericNumLeadingZeros", 2);
    KEL_MARKED_MEMBER(NumericIncrementType, numericIncrement, setNumericIncrement, "NumericIncrement",
                      NumericIncrementType::all);
    KEL_MARKED_MEMBER(AlphaRolloverType, alphaRollover, setAlphaRollover, "AlphaRollover",
                      AlphaRolloverType::startOverAtA);
    KEL_MARKED_MEMBER(std::string, customText, setCustomText, "CustomText", "");
    KEL_MARKED_MEMBER(bool, selectCustomText, setSelectCustomText, "SelectCustomText", false);

    /// Returns the path style of the markup's lines.
    AIPathStyle pathStyle() const;

    // These return the identifier of the value's popup entry, or an empty text for an unknown value.
    static std::string entryKeyForNumericIncrement(NumericIncrementType);
    static std::string entryKeyForAlphaRollover(AlphaRolloverType);

protected:
    using Record::Record;

private:
    StyleFont font_{*this, plugin::memberName<"Font">};
};

}  // namespace kel::dv
