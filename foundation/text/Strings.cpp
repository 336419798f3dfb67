#include "foundation/text/Strings.h"

namespace kel::utils {

namespace {

/// Of the UTF-8 character that starts with this byte.
std::size_t characterLength(char lead) {
    const auto byte = static_cast<unsigned char>(lead);
    return byte < 0xC2 ? 1 : byte < 0xE0 ? 2 : byte < 0xF0 ? 3 : 4;
}

bool isLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }

/// Longer characters go to `copyLong`, all others through `change`.
template <class Change, class CopyLong>
std::string mapped(std::string_view text, Change change, CopyLong copyLong) {
    std::string result;
    result.reserve(text.size());
    for (std::size_t i = 0; i < text.size();) {
        const std::size_t length = characterLength(text[i]);
        if (length == 1) {
            result += change(text[i]);
        } else {
            copyLong(result, text.substr(i, length));
        }
        i += length;
    }
    return result;
}

void keep(std::string& result, std::string_view character) { result += character; }
void drop(std::string&, std::string_view) {}

}  // namespace

unsigned stringSubstrCount(std::string_view text, std::string_view part) {
    if (part.empty()) return 0;
    unsigned count = 0;
    for (auto at = text.find(part); at != text.npos; at = text.find(part, at + 1)) ++count;
    return count;
}

std::string stringReplaceAll(std::string_view text, std::string_view find, std::string_view replacement) {
    std::string result;
    if (!find.empty()) {
        for (auto at = text.find(find); at != text.npos; at = text.find(find)) {
            result.append(text.substr(0, at)).append(replacement);
            text.remove_prefix(at + find.size());
        }
    }
    return result.append(text);
}

std::string stringTrim(std::string_view text) {
    constexpr std::string_view white = " \t\v\r\n\f";
    const auto first = text.find_first_not_of(white);
    if (first == text.npos) return {};
    return std::string(text.substr(first, text.find_last_not_of(white) + 1 - first));
}

std::string stringLower(std::string_view text) {
    return mapped(
        text, [](char c) { return isLetter(c) ? static_cast<char>(c | 0x20) : c; }, keep);
}

std::string stringUpper(std::string_view text) {
    return mapped(
        text, [](char c) { return isLetter(c) ? static_cast<char>(c & ~0x20) : c; }, keep);
}

std::string rot13(std::string_view text) { return mapped(text, rot13Letter, drop); }

bool stringSplit(std::string_view text, std::string_view separator, std::vector<std::string>& parts) {
    parts.clear();
    const unsigned count = stringSubstrCount(text, separator);
    if (count == 0) return false;
    parts.resize(count + 1);  // Parts that an overlapping separator promised but did not give stay empty.
    auto part = parts.begin();
    for (auto at = text.find(separator); at != text.npos; at = text.find(separator)) {
        *part++ = text.substr(0, at);
        text.remove_prefix(at + separator.size());
    }
    *part = text;
    return true;
}

}  // namespace kel::utils
