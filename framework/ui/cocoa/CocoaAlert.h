#pragma once

#include "framework/ui/SystemBinding.h"

namespace kel::plugin {

/// Shows a confirmation or a question as a dialog of the plug-in's own. Its buttons are placed from right to left.
AlertAnswer __modalDialogAlert(const std::string& message, AlertButton first, AlertButton second, AlertButton third);

}  // namespace kel::plugin
