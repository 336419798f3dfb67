/*
 * Draws the lines and texts of markup as children of a given piece of art, and names them in the
 * user's language.
 */
#include "product/tools/pieces/Pieces.h"

#include "framework/art/Draw.h"
#include "product/settings/Languages.h"
#include "product/styles/MarkupStyle.h"

namespace kel::dv::draw {

// Art that gives no identifier stays unnamed, without an error.
void namePiece(const plugin::Art& piece, const char* nameKey) {
    if (const utils::Ref<plugin::UID> identifier = piece.uid()) identifier->setName(productText(nameKey));
}

void piece(const Line& line, const AIPathStyle& style, const plugin::Art& markup, const char* nameKey) {
    const auto art = plugin::draw::line(line.start, line.end, &markup, &style);
    if (nameKey) namePiece(*art, nameKey);
}

// Face, size and colour all come from the style, so callers choose only the place and the
// justification.
std::unique_ptr<plugin::Art> styledText(const std::string& text, const plugin::ArtboardPoint& at,
                                        ATE::ParagraphJustification justification, const MarkupStyle& style,
                                        const plugin::Art& parent) {
    return plugin::draw::text(text, at, style.font()->face(), style.font()->size(), justification, style.color(),
                              &parent);
}

}  // namespace kel::dv::draw
