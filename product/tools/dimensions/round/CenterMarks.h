#pragma once

#include "product/tools/base/NewMarkup.h"
#include "product/tools/base/ToolTraits.h"

namespace kel::dv {

namespace draw {

// Each dash is a path of its own, so that other dimensions can measure it.

/// Draws long and short dashes from the middle outwards, on both sides in turn.
void centerLineDim(const ArtboardPoint& from, const ArtboardPoint& to, const NewMarkup&);
/// Draws a cross on the centre of a box, and arms that reach past its sides.
void objectCenterDim(const ArtboardRect& box, bool arms, const NewMarkup&);

}  // namespace draw

/// What a click wants a centre mark on. Other markup is meant only where nothing else lies.
HitData objectToMark(const DrawRequest&);

inline constexpr ToolTraits centerMarkTraits{.aim = Aim::objects, .styleKeys = noStyleKeys},
    centerLineTraits{.aim = Aim::points, .styleKeys = noStyleKeys};

// Neither kind has a text or uses up numbers.
KindOfMarkup kindOfCenterLine(MarkupData::Type);
/// Option leaves out the arms.
KindOfMarkup kindOfCenterMark(MarkupData::Type);

}  // namespace kel::dv
