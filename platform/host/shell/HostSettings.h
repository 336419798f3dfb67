#pragma once

#include "platform/interface/Types.h"

#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace platform::host {

/// Colours by element, for dialogs (0) and panels (1).
struct Theme {
    bool dark = false;
    std::array<std::map<std::int32_t, AIUIThemeColor>, 2> colours;

    bool operator==(const Theme&) const;

    static Theme light();
    static Theme darkGrey();
};

/// What a run of the host starts with. All of it but `build` may change while it runs.
struct HostSettings {
    /// This is the host that the module was made for, 15 to 18, which decides the versions of the suites. With 0 it is
    /// the number that ends the module's name, or else 18.
    int build = 0;
    /// The runtime suite reports this version. A major version of 0 stands for `build`.
    std::array<std::int32_t, 3> version = {0, 0, 0};
    std::int32_t locale = 3;
    /// If this is empty, the host makes a fresh folder and removes it at the end.
    std::string preferencesFolder;
    Theme theme = Theme::light();
    /// These fonts are listed after the host's own.
    std::vector<std::string> fonts;
    std::string keyboard = "com.apple.keylayout.US";
    std::vector<std::string> pasteboard;
    bool active = true;
    bool browser = true;
    /// Whether tool messages carry event records.
    bool toolEvents = true;
    /// Whether the module lies in the Tools folder.
    bool toolsFolder = true;
    /// Whether the snapping aids of views are on.
    bool snappingAids = false;
    /// A new document takes the handle of the one closed last.
    bool reuseDocumentHandles = false;
    /// The anchor with which ovals start, and whether they run the other way round.
    int ovalStart = 0;
    bool ovalReversed = false;
};

}  // namespace platform::host
