#pragma once

namespace kel::dv {

class DocumentData;

/// Art that is grouped with markup, or pasted in front of it, comes to the dimension layer, where it has no scale. A
/// new group or copy goes back to the layer that it would lie on without the markup. What lay on the dimension layer
/// before stays there, and so does what the user moves to it. Returns whether anything went back.
bool returnFromDimLayer(DocumentData&, bool afterPaste);

}  // namespace kel::dv
