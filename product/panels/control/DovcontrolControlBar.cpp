/*
 * Fills one row with copies of the widgets that suit the current tool, and empties it when the
 * tool is deselected. repopulate() collects pairs of source and copy, first from the tool's panel
 * and then from the tracker, and layOut() places the copies and connects them. From then on values
 * travel both ways: using a copy writes to its source and fires it, while updateCopies() brings
 * the state of the sources into the copies. The pairs live in widgets_, which is replaced as a
 * whole.
 */
#include "product/panels/control/DovcontrolControlBar.h"

#include "framework/ui/entries/ComboBox.h"
#include "framework/ui/entries/PopupMenu.h"
#include "framework/ui/widgets/Checkbox.h"
#include "framework/ui/widgets/ColorWell.h"
#include "framework/ui/widgets/RadioButton.h"
#include "framework/ui/widgets/Slider.h"
#include "product/forms/ControlBarWidgets.h"
#include "product/forms/WidgetEvents.h"
#include "product/panels/Panels.h"
#include "product/panels/axonometric/DovaxonometricPanel.h"
#include "product/panels/dimensions/RadodedavuruzPanel.h"
#include "product/panels/labels/DovlabelsPanel.h"
#include "product/panels/tracker/DovtrackerPanel.h"
#include "product/panels/walls/DovwallsPanel.h"
#include "product/tools/base/ToolGroup.h"

#include <string>
#include <utility>
#include <vector>

