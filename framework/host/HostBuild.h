#pragma once

namespace kel::plugin {

enum class WidgetBinding { dialogManager, cocoa };

/// What differs between the builds for the four host versions.
struct HostBuild {
    int majorVersion = 18;

    /// Real numbers in host dictionaries and arrays.
    constexpr bool storesSinglePrecision() const { return majorVersion <= 16; }
    /// Light and dark themes, and the notification that tells of a change.
    constexpr bool hasThemes() const { return majorVersion >= 16; }
    constexpr WidgetBinding widgets() const {
        return majorVersion >= 16 ? WidgetBinding::cocoa : WidgetBinding::dialogManager;
    }
};

namespace detail {
inline HostBuild runningBuild;
}

inline const HostBuild& hostBuild() { return detail::runningBuild; }
/// Called by the module's entry before anything else.
inline void setHostBuild(const HostBuild& build) { detail::runningBuild = build; }

}  // namespace kel::plugin
