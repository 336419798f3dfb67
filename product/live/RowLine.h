#pragma once

#include "framework/host/values/ArtboardPoint.h"

namespace kel::dv {

class MarkupArt;

/// Where does the line of a level or upright row of points belong once its art has changed? This answers how far it has
/// to be moved from where the row's first click takes it. Other markup is not moved.
///
/// - A row beside its art keeps its distance from that side of it.
/// - A row within the art goes along with its first click. But where a corner was cut, or the art was mirrored, it
/// keeps
///   its place in the art.
///
/// The art is the path of the first click. Its record still has to tell how it was before.
plugin::ArtboardPoint wayToLine(const MarkupArt&);

}  // namespace kel::dv
