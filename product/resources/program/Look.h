#pragma once

#include <array>
#include <string>
#include <string_view>

namespace kel::pictures {

/// The three colours that every source is drawn in, as one variant of a picture shows them.
struct Look {
    std::string_view ink, accent, paper;
    bool operator==(const Look&) const = default;
};

inline constexpr Look light{"#222", "#04c", "#fff"};
inline constexpr Look underMouse{"#036", "#06f", "#fff"};
inline constexpr Look dark{"#e4e4e4", "#7cc4ff", "#333"};

constexpr Look selected(const Look& look) { return {look.accent, look.accent, look.accent}; }

/// The looks are in the order of the table's columns.
inline constexpr std::array looks{light, underMouse, dark, selected(light), selected(dark)};

/// Sources are drawn in the light look. Throws when one uses another colour, which would not follow the theme.
std::string recoloured(std::string_view svg, const Look&);

}  // namespace kel::pictures
