/*
 * Checks the settings records behind the panels: what a copy carries over, how setters treat
 * values and keys they don't know, what becomes of stored values of the wrong kind, and which
 * members a new record serializes. Some tests build records straight from a version string, others
 * go through the Plugin instance and change the settings its panels hold. Member names and values
 * are compared as listings of the JSON nodes, so a changed default or a renamed member fails here.
 * Records read from preferences stay tied to them, which is why one test writes through one record
 * and reads through another.
 */
#include "foundation/json/JsonReader.h"
#include "framework/persistence/Preferences.h"
#include "product/app/Plugin.h"
#include "product/panels/control/DovcontrolControlBar.h"
#include "product/panels/dimensions/RadodedavuruzPanel.h"
#include "product/panels/guides/DovguidesPanel.h"
#include "product/panels/labels/DovlabelsPanel.h"
#include "product/panels/repeat/DovrepeatPanel.h"
#include "product/panels/scale/DovscalePanel.h"
#include "product/panels/shortcuts/ZorirorevoraPanel.h"
#include "product/panels/tracker/DovtrackerPanel.h"
#include "product/panels/units/DovunitsPanel.h"
#include "product/panels/walls/DovwallsPanel.h"
#include "product/units/Scale.h"
#include "tests/product/ProductTest.h"
#include "tests/support/Records.h"

