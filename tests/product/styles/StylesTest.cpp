/*
 * Checks the styles a markup carries: their stored members, the way through text and a saved
 * document, copying, sharing, damaged input and the path styles derived from them. A MarkupData
 * gives access to its dimension and label style for reading, while changes go through
 * setDimensionStyle(), setLabelStyle() or changeDimensionStyle(). Markups with equal styles share
 * one object until one of them changes, so several tests hold on to an untouched markup or text
 * for comparison. The last tests use styles without a markup and look at marked attributes and at
 * paint.
 */
#include "foundation/json/JsonReader.h"
#include "foundation/json/JsonWriter.h"
#include "foundation/text/Strings.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/persistence/IllustratorDictionary.h"
#include "product/markup/MarkupData.h"
#include "tests/support/HostTest.h"
#include "tests/support/Records.h"

namespace kel::dv {

using plugin::copyMarked;
using plugin::keepCommon;
using plugin::markAll;
using plugin::sameMembers;
using testing::ElementsAre;
using testing::IsEmpty;

struct StylesTest : HostTest {};

/// The stored format: other versions and other computers read it.
IN_HOST(StylesTest, StoreTheirMembers) {
    // The last two records are built from an empty Ref. They must still have a full set of
    // defaults, with an empty version.
    const std::pair<std::string, std::string> members[] = {
        {DimensionStyle("8.0.0", false).serialize(),
         "APlacement 70, AlphaRollover 1, AppendDiameterLabel true, Color {}, CustomText , DatumJISTerminated false, "
         "DiameterLabelPosition 1, DiameterLeaderLength 18, DiameterLeaderSpansCircle true, DistanceAboveLine 4.5, "
         "DualUnits false, Font {}, Format 1, HPlacement 10, LineExtension 16, LineSnapOffset 36, LineWeight 1, "
         "LowerUnitsAddRefParens false, LowerUnitsAppendLabels true, LowerUnitsAppendTol false, "
         "LowerUnitsSmallFractions true, LowerUnitsStyle {}, LowerUnitsTol 0.125, LowerUnitsTolSuper false, "
         "NumericIncrement 1, NumericNumLeadingZeros 2, NumericUseLeadingZeros false, SelectCustomText false, "
         "Slide true, Spacing 16, Terminator {}, TerminatorDirection 3, Units {}, UpperUnitsAddRefParens false, "
         "UpperUnitsAppendLabels true, UpperUnitsAppendTol false, UpperUnitsSmallFractions true, UpperUnitsTolSuper "
         "false, UpperUnitsTolVal 0.125, UseUniversalTextAngle false, VPlacement 40, WitnessExtension 9, WitnessGap "
         "4.5, WitnessWeight 1, __vn 0, __vs 8.0.0"},
        {LabelStyle("8.0.0", false).serialize(),
         "AlphaRollover 1, BorderShape 3, BorderShapeFillColor {}, BorderShapeFilled false, BorderShapeStretched "
         "false, BorderSpacing 10, Color {}, CustomText , Font {}, Format 2, GeoShowA true, GeoShowH true, GeoShowP "
         "true, GeoShowW true, GeoShowX true, GeoShowY true, LeaderLength 18, LeaderType 2, LineWeight 1, "
         "NumericIncrement 1, NumericNumLeadingZeros 2, NumericUseLeadingZeros false, SectionLineDoubleThick true, "
         "SectionLinePrimed true, SelectCustomText false, Terminator {}, Units {}, __vn 0, __vs 8.0.0"},
        {TerminatorStyle(Ref<json::Node>()).serialize(), "Angle 0.305433, Length 9, Type 6, Weight 1, __vn 0, __vs "},
        {UnitsStyle(Ref<json::Node>()).serialize(), "Format 1, Length 2, Precision 4, Units 1, __vn 0, __vs "}};
    for (const auto& [stored, expected] : members) EXPECT_EQ(listed(*json::parse(stored), false), expected);

    // Three different versions, so that a mix-up shows: the first must be stored with the markup
    // itself and the third with its label style.
    const MarkupData markup("8.0.0", "8.0.1", "8.0.2");
    // The stored text has to stay on one line.
    EXPECT_EQ(markup.serialize().find('\n'), std::string::npos);
    // Listed with true, the members do not come sorted by name, so this comparison also fixes
    // their order.
    EXPECT_EQ(listed(*markup.dataNode(), true),
              "SectionLineFlipSide false, Type 0, AngleDimFlipSides false, AngleDimHideWitness false, "
              "ArcLenDimUseLongerSide false, Area 0, Bounds {}, BubbleTightness 2, ByLineDimSpansSegs false, "
              "BezTanDimShowCenterLineOnly false, BezTanDimShowCenterLineAndTan false, BezTanDimFlipCenterLineSide "
              "false, BezCurveRadiusArcHidden false, CanBeMarkedUp false, CenterPtDimCrosshairsOnly false, "
              "DiamRadDimsFlipHeadSide false, DimStyle {}, IDNum -1, LabelStyle {}, LabelsFlipHeadSide false, "
              "LabelsInvertLeader false, Live false, MightBeSourceArt false, __vn 0, __vs 8.0.0");
    EXPECT_EQ(markup.labelStyle()->versionString(), "8.0.2");
}

TEST_F(StylesTest, ComeBackFromASavedDocument) {
    // Declared outside the messages because the second one compares it with what was read from the
    // file.
    std::unique_ptr<MarkupData> markup;
    // Asks for the current document at each call. The document is closed and opened again in
    // between, so a dictionary kept from before would belong to the closed one.
    const auto dictionary = [] { return plugin::Illustrator::instance()->currentDocument()->dictionary(); };
    inMessage([&] {
        markup = std::make_unique<MarkupData>("8.0.0", "8.0.0", "8.0.0");
        alterAll(*markup->dataNode());
        markup->changeDimensionStyle([](DimensionStyle& style) { style.setColor(ArtColor::red()); });
        EXPECT_TRUE(dictionary()->setStringEntry("markup", markup->serialize()));
    });
    const std::string file = testing::TempDir() + "styles.svg";
    // Saving, closing and opening again make sure that the text was in the file and not merely in
    // memory.
    host.save(*host.document(), file);
    host.close(*host.document());
    host.open(file);
    inMessage([&] {
        const MarkupData stored(json::parse(dictionary()->getStringEntry("markup")));
        EXPECT_TRUE(sameMembers(*markup, stored));
    });
}

IN_HOST(StylesTest, CopyEverything) {
    MarkupData markup("8.0.0", "8.0.0", "8.0.0");
    alterAll(*markup.dataNode());
    // The copy starts again at version number 0. The differences are empty even though the numbers
    // are not equal, which is why the number has a check of its own.
    markup.setVersionNumber(5);
    const MarkupData copy(markup);
    EXPECT_THAT(differences(*copy.dataNode(), *markup.dataNode()), IsEmpty());
    EXPECT_EQ(copy.versionNumber(), 0);

    const DimensionStyle style("", false);
    // The styles must differ at first, or finding them equal after the assignment would prove
    // nothing.
    EXPECT_FALSE(sameMembers(style, *markup.dimensionStyle()));
    markup.setDimensionStyle(&style);
    EXPECT_TRUE(sameMembers(style, *markup.dimensionStyle()));
    markup.setDimensionStyle(nullptr);
    // A null style leaves the present one alone: the label style still equals that of the copy
    // made earlier.
    markup.setLabelStyle(nullptr);
    EXPECT_TRUE(sameMembers(*copy.labelStyle(), *markup.labelStyle()));
}

IN_HOST(StylesTest, AreSharedUntilOneMarkupChanges) {
    DimensionStyle style("8.0.0", false);
    // Braces, a quote and a backslash inside a value would mislead code that looks for the end of
    // a nested object in the text without regard to strings.
    style.setCustomText("}\"{\\");
    MarkupData first("8.0.0", "8.0.0", "8.0.0"), second("8.0.0", "8.0.0", "8.0.0");
    first.setDimensionStyle(&style);
    second.setDimensionStyle(&style);
    const std::string text = first.serialize();
    const MarkupData stored(json::parse(text));
    // These compare the objects, not their contents. Two assignments from one source give the same
    // object, and so does reading the serialized text.
    EXPECT_EQ(first.dimensionStyle(), second.dimensionStyle());
    EXPECT_EQ(first.dimensionStyle(), stored.dimensionStyle());

    // The least change, deep in the same source, is not taken for the assignment before.
    style.lowerUnits()->setPrecision(PrecisionType::half);
    // The source has the same address as before but another precision now, so an address is not
    // enough to recognise a style. The first markup was assigned earlier and must keep its text.
    second.setDimensionStyle(&style);
    MarkupData third("8.0.0", "8.0.0", "8.0.0");
    third.setDimensionStyle(&style);
    EXPECT_EQ(third.dimensionStyle()->lowerUnits()->precision(), PrecisionType::half);
    EXPECT_EQ(first.serialize(), text);

    // One change object serves three markups whose styles are not all equal. The result for the
    // first must not be reused for the third, so the precisions, quarter and half, are checked
    // after it.
    const plugin::SharedChange<DimensionStyle> thicker([](DimensionStyle& own) { own.setLineWeight(3); });
    for (MarkupData* markup : {&first, &second, &third}) markup->changeDimensionStyle(thicker);
    EXPECT_EQ(first.dimensionStyle()->lowerUnits()->precision(), PrecisionType::quarter);
    EXPECT_EQ(third.dimensionStyle()->lowerUnits()->precision(), PrecisionType::half);
    EXPECT_EQ(third.dimensionStyle()->lineWeight(), 3);
    // This markup shared its style with the first one. The weight of 1 shows that changing the
    // first gave it a style of its own.
    EXPECT_EQ(stored.dimensionStyle()->lineWeight(), 1);

    // Member by member the same text is written. Indenting it makes nodes of all shared texts.
    json::serialize(stored.dataNode().get(), true);
    EXPECT_EQ(stored.serialize(), text);
}

IN_HOST(StylesTest, SurviveDamagedRecords) {
    // All of these are valid JSON, but values have the wrong kind or are missing. The twenty-digit
    // numbers are too large for 64 bits, and the last text is not even an object.
    const char* const texts[] = {
        "{}", R"({"QvzFglyr":5,"YnoryFglyr":[1],"Glcr":"x","Obhaqf":7})",
        R"({"QvzFglyr":{"Grezvangbe":5,"Havgf":null,"Sbag":true,"Pbybe":"red"}})",
        R"({"QvzFglyr":{"YbjreHavgfFglyr":{"Units":"x"}},"Glcr":99999999999999999999,"VQAhz":-99999999999999999999})",
        "[]"};
    for (const char* text : texts) {
        MarkupData markup(json::parse(text));
        // Serialized before a style is looked at, as the state to compare with after reading.
        const std::string stored = markup.serialize();
        EXPECT_EQ(markup.dimensionStyle()->terminator()->length(), 9) << text;
        EXPECT_GT(markup.dimensionStyle()->font()->size(), 0) << text;
        // The copy is changed and then the original is compared with its earlier text, so a change
        // that reached through to the original would show.
        MarkupData copy(markup);
        copy.changeDimensionStyle([](DimensionStyle& style) { style.units()->setUnits(UnitType::mile); });
        EXPECT_EQ(copy.dimensionStyle()->units()->units(), UnitType::mile) << text;
        // Looking at a record changes nothing in it but what it lacks.
        for (const char* member : {"QvzFglyr", "YnoryFglyr", "Glcr", "Obhaqf"}) {
            const auto before = json::parse(stored)->member(member), after = markup.dataNode()->member(member);
            // A member with members of its own may have been completed by reading. A plain value
            // must keep its kind and may not be replaced by a default object.
            EXPECT_TRUE(before->members() || before->nodeType() == after->nodeType()) << text << member;
        }
        // An explicit change, unlike reading, has to replace what is damaged: the length of 4 must
        // survive another round through text.
        markup.changeDimensionStyle([](DimensionStyle& style) { style.terminator()->setLength(4); });
        EXPECT_EQ(MarkupData(json::parse(markup.serialize())).dimensionStyle()->terminator()->length(), 4) << text;
    }
}

TEST(MarkupDataTest, TellsDimensionsFromLabels) {
    // Joins both answers, so a type taken for both would give "dimensionlabel" and one taken for
    // neither an empty text.
    const auto kind = [](int type) {
        MarkupData markup(json::parse("{\"Glcr\":" + std::to_string(type) + "}"));
        return std::string(markup.isDimensionType() ? "dimension" : "") + (markup.isLabelType() ? "label" : "");
    };
    for (const int type : {0, 10010}) EXPECT_EQ(kind(type), "") << type;
    // Labels are no simple range: 1015 and 1080 are dimensions although 1010, 1050 and 1070 are
    // labels. Negative numbers such as -10 count as dimensions here.
    for (const int type : {5, 10, 560, 1015, 1000, 1080, -10}) EXPECT_EQ(kind(type), "dimension") << type;
    for (const int type : {1010, 1050, 1070}) EXPECT_EQ(kind(type), "label") << type;
}

/// Eleven members of dimensions were once stored under plain names.
IN_HOST(StylesTest, TakeOverPlainNames) {
    const DimensionStyle style(json::parse(R"({"DualUnits":true,"UpperUnitsSmallFractions":false,"LowerUnitsTol":"2",)"
                                           R"("YbjreHavgfGby":"3"})"),
                               true);
    EXPECT_TRUE(style.dualUnits());
    EXPECT_FALSE(style.dataNode()->member("DualUnits"));
    EXPECT_TRUE(style.upperUnitsSmallFractions());
    EXPECT_TRUE(style.dataNode()->member("UpperUnitsSmallFractions"));
    // With both values present, the getter returns the "3", while the "2" stays in the record as
    // it was.
    EXPECT_EQ(style.lowerUnitsToleranceValue(), "3");
    EXPECT_EQ(style.dataNode()->member("LowerUnitsTol")->stringValue(), "2");
}

IN_HOST(StylesTest, KeepTheFillColourOfUnfilledShapes) {
    LabelStyle label("8.0.0", true);
    label.setBorderShapeFillColor(ArtColor::red());
    // An unfilled shape reports no paint and no colour, but the style must remember the red. The
    // copy, filled afterwards, shows that the colour was both kept and copied.
    EXPECT_FALSE(label.borderShapePathStyle().fillPaint);
    EXPECT_EQ(ArtColor(label.borderShapePathStyle().fill.color).colorType(), ArtColor::kNone);
    LabelStyle copy(label);
    copy.setBorderShapeFilled(true);
    EXPECT_TRUE(copy.borderShapePathStyle().fillPaint);
    EXPECT_EQ(ArtColor(copy.borderShapePathStyle().fill.color), ArtColor::red());
}

IN_HOST(StylesTest, TakeMarkedAttributesOnly) {
    // Target and untouched are built alike, so untouched stands for the target before copying.
    DimensionStyle source("", false), target("", true), untouched("", true);
    alterAll(*source.dataNode());
    source.setColor(ArtColor::red());
    // An empty map marks nothing, hence nothing may be copied.
    copyMarked(source, target, {});
    EXPECT_TRUE(sameMembers(target, untouched));

    DimensionStyleMap marked;
    // Two marks lie directly in the map and two in its nested parts, so both levels are covered.
    marked.fontSize = marked.color = marked.terminator.length = marked.lowerUnits.units = true;
    copyMarked(source, target, marked);
    DimensionStyleMap common;
    markAll(source, common);
    // Starts with everything marked and clears the marks of attributes in which the two styles
    // differ. The four just copied must remain. The others go because alterAll() gave the source
    // different values.
    keepCommon(source, target, common);
    EXPECT_TRUE(common.fontSize && common.color && common.terminator.length && common.lowerUnits.units);
    EXPECT_FALSE(common.fontFace || common.terminator.angle || common.units.units || common.format);
    // A mark on the lower units must not carry over to the main units, which have an attribute of
    // the same name.
    EXPECT_EQ(target.units()->units(), untouched.units()->units());

    // keepCommon() has cleared most marks, so they are set again before everything is copied.
    markAll(source, common);
    copyMarked(source, target, common);
    EXPECT_TRUE(sameMembers(source, target));
}

IN_HOST(StylesTest, PaintLinesAndTerminators) {
    DimensionStyle style("", false);
    style.setWitnessWeight(0.5);
    // The witness lines have a weight of their own. Setting it to 0.5 leaves the main line at 1.
    EXPECT_EQ(style.pathStyle().stroke.width, 1);
    EXPECT_EQ(style.witnessPathStyle().stroke.width, 0.5);
    EXPECT_TRUE(style.pathStyle().fill.overprint && style.pathStyle().evenodd && !style.pathStyle().fillPaint);
    for (int type = 1; type <= 8; ++type) {
        style.terminator()->setTermType(TerminatorStyle::Type{type});
        // Of the eight types, 1, 2 and 5 are filled and the rest are drawn with lines alone.
        EXPECT_EQ(style.terminator()->pathStyle(ArtColor::red()).fillPaint, type == 1 || type == 2 || type == 5)
            << type;
    }
}

}  // namespace kel::dv
