#pragma once

#include "product/settings/Version.h"
#include "product/settings/panels/PanelSettings.h"
#include "product/styles/DimensionStyle.h"

namespace kel::dv {

/// The settings of the dimensions panel: the style of new dimensions.
class RadodedavuruzSettings : public PanelSettings<RadodedavuruzSettings> {
public:
    using PanelSettings::PanelSettings;
    RadodedavuruzSettings(const RadodedavuruzSettings& other) : PanelSettings(other.versionString()) {
        copyMembers(other);
    }

    KEL_NESTED(DimensionStyle, style, "Style", [] { return std::make_unique<DimensionStyle>(recordVersion, false); });
    /// Copies the style; null changes nothing.
    void setStyle(const DimensionStyle* style) { style_.set(style); }
};

}  // namespace kel::dv
