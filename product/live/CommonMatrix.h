#pragma once

#include "framework/host/values/TransformMatrix.h"

#include <optional>

// When a drawing is turned, mirrored or scaled as a whole, its markup has gone by one matrix with the art that it
// measures. All that was recorded of the markup then goes by that matrix too: points that lie on no outline, and the
// directions in which its lines lie. While the markup is drawn again, its clicks tell both, see `SourceArtData`.
namespace kel::dv {

class MarkupArt;

/// Finds the matrix in the pieces of the markup: they show how the user has transformed it since it was drawn. There is
/// none for markup without clicks, none when a piece has been edited, and none when any measured point has gone another
/// way. Markup that lies on art all over needs none when it has only moved, and most rows need none when they were
/// scaled or turned.
std::optional<plugin::TransformMatrix> commonMatrix(const MarkupArt&);

/// Takes markup with free points along with art that was resized by the matrix, and brings its records up to date. It
/// still has to be drawn anew.
void resizeWithArt(MarkupArt&, const plugin::TransformMatrix&);

}  // namespace kel::dv
