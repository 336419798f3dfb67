#include "platform/host/suites/Bindings.h"
#include "platform/host/text/EngineCall.h"

namespace platform::host {

void bindTextSuites() {
    bindTextRangeSuites();
    bindStorySuites();
    bindTextAttributeSuites();
    // What is left is granted with nothing but its counting operations, and has no objects.
#define BIND_GRANTED(Kind, ...) \
    if (!findSuite(ATE::Kind##Suite::id.name)) EngineBinding<ATE::_##Kind, EngineObject<ATE::_##Kind, Nothing>>();
    ATE_SUITES(BIND_GRANTED)
}

}  // namespace platform::host
