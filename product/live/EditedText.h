#pragma once

#include "product/markup/KindOfMarkup.h"
#include "product/markup/MarkupArt.h"

#include <optional>
#include <string>
#include <vector>

namespace kel::dv {

/// The text of a markup, if it differs from what was drawn: the user has typed it. A markup without text counts as not
/// edited.
std::optional<std::string> editedText(const MarkupArt&, MarkupTexts where);
/// The texts of a dimension of several pieces, in the order in which they were drawn.
std::vector<std::string> textsOfPieces(const MarkupArt&);

}  // namespace kel::dv
