#pragma once

#include "foundation/containers/Callback.h"
#include "framework/host/values/Size.h"
#include "platform/interface/Types.h"

#include <memory>
#include <string>

namespace kel::plugin {

class Timer;

inline constexpr unsigned shiftPressed = 1, optionPressed = 2, controlPressed = 4, commandPressed = 8;
/// The keys that are held at this moment.
unsigned modifierKeysPressed();

/// The size of the main screen.
Size screenDimensions();

/// Runs the callback once on the main thread, in a context of its own; never before this call has returned, and never
/// after shut-down. The sign of the delay does not count.
void scheduleCallback(std::unique_ptr<utils::Callback>, double seconds);
/// Makes a timer and registers it with the dispatcher, which owns it.
Timer* addTimer(const std::string& name, double seconds, bool active, std::unique_ptr<utils::Callback>);

/// Makes the hidden dialog that carries delayed callbacks in host 15. The other hosts need none.
void __createUtilDlog(SPPluginRef, const std::string& pluginName);

}  // namespace kel::plugin
