#pragma once

#include "framework/art/HitData.h"

#include <functional>
#include <vector>

namespace kel::dv {

/// How far from art a click may lie and still hit it, in view pixels.
inline constexpr double hitTolerance = 2;
/// How far apart the dashes of a centre line are, at most.
inline constexpr double gapInCenterLine = 9;

/// What the clicks of a tool are for. This decides which art is meant where several lie under one click.
enum class Aim {
    outlines,
    /// The tool measures from the point that was clicked, so a corner wins over a line that runs across it.
    points,
    /// Only the horizontal place of that point counts, so an upright centre line may be clicked anywhere.
    pointsAcross,
    /// Only the vertical place of that point counts, so a level centre line may be clicked anywhere.
    pointsUpwards,
    /// Only the direction of the line that was clicked counts.
    directions,
    /// The tool changes art, and passes over all dimensions and labels.
    beneathMarkup,
    /// The tool is meant for texts and markup as much as for other art.
    topmost
};

/// All that can be seen under a point, the likeliest first: points of ordinary art and the middles of centre marks, if
/// the tool measures between points; outlines of ordinary art; centre lines and the arms of centre marks; all else. Of
/// equally likely art the topmost comes first. A filled shape hides what lies beneath it, unless it is markup.
std::vector<plugin::HitData> clickedArt(const plugin::ArtboardPoint&, plugin::HitData::HitRequest, Aim,
                                        double tolerance = hitTolerance);

/// The hit itself if it suits, or else the likeliest of the others at its place that do. If none does, it is returned
/// all the same.
plugin::HitData suitableHit(const plugin::HitData&, const std::function<bool(const plugin::HitData&)>& suits);

}  // namespace kel::dv
