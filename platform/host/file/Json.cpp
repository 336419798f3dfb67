/*
 * Writes Json values as text and parses them back. The reader is a recursive descent over a
 * shrinking view: each step removes what it has used, and a nullopt from any step refuses the
 * whole text, while an optional that holds an empty Json is a valid null. Json::read turns both
 * into an empty value, so its callers cannot tell them apart.
 */
#include "platform/host/file/Json.h"

#include "platform/host/text/FontMeasure.h"
#include "platform/interface/UnicodeString.h"

#include <charconv>
#include <cmath>
#include <optional>

namespace platform::host {

namespace {

// Bounds the recursion, so that text nested deeper is refused instead of using ever more stack.
constexpr int deepest = 1000;

void appendEscape(std::string& text, char16_t unit) {
    constexpr char digits[] = "0123456789abcdef";
    text += "\\u";
    for (int shift = 12; shift >= 0; shift -= 4) text += digits[unit >> shift & 15];
}

// Tab and line breaks are allowed in XML, but a parser turns them into spaces in attribute values,
// so they are escaped with the other controls. Surrogates on their own have no valid UTF-8 form.
bool isForbidden(char32_t character) {
    return character < 0x20 || (character >= 0xD800 && character < 0xE000) || character == 0xFFFE ||
           character == 0xFFFF;
}

class Writer {
public:
    std::string text;

    void write(const Json& value) {
        if (value.is<bool>()) {
            text += value.boolean() ? "true" : "false";
        } else if (value.is<double>()) {
            // JSON has no text for infinity or NaN; null reads back as an empty value, which
            // leaves a number alone.
            text += std::isfinite(value.number()) ? numberText(value.number()) : "null";
        } else if (value.is<std::u16string>()) {
            text += '"' + escaped(value.text()) + '"';
        } else if (value.is<Json::Array>()) {
            list('[', value.elements(), ']', [this](const Json& element) { write(element); });
        } else if (value.is<Json::Object>()) {
            list('{', value.members(), '}', [this](const auto& member) {
                text += '"' + escaped(ai::UnicodeString(member.first).units()) + "\":";
                write(member.second);
            });
        } else {
            text += "null";
        }
    }

private:
    void list(char open, const auto& items, char close, auto writeItem) {
        text += open;
        for (bool first = true; const auto& item : items) {
            if (!std::exchange(first, false)) text += ',';
            writeItem(item);
        }
        text += close;
    }
};

class Reader {
public:
    explicit Reader(std::string_view text) : rest_(text) {}

    // Anything but blanks after the value refuses the text, so "1 2" is malformed.
    std::optional<Json> all() {
        std::optional<Json> value = read(0);
        skipBlanks();
        return value && rest_.empty() ? value : std::nullopt;
    }

private:
    void skipBlanks() { rest_.remove_prefix(std::min(rest_.find_first_not_of(" \t\r\n"), rest_.size())); }
    // Skips blanks even when the token does not match. number() relies on that, because from_chars
    // accepts none in front.
    bool take(std::string_view token) {
        skipBlanks();
        if (!rest_.starts_with(token)) return false;
        rest_.remove_prefix(token.size());
        return true;
    }

    std::optional<Json> read(int depth) {
        if (depth > deepest) return std::nullopt;
        if (take("null")) return Json();
        if (take("true")) return Json(true);
        if (take("false")) return Json(false);
        if (take("\"")) return string();
        if (take("[")) return array(depth);
        if (take("{")) return object(depth);
        return number();
    }

    std::optional<Json> number() {
        double value = 0;
        const auto [end, error] = std::from_chars(rest_.data(), rest_.data() + rest_.size(), value);
        // from_chars also accepts "inf" and "nan", hence the test for finite values; 1e999 already
        // fails as out of range.
        if (error != std::errc() || !std::isfinite(value)) return std::nullopt;
        rest_.remove_prefix(static_cast<std::size_t>(end - rest_.data()));
        return Json(value);
    }

