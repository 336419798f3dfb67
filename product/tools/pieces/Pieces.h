#pragma once

#include "framework/art/Art.h"
#include "product/tools/pieces/Line.h"

namespace kel::dv::draw {

// The pieces that markup is made of. Each lies on top of those drawn before it.

/// Names a new piece in the user's language, by the key of the text.
void namePiece(const plugin::Art& piece, const char* nameKey);
/// Without a key the line has no name.
void piece(const Line& line, const AIPathStyle& style, const plugin::Art& markup, const char* nameKey = nullptr);

}  // namespace kel::dv::draw
