#pragma once

#include "product/axonometric/FacePlane.h"
#include "product/markup/MarkupArt.h"

#include <optional>

namespace kel::dv {

/// Where a row of clicks on a face of a cube is drawn again. A row never chooses its face anew: it goes along with what
/// it measures.
struct RowOnFace {
    FacePlane plane;
    /// It measures up the flat face, and not across.
    bool upwards;
    /// Where its line lies from the first click, on the page.
    plugin::Angle side;
};

/// Tells how a row lies now that measured up the face, or across it, when it was drawn. Returns nothing while its art
/// is flat, or the first two things lie on different faces.
std::optional<RowOnFace> rowOnFace(const MarkupArt&, bool upwards);

/// Horizontal dimensions of earlier versions took either axis of the top face, whichever suited their points. This
/// tells whether it was the one that the vertical tools measure along.
bool tookOtherAxis(const MarkupArt& row);

/// Notes in the record of a click how the clicked art lies, for a dimension on that face.
void recordFace(SourceArtData& click, const plugin::Art&, const FacePlane& dimension);

}  // namespace kel::dv