namespace kel::dv {

using testing::ElementsAre;
using testing::IsEmpty;

struct SettingsTest : HostTest {};

/// What a copy leaves out, when every member of the source has another value than a new record.
template <class Settings>
std::vector<std::string> leftOut() {
    // The record is const, yet its node can still be changed through dataNode(). That is how the
    // members get other values before the copy is made. A member the copy takes over is then equal
    // on both sides, while one it leaves out shows its default and is reported.
    const Settings fresh("8.0.0");
    alterAll(*fresh.dataNode());
    return differences(*Settings(fresh).dataNode(), *fresh.dataNode());
}

// ElementsAre compares the order as well as the names. Whoever adds a member to one of these
// records has to copy it or name it here, otherwise the comparison fails.
IN_HOST(SettingsTest, CopyWhatPresetsShare) {
    EXPECT_THAT(leftOut<DovtrackerSettings>(), ElementsAre("DisplayFeetAreaDecimal", "TransformFieldsKeepValue"));
    EXPECT_THAT(leftOut<DovrepeatSettings>(), ElementsAre("CircleRepeatRotate"));
    EXPECT_THAT(leftOut<ZorirorevoraSettings>(), ElementsAre("AutoDimBounds", "CurrentPreset"));
    EXPECT_THAT(leftOut<DovunitsSettings>(), ElementsAre("UnitsLanguage"));
    EXPECT_THAT(leftOut<DovguidesSettings>(), ElementsAre("CursorsSnapToObjects"));
    // Differences are followed into nested objects, so the two sides of Calc_ActualSize are
    // reported by their own dotted names and not as one object.
    EXPECT_THAT(leftOut<DovscaleSettings>(),
                ElementsAre("Calc_ActionType", "Calc_ActualSize.__h", "Calc_ActualSize.__w", "Calc_EquationType",
                            "Calc_PresetScale", "Calc_PresetScaleType", "Calc_ResizeArtToBestFit",
                            "Calc_ResizeArtToBestFitValue"));
    EXPECT_THAT(leftOut<RadodedavuruzSettings>(), IsEmpty());
    EXPECT_THAT(leftOut<DovlabelsSettings>(), IsEmpty());
    EXPECT_THAT(leftOut<DovcontrolSettings>(), IsEmpty());
}

IN_HOST(SettingsTest, ReadKeysOfPopupEntries) {
    DovwallsSettings walls("8.0.0");
    walls.setWallDatum(DovwallsSettings::WallDatumType::outside);
    // The cast makes a value from a bare number. The key read next must still be the one of
    // outside.
    walls.setWallDatum(DovwallsSettings::WallDatumType{3});
    EXPECT_EQ(walls.__wallDatumEntryKey(), "WallDatumOutside");
    walls.__setWallDatumEntryKey("Other");
    // Keys are treated differently from numbers: the unknown key does not leave outside in place
    // but switches the record to middle.
    EXPECT_EQ(walls.wallDatum(), DovwallsSettings::WallDatumType::middle);

    DovscaleSettings scale("8.0.0");
    // Number 0 reads back as architectural, which is also what a new record stores. The unknown
    // key below ends at engineering instead, so the two ways in have different fallbacks.
    scale.setCalcPresetScaleType(DovscaleSettings::CalcScaleClass{0});
    EXPECT_EQ(scale.calcPresetScaleType(), DovscaleSettings::CalcScaleClass::architectural);
    scale.__setCalcPresetScaleTypeEntryKey("Other");
    EXPECT_EQ(scale.calcPresetScaleType(), DovscaleSettings::CalcScaleClass::engineering);
    scale.setCalcActualWidth(10);
    scale.setCalcActualHeight(20);
    // Width and height are stored in one object, so writing the width a second time must not reset
    // the height of 20.
    scale.setCalcActualWidth(144);
    EXPECT_EQ(scale.calcActualWidth(), 144);
    EXPECT_EQ(scale.calcActualHeight(), 20);

    DovunitsSettings units("8.0.0");
    // The first pair is spelled out so that the type of the list can be deduced. The values 8, 9,
    // 10 and 3 come back as set, while 7, set right after 3, must read as 3.
    for (const auto& [set, read] : {std::pair(8, 8), {9, 9}, {10, 10}, {3, 3}, {7, 3}}) {
        units.setUnitsLanguage(set);
        EXPECT_EQ(units.unitsLanguage(), read) << set;
    }
}

IN_HOST(SettingsTest, LeaveStoredValuesThatAreNoRecords) {
    // Three kinds of damage: a number and a string where a record belongs, and a proper record
    // whose nested Style is a number.
    const auto panels =
        json::parse(R"({"RadodedavuruzSettings":5,"DovunitsSettings":"x","DovlabelsSettings":{"Style":7}})");
    const auto dimensions = RadodedavuruzSettings::getOrCreate(panels.get(), "RadodedavuruzSettings", "8.0.0");
    const auto units = DovunitsSettings::getOrCreate(panels.get(), "DovunitsSettings", "8.0.0");
    const auto labels = DovlabelsSettings::getOrCreate(panels.get(), "DovlabelsSettings", "8.0.0");
    // The setter has to report success although the stored value is the number 5. The record
    // therefore works on data of its own here, as the check for an unchanged 5 below shows.
    EXPECT_TRUE(dimensions->style()->setLineWeight(3));
    EXPECT_EQ(units->panels()->units(), UnitType::inch);
    EXPECT_EQ(labels->style()->lineWeight(), 1);
    EXPECT_EQ(panels->member("RadodedavuruzSettings")->intValue(), 5);
    EXPECT_EQ(panels->member("DovunitsSettings")->stringValue(), "x");
    EXPECT_EQ(panels->member("DovlabelsSettings")->member("Style")->intValue(), 7);
}

struct PanelsTest : ProductTest {};

IN_HOST(PanelsTest, ReplaceASectionThatIsNoObject) {
    // The loop variable is a std::string because two character literals could not be joined with +
    // further down.
    for (const std::string stored : {"5", "[1]", "null", "\"x\""}) {
        plugin::Preferences preferences(json::parse("{\"Panels\": " + stored + "}"));
        UserSettings first, second;
        first.loadRecords(preferences);
        // The weight goes into the first set of records and must be seen by the second, loaded
        // later from the same preferences. That works only if loading has put an object in place
        // of the unusable section. The default weight is 1, so a 3 can't come from a fresh record.
        first.dimensions->style()->setLineWeight(3);
        second.loadRecords(preferences);
        EXPECT_EQ(second.dimensions->style()->lineWeight(), 3) << stored;
    }
}

/// The stored format: all versions share the preferences.
TEST_F(PanelsTest, StoreTheirSettings) {
    // Nested objects are listed as {} and empty texts or lists as nothing. Names follow the order
    // of their characters, capitals first, so AutoDimVertical stands before
    // AutoDimensionRadialStyle. The version given to the constructor must come back under __vs.
    const std::pair<std::string, std::string> records[] = {
        {DovtrackerSettings("8.0.0").serialize(),
         "ConstrainProportions false, DisplayAcres false, DisplayFeetAreaDecimal false, MoveType 5, ShowCursorInfo "
         "true, TransformFieldsKeepValue false, __vn 0, __vs 8.0.0"},
        {DovwallsSettings("8.0.0").serialize(),
         "DatumType WallDatumMiddle, ShowInfo true, Thickness 18, __vn 0, __vs 8.0.0"},
        {DovrepeatSettings("9.0.0").serialize(),
         "CircleRepeatRotate true, RepeatColRt true, RepeatRowUp true, RepeatType 1, __vn 0, __vs 9.0.0"},
        {DovcontrolSettings("8.0.6").serialize(), "Visible18 false, __vn 0, __vs 8.0.6"},
        {DovunitsSettings("8.0.0").serialize(),
         "AllNonDimUnitsFollowDimUnits true, InputAppendLabels true, InputUnits {}, PanelsAppendLabels true, "
         "PanelsUnits {}, RulerAppendLabels true, RulerUnits {}, UnitsLanguage LanguageEnglish, __vn 0, __vs 8.0.0"},
        {DovscaleSettings("8.0.0").serialize(),
         "Calc_ActionType 1, Calc_ActualSize {}, Calc_EquationType 1, Calc_PresetScale IDE6MQ==, Calc_PresetScaleType "
         "ArchitecturalScale, Calc_ResizeArtToBestFit ResizeToArtboard, Calc_ResizeArtToBestFitValue 0, CustomScales , "
         "ScaleType 1, __vn 0, __vs 8.0.0"},
        {ZorirorevoraSettings("8.0.0").serialize(),
         "AutoDimBounds true, AutoDimHorizontal true, AutoDimRadialCrosshairs true, AutoDimUnconstrained true, "
         "AutoDimVertical true, AutoDimensionRadialStyle 2, CurrentPreset , UpdateWhichArtType 2, __vn 0, __vs 8.0.0"},
    };
    for (const auto& [stored, expected] : records) EXPECT_EQ(listed(*json::parse(stored), false), expected);
}

TEST_F(PanelsTest, KeepCustomScalesInOrder) {
    DovscaleSettings& settings = *Plugin::instance()->Dovscale()->settings();
    EXPECT_THAT(settings.customScales(), IsEmpty());
    DovscaleSettings::Scales scales;
    for (const char* text : {"1:50", "1:20"}) scales.push_back(Scale::FromString(text, false));
    settings.setCustomScales(scales);
    // customScales() hands out copies. The name set on one must be lost, as the empty name below
    // confirms.
    settings.customScales().front()->setName("Only a copy");
    // Ends the test if the count is wrong, because front() and back() of an empty list are
    // undefined.
    ASSERT_EQ(settings.customScales().size(), 2);
    EXPECT_EQ(settings.customScales().front()->description(), "1:50");
    EXPECT_EQ(settings.customScales().front()->name(), "");
    // Writes back what was just read, which must neither drop the second scale nor move it.
    settings.setCustomScales(settings.customScales());
    EXPECT_EQ(settings.customScales().back()->description(), "1:20");
}

TEST_F(PanelsTest, StartWithInches) {
    const DimensionStyle& style = *Plugin::instance()->Radodedavuruz()->settings()->style();
    EXPECT_EQ(style.units()->units(), UnitType::inch);
    EXPECT_EQ(style.lowerUnits()->units(), UnitType::inch);
    // A style built on its own stores an empty CustomText, so these two texts, different for
    // dimensions and labels, belong to the settings of the panels.
    EXPECT_EQ(style.customText(), "Custom");
    EXPECT_EQ(Plugin::instance()->Dovlabels()->settings()->style()->customText(), "Custom label");
}

TEST_F(PanelsTest, DescribeUnitsInTheLanguageOfTheUnitsPanel) {
    UnitsStyle style(UnitType::inch, UnitLengthType::commonLabel, ValueFormatType::fractional, PrecisionType::half, "");
    EXPECT_EQ(style.description(FormattingDimType::length), "in (fractional)");
    style.setUnits(UnitType::millimeter);
    // The value format was not set anew, yet millimetres are described without one.
    EXPECT_EQ(style.description(FormattingDimType::length), "mm");
    style.setUnits(UnitType::decimalFeet);
    style.setValueFormat(ValueFormatType::decimal);
    // This style is not part of a panel, but its description must still follow the language set
    // there. The check asks for a different text and does not fix the translation.
    Plugin::instance()->Dovunits()->settings()->setUnitsLanguage(8);
    EXPECT_NE(style.description(FormattingDimType::length), "ft (decimal)");
}

TEST_F(PanelsTest, DivideTheGridByTheUnitsOfTheRulers) {
    const DovguidesSettings& guides = *Plugin::instance()->Dovguides()->settings();
    UnitsStyle& ruler = *Plugin::instance()->Dovunits()->settings()->ruler();
    // Spacing is in points, 72 to the inch. Five centimetres are 5 / 2.54 * 72 = 141.73 points,
    // and five subdivisions make one per centimetre. For inches the eighths count only with
    // fractions: 8 parts then, but 10 with decimals.
    const struct {
        UnitType unit;
        ValueFormatType format;
        PrecisionType precision;
        double spacing;
        int subdivisions;
    } cases[] = {
        {UnitType::centimeter, ValueFormatType::decimal, PrecisionType::quarter, 141.73228346456693, 5},
        {UnitType::meter, ValueFormatType::decimal, PrecisionType::whole, 283.46456692913387, 1},
        {UnitType::inch, ValueFormatType::fractional, PrecisionType::eighth, 72, 8},
        {UnitType::inch, ValueFormatType::decimal, PrecisionType::eighth, 72, 10},
        {UnitType::mil, ValueFormatType::fractional, PrecisionType{3}, 36, 10},
        {UnitType::point, ValueFormatType::fractional, PrecisionType::eighth, 72, 12},
        {UnitType::pixel, ValueFormatType::decimal, PrecisionType::thirtySecond, 72, 48},
    };
    // The guides settings are not touched in the loop. A new spacing after a change of the ruler
    // shows that they read its units at the time of the call.
    for (const auto& [unit, format, precision, spacing, subdivisions] : cases) {
        ruler.setUnits(unit);
        ruler.setValueFormat(format);
        ruler.setPrecision(precision);
        EXPECT_DOUBLE_EQ(guides.gridSpacing(), spacing) << int(unit);
        EXPECT_EQ(guides.gridSubdivisions(), subdivisions) << int(unit);
    }
}

}  // namespace kel::dv
