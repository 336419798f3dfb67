#pragma once

#include "framework/host/Registered.h"

namespace kel::plugin {

/// What panels, modal dialogs and control bars have in common.
template <class Kind>
class Window : public Registered<Kind> {
public:
    virtual ~Window() = default;

    /// Takes over the host's brightness.
    virtual void adjustBrightness() = 0;
    static void __allAdjustBrightness() {
        Registered<Kind>::forEach([](Kind& window) { window.adjustBrightness(); });
    }
};

}  // namespace kel::plugin
