#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovaxonometricSettings.h"

namespace kel::dv {

class DovaxonometricPanel : public SettingsPanel<DovaxonometricSettings> {
public:
    explicit DovaxonometricPanel(plugin::MenuItem* item)
        : SettingsPanel(*userSettings().axonometric, item,
                        {.name = "Dovaxonometric", .height = 283, .iconID = 20000, .resizableHeight = true}) {
        events::documentOpened.subscribe(subscriptions_, [this] {
            redrawPanelProxyCube();
            updateViewsList();
        });
        events::documentClosed.subscribe(subscriptions_, [this] { clearViewsList(); });
        events::documentChanged.subscribe(subscriptions_, [this] { updateViewsList(); });
    }

    void redrawPanelProxyCube() {}
    void updateViewsList() {}
    void clearViewsList() {}
};

}  // namespace kel::dv
