/*
 * Splits a typed command into words, single characters and lengths by moving one position forward.
 * Copies are cheap and independent, which lets a caller try a token on a copy and assign it back
 * on success, as takeOneOf does.
 */
#include "product/app/commands/CommandText.h"

#include <algorithm>

namespace kel::dv {

namespace {

constexpr std::string_view whiteSpace = " \t\n\r\v\f", numberCharacters = "0123456789.\"'-/ \t\n\r\v\f";
constexpr std::string_view shaku = "尺", shakuInShiftJIS = "\x8E\xDA";
/// Of two that begin alike, the longer comes first.
constexpr std::string_view unitWords[] = {"cm",  "ft", "in", "km", "mil", "mi",  "mm",           "m",
                                          "nmi", "px", "pt", "p",  "yd",  shaku, shakuInShiftJIS};

// Changes ASCII letters only, so the bytes of other characters stay intact in any locale.
char lowerCase(char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c; }

/// The digit, sign or unit that a text begins with; empty for anything else.
std::string_view pieceOfNumber(std::string_view text) {
    if (text.empty() || numberCharacters.find(text.front()) != std::string_view::npos) return text.substr(0, 1);
    for (const std::string_view unit : unitWords)
        if (text.starts_with(unit)) return unit;
    return {};
}

}  // namespace

void CommandText::pass(std::size_t count) {
    // If only white space is left, the search gives npos; the limit turns that into the text's
    // size, which atEnd() compares with.
    position_ = std::min(text_.find_first_not_of(whiteSpace, position_ + count), text_.size());
}

std::string CommandText::takeWord() {
    std::string word(rest().substr(0, rest().find_first_of(whiteSpace)));
    std::ranges::transform(word, word.begin(), lowerCase);
    if (!word.empty()) pass(word.size());
    return word;
}

bool CommandText::takeOneOf(std::string_view spellings) {
    CommandText after = *this;
    const std::string word = after.takeWord();
    // The blanks around both sides keep "rec" from being found inside "rect".
    const bool found =
        !word.empty() && (' ' + std::string(spellings) + ' ').find(' ' + word + ' ') != std::string::npos;
    if (found) *this = after;
    return found;
}

bool CommandText::takeCharacter(char wanted) {
    const bool found = !atEnd() && lowerCase(rest().front()) == wanted;
    if (found) pass(1);
    return found;
}

std::string CommandText::takeNumber() {
    std::string number;
    // White space counts as a piece, so the position also ends up past the blanks after the
    // number. It advances by the size of the piece as typed, even where another spelling is
    // appended.
    for (std::string_view piece; !(piece = pieceOfNumber(rest())).empty(); position_ += piece.size())
        number += piece == shakuInShiftJIS ? shaku : piece;
    return number;
}

}  // namespace kel::dv
