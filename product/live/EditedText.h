#pragma once

#include "product/styles/DimensionStyle.h"
#include "product/styles/LabelStyle.h"
#include "product/tools/base/Redrawing.h"

namespace kel::dv {

// A text that differs from what was drawn has been typed by the user. The style, in which the markup is drawn again,
// then gets it as its custom text. A markup without text counts as not edited.

/// In dimensions of several pieces every click keeps the text of its own piece.
void keepEditedText(Redrawing& old, DimensionStyle& style, bool inPieces);
void keepEditedText(const Redrawing& old, LabelStyle& style);

}  // namespace kel::dv
