#include "platform/host/suites/Bindings.h"

namespace platform::host {

void bindAllSuites() {
    static const bool once = [] {
        for (const auto bind : {bindPluginSuites, bindToolSuites, bindOverlaySuites, bindPanelSuites, bindUserSuites})
            bind();
        return true;
    }();
    static_cast<void>(once);
}

}  // namespace platform::host
