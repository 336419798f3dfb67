#pragma once

#include "framework/host/values/ArtboardPoint.h"

namespace kel::dv {

class MarkupArt;

/// Where does the line of a level or upright row of points belong once its art has changed? A row beside its art keeps
/// its distance from that side of it. A row within the art goes along with its first click; but where a corner was cut,
/// or the art was mirrored, it keeps its place in the art.
///
/// This answers how far the line has to be moved from where the first click takes it. The art is the path of that
/// click, and its record still has to tell how it was before. Other markup is not moved.
plugin::ArtboardPoint wayToLine(const MarkupArt&);

}  // namespace kel::dv
