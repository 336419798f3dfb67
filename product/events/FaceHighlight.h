#pragma once

#include "product/events/Event.h"
#include "product/settings/views/AxoFace.h"

namespace kel::dv::events {

/// The face that an axonometric tool is drawing on; `none` when the gesture is over.
inline Event<AxoFace> faceHighlighted;
/// The user has double-clicked an axonometric tool that has no options of its own.
inline Event<> axonometricPanelWanted;

}  // namespace kel::dv::events
