#pragma once

#include "framework/art/HitData.h"

#include <vector>

namespace kel::dv {

/// How far from art a click may lie and still hit it, in view pixels.
inline constexpr double hitTolerance = 2;
/// How far apart the dashes of a centre line are, at most.
inline constexpr double gapInCenterLine = 9;

/// What the clicks of a tool are for. This decides which art is meant where several lie under one click.
enum class Aim {
    /// The tool works on the line that was clicked, wherever its anchors are.
    outlines,
    /// The tool measures or draws from the point that was clicked, so a corner wins over a line that runs across it.
    points,
    /// Only the horizontal place of that point counts, so an upright line may be clicked anywhere.
    pointsAcross,
    /// Only the vertical place of that point counts, so a level line may be clicked anywhere.
    pointsUpwards,
    /// Only the direction of the line that was clicked counts.
    directions,
    /// The tool takes symbols, pictures and the insides of shapes as well as outlines.
    objects,
    /// The tool changes art, and passes over all dimensions and labels.
    beneathMarkup,
    /// The tool is meant for texts and markup as much as for other art.
    topmost
};

/// All that can be seen under a point, the likeliest first:
///
/// 1. corners: anchors of ordinary art, and the middles of centre marks;
/// 2. corners of symbols and placed pictures, and of paths that crop pictures;
/// 3. ends of hatching, and lines on which any place serves the tool;
/// 4. outlines;
/// 5. centre lines, clipping paths, and hatching where it ends or is cut off;
/// 6. all else: the insides of shapes, texts, symbols, pictures, other markup.
///
/// Only tools that measure or draw from points tell the first three from the rest. Within a rank the nearest comes
/// first, and of those that are equally near the topmost. Where the corners of several parts share a place, the other
/// clicks of a row tell which of them it measures: `MeasuredParts.h` decides that.
std::vector<plugin::HitData> clickedArt(const plugin::ArtboardPoint&, plugin::HitData::HitRequest, Aim,
                                        double tolerance = hitTolerance);

/// Whether such a tool has hit a corner of the art. A symbol or a placed picture has those of its box.
bool isCorner(const plugin::HitData&);
/// Whether the art is an open path of one segment.
bool isSingleLine(const plugin::Art&);

}  // namespace kel::dv
