#pragma once

// Folders and files as the system's own services handle them. Everything else is the plain C library.

#include "platform/interface/system/Export.h"

#include <string>

namespace platform {

/// The user's Preferences folder without a separator at the end; empty when the look-up fails.
PLATFORM_API std::string preferencesFolder();
/// Keeps the file in the Trash under a free name.
PLATFORM_API bool moveToTrash(const std::string& path);
PLATFORM_API bool moveToFolder(const std::string& path, const std::string& folder);
/// Renames a file within its folder, in one step. A file that has the new name is replaced.
PLATFORM_API bool rename(const std::string& path, const std::string& name);
/// Lets two files or folders change places in one step. Not every volume can.
PLATFORM_API bool exchange(const std::string& path, const std::string& other);
/// The file with the code of a bundle; empty when the path is no bundle that could be loaded.
PLATFORM_API std::string bundleExecutable(const std::string& bundle);

}  // namespace platform
