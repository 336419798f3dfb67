#pragma once

#include "foundation/text/Strings.h"

#include <algorithm>
#include <cstddef>
#include <string_view>

namespace kel::plugin {

/// The name of a stored member in both forms, made by the compiler: `memberName<"Thickness">`.
struct MemberName {
    std::string_view plain, rotated;

    constexpr std::string_view in(bool rot13Names) const { return rot13Names ? rotated : plain; }
};

template <std::size_t size>
struct Letters {
    char text[size];

    consteval Letters(const char (&letters)[size]) { std::ranges::copy(letters, text); }
    constexpr std::string_view view() const { return {text, size - 1}; }
    consteval Letters rotated() const {
        Letters turned = *this;
        std::ranges::transform(text, turned.text, utils::rot13Letter);
        return turned;
    }
};

template <Letters name>
constexpr Letters rotatedLetters = name.rotated();

template <Letters name>
constexpr MemberName memberName{name.view(), rotatedLetters<name>.view()};

}  // namespace kel::plugin
