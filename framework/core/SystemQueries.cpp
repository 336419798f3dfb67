/*
 * Asks the host whether a browser is available; the answer stays false unless the host sets it.
 */
#include "framework/core/SystemQueries.h"

#include "framework/core/suites/HostSuites.h"

namespace kel::plugin {

bool browserAvailable() {
    AIBoolean available = false;
    host::url()->browserAvailable(&available);
    return available;
}

}  // namespace kel::plugin
