#pragma once

#include "platform/interface/system/Export.h"

#include <string>
#include <vector>

namespace platform {

/// Runs the program without a shell, with empty standard input, and waits for it. Returns its exit status, or -1 when
/// it cannot be started.
PLATFORM_API int runTask(const std::string& program, const std::vector<std::string>& arguments);

}  // namespace platform
