#include "product/markup/styles/MarkupStyle.h"

#include "product/markup/styles/EntryKeys.h"
#include "product/markup/styles/LinePathStyle.h"

namespace kel::dv {

AIPathStyle MarkupStyle::pathStyle() const { return linePathStyle(color(), lineWeight()); }

std::string MarkupStyle::entryKeyForNumericIncrement(NumericIncrementType type) {
    return entryKey(type, {"NumericIncrementAll", "NumericIncrementEven", "NumericIncrementOdd"});
}

std::string MarkupStyle::entryKeyForAlphaRollover(AlphaRolloverType type) {
    return entryKey(type, {"AlphaRolloverStartOverAtA", "AlphaRolloverStartOverAtAA"});
}

}  // namespace kel::dv
