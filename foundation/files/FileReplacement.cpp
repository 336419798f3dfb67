/*
 * Writes new contents to a temporary file in the target's folder and renames it over the target at
 * the end. An error in any step is remembered, so commit refuses to rename, and the destructor
 * removes a temporary file that was never committed.
 */
#include "foundation/files/FileReplacement.h"

#include <array>
#include <cerrno>
#include <cstdio>
#include <filesystem>
#include <istream>
#include <utility>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace kel::utils {

namespace {

/// Where a link leads, so that the file behind it is replaced and not the link.
std::string behindLinks(const std::string& path) {
    // Fails for a file that does not exist yet; the path is then used as given.
    std::error_code error;
    const auto target = std::filesystem::canonical(path, error);
    return error ? path : target.string();
}

}  // namespace

FileReplacement::FileReplacement(const std::string& path) : path_(behindLinks(path)) {
    for (int attempt = 0; file_ < 0 && attempt < 100; ++attempt) {
        beside_ = path_ + "." + std::to_string(::getpid()) + "-" + std::to_string(attempt) + ".new";
        // O_EXCL refuses a name that is taken, and the next attempt tries another number. Any
        // other error ends the search with no open file, which makes commit fail.
        file_ = ::open(beside_.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0666);
        if (file_ < 0 && errno != EEXIST) return;
    }
    struct stat old;
    // The replacement takes over the permissions of the old file.
    if (file_ >= 0 && ::stat(path_.c_str(), &old) == 0) failed_ = ::fchmod(file_, old.st_mode & 07777) != 0;
}

FileReplacement::~FileReplacement() {
    if (file_ < 0) return;
    ::close(file_);
    ::unlink(beside_.c_str());
}

bool FileReplacement::write(std::string_view bytes) {
    while (!bytes.empty() && !failed_) {
        const ssize_t written = ::write(file_, bytes.data(), bytes.size());
        if (written > 0) {
            // A write may take only part of the bytes; the loop goes on with the rest.
            bytes.remove_prefix(static_cast<std::size_t>(written));
        } else if (errno != EINTR) {
            failed_ = true;
        }
    }
    return !failed_;
}

bool FileReplacement::writeAll(std::istream& source) {
    std::array<char, 1 << 16> block;
    do {
        source.read(block.data(), block.size());
        // The last block is usually short: 70,000 bytes arrive as 65,536 and 4,464.
        if (!write({block.data(), static_cast<std::size_t>(source.gcount())})) return false;
    } while (source);
    failed_ = !source.eof();
    return !failed_;
}

bool FileReplacement::commit() {
    if (file_ < 0) return false;
    // Synced before the rename, so that the name never leads to contents still missing on the
    // disk.
    const bool saved = !failed_ && ::fsync(file_) == 0;
    // Clearing the descriptor keeps the destructor from closing it twice.
    const bool closed = ::close(std::exchange(file_, -1)) == 0;
    if (saved && closed && std::rename(beside_.c_str(), path_.c_str()) == 0) return true;
    ::unlink(beside_.c_str());
    return false;
}

}  // namespace kel::utils
