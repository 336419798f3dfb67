#pragma once

#include "framework/ui/Handler.h"

namespace kel::plugin {

class Widget;

/// A widget that reports each keystroke, or each step of a knob.
class ValueChangingWidget {
public:
    virtual ~ValueChangingWidget() = default;

    /// Runs the callback, also of a disabled widget, unless it is running.
    virtual void valueChanging();
    utils::Callback* valueChangingCallback() const { return changing_.get(); }
    void setValueChangingCallback(CallbackPtr callback) { changing_.set(std::move(callback)); }

    /// A callback that several widgets share learns here which of them it runs for. Returns null once that widget is
    /// destroyed.
    static Widget* lastValueChangingWidget() { return __lastValueChangingWidget; }
    static void forget(const Widget*);

private:
    inline static Widget* __lastValueChangingWidget = nullptr;

    Handler changing_;
};

}  // namespace kel::plugin
