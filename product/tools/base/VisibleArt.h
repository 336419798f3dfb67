#pragma once

#include "framework/art/HitData.h"

#include <memory>
#include <vector>

namespace kel::dv {

/// What a group shows of its members: the first of them, if that clips. Null for any other group.
std::unique_ptr<plugin::Art> clippingPathOf(const plugin::Art& group);
/// Whether the outline of what a shape fills, or shows as a clipping path, runs within that distance, in points.
bool isNearOutline(const plugin::Art& shape, const plugin::ArtboardPoint&, double distance);
/// Whether a clipping path leaves nothing to be seen there. On its outline, art is still seen.
bool cutsAway(const plugin::Art& clippingPath, const plugin::ArtboardPoint&);

/// What covers the art beneath it. Symbols and pictures have no outlines, so they cover only what a tool wants as a
/// whole.
enum class CoveredBy { shapes, shapesAndSymbols };

/// All that is hit within the tolerance, in view pixels, and can be seen there, topmost first. Filled shapes cover what
/// lies beneath them, unless they are filled with a pattern or belong to markup.
std::vector<plugin::HitData> visibleArt(const plugin::ArtboardPoint&, plugin::HitData::HitRequest, double tolerance,
                                        CoveredBy);

}  // namespace kel::dv
