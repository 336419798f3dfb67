#pragma once

#include "framework/art/documents/Layer.h"

#include <memory>
#include <string>

namespace kel::dv {

class Scale;

/// The drawing scale of a top-level layer, which holds for its sublayers too. Kept with the layer's group.
class LayerData {
public:
    /// A layer without a scale gets 1:1, stored at once.
    explicit LayerData(const plugin::Layer* layer);
    ~LayerData();

    // These belong to this object.
    plugin::Layer* layer() const { return layer_.get(); }
    Scale* scale() const;
    /// Returns the points on the page for one real-world point, or 1 when the stored scale is unusable.
    double scaler() const;

    /// Tells whether the layer has the default scale only because none was ever chosen.
    bool defaultScaleAssumed() const { return defaultScaleAssumed_; }
    bool layerHasAnyArt() const;

    /// Copies all but the version; null changes nothing. `writeScale` stores it.
    void setScale(const Scale* source);
    void writeScale() const;

    // The scale as the versions 3 to 7 kept it: one for a top-level layer and all inside it.
    /// Returns false when none is stored, and then gives 1:1 with the type that version 3 used.
    bool getDV3Scale(int& type, double& factor, std::string& text) const;
    void setDV3Scale(int type, double factor, const std::string& text);

private:
    void readScale() const;

    std::unique_ptr<plugin::Layer> layer_;
    mutable std::unique_ptr<Scale> scale_;
    /// If the host fails to read the scale, 1:1 is used until a later read succeeds.
    mutable bool known_ = false, defaultScaleAssumed_ = false;
};

}  // namespace kel::dv
