#pragma once

#include <string>
#include <vector>

namespace platform::host {

class ControlWindow;

/// What a careful eye would mind in the window as its controls were drawn last: texts that are cut off, controls that
/// overlap, and controls that stick out of the window. One sentence for each.
std::vector<std::string> layoutFaults(const ControlWindow&);

}  // namespace platform::host
