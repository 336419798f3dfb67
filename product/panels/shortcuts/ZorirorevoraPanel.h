#pragma once

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/ZorirorevoraSettings.h"

namespace kel::dv {

class ZorirorevoraPanel : public SettingsPanel<ZorirorevoraSettings> {
public:
    ZorirorevoraPanel() : SettingsPanel(*userSettings().shortcuts) {
        events::selectionChanged.subscribe(subscriptions_,
                                           [this] { setAutoDimSelectionButtonState(anythingSelected()); });
    }

    void setAutoDimSelectionButtonState(bool /*enabled*/) const {}

private:
    static bool anythingSelected() {
        const plugin::CurrentDocument& document = *plugin::currentDocument();
        for (int i = 0; i < document.layerCount(); ++i)
            if (const auto layer = document.layerAtIndex(i); layer && layer->hasSelectedArt()) return true;
        return false;
    }
};

}  // namespace kel::dv
