#pragma once

#include "framework/host/values/ArtboardPoint.h"
#include "product/settings/views/AxoView.h"

namespace kel::dv {

/// Tells along which axis of a face a dimension between two points runs: 2 along axis A on the top face, otherwise 1.
int dimDirection(const plugin::ArtboardPoint& from, const plugin::ArtboardPoint& to, AxoFace face, const AxoView* view);

}  // namespace kel::dv
