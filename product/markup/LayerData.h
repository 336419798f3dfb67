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
    /// Points on the page for one point in reality; 1 when the stored scale cannot tell.
    double scaler() const;

    /// Whether nobody ever chose the scale.
    bool defaultScaleAssumed() const { return defaultScaleAssumed_; }
    bool layerHasAnyArt() const;

    /// Copies all but the version; null changes nothing. `writeScale` stores it.
    void setScale(const Scale* source);
    void writeScale() const;

    // The scale as the versions 3 to 7 kept it: one for a top-level layer and all inside it.
    /// False when none is stored; it then tells 1:1 with the type that version 3 gave it.
    bool getDV3Scale(int& type, double& factor, std::string& text) const;
    void setDV3Scale(int type, double factor, const std::string& text);

private:
    void readScale() const;

    std::unique_ptr<plugin::Layer> layer_;
    mutable std::unique_ptr<Scale> scale_;
    /// 1:1 stands in for a scale that the host failed to tell, until it does.
    mutable bool known_ = false, defaultScaleAssumed_ = false;
};

}  // namespace kel::dv
