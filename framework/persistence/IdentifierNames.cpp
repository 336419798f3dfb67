#include "framework/persistence/IdentifierNames.h"

#include "platform/interface/UnicodeString.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cstdio>
#include <cstring>
#include <string_view>

namespace kel::plugin {

namespace {

constexpr std::u32string_view symbols =
    U"!\"#$%&'()*+,-./;<=>?@[\\]^`{|}~†°¢£§•¶®©™´¨≠∞±≤≥¥µ∂∑∏∫ªº¿¡¬√≈∆«»…–—“”‘’÷◊⁄€‹›ﬁﬂ‡‚„‰\uF8FFˆ˜¯˘˙˚¸˝˛ˇ¤¦²³¹¼½¾×·";
static_assert(symbols.size() == 103);

constexpr auto sortedSymbols = [] {
    std::array<char32_t, symbols.size()> sorted{};
    std::ranges::copy(symbols, sorted.begin());
    std::ranges::sort(sorted);
    return sorted;
}();

bool isEscaped(char32_t character) {
    return character == '_' || (character >= '0' && character <= '9') ||
           std::ranges::binary_search(sortedSymbols, character);
}

/// The character that the escape at the start of the text stands for, and the length of the escape; 0 for none.
std::pair<char32_t, std::size_t> escapeAt(std::string_view text) {
    if (!text.starts_with("_x")) return {};
    unsigned int code = 0;
    const char* const end = text.data() + text.size();
    const auto [next, failure] = std::from_chars(text.data() + 2, end, code, 16);
    if (failure != std::errc() || next == end || *next != '_' || !isEscaped(code)) return {};
    // Only as it is written: upper case, without leading zeros.
    const std::string_view digits = text.substr(2, next - text.data() - 2);
    if (digits.front() == '0' || std::ranges::any_of(digits, [](char c) { return c >= 'a'; })) return {};
    return {code, digits.size() + 3};
}

}  // namespace

std::string escapedIdentifierName(const std::string& name) {
    // All symbols are single units; pairs of units pass unchanged.
    std::u16string escaped;
    const ai::UnicodeString plain(name);
    for (const char16_t unit : plain.units()) {
        if (!isEscaped(unit)) {
            escaped += unit == ' ' ? u'_' : unit;
            continue;
        }
        char code[16];
        std::snprintf(code, sizeof code, "_x%X_", static_cast<unsigned int>(unit));
        escaped.append(code, code + std::strlen(code));
    }
    return ai::UnicodeString(std::move(escaped)).getInStdString(kAIUTF8CharacterEncoding);
}

std::string unescapedIdentifierName(const std::string& name) {
    std::string plain;
    for (std::string_view rest = name; !rest.empty();) {
        const auto [character, length] = escapeAt(rest);
        if (length) {
            ai::appendUTF8(plain, character);
        } else {
            plain += rest.front();
        }
        rest.remove_prefix(std::max<std::size_t>(length, 1));
    }
    return plain;
}

}  // namespace kel::plugin
