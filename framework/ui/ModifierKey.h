#pragma once

namespace kel::plugin {

/// One key, or several joined with `|`.
enum class ModifierKey : int { shift = 1, option = 2, control = 4, command = 8 };

inline constexpr ModifierKey noModifierKeys{};

constexpr ModifierKey operator|(ModifierKey a, ModifierKey b) { return ModifierKey(int(a) | int(b)); }
constexpr bool holds(ModifierKey keys, ModifierKey key) { return (int(keys) & int(key)) != 0; }

}  // namespace kel::plugin
