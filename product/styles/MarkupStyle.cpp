/*
 * Turns a markup style's colour and line weight into a host path style, and its numbering choices
 * into popup entry identifiers.
 */
#include "product/styles/MarkupStyle.h"

#include "product/settings/EntryKeys.h"
#include "product/styles/LinePathStyle.h"

namespace kel::dv {

// LabelStyle builds its border shape on this result and overrides only the fill, so stroke changes
// here reach that shape too.
AIPathStyle MarkupStyle::pathStyle() const { return linePathStyle(color(), lineWeight()); }

std::string MarkupStyle::entryKeyForNumericIncrement(NumericIncrementType type) {
    using enum NumericIncrementType;
    // Values are paired with identifiers by name, so a new enumerator needs its own row.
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
