#pragma once

// These functions take paths in UTF-8. None of them shows a message to the user.

#include <string>
#include <vector>

namespace kel::utils {

/// Creates one folder, not its parents, with exactly this mode. Returns true also when the path exists already.
bool makeDirectory(const std::string& path, unsigned short mode);

/// A folder counts as a file here.
bool fileExists(const std::string& path);
/// Returns -1 when the file cannot be examined.
long long getFileSize(const std::string& path);
/// `mode` receives the type and permission bits, or 0 when the file cannot be examined.
bool getFilePermissions(const std::string& path, unsigned short& mode);

/// Replaces the destination only when the whole copy is written.
bool copyFileToPath(const std::string& source, const std::string& destination);
/// Replaces the file only when the whole text is written.
bool setPlainFileContents(const std::string& path, const std::string& text);
/// The text comes without carriage returns and ends in a line feed. It is empty when the file cannot be read.
std::string getPlainFileContents(const std::string& path);

/// Moves a file that cannot be used to a free name in its folder, where the user or a later version can find it. An
/// empty one stays.
void setFileAside(const std::string& path);

/// Appends the names of everything in the folder, hidden files and subfolders included, in no order.
bool filesInDirectory(const std::string& path, std::vector<std::string>& names);

}  // namespace kel::utils
