#pragma once

namespace kel::dv {

// The commands of the Select menu. Each replaces the selection of the current document, and does nothing without one.
void selectAllDimensions();
void selectAllLabels();
void selectAllDimensionedArt();
void selectAllLabeledArt();

}  // namespace kel::dv
