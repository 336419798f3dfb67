/*
 * Makes the widgets of a window and ties them to stored values, one row at a time. A method for a
 * row with a value creates the widget, wraps it in a pair of functions that read and write it, and
 * binds that pair to the caller's getter and setter. An empty optional stands for values that
 * disagree, and most kinds of widget have a way to show it. Afterwards the form works on its rows
 * together: it refreshes, stores and enables them, or hands their widgets to the control bar.
 */
#include "product/forms/Form.h"

#include "framework/art/paint/Font.h"
#include "framework/ui/WidgetContainer.h"
#include "framework/ui/entries/ComboBox.h"
#include "framework/ui/entries/PopupMenu.h"
#include "framework/ui/widgets/Box.h"
#include "framework/ui/widgets/Button.h"
#include "framework/ui/widgets/Checkbox.h"
#include "framework/ui/widgets/ColorWell.h"
#include "framework/ui/widgets/Label.h"
#include "framework/ui/widgets/RadioButton.h"
#include "framework/ui/widgets/RadioButtonGroup.h"
#include "framework/ui/widgets/Slider.h"
#include "framework/ui/widgets/TextField.h"
#include "framework/ui/widgets/TextView.h"
#include "product/forms/ControlBarWidgets.h"
#include "product/forms/WidgetEvents.h"

#include <utility>

