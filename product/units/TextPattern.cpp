/*
 * Matches typed text against a small pattern, from left to right and without going back. Each step
 * takes its characters off the front of a view, so nothing is copied, and numbers are gathered in
 * the order of the pattern. What is left after the pattern is not an error: its first word is
 * handed to the caller to judge.
 */
#include "product/units/TextPattern.h"

#include <algorithm>
#include <charconv>
#include <limits>

namespace kel::dv {

namespace {

constexpr std::string_view blanks = " \t\v\r\n\f";

/// Takes the characters before that place, or all of them, off the text.
std::string_view take(std::string_view& text, std::size_t end) {
    // substr cuts an end of npos down to the length, so a failed search takes everything.
    const std::string_view taken = text.substr(0, end);
    text.remove_prefix(taken.size());
    return taken;
}

void skipBlanks(std::string_view& text) { take(text, text.find_first_not_of(blanks)); }

/// Whatever the locale of the process. One beyond the range of a double is infinite.
bool takeNumber(std::string_view& text, double& number) {
    skipBlanks(text);
    if (text.starts_with('+')) text.remove_prefix(1);
    // Not "inf" and "nan".
    if (text.find_first_of("0123456789.") != 0) return false;

    const auto [end, failure] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (failure == std::errc::invalid_argument) return false;
    // from_chars leaves the number unset here but still reports where it ends, so its digits are
    // taken all the same.
    if (failure == std::errc::result_out_of_range) number = std::numeric_limits<double>::infinity();
    take(text, static_cast<std::size_t>(end - text.data()));
    return true;
}

}  // namespace

bool TextPattern::fits(std::string_view typed, Fit& fit) const {
    fit = {};
    for (std::string_view pattern = text; !pattern.empty();) {
        switch (take(pattern, 1).front()) {
            case ' ':
                skipBlanks(typed);
                break;
            case '#':
                // Fit has room for four numbers, so a pattern may hold at most four of these.
                if (!takeNumber(typed, fit.numbers[fit.count])) return false;
                ++fit.count;
                break;
            default:
                // Takes the set between the angle brackets; the closing one must be there, as the
                // next line removes it.
                const std::string_view characters = take(pattern, pattern.find('>'));
                pattern.remove_prefix(1);
                if (take(typed, typed.find_first_not_of(characters)).empty()) return false;
        }
    }
    skipBlanks(typed);
    // A view into the typed text, which has to outlive the fit.
    fit.word = take(typed, typed.find_first_of(blanks));
    return true;
}

// Needs at least two numbers. For 3 1/2 the numbers 3, 1, 2 become 3 and 0.5, and count drops from
// 3 to 2.
bool TextPattern::Fit::divide() {
    const double divisor = numbers[--count];
    numbers[count - 1] /= divisor;
    return divisor != 0;
}

}  // namespace kel::dv
