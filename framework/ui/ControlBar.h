#pragma once

#include "framework/ui/Window.h"

namespace kel::plugin {

/// The strip of widgets below the menus.
class ControlBar : public Window<ControlBar> {};

}  // namespace kel::plugin
