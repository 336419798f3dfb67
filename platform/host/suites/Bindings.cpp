/*
 * Runs the bind functions of the suite groups one after another and sees to it that repeated calls
 * do not run them again.
 */
#include "platform/host/suites/Bindings.h"

#include "platform/host/windows/adm/DialogManager.h"

#include <initializer_list>

namespace platform::host {

void bindAllSuites() {
    // The initialiser of a local static runs on the first call only; a second thread that arrives
    // meanwhile waits until it is done.
    static const bool once = [] {
        for (const auto bind :
             {bindPluginSuites,     bindToolSuites,      bindOverlaySuites,    bindPanelSuites,     bindUserSuites,
              bindResourceSuites,   bindTextSuites,      bindDocumentSuites,   bindViewSuites,      bindEditingSuites,
              bindLayerSuites,      bindArtSuites,       bindPathSuites,       bindShapeSuites,     bindExpandSuites,
              bindColourSuites,     bindPaintSuites,     bindDictionarySuites, bindArraySuites,     bindEntrySuites,
              bindIdentifierSuites, bindAdmDialogSuites, bindAdmItemSuites,    bindAdmServiceSuites})
            bind();
        return true;
    }();
    static_cast<void>(once);
}

}  // namespace platform::host
