#pragma once

#include "product/events/Event.h"
#include "product/settings/views/AxoFace.h"

namespace kel::dv::events {

/// The face that an axonometric tool is drawing on; `none` when the gesture is over.
inline Event<AxoFace> faceHighlighted;

}  // namespace kel::dv::events
