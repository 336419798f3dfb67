#pragma once

// Texts are bytes: UTF-8 passes through unchanged, and case follows ASCII only.

#include <string>
#include <string_view>
#include <vector>

namespace kel::utils {

/// Overlapping occurrences count. Returns 0 for an empty part.
unsigned stringSubstrCount(std::string_view text, std::string_view part);

/// Replaces from left to right and never searches a replacement again. An empty search text changes nothing.
std::string stringReplaceAll(std::string_view text, std::string_view find, std::string_view replacement);

/// Removes spaces, tabs and line ends from both ends.
std::string stringTrim(std::string_view text);

std::string stringLower(std::string_view text);
std::string stringUpper(std::string_view text);

/// Characters other than ASCII letters are returned unchanged.
constexpr char rot13Letter(char c) {
    const char lower = static_cast<char>(c | 0x20);
    if (lower < 'a' || lower > 'z') return c;
    return static_cast<char>(lower < 'n' ? c + 13 : c - 13);
}

/// Turns ASCII letters by 13 places, which hides the names of records in documents. Characters of several bytes are
/// dropped, so it is its own inverse only for texts without them.
std::string rot13(std::string_view text);

/// Returns false, with no parts, when the separator does not occur.
bool stringSplit(std::string_view text, std::string_view separator, std::vector<std::string>& parts);

}  // namespace kel::utils
