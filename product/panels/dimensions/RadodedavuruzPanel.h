#pragma once

#include "product/panels/StylePanel.h"
#include "product/settings/panels/RadodedavuruzSettings.h"

namespace kel::dv {

/// The dimensions panel: it sets how new dimensions look, and those that are selected.
class RadodedavuruzPanel : public StylePanel<RadodedavuruzSettings, DimensionStyle> {
public:
    explicit RadodedavuruzPanel(plugin::MenuItem*);

    void __populate() override;

private:
    void addGeneralSection();
    void addTerminatorDirection();
    void addTextPlacement();
    void addLineSections();
    void addDiameterAndChainSections();
};

}  // namespace kel::dv
