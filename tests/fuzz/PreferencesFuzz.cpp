/*
 * Starts the product on a preferences file of arbitrary bytes, then works it as a user would. The
 * file is written after the host is made and before the plug-in starts, so that it is there at
 * launch. A document with one line gives the tools some art to act on. After the last drag the
 * host quits, and only then are the leaks counted.
 */
#include "foundation/files/Files.h"
#include "platform/host/shell/Host.h"
#include "platform/host/windows/Desktop.h"
#include "platform/host/windows/WindowUser.h"
#include "product/app/Plugin.h"
#include "product/settings/PrefsFiles.h"
#include "tests/support/LinkedPlugin.h"

#include <cstddef>
#include <cstdint>
#include <cstdlib>
#include <string>

using namespace kel;
using namespace platform::host;

namespace {

/// Whatever the tool asks is declined.
void dragWith(Host& host, const ToolEntry& tool) {
    // Four answers are laid in anew for each tool, each pressing escape in the modal window that
    // is open.
    host.dialogs().answers.assign(4, [&host] { WindowUser(host, *desktop().modal()).escape(); });
    host.chooseTool(tool.number);
    host.press(200, 100);
    host.drag(300, 220);
    host.release();
}

void drawLine(Host& host) {
    host.edit([&] {
        const AIRealPoint from{100, -100}, to{300, -100};
        auto& line = host.document()->make(kPathArt, host.document()->insertionPlace());
        // Both handles of each point lie on the point itself, which makes the segment straight.
        line.editPath().points = {{from, from, from, 1}, {to, to, to, 1}};
    });
}

}  // namespace

/// Whatever the preferences file holds, the product starts, each tool takes a drag, and nothing is held in the end.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    Host host;
    utils::setPlainFileContents(dv::getDV9PrefsFilePath(true), std::string(reinterpret_cast<const char*>(data), size));
    host.start(pluginMain<dv::Plugin>);
    host.newDocument();
    drawLine(host);
    for (const ToolEntry& tool : host.tools()) dragWith(host, tool);
    host.quit();
    if (!host.leaks.empty()) std::abort();
    return 0;
}
