#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace kel::dv {

/// A reading position in a typed command. Taking a token moves it past the token and the white space after it; a token
/// that is not there leaves it in place. The text has to outlive this object.
class CommandText {
public:
    explicit CommandText(std::string_view text) : text_(text) {}

    std::size_t position() const { return position_; }
    bool atEnd() const { return position_ == text_.size(); }

    /// Takes everything up to the next white space, in lower case. The word is empty at the end of the text.
    std::string takeWord();
    /// Takes the next word if it is one of these, which are in lower case and separated by blanks.
    bool takeOneOf(std::string_view spellings);
    /// A letter may be in either case.
    bool takeCharacter(char);
    /// Takes everything that may belong to a length, such as `3 ft 4 1/2"`, with its units in lower case. The result is
    /// empty if there is no length.
    std::string takeNumber();

private:
    std::string_view rest() const { return text_.substr(position_); }
    void pass(std::size_t count);

    std::string_view text_;
    std::size_t position_ = 0;
};

}  // namespace kel::dv
