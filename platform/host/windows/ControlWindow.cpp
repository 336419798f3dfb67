/*
 * Runs a window around one tree of controls: its visibility, size, focus and redrawing. From
 * construction until `close`, the desktop lists the window and the content control points back to
 * it, both by plain pointer. Methods that call the face hold a shared reference meanwhile, since
 * an event handler may give the window up. They therefore need a window that a shared pointer
 * already owns.
 */
#include "platform/host/windows/ControlWindow.h"

#include "platform/host/windows/Desktop.h"
#include "platform/interface/system/Application.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace platform::host {

namespace {

// A hidden control hides its whole subtree, while a container is left out but its children are
// kept. Parents come before their children, which gives the order from back to front.
void collect(const Control& parent, std::vector<std::shared_ptr<Control>>& controls) {
    for (Control* child : parent.children()) {
        if (child->hidden) continue;
        if (child->kind != ViewKind::container) controls.push_back(child->shared_from_this());
        collect(*child, controls);
    }
}

// The parent's frame is tested first, so a child cannot be hit where it sticks out of its parent.
// A box is passed over together with its children.
Control* hit(Control& control, CGPoint point) {
    if (control.hidden || control.kind == ViewKind::box || !contains(control.frameInWindow(), point)) return nullptr;
    for (auto child = control.children().rbegin(); child != control.children().rend(); ++child)
        if (Control* found = hit(**child, point)) return found;
    return &control;
}

double within(double value, double low, double high) { return std::max(low, std::min(value, high)); }

}  // namespace

// Equal limits mean that the window cannot be dragged until they are set apart. Members are
// initialised in the order of their declaration, so `minimum` reads the content before `content_`
// takes it over.
ControlWindow::ControlWindow(Kind kind, std::shared_ptr<Control> content, double titleBar)
    : kind(kind), titleBar(titleBar), minimum(content->frame.size), maximum(minimum), content_(std::move(content)) {
    content_->window_ = this;
    desktop().windows.push_back(this);
}

ControlWindow::~ControlWindow() { close(); }

// This may run twice, since the destructor calls it again. It must not call the face, whose part
// of the object is already gone by then.
void ControlWindow::close() {
    visible_ = false;
    runEnded = true;
    focus_ = nullptr;
    content_->window_ = nullptr;
    std::erase(desktop().windows, this);
    if (desktop().keyWindow == this) desktop().keyWindow = nullptr;
}

void ControlWindow::centreOnScreen() {
    const CGSize screen = mainScreenSize(), own = frame().size;
    origin = {std::floor((screen.width - own.width) / 2), std::floor((screen.height - own.height) / 2)};
}

void ControlWindow::show(bool wanted) {
    if (std::exchange(visible_, wanted) == wanted) return;
    if (!wanted && desktop().keyWindow == this) desktop().keyWindow = nullptr;
    const auto held = shared_from_this();
    visibilityChanged();
}

void ControlWindow::resize(CGSize wanted) {
    if (size().width == wanted.width && size().height == wanted.height) return;
    content_->frame.size = wanted;
    const auto held = shared_from_this();
    sizeChanged();
}

void ControlWindow::dragTo(CGSize wanted) {
    // A direction in which it cannot be dragged keeps the size that the plug-in gave it.
    const auto dragged = [](double now, double to, double low, double high) {
        // With limits of 200 and 400, a drag to 500 gives 400; with both at 200, the present size
        // stays.
        return low < high ? within(to, low, high) : now;
    };
    resize({dragged(size().width, wanted.width, minimum.width, maximum.width),
            dragged(size().height, wanted.height, minimum.height, maximum.height)});
}

std::vector<std::shared_ptr<Control>> ControlWindow::controls() const {
    std::vector<std::shared_ptr<Control>> all;
    collect(*content_, all);
    return all;
}

Control* ControlWindow::controlAt(CGPoint point) const { return hit(*content_, point); }

// The focus

void ControlWindow::resignFocus() {
    if (!focus_) return;
    // The focus is cleared before the event, so a handler that calls `setFocus` does not make this
    // control lose it a second time.
    const auto control = std::exchange(focus_, nullptr)->shared_from_this();
    control->mark();
    control->focusLost();
}

bool ControlWindow::setFocus(Control* wanted) {
    const auto held = shared_from_this();
    const auto control = wanted ? wanted->shared_from_this() : nullptr;
    // Refused requests count too, as do those for the control that already has the focus.
    ++focusMoves_;
    resignFocus();
    if (!control) return true;
    // The end of the edit may have handed the focus to yet another control.
    if (focus_ != wanted) resignFocus();
    // These checks follow the loss of the old focus, whose handler may have disabled, hidden or
    // removed the control. A refusal does not give the focus back.
    if (control->window() != this || !control->enabled || control->hidden) return false;
    if (control->takesText() && !control->editable && !control->selectable) return false;
    // If the handler has already given this control the focus, its selection and event are not
    // repeated.
    if (std::exchange(focus_, wanted) == wanted) return true;
    control->selection = {0, control->takesText() ? control->text.size() : 0};
    control->mark();
    control->focusGained();
    return true;
}

void ControlWindow::dropFocusInside(const Control& control) {
    if (focus_ && focus_->isInside(control)) focus_ = nullptr;
}

Control* ControlWindow::fieldAfter(const Control& current, bool backwards) const {
    auto all = controls();
    if (backwards) std::ranges::reverse(all);
    const auto here = std::ranges::find(all, &current, &std::shared_ptr<Control>::get);
    // The search starts behind the current control and ends with it: from B, the order A B C D
    // becomes C D A B. A lone field is thus its own successor.
    if (here != all.end()) std::rotate(all.begin(), here + 1, all.end());
    const auto next = std::ranges::find_if(
        all, [](const auto& control) { return control->takesText() && control->enabled && control->editable; });
    return next == all.end() ? nullptr : next->get();
}

void ControlWindow::display() {
    const auto held = shared_from_this();
    marked_ = false;
    // Drawing one control may take a later one out of the window, so that is checked at each turn.
    for (const auto& control : controls())
        if (control->marked() && control->drawnByPlugin() && control->window() == this) control->display();
}

}  // namespace platform::host
