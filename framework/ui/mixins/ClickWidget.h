#pragma once

#include "framework/ui/Handler.h"

namespace kel::plugin {

class Widget;

/// A widget that can be clicked.
class ClickWidget {
public:
    virtual ~ClickWidget() = default;

    /// Runs the callback, unless the widget is disabled or its callback is running.
    virtual void click();
    utils::Callback* clickCallback() const { return clicked_.get(); }
    void setClickCallback(CallbackPtr callback) { clicked_.set(std::move(callback)); }

    /// A callback that several widgets share learns here which of them it runs for. Returns null once that widget is
    /// destroyed.
    static Widget* lastClickedWidget() { return __lastClickedWidget; }
    static void forget(const Widget*);

protected:
    /// This runs before the callback, for a click that is not ignored.
    virtual void acceptClick() {}

private:
    inline static Widget* __lastClickedWidget = nullptr;

    Handler clicked_;
};

}  // namespace kel::plugin
