#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/styles/MarkupStyle.h"

namespace kel::dv {

/// Base of the panels that show the style of new markup, or what the styles of the selected markup have in common.
template <class Settings, class Style>
class StylePanel : public SettingsPanel<Settings> {
public:
    /// The marked attributes, or all without a mask, are taken into the settings when `copy` is set.
    void updateFromStyle(const Style* style, const typename Style::Mask* marked, bool copy, bool /*refresh*/) {
        if (!style || !copy) return;
        Style* current = this->settings()->style();
        marked ? plugin::copyMarked(*style, *current, *marked) : this->settings()->setStyle(style);
    }

    bool styledArtSelected() const { return styledArtSelected_; }
    void setStyledArtSelected(bool selected) { styledArtSelected_ = selected; }
    void resetToPanelUnits() {}

protected:
    StylePanel(Settings& settings, MarkupFamily family) : SettingsPanel<Settings>(settings) {
        events::currentStyleChanged.subscribe(this->subscriptions_, [this, family](MarkupFamily changed) {
            if (changed == family) this->syncWidgetsWithSettings();
        });
        events::stylePanelWanted.subscribe(this->subscriptions_, [this, family](MarkupFamily wanted) {
            if (wanted == family) this->show();
        });
    }

private:
    bool styledArtSelected_ = false;
};

}  // namespace kel::dv
