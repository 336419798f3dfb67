#pragma once

#include "framework/art/paths/Circles.h"
#include "product/tools/dimensions/round/RadialText.h"

namespace kel::dv {

/// The diameter or the radius of a circle, and where to show it.
struct CircleDimension {
    RadialMeasure measure;
    plugin::Circle circle;
    /// Where the leader bends into its shoulder.
    ArtboardPoint leader;
    bool textLeft;

    /// Returns the dimension as the cursor and the keys place it.
    static CircleDimension at(RadialMeasure, const plugin::Circle&, const ArtboardPoint& cursor, const Keys&);
};

/// Control puts the text on the other side.
KindOfMarkup kindAtCircle(MarkupData::Type);

namespace draw {

/// Draws the line across, the leader and the text, and tells the click where the leader lies from the centre.
void circleDiamOrRadDim(const CircleDimension&, const NewMarkup&, SourceArtData& click);

}  // namespace draw

}  // namespace kel::dv