    // Expects the opening quote to be taken. A backslash skips the next character too, so in a\"b"
    // the scan stops at index 4, the last quote. A backslash at the very end can carry it one past
    // the size, which is why the test is >= and not ==.
    std::optional<Json> string() {
        std::size_t end = 0;
        while (end < rest_.size() && rest_[end] != '"') end += rest_[end] == '\\' ? 2 : 1;
        if (end >= rest_.size()) return std::nullopt;
        Json value(unescaped(rest_.substr(0, end)));
        rest_.remove_prefix(end + 1);
        return value;
    }

    // An empty list is handled first, so after a comma a value must follow and [1,] is refused.
    std::optional<Json> array(int depth) {
        Json::Array elements;
        if (take("]")) return Json(std::move(elements));
        do {
            std::optional<Json> element = read(depth + 1);
            if (!element) return std::nullopt;
            elements.push_back(std::move(*element));
        } while (take(","));
        return take("]") ? std::optional<Json>(std::move(elements)) : std::nullopt;
    }

    // Repeated names are all kept in order; lookup by name returns the first.
    std::optional<Json> object(int depth) {
        Json::Object members;
        if (take("}")) return Json(std::move(members));
        do {
            const std::optional<Json> key = take("\"") ? string() : std::nullopt;
            std::optional<Json> value = key && take(":") ? read(depth + 1) : std::nullopt;
            if (!value) return std::nullopt;
            members.emplace_back(ai::UnicodeString(key->text()).as_Platform(), std::move(*value));
        } while (take(","));
        return take("}") ? std::optional<Json>(std::move(members)) : std::nullopt;
    }

    std::string_view rest_;
};

}  // namespace

// The static value keeps the returned reference valid and lets lookups be chained through absent
// values without a test at each level.
const Json& Json::operator[](std::size_t index) const {
    static const Json nothing;
    return index < elements().size() ? elements()[index] : nothing;
}

const Json& Json::operator[](std::string_view member) const {
    static const Json nothing;
    for (const auto& [name, value] : members())
        if (name == member) return value;
    return nothing;
}

std::string Json::written() const {
    Writer writer;
    writer.write(*this);
    return std::move(writer.text);
}

Json Json::read(std::string_view text) { return Reader(text).all().value_or(Json()); }

std::string numberText(double value) {
    // The shortest form of a double takes at most 24 characters, so the buffer cannot run out.
    char digits[32];
    // Adding 0 takes the sign from a zero.
    return {digits, std::to_chars(std::begin(digits), std::end(digits), value + 0.0).ptr};
}

std::string escaped(std::u16string_view text) {
    std::string result;
    for (std::size_t i = 0; i < text.size();) {
        const auto [character, units] = characterAt(text, i);
        if (character == '"' || character == '\\') result += '\\';
        if (isForbidden(character)) {
            appendEscape(result, static_cast<char16_t>(character));
        } else {
            ai::appendUTF8(result, character);
        }
        i += units;
    }
    return result;
}

std::u16string unescaped(std::string_view text) {
    std::u16string result;
    while (!text.empty()) {
        const std::size_t plain = std::min(text.find('\\'), text.size());
        result += ai::UnicodeString(text.substr(0, plain)).units();
        text.remove_prefix(plain);
        if (text.size() < 2) break;
        std::uint16_t unit = 0;
        if (text[1] == 'u' && text.size() >= 6 &&
            std::from_chars(text.data() + 2, text.data() + 6, unit, 16).ptr == text.data() + 6) {
            result += static_cast<char16_t>(unit);
            text.remove_prefix(6);
            continue;
        }
        // The two strings match by position: n is at 2, as is the line feed. A character not among
        // the letters stands for itself, as in \" and \\.
        constexpr std::string_view letters = "bfnrt", controls = "\b\f\n\r\t";
        const std::size_t letter = letters.find(text[1]);
        result += static_cast<char16_t>(letter == letters.npos ? text[1] : controls[letter]);
        text.remove_prefix(2);
    }
    return result;
}

}  // namespace platform::host
