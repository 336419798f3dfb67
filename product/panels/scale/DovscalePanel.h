#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovscaleSettings.h"

namespace kel::dv {

class DovscalePanel : public SettingsPanel<DovscaleSettings> {
public:
    explicit DovscalePanel(plugin::MenuItem* item)
        : SettingsPanel(*userSettings().scale, item,
                        {.name = "Dovscale", .height = 306, .iconID = 24000, .resizableHeight = true}) {
        for (auto* event : {&events::documentOpened, &events::documentChanged, &events::layersChanged})
            event->subscribe(subscriptions_, [this] { updateLayersAndScalesLists(); });
        events::documentClosed.subscribe(subscriptions_, [this] { clearLayersAndScalesLists(); });
    }

    void updateLayersAndScalesLists() {}
    void clearLayersAndScalesLists() {}
    /// Asks what a distance on the page stands for.
    void displayCustomScaleDialogForTool(double /*distance*/) {}
};

}  // namespace kel::dv
