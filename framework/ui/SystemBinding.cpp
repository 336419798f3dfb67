#include "framework/ui/SystemBinding.h"

#include "framework/ui/cocoa/CocoaSystem.h"

namespace kel::plugin {

SystemBinding& systemBinding() {
    static CocoaSystem cocoa;
    return cocoa;
}

}  // namespace kel::plugin
