#pragma once

#include "product/forms/Place.h"
#include "product/settings/Bound.h"

#include <functional>
#include <optional>
#include <utility>
#include <vector>

namespace kel::plugin {
class Label;
class Widget;
}  // namespace kel::plugin

namespace kel::dv {

class Form;

using Action = std::function<void()>;
using Condition = std::function<bool()>;

/// One widget of a form, or one group of radio buttons, with what it edits. It lives as long as its form.
class Row {
public:
    Row(Form& form, std::vector<plugin::Widget*> widgets) : form_(form), widgets_(std::move(widgets)) {}
    virtual ~Row() = default;
    Row(const Row&) = delete;
    Row& operator=(const Row&) = delete;

    const std::vector<plugin::Widget*>& widgets() const { return widgets_; }
    /// Returns null without a caption.
    plugin::Label* captionLabel() const { return caption_; }
    void setEnabled(bool);

    /// Shows the bound value. This is no edit.
    virtual void refresh() {}
    /// Hands what is shown to the bound value.
    virtual void store() {}

protected:
    void addCaption(const Place&);
    /// This is the last step of every edit.
    void followEdit();

    Form& form_;
    Action afterEdit_;
    Condition enabled_;
    bool onControlBar_ = false;

private:
    friend class Form;

    std::vector<plugin::Widget*> widgets_;
    plugin::Label* caption_ = nullptr;
};

/// The options that any row has. Calls can be chained: `form.field(...).caption(at::gapLabel).then([this] { ... })`.
template <class Self, class Kind>
class RowOf : public Row {
public:
    RowOf(Form& form, Kind& widget, std::vector<plugin::Widget*> all) : Row(form, std::move(all)), widget_(widget) {}

    /// For a group of radio buttons, this is the first button.
    Kind& widget() const { return widget_; }

    /// Adds a label. A click on the caption of a field gives the field the focus.
    Self& caption(const Place& place) {
        addCaption(place);
        return self();
    }
    /// The action runs after each edit by the user, never after a refresh.
    Self& then(Action action) {
        afterEdit_ = std::move(action);
        return self();
    }
    /// The condition is evaluated at once, after each refresh of the form and after each edit in it.
    Self& enabledIf(Condition condition) {
        enabled_ = std::move(condition);
        setEnabled(enabled_());
        return self();
    }
    /// The control bar shows a copy of the caption and of the widget.
    Self& onControlBar() {
        onControlBar_ = true;
        return self();
    }

private:
    Self& self() { return static_cast<Self&>(*this); }

    Kind& widget_;
};

/// A label, a button or a box: a row without a value.
template <class Kind>
class PlainRow : public RowOf<PlainRow<Kind>, Kind> {
public:
    using RowOf<PlainRow, Kind>::RowOf;
};

/// How a widget shows a value, or that several disagree.
template <class T>
struct Display {
    std::function<std::optional<T>()> read;
    std::function<void(const std::optional<T>&)> write;
};

/// A check box, popup, group of radio buttons, slider, colour well or text.
template <class T, class Kind>
class ValueRow : public RowOf<ValueRow<T, Kind>, Kind> {
public:
    ValueRow(Form& form, Kind& widget, std::vector<plugin::Widget*> all, Display<T> display, Bound<T> bound)
        : RowOf<ValueRow, Kind>(form, widget, std::move(all)), display_(std::move(display)), bound_(std::move(bound)) {}

    /// Returns what the user sees, whether it has been stored or not.
    std::optional<T> value() const { return display_.read(); }
    /// Shows the value without storing it.
    void show(const std::optional<T>& value) { display_.write(value); }

    void refresh() override {
        if (bound_.get) show(bound_.get());
    }
    void store() override {
        if (const std::optional<T> shown = value(); shown && bound_.set) bound_.set(*shown);
    }

private:
    friend class Form;

    void edited(bool storesAtOnce) {
        if (!value()) return;
        if (storesAtOnce) store();
        this->followEdit();
    }

    Display<T> display_;
    Bound<T> bound_;
};

}  // namespace kel::dv
