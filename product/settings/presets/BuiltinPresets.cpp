// The two presets that come with the product: feet and inches for architects, centimetres for engineers.

#include "product/settings/Languages.h"
#include "product/settings/presets/Preset.h"

namespace kel::dv {

namespace {

using Trade = Preset::BuiltinPresetType;
using enum UnitType;
using enum UnitLengthType;

// Converts to points, at 72 to the inch: 72 / 25.4 is about 2.8346, so millimeters(4) is about
// 11.34 points.
constexpr double millimeters(double count) { return count * 2.8346456692913384; }

// Groups what differs between units, so that one call of either() picks all three values together.
struct Units {
    UnitType unit;
    UnitLengthType label;
    PrecisionType precision;
};

constexpr Units feetInches{feetAndInches, shortLabel, PrecisionType::eighth},
    centimeters{centimeter, commonLabel, PrecisionType::quarter};

void setUnits(UnitsStyle& style, const Units& units) {
    style.setUnits(units.unit);
    style.setUnitLength(units.label);
    // The format is decimal for both trades, even with feet and inches, which is why it is not
    // part of Units.
    style.setValueFormat(ValueFormatType::decimal);
    style.setPrecision(units.precision);
}

/// Fills in a preset from rows of two values: `either(architecture, engineering)`.
class Builtin {
public:
    // Any type but architecture would count as engineering here, so FromEnum must turn away
    // unknown values first.
    explicit Builtin(Trade type) : architecture_(type == Trade::architecture) {}

    // The getters hand out the records nested in the preset, so the fill methods write straight
    // into it. The scale settings are not filled in and keep their defaults. The two names must
    // differ, because the hash of a preset comes from its name.
    std::unique_ptr<Preset> make() const {
        auto preset = std::make_unique<Preset>(recordVersion);
        preset->setName(productText(either("PresetBasicArchitectureKey", "PresetBasicEngineeringKey")));
        fillDimensions(*preset->dimsSettings()->style());
        fillDimensionValues(*preset->dimsSettings()->style());
        fillLabels(*preset->labelsSettings()->style());
        fillUnits(*preset->unitsSettings());
        fillOthers(*preset);
        return preset;
    }

private:
    template <class T>
    T either(T architecture, T engineering) const {
        // Both arguments must deduce the same T: either(9.0, millimeters(4)) compiles, but with a
        // plain 9 it would not, since int and double conflict.
        return architecture_ ? architecture : engineering;
    }

    // Sets what dimensions and labels have in common. Both callers run this first and then add
    // their own members, including the terminator type, which is left open here.
    void fillMarkup(MarkupStyle& style) const {
        using enum MarkupStyle::AlphaRolloverType;
        style.font()->setFaceFromString("Helvetica");
        style.font()->setSize(14);
        style.terminator()->setLength(either(9.0, millimeters(4)));
        style.terminator()->setWeight(1);
        style.terminator()->setAngle(geo::Angle(either(17.5, 15.0), geo::Angle::degrees));
        style.setLineWeight(1);
        style.setColor(ArtColor::black());
        setUnits(*style.units(), either(feetInches, centimeters));
        style.setNumericUseLeadingZeros(either(false, true));
        // The count is set for both trades, though only engineering turns leading zeros on. If the
        // user turns them on in the architecture preset, the count is already 3.
        style.setNumericNumLeadingZeros(3);
        style.setNumericIncrement(MarkupStyle::NumericIncrementType::all);
        style.setAlphaRollover(either(startOverAtAA, startOverAtA));
        style.setSelectCustomText(true);
    }

