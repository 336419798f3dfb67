#pragma once

#include "product/panels/StylePanel.h"
#include "product/settings/panels/DovlabelsSettings.h"

namespace kel::dv {

/// Sets how new labels look, and those that are selected.
class DovlabelsPanel : public StylePanel<DovlabelsSettings, LabelStyle> {
public:
    explicit DovlabelsPanel(plugin::MenuItem*);

    void __populate() override;
    /// Sets whether a leader with a shoulder can be chosen. While it cannot, a straight leader replaces it in the
    /// current style.
    void setStraightExtRadioEnabled(bool enabled);

private:
    void addLeaderSection();
    void addShapeSection();
    void replaceLeader(LabelStyle::Leader);

    RadioRow<LabelStyle::Leader>* leader_ = nullptr;
    bool shoulderWithheld_ = false;
};

}  // namespace kel::dv
