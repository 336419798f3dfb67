/*
 * Small file helpers over POSIX calls and the standard library that report failure through their
 * results. Both functions that write contents go through FileReplacement, so a failed write leaves
 * the old file in place.
 */
#include "foundation/files/Files.h"

#include "foundation/files/FileReplacement.h"

#include <cerrno>
#include <filesystem>
#include <fstream>

#include <sys/stat.h>

namespace kel::utils {

bool makeDirectory(const std::string& path, unsigned short mode) {
    // Something that exists already keeps its mode.
    if (::mkdir(path.c_str(), mode) != 0) return errno == EEXIST;
    ::chmod(path.c_str(), mode);  // The process's mask may have taken bits away.
    return true;
}

bool fileExists(const std::string& path) { return getFileSize(path) >= 0; }

long long getFileSize(const std::string& path) {
    struct stat status;
    // An empty file gives 0, so -1 stays free to mean failure, and fileExists relies on that.
    return ::stat(path.c_str(), &status) == 0 ? status.st_size : -1;
}

bool getFilePermissions(const std::string& path, unsigned short& mode) {
    struct stat status;
    const bool known = ::stat(path.c_str(), &status) == 0;
    mode = known ? static_cast<unsigned short>(status.st_mode) : 0;
    return known;
}

bool copyFileToPath(const std::string& source, const std::string& destination) {
    std::ifstream in(source, std::ios::binary);
    if (!in) return false;
    FileReplacement copy(destination);
    // If copying fails, commit is skipped and the destructor of the copy removes the partial file.
    return copy.writeAll(in) && copy.commit();
}

bool setPlainFileContents(const std::string& path, const std::string& text) {
    FileReplacement file(path);
    return file.write(text) && file.commit();
}

std::string getPlainFileContents(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    std::string text;
    // Adds a line feed even where the last line had none: "a\r\nb" becomes "a\nb\n".
    for (std::string line; std::getline(file, line);) {
        std::erase(line, '\r');
        text.append(line).append(1, '\n');
    }
    return text;
}

void setFileAside(const std::string& path) {
    if (getFileSize(path) <= 0) return;
    std::string aside = path + " (unreadable)";
    // Searches for a free name first, because a rename would replace an earlier file set aside.
    // The second one ends in "(unreadable 2)".
    for (int number = 2; fileExists(aside); ++number) aside = path + " (unreadable " + std::to_string(number) + ")";
    std::error_code ignored;
    std::filesystem::rename(path, aside, ignored);
}

bool filesInDirectory(const std::string& path, std::vector<std::string>& names) {
    std::error_code error;
    std::filesystem::directory_iterator entry(path, error);
    // An error ends the loop; names found before it stay in the list.
    for (; !error && entry != std::filesystem::directory_iterator(); entry.increment(error)) {
        names.push_back(entry->path().filename());
    }
    return !error;
}

}  // namespace kel::utils