    void fillDimensions(DimensionStyle& style) const {
        using enum DimensionStyle::TextPlacement;
        fillMarkup(style);
        style.terminator()->setTermType(either(TerminatorStyle::Type::slash, TerminatorStyle::Type::filledArrow));
        style.setCustomText(productText("PresetDimCustomStringKey"));
        style.setFormat(DimensionStyle::Format::measurement);
        style.setTerminatorDirection(DimensionStyle::TerminatorDirection::bestSide);
        // Architecture puts the text above or to the left of the line, engineering in line with
        // it. Horizontal, vertical and other dimensions each have their own placement, so all
        // three must be set to keep a preset consistent.
        style.setHPlacement(either(horizontalAbove, inlineLevel));
        style.setVPlacement(either(verticalLeft, inlineLevel));
        style.setUPlacement(either(otherAbove, otherInlineLevel));
        // The architecture lengths here and below are fractions of an inch in points: 4.5 is 1/16,
        // 9 is 1/8, 18 is 1/4, 27 is 3/8 and 36 is 1/2. The engineering lengths are whole
        // millimetres.
        style.setTextFloatDistance(either(4.5, millimeters(2)));
        style.setTextSpacing(either(18.0, millimeters(6)));
        style.setTextSlide(either(true, false));
        style.setAppendDiameterLabel(true);
        style.setDiameterLabelPosition(DimensionStyle::DiameterLabelPosition::before);
        style.setUseUniversalTextAngle(either(false, true));
        style.setLineExtension(either(9.0, 0.0));
        style.setLineSnapOffset(either(27.0, millimeters(10)));
        style.setWitnessWeight(1);
        style.setWitnessGap(either(4.5, millimeters(2)));
        style.setWitnessExtension(either(9.0, millimeters(4)));
        style.setDiameterLeaderSpansCircle(true);
        style.setDiameterLeaderLength(either(36.0, millimeters(10)));
        style.setChainJISTerminated(either(false, true));
    }

    void fillDimensionValues(DimensionStyle& style) const {
        style.setUpperUnitsSmallFractions(true);
        style.setUpperUnitsAppendLabels(true);
        style.setUpperUnitsAppendTolerance(false);
        style.setUpperUnitsToleranceValue(
            productText(either("PresetArchToleranceString1Key", "PresetEngToleranceString1Key")));
        style.setUpperUnitsToleranceSuperscript(either(false, true));
        style.setUpperUnitsAddReferenceParens(false);

        style.setDualUnits(either(false, true));
        // The lower units are filled in for architecture too, although dual units are off there,
        // so turning them on later finds a complete style. T comes from feetInches alone, as a
        // braced list takes no part in deduction.
        setUnits(*style.lowerUnits(), either(feetInches, {inch, commonLabel, PrecisionType::eighth}));
        style.setLowerUnitsSmallFractions(either(true, false));
        style.setLowerUnitsAppendLabels(true);
        style.setLowerUnitsAppendTolerance(false);
        style.setLowerUnitsToleranceValue(
            productText(either("PresetArchToleranceString2Key", "PresetEngToleranceString2Key")));
        style.setLowerUnitsToleranceSuperscript(either(false, true));
        style.setLowerUnitsAddReferenceParens(false);
    }

    void fillLabels(LabelStyle& style) const {
        fillMarkup(style);
        // Both trades use the arrow for labels, unlike dimensions, where architecture has a slash.
        style.terminator()->setTermType(TerminatorStyle::Type::filledArrow);
        style.setCustomText(productText("PresetLabelCustomStringKey"));
        style.setFormat(either(LabelStyle::Format::letters, LabelStyle::Format::numbers));
        style.setLeaderType(either(LabelStyle::Leader::broken, LabelStyle::Leader::wave));
        style.setLeaderLength(either(18.0, millimeters(6)));
        style.setBorderShape(either(LabelStyle::Border::circle, LabelStyle::Border::none));
        style.setBorderShapeStretched(false);
        style.setBorderShapeFilled(false);
        style.setBorderSpacing(either(9.0, millimeters(3)));
        // The six setters share one signature, so a loop over member pointers can turn them all
        // on.
        for (const auto show : {&LabelStyle::setGeoShowX, &LabelStyle::setGeoShowY, &LabelStyle::setGeoShowW,
                                &LabelStyle::setGeoShowH, &LabelStyle::setGeoShowP, &LabelStyle::setGeoShowA})
            (style.*show)(true);
        style.setSectionLineDoubleThick(either(true, false));
        style.setSectionLinePrimed(true);
    }

