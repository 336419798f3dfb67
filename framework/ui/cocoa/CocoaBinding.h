#pragma once

#include "framework/ui/Binding.h"

namespace kel::plugin::cocoa {

/// This binding shows widgets as the system's views, in the panels of hosts 16 to 18.
Binding& cocoaBinding();

}  // namespace kel::plugin::cocoa