namespace kel::dv {

using namespace plugin;

namespace {

/// Gives a widget that was made with the height of its kind that of its spot, if the spot has one.
template <class Kind, class... Arguments>
Owned<Kind> makeAt(const Spot& spot, Arguments&&... arguments) {
    Owned<Kind> widget = makeOwned<Kind>(spot.origin(), spot.width, std::forward<Arguments>(arguments)...);
    if (spot.height > 0) widget->setHeight(spot.height);
    return widget;
}

// The place must have pictures, since the pointer is used without a test. Callers check for them
// first and otherwise use makeAt.
template <class Kind, class... Arguments>
Owned<Kind> makeWithPictures(const Place& place, Arguments... arguments) {
    const Pictures& pictures = *place.pictures();
    return makeOwned<Kind>(place.spot().frame(), pictures.light, pictures.rollover, pictures.dark, arguments...);
}

/// The blank entry of a mixed popup is the last one.
bool offersBlank(const PopupMenu& popup) {
    // The blank is told by the type of its data, a void pointer, and not by its text or position
    // alone.
    return dynamic_cast<EntryData<void*>*>(popup.entryAt(static_cast<int>(popup.entries().size()) - 1));
}

/// The blank entry of a mixed popup is no choice.
bool hasChoice(const PopupMenu& popup) { return popup.entryAt(popup.currentIndex()) && !popup.currentEntry<void*>(); }

// Without a position the popup shows its unknown entry. A position that the popup does not accept
// falls back to the first entry.
void showPosition(PopupMenu& popup, std::optional<int> position) {
    if (!position) return popup.selectUnknownEntry();
    if (offersBlank(popup)) popup.deselectUnknownEntry();
    if (!popup.setCurrentIndex(*position)) popup.setCurrentIndex(0);
}

// Returns nothing when all buttons are off, which is how a group shows values that disagree.
std::optional<int> chosenPosition(const RadioButtonGroup& group) {
    int position = 0;
    for (const RadioButton* button : group.buttons()) {
        if (button->chosen()) return position;
        ++position;
    }
    return std::nullopt;
}

/// The group has no default button, so that all of its buttons can be off.
void showPosition(const RadioButtonGroup& group, std::optional<int> chosen) {
    int position = 0;
    // An empty optional equals no number, so it turns all buttons off. With 1 chosen among three
    // buttons they become off, on, off.
    for (RadioButton* button : group.buttons()) button->setChosen(position++ == chosen);
}

}  // namespace

Form::Form(WidgetContainer& window, Stores stores) : window_(window), stores_(stores) {}

// Goes through clear() so that the rows are handed to EventScope here too.
Form::~Form() { clear(); }

void Form::clear() {
    // These are plain pointers to widgets that widgets_ owns, so they go before their targets do.
    texts_.clear();
    widgets_.clear();
    groups_.clear();
    // Listeners refer to their rows by plain reference, so a row must outlast a listener that is
    // still running. The rows are therefore passed on to EventScope instead of being dropped here.
    // The exchange empties rows_ before the first one is passed on.
    for (std::shared_ptr<Row>& row : std::exchange(rows_, {})) EventScope::keep(std::move(row));
}

// The window gets a plain pointer while the form keeps ownership. The move into widgets_ has to
// come last, because the lines before it still need the pointer.
void Form::adopt(Owned<Widget> widget) {
    window_.addWidget(widget.get());
    // Tabbing follows the order in which fields are added. The test is narrower than the next one,
    // which also takes in other editable widgets.
    if (widget->type() == Widget::Type::textField) tabOrder_.pushBack(widget.get());
    if (auto* text = dynamic_cast<EditableText*>(widget.get())) texts_.push_back(text);
    widgets_.push_back(std::move(widget));
}

// The qualifier reaches the free function; without it this method would call itself.
void Form::listen(Widget& widget, const Action& action) { dv::listen(widget, action); }

// Rows with a value

ValueField& Form::field(const Place& place, const Quantity& quantity, BoundNumber bound) {
    return bindField(keep(makeAt<TextField>(place.spot())), quantity, std::move(bound));
}

ValueField& Form::comboBox(const Place& place, Entries suggestions, const Quantity& quantity, BoundNumber bound) {
    return bindField(keep(makeAt<ComboBox>(place.spot(), std::move(suggestions))), quantity, std::move(bound));
}

ValueField& Form::bindField(TextWidget& widget, const Quantity& quantity, BoundNumber bound) {
    ValueField& row = keep(std::make_shared<ValueField>(*this, widget, quantity, std::move(bound)));
    // The flag is true in every mode but onRequest, whereas text() passes true for atOnce alone.
    // The two tests are not interchangeable.
    listen(widget, [&row, atOnce = stores_ != Stores::onRequest] { row.editEnded(atOnce); });
    return row;
}

TextRow& Form::text(const Place& place, Bound<std::string> bound) {
    const Spot& spot = place.spot();
    // A spot with a height gets a text view, and one without gets a text field. The cast gives
    // both branches a common type, which the conditional needs.
    EditableText& widget = spot.height > 0
                               ? static_cast<EditableText&>(keep(makeOwned<TextView>(spot.frame(), "", true)))
                               : keep(makeAt<TextField>(spot));
    // No value while the field is blank because texts disagree.
    const auto known = std::make_shared<std::optional<std::string>>("");
    // The reader, the writer and the listener share `known`, which has to outlive this call. A
    // blank field reads as nothing only while the last known value was nothing; if the user
    // empties a field that had a text, it reads as an empty text.
    const auto read = [&widget, known]() -> std::optional<std::string> {
        if (!*known && widget.text().empty()) return std::nullopt;
        return widget.text();
    };
    const auto write = [&widget, known](const std::optional<std::string>& text) {
        *known = text;
        widget.refreshText(text.value_or(""));
    };
    TextRow& row = bind<std::string>(widget, {&widget}, {read, write}, std::move(bound));
    listen(widget, [&row, known, atOnce = stores_ == Stores::atOnce] {
        // Events that leave the value as it was are dropped. When "A" becomes "B", the exchange
        // returns "A" and the row counts as edited; a second event finds "B" already known and
        // does nothing.
        if (std::exchange(*known, row.value()) != row.value()) row.edited(atOnce);
    });
    return row;
}

CheckRow& Form::check(const Place& place, Bound<bool> bound) {
    Checkbox& box = keep(makeAt<Checkbox>(place.spot(), place.text()));
    // The mixed state and the empty optional stand for each other in both directions.
    const auto read = [&box] { return box.state() == CheckState::mixed ? std::nullopt : std::optional(box.checked()); };
    const auto write = [&box](std::optional<bool> on) { on ? box.setChecked(*on) : box.setState(CheckState::mixed); };
    return bind<bool>(box, {&box}, {read, write}, std::move(bound));
}

ValueRow<double, Slider>& Form::slider(const Place& place, double most, Bound<double> bound) {
    Slider& knob = keep(makeAt<Slider>(place.spot(), 0.0));
    // The knob holds a share of `most`, which must not be zero: with a most of 200, the value 50
    // puts the knob at 0.25, and reading gives 50 again. A slider cannot show disagreement, so a
    // missing value appears as 0 and also reads as 0.
    const auto read = [&knob, most] { return knob.value() * most; };
    const auto write = [&knob, most](std::optional<double> value) { knob.setValue(value.value_or(0) / most); };
    return bind<double>(knob, {&knob}, {read, write}, std::move(bound));
}

ValueRow<ArtColor, ColorWell>& Form::color(const Place& place, Bound<ArtColor> bound) {
    ColorWell& well = keep(makeOwned<ColorWell>(place.spot().frame(), ArtColor::black()));
    const auto read = [&well] { return well.currentColor(); };
    // A missing color is shown as black, and the reader cannot tell it from a real black.
    const auto write = [&well](const std::optional<ArtColor>& color) {
        well.setCurrentColor(color.value_or(ArtColor::black()));
    };
    return bind<ArtColor>(well, {&well}, {read, write}, std::move(bound));
}

PopupRow<std::string>& Form::popup(const Place& place, Entries entries, Bound<std::string> entryID) {
    return chooseEntryID(keep(makeAt<PopupMenu>(place.spot(), std::move(entries))), std::move(entryID));
}

PopupRow<std::string>& Form::fonts(const Place& place, Bound<std::string> name) {
    PopupMenu& menu = keep(PopupMenu::FontMenu(place.spot().origin(), place.spot().width, nullptr));
    // Texts in a font that is not installed are drawn in the default font.
    const auto installed = [&menu, stored = name.get, fallback = menu.currentID()] {
        // The fallback was taken when the menu had just been made, before any value was shown in
        // it. A missing name is passed on as missing, not replaced by the fallback.
        const std::optional<std::string> wanted = stored();
        return wanted && !menu.hasEntry(*wanted) ? fallback : wanted;
    };
    return chooseEntryID(menu, {installed, name.set});
}

PopupRow<std::string>& Form::chooseEntryID(PopupMenu& menu, Bound<std::string> bound) {
    const auto read = [&menu] { return hasChoice(menu) ? std::optional(menu.currentID()) : std::nullopt; };
    const auto write = [&menu](const std::optional<std::string>& entryID) {
        showPosition(menu, entryID ? std::optional(menu.indexOfID(*entryID)) : std::nullopt);
    };
    return bind<std::string>(menu, {&menu}, {read, write}, std::move(bound));
}

Form::Alternatives<PopupMenu> Form::makePopup(const Place& place, Entries entries) {
    PopupMenu& menu = keep(makeAt<PopupMenu>(place.spot(), std::move(entries)));
    const auto read = [&menu] { return hasChoice(menu) ? std::optional(menu.currentIndex()) : std::nullopt; };
    const auto write = [&menu](std::optional<int> position) {
        // For a position that does not exist this selects the first entry, so the text can only be
        // cleared afterwards.
        showPosition(menu, position);
        // A value that none of the choices has is not shown as the first of them.
        if (position && !menu.entryAt(*position)) menu.setText({});
    };
    return {menu, {&menu}, {read, write}};
}

Form::Alternatives<RadioButton> Form::makeRadios(const std::vector<Place>& places, bool bordered) {
    // The group is allocated on its own so that the references in the functions below stay valid
    // when groups_ grows.
    RadioButtonGroup& group = *groups_.emplace_back(std::make_unique<RadioButtonGroup>());
    for (const Place& place : places) {
        group.add(&keep(place.pictures() ? makeWithPictures<RadioButton>(place, bordered, false)
                                         : makeAt<RadioButton>(place.spot(), place.text())));
    }
    const auto read = [&group] { return chosenPosition(group); };
    const auto write = [&group](std::optional<int> position) { showPosition(group, position); };
    // There must be at least one place, because the first button stands for the whole row. A
    // button's position is its index in the group.
    return {*group.buttons().front(), {group.buttons().begin(), group.buttons().end()}, {read, write}};
}

// Rows without a value

PlainRow<Label>& Form::label(const Place& place) {
    using enum TextWidget::AlignmentType;
    const Spot& spot = place.spot();
    auto& row = add(place.pictures() ? makeWithPictures<Label>(place) : makeAt<Label>(spot, place.text()));
    if (spot.align != Align::left) row.widget().setAlignment(spot.align == Align::right ? right : center);
    return row;
}

PlainRow<Label>& Form::italicLabel(const Place& place) {
    PlainRow<Label>& row = label(place);
    row.widget().setItalic(true);
    return row;
}

PlainRow<Label>& Form::heading(const Place& place) {
    PlainRow<Label>& row = label(place);
    row.widget().setBold(true);
    return row;
}

PlainRow<Label>& Form::section(const Place& place) {
    constexpr double above = 4;
    const Spot& spot = place.spot();
    // The line is a row of its own, 4 above the heading: for a heading at 100 it lies at 96. Only
    // the heading is returned, so what a caller sets on the result does not affect the line.
    separator({spot.x, spot.y - above, spot.width});
    return heading(place);
}

PlainRow<Box>& Form::separator(const Place& place) { return add(makeAt<Box>(place.spot(), true)); }

PlainRow<Box>& Form::box(const Place& place) { return add(makeOwned<Box>(place.spot().frame(), place.text())); }

PlainRow<Button>& Form::button(const Place& place, Action action) {
    auto& row = add(place.pictures() ? makeWithPictures<Button>(place) : makeAt<Button>(place.spot(), place.text()));
    listen(row.widget(), action);
    return row;
}

// The form as a whole

void Form::refresh() {
    for (const auto& row : rows_) row->refresh();
    // This comes last so that conditions which look at widgets find the refreshed values.
    updateEnabling();
}

void Form::revertTyping() {
    for (EditableText* text : texts_) text->revertTyping();
}

void Form::store() {
    // The loop runs over a copy that shares ownership of the rows, because clear() empties rows_
    // and a setter might lead to it.
    for (const auto& row : std::vector(rows_)) row->store();
}

void Form::updateEnabling() {
    // Rows without a condition keep the state they have.
    for (const auto& row : rows_)
        if (row->enabled_) row->setEnabled(row->enabled_());
}

void Form::getControlBarWidgets(ControlBarWidgets& bar) const {
    for (const auto& row : rows_) {
        if (!row->onControlBar_) continue;
        // The bar shows widgets in the order of these calls, so the caption goes before the
        // widgets it belongs to.
        if (row->caption_) bar.add(*row->caption_);
        for (Widget* widget : row->widgets()) bar.add(*widget);
    }
}

}  // namespace kel::dv
