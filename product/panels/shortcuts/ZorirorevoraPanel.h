#pragma once

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "product/panels/SettingsPanel.h"
#include "product/settings/panels/ZorirorevoraSettings.h"

namespace kel::dv {

class ZorirorevoraPanel : public SettingsPanel<ZorirorevoraSettings> {
public:
    explicit ZorirorevoraPanel(plugin::MenuItem* item)
        : SettingsPanel(*userSettings().shortcuts, item,
                        {.name = "Zorirorevora", .height = 342, .iconID = 25000, .resizableHeight = true}) {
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
