#include "product/forms/ValueField.h"

#include "framework/ui/widgets/TextField.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace kel::dv {

namespace {

template <class T>
Bound<double> asReal(const Bound<T>& bound, double (*toReal)(T), T (*fromReal)(double)) {
    const auto get = [read = bound.get, toReal]() -> std::optional<double> {
        if (const std::optional<T> value = read()) return toReal(*value);
        return std::nullopt;
    };
    return {get, [write = bound.set, fromReal](double value) { write(fromReal(value)); }};
}

template <class Whole>
Bound<double> wholeAsReal(const Bound<Whole>& bound) {
    const auto nearest = [](double value) {
        constexpr std::numeric_limits<Whole> range;
        if (value >= static_cast<double>(range.max())) return range.max();
        return value <= static_cast<double>(range.min()) ? range.min() : static_cast<Whole>(std::round(value));
    };
    return asReal<Whole>(
        bound, [](Whole value) { return static_cast<double>(value); }, nearest);
}

}  // namespace

BoundNumber::BoundNumber(const Bound<geo::Angle>& angle)
    : Bound(asReal<geo::Angle>(
          angle, [](geo::Angle value) { return value.asRadians(); },
          [](double radians) { return geo::Angle(radians); })) {}
BoundNumber::BoundNumber(const Bound<int>& whole) : Bound(wholeAsReal(whole)) {}
BoundNumber::BoundNumber(const Bound<long long>& whole) : Bound(wholeAsReal(whole)) {}

ValueField::ValueField(Form& form, plugin::TextWidget& widget, const Quantity& quantity, BoundNumber bound)
    : RowOf(form, widget, {&widget}), quantity_(quantity), bound_(std::move(bound)) {}

ValueField& ValueField::between(double least, double most) {
    least_ = least;
    most_ = most;
    return *this;
}

ValueField& ValueField::accepts(std::function<bool(double)> check) {
    accepts_ = std::move(check);
    return *this;
}

ValueField& ValueField::onReturn(Action action) {
    onReturn_ = std::move(action);
    return *this;
}

std::optional<double> ValueField::read() const {
    const std::string text = widget().text();
    return text == written_ ? value_ : quantity_.read(text);
}

void ValueField::write(std::optional<double> value) {
    value_ = value;
    written_ = value ? quantity_.show(*value) : std::string();
}

void ValueField::show(std::optional<double> value) {
    write(value);
    edited_ = false;
    widget().setText(written_);
}

void ValueField::follow(double value) {
    show(value);
    edited_ = true;
}

void ValueField::refresh() {
    write(bound_.get ? bound_.get() : value_);
    widget().refreshText(written_);
}

void ValueField::store() {
    if (value_ && bound_.set) bound_.set(limited(*value_));
}

double ValueField::limited(double value) const { return std::clamp(value, least_, most_); }

void ValueField::editEnded(bool storesAtOnce) {
    const auto* field = dynamic_cast<const plugin::TextField*>(&widget());
    const bool byReturn = field && field->lastCharTyped() == "\n";
    const std::string typed = widget().text();
    // Return acts neither on the value from before an unreadable text, nor on the one that replaces it.
    const bool readable = typed == written_ || quantity_.unreadableAs(std::nullopt).read(typed);
    if (typed != written_) take(typed, storesAtOnce);
    if (!byReturn || !onReturn_ || !readable) return;
    onReturn_();
    widget().blur();
}

void ValueField::take(const std::string& typed, bool storesAtOnce) {
    const std::optional<double> value = quantity_.read(typed);
    if (!value) return;
    // An alert about the value may end the edit once more.
    value_ = value;
    written_ = typed;
    if (accepts_ && !accepts_(*value)) return;

    follow(limited(*value));
    if (storesAtOnce) {
        store();
        refresh();
    }
    followEdit();
}

}  // namespace kel::dv
