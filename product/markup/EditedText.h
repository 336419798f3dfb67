#pragma once

#include "product/markup/KindOfMarkup.h"
#include "product/markup/MarkupArt.h"

#include <optional>
#include <string>
#include <vector>

namespace kel::dv {

/// Numbers the texts of new markup that has several, so that each is known again when another one is gone or restacked.
void numberTexts(const MarkupArt&);

/// The text of a markup, if it differs from what was drawn: the user has typed it. A markup without text counts as not
/// edited.
std::optional<std::string> editedText(const MarkupArt&, MarkupTexts where);
/// Whether any text of the markup differs from what was drawn.
bool hasEditedText(const MarkupArt&);
/// The texts of a dimension of several pieces, one for each click. A text that is gone reads as it was drawn.
std::vector<std::string> textsOfPieces(const MarkupArt&);

}  // namespace kel::dv
