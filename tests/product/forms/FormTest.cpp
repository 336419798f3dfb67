/*
 * Checks how forms tie widgets to values, in panels and in dialogs. A small style panel records
 * what an edit passes to the selection, and shows that the current style is changed after that.
 * The walls panel and a dialog cover units, presets, limits and the moment at which a bound
 * variable is written. The last tests compare list entries with the identifiers that are used to
 * find them again. Edits are simulated by type(), which sets a text and then reports the change.
 */
#include "framework/ui/entries/ComboBox.h"
#include "framework/ui/entries/PopupMenu.h"
#include "framework/ui/widgets/Checkbox.h"
#include "framework/ui/widgets/Label.h"
#include "framework/ui/widgets/RadioButton.h"
#include "framework/ui/widgets/TextField.h"
#include "product/forms/ControlBarWidgets.h"
#include "product/forms/FormDialog.h"
#include "product/forms/Lists.h"
#include "product/markup/DocumentData.h"
#include "product/panels/StylePanel.h"
#include "product/panels/walls/DovwallsPanel.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/settings/panels/RadodedavuruzSettings.h"
#include "tests/product/ProductTest.h"

#include <limits>
#include <string>
#include <vector>

namespace kel::dv {

using plugin::Widget;
using Style = DimensionStyle;

namespace {

// Setting the text and reporting the change are separate steps, and the form reacts to the second.
// A widget that cannot report changes makes the reference cast throw std::bad_cast, which fails
// the test.
void type(Widget& widget, const std::string& text) {
    widget.setText(text);
    dynamic_cast<plugin::ValueChangedWidget&>(widget).valueChanged();
}

constexpr Radio<Style::Format> formats[] = {{Style::Format::measurement, {"OKBtnTextKey", {0, 0, 50}}},
                                            {Style::Format::letters, {"NoBtnTextKey", {60, 0, 50}}}};

/// Notes what it is to give to the selection.
struct SmallStylePanel : StylePanel<RadodedavuruzSettings, Style> {
    // The callback captures this before the members below exist, and it writes to pushed, which is
    // initialized last. No edit may therefore be reported during construction.
    SmallStylePanel()
        : StylePanel(*userSettings().dimensions, nullptr, {"Radodedavuruz", 100, 21000}, MarkupFamily::dimension,
                     [this](const Style& style, const Mask& marked) { updateSelected(style, marked); }) {}
    // Copying the marked members onto the current style must reproduce the style that was passed
    // in, so the mask covers whatever the edit changed. The last check makes sure that it does not
    // mark unrelated members as well.
    void updateSelected(const Style& style, const Mask& marked) {
        pushed.push_back(style.terminator()->length());
        Style unmarked(currentStyle());
        plugin::copyMarked(style, unmarked, marked);
        EXPECT_TRUE(plugin::sameMembers(unmarked, style));
        EXPECT_FALSE(plugin::sameMembers(currentStyle(), style)) << "the current style comes second";
        EXPECT_FALSE(marked.witnessGap || marked.terminator.weight);
    }