namespace kel::dv {

using plugin::Widget;

namespace {

using Tracker = DovtrackerPanel;
using Line = void (Tracker::*)(ControlBarWidgets&) const;

constexpr Line x = &Tracker::getControlBarXWidgets, y = &Tracker::getControlBarYWidgets,
               width = &Tracker::getControlBarWWidgets, height = &Tracker::getControlBarHWidgets,
               angle = &Tracker::getControlBarAngleWidgets, length = &Tracker::getControlBarLWidgets,
               perimeter = &Tracker::getControlBarPWidgets, area = &Tracker::getControlBarAreaWidgets,
               scale = &Tracker::getControlBarScaleWidgets;

// The order of a list is the order in which repopulate() asks the tracker for the lines. An empty
// list also makes hasTrackableWidgets() false.
std::vector<Line> readoutsFor(ToolGroup group) {
    switch (group) {
        case ToolGroup::orthoDrawing:
        case ToolGroup::axoDrawing:
            return {x, y, width, height, angle, length, perimeter, area, scale};
        case ToolGroup::wall:
            return {x, y, angle, length, scale};
        case ToolGroup::editing:
        case ToolGroup::artGeneration:
            return {x, y, scale};
        default:
            return {};
    }
}

/// Returns the panel whose widgets these are, or null.
const plugin::HostWindow* getPanelWidgets(ToolGroup group, ControlBarWidgets& bar) {
    // A panel that does not exist adds no widgets and is returned as null.
    const auto from = [&bar](const auto& panel) -> const plugin::HostWindow* {
        if (panel) panel->getControlBarWidgets(bar);
        return panel.get();
    };
    if (group == ToolGroup::orthoDimension || group == ToolGroup::axoDimension) return from(panels().dimensions);
    if (group == ToolGroup::label) return from(panels().labels);
    if (group == ToolGroup::wall) return from(panels().walls);
    return group == ToolGroup::axoDrawing ? from(panels().axonometric) : nullptr;
}

template <class Kind>
Kind& as(auto& widget) {
    // The cast to a reference throws std::bad_cast when the kinds differ, so both widgets of a
    // pair must be of the same kind.
    return dynamic_cast<Kind&>(widget);
}

/// Markup that is selected may disagree, which popups show by a blank entry.
void copyChoice(const plugin::PopupMenu& from, plugin::PopupMenu& to) {
    if (from.currentID() == to.currentID()) return;
    // The blank entry is taken away before the new choice is made. It comes back if the ID cannot
    // be selected, so the popup does not go on showing its earlier choice.
    to.deselectUnknownEntry();
    if (!to.setCurrentID(from.currentID())) to.selectUnknownEntry();
}

/// For all kinds but those that show a text.
void copyValue(const Widget& from, Widget& to) {
    using namespace plugin;
    switch (from.type()) {
        case Widget::Type::popupMenu:
            return copyChoice(as<const PopupMenu>(from), as<PopupMenu>(to));
        case Widget::Type::colorWell:
            return as<ColorWell>(to).setCurrentColor(as<const ColorWell>(from).currentColor());
        case Widget::Type::slider:
            return as<Slider>(to).setValue(as<const Slider>(from).value());
        case Widget::Type::checkbox:
            return as<Checkbox>(to).setState(as<const Checkbox>(from).state());
        case Widget::Type::radioButton:
            return as<RadioButton>(to).setState(as<const RadioButton>(from).state());
        default:
            return;
    }
}

bool isTypedIn(const Widget& widget) {
    return widget.type() == Widget::Type::textField || widget.type() == Widget::Type::comboBox;
}

/// Passes each use of the copy on to the source.
void connect(ControlBarWidgets::Pair& pair) {
    // The handler holds a reference to the pair, not a copy. The pair must therefore stay at its
    // address for as long as the copy can report events.
    listen(*pair.copy, [&pair] {
        if (isTypedIn(*pair.copy)) {
            // Text that has not changed ends here, so that leaving a field without an edit does
            // not fire the source.
            if (pair.copy->text() == pair.source->text()) return;
            pair.source->setText(pair.copy->text());
        }
        // This does nothing for typed text, which has been passed on above. The source is fired
        // last, so its handlers find the new value.
        copyValue(*pair.copy, *pair.source);
        fire(*pair.source);
    });
}

}  // namespace

DovcontrolControlBar::DovcontrolControlBar(plugin::MenuItem* item)
    : SettingsPanel(*userSettings().controlBar, item, "Dovcontrol", plugin::Rect(200, 200, 1200, typicalHeight), 1200.0,
                    100000.0) {
    events::toolSelected.subscribe(subscriptions_, [this] { repopulate(); });
    events::toolDeselected.subscribe(subscriptions_, [this] { depopulate(); });
}

// The destructor is defined here because ControlBarWidgets must be a complete type where the
// unique_ptr deletes it.
DovcontrolControlBar::~DovcontrolControlBar() = default;

void DovcontrolControlBar::show() {
    SettingsPanel::show();
    settings()->setVisible(true);
}

void DovcontrolControlBar::hide() {
    SettingsPanel::hide();
    settings()->setVisible(false);
}

void DovcontrolControlBar::repopulate() {
    // The old copies go first, so that an unfinished edit still reaches the source it belongs to
    // before the pairs are replaced.
    depopulate();
    const ToolGroup group = currentToolGroup();
    widgets_ = std::make_unique<ControlBarWidgets>();
    source_ = getPanelWidgets(group, *widgets_);
    if (const DovtrackerPanel* tracker = panels().tracker.get())
        for (const Line line : readoutsFor(group)) (tracker->*line)(*widgets_);
    layOut();
    // The panel may have been out of sight so far.
    if (source_ && !source_->visible()) events::panelsOutdated.announce();
}

void DovcontrolControlBar::depopulate() {
    // What has been typed into the bar still counts.
    endEditing();
    // source_ keeps its old value, which copiesFrom() disregards while widgets_ is null.
    widgets_.reset();
}

void DovcontrolControlBar::layOut() {
    constexpr double margin = 6, top = 9, gap = 4, colorWellLift = 4, colorWellGap = 20;
    double left = margin;
    for (ControlBarWidgets::Pair& pair : widgets_->pairs()) {
        const auto& copy = pair.copy;
        const bool isColorWell = copy->type() == Widget::Type::colorWell;
        copy->move({left, isColorWell ? top - colorWellLift : top});
        addWidget(copy.get());
        connect(pair);
        // A plain copy 50 wide at 6 puts the next one at 60, which is 6 + 50 + 4. After a colour
        // well of that width the next one starts at 80, and the well itself sits at 5 instead of
        // 9.
        left += copy->frame().size.width + gap + (isColorWell ? colorWellGap : 0);
    }
}

// This goes by the tool group alone, not by what the bar holds at the moment.
bool DovcontrolControlBar::hasTrackableWidgets() const { return !readoutsFor(currentToolGroup()).empty(); }

void DovcontrolControlBar::updateCopies() {
    if (!widgets_) return;
    for (const auto& [source, copy] : widgets_->pairs()) {
        // Labels count as text here, since copyValue() has no case for them and would leave them
        // unchanged.
        if (isTypedIn(*copy) || copy->type() == Widget::Type::label)
            copy->refreshText(source->text());
        else
            copyValue(*source, *copy);
    }
}

}  // namespace kel::dv
