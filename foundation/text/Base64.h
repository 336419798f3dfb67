#pragma once

#include <string>
#include <string_view>

namespace kel::utils {

/// Standard Base64 with padding and without line breaks.
std::string base64Encode(std::string_view bytes);

/// Reads up to the first "=". Never fails: characters outside the alphabet give bytes of no meaning.
std::string base64Decode(std::string_view text);

}  // namespace kel::utils
