#pragma once

// The scales of layers in documents of the versions 3 to 7: a type, a factor and a text in plain entries.

#include "framework/art/documents/Layer.h"

#include <string>

namespace kel::dv {

/// The factor, real length per length on the page, and the text of a built-in type as version 7 numbers them. Other
/// types leave both as they are.
void __getScaleDataFromScaleID(int type, double& factor, std::string& text);

/// The layer for dimensions always gets 1:1. Null changes nothing.
void __setSingleLayerDV3Scale(plugin::Layer*, int type, double factor, const std::string& text);
/// Sets the scale of the layer and of the siblings behind it, each with its sublayers.
void __setSublayerDV3Scale(AILayerHandle, int type, double factor, const std::string& text);

}  // namespace kel::dv
