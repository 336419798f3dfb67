#pragma once

#include "framework/ui/Owned.h"
#include "framework/ui/TabOrder.h"
#include "framework/ui/entries/EntryData.h"
#include "product/forms/ValueField.h"
#include "product/settings/Languages.h"

#include <algorithm>
#include <memory>
#include <string>
#include <type_traits>
#include <vector>

namespace kel::plugin {
class ArtColor;
class Box;
class Button;
class Checkbox;
class ColorWell;
class EditableText;
class PopupMenu;
class RadioButton;
class RadioButtonGroup;
class Slider;
class WidgetContainer;
}  // namespace kel::plugin

namespace kel::dv {

class ControlBarWidgets;

/// An entry of a popup: its value, its identifier and the key of its text.
template <class T>
struct Choice {
    T value;
    const char *entryID, *textKey;
};

/// A radio button and the value that it stands for.
template <class T>
struct Radio {
    T value;
    Place place;
};

using CheckRow = ValueRow<bool, plugin::Checkbox>;
using TextRow = ValueRow<std::string, plugin::EditableText>;
template <class T>
using PopupRow = ValueRow<T, plugin::PopupMenu>;
template <class T>
using RadioRow = ValueRow<T, plugin::RadioButton>;

/// The widgets of one window, as rows that show and edit bound values. It owns them, their radio groups and their tab
/// order, which is the order in which the fields were added. Each row shows its value from the start.
///
///     form.popup(at::datum, datums, setting(Settings::wallDatumMember)).caption(at::datumLabel);
///     form.field(at::gap, Quantity::panelLength, gapSetting()).then([this] { redraw(); });
class Form {
public:
    /// Says when an edit is written to its bound value. Edits that are not written at once wait for `store()`.
    enum class Stores { atOnce, fieldsAtOnce, onRequest };

    explicit Form(plugin::WidgetContainer& window, Stores = Stores::atOnce);
    ~Form();
    Form(const Form&) = delete;
    Form& operator=(const Form&) = delete;

    // These add rows with a value. A row with an empty `Bound` keeps its value to itself.
    ValueField& field(const Place&, const Quantity&, BoundNumber = {});
    ValueField& comboBox(const Place&, plugin::Entries suggestions, const Quantity&, BoundNumber = {});
    /// The row has several lines if its place has a height.
    TextRow& text(const Place&, Bound<std::string> = {});
    CheckRow& check(const Place&, Bound<bool> = {});
    /// The value goes from 0 to `most`.
    ValueRow<double, plugin::Slider>& slider(const Place&, double most, Bound<double> = {});
    ValueRow<plugin::ArtColor, plugin::ColorWell>& color(const Place&, Bound<plugin::ArtColor>);

    template <class T, std::size_t count>
    PopupRow<T>& popup(const Place&, const Choice<std::type_identity_t<T>> (&choices)[count], Bound<T>);
    /// Edits the identifier of the chosen entry.
    PopupRow<std::string>& popup(const Place&, plugin::Entries, Bound<std::string> entryID = {});
    /// Edits the name of one of the host's fonts.
    PopupRow<std::string>& fonts(const Place&, Bound<std::string> name);

    /// Buttons with pictures have borders, unless `bordered` is off.
    template <class T, std::size_t count>
    RadioRow<T>& radios(const Radio<std::type_identity_t<T>> (&buttons)[count], Bound<T>, bool bordered = true);

    // Rows without a value
    PlainRow<plugin::Label>& label(const Place&);
    PlainRow<plugin::Label>& italicLabel(const Place&);
    /// A bold label.
    PlainRow<plugin::Label>& heading(const Place&);
    /// A heading with a separator above it.
    PlainRow<plugin::Label>& section(const Place&);
    PlainRow<plugin::Box>& separator(const Place&);
    /// A frame, with the place's text as its title.
    PlainRow<plugin::Box>& box(const Place&);
    PlainRow<plugin::Button>& button(const Place&, Action);
    /// Takes any other widget. A text field joins the tab order.
    template <class Kind>
    PlainRow<Kind>& add(plugin::Owned<Kind> widget) {
        Kind& kept = keep(std::move(widget));
        return keep(std::make_shared<PlainRow<Kind>>(*this, kept, std::vector<plugin::Widget*>{&kept}));
    }

