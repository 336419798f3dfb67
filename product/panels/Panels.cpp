/*
 * Owns the panels and handles them as a group, from creation through refreshing and showing to
 * destruction. `forEach` passes over panels that do not exist, so the group calls are harmless
 * before `create` and after `destroy`. `create` also subscribes to two events, and both lead to
 * `showAnew`, which brings the panels up to date.
 */
#include "product/panels/Panels.h"

#include "product/panels/axonometric/DovaxonometricPanel.h"
#include "product/panels/control/DovcontrolControlBar.h"
#include "product/panels/dimensions/RadodedavuruzPanel.h"
#include "product/panels/guides/DovguidesPanel.h"
#include "product/panels/labels/DovlabelsPanel.h"
#include "product/panels/repeat/DovrepeatPanel.h"
#include "product/panels/scale/DovscalePanel.h"
#include "product/panels/shortcuts/ZorirorevoraPanel.h"
#include "product/panels/tracker/DovtrackerPanel.h"
#include "product/panels/units/DovunitsPanel.h"
#include "product/panels/walls/DovwallsPanel.h"

namespace kel::dv {

namespace {

/// In the order of the window menu, which begins with the control bar.
void forEach(auto& all, const auto& action) {
    // The fold over the comma visits the panels in the order of the arguments. Actions get the
    // owning pointer itself, which lets `destroy` reset it.
    const auto visit = [&](auto&... panel) { ((panel ? action(panel) : void()), ...); };
    visit(all.controlBar, all.axonometric, all.dimensions, all.guides, all.labels, all.repeat, all.scale, all.shortcuts,
          all.tracker, all.units, all.walls);
}

}  // namespace

Panels& panels() {
    static Panels all;
    return all;
}

// Both are defined here because `unique_ptr` needs the complete panel classes to delete them, and
// the includes above provide these.
Panels::Panels() = default;
Panels::~Panels() = default;

void Panels::create(const std::function<plugin::MenuItem*(const std::string&)>& menuItem) {
    const auto make = [&]<class Kind>(std::unique_ptr<Kind>& panel, const char* name) {
        panel = std::make_unique<Kind>(menuItem(name));
    };
    make(units, "Dovunits");
    make(axonometric, "Dovaxonometric");
    make(dimensions, "Radodedavuruz");
    make(guides, "Dovguides");
    make(labels, "Dovlabels");
    make(repeat, "Dovrepeat");
    make(scale, "Dovscale");
    make(shortcuts, "Zorirorevora");
    make(tracker, "Dovtracker");
    make(walls, "Dovwalls");
    make(controlBar, "Dovcontrol");
    events::selectionChanged.subscribe(subscriptions_, [this] { showAnew(SelectedStyles::Cause::selection); });
    events::panelsOutdated.subscribe(subscriptions_, [this] { showAnew(SelectedStyles::Cause::other); });
}

bool Panels::isSeen(const plugin::HostWindow& panel) const {
    // A hidden panel still needs fresh widgets while the control bar shows copies of them.
    return panel.visible() || (controlBar && controlBar->copiesFrom(panel));
}

void Panels::showAnew(SelectedStyles::Cause cause) {
    selectedStyles_.show(cause);
    forEach(*this, [this](auto& panel) {
        // The panels for styles have just shown those of the selection.
        if constexpr (!requires { panel->styledArtSelected(); })
            if (isSeen(*panel)) panel->syncWidgetsWithSettings();
    });
    // The control bar, the box beside the cursor and the repeat panel need what the tracker has read.
    if (tracker) tracker->updateGeometryFromSelection();
    // This comes last, so that the copies are updated after the panels and the tracker.
    if (controlBar) controlBar->updateCopies();
}

void Panels::populate() {
    forEach(*this, [](auto& panel) { panel->__populate(); });
}

void Panels::destroy() {
    // Ending the subscriptions first keeps an event from reaching `showAnew` while the panels go
    // away.
    subscriptions_.clear();
    forEach(*this, [](auto& panel) { panel.reset(); });
}

bool Panels::anyVisible() const {
    bool any = false;
    forEach(*this, [&](auto& panel) { any = any || panel->visible(); });
    return any;
}

bool Panels::allVisible() const {
    // Without panels the loop visits nothing and would leave a plain true standing, so the start
    // value makes the answer false before `create`.
    bool all = controlBar != nullptr;
    forEach(*this, [&](auto& panel) { all = all && panel->visible(); });
    return all;
}

void Panels::setAllVisible(bool visible) {
    forEach(*this, [visible](auto& panel) { panel->setVisible(visible); });
}

void Panels::updateMenuItems() {
    // The text names what a click will do, so a visible panel offers to hide.
    forEach(*this, [](auto& panel) { panel->visible() ? panel->setHideMenuItem() : panel->setShowMenuItem(); });
}

}  // namespace kel::dv
