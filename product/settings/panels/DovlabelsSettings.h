#pragma once

#include "product/settings/Version.h"
#include "product/settings/panels/PanelSettings.h"
#include "product/styles/LabelStyle.h"

namespace kel::dv {

/// The settings of the labels panel: the style of new labels.
class DovlabelsSettings : public PanelSettings<DovlabelsSettings> {
public:
    using PanelSettings::PanelSettings;
    DovlabelsSettings(const DovlabelsSettings& other) : PanelSettings(other.versionString()) { copyMembers(other); }

    KEL_NESTED(LabelStyle, style, "Style", [] { return std::make_unique<LabelStyle>(recordVersion, false); });
    /// Copies the style; null changes nothing.
    void setStyle(const LabelStyle* style) { style_.set(style); }
};

}  // namespace kel::dv
