#pragma once

#include "framework/host/values/TransformMatrix.h"

#include <optional>

// When a drawing is turned, mirrored or scaled as a whole, its markup has gone by one matrix with the art that it
// measures. The points of markup that lie on no outline then go by that matrix too.
namespace kel::dv {

class MarkupArt;

/// Finds the matrix in the pieces of the markup: they show how the user has transformed it since it was drawn. There is
/// none when a piece has been edited, or when any measured point has gone another way.
std::optional<plugin::TransformMatrix> commonMatrix(const MarkupArt&);

/// Stores where the free points go with art that was resized by the matrix without the markup's own pieces.
void resizeFreePoints(MarkupArt&, const plugin::TransformMatrix&);

}  // namespace kel::dv
