#pragma once

#include "framework/host/values/TransformMatrix.h"

// Free points are the clicks of markup that hit no art. The records alone tell where they lie.
namespace kel::dv {

class MarkupArt;

/// When the markup and all art that it measures have moved by the same way, its free points have moved too.
void moveFreePointsAlong(MarkupArt&);
/// Takes the free points through a matrix that art has been transformed by.
void transformFreePoints(MarkupArt&, const plugin::TransformMatrix&);

}  // namespace kel::dv
