#pragma once

namespace kel::plugin {
class BaseTool;
}

namespace kel::dv {

/// Decides what the control bar shows for a tool. The numbers are those of the toolsets of the palette.
enum class ToolGroup {
    none,
    orthoDrawing,
    orthoDimension,
    axoDrawing,
    axoDimension,
    wall,
    editing,
    label,
    artGeneration
};

void setToolGroup(const plugin::BaseTool&, ToolGroup);
/// The group is `none` while a tool of the host is selected.
ToolGroup currentToolGroup();

}  // namespace kel::dv
