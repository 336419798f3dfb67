/*
 * Turns a style's color and line weight into a path style, and its enumeration values into the
 * keys of popup entries.
 */
#include "product/markup/styles/MarkupStyle.h"

#include "product/markup/styles/LinePathStyle.h"
#include "product/panels/settings/EntryKeys.h"

namespace kel::dv {

AIPathStyle MarkupStyle::pathStyle() const { return linePathStyle(color(), lineWeight()); }

std::string MarkupStyle::entryKeyForNumericIncrement(NumericIncrementType type) {
    using enum NumericIncrementType;
    // The choices in `FormatSettingsDialog` carry these same keys, so a renamed key has to change
    // in both places.
    constexpr EntryKey<NumericIncrementType> entries[] = {
        {all, "NumericIncrementAll"}, {even, "NumericIncrementEven"}, {odd, "NumericIncrementOdd"}};
    return entryKey(entries, type);
}

std::string MarkupStyle::entryKeyForAlphaRollover(AlphaRolloverType type) {
    using enum AlphaRolloverType;
    constexpr EntryKey<AlphaRolloverType> entries[] = {{startOverAtA, "AlphaRolloverStartOverAtA"},
                                                       {startOverAtAA, "AlphaRolloverStartOverAtAA"}};
    return entryKey(entries, type);
}

}  // namespace kel::dv
