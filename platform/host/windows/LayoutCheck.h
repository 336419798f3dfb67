#pragma once

#include <string>
#include <vector>

namespace platform::host {

class ControlWindow;

/// Lists the layout faults of the window as its controls were drawn last, one sentence for each: texts that are cut
/// off, controls that overlap, and controls that stick out of the window.
std::vector<std::string> layoutFaults(const ControlWindow&);

}  // namespace platform::host
