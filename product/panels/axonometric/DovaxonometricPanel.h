#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/DovaxonometricSettings.h"

namespace kel::dv {

class DovaxonometricPanel : public SettingsPanel<DovaxonometricSettings> {
public:
    DovaxonometricPanel() : SettingsPanel(*userSettings().axonometric) {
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
