#pragma once

namespace kel::dv {

class MarkupArt;

/// Locks and hides the markup when the art that it measures is; of several pieces the newest decides. Returns
/// whether that changed the markup.
bool followMeasuredArt(MarkupArt& markup);

}  // namespace kel::dv
