#pragma once

#include <string>

namespace kel::dv {

/// How a tool stands in the host's palette; see product/app/ToolPalette.cpp.
struct ToolPlace {
    // Numbers of the tools whose group and toolset to join; `kNoTool` starts new ones.
    short group, toolset;
    /// Of the class. Its texts are "…TitleKey" and "…TipKey".
    std::string name;
    short lightIcon, overIcon, darkIcon;
};

}  // namespace kel::dv