    /// Shows all bound values again, and leaves alone what is being typed.
    void refresh();
    /// Takes back what is being typed.
    void revertTyping();
    /// Hands what is shown to all bound values, in the order of the rows.
    void store();
    /// Asks the rows' `enabledIf` again.
    void updateEnabling();
    /// Appends the rows that are `onControlBar`.
    void getControlBarWidgets(ControlBarWidgets&) const;
    /// Removes all rows. It is safe to call from inside an edit.
    void clear();

private:
    /// Radio buttons or the entries of a popup, one of which is chosen by its position.
    template <class Kind>
    struct Alternatives {
        Kind& first;
        std::vector<plugin::Widget*> widgets;
        Display<int> position;
    };
    Alternatives<plugin::PopupMenu> makePopup(const Place&, plugin::Entries);
    Alternatives<plugin::RadioButton> makeRadios(const std::vector<Place>&, bool bordered);
    template <class T, class Kind>
    ValueRow<T, Kind>& choose(Alternatives<Kind>, std::vector<T> values, Bound<T>);
    PopupRow<std::string>& chooseEntryID(plugin::PopupMenu&, Bound<std::string>);

    template <class T, class Kind>
    ValueRow<T, Kind>& bind(Kind&, std::vector<plugin::Widget*> widgets, Display<T>, Bound<T>);
    ValueField& bindField(plugin::TextWidget&, const Quantity&, BoundNumber);
    /// Runs the action whenever the user changes the widget.
    static void listen(plugin::Widget&, const Action&);

    template <class Kind>
    Kind& keep(plugin::Owned<Kind> widget) {
        Kind& kept = *widget;
        adopt(std::move(widget));
        return kept;
    }
    template <class Kind>
    Kind& keep(std::shared_ptr<Kind> row) {
        rows_.push_back(row);
        row->refresh();
        return *row;
    }
    void adopt(plugin::Owned<plugin::Widget>);

    plugin::WidgetContainer& window_;
    const Stores stores_;
    plugin::TabOrder tabOrder_;
    std::vector<std::unique_ptr<plugin::RadioButtonGroup>> groups_;
    std::vector<plugin::Owned<plugin::Widget>> widgets_;
    /// Those of the widgets into which the user can type.
    std::vector<plugin::EditableText*> texts_;
    std::vector<std::shared_ptr<Row>> rows_;
};

template <class T, std::size_t count>
PopupRow<T>& Form::popup(const Place& place, const Choice<std::type_identity_t<T>> (&choices)[count], Bound<T> bound) {
    plugin::Entries entries;
    std::vector<T> values;
    for (const Choice<T>& choice : choices) {
        entries.push_back(
            std::make_unique<plugin::EntryData<T>>(choice.entryID, productText(choice.textKey), choice.value));
        values.push_back(choice.value);
    }
    return choose(makePopup(place, std::move(entries)), std::move(values), std::move(bound));
}

template <class T, std::size_t count>
RadioRow<T>& Form::radios(const Radio<std::type_identity_t<T>> (&buttons)[count], Bound<T> bound, bool bordered) {
    std::vector<Place> places;
    std::vector<T> values;
    for (const Radio<T>& button : buttons) {
        places.push_back(button.place);
        values.push_back(button.value);
    }
    return choose(makeRadios(places, bordered), std::move(values), std::move(bound));
}

template <class T, class Kind>
ValueRow<T, Kind>& Form::choose(Alternatives<Kind> alternatives, std::vector<T> values, Bound<T> bound) {
    const auto read = [values, position = alternatives.position.read]() -> std::optional<T> {
        if (const std::optional<int> chosen = position()) return values[static_cast<std::size_t>(*chosen)];
        return std::nullopt;
    };
    const auto write = [values, select = alternatives.position.write](const std::optional<T>& value) {
        if (!value) return select(std::nullopt);
        select(static_cast<int>(std::find(values.begin(), values.end(), *value) - values.begin()));
    };
    return bind<T>(alternatives.first, std::move(alternatives.widgets), {read, write}, std::move(bound));
}

template <class T, class Kind>
ValueRow<T, Kind>& Form::bind(Kind& first, std::vector<plugin::Widget*> widgets, Display<T> display, Bound<T> bound) {
    auto& row = keep(
        std::make_shared<ValueRow<T, Kind>>(*this, first, std::move(widgets), std::move(display), std::move(bound)));
    for (plugin::Widget* widget : row.widgets())
        listen(*widget, [&row, atOnce = stores_ == Stores::atOnce] { row.edited(atOnce); });
    return row;
}

}  // namespace kel::dv
