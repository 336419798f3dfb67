#pragma once

#include "framework/ui/Window.h"

namespace kel::plugin {

/// The order in which Tab visits widgets. A widget is in one at most.
class TabOrder {
public:
    TabOrder() = default;
    ~TabOrder();
    TabOrder(const TabOrder&) = delete;
    TabOrder& operator=(const TabOrder&) = delete;

    // A widget that is listed already keeps its place.
    void pushBack(Widget*);
    void pushFront(Widget*);
    void remove(Widget*);
    bool hasWidget(const Widget*) const;
    const WidgetList& widgets() const { return widgets_; }

    // Returns null when the order is empty.
    Widget* front() const { return widgets_.empty() ? nullptr : widgets_.front(); }
    Widget* back() const { return widgets_.empty() ? nullptr : widgets_.back(); }
    Widget* popFront();
    Widget* popBack();

    // These skip disabled widgets and wrap around, possibly to the same widget.
    void focusNext(const Widget* current) const;
    void focusPrevious(const Widget* current) const;

private:
    void insert(WidgetList::iterator place, Widget*);

    WidgetList widgets_;
};

}  // namespace kel::plugin
