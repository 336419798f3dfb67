#pragma once

#include "product/panels/SettingsPanel.h"
#include "product/panels/StyleEditor.h"
#include "product/panels/StyleRows.h"

#include <utility>

namespace kel::dv {

/// Base of the panels that show the style of new markup, or what the styles of the selected markup have in common.
template <class Settings, class Style>
class StylePanel : public SettingsPanel<Settings> {
public:
    using Mask = typename Style::Mask;

    /// Takes the marked attributes, or all when the mask is null. `copy` stores them in the current style, and
    /// `refresh` shows them in the widgets; the other widgets then show that the selection is mixed.
    void updateFromStyle(const Style* style, const Mask* marked, bool copy, bool refresh) {
        if (!style) return;
        if (copy) marked ? plugin::copyMarked(*style, currentStyle(), *marked) : this->settings()->setStyle(style);
        if (refresh) editor_.show(this->form_, *style, marked);
    }
    void updateFromSettings(const Settings* other, const Mask* marked, bool copy, bool refresh) {
        if (other) updateFromStyle(other->style(), marked, copy, refresh);
    }

    /// Takes back what is being typed.
    void revertTyping() { this->form_.revertTyping(); }

    bool styledArtSelected() const { return editor_.styledArtSelected(); }
    void setStyledArtSelected(bool selected) { editor_.setStyledArtSelected(selected); }

    void displayFormatDialog() { sharedRows_.displayFormatDialog(); }
    void getControlBarWidgets(ControlBarWidgets& bar) override { sharedRows_.getControlBarWidgets(bar); }

protected:
    StylePanel(Settings& settings, plugin::MenuItem* item, const PanelWindow& window, MarkupFamily family,
               typename StyleEditor<Style>::Push push)
        : SettingsPanel<Settings>(settings, item, window),
          sharedRows_(this->form_, family),
          editor_(currentStyle(), std::move(push)) {
        events::stylePanelWanted.subscribe(this->subscriptions_, [this, family](MarkupFamily wanted) {
            if (wanted == family) this->show();
        });
    }

    Style& currentStyle() const { return *this->settings()->style(); }

    /// `attribute(Style::witnessGapMember)`
    template <class Member>
    auto attribute(Member member) {
        return editor_.attribute(member);
    }

    void addTerminatorSection() {
        const auto of = [this](auto member) {
            return editor_.attribute(plugin::within(Style::terminatorMember, member));
        };
        sharedRows_.addTerminatorSection({.type = of(TerminatorStyle::termTypeMember),
                                          .weight = of(TerminatorStyle::weightMember),
                                          .length = of(TerminatorStyle::lengthMember),
                                          .angle = of(TerminatorStyle::angleMember)});
    }
    void addTextSection(double top) {
        sharedRows_.addTextSection(top, attribute(FontFaceMember()), attribute(FontSizeMember()));
    }

    StyleRows sharedRows_;

private:
    StyleEditor<Style> editor_;
};

}  // namespace kel::dv
