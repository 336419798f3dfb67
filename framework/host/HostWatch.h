#pragma once

#include "platform/interface/Suite.h"

namespace kel::plugin {

/// Tells whether the host has failed at anything since this object was made. The wrappers answer a refused question
/// like one with nothing to tell; whoever then deletes or overwrites something asks here first.
class HostWatch {
public:
    bool failed() const { return hostFailures != before_; }

private:
    unsigned before_ = hostFailures;
};

}  // namespace kel::plugin
