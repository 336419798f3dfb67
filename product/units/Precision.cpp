/*
 * Maps precisions to fraction denominators and decimal places, and back. The code of a precision
 * is its denominator, a power of two up to 32, and the exponent of that power is the number of
 * decimals: 8 means eighths, or three decimals. The lookups go through denominatorForPrecision, so
 * an unknown code counts as whole everywhere here.
 */
#include "product/units/Precision.h"

#include "foundation/numbers/Numbers.h"
#include "product/units/NumberMarks.h"

#include <algorithm>
#include <bit>
#include <cmath>

namespace kel::dv {

namespace {

constexpr int finest = static_cast<int>(PrecisionType::thirtySecond);

}  // namespace

int denominatorForPrecision(PrecisionType precision) {
    const int code = static_cast<int>(precision);
    return code > 0 && code <= finest && std::has_single_bit(static_cast<unsigned>(code)) ? code : 1;
}

int decimalPlacesForPrecision(PrecisionType precision) {
    return std::countr_zero(static_cast<unsigned>(denominatorForPrecision(precision)));
}

PrecisionType precisionForDenominator(double denominator) {
    const double size = std::abs(denominator);
    // Written in the negative so that NaN lands here too, before the cast to unsigned.
    if (!(size > 0 && size <= finest)) return PrecisionType::thirtySecond;
    // Rounds up to the next power of two: 3 gives fourths, 5 gives eighths.
    return static_cast<PrecisionType>(std::bit_ceil(static_cast<unsigned>(std::ceil(size))));
}

PrecisionType precisionForDecimals(const std::string& text) {
    const char mark = NumberMarks::preferred().decimal;
    std::size_t places = 0;
    for (std::size_t at = text.find(mark); at != std::string::npos; at = text.find(mark, at + 1)) {
        // Counts digits up to the first other character, so a unit may follow: 1.25 mm has two
        // places. The longest run in the text decides.
        const std::size_t end = std::min(text.find_first_not_of("0123456789", at + 1), text.size());
        places = std::max(places, end - at - 1);
    }
    return static_cast<PrecisionType>(1 << std::min<std::size_t>(places, 5));
}

bool showsExactly(double value, PrecisionType precision, ValueFormatType format) {
    // In eighths 0.375 makes 3 steps and is exact, while 0.3 makes 2.4 and is rounded.
    const double steps =
        value * (format == ValueFormatType::fractional ? denominatorForPrecision(precision)
                                                       : std::pow(10, decimalPlacesForPrecision(precision)));
    return std::abs(steps - std::round(steps)) < 1e-6;
}

void fractionForPrecision(double x, PrecisionType precision, long long& numerator, long long& denominator) {
    denominator = denominatorForPrecision(precision);
    utils::fractionWithDenom(x, denominator, numerator, true);
}

}  // namespace kel::dv
