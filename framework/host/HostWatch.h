#pragma once

#include "platform/interface/Suite.h"

namespace kel::plugin {

/// Tells whether any host call has failed since this object was made. The wrappers return the same empty value for a
/// failure as for "nothing there", so code that deletes or overwrites something checks here first.
class HostWatch {
public:
    bool failed() const { return hostFailures != before_; }

private:
    unsigned before_ = hostFailures;
};

}  // namespace kel::plugin
