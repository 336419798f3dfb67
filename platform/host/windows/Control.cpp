/*
 * Keeps the state of a control, its place in the tree and the edits that a user makes to it.
 * `insertionFor` turns a key into the units to insert, and `type` puts them in place of the
 * selection. Changes made through these methods end in `mark`, which flags both the control and
 * its window; `display` clears the control's flag and records its drawing steps anew. Only the
 * root of a tree knows the window, so the others reach it by climbing their parents.
 */
#include "platform/host/windows/Control.h"

#include "platform/host/windows/ControlWindow.h"
#include "platform/host/windows/StandardLook.h"
#include "platform/host/windows/TextLines.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace platform::host {

namespace {

constexpr double rowHeight = 17;

}  // namespace

Control::Control(ViewKind kind, const CGRect& frame) : kind(kind), frame(frame) {}

// Parent and children hold each other by plain pointers, so both directions are cut here. The
// children are not destroyed; each becomes the root of its own tree.
Control::~Control() {
    detach();
    for (Control* child : children_) child->parent_ = nullptr;
}

bool Control::takesText() const {
    return kind == ViewKind::textField || kind == ViewKind::textView || kind == ViewKind::comboBox;
}

bool Control::hasItems() const {
    return kind == ViewKind::popup || kind == ViewKind::comboBox || kind == ViewKind::list;
}

bool Control::tracksMouse() const {
    using enum ViewKind;
    return kind == button || kind == checkbox || kind == radioButton || kind == colourWell || kind == slider ||
           kind == popup || kind == list;
}

// The tree

void Control::add(Control& child) {
    // A child that is already here only moves to the front. Detaching it would drop a focus inside
    // it.
    if (child.parent_ == this)
        std::erase(children_, &child);
    else
        child.detach();
    child.parent_ = this;
    children_.push_back(&child);
    child.mark();
}

void Control::detach() {
    if (!parent_) return;
    // This must come before the parent is cleared, since `window` climbs through it.
    if (ControlWindow* around = window()) around->dropFocusInside(*this);
    std::erase(std::exchange(parent_, nullptr)->children_, this);
}

bool Control::isInside(const Control& ancestor) const {
    return this == &ancestor || (parent_ && parent_->isInside(ancestor));
}

ControlWindow* Control::window() const { return parent_ ? parent_->window() : window_; }

CGRect Control::frameInWindow() const { return parent_ ? moved(frame, parent_->frameInWindow().origin) : bounds(); }

bool Control::hasFocus() const {
    const ControlWindow* around = window();
    return around && around->focus() == this;
}

// What the user changes

void Control::setText(std::u16string wanted) {
    if (text == wanted) return;
    // An empty text counts as wholly selected, so a field that was empty has its new text
    // selected.
    const bool allSelected = selection.start == 0 && selection.length == text.size();
    text = std::move(wanted);
    selection = allSelected ? TextSelection{0, text.size()} : TextSelection{text.size(), 0};
    mark();
}

// The insertion stays selected until `type` collapses the selection. The selection must start
// within the text, or `replace` throws.
void Control::replaceSelection(std::u16string_view insertion) {
    text.replace(selection.start, selection.length, insertion);
    selection.length = insertion.size();
    mark();
}

std::optional<std::u16string> Control::insertionFor(const KeyEvent& key) const {
    if (!takesText() || !editable || key.characters.empty() || key.flags & kCommandFlag) return std::nullopt;
    const char first = key.characters.front();
    if (first == '\x7F' || first == '\b') return u"";
    if (kind == ViewKind::textView && (first == '\r' || first == '\n' || first == '\x03')) return u"\n";
    if (kind == ViewKind::textView && first == '\t') return u"\t";
    // The cast keeps bytes above 0x7F, which are negative where char is signed, from passing for
    // control characters.
    if (static_cast<unsigned char>(first) < ' ') return std::nullopt;
    return toUnits(key.characters);
}

bool Control::type(std::u16string_view insertion) {
    if (insertion.empty() && selection.length == 0) {
        if (selection.start == 0) return false;
        // A surrogate pair is deleted whole: with the caret at 5 and a pair in units 3 and 4, the
        // selection becomes start 3, length 2.
        const bool pair = selection.start > 1 && characterAt(text, selection.start - 2).units == 2;
        selection.length = pair ? 2 : 1;
        selection.start -= selection.length;
    }
    // The selected units are about to go, so 10 units with 3 selected and 5 to insert count as 12.
    // An insertion that is too long is refused whole, not cut.
    if (!insertion.empty() && text.size() - selection.length + insertion.size() > maximumLength) return false;
    replaceSelection(insertion);
    selection = {selection.start + insertion.size(), 0};
    return true;
}

bool Control::slideTo(double x) {
    const double wanted = frame.size.width > 0 ? std::clamp(x / frame.size.width, 0.0, 1.0) : 0;
    mark();
    return std::exchange(value, wanted) != wanted;
}

void Control::switchState() {
    if (kind == ViewKind::radioButton) state = ButtonState::on;
    if (kind == ViewKind::checkbox) state = state == ButtonState::on ? ButtonState::off : ButtonState::on;
    mark();
}

CGRect Control::rowFrame(std::size_t row) const {
    return {{1, 1 + rowHeight * double(row)}, {frame.size.width - 2, rowHeight}};
}

int Control::rowAt(CGPoint point) const {
    // A point above the first row counts as row 0, and a y of 40 gives floor(39 / 17) = 2. The row
    // is compared as a double before it is narrowed to int.
    const double row = std::floor(std::max(point.y - 1, 0.0) / rowHeight);
    return row < double(items.size()) ? int(row) : -1;
}

// Drawing

void Control::mark() {
    marked_ = true;
    if (ControlWindow* around = window()) around->markContent();
}

void Control::display() {
    const auto held = shared_from_this();
    // Clearing the flag before drawing lets a mark that is set during `draw` survive.
    marked_ = false;
    DisplayList list{this};
    draw(list);
    drawing_ = std::move(list.steps);
}

void Control::draw(DisplayList& list) { addStandardLook(*this, list); }

}  // namespace platform::host
