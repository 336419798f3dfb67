#pragma once

#include "framework/ui/Handler.h"

namespace kel::plugin {

class Widget;

/// A widget that reports a choice, or the end of an edit.
class ValueChangedWidget {
public:
    virtual ~ValueChangedWidget() = default;

    /// Runs the callback, also of a disabled widget, unless it is running.
    virtual void valueChanged();
    utils::Callback* valueChangedCallback() const { return changed_.get(); }
    void setValueChangedCallback(CallbackPtr callback) { changed_.set(std::move(callback)); }

    /// A callback that several widgets share learns here which of them it runs for. Returns null once that widget is
    /// destroyed.
    static Widget* lastValueChangedWidget() { return __lastValueChangedWidget; }
    static void forget(const Widget*);

private:
    inline static Widget* __lastValueChangedWidget = nullptr;

    Handler changed_;
};

}  // namespace kel::plugin
