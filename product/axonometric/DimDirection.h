#pragma once

#include "framework/host/values/ArtboardPoint.h"
#include "product/settings/views/AxoView.h"

namespace kel::dv {

/// How a dimension runs on the flat face.
enum DimDirection : int { acrossFace = 1, upFace = 2 };

/// Tells which of the two suits a pair of points. Only on the top face does it go up, along axis A.
DimDirection dimDirection(const plugin::ArtboardPoint& from, const plugin::ArtboardPoint& to, AxoFace face,
                          const AxoView* view);

}  // namespace kel::dv
