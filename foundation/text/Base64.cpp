#include "foundation/text/Base64.h"

#include <algorithm>
#include <array>
#include <cstdint>

namespace kel::utils {

namespace {

constexpr std::string_view alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
constexpr std::uint8_t noDigit = 255;

constexpr auto digits = [] {
    std::array<std::uint8_t, 256> table;
    table.fill(noDigit);
    for (std::size_t i = 0; i < alphabet.size(); ++i) table[static_cast<unsigned char>(alphabet[i])] = i;
    return table;
}();

/// Looks at most three characters back, white space aside.
unsigned paddingAtEnd(std::string_view text) {
    unsigned count = 0;
    for (; !text.empty() && count < 3; text.remove_suffix(1)) {
        if (text.back() == '=') {
            ++count;
        } else if (std::string_view(" \t\v\r\n\f").find(text.back()) == std::string_view::npos) {
            break;
        }
    }
    return count;
}

}  // namespace

std::string base64Encode(std::string_view bytes) {
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (std::size_t i = 0; i < bytes.size(); i += 3) {
        const std::size_t count = std::min<std::size_t>(3, bytes.size() - i);
        std::uint32_t group = 0;
        for (std::size_t k = 0; k < 3; ++k) {
            group = group << 8 | (k < count ? static_cast<unsigned char>(bytes[i + k]) : 0);
        }
        for (std::size_t k = 0; k < 4; ++k) text += k <= count ? alphabet[group >> (18 - 6 * k) & 63] : '=';
    }
    return text;
}

std::string base64Decode(std::string_view text) {
    const std::string_view body = text.substr(0, text.find('='));
    std::string bytes;
    bytes.reserve(body.size() / 4 * 3 + 3);
    for (std::size_t i = 0; i < body.size(); i += 4) {
        std::array<unsigned, 4> digit;
        for (std::size_t k = 0; k < 4; ++k) {
            digit[k] = i + k < body.size() ? digits[static_cast<unsigned char>(body[i + k])] : noDigit;
        }
        bytes += static_cast<char>(digit[0] << 2 | (digit[1] >> 4 & 3));
        bytes += static_cast<char>(digit[1] << 4 | (digit[2] >> 2 & 15));
        bytes += static_cast<char>(digit[2] << 6 | digit[3]);
    }
    if (body.size() % 4 != 0) bytes.resize(bytes.size() - std::max(1u, paddingAtEnd(text)));
    return bytes;
}

}  // namespace kel::utils
