#pragma once

#include "framework/art/Art.h"
#include "platform/interface/text/Values.h"
#include "product/tools/pieces/Line.h"

#include <memory>
#include <string>

namespace kel::dv {
class MarkupStyle;
}

namespace kel::dv::draw {

// The pieces that markup is made of. Each lies on top of those drawn before it.

/// Names a new piece in the user's language, by the key of the text.
void namePiece(const plugin::Art& piece, const char* nameKey);
/// Without a key the line has no name.
void piece(const Line& line, const AIPathStyle& style, const plugin::Art& markup, const char* nameKey = nullptr);

/// Draws a text in the font and colour of a style, with the top left corner of its box at the point.
std::unique_ptr<plugin::Art> styledText(const std::string& text, const plugin::ArtboardPoint&,
                                        ATE::ParagraphJustification, const MarkupStyle&, const plugin::Art& parent);

}  // namespace kel::dv::draw
