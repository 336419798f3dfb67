#include "framework/host/suites/HostSuites.h"

#include "framework/host/suites/FirstUse.h"

namespace kel::plugin::host {

#define KEL_ACQUIRE_SUITE(Type, accessor) \
    const Type##Suite* acquire##Type() { return firstUse(__kelplugin_s##Type); }

KEL_HOST_SUITES(KEL_ACQUIRE_SUITE)

}  // namespace kel::plugin::host
