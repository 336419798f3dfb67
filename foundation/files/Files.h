#pragma once

// Files and folders by their paths in UTF-8. Nothing here shows a message.

#include <string>
#include <vector>

namespace kel::utils {

/// Creates one folder, not its parents, with exactly this mode. True also when the path exists already.
bool makeDirectory(const std::string& path, unsigned short mode);

/// True for folders too.
bool fileExists(const std::string& path);
/// -1 when the file cannot be examined.
long long getFileSize(const std::string& path);
/// The type and permission bits; 0 when the file cannot be examined.
bool getFilePermissions(const std::string& path, unsigned short& mode);

/// Replaces the destination only when the whole copy is written.
bool copyFileToPath(const std::string& source, const std::string& destination);
/// Replaces the file only when the whole text is written.
bool setPlainFileContents(const std::string& path, const std::string& text);
/// Without carriage returns, and with a line feed after the last line. Empty when the file cannot be read.
std::string getPlainFileContents(const std::string& path);

/// Moves a file that cannot be used to a free name in its folder, where the user or a later version can find it. An
/// empty one stays.
void setFileAside(const std::string& path);

/// Appends the names of everything in the folder, hidden files and subfolders included, in no order.
bool filesInDirectory(const std::string& path, std::vector<std::string>& names);

}  // namespace kel::utils
