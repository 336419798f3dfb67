#pragma once

#include "framework/ui/Binding.h"

namespace kel::plugin::cocoa {

// Where the host refuses a window, these answer a peer that shows nothing.
std::unique_ptr<PanelPeer> panelPeer(Panel&, const PanelDescription&);
std::unique_ptr<BarPeer> barPeer(const Rect& frame, double minimumWidth, double maximumWidth);
std::unique_ptr<DialogPeer> dialogPeer();

}  // namespace kel::plugin::cocoa
