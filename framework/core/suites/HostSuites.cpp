/*
 * Expands the list of suites into one acquire function for each, which passes that suite's
 * variable to firstUse().
 */
#include "framework/core/suites/HostSuites.h"

#include "framework/core/suites/FirstUse.h"

namespace kel::plugin::host {

#define KEL_ACQUIRE_SUITE(Type, accessor) \
    const Type##Suite* acquire##Type() { return firstUse(__kelplugin_s##Type); }

KEL_HOST_SUITES(KEL_ACQUIRE_SUITE)

}  // namespace kel::plugin::host
