#pragma once

namespace kel::dv {

/// The product's alerts that the user can switch off.
class PluginDialogs {
public:
    /// Warns of drawing on the dimension layer, and allows one drawing there. False when the user has switched the
    /// warning off.
    bool showDrawOnDimLayerAlert() const;
    /// Only a beep once the user has switched it off.
    void showClickArtworkAlert() const;
};

}  // namespace kel::dv
