#pragma once

#include <array>
#include <string_view>

namespace kel::dv {

/// The beginning of a text, taken apart by a pattern:
///
///     #       a number without a sign, which may have blanks before it
///     <abc>   one or more of these characters
///     blank   blanks, or none
///
/// So "# <pP> #" fits 1p6, 1 p 6 and 1P6.25 pt.
struct TextPattern {
    std::string_view text;

    struct Fit {
        std::array<double, 4> numbers{};
        int count = 0;
        /// What follows the pattern, up to the next blank.
        std::string_view word;

        /// Turns the last two numbers into their quotient. Returns false when the divisor is 0.
        bool divide();
    };

    /// Returns false when the text does not fit.
    bool fits(std::string_view typed, Fit&) const;
};

}  // namespace kel::dv
