#include "framework/host/SystemQueries.h"

#include "framework/host/suites/HostSuites.h"

namespace kel::plugin {

bool browserAvailable() {
    AIBoolean available = false;
    host::url()->browserAvailable(&available);
    return available;
}

}  // namespace kel::plugin
