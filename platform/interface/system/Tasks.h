#pragma once

#include "platform/interface/system/Export.h"

#include <string>
#include <vector>

namespace platform {

/// Runs the program without a shell, with empty standard input, and waits. Its exit status; -1 when it can't be
/// started.
PLATFORM_API int runTask(const std::string& program, const std::vector<std::string>& arguments);

}  // namespace platform
