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

    /// Tells a callback that many widgets share which of them it runs for. Null once that one is gone.
    static Widget* lastValueChangedWidget() { return __lastValueChangedWidget; }
    static void forget(const Widget*);

private:
    inline static Widget* __lastValueChangedWidget = nullptr;

    Handler changed_;
};

}  // namespace kel::plugin
