#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/styles/MarkupStyle.h"

namespace kel::dv {

/// Base of the panels that show the style of new markup, or what the styles of the selected markup have in common.
template <class Settings, class Style>
class StylePanel : public SettingsPanel<Settings> {
public:
    using Mask = typename Style::Mask;

    /// The marked attributes, or all without a mask, go into the current style with `copy` and into the widgets with
    /// `refresh`. The other widgets then show that the selection is mixed.
    void updateFromStyle(const Style* style, const Mask* marked, bool copy, bool refresh) {
        if (!style) return;
        if (copy) marked ? plugin::copyMarked(*style, currentStyle(), *marked) : this->settings()->setStyle(style);
        if (refresh) shownStyle_.show(this->form_, *style, marked);
    }

    bool styledArtSelected() const { return styledArtSelected_; }
    void setStyledArtSelected(bool selected) { styledArtSelected_ = selected; }

protected:
    StylePanel(Settings& settings, plugin::MenuItem* item, const PanelWindow& window, MarkupFamily family)
        : SettingsPanel<Settings>(settings, item, window) {
        events::currentStyleChanged.subscribe(this->subscriptions_, [this, family](MarkupFamily changed) {
            if (changed == family) this->syncWidgetsWithSettings();
        });
        events::stylePanelWanted.subscribe(this->subscriptions_, [this, family](MarkupFamily wanted) {
            if (wanted == family) this->show();
        });
    }

    Style& currentStyle() const { return *this->settings()->style(); }

    /// `attribute(Style::witnessGapMember)`. An edit goes first to the selected markup, which takes that attribute and
    /// no other, and then to the current style.
    template <class Member>
    auto attribute(Member member) {
        auto edited = shownStyle_.bind(member);
        edited.set = [this](const typename Member::Value& value) {
            if (styledArtSelected_) {
                Style changed(currentStyle());
                Member::set(changed, value);
                Mask only;
                Member::flag(only) = true;
                updateSelected(changed, only);
            }
            Member::set(currentStyle(), value);
        };
        return edited;
    }
    /// Gives the marked attributes to the selected markup of the panel's family.
    virtual void updateSelected(const Style&, const Mask&) {}

private:
    ShownRecord<Style> shownStyle_{currentStyle()};
    bool styledArtSelected_ = false;
};

}  // namespace kel::dv
