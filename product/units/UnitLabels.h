#pragma once

#include "product/units/UnitType.h"

#include <string>
#include <vector>

namespace kel::dv {

/// The label of a unit, in the language that the units panel is set to. Returns an empty result for no unit.
std::string stringForUnitType(UnitType, UnitLengthType, FormattingDimType);

/// A text in the language of the labels.
std::string labelText(const char* key);

/// The word for square, in the language of the product.
std::string squareWord(UnitLengthType);

/// A text of the units in every language in which users may meet it: English, the product's and that of the labels.
std::vector<std::string> spellings(const char* key);

/// The English abbreviation of a unit that has exactly this label, of any length and spelling; empty for other texts.
std::string abbreviationOfLabel(const std::string& label);

}  // namespace kel::dv
