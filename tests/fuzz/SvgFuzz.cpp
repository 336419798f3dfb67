#include "platform/host/file/DocumentFile.h"

#include <cstddef>
#include <cstdint>
#include <cstdlib>

using namespace platform::host;

/// What was read must be written as a file that reads back to the same.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const auto document = readDocument({reinterpret_cast<const char*>(data), size});
    if (!document) return 0;
    const std::string text = writeDocument(*document);
    const auto again = readDocument(text);
    if (!again || writeDocument(*again) != text) std::abort();
    return 0;
}
