#pragma once

#include <string>

namespace kel::dv {

class MarkupStyle;

/// Returns A to Z for 0 to 25, then AA to ZZ with rollover, and A again without.
std::string formatLabelAlpha(long long index, bool rollover);
/// With `leadingZeros`, the number is padded with zeros to that many digits.
std::string formatLabelNumber(long long number, bool leadingZeros, int digits);
// These take the rollover and the leading zeros from a style.
std::string formatLabelAlpha(long long index, const MarkupStyle&);
std::string formatLabelNumber(long long number, const MarkupStyle&);

/// That number, or the next one if the style wants even or odd ones only.
long long allowedLabelNumber(long long number, const MarkupStyle&);
/// How far such numbers lie apart.
long long labelNumberStep(const MarkupStyle&);

/// The index of one or two letters. False, and nothing written, for a text with other characters.
bool parseStringToLabelAlpha(const std::string& text, long long& index);

}  // namespace kel::dv
