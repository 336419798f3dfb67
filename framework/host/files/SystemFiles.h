#pragma once

#include <string>

namespace kel::plugin {

/// The path of that name in the user's Preferences folder, made as a folder when `create` is set. Returns an empty
/// result when the system does not know the Preferences folder.
std::string getPlatformPrefsPath(const std::string& name, bool create);

// All of these are false for an empty argument and when the system refuses.
bool moveFileToTrash(const std::string& path);
bool moveFile(const std::string& path, const std::string& folder);
/// The file stays in its folder.
bool renameFile(const std::string& path, const std::string& name);

/// Replaces the destination only when the whole source could be decompressed.
bool ungzipFile(const std::string& source, const std::string& destination);

}  // namespace kel::plugin
