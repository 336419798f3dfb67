/*
 * Holds text as UTF-16 and converts it from and to UTF-8. Both directions first try a quick copy
 * for pure ASCII, then decode one character at a time and append it in the other encoding.
 * Malformed parts are replaced rather than reported, so conversion does not fail on bad input, but
 * such input does not survive a round trip.
 */
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

enum AICharacterEncoding : std::int32_t { kAIPlatformCharacterEncoding = 0, kAIUTF8CharacterEncoding = 1 };

namespace ai {

/// The host's text: UTF-16, lengths in code units. Malformed input becomes U+FFFD.
class UnicodeString {
public:
    UnicodeString() = default;
    explicit UnicodeString(std::u16string units) : units_(std::move(units)) {}
    explicit UnicodeString(const char16_t* zeroTerminated) : units_(zeroTerminated ? zeroTerminated : u"") {}
    /// Both encodings are UTF-8 here.
    explicit UnicodeString(std::string_view bytes, AICharacterEncoding = kAIUTF8CharacterEncoding);

    std::size_t length() const { return units_.size(); }
    bool empty() const { return units_.empty(); }
    const std::u16string& units() const { return units_; }
    /// The units are zero-terminated, and live as long as the string.
    const char16_t* as_ASUnicode() const { return units_.c_str(); }
    std::string getInStdString(AICharacterEncoding) const;
    std::string as_Platform() const { return getInStdString(kAIPlatformCharacterEncoding); }

    // Compares unit by unit without normalising, so a composed "é" differs from "e" followed by a
    // combining accent.
    bool operator==(const UnicodeString&) const = default;

private:
    std::u16string units_;
};

inline constexpr char32_t replacementCharacter = 0xFFFD;

// Callers must pass a valid character, as neither surrogates nor values above 0x10FFFF are checked
// here. U+1F600 leaves 0xF600 after the subtraction, which gives the pair D83D DE00.
inline void appendUTF16(std::u16string& text, char32_t character) {
    if (character < 0x10000) {
        text += static_cast<char16_t>(character);
    } else {
        text += static_cast<char16_t>(0xD800 + ((character - 0x10000) >> 10));
        text += static_cast<char16_t>(0xDC00 + ((character - 0x10000) & 0x3FF));
    }
}

// Writes the lead byte, then six bits per following byte; the longer forms share the last steps.
// U+20AC becomes E2 82 AC.
inline void appendUTF8(std::string& text, char32_t character) {
    auto add = [&text](char32_t byte) { text += static_cast<char>(byte); };
    if (character < 0x80) return add(character);
    if (character < 0x800) {
        add(0xC0 | character >> 6);
    } else {
        if (character < 0x10000) {
            add(0xE0 | character >> 12);
        } else {
            add(0xF0 | character >> 18);
            add(0x80 | (character >> 12 & 0x3F));
        }
        add(0x80 | (character >> 6 & 0x3F));
    }
    add(0x80 | (character & 0x3F));
}

/// Tests whether the whole text is ASCII, as it mostly is. The loop has no early exit, so that compilers can vectorise
/// it.
template <class Text>
bool isPlain(const Text& text) {
    // A signed char above 0x7F widens to a huge value, so it still fails the test below. Empty
    // text counts as plain.
    std::uint32_t bits = 0;
    for (const auto unit : text) bits |= static_cast<std::uint32_t>(unit);
    return bits < 0x80;
}

inline UnicodeString::UnicodeString(std::string_view bytes, AICharacterEncoding) {
    if (isPlain(bytes)) {
        units_ = std::u16string(bytes.begin(), bytes.end());
        return;
    }
    for (std::size_t i = 0; i < bytes.size();) {
        const auto lead = static_cast<unsigned char>(bytes[i++]);
        if (lead < 0x80) {
            units_ += static_cast<char16_t>(lead);
            continue;
        }
        // This is the number of bytes that must follow the lead. C0, C1 and F5 upwards cannot
        // start valid text, and a stray continuation byte gets 0 too, so each yields one
        // replacement character.
        const int more = lead >= 0xC2 && lead < 0xE0   ? 1
                         : lead >= 0xE0 && lead < 0xF0 ? 2
                         : lead >= 0xF0 && lead < 0xF5 ? 3
                                                       : 0;
        // The mask keeps the payload bits of the lead: 0x1F, 0x0F or 0x07 for one, two or three
        // more bytes.
        char32_t character = more ? lead & (0x3F >> more) : replacementCharacter;
        for (int k = 0; k < more; ++k) {
            // The offending byte is not consumed and is read next as a lead, so E2 82 41 gives
            // U+FFFD and then "A".
            if (i == bytes.size() || (static_cast<unsigned char>(bytes[i]) & 0xC0) != 0x80) {
                character = replacementCharacter;
                break;
            }
            character = character << 6 | (static_cast<unsigned char>(bytes[i++]) & 0x3F);
        }
        // Two-byte forms need no test, since leads start at C2. A replacement set in the loop
        // comes out unchanged either way. ED A0 80 decodes to the surrogate D800 and is replaced
        // as a whole.
        const bool overlong = (more == 2 && character < 0x800) || (more == 3 && character < 0x10000);
        const bool invalid = overlong || character > 0x10FFFF || (character >= 0xD800 && character < 0xE000);
        appendUTF16(units_, invalid ? replacementCharacter : character);
    }
}

inline std::string UnicodeString::getInStdString(AICharacterEncoding) const {
    if (isPlain(units_)) return {units_.begin(), units_.end()};
    std::string text;
    for (std::size_t i = 0; i < units_.size(); ++i) {
        char32_t character = units_[i];
        if (character >= 0xD800 && character < 0xE000) {
            // A high surrogate counts only with a low one right after it; the length is tested
            // before the next unit is read.
            const bool pair = character < 0xDC00 && i + 1 < units_.size() && (units_[i + 1] & 0xFC00) == 0xDC00;
            // The index moves on only for a pair, so the unit after a lone surrogate is still
            // converted. D83D DE00 gives 0x10000 + 0xF400 + 0x200, which is U+1F600.
            character = pair ? 0x10000 + ((character - 0xD800) << 10) + (units_[++i] - 0xDC00) : replacementCharacter;
        }
        appendUTF8(text, character);
    }
    return text;
}

}  // namespace ai
