#pragma once

#include "platform/interface/Types.h"

#include <cstdint>
#include <string>
#include <vector>

namespace kel::plugin {

// Files that the host names, or reads for the plug-in. Failures give empty answers.

/// The full path of a plug-in's bundle.
std::string filePathOfPlugin(SPPluginRef);
std::string fileNameOfPath(const std::string& path);
/// Finds the resource by number, or by name when the number is 0. At most ten mebibytes are read.
std::vector<std::uint8_t> readResourceFile(SPPluginRef, std::uint32_t type, std::int16_t id, const std::string& name);

}  // namespace kel::plugin
