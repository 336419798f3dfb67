#pragma once

#include "framework/host/HostBuild.h"
#include "framework/host/suites/Suite.h"

#include <memory>
#include <utility>

namespace kel::plugin {

/// Asks the host for a suite; returns a table that refuses every call when it has none.
template <class T>
const T* firstUse(const T*& pointer) {
    static constexpr T refusing;
    auto holder = std::make_unique<__Suite<T>>(T::id.name, T::id.versionFor(hostBuild().majorVersion), &pointer);
    if (!holder->acquire()) return &refusing;
    Suite::keep(std::move(holder));
    return pointer;
}

}  // namespace kel::plugin
