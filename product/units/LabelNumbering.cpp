/*
 * Turns indices and numbers into the letters or digits of labels, and typed letters back into an
 * index. The overloads with a style take their settings from it and call the plain functions. A
 * series that begins at `allowedLabelNumber` and goes on by `labelNumberStep` stays even or odd as
 * the style wants.
 */
#include "product/units/LabelNumbering.h"

#include "foundation/numbers/Numbers.h"
#include "foundation/text/Strings.h"
#include "product/styles/MarkupStyle.h"

#include <algorithm>
#include <limits>

namespace kel::dv {

namespace {

using Increment = MarkupStyle::NumericIncrementType;

constexpr int letters = 26;

}  // namespace

std::string formatLabelAlpha(long long index, bool rollover) {
    index = utils::checkMin(index, 0);
    const auto letter = [](long long place) { return static_cast<char>('A' + place % letters); };
    std::string label;
    // The first letter stands for 1 and up, hence the subtraction: 27 gives AB, 701 gives ZZ, and
    // 702 is AA again.
    if (rollover && index >= letters) label += letter(index / letters - 1);
    return label + letter(index);
}

std::string formatLabelNumber(long long number, bool leadingZeros, int digits) {
    constexpr int mostDigits = 255;
    std::string text = std::to_string(number);
    const std::size_t sign = number < 0;
    const std::size_t width = leadingZeros ? static_cast<std::size_t>(utils::checkRange(digits, 0, mostDigits)) : 0;
    // Zeros go behind the sign, which does not count as a digit: -7 with three digits becomes
    // -007.
    if (text.size() - sign < width) text.insert(sign, width - (text.size() - sign), '0');
    return text;
}

std::string formatLabelAlpha(long long index, const MarkupStyle& style) {
    return formatLabelAlpha(index, style.alphaRollover() == MarkupStyle::AlphaRolloverType::startOverAtAA);
}

std::string formatLabelNumber(long long number, const MarkupStyle& style) {
    return formatLabelNumber(number, style.numericUseLeadingZeros(), style.numericNumLeadingZeros());
}

long long allowedLabelNumber(long long number, const MarkupStyle& style) {
    const auto unwanted = number % 2 == 0 ? Increment::odd : Increment::even;
    return style.numericIncrement() == unwanted ? number + 1 : number;
}

long long labelNumberStep(const MarkupStyle& style) {
    return style.numericIncrement() == Increment::even || style.numericIncrement() == Increment::odd ? 2 : 1;
}

bool parseStringToLabelAlpha(const std::string& text, long long& index) {
    const std::string label = utils::stringUpper(utils::stringTrim(text));
    if (label.empty() || !std::ranges::all_of(label, [](char c) { return c >= 'A' && c <= 'Z'; })) return false;

    constexpr auto largest = static_cast<double>(std::numeric_limits<long long>::max());
    // The last letter counts from 0 and the one before it from 1, so BC is 2 + 26 * 2 = 54. A
    // double takes the sum of a long text without integer overflow.
    double sum = label.back() - 'A', weight = letters;
    for (const char letter : label.substr(0, label.size() - 1)) {
        sum += weight * (letter - 'A' + 1);
        weight *= letters;
    }
    index = sum < largest ? static_cast<long long>(sum) : std::numeric_limits<long long>::max();
    return true;
}

}  // namespace kel::dv
