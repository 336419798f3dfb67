#include "framework/host/HostFiles.h"

#include "framework/host/suites/HostSuites.h"
#include "framework/host/values/TextConversion.h"

#include <algorithm>

namespace kel::plugin {

std::string filePathOfPlugin(SPPluginRef plugin) {
    SPPlatformFileReference file = nullptr;
    ai::UnicodeString path;
    if (host::plugins()->file(plugin, &file) != error::none || !file) return {};
    host::filePath()->fromPlatformFile(file, &path);
    return uStringToStdString(path);
}

std::string fileNameOfPath(const std::string& path) {
    const ai::UnicodeString full = stdStringToUString(path);
    ai::UnicodeString name;
    host::filePath()->fileName(&full, &name);
    return uStringToStdString(name);
}

std::vector<std::uint8_t> readResourceFile(SPPluginRef plugin, std::uint32_t type, std::int16_t id,
                                           const std::string& name) {
    constexpr std::int32_t block = 0x10000, limit = 0xA00000;
    AIDataFilter* filter = nullptr;
    if (host::dataFilter()->newResource(plugin, type, id, name.c_str(), &filter) != error::none || !filter) return {};

    std::vector<std::uint8_t> data;
    Error failed = error::none;
    for (std::int32_t count = block; count == block && !failed && data.size() < limit;) {
        const std::size_t size = data.size();
        data.resize(size + block);
        failed = host::dataFilter()->read(filter, reinterpret_cast<char*>(data.data() + size), &count);
        data.resize(size + std::clamp<std::int32_t>(failed ? 0 : count, 0, block));
    }
    while (filter && host::dataFilter()->unlink(filter, &filter) == error::none) {
    }
    return failed ? std::vector<std::uint8_t>{} : data;
}

}  // namespace kel::plugin
