#include "framework/host/SystemQueries.h"

#include "framework/host/suites/HostSuites.h"
#include "platform/interface/system/Application.h"

#include <cmath>

namespace kel::plugin {

bool browserAvailable() {
    AIBoolean available = false;
    host::url()->browserAvailable(&available);
    return available;
}

unsigned mouseButtonsPressed() {
    constexpr unsigned firstThree = 7;
    return platform::mouseButtonsHeld() & firstThree;
}

int systemVersion() {
    constexpr double lastAppKitVersions[] = {743, 824, 949, 1038, 1138};
    const double appKit = std::floor(platform::appKitVersion());
    int version = 103000;
    for (const double last : lastAppKitVersions)
        if (appKit > last) version += 1000;
    return version;
}

}  // namespace kel::plugin
