#pragma once

// Numbers as text, whatever the user's locale.

#include <string>

namespace kel::utils {

std::string itoa(int value);
std::string ltoa(long long value);

/// Up to six significant digits, with an exponent where it is shorter: 0.5, 100, 1.23457e+06.
std::string ftoa(float value);
std::string dtoa(double value);
std::string ldtoa(long double value);

/// Four characters for a code above 32767, else the number.
std::string fourCharCodeToString(int code);

}  // namespace kel::utils
