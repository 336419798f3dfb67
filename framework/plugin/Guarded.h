#pragma once

#include "foundation/containers/Callback.h"
#include "framework/art/documents/Illustrator.h"
#include "platform/interface/system/Application.h"

#include <exception>

namespace kel::plugin {

/// Runs what the host or the system has called the plug-in for. They know no exceptions, so one that is thrown is
/// logged and ends here.
template <class Function>
void guarded(const Function& function) noexcept {
    try {
        function();
    } catch (const std::exception& exception) {
        platform::logFault(exception.what());
    } catch (...) {
        platform::logFault("unknown");
    }
}

/// Runs a callback for which the system has called, in a context of its own.
inline void runGuarded(utils::Callback& callback) noexcept {
    guarded([&] {
        const ContextScope context;
        callback.execute();
    });
}

}  // namespace kel::plugin
