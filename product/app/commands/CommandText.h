#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace kel::dv {

/// A place in a typed command that moves on as tokens are taken, always past the white space behind them. What is not
/// there leaves the place as it is. The text has to outlive it.
class CommandText {
public:
    explicit CommandText(std::string_view text) : text_(text) {}

    std::size_t position() const { return position_; }
    bool atEnd() const { return position_ == text_.size(); }

    /// All up to the next white space, in lower case; empty if there is nothing.
    std::string takeWord();
    /// Takes the next word if it is one of these, which are in lower case and separated by blanks.
    bool takeOneOf(std::string_view spellings);
    /// A letter may be in either case.
    bool takeCharacter(char);
    /// All that may belong to a length, such as `3 ft 4 1/2"`; empty if there is nothing. Units are in lower case.
    std::string takeNumber();

private:
    std::string_view rest() const { return text_.substr(position_); }
    void pass(std::size_t count);

    std::string_view text_;
    std::size_t position_ = 0;
};

}  // namespace kel::dv
