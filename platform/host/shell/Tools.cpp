/*
 * Holds the tool palette, which starts with two tools of the host's own. Group and toolset are
 * stored as the number of the tool that founded them, and sorting by these gives the palette
 * order.
 */
#include "platform/host/shell/Tools.h"

#include <algorithm>
#include <tuple>

namespace platform::host {

Tools::Tools() {
    AIToolHandle handle = nullptr;
    const AIAddToolData selection{.title = "Selection"}, type{.title = "Type"};
    add(nullptr, "Adobe Select Tool", &selection, 0, &handle);
    add(nullptr, "Adobe Type Tool", &type, 0, &handle);
    // A deque doesn't move its elements when it grows at the end, so pointers to tools stay valid
    // as others are added.
    selected = &tools_.front();
}

Tool* Tools::numbered(std::int16_t number) {
    const auto found = std::ranges::find(tools_, number, &Tool::number);
    return found == tools_.end() ? nullptr : &*found;
}

Error Tools::add(SPPluginRef plugin, const char* name, const AIAddToolData* data, AIToolOptions options,
                 AIToolHandle* handle) {
    if (!name || !data || !data->title || !data->tip || !handle) return error::badArgument;
    const Tool* groupMate = numbered(data->sameGroupAs);
    const Tool* toolsetMate = numbered(data->sameToolsetAs);
    // Checked before the tool is created, so a refused call leaves the palette as it was.
    if (data->sameGroupAs != kNoTool && !groupMate) return error::notFound;
    if (data->sameToolsetAs != kNoTool && !toolsetMate) return error::notFound;

    Tool& tool = tools_.emplace_back();
    tool.plugin = plugin;
    tool.name = name;
    tool.title = data->title;
    tool.tip = data->tip;
    tool.options = options;
    tool.number = static_cast<std::int16_t>(tools_.size());
    tool.toolset = toolsetMate ? toolsetMate->toolset : tool.number;
    // A toolset mate decides the group too, whatever sameGroupAs says. If tool 3 has no mates, it
    // founds group 3 and toolset 3; tool 4, added to its group, gets group 3 and toolset 4; tool
    // 5, added to the toolset of 4, gets group 3 and toolset 4.
    tool.group = toolsetMate ? toolsetMate->group : groupMate ? groupMate->group : tool.number;
    tool.help = data->help;
    tool.normalIcon = data->normalIcon;
    tool.darkIcon = data->darkIcon;
    *handle = tool.handle();
    return error::none;
}

std::vector<Tool*> Tools::inPaletteOrder() {
    std::vector<Tool*> tools;
    for (Tool& tool : tools_) tools.push_back(&tool);
    // A tool 6 in toolset 3 sorts as (3, 3, 6), ahead of tool 4 at (3, 4, 4).
    std::ranges::sort(tools, {}, [](const Tool* tool) { return std::tuple(tool->group, tool->toolset, tool->number); });
    return tools;
}

}  // namespace platform::host
