#pragma once

#include "product/markup/links/Snapshots.h"

#include <set>

namespace kel::dv {

class LayerData;
class MarkupArt;

/// Returns the layer whose scale clicks have, or null when they have different scales. Whatever measures asks here, at
/// the gesture as well as at every redraw.
///
/// - Art has the scale of its layer.
/// - Markup, such as a centre mark, has that of the art which it measures. If it measures none, it counts as nothing.
/// - Nothing, which is null among the clicked art, has the scale of the other clicks. If no click has hit art, that is
///   the document's, or by layers the one of the layer that was current when the markup was drawn first.
const LayerData* layerOfScale(const ArtHandles& clicked, const MarkupArt* redrawn = nullptr);
/// Returns the layers whose scales the recorded clicks of markup have now.
std::set<const LayerData*> layersOfClicks(const MarkupArt&);
/// Returns the points on the page for one real-world point at that scale, or 1 without one.
double scaleOfClicks(const ArtHandles& clicked, const MarkupArt* redrawn = nullptr);

}  // namespace kel::dv
