#include "foundation/text/NumberText.h"

#include <charconv>

namespace kel::utils {

namespace {

template <class T>
std::string sixDigits(T value) {
    char buffer[32];
    return {buffer, std::to_chars(buffer, std::end(buffer), value, std::chars_format::general, 6).ptr};
}

}  // namespace

std::string itoa(int value) { return std::to_string(value); }
std::string ltoa(long long value) { return std::to_string(value); }

std::string ftoa(float value) { return dtoa(value); }
std::string dtoa(double value) { return sixDigits(value); }
std::string ldtoa(long double value) { return sixDigits(value); }

std::string fourCharCodeToString(int code) {
    if (code <= 32767) return ltoa(code);
    std::string text;
    for (int shift = 24; shift >= 0; shift -= 8) text += static_cast<char>(code >> shift);
    return text;
}

}  // namespace kel::utils
