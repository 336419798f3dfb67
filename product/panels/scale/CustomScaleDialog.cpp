/*
 * Lets the user type a scale, as an equation of two lengths or as a ratio, and makes a Scale of
 * it. The public methods all go through ask, which has the fields filled by showNew or
 * showChanged, runs the dialog and reads the result with typedScale. Each side of the scale has a
 * length with a unit and a ratio, and the chosen style decides which of them is enabled and read.
 * Edits pass through tidyFields, which rewrites the fields, and acceptTyped refuses a scale whose
 * hash is already known.
 */
#include "product/panels/scale/CustomScaleDialog.h"

#include "foundation/text/Strings.h"
#include "framework/persistence/Preferences.h"
#include "framework/plugin/Alerts.h"
#include "framework/plugin/BasePlugin.h"
#include "product/forms/Lists.h"
#include "product/panels/scale/ScaleList.h"
#include "product/settings/UserSettings.h"
#include "product/settings/Version.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/units/UnitConversion.h"

#include <algorithm>

namespace kel::dv {

namespace {

using Style = CustomScaleDialog::SetCustomScaleStyle;

constexpr Radio<Style> styles[] = {
    {Style::absolute, {"SetScaleTool_AbsoluteInputStrKey", {10, 10, 100}}},
    {Style::ratio, {"SetScaleTool_RatioInputStrKey", {10, 80, 100}}},
};

namespace at {
constexpr Place from{10, 40, 90};
constexpr Place fromUnit{102, 40, 70};
constexpr Place equals{"ScaleEqualKey", {174, 40, 30}};
constexpr Place to{206, 40, 90};
constexpr Place toUnit{298, 40, 70};
constexpr Place ratioFrom{10, 110, 90};
constexpr Place colon{"ScaleColonKey", {112, 110, 30}};
constexpr Place ratioTo{144, 110, 90};
constexpr Place nameLabel{"SetScaleTool_ScaleNameInputStrKey", {10, 140, 120}};
constexpr Place name{132, 140, 200};
}  // namespace at

const UnitsStyle& inputUnits() { return *userSettings().units->input(); }

/// 1 in the units for input, or in inches if those are feet and inches.
ScaleSide oneInputUnit() {
    ScaleSide side = ScaleSide::of(1, inputUnits());
    // ScaleSide::of may answer in another unit, with the value converted to match. The 1 is put
    // back, so that only the unit, precision and format are taken from it.
    side.value = 1;
    return side;
}

// Drops the unit and the format, which mean nothing in a ratio.
ScaleSide asRatio(const ScaleSide& side) { return {.value = side.value, .precision = side.precision}; }

// The entry IDs of the built-in scales are compared with the hash; the user's own scales are
// looked up by it.
bool exists(const std::string& hash) {
    const plugin::Entries builtin = builtinScaleEntries();
    return std::ranges::any_of(builtin, [&](const auto& entry) { return entry->entryID() == hash; }) ||
           findCustomScale(hash);
}

}  // namespace

CustomScaleDialog::CustomScaleDialog()
    : FormDialog("", {400, 180}),
      section_(plugin::BasePlugin::instance()->preferences()->getOrCreateDictPref("Tools", nullptr)) {
    const Condition absolute = [this] { return isAbsolute(); }, ratio = [this] { return !isAbsolute(); };
    const Action tidy = [this] { tidyFields(); };
    // The row is bound to nothing, so the choice lives in the row alone and isAbsolute asks it
    // there.
    style_ = &radios(styles, Bound<Style>());
    from_.length.row = &text(at::from).enabledIf(absolute).then(tidy);
    from_.unit = &popup(at::fromUnit, scaleUnitsListData()).enabledIf(absolute);
    label(at::equals).enabledIf(absolute);
    to_.length.row = &text(at::to).enabledIf(absolute).then(tidy);
    to_.unit = &popup(at::toUnit, scaleUnitsListData()).enabledIf(absolute);
    from_.ratio.row = &text(at::ratioFrom).enabledIf(ratio).then(tidy);
    label(at::colon).enabledIf(ratio);
    to_.ratio.row = &text(at::ratioTo).enabledIf(ratio).then(tidy);
    name_ = &text(at::name).caption(at::nameLabel).then(tidy);
    // Each popup needs a first choice, because showLength leaves it alone when a side brings no
    // unit.
    for (const SideRows* side : {&from_, &to_}) side->unit->show(entryKeyForScaleUnits(UnitType::inch));
    checkedBy([this] { return acceptTyped(); });
}

// Showing

std::unique_ptr<Scale> CustomScaleDialog::askForNew() {
    return ask("Dovscale_NewScaleKey", [this] { showNew(oneInputUnit()); });
}

std::unique_ptr<Scale> CustomScaleDialog::askForMeasured(double length) {
    // showNew reads this preference, so it must be set before ask. It stays set, and a later
    // askForNew starts with the equation too.
    setInputCustomScaleStyle(Style::absolute);
    // With inches for input, 144 points become 2, and the dialog opens with 2 inches on the left
    // and 1 inch on the right.
    const ScaleSide measured = ScaleSide::of(convertPointsToUnits(length, inputUnits().units()), inputUnits());
    return ask("SetScaleToolTitleKey", [&] { showNew(measured); });
}

std::unique_ptr<Scale> CustomScaleDialog::askForChanged(const Scale& scale) {
    return ask("Dovscale_EditScaleKey", [&] { showChanged(scale); });
}

std::unique_ptr<Scale> CustomScaleDialog::ask(const char* titleKey, const Action& prepare) {
    // One dialog can be asked for from several places. A request that comes while it is open gets
    // null, as after a cancel, and what is being typed stays untouched.
    if (visible()) return nullptr;
    setTitle(productText(titleKey));
    return run(prepare) ? typedScale() : nullptr;
}

void CustomScaleDialog::showNew(const ScaleSide& from) {
    // A stored number that is neither style counts as absolute, so one button is always chosen.
    style_->show(inputCustomScaleStyle() == Style::ratio ? Style::ratio : Style::absolute);
    showLength(from_, from);
    showLength(to_, oneInputUnit());
    for (SideRows* side : {&from_, &to_}) side->ratio.show({});
    name_->show("");
}

void CustomScaleDialog::showChanged(const Scale& scale) {
    const bool absolute = scale.relationship() == Scale::Relationship::equalsSign;
    // Fills both forms of a side, then empties the text of the one that the scale does not use. A
    // ratio passes one input unit to showLength, so the popup has a sensible unit if the user
    // switches to the equation.
    const auto showSide = [&](SideRows& rows, const ScaleSide& side) {
        showLength(rows, absolute ? side : oneInputUnit());
        rows.ratio.show(asRatio(side));
        (absolute ? rows.ratio : rows.length).row->show("");
    };
    style_->show(absolute ? Style::absolute : Style::ratio);
    showSide(from_, ScaleSide::of(scale.fromValue(), *scale.fromUnits()));
    showSide(to_, ScaleSide::of(scale.toValue(), *scale.toUnits()));
    name_->show(scale.name());
}

void CustomScaleDialog::showLength(SideRows& rows, const ScaleSide& side) {
    rows.length.show(side);
    // Without a key the popup keeps its unit: typing 5 leaves it on feet, while typing 5 in moves
    // it to inches.
    if (const std::string key = entryKeyForScaleUnits(side.unit); !key.empty()) rows.unit->show(key);
}

void CustomScaleDialog::NumberRow::show(const ScaleSide& side) {
    shown = side;
    // The popup alone holds the unit. If it stayed here, read would return it as though it had
    // been typed, and tidyFields would undo each new choice in the popup.
    shown.unit = UnitType::none;
    row->show(side.text());
}

// Reading

ScaleSide CustomScaleDialog::NumberRow::read() const {
    const std::string text = row->value().value_or("");
    // An unchanged text returns the stored number. If 0.33333 is shown as 0.333, it comes back as
    // 0.33333, where reading the text would lose the rest.
    return text == shown.text() ? shown : ScaleSide::read(text);
}

/// A unit that was typed moves from the field to its popup.
void CustomScaleDialog::tidyFields() {
    for (SideRows* side : {&from_, &to_}) {
        showLength(*side, side->length.read());
        side->ratio.show(asRatio(side->ratio.read()));
    }
}

ScaleSide CustomScaleDialog::typedSide(const SideRows& rows) const {
    if (!isAbsolute()) return asRatio(rows.ratio.read());
    ScaleSide side = rows.length.read();
    // The unit comes from the popup and not from the text, so tidyFields must have run before
    // this.
    side.unit = scaleUnitsForEntryKey(rows.unit->value().value_or(""));
    if (!isOneOf(side.unit, UnitFamily::fractional)) side.format = ValueFormatType::decimal;
    return side;
}

std::unique_ptr<Scale> CustomScaleDialog::typedScale() const {
    const ScaleSide from = typedSide(from_), to = typedSide(to_);
    auto scale = std::make_unique<Scale>(recordVersion, false);
    scale->setFromData(from.value, from.unit, UnitLengthType::commonLabel, from.precision, from.format);
    scale->setRelationship(isAbsolute() ? Scale::Relationship::equalsSign : Scale::Relationship::colon);
    scale->setToData(to.value, to.unit, UnitLengthType::commonLabel, to.precision, to.format);
    scale->setName(utils::stringTrim(*name_->value()));
    return scale;
}

bool CustomScaleDialog::acceptTyped() {
    // A unit that was typed last has to reach its popup before typedScale reads it.
    tidyFields();
    if (!exists(typedScale()->hash())) return true;
    plugin::showMessageDialog(productText("Dovscale_ScaleAlreadyExistsKey"));
    return false;
}

}  // namespace kel::dv