    // The length belongs to the terminator inside the style, so the attribute is a path of two
    // members, and its mark is nested in the same way.
    ValueField& length = form_.field({0, 30, 50}, Quantity::panelLength,
                                     attribute(plugin::within(Style::terminatorMember, TerminatorStyle::lengthMember)));
    CheckRow& slides = form_.check({0, 60, 50}, attribute(Style::textSlideMember));
    // Being on the control bar, the two buttons are what getControlBarWidgets() hands over, as two
    // pairs.
    RadioRow<Style::Format>& format = form_.radios(formats, attribute(Style::formatMember)).onControlBar();
    TextRow& custom = form_.text({60, 30, 50}, attribute(Style::customTextMember));
    std::vector<double> pushed;
};

}  // namespace

struct FormTest : ProductTest {};

IN_HOST(FormTest, AnEditGoesToTheSelectionAndThenToTheCurrentStyle) {
    SmallStylePanel panel;
    const Style& current = *panel.settings()->style();
    type(panel.length.widget(), "1");
    EXPECT_TRUE(panel.pushed.empty());

    panel.setStyledArtSelected(true);
    // Of these three edits one is passed on. The field shows three decimals, so 0.030" is just how
    // 0.0304 looks when shown, and typing it must not round the stored value. A text that is no
    // number changes nothing and stays in the field. Lengths are kept in points: 0.0304 inches are
    // 2.1888.
    for (const char* text : {"0.0304", "0.030\"", "long"}) type(panel.length.widget(), text);
    EXPECT_THAT(panel.pushed, testing::ElementsAre(testing::DoubleNear(0.0304 * 72, 1e-9)));
    EXPECT_NEAR(current.terminator()->length(), 0.0304 * 72, 1e-9);
    EXPECT_EQ(panel.length.widget().text(), "long");
}

IN_HOST(FormTest, WhatASelectionDisagreesOnIsMixedAndLeavingItIsNoEdit) {
    SmallStylePanel panel;
    panel.setStyledArtSelected(true);
    const Style common(*panel.settings()->style());
    const Style::Mask nothing;
    // An empty mask says that the selected styles agree on nothing, so the widgets go blank
    // although a style is passed along.
    panel.updateFromStyle(&common, &nothing, true, true);
    EXPECT_FALSE(panel.slides.value() || panel.format.value() || panel.custom.value());
    EXPECT_EQ(panel.length.widget().text(), "");
    // A blank field that is left blank stands for mixed values. Taking it for an edit would
    // overwrite the differing values of the selection.
    type(panel.length.widget(), "");
    type(panel.custom.widget(), "");
    EXPECT_TRUE(panel.pushed.empty());

    panel.syncWidgetsWithSettings();
    EXPECT_EQ(panel.length.widget().text(), "0.125\"");
    EXPECT_EQ(panel.format.value(), Style::Format::measurement);

    ControlBarWidgets bar;
    panel.getControlBarWidgets(bar);
    ASSERT_EQ(bar.pairs().size(), 2u);
    // The copies on the bar form a radio group of their own. Choosing one in code clears its
    // neighbour but does not report an edit, so the panel keeps its format.
    dynamic_cast<plugin::RadioButton&>(*bar.pairs()[1].copy).setChosen(true);
    EXPECT_FALSE(dynamic_cast<plugin::RadioButton&>(*bar.pairs()[0].copy).chosen());
    EXPECT_EQ(panel.format.value(), Style::Format::measurement);
}

IN_HOST(FormTest, TheWallsPanelFollowsUnitsAndPresets) {
    DovwallsPanel& panel = *panels().walls;
    ControlBarWidgets bar;
    panel.getControlBarWidgets(bar);
    // A bar follows each text, so a blank field shows up as two bars in a row.
    const auto texts = [&bar] {
        std::string all;
        for (const auto& pair : bar.pairs()) all += pair.source->text() + "|";
        return all;
    };
    // The unit in the text counts, not the one the panel shows: 10 cm are stored as 7200 / 25.4
    // points and appear as 100.000 mm once the units change.
    type(*bar.pairs().at(3).source, "10 cm");
    userSettings().units->panels()->setUnits(UnitType::millimeter);
    panel.syncWidgetsWithSettings();
    EXPECT_EQ(texts(), "Draw walls from:|Middle|Thickness:|100.000 mm|");

    DovwallsSettings preset("8.0.0");
    preset.setWallDatum(DovwallsSettings::WallDatumType::outside);
    // Just the marked member is taken from the preset and shown. The thickness goes blank in the
    // panel, while the settings keep the value typed before.
    DovwallsSettingsMap marked;
    marked.wallDatum = true;
    panel.updateFromSettings(&preset, &marked, true, true);
    EXPECT_EQ(texts(), "Draw walls from:|Outside|Thickness:||");
    EXPECT_EQ(panel.settings()->wallDatum(), preset.wallDatum());
    EXPECT_NEAR(panel.settings()->wallThickness(), 7200 / 25.4, 1e-9);

    marked = {};
    panel.updateFromSettings(&preset, &marked, false, true);
    EXPECT_EQ(texts(), "Draw walls from:||Thickness:||");
}

IN_HOST(FormTest, FieldsKeepToTheirLimitsAndMayEmptyTheirForm) {
    FormDialog dialog("Test", {200, 100}, Form::Stores::fieldsAtOnce);
    int sides = 5, many = 0;
    double notch = 9;
    ValueField& sidesField = dialog.row("", Quantity::inputCount, bound(sides)).between(3, 100);
    ValueField& notchField =
        dialog.row("", Quantity::inputLength, bound(notch)).accepts([](double n) { return n <= 72; });
    notchField.enabledIf([&] { return sidesField.value() > 3; });
    // The callback destroys the fields, this one included, while its own edit is still being
    // handled. Nothing may use the field references after that.
    ValueField& manyField = dialog.row("", Quantity::inputCount, bound(many)).then([&] { dialog.clear(); });

    // A count is rounded and then held within 3 and 100: 6.5 becomes 7, and 1000 becomes 100. Text
    // that is no number ends at the lower limit. The notch field is enabled anew after each edit,
    // from the value just entered.
    for (const auto& [text, wanted] : {std::pair{"6.5", 7}, {"1000", 100}, {"some", 3}}) {
        type(sidesField.widget(), text);
        EXPECT_EQ(sides, wanted) << text;
        EXPECT_EQ(notchField.widget().enabled(), wanted > 3) << text;
    }
    // Two inches are 144 points, above the 72 that the field accepts, and the field is disabled by
    // now because sides is 3. Typing leaves notch at 9, and store() then writes 144 regardless of
    // both.
    type(notchField.widget(), "2");
    EXPECT_EQ(notch, 9);
    dialog.store();
    EXPECT_EQ(notch, 144);

    // The number does not fit an int and must stop at the largest one instead of wrapping round.
    type(manyField.widget(), "99999999999");
    EXPECT_EQ(many, std::numeric_limits<int>::max());
    EXPECT_EQ(dialog.widgetList().size(), 2u) << "OK and Cancel";
}

IN_HOST(FormTest, ListsAndTheirIdentifiersAgree) {
    const plugin::Entries units = unitsListData();
    EXPECT_EQ(units.size(), 21u);
    for (const auto& entry : units)
        EXPECT_EQ(entryKeyForUnits(dynamic_cast<plugin::EntryData<UnitsStyle*>&>(*entry).userData()), entry->entryID());
    // The fractional format with whole precision does not keep the style from being matched to the
    // entry for its unit.
    const UnitsStyle odd(UnitType::thousandth, UnitLengthType::shortLabel, ValueFormatType::fractional,
                         PrecisionType::whole, "8.0.0");
    EXPECT_EQ(entryKeyForUnits(&odd), "BuiltInUnits_mil");

    EXPECT_EQ(scaleUnitsListData().size(), 13u);
    // Units without an entry in the scale list give an empty key, and an unknown key falls back to
    // inches. The key "thou" is understood too, but comes back as "mil".
    EXPECT_EQ(entryKeyForScaleUnits(UnitType::feetAndInches) + entryKeyForScaleUnits(UnitType::shaku), "");
    EXPECT_EQ(scaleUnitsForEntryKey("尺"), UnitType::inch);
    EXPECT_EQ(entryKeyForScaleUnits(scaleUnitsForEntryKey("thou")), "mil");

    // One key serves both popups: an eighth reads as three decimals in one and as 1/8 in the
    // other.
    const std::string eighths = entryKeyForPrecision(PrecisionType::eighth);
    EXPECT_EQ(decimalPrecisionPopup({}, 50, eighths)->text(), "0.000");
    EXPECT_EQ(fractionalPrecisionPopup({}, 50, eighths)->text(), "1/8");
    // A size close to a built-in one selects that entry, as 12.4 does with 12. A size without a
    // near entry is shown as its own text.
    EXPECT_EQ(fontSizesComboBox({}, 50, 12.4)->currentID(), "BuiltInFontSize_12Pts");
    EXPECT_EQ(fontSizesComboBox({}, 50, 13)->text(), "13 pt");
    EXPECT_EQ(builtinScalesPopup({}, 50, "")->currentIndex(), 21);
}

IN_HOST(FormTest, LayersAreFoundAgainAfterTheirRecordsAreGone) {
    DocumentData& data = *DocumentData::instance();
    data.createDimLayer();
    data.reloadLayerData();
    const auto layers = layerScaleListData();
    ASSERT_TRUE(layers && layers->size() == 1);
    EXPECT_THAT(layers->front()->value(), testing::StartsWith("Layer 1 @ 1"));
    // This replaces the layer records behind the list, so an entry has to lead to its layer by
    // identifier and not by a kept pointer.
    data.reloadLayerData();
    const LayerData* found = layerDataForEntryKey(layers->front()->entryID());
    ASSERT_TRUE(found);
    EXPECT_EQ(found->layer()->name(), "Layer 1");
    EXPECT_FALSE(layerDataForEntryKey("gone"));
}

}  // namespace kel::dv
