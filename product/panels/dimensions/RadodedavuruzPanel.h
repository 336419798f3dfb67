#pragma once

#include "product/panels/StylePanel.h"
#include "product/settings/panels/RadodedavuruzSettings.h"

namespace kel::dv {

/// The dimensions panel.
class RadodedavuruzPanel : public StylePanel<RadodedavuruzSettings, DimensionStyle> {
public:
    explicit RadodedavuruzPanel(plugin::MenuItem* item)
        : StylePanel(*userSettings().dimensions, item,
                     {.name = "Radodedavuruz", .height = byLanguage(610, 610, 629), .iconID = 21000},
                     MarkupFamily::dimension) {}
};

}  // namespace kel::dv
