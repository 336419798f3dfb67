#pragma once

#include "product/forms/Form.h"
#include "product/styles/UnitsStyle.h"

#include <functional>
#include <string>

namespace kel::dv {

/// The two popups that choose a unit and its precision, one above the other.
class UnitsRows {
public:
    /// Is told what the user has chosen: the marked attributes of these units. It changes the rows' own.
    using Edit = std::function<void(const UnitsStyle& chosen, const UnitsStyleMap& marked)>;

    /// What the popup of units sets: all but the precision.
    static UnitsStyleMap unitMask();

    UnitsRows(Form&, double top, UnitsStyle& own, Edit);
    UnitsRows(const UnitsRows&) = delete;
    UnitsRows& operator=(const UnitsRows&) = delete;

    /// What a mask does not mark is shown as mixed. The lists stay as they are.
    void show(const UnitsStyle&, const UnitsStyleMap* marked);
    /// Shows the rows' own units, with precisions that suit them: decimals or fractions.
    void showOwn();
    /// After the language of the units has changed.
    void listUnits();
    /// Takes over other units as if the user had chosen them, but without an edit. Answers whether they differed.
    bool follow(const UnitsStyle&);
    /// With their captions.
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
