#pragma once

#include "product/app/Languages.h"
#include "product/markup/styles/MarkupStyle.h"
#include "product/panels/SettingsPanel.h"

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
    /// New settings start with inches and a text for custom formats.
    StylePanel(const std::string& name, const char* customTextKey) : SettingsPanel<Settings>(name, "8.0.0") {
        if (!this->isFirstRun()) return;
        this->settings()->style()->setUnits(UnitsStyle::inches().get());
        this->settings()->style()->setCustomText(productText(customTextKey));
    }

private:
    bool styledArtSelected_ = false;
};

}  // namespace kel::dv
