#pragma once

#include "product/panels/StylePanel.h"
#include "product/settings/panels/DovlabelsSettings.h"

namespace kel::dv {

class DovlabelsPanel : public StylePanel<DovlabelsSettings, LabelStyle> {
public:
    DovlabelsPanel() : StylePanel(*userSettings().labels, MarkupFamily::label) {}

    /// Whether a leader with a shoulder can be chosen.
    void setStraightExtRadioEnabled(bool /*enabled*/) {}
};

}  // namespace kel::dv
