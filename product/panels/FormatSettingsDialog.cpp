/*
 * Builds the form for the lettering, numbering and text of new markup, one box below the other.
 * The constructor picks the current style of the family, and most widgets are bound straight to
 * members of it. The next letter and the next number belong to the document instead, so they pass
 * through `counterText`, which shows a counter as text and reads the typed text back. Labels get a
 * further box for geometry.
 */
#include "product/panels/FormatSettingsDialog.h"

#include "foundation/numbers/Numbers.h"
#include "product/markup/DocumentData.h"
#include "product/panels/StyleTexts.h"
#include "product/settings/CurrentStyles.h"
#include "product/units/LabelNumbering.h"

#include <cstdint>
#include <functional>
#include <limits>
#include <memory>
#include <optional>
#include <utility>

namespace kel::dv {

namespace {

using Rollover = MarkupStyle::AlphaRolloverType;
using Increment = MarkupStyle::NumericIncrementType;

/// One of the document's counters.
struct Counter {
    // Pointers to members let `counterText` serve every counter with the same pair of functions.
    long long (DocumentData::*next)() const;
    bool (DocumentData::*setNext)(long long);
};

// Dimensions and labels count separately, and so do letters and numbers.
constexpr Counter dimensionLetter{&DocumentData::dimAlphaNext, &DocumentData::setDimAlphaNext};
constexpr Counter dimensionNumber{&DocumentData::dimNumericNext, &DocumentData::setDimNumericNext};
constexpr Counter labelLetter{&DocumentData::labelAlphaNext, &DocumentData::setLabelAlphaNext};
constexpr Counter labelNumber{&DocumentData::labelNumericNext, &DocumentData::setLabelNumericNext};

/// Several letters may look alike, so the counter is written only if its text has changed.
Bound<std::string> counterText(Counter counter, std::function<std::string(long long)> show,
                               std::optional<long long> (*read)(const std::string&)) {
    // Both functions share this string, which lives as long as either of them: `get` stores what
    // it has shown, and `set` compares the typed text with it. If an unchanged text were read
    // back, a counter that has come round to a second "A" could fall back to the first.
    const auto shown = std::make_shared<std::string>();
    const auto get = [counter, show, shown] {
        const DocumentData* data = DocumentData::instance();
        // Without a document the field is empty, and `set` then writes nothing.
        return *shown = data ? show((data->*counter.next)()) : std::string();
    };
    const auto set = [counter, read, shown](const std::string& typed) {
        DocumentData* data = DocumentData::instance();
        if (!data || typed == *shown) return;
        // Text that cannot be read leaves the counter as it was.
        if (const std::optional<long long> next = read(typed)) (data->*counter.setNext)(*next);
    };
    return {get, set};
}

std::optional<long long> readLetters(const std::string& text) {
    // Documents count in 32 bits.
    long long index = 0;
    // The index is parsed in 64 bits so that the limit can be checked before it is stored:
    // 2147483647 still passes, 2147483648 does not.
    if (!parseStringToLabelAlpha(text, index) || index > std::numeric_limits<std::int32_t>::max()) return std::nullopt;
    return index;
}

std::optional<long long> readNumber(const std::string& text) { return utils::round(*Quantity::inputCount.read(text)); }

bool ofLabels(MarkupFamily family) { return family == MarkupFamily::label; }
double contentWidth() { return byLanguage(310, 325, 310); }

}  // namespace

// The boxes for both families end at 174 + 80 = 254, within the height of 270; the geometry box
// ends at 266 + 80 = 346, so labels need 360. The cast gives both branches of the conditional the
// common base class, so `style_` refers to the current style itself.
FormatSettingsDialog::FormatSettingsDialog(MarkupFamily family)
    : FormDialog(productText(ofLabels(family) ? "Format Settings" : "Radodedavuruz_FormatSettingsModalStrKey"),
                 {contentWidth(), ofLabels(family) ? 360.0 : 270.0}),
      family_(family),
      style_(ofLabels(family) ? static_cast<MarkupStyle&>(currentLabelStyle()) : currentDimensionStyle()) {
    addLetters();
    addNumbers();
    addCustomText();
    if (ofLabels(family)) addGeometry();
}

void FormatSettingsDialog::addLetters() {
    const Choice<Rollover> rollovers[] = {
        {Rollover::startOverAtA, "AlphaRolloverStartOverAtA", key("StartOverAtAPopupStrKey")},
        {Rollover::startOverAtAA, "AlphaRolloverStartOverAtAA", key("StartAtAAPopupStrKey")},
    };
    // This reads `style_` at each call, so the letter follows the rollover that the style has at
    // that moment.
    const auto show = [this](long long index) { return formatLabelAlpha(index, style_); };
    addBox("Radodedavuruz_FormatABCPopupStrKey", "Dovlabels_ABCPopupStrKey", 10, 60);
    popup({76, 30, 120}, rollovers, bound(style_, MarkupStyle::alphaRolloverMember))
        .caption({key("AfterZLabelStrKey"), {24, 30, 50}});
    addNext(30, counterText(ofLabels(family_) ? labelLetter : dimensionLetter, show, readLetters));
}

void FormatSettingsDialog::addNumbers() {
    const Choice<Increment> increments[] = {
        {Increment::all, "NumericIncrementAll", key("AllNumbersPopupStrKey")},
        {Increment::even, "NumericIncrementEven", key("EvenNumbersPopupStrKey")},
        {Increment::odd, "NumericIncrementOdd", key("OddNumbersPopupStrKey")},
    };
    const auto show = [this](long long number) {
        // A next number of 0 shows as an empty field unless leading zeros are on. If the field
        // stays empty, it equals the text shown, and `counterText` does not try to read a number
        // from it.
        return number == 0 && !style_.numericUseLeadingZeros() ? "" : formatLabelNumber(number, style_);
    };
    addBox("Radodedavuruz_Format123PopupStrKey", "Dovlabels_123PopupStrKey", 82, 80);
    popup({90, 102, 106}, increments, bound(style_, MarkupStyle::numericIncrementMember))
        .caption({key("NumbersLabelStrKey"), {24, 102, 64}});
    addNext(102, counterText(ofLabels(family_) ? labelNumber : dimensionNumber, show, readNumber));

    // The caption and the field for the digits move with the width of the checkbox: for 120 they
    // start at 146 and 208, for 70 at 96 and 158.
    const double zeros = byLanguage(120, 120, 70);
    check({key("LeadingZerosCheckboxStrKey"), {24, 132, zeros}},
          bound(style_, MarkupStyle::numericUseLeadingZerosMember));
    field({88 + zeros, 132, 40}, Quantity::inputCount, bound(style_, MarkupStyle::numericNumLeadingZerosMember))
        .caption({key("NumDigitsLabelStrKey"), {26 + zeros, 132, 60}});
}

void FormatSettingsDialog::addCustomText() {
    const Choice<bool> selections[] = {
        {false, "false", key("DoNotSelectTextPopupStrKey")},
        {true, "true", key("SelectTextPopupStrKey")},
    };
    addBox("Radodedavuruz_FormatCustomPopupStrKey", "Dovlabels_CustomTextPopupStrKey", 174, 80);
    popup({{92, 194, 140}, same, {71, 194, 140}}, selections, bound(style_, MarkupStyle::selectCustomTextMember))
        .caption({key("SelectionLabelStrKey"), {24, 194, 66}, same, {24, 194, 45}});
    text({{62, 224, 220}, same, {92, 224, 190}}, bound(style_, MarkupStyle::customTextMember))
        .caption({key("TextLabelStrKey"), {24, 224, 36}, same, {24, 224, 66}});
}

void FormatSettingsDialog::addGeometry() {
    // This is the object that `style_` refers to for labels, but in the type that has the geometry
    // members.
    LabelStyle& style = currentLabelStyle();
    // Dimensions have no such box, so their key is null; `addBox` does not pick it for labels.
    addBox(nullptr, "Dovlabels_GeometryPopupStrKey", 266, 80);
    check({"Dovlabels_GeoXCheckboxStrKey", {24, 280, 40}}, bound(style, LabelStyle::geoShowXMember));
    check({"Dovlabels_GeoYCheckboxStrKey", {66, 280, 40}}, bound(style, LabelStyle::geoShowYMember));
    check({"Dovlabels_GeoWCheckboxStrKey", {108, 280, 60}}, bound(style, LabelStyle::geoShowWMember));
    check({"Dovlabels_GeoHCheckboxStrKey", {170, 280, 60}}, bound(style, LabelStyle::geoShowHMember));
    check({"Dovlabels_GeoLPCheckboxStrKey", {24, 310, 144}}, bound(style, LabelStyle::geoShowPMember));
    check({"Dovlabels_GeoACheckboxStrKey", {170, 310, 60}}, bound(style, LabelStyle::geoShowAMember));
}

void FormatSettingsDialog::addBox(const char* dimensionsKey, const char* labelsKey, double top, double height) {
    // A content width of 310 gives a box from 10 to 300, which leaves a margin of 10 on either
    // side.
    box({ofLabels(family_) ? labelsKey : dimensionsKey, {10, top, contentWidth() - 20, height}});
}

void FormatSettingsDialog::addNext(double top, Bound<std::string> counter) {
    const double caption = byLanguage(40, 55, 40);
    // The field begins 2 after the caption ends: a caption of 40 runs from 200 to 240 and the
    // field from 242 to 282, while one of 55 moves the field to 257.
    text({202 + caption, top, 40}, std::move(counter)).caption({key("NextLabelStrKey"), {200, top, caption}});
}

const char* FormatSettingsDialog::key(const char* ending) const { return styleTextKey(family_, ending); }

}  // namespace kel::dv
