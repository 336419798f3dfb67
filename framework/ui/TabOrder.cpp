#include "framework/ui/TabOrder.h"

#include "framework/ui/Widget.h"

namespace kel::plugin {

namespace {

template <class Iterator>
void focusAfter(const Widget* current, Iterator begin, Iterator end) {
    const auto isEnabled = [](const Widget* widget) { return widget->enabled(); };
    auto next = std::find(begin, end, current);
    if (next != end) next = std::find_if(++next, end, isEnabled);
    if (next == end) next = std::find_if(begin, end, isEnabled);
    if (next == end) return;
    // Taking the focus is silent, so a lone field has to end its edit first. That may take it off the list.
    const EventScope event;
    Widget* target = *next;
    if (target == current && target->hasFocus()) target->blur();
    target->focus();
}

}  // namespace

TabOrder::~TabOrder() {
    for (Widget* widget : widgets_) widget->tabOrder_ = nullptr;
}

void TabOrder::pushBack(Widget* widget) { insert(widgets_.end(), widget); }
void TabOrder::pushFront(Widget* widget) { insert(widgets_.begin(), widget); }

void TabOrder::insert(WidgetList::iterator place, Widget* widget) {
    if (!widget || hasWidget(widget)) return;
    if (widget->tabOrder_) widget->tabOrder_->remove(widget);
    widgets_.insert(place, widget);
    widget->tabOrder_ = this;
}

void TabOrder::remove(Widget* widget) {
    if (!hasWidget(widget)) return;
    widgets_.remove(widget);
    widget->tabOrder_ = nullptr;
}

bool TabOrder::hasWidget(const Widget* widget) const { return widget && widget->tabOrder_ == this; }

Widget* TabOrder::popFront() {
    Widget* first = front();
    remove(first);
    return first;
}

Widget* TabOrder::popBack() {
    Widget* last = back();
    remove(last);
    return last;
}

void TabOrder::focusNext(const Widget* current) const { focusAfter(current, widgets_.begin(), widgets_.end()); }
void TabOrder::focusPrevious(const Widget* current) const { focusAfter(current, widgets_.rbegin(), widgets_.rend()); }

}  // namespace kel::plugin
