#include "platform/host/shell/Host.h"
#include "product/app/Plugin.h"
#include "tests/support/LinkedPlugin.h"

#include <cstddef>
#include <cstdint>
#include <cstdlib>
#include <fstream>
#include <string>

using namespace platform::host;

namespace {

/// The art that is measured lies on the layer at the back.
void stretchArt(Host& host) {
    host.edit([&] { host.document()->layers().back()->group().transform({1.5, 0, 0, 1.25, 10, -10}); });
    host.wait(2);
}

}  // namespace

/// Whatever the records of a document hold, its markup can be redrawn, selected and copied.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    Host host;
    host.start(pluginMain<kel::dv::Plugin>);
    const std::string file = host.runFolder() + "/document.svg";
    std::ofstream(file, std::ios::binary).write(reinterpret_cast<const char*>(data), std::streamsize(size));
    host.edit([&] { host.openFile(file); });
    if (!host.document()) return 0;

    host.wait(2);
    stretchArt(host);
    host.command("select all");
    host.wait(2);
    host.command("duplicate by dragging", {.tx = 20, .ty = -20});
    host.wait(2);
    host.command("undo");
    host.quit();
    if (!host.leaks.empty()) std::abort();
    return 0;
}
