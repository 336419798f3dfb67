#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/interface/suites/Interface.h"

#include <deque>
#include <string>
#include <vector>

namespace platform::host {

inline constexpr AIToolOptions kToolTracksCursor = 1 << 0, kToolChangesDiameter = 1 << 5;

struct Tool : Handled<Tool, AIToolHandle> {
    /// This is null for the host's own tools, for which the mouse does nothing.
    SPPluginRef plugin = nullptr;
    std::string name, title, tip;
    AIToolOptions options = 0;
    std::int16_t number = 0;
    /// Numbers of the first tools of its palette group and toolset.
    std::int16_t group = 0, toolset = 0;
    std::int32_t help = 0, normalIcon = 0, darkIcon = 0, rolloverIcon = 0;
};

/// The tool palette.
class Tools {
public:
    Tools();

    Error add(SPPluginRef, const char* name, const AIAddToolData*, AIToolOptions, AIToolHandle*);
    /// The tools are ordered by group, and within a group by toolset.
    std::vector<Tool*> inPaletteOrder();

    Tool* selected = nullptr;

private:
    Tool* numbered(std::int16_t number);

    std::deque<Tool> tools_;
};

}  // namespace platform::host
