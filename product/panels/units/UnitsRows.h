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

    /// What a mask does not mark is shown as mixed. The lists stay as they are.
    void show(const UnitsStyle&, const UnitsStyleMap* marked);
    /// Shows the rows' own units, with precisions that suit them: decimals or fractions.
    void showOwn();
    /// Rebuilds the list after the language of the units has changed.
    void listUnits();
    /// Takes over other units as if the user had chosen them, but without an edit. Returns whether they differed.
    bool follow(const UnitsStyle&);
    /// The captions are enabled and disabled with the popups.
    void setEnabled(bool);

private:
    void unitChosen();
    void precisionChosen();
    void showOwnPrecision();

    UnitsStyle& own_;
    const Edit edit_;
    bool listsFractions_;
    PopupRow<std::string>&unit_, &precision_;
};

}  // namespace kel::dv
