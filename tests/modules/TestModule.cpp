// A module as the host loads it: one exported function, everything else hidden.

#include "platform/interface/Messages.h"
#include "platform/interface/suites/Interface.h"
#include "platform/interface/suites/Plugins.h"
#include "platform/interface/system/Export.h"

#include <ctime>
#include <string>

namespace {

// Counts within one load of the module, so a title tells a repeated start from a fresh load, which
// begins at 1 again.
int starts = 0;

std::string readPicture(const SPMessageData& block) {
    const void* table = nullptr;
    const int version = AIDataFilterSuite::id.versionFor(17);
    if (block.basic->acquireSuite(AIDataFilterSuite::id.name, version, &table)) return {};
    const auto& resources = *static_cast<const AIDataFilterSuite*>(table);
    AIDataFilter* picture = nullptr;
    char bytes[100];
    // Goes in as the room in the buffer and afterwards sets the length of the returned string, so
    // at most 100 bytes are asked for.
    std::int32_t count = sizeof bytes;
    if (resources.newResource(block.self, 0x504E4749, 16000, nullptr, &picture)) count = 0;
    resources.read(picture, bytes, &count);
    resources.unlink(picture, &picture);
    block.basic->releaseSuite(AIDataFilterSuite::id.name, version);
    // Built from a pointer range, so a zero byte in the data does not shorten this string.
    return {bytes, bytes + count};
}

void addTool(const SPMessageData& block) {
    const void* table = nullptr;
    const int version = AIToolSuite::id.versionFor(17);
    if (block.basic->acquireSuite(AIToolSuite::id.name, version, &table)) return;
    // Must stay alive until addTool returns, because data holds only a pointer to its characters.
    const std::string title =
        "start " + std::to_string(++starts) + " at " + std::to_string(std::time(nullptr)) + ": " + readPicture(block);
    const AIAddToolData data{.title = title.c_str()};
    AIToolHandle tool = nullptr;
    static_cast<const AIToolSuite*>(table)->addTool(block.self, "Module", &data, 0, &tool);
    // Releases the same name and version that were acquired, which is why the version is kept in a
    // variable.
    block.basic->releaseSuite(AIToolSuite::id.name, version);
}

}  // namespace

extern "C" PLATFORM_API Error PluginMain(const char*, const char* selector, void* message) {
    // The std::string makes this compare characters rather than addresses. Other selectors do
    // nothing and still report success.
    if (selector == std::string("Startup")) addTool(*static_cast<const SPMessageData*>(message));
    return 0;
}
