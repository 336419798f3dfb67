#include "product/units/TypedText.h"

#include "foundation/text/Strings.h"
#include "product/units/NumberMarks.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

namespace kel::dv {

namespace {

bool isDigit(char character) { return character >= '0' && character <= '9'; }

/// Texts that are copied from a drawing or a letter have typographic marks. Two single ones in a row are a double one,
/// so the single ones come first.
void replaceTypographicMarks(std::string& text) {
    constexpr struct {
        const char *mark, *plain;
    } marks[] = {
        {"’", "'"},    {"′", "'"},    {"”", "\""},   {"″", "\""},   {"''", "\""},  {"¼", " 1/4"},
        {"½", " 1/2"}, {"¾", " 3/4"}, {"⅛", " 1/8"}, {"⅜", " 3/8"}, {"⅝", " 5/8"}, {"⅞", " 7/8"},
    };
    for (const auto& [mark, plain] : marks) text = utils::stringReplaceAll(text, mark, plain);
}

/// Behind the sign of the whole text, a hyphen only separates, as in 5'-3 1/2". It is a minus sign in exponents alone.
void replaceHyphens(std::string& text) {
    for (std::size_t at = text.find('-'); at != std::string::npos; at = text.find('-', at + 1))
        if (at < 2 || (text[at - 1] | 0x20) != 'e' || !isDigit(text[at - 2])) text[at] = ' ';
}

/// Takes the characters before that place, or all of them, off the text.
std::string_view take(std::string_view& text, std::size_t end) {
    const std::string_view taken = text.substr(0, end);
    text.remove_prefix(taken.size());
    return taken;
}

void skipBlanks(std::string_view& text) { take(text, text.find_first_not_of(" \t\v\r\n\f")); }

/// Whatever the locale of the process. One beyond the range of a double is infinite.
bool takeNumber(std::string_view& text, double& number) {
    skipBlanks(text);
    // Not "inf" and "nan".
    if (text.find_first_of("0123456789.") != 0) return false;

    const auto [end, failure] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (failure == std::errc::invalid_argument) return false;
    if (failure == std::errc::result_out_of_range) number = std::numeric_limits<double>::infinity();
    take(text, static_cast<std::size_t>(end - text.data()));
    // Not 1.5.2.
    return !text.starts_with('.');
}

/// Takes what makes the number a fraction, as the /2 of 1/2.
bool divide(std::string_view& text, double& number, double& denominator) {
    std::string_view rest = text;
    skipBlanks(rest);
    if (take(rest, 1) != "/" || !takeNumber(rest, denominator)) return false;
    number /= denominator;
    text = rest;
    return true;
}

/// Takes a number, a fraction, or both together, as in 3 1/2.
bool takeMixed(std::string_view& text, double& number, double& denominator) {
    if (!takeNumber(text, number)) return false;
    if (divide(text, number, denominator)) return true;
    std::string_view rest = text;
    double fraction;
    if (takeNumber(rest, fraction) && divide(rest, fraction, denominator)) {
        number += fraction;
        text = rest;
    }
    return true;
}

std::string takeWord(std::string_view& text) {
    std::size_t end = std::min(text.find_first_of("0123456789/"), text.size());
    // The point of a number like .5
    if (end > 0 && end < text.size() && text[end - 1] == '.') --end;
    const std::string_view word = take(text, end);
    constexpr auto around = " \t\v\r\n\f.";
    const std::size_t start = std::min(word.find_first_not_of(around), word.size());
    return std::string(word.substr(start, word.find_last_not_of(around) + 1 - start));
}

}  // namespace

TypedText::TypedText(const std::string& typed) : text(utils::stringTrim(typed)) {
    replaceTypographicMarks(text);
    const NumberMarks marks = NumberMarks::preferred();
    std::erase(text, marks.thousands);
    std::ranges::replace(text, marks.decimal, '.');
    if (text.starts_with('+')) text.erase(0, 1);
    const std::size_t signs = std::min(text.find_first_not_of('-'), text.size());
    if (signs % 2) sign = -1;
    text.erase(0, signs);
    replaceHyphens(text);
}

bool TypedText::read() {
    for (std::string_view rest = text; !rest.empty(); ++count) {
        if (count == parts.size() || !takeMixed(rest, parts[count].number, denominator)) return false;
        parts[count].word = takeWord(rest);
    }
    return count > 0;
}

bool TypedText::readOne() { return read() && count == 1 && std::isfinite(parts[0].number); }

}  // namespace kel::dv
