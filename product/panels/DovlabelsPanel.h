#pragma once

#include "product/panels/StylePanel.h"
#include "product/panels/settings/DovlabelsSettings.h"

namespace kel::dv {

class DovlabelsPanel : public StylePanel<DovlabelsSettings, LabelStyle> {
public:
    DovlabelsPanel() : StylePanel("DovlabelsSettings", "Dovlabels_CustomLabelDefaultStrKey") {}

    /// Whether a leader with a shoulder can be chosen.
    void setStraightExtRadioEnabled(bool /*enabled*/) {}
};

}  // namespace kel::dv
