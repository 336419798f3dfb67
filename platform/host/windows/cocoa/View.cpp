/*
 * Gives a plug-in's view its behaviour by forwarding to a shared host control, which holds the
 * frame, text, settings and handlers; the view itself keeps no copy. Most setters write a field
 * and mark the control in one step. The control points back to its view, and that is how walks
 * over controls, such as superview, return to views. Questions about the window go through the
 * control and have a harmless answer while it is in none.
 */
#include "platform/host/shell/Host.h"
#include "platform/host/windows/Desktop.h"
#include "platform/host/windows/TextLines.h"
#include "platform/host/windows/cocoa/CocoaControl.h"
#include "platform/macos/Services.h"

#include <algorithm>
#include <iterator>

namespace platform {

using host::asCocoa;
using host::desktop;

namespace {

// Member and Value are deduced separately, so the value need only be assignable to the field. The
// control is marked even when the value is the same as before.
template <class Member, class Value>
void change(host::Control& control, Member host::Control::*member, const Value& value) {
    control.*member = value;
    control.mark();
}

bool isEdited(const host::Control& control) { return control.takesText() && control.hasFocus(); }

}  // namespace

View::View(ViewKind kind, const CGRect& frame) : control_(std::make_shared<host::CocoaControl>(kind, frame, *this)) {
    ++macos::services().views;
}

View::~View() {
    // The control is shared and may outlive this view. With the pointer cleared, superview and
    // editedView answer null for it instead of a dangling address.
    asCocoa(*control_).view = nullptr;
    handlers() = {};
    control_->detach();
}

ViewHandlers& View::handlers() { return asCocoa(*control_).handlers; }

// The tree

CGRect View::frame() const { return control_->frame; }
void View::setFrame(const CGRect& frame) { change(*control_, &host::Control::frame, frame); }

void View::addSubview(View& subview) {
    // If this view already sits inside the subview, adding it would close a loop in the tree, so
    // the call is ignored.
    if (!control_->isInside(*subview.control_)) control_->add(*subview.control_);
}

void View::removeFromSuperview() {
    // The steps below use this copy, which keeps the control alive even if giving up the focus
    // leads to this view being destroyed.
    const auto control = control_;
    host::ControlWindow* window = control->window();
    // The focus is given up before detaching, while the window is still at hand; otherwise the
    // window could keep its focus on a control that has left it.
    if (window && window->focus() && window->focus()->isInside(*control)) window->setFocus(nullptr);
    control->detach();
}

View* View::superview() const { return control_->parent() ? asCocoa(*control_->parent()).view : nullptr; }

void View::setNeedsDisplay() { control_->mark(); }

bool View::display() {
    if (!windowVisible()) return false;
    control_->display();
    return true;
}

// The window

bool View::inWindow() const { return control_->window(); }
bool View::windowVisible() const { return inWindow() && control_->window()->visible(); }
// Without the first test, a view in no window would count as key whenever there is no key window,
// since both pointers would be null.
bool View::windowIsKey() const { return inWindow() && control_->window() == desktop().keyWindow; }
CGRect View::windowFrame() const { return inWindow() ? control_->window()->frame() : CGRect{}; }

void View::makeWindowKey() {
    if (windowVisible()) desktop().keyWindow = control_->window();
}

bool View::makeFirstResponder() { return inWindow() && control_->window()->setFocus(control_.get()); }

void View::clearFirstResponder() {
    // This clears the window's focus whichever control holds it, not just this view's.
    if (inWindow()) control_->window()->setFocus(nullptr);
}

bool View::isFirstResponder() const { return control_->hasFocus(); }

// The answer may be another view of the same window: it is the one that has the focus, provided
// that it takes text.
View* View::editedView() const {
    host::Control* focus = inWindow() ? control_->window()->focus() : nullptr;
    return focus && focus->takesText() ? asCocoa(*focus).view : nullptr;
}

// Settings

bool View::enabled() const { return control_->enabled; }
void View::setEnabled(bool enabled) { change(*control_, &host::Control::enabled, enabled); }
std::string View::toolTip() const { return host::toBytes(control_->tip); }
// Unlike the settings that go through change, a new tip does not mark the control.
void View::setToolTip(const std::string& tip) { control_->tip = host::toUnits(tip); }
std::string View::text() const { return host::toBytes(control_->text); }
void View::setText(const std::string& text) { control_->setText(host::toUnits(text)); }
SystemFont View::font() const { return control_->font; }
void View::setFont(const SystemFont& font) { change(*control_, &host::Control::font, font); }
void View::setAlignment(TextAlignment alignment) { change(*control_, &host::Control::alignment, alignment); }
void View::setTextColour(const SystemColour& colour) { change(*control_, &host::Control::textColour, colour); }
void View::setBackgroundColour(const SystemColour& colour) { change(*control_, &host::Control::background, colour); }
ImageRef View::image() const { return control_->image; }
void View::setImage(const ImageRef& image) { change(*control_, &host::Control::image, image); }

// Editing

void View::setEditable(bool editable) { control_->editable = editable; }
void View::setSelectable(bool selectable) { control_->selectable = selectable; }
// Counts UTF-16 units, not the bytes that text() returns: "é" is one unit but two bytes.
// Selections are checked against this count.
std::size_t View::textLength() const { return control_->text.size(); }

std::optional<TextSelection> View::selection() const {
    // No value means that the field is not being edited; a caret without selected text is still a
    // value.
    return isEdited(*control_) ? std::optional(control_->selection) : std::nullopt;
}

void View::setSelection(TextSelection range) {
    if (!isEdited(*control_)) return;
    // The first test keeps the subtraction from wrapping, and no sum of start and length is formed
    // that could overflow. With 10 units, start 8 and length 3 fail because 3 > 2, while start 10
    // and length 0 pass.
    if (range.start <= textLength() && range.length <= textLength() - range.start)
        change(*control_, &host::Control::selection, range);
    else
        host::Host::running().complain("The plug-in selected a range beyond the text of a field");
}

void View::replaceSelection(const std::string& text) {
    if (isEdited(*control_)) control_->replaceSelection(host::toUnits(text));
}

// Buttons, sliders and items

ButtonState View::state() const { return control_->state; }
void View::setState(ButtonState state) { change(*control_, &host::Control::state, state); }
bool View::sendAction() { return asCocoa(*control_).sendAction(); }

void View::setKeyEquivalent(const std::string& characters, std::uint32_t flags) {
    asCocoa(*control_).keyEquivalent = {characters, flags};
    control_->mark();
}

double View::value() const { return control_->value; }
void View::setValue(double value) { change(*control_, &host::Control::value, std::clamp(value, 0.0, 1.0)); }

void View::setItems(std::vector<ViewItem> items) {
    control_->items.assign(std::make_move_iterator(items.begin()), std::make_move_iterator(items.end()));
    // The old index belonged to the old list, so it is reset after the new items are in place. A
    // popup with items starts at 0; an empty popup or another kind gets -1.
    change(*control_, &host::Control::selected, control_->kind == ViewKind::popup && itemCount() > 0 ? 0 : -1);
}

std::size_t View::itemCount() const { return control_->items.size(); }
std::string View::itemTitle(std::size_t index) const { return index < itemCount() ? control_->items[index].title : ""; }
int View::selectedIndex() const { return control_->selected; }
void View::selectItem(int index) { asCocoa(*control_).select(index); }

}  // namespace platform
