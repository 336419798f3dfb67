#include "product/app/web/ZipDirectory.h"

#include <cstddef>
#include <string>

#include <sys/stat.h>

namespace kel::dv {

namespace {

/// A little-endian number in a record.
struct Field {
    std::size_t offset, size;

    std::size_t in(std::string_view record) const {
        std::size_t value = 0;
        for (std::size_t i = size; i-- > 0;) value = value << 8 | static_cast<unsigned char>(record[offset + i]);
        return value;
    }
};

// The record that ends an archive.
constexpr std::string_view endMark = "PK\5\6";
constexpr std::size_t endSize = 22;
constexpr Field directorySize{12, 4}, directoryStart{16, 4};

// An entry of the central directory; its name, extra fields and comment follow it.
constexpr std::string_view entryMark = "PK\1\2";
constexpr std::size_t entrySize = 46;
constexpr Field nameSize{28, 2}, extraSize{30, 2}, commentSize{32, 2}, unixMode{40, 2};

/// Empty when there is none, or it does not lie right in front of the last record.
std::string_view directoryOf(std::string_view archive) {
    const std::size_t at = archive.rfind(endMark);
    if (at == archive.npos || archive.size() - at < endSize) return {};
    const std::size_t start = directoryStart.in(archive.substr(at)), size = directorySize.in(archive.substr(at));
    return start <= at && size == at - start ? archive.substr(start, size) : std::string_view();
}

/// Unpackers take a backslash for a separator, and drop control characters, which could join two dots.
bool leadsOut(std::string_view name) {
    for (const unsigned char c : name)
        if (c < ' ' || c == 0x7F || c == '\\') return true;
    return name.starts_with('/') || ("/" + std::string(name) + "/").find("/../") != std::string::npos;
}

}  // namespace

bool staysInItsFolder(std::string_view zipArchive) {
    std::string_view rest = directoryOf(zipArchive);
    do {
        if (rest.size() < entrySize || !rest.starts_with(entryMark)) return false;
        const std::size_t size = entrySize + nameSize.in(rest) + extraSize.in(rest) + commentSize.in(rest);
        if (size > rest.size() || S_ISLNK(unixMode.in(rest))) return false;
        if (leadsOut(rest.substr(entrySize, nameSize.in(rest)))) return false;
        rest.remove_prefix(size);
    } while (!rest.empty());
    return true;
}

}  // namespace kel::dv
