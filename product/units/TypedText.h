#pragma once

#include <array>
#include <string>

namespace kel::dv {

/// What a user has typed for a value, taken apart: 5'-3 1/2" has the numbers 5 and 3.5, with the words ' and ".
struct TypedText {
    struct Part {
        double number = 0;
        /// All that stands before the next number, but for blanks and stops around it.
        std::string word;
    };

    /// Without its sign and thousands separators, with a decimal point and plain marks.
    std::string text;
    double sign = 1;
    std::array<Part, 2> parts;
    std::size_t count = 0;
    /// The denominator of the last fraction in the text.
    double denominator = 1;

    explicit TypedText(const std::string& typed);

    bool isFraction() const { return text.find('/') != std::string::npos; }
    /// Takes the text apart. Returns false unless all of it could be read.
    bool read();
    /// Wants just one number, which is finite.
    bool readOne();
};

}  // namespace kel::dv
