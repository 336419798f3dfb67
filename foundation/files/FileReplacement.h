#pragma once

#include <iosfwd>
#include <string>
#include <string_view>

namespace kel::utils {

/// New contents for a file, written beside it. They take its place in one step when they are complete and safely on
/// the disk; until then, and after any error, the file stays as it was.
class FileReplacement {
public:
    explicit FileReplacement(const std::string& path);
    FileReplacement(const FileReplacement&) = delete;
    FileReplacement& operator=(const FileReplacement&) = delete;
    ~FileReplacement();

    bool write(std::string_view bytes);
    /// Writes everything that is left in the stream. Returns false also when the stream cannot be read to its end.
    bool writeAll(std::istream&);
    /// Returns false when anything failed, including an earlier `write`.
    bool commit();

private:
    std::string path_;
    std::string beside_;
    int file_ = -1;
    bool failed_ = false;
};

}  // namespace kel::utils
