#pragma once

#include "framework/ui/Window.h"

namespace kel::plugin {

/// A window that wants its answer before anything else.
class ModalDialog : public Window<ModalDialog> {};

}  // namespace kel::plugin
