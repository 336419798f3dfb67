#include "product/tools/pieces/Pieces.h"

#include "framework/art/Draw.h"
#include "product/settings/Languages.h"

namespace kel::dv::draw {

void namePiece(const plugin::Art& piece, const char* nameKey) {
    if (const utils::Ref<plugin::UID> identifier = piece.uid()) identifier->setName(productText(nameKey));
}

void piece(const Line& line, const AIPathStyle& style, const plugin::Art& markup, const char* nameKey) {
    const auto art = plugin::draw::line(line.start, line.end, &markup, &style);
    if (nameKey) namePiece(*art, nameKey);
}

}  // namespace kel::dv::draw
