/*
 * Files each tool's group under the tool's address; setting it again replaces the group, and a
 * tool without an entry counts as `none`.
 */
#include "product/tools/base/ToolGroup.h"

#include "framework/plugin/BasePlugin.h"

#include <map>

namespace kel::dv {

namespace {

std::map<const plugin::BaseTool*, ToolGroup> groups;

}  // namespace

void setToolGroup(const plugin::BaseTool& tool, ToolGroup group) { groups[&tool] = group; }

ToolGroup currentToolGroup() {
    const auto found = groups.find(plugin::BasePlugin::instance()->currentTool());
    return found == groups.end() ? ToolGroup::none : found->second;
}

}  // namespace kel::dv
