/*
 * Builds the dialog of a tool that shapes a corner by a style, two offsets and a notch size. The
 * fields depend on each other: the notch may not exceed either offset, and it can be edited only
 * for styles that have notches. The checks tell the user why a value does not do. The stored
 * values reach CornerTool through shape().
 */
#include "product/tools/edit/CornerProfileTool.h"

#include "framework/plugin/Alerts.h"
#include "product/forms/FormDialog.h"
#include "product/tools/edit/geometry/CornerCut.h"

#include <utility>

namespace kel::dv {

namespace {

constexpr Radio<CornerType> styles[] = {
    {CornerType::Chamfer, {Pictures(19260, 0, 19270), {10, 10, 60, 60}}},
    {CornerType::SquareInset, {Pictures(19280, 0, 19290), {80, 10, 60, 60}}},
    {CornerType::Round, {Pictures(19300, 0, 19310), {10, 80, 60, 60}}},
    {CornerType::RoundNotched, {Pictures(19320, 0, 19330), {80, 80, 60, 60}}},
    {CornerType::RoundDoubleNotched, {Pictures(19340, 0, 19350), {150, 80, 60, 60}}},
    {CornerType::Cove, {Pictures(19360, 0, 19370), {220, 80, 60, 60}}},
    {CornerType::CoveNotched, {Pictures(19380, 0, 19390), {290, 80, 60, 60}}},
    {CornerType::CoveDoubleNotched, {Pictures(19400, 0, 19410), {360, 80, 60, 60}}},
};

// The condition is passed on, so that one call can both inform the user and decide.
bool holdsOrTell(bool condition, const char* messageKey) {
    if (!condition) plugin::showMessageDialog(productText(messageKey));
    return condition;
}

auto largeEnough(const char* messageKey) {
    return [messageKey](double offset) { return holdsOrTell(offset >= CornerShape::smallestSize, messageKey); };
}

}  // namespace

void CornerProfileTool::addInputRows(FormDialog& dialog) {
    const auto sizeRow = [&dialog](const char* labelKey, double top, Bound<double> size) -> ValueField& {
        return dialog.field({142, top, modalWidgetTextFldWidth}, Quantity::inputLength, std::move(size))
            .caption({labelKey, {modalWidgetStartX, top, 130, Align::right}})
            .atLeast(CornerShape::smallestSize);
    };
    auto& style = dialog.radios(styles, inputCornerStyleSetting());
    ValueField& first = sizeRow("CornerProfileTool_FirstClickInputStrKey", 150, inputFirstClickOffsetSetting());
    ValueField& second = sizeRow("CornerProfileTool_SecondClickInputStrKey", 180, inputSecondClickOffsetSetting());
    ValueField& notch = sizeRow("CornerProfileTool_NotchInputStrKey", 210, inputNotchSetting());

    // A notch size that did not fit before may fit once an offset has grown, so it is checked
    // again and stored then. With offsets of 72 a notch of 100 does not fit; it does after both
    // are raised to 120.
    const auto checkNotch = [this, &notch] {
        if (notchFits(notch.value())) notch.store();
    };
    first.accepts(largeEnough(cornerRefusal::firstTooSmall)).then(checkNotch);
    second.accepts(largeEnough(cornerRefusal::secondTooSmall)).then(checkNotch);
    notch.accepts([this](double size) { return notchFits(size); });
    style.then([&style, &notch] { notch.setEnabled(CornerShape{*style.value()}.notchCount() > 0); });
}

// The comparison uses the stored offsets, not the text in the fields. With offsets of 72 and 20 a
// notch of 20 fits and one of 21 does not.
bool CornerProfileTool::notchFits(double notch) const {
    const bool fits = notch <= inputFirstClickOffset() && notch <= inputSecondClickOffset();
    return holdsOrTell(fits, cornerRefusal::notchTooBig);
}

}  // namespace kel::dv
