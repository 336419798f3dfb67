#pragma once

#include "framework/plugin/registrations/Registration.h"

namespace kel::plugin {

/// Calls back again and again. The host counts in ticks of 1/60 second, to which a period is rounded.
class Timer : public Registration<AITimerHandle, host::timer> {
public:
    Timer(const std::string& name, double seconds, std::unique_ptr<utils::Callback> callback = nullptr);
    ~Timer() { deactivate(); }

    AITimerHandle timerHandle() const { return handle(); }
    /// The delay is in seconds.
    double delay() const;
    Error setDelay(double seconds) const;
};

}  // namespace kel::plugin
