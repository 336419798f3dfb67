#pragma once

#include <string_view>

namespace kel::json {

/// A backslash at the end of a text would hide the closing quote, so this is written after it. Texts that already end
/// like that get one more, which keeps them apart.
constexpr std::string_view backslashGuard = "u005c";

/// Tells whether a backslash ends the text, guarded or not.
inline bool endsInBackslash(std::string_view text) {
    while (text.ends_with(backslashGuard)) text.remove_suffix(backslashGuard.size());
    return text.ends_with('\\');
}

}  // namespace kel::json
