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

    /// Tells a callback that many widgets share which of them it runs for. Null once that one is gone.
    static Widget* lastClickedWidget() { return __lastClickedWidget; }
    static void forget(const Widget*);

protected:
    /// Runs before the callback of a click that counts.
    virtual void acceptClick() {}

private:
    inline static Widget* __lastClickedWidget = nullptr;

    Handler clicked_;
};

}  // namespace kel::plugin
