/*
 * Draws single lines of a markup and names them, reporting whether the art came into being.
 */
#include "product/tools/dimensions/Pieces.h"

#include "framework/art/Draw.h"
#include "product/app/Languages.h"

namespace kel::dv::draw {

// False means that there is no valid art. A piece without an identifier stays unnamed but still
// counts as drawn.
bool namePiece(const std::unique_ptr<plugin::Art>& piece, const char* nameKey) {
    if (!piece || !piece->valid()) return false;
    if (!nameKey) return true;
    if (const utils::Ref<plugin::UID> identifier = piece->uid()) identifier->setName(productText(nameKey));
    return true;
}

bool piece(const Line& line, const AIPathStyle& style, const plugin::Art& markup, const char* nameKey) {
    return namePiece(plugin::draw::line(line.start, line.end, &markup, &style), nameKey);
}

}  // namespace kel::dv::draw
