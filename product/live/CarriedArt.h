#pragma once

#include "product/markup/LinkedArt.h"

namespace kel::dv {

class DocumentData;

/// The host carries art to the dimension layer when it is grouped with markup, or pasted in front of it. There it would
/// lose its scale, so it goes back to the layer that it came from, with all that has arrived with it. Returns whether
/// there was any.
bool returnCarriedArt(DocumentData&, const LinkedArt::Touched&);

}  // namespace kel::dv
