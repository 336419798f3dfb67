#pragma once

#include "framework/plugin/keyboard/VirtualKey.h"
#include "framework/ui/SystemBinding.h"

namespace kel::plugin::adm {

/// Converts the dialog manager's code of a key. Returns `none` for keys that cannot be monitored.
VirtualKey __enumVirtKeyForPlatVirtKey(int code);

/// Looks at the keyboard at every tick of a host timer, so that a key repeats for as long as it is held.
class KeyPolling final : public KeyWatch {
public:
    KeyPolling();

    void start() override;
    void pause() override;

private:
    /// The dispatcher owns the timer.
    std::string timerName_;
};

}  // namespace kel::plugin::adm
