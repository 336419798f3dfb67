#include "foundation/files/Files.h"
#include "foundation/json/JsonWriter.h"
#include "platform/host/shell/Host.h"
#include "product/settings/KeyMap.h"
#include "product/settings/PrefsFiles.h"

#include <cstddef>
#include <cstdint>
#include <cstdlib>
#include <string>

using namespace kel;

/// Whatever the file of keys holds, the next launch finds the same keys in what this one has left.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const platform::host::Host host;
    utils::setPlainFileContents(dv::getDV9KeyMapFilePath(true), std::string(reinterpret_cast<const char*>(data), size));
    const auto keys = [] { return json::serialize(dv::loadKeyMap()->dataNode().get()); };
    if (const std::string first = keys(); keys() != first) std::abort();
    return 0;
}
