#pragma once

#include "product/panels/StylePanel.h"
#include "product/settings/panels/DovlabelsSettings.h"

namespace kel::dv {

class DovlabelsPanel : public StylePanel<DovlabelsSettings, LabelStyle> {
public:
    explicit DovlabelsPanel(plugin::MenuItem* item)
        : StylePanel(*userSettings().labels, item, {.name = "Dovlabels", .height = 500, .iconID = 23000},
                     MarkupFamily::label) {}

    /// Whether a leader with a shoulder can be chosen.
    void setStraightExtRadioEnabled(bool /*enabled*/) {}
};

}  // namespace kel::dv
