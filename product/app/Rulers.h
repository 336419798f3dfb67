#pragma once

#include "product/app/RulerLabels.h"

namespace kel::plugin {
class CurrentDocument;
}

namespace kel::dv {

/// The rulers along the top and left edges of the view. They measure from the artboard's ruler origin, in the units
/// for rulers and at the scale of the current layer.
class Rulers {
public:
    /// The thickness is in view pixels.
    static constexpr double thickness = 16;

    /// Works only while an annotator is called.
    void draw(plugin::CurrentDocument&);

private:
    RulerLabels labels_;
};

}  // namespace kel::dv