    void fillUnits(DovunitsSettings& units) const {
        // The default is true, so a new preset has to turn this off explicitly.
        units.setAllNonDimensionUnitsFollowDimensionUnits(false);
        setUnits(*units.input(), either(feetInches, centimeters));
        units.setInputAppendLabels(true);
        setUnits(*units.ruler(), either(feetInches, centimeters));
        units.setRulerAppendLabels(true);
        // With braces on both sides nothing is left to deduce T from, so it has to be named.
        // Panels use finer units than the input: inches instead of feet and inches, and whole
        // millimetres instead of centimetres.
        setUnits(*units.panels(), either<Units>({inch, shortLabel, PrecisionType::eighth},
                                                {millimeter, commonLabel, PrecisionType::whole}));
        units.setPanelsAppendLabels(true);
    }

    // Members that are not set here keep the defaults of their records; for example,
    // updateWhichArt stays at all and autoDimensionBounds stays off.
    void fillOthers(Preset& preset) const {
        DovaxonometricSettings& views = *preset.axoSettings();
        views.setViewLocked(false);
        views.setForeshorten(true);
        views.setAutoExpandArt(false);

        DovguidesSettings& guides = *preset.guidesSettings();
        guides.setRulersVisible(false);
        guides.setGridsColor(ArtColor::blue());
        guides.setCursorsShowFullScreen(either(true, false));

        using enum DovrepeatSettings::RepeatType;
        DovrepeatSettings& repeat = *preset.repeatSettings();
        repeat.setRepeatType(either(betweenEdges, betweenCenters));
        // This differs from the record's default, which is true, so leaving the line out would
        // change the preset.
        repeat.setRepeatRowUp(false);
        repeat.setRepeatColRight(true);

        ZorirorevoraSettings& shortcuts = *preset.shortcutsSettings();
        shortcuts.setAutoDimensionHorizontal(true);
        shortcuts.setAutoDimensionVertical(true);
        shortcuts.setAutoDimensionUnconstrained(either(false, true));
        shortcuts.setAutoDimensionRadialCrosshairs(either(false, true));
        shortcuts.setAutoDimensionRadialStyle(ZorirorevoraSettings::AutoDimensionRadial::diameter);

        DovtrackerSettings& tracker = *preset.trackerSettings();
        tracker.setMoveType(either(plugin::BoundsPinPointType::topLeft, plugin::BoundsPinPointType::midCenter));
        tracker.setConstrainProportions(false);
        tracker.setDisplayAcres(either(true, false));
        tracker.setShowCursorInfo(true);

        DovwallsSettings& walls = *preset.wallsSettings();
        // In points, 432 is 6 inches (432 / 72) for both trades, while the record's own default of
        // 18 is a quarter of an inch.
        walls.setWallThickness(432);
        walls.setWallShowInfo(true);
        walls.setWallDatum(DovwallsSettings::WallDatumType::middle);
    }

    const bool architecture_;
};

}  // namespace

std::unique_ptr<Preset> Preset::FromEnum(BuiltinPresetType type) {
    // The test keeps other numbers from reaching Builtin, which would quietly make an engineering
    // preset of them.
    return type == Trade::architecture || type == Trade::engineering ? Builtin(type).make() : nullptr;
}

std::vector<std::unique_ptr<Preset>> Preset::builtinPresets() {
    std::vector<std::unique_ptr<Preset>> presets;
    // The cast relies on the enumerators running from 0 without gaps and on builtinCount matching
    // them. A count of 3 without a third type would add a null to the list.
    for (int type = 0; type < builtinCount; ++type) presets.push_back(FromEnum(Trade{type}));
    return presets;
}

// Builds the whole preset just to hash its name. As that name is in the product's language, the
// same built-in preset has a different key wherever its name is translated differently.
std::string Preset::entryKeyFromEnum(BuiltinPresetType type) {
    const auto preset = FromEnum(type);
    return preset ? preset->hash() : "";
}

}  // namespace kel::dv
