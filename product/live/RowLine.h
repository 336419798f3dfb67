#pragma once

#include "framework/host/values/ArtboardPoint.h"

#include <optional>

namespace kel::dv {

class MarkupArt;

/// Where does the line of a level or upright row of points belong once its art has changed? A row beside its art keeps
/// its distance from that side of it. A row within the art goes along with its first click; but where a corner was cut,
/// or the art was mirrored, it keeps its place in the art.
///
/// This answers a point through which the line has to run, or nothing when it goes along with its first click. The
/// record of the art still has to tell how that was before, and no markup may have been drawn anew.
std::optional<plugin::ArtboardPoint> placeOfLine(const MarkupArt&);
/// How far the end of the row's gesture has to be moved for the line to run there.
plugin::ArtboardPoint wayToLine(const MarkupArt&, const plugin::ArtboardPoint& end,
                                const plugin::ArtboardPoint& placeOfLine);

}  // namespace kel::dv
