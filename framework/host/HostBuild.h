#pragma once

namespace kel::plugin {

enum class WidgetBinding { dialogManager, cocoa };

/// What differs between the builds for the four host versions.
struct HostBuild {
    int majorVersion = 18;

    /// The older hosts keep the real numbers of dictionaries and arrays in single precision.
    constexpr bool storesSinglePrecision() const { return majorVersion <= 16; }
    /// The newer hosts have light and dark themes, and send a notification when the theme changes.
    constexpr bool hasThemes() const { return majorVersion >= 16; }
    constexpr WidgetBinding widgets() const {
        return majorVersion >= 16 ? WidgetBinding::cocoa : WidgetBinding::dialogManager;
    }
};

namespace detail {
inline HostBuild runningBuild;
}

inline const HostBuild& hostBuild() { return detail::runningBuild; }
/// The module's entry point calls this before anything else.
inline void setHostBuild(const HostBuild& build) { detail::runningBuild = build; }

}  // namespace kel::plugin
