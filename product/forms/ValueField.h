#pragma once

#include "foundation/geometry/Angle.h"
#include "product/forms/Quantity.h"
#include "product/forms/Row.h"

#include <limits>
#include <string>

namespace kel::plugin {
class TextWidget;
}

namespace kel::dv {

/// A bound number of any type, seen as a `double`; angles are in radians. A field with an empty `BoundNumber` keeps its
/// value to itself.
struct BoundNumber : Bound<double> {
    BoundNumber() = default;
    BoundNumber(Bound<double> real) : Bound(std::move(real)) {}
    BoundNumber(const Bound<geo::Angle>&);
    BoundNumber(const Bound<int>&);
    BoundNumber(const Bound<long long>&);
};

/// A field or combo box for a number. Its text is rounded, so it keeps the exact value behind the text that it wrote
/// last: as long as that text stands, leaving the field is no edit.
class ValueField : public RowOf<ValueField, plugin::TextWidget> {
public:
    ValueField(Form&, plugin::TextWidget&, const Quantity&, BoundNumber);

    // Returns what the user sees, whether it has been stored or not. It is 0 while the field is blank.
    double value() const { return value_.value_or(0); }
    geo::Angle angle() const { return geo::Angle(value()); }
    bool blank() const { return !value_; }
    /// Returns what the text says now: the exact value if it was left alone, and nothing if it is none.
    std::optional<double> read() const;
    /// Whether the value comes from the user, who has typed it here or in a field that this one follows.
    bool edited() const { return edited_; }

    // These show a value without storing it.
    void show(std::optional<double>);
    void show(const geo::Angle& angle) { show(angle.asRadians()); }
    /// Shows what follows from an edit of another field.
    void follow(double value);

    /// Values beyond the limits are clamped.
    ValueField& between(double least, double most);
    ValueField& atLeast(double least) { return between(least, most_); }
    /// The function checks each typed value, and may tell the user why it refuses one. A refused value stays in the
    /// field, and only a dialog's OK stores it.
    ValueField& accepts(std::function<bool(double)>);
    /// Runs after Return, also when nothing was typed. The field then gives up the focus.
    ValueField& onReturn(Action);

    const Quantity& quantity() const { return quantity_; }
    void refresh() override;
    void store() override;

private:
    friend class Form;

    void write(std::optional<double>);
    void editEnded(bool storesAtOnce);
    void take(const std::string& typed, bool storesAtOnce);
    double limited(double value) const;

    Quantity quantity_;
    BoundNumber bound_;
    std::optional<double> value_;
    std::string written_;
    bool edited_ = false;
    double least_ = std::numeric_limits<double>::lowest(), most_ = std::numeric_limits<double>::max();
    std::function<bool(double)> accepts_;
    Action onReturn_;
};

}  // namespace kel::dv
