#pragma once

#include "product/units/UnitType.h"

#include <string>

namespace kel::dv {

int decimalPlacesForPrecision(PrecisionType);
int denominatorForPrecision(PrecisionType);

/// The coarsest precision that can show the fraction. Thirty-seconds for 0 and for finer ones.
PrecisionType precisionForDenominator(double denominator);
/// Returns the precision that shows as many decimals as the text has, with the decimal mark of the user's number
/// format.
PrecisionType precisionForDecimals(const std::string& text);

/// Tells whether a text in that precision is not rounded.
bool showsExactly(double value, PrecisionType, ValueFormatType);

/// The nearest fraction with the precision's denominator, reduced.
void fractionForPrecision(double x, PrecisionType, long long& numerator, long long& denominator);

}  // namespace kel::dv
