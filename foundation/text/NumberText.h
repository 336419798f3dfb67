#pragma once

// These functions format numbers the same way in every locale.

#include <string>

namespace kel::utils {

std::string itoa(int value);
std::string ltoa(long long value);

/// These write up to six significant digits, with an exponent where that is shorter: 0.5, 100, 1.23457e+06.
std::string ftoa(float value);
std::string dtoa(double value);
std::string ldtoa(long double value);

/// Writes a code above 32767 as four characters, any other as a number.
std::string fourCharCodeToString(int code);

}  // namespace kel::utils
