#pragma once

#include "framework/ui/Window.h"

namespace kel::plugin {

/// A floating window.
class Panel : public Window<Panel> {};

}  // namespace kel::plugin
