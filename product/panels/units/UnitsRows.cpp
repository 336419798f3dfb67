/*
 * Keeps two popups, one for a unit and one for its precision, in step with a units style. Showing
 * a style refills both lists and selects its entries. A choice goes to the edit callback as a
 * style with a mask, and the callback has to write it to the style that the rows refer to, since
 * that is what they show next.
 */
#include "product/panels/units/UnitsRows.h"

#include "framework/ui/entries/PopupMenu.h"
#include "framework/ui/widgets/Label.h"
#include "product/forms/Lists.h"

#include <optional>
#include <utility>

namespace kel::dv {

namespace {

constexpr double rowHeight = 24;

bool isFractional(const UnitsStyle& units) { return units.valueFormat() == ValueFormatType::fractional; }

/// A value that the list does not have selects nothing.
void showEntry(PopupRow<std::string>& row, const std::string& entryID, bool common = true) {
    row.show(common ? std::optional(entryID) : std::nullopt);
    if (common && !row.widget().hasEntry(entryID)) row.widget().setText({});
}

}  // namespace

UnitsStyleMap UnitsRows::unitMask() {
    UnitsStyleMap marked;
    marked.units = marked.unitLength = marked.valueFormat = true;
    return marked;
}

UnitsRows::UnitsRows(Form& form, double top, UnitsStyle& own, Edit edit)
    : own_(own),
      edit_(std::move(edit)),
      unit_(form.popup({38, top, 120}, plugin::Entries())),
      precision_(form.popup({56, top + rowHeight, 102}, plugin::Entries())) {
    // Both handlers hold the address of this object, so it has to stay where it was built.
    unit_.caption({"Dovunits_UnitsLabelStrKey", {2, top, 34}}).then([this] { unitChosen(); });
    precision_.caption({"Dovunits_PrecisionLabelStrKey", {2, top + rowHeight, 52}}).then([this] { precisionChosen(); });
    showOwn();
}

void UnitsRows::show(const UnitsStyle& units, const UnitsStyleMap* marked) {
    const std::string source = notation();
    unit_.widget().list(source, unitsListData);
    if (isFractional(units))
        precision_.widget().list(source + " fractions", fractionalPrecisionListData);
    else
        precision_.widget().list(source, decimalPrecisionListData);
    // One entry stands for three attributes together, so a mask that lacks one of them makes the
    // unit mixed.
    const bool oneUnit = !marked || (marked->units && marked->unitLength && marked->valueFormat);
    showEntry(unit_, entryKeyForUnits(&units), oneUnit);
    showEntry(precision_, entryKeyForPrecision(units.precision()), !marked || marked->precision);
}

bool UnitsRows::follow(const UnitsStyle& other) {
    if (sameMembers(own_, other)) return false;
    UnitsStyleMap all;
    markAll(other, all);
    copyMarked(other, own_, all);
    showOwn();
    return true;
}

void UnitsRows::setEnabled(bool enabled) {
    for (PopupRow<std::string>* row : {&unit_, &precision_}) {
        row->setEnabled(enabled);
        row->captionLabel()->setEnabled(enabled);
    }
}

void UnitsRows::unitChosen() {
    edit_(*unit_.widget().currentEntry<UnitsStyle*>()->userData(), unitMask());
    // This has to come after the edit, because it reads own_: a change from decimals to fractions
    // replaces the list of precisions too.
    showOwn();
}

void UnitsRows::precisionChosen() {
    const PrecisionType chosen = precision_.widget().currentEntry<PrecisionType>()->userData();
    UnitsStyleMap marked;
    marked.precision = true;
    // The other attributes are only filled in from own_; the mask passes on the precision alone.
    edit_(UnitsStyle(own_.units(), own_.unitLength(), own_.valueFormat(), chosen, own_.versionString()), marked);
}

}  // namespace kel::dv
