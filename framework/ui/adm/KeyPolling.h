#pragma once

#include "framework/plugin/keyboard/VirtualKey.h"
#include "framework/ui/SystemBinding.h"

namespace kel::plugin::adm {

/// From the dialog manager's code of the key; `none` for those that nobody can listen to.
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
