#pragma once

#include "product/markup/MarkupArt.h"
#include "product/tools/base/Replay.h"

#include <optional>

namespace kel::dv {

/// The gesture that draws a markup again where it stands, with the keys that made it what it is. Its clicks are not
/// filled in. Nothing when the records cannot tell.
std::optional<draw::Gesture> recordedGesture(const MarkupArt& markup);

/// Draws a markup again with the tool of its kind: at the recorded clicks, in its own style and on its own layer, with
/// its number and with a text that the user has edited. The gesture says how it ends. Answers the new markup, null when
/// the tool refused; the old one stays as it is. A preview lasts until the next message, and answers null.
AIArtHandle replayMarkup(MarkupArt& markup, draw::Gesture gesture, bool preview = false);

}  // namespace kel::dv
