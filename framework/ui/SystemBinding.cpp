#include "framework/ui/SystemBinding.h"

#include "framework/host/HostBuild.h"
#include "framework/ui/adm/AdmSystem.h"
#include "framework/ui/cocoa/CocoaSystem.h"

namespace kel::plugin {

SystemBinding& systemBinding() {
    static CocoaSystem cocoa;
    static AdmSystem dialogManager;
    if (hostBuild().widgets() == WidgetBinding::cocoa) return cocoa;
    return dialogManager;
}

}  // namespace kel::plugin
