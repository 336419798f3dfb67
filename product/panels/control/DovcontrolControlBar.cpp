#include "product/panels/control/DovcontrolControlBar.h"

#include "foundation/containers/Finally.h"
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

void getPanelWidgets(ToolGroup group, ControlBarWidgets& bar) {
    const auto from = [&bar](const auto& panel) {
        if (panel) panel->getControlBarWidgets(bar);
    };
    if (group == ToolGroup::orthoDimension || group == ToolGroup::axoDimension) from(panels().dimensions);
    if (group == ToolGroup::label) from(panels().labels);
    if (group == ToolGroup::wall) from(panels().walls);
    if (group == ToolGroup::axoDrawing) from(panels().axonometric);
}

template <class Kind>
Kind& as(Widget& widget) {
    return dynamic_cast<Kind&>(widget);
}

/// For all kinds but those that are typed in.
void copyValue(Widget& from, Widget& to) {
    using namespace plugin;
    switch (from.type()) {
        case Widget::Type::popupMenu:
            return void(as<PopupMenu>(to).setCurrentID(as<PopupMenu>(from).currentID()));
        case Widget::Type::colorWell:
            return as<ColorWell>(to).setCurrentColor(as<ColorWell>(from).currentColor());
        case Widget::Type::slider:
            return as<Slider>(to).setValue(as<Slider>(from).value());
        case Widget::Type::checkbox:
            return as<Checkbox>(to).setState(as<Checkbox>(from).state());
        case Widget::Type::radioButton:
            return as<RadioButton>(to).setState(as<RadioButton>(from).state());
        default:
            return;
    }
}

}  // namespace

DovcontrolControlBar::DovcontrolControlBar(plugin::MenuItem* item)
    : SettingsPanel(*userSettings().controlBar, item, "Dovcontrol", plugin::Rect(200, 200, 1200, typicalHeight), 1200.0,
                    100000.0) {
    events::toolSelected.subscribe(subscriptions_, [this] { repopulate(); });
    events::toolDeselected.subscribe(subscriptions_, [this] { depopulate(); });
}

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
    if (busy_) return;
    depopulate();
    const ToolGroup group = currentToolGroup();
    widgets_ = std::make_unique<ControlBarWidgets>();
    getPanelWidgets(group, *widgets_);
    firstReadout_ = widgets_->pairs().size();
    if (const DovtrackerPanel* tracker = panels().tracker.get())
        for (const Line line : readoutsFor(group)) (tracker->*line)(*widgets_);
    layOut();
}

void DovcontrolControlBar::depopulate() {
    // What has been typed into the bar still counts.
    endEditing();
    widgets_.reset();
}

void DovcontrolControlBar::layOut() {
    constexpr double margin = 6, top = 9, gap = 4, colorWellLift = 4, colorWellGap = 20;
    double left = margin;
    for (const auto& [source, copy] : widgets_->pairs()) {
        const bool isColorWell = copy->type() == Widget::Type::colorWell;
        copy->move({left, isColorWell ? top - colorWellLift : top});
        addWidget(copy.get());
        connect(*source, *copy);
        left += copy->frame().size.width + gap + (isColorWell ? colorWellGap : 0);
    }
}

void DovcontrolControlBar::connect(Widget& source, Widget& copy) {
    const bool isTypedIn = copy.type() == Widget::Type::textField || copy.type() == Widget::Type::comboBox;
    listen(copy, [this, &source, &copy, isTypedIn, known = std::make_shared<std::string>(copy.text())] {
        if (isTypedIn) {
            // A text that was not edited may be in units that no longer hold.
            if (std::exchange(*known, copy.text()) == copy.text()) return;
            source.setText(copy.text());
        }
        // The panel's callback asks for a new bar, which would take the copy away in the middle of its event.
        const utils::Finally done([this, wasBusy = std::exchange(busy_, true)] { busy_ = wasBusy; });
        copyValue(copy, source);
        fire(source);
    });
}

bool DovcontrolControlBar::hasTrackableWidgets() const { return !readoutsFor(currentToolGroup()).empty(); }

void DovcontrolControlBar::updateTrackerWidgets() {
    if (!widgets_) return;
    const auto& pairs = widgets_->pairs();
    for (std::size_t i = firstReadout_; i < pairs.size(); ++i)
        if (const std::string text = pairs[i].source->text(); text != pairs[i].copy->text())
            pairs[i].copy->setText(text);
}

}  // namespace kel::dv
