#pragma once

#include "product/forms/Form.h"
#include "product/styles/UnitsStyle.h"

#include <functional>
#include <string>

namespace kel::dv {

/// The two popups that choose a unit and its precision, one above the other.
class UnitsRows {
public:
    /// Receives what the user has chosen: the marked attributes of `chosen`. It has to apply them to the units that the
    /// rows show.
    using Edit = std::function<void(const UnitsStyle& chosen, const UnitsStyleMap& marked)>;

    /// Marks what the popup of units sets: everything except the precision.
    static UnitsStyleMap unitMask();

    UnitsRows(Form&, double top, UnitsStyle& own, Edit);
    UnitsRows(const UnitsRows&) = delete;
    UnitsRows& operator=(const UnitsRows&) = delete;

    /// Offers the units in their language, and the precisions that suit the unit: decimals or fractions. What a mask
    /// does not mark is shown as mixed.
    void show(const UnitsStyle&, const UnitsStyleMap* marked);
    void showOwn() { show(own_, nullptr); }
    /// Takes over other units as if the user had chosen them, but without an edit. Returns whether they differed.
    bool follow(const UnitsStyle&);
    /// The captions are enabled and disabled with the popups.
    void setEnabled(bool);

private:
    void unitChosen();
    void precisionChosen();

    UnitsStyle& own_;
    const Edit edit_;
    PopupRow<std::string>&unit_, &precision_;
};

}  // namespace kel::dv
