#pragma once

#include "framework/ui/Panel.h"
#include "product/events/Events.h"
#include "product/forms/ShownRecord.h"
#include "product/panels/PanelMenuItem.h"
#include "product/settings/UserSettings.h"

#include <cstdint>
#include <string>

namespace kel::dv {

/// What sets the window of one panel apart. All are equally wide.
struct PanelWindow {
    /// The text keys of the panel's title and of its menu item begin with this name.
    const char* name;
    double height;
    /// This is the light icon. The identifiers of the rollover and the dark icon are 10 and 20 higher.
    std::int16_t iconID;
    bool resizableHeight = false;
};

/// Base of the product's panels and of its control bar: a window with a form and a menu item. It borrows the settings
/// that it edits: tools read them whether it is shown or not. The form is empty until `__populate` has added the rows,
/// so every call is safe from the start.
template <class Settings, class Window = plugin::Panel>
class SettingsPanel : public Window {
public:
    Settings* settings() const { return &settings_; }

    /// Called once, when the host has started.
    virtual void __populate() {}

    void show() override {
        Window::show();
        setHideMenuItem();
    }
    void hide() override {
        Window::hide();
        setShowMenuItem();
    }
    void setShowMenuItem() { menuItem_.offerToShow(); }
    void setHideMenuItem() { menuItem_.offerToHide(); }

    /// Shows the settings, the document and its selection anew. This changes none of them.
    virtual void syncWidgetsWithSettings() { form_.refresh(); }
    virtual void getControlBarWidgets(ControlBarWidgets& bar) { form_.getControlBarWidgets(bar); }

protected:
    SettingsPanel(Settings& settings, plugin::MenuItem* item, const PanelWindow& window)
        : SettingsPanel(settings, item, window.name, productText(std::string(window.name) + "PanelNameKey"),
                        plugin::Size(plugin::Panel::typicalWidth, window.height), false, window.resizableHeight,
                        window.iconID, static_cast<std::int16_t>(window.iconID + 10),
                        static_cast<std::int16_t>(window.iconID + 20)) {}

    /// The last arguments are those of the window.
    template <class... Arguments>
    SettingsPanel(Settings& settings, plugin::MenuItem* item, const char* name, const Arguments&... window)
        : Window(window...), settings_(settings), menuItem_(item, name, [this] { this->toggleVisibility(); }) {
        if constexpr (requires { this->setShowCallback(nullptr); })
            this->setShowCallback(utils::callback([] { events::panelsOutdated.announce(); }));
    }

    /// `setting(Settings::wallThicknessMember)`
    template <class Member>
    auto setting(Member member) {
        return shownSettings_.bind(member);
    }
    /// Makes the rows that are bound by `setting` show other settings. Values that the mask does not mark are shown as
    /// mixed.
    void showSettings(const Settings& other, const typename Settings::Mask* marked) {
        shownSettings_.show(form_, other, marked);
    }

    Form form_{*this};
    Subscriptions subscriptions_;

private:
    Settings& settings_;
    ShownRecord<Settings> shownSettings_{settings_};
    PanelMenuItem menuItem_;
};

}  // namespace kel::dv
