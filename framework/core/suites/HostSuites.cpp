#include "framework/core/suites/HostSuites.h"

#include "framework/core/HostBuild.h"

namespace kel::plugin::host {

namespace {

template <class T>
const T* firstUse(const T*& pointer) {
    static constexpr T refusing;
    auto holder = std::make_unique<__Suite<T>>(T::id.name, T::id.versionFor(hostBuild().majorVersion), &pointer);
    if (!holder->acquire()) return &refusing;
    Suite::keep(std::move(holder));
    return pointer;
}

}  // namespace

#define KEL_ACQUIRE_SUITE(Type, accessor) \
    const Type##Suite* acquire##Type() { return firstUse(__kelplugin_s##Type); }

KEL_HOST_SUITES(KEL_ACQUIRE_SUITE)

}  // namespace kel::plugin::host
