#pragma once

#include <string>

namespace kel::dv {

/// Tools that mark up may draw on the dimension layer; only tools that draw snap to the document's grid.
enum class ToolUse { draw, edit, markUp };

/// How a tool stands in the host's palette; see product/app/ToolPalette.cpp.
struct ToolPlace {
    // Numbers of the tools whose group and toolset to join; `kNoTool` starts new ones.
    short group, toolset;
    /// The tool's class name. Its texts are "…TitleKey" and "…TipKey".
    std::string name;
    short lightIcon, overIcon, darkIcon;
    ToolUse use = ToolUse::draw;
};

}  // namespace kel::dv
