/*
 * Builds the tracker panel and its flyout menu, sets up what triggers a new reading of the
 * selection, and carries settings to the widgets and back. Tool events, flyout switches and
 * changed settings go through updateGeometryFromSelection(), which only starts a timer, so a burst
 * of them costs one reading. Read-out events bring their own art or finished values and are shown
 * at once. The sections are null until __populate() has run, so code that other parts may call
 * earlier tests them first.
 */
#include "product/panels/tracker/DovtrackerPanel.h"

#include "framework/plugin/BasePlugin.h"
#include "framework/plugin/SystemServices.h"
#include "framework/plugin/registrations/Timer.h"
#include "framework/ui/entries/PopupMenu.h"
#include "product/panels/Panels.h"
#include "product/panels/repeat/DovrepeatPanel.h"
#include "product/panels/tracker/Sections.h"

#include <utility>

namespace kel::dv {

namespace {

using Settings = DovtrackerSettings;

constexpr Place showInfo{"Dovtracker_ShowInfoCheckboxStrKey", {36, 196, 202}};

/// An entry of the flyout menu that switches a setting on and off.
struct FlyoutSwitch {
    const char *entryID, *textKey;
    bool (Settings::*get)() const;
    bool (Settings::*set)(bool);
};

constexpr FlyoutSwitch acres{"DovtrackerUseAcres", "Dovtracker_FlyoutAreaInAcresStrKey", &Settings::displayAcres,
                             &Settings::setDisplayAcres};
constexpr FlyoutSwitch decimalFeet{"DovtrackerShowFeetAreaDecimal", "Dovtracker_FlyoutFeetAreaAsDecimalStrKey",
                                   &Settings::displayFeetAreaDecimal, &Settings::setDisplayFeetAreaDecimal};
constexpr FlyoutSwitch retainValues{"DovtrackerTransformFldsKeepValue", "Dovtracker_TransformFieldsKeepValueStrKey",
                                    &Settings::transformFieldsKeepValue, &Settings::setTransformFieldsKeepValue};
// This is the order in the menu. Entries are told apart by their address, so the array must point
// at the named constants and not at copies of them.
constexpr const FlyoutSwitch* flyoutSwitches[] = {&acres, &decimalFeet, &retainValues};

}  // namespace

DovtrackerPanel::DovtrackerPanel(plugin::MenuItem* item)
    : SettingsPanel(*userSettings().tracker, item, {.name = "Dovtracker", .height = 508, .iconID = 26000}) {
    // Called while the timer is idle, this reads at once; called while it runs, it counts as one
    // of the ticks being waited for.
    const auto readSelection = [this] { __updateGeometryFromSelection(); };
    timer_ = plugin::addTimer("KELDVDovtrackerUpdateTimer", 0.02, false, utils::callback(readSelection));
    setShowCallback(utils::callback([readSelection] {
        readSelection();
        events::panelsOutdated.announce();
    }));
    originTimer_ =
        plugin::addTimer("KELDVDovtrackerOriginTimer", 0.2, true, utils::callback([this] { followOrigin(); }));

    for (auto* event : {&events::toolDeselected, &events::toolSuspended})
        event->subscribe(subscriptions_, [this] { updateGeometryFromSelection(); });
    // Values that come ready are shown as they are, at the point `to`; otherwise the art is
    // measured first, and `from` and `to` give the angle.
    events::readout.subscribe(subscriptions_, [this](const Readout& shown) {
        if (shown.values) return updateGeometry(shown.options, shown.to, *shown.values);
        updateGeometry(shown.options, shown.from, shown.to, shown.art);
    });
}

DovtrackerPanel::~DovtrackerPanel() {
    // The host may still report on the window while it goes, and the timers outlive the panel.
    setShowCallback(nullptr);
    // Both callbacks capture `this`, so a tick after this point would reach a destroyed panel.
    for (plugin::Timer* timer : {timer_, originTimer_}) {
        timer->deactivate();
        timer->setCallback(nullptr);
    }
}

void DovtrackerPanel::__populate() {
    addFlyout();
    geometry_.populate(form_);
    form_.check(showInfo, setting(Settings::showCursorInfoMember));
    const auto pinChosen = [this] { __updateGeometryFromSelection(); };
    // Zeroes the typed offsets, and those of the repeat panel, unless the flyout switch asks to
    // keep them.
    const auto moved = [this] {
        if (!settings()->transformFieldsKeepValue()) clearTransform();
    };
    // This comes last: from here on the sections exist, and readings that returned early before
    // now take effect.
    sections_.reset(new Sections{
        {form_, setting(Settings::constrainProportionsMember), pinChosen}, AreaSection(form_), {form_, moved}});
}

void DovtrackerPanel::addFlyout() {
    plugin::Entries entries;
    const auto add = [&entries](const char* entryID, const std::string& text) {
        entries.push_back(std::make_unique<plugin::EntryData<void*>>(entryID, text, nullptr));
    };
    for (const FlyoutSwitch* entry : flyoutSwitches) {
        // The divider sets off the switch about typed values from the two that decide how areas
        // are written.
        if (entry == &retainValues) add("DovtrackerFlyoutDivider1", "-");
        add(entry->entryID, productText(entry->textKey));
    }
    setFlyoutMenu(plugin::PopupMenu::FlyoutMenu(std::move(entries)));
    setFlyoutCallback(utils::callback([this] { __flyoutChanged(); }));
    for (const FlyoutSwitch* entry : flyoutSwitches) checkFlyoutEntry(entry->entryID, (settings()->*entry->get)());
}

void DovtrackerPanel::__flyoutChanged() {
    for (const FlyoutSwitch* entry : flyoutSwitches) {
        if (flyoutMenu()->currentID() != entry->entryID) continue;
        // The menu reports only which entry was chosen, so the new state is the opposite of the
        // stored one.
        const bool on = !(settings()->*entry->get)();
        (settings()->*entry->set)(on);
        checkFlyoutEntry(entry->entryID, on);
        // Keeping typed values changes no shown number, so only the area switches need a new
        // reading.
        if (entry != &retainValues) updateGeometryFromSelection();
    }
}

void DovtrackerPanel::updateFromSettings(const Settings* other, const DovtrackerSettingsMap* marked, bool copy,
                                         bool refresh) {
    if (!other) return;
    const bool pinMarked = !marked || marked->moveType, acresMarked = !marked || marked->displayAcres;
    if (copy) {
        if (pinMarked) settings()->setMoveType(other->moveType());
        if (!marked || marked->constrainProportions) settings()->setConstrainProportions(other->constrainProportions());
        if (acresMarked) settings()->setDisplayAcres(other->displayAcres());
        if (!marked || marked->showCursorInfo) settings()->setShowCursorInfo(other->showCursorInfo());
    }
    if (!refresh || !sections_) return;
    showSettings(*other, marked);
    // An unmarked pin point leaves no icon marked. With a mask that marks only acres, a refresh
    // updates the acres entry and clears the pin point icons.
    pinMarked ? sections_->transform.showPinPoint(other->moveType()) : resetPinPointIcons();
    if (acresMarked) checkFlyoutEntry(acres.entryID, other->displayAcres());
}

void DovtrackerPanel::resetPinPointIcons() {
    if (sections_) sections_->transform.showPinPoint(std::nullopt);
}

// The panel passes its own settings with `copy` off, so nothing is stored. Texts already shown are
// rewritten in the new units at once; the reading that follows waits for the timer.
void DovtrackerPanel::syncWidgetsWithSettings() {
    if (!sections_) return;
    updateFromSettings(settings(), nullptr, false, true);
    geometry_.resetToPanelUnits();
    sections_->area.resetToPanelUnits();
    updateGeometryFromSelection();
}

// Also works before the panel is populated, when only the repeat panel can be cleared.
void DovtrackerPanel::clearTransform() {
    if (sections_) {
        sections_->move.clear();
        sections_->move.setEnabled(true, true);
    }
    if (panels().repeat) panels().repeat->clearWidgets();
}

// Buttons need both the fields and the actions: with `actions` false, values can still be typed
// but not applied. The area section needs an outline as well. Callers must have made sure that the
// sections exist.
void DovtrackerPanel::offer(const Offer& open) {
    const bool buttons = open.fields && open.actions;
    sections_->transform.setEnabled(open.fields, buttons);
    sections_->area.setEnabled(open.fields && open.area, buttons && open.area);
    sections_->move.setEnabled(open.fields, buttons);
    if (DovrepeatPanel* repeat = panels().repeat.get()) {
        repeat->setWidgetsEnabled(open.fields);
        repeat->setButtonsEnabled(buttons);
    }
}

}  // namespace kel::dv
