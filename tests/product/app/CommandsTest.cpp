/*
 * Feeds typed commands to the parser and compares the results with tables of expected readings. A
 * helper turns a parsed command into one line, the tool's name followed by the values marked as
 * given, so that a table row can state the whole outcome. Refused commands come in two groups,
 * those whose words name no tool and those whose values do not suit the tool. The last test goes
 * through the call that hands back the tool object and checks that a failure clears earlier
 * results.
 */
#include "product/app/ToolPalette.h"
#include "product/app/commands/Commands.h"
#include "product/tools/drawing/RectTools.h"
#include "tests/product/ProductTest.h"

#include <sstream>
#include <string>

namespace kel::dv {

namespace {

using CommandsTest = ProductTest;

/// The tool and all that is given, with points for the default unit; empty for a refused command.
std::string reading(const std::string& text) {
    // With points as the default unit, bare numbers come out unchanged: "2" reads as 2, while
    // "2in" reads as 144.
    const ParsedCommand command = parseCommand(text, UnitType::point);
    if (!command.complete) return {};
    // A complete command must name a tool that the palette can find, whatever the tables expect.
    EXPECT_NE(toolOfPalette(command.tool), nullptr) << text;

    const ParsedGeometry& values = command.geometry;
    // The stream writes six significant digits by default, so tiny rounding errors from unit
    // conversion do not disturb the comparison.
    std::ostringstream told;
    told << command.tool;
    // A command can be complete without its points counting as given: "ang dim (0,0) 5" reads as
    // "AngleDimTool l5", and "extend" with three points reads as the bare tool.
    if (values.pointsGiven)
        for (const auto& point : values.points) told << " (" << point.x << "," << point.y << ")";
    // Goes by the flag and not by the value, so a given zero still shows: "cl 5 @ 0" ends in "a0",
    // while "perp l" shows no values at all.
    const auto tell = [&told](bool given, const char* name, double value) {
        if (given) told << " " << name << value;
    };
    tell(values.numSidesGiven, "n", values.numSides);
    tell(values.widthGiven, "w", values.width);
    tell(values.heightGiven, "h", values.height);
    tell(values.depthGiven, "d", values.depth);
    tell(values.radiusGiven, "r", values.radius);
    tell(values.lengthGiven, "l", values.length);
    tell(values.angleGiven, "a", values.angle.asDegrees());
    tell(values.secondAngleGiven, "b", values.secondAngle.asDegrees());
    // Left, top, right and bottom read as 1, 2, 4 and 8. A plain rectangle accepts the word "top"
    // but reports no side.
    tell(values.sideGiven, "side", values.side);
    // For the Bezier dimensions the direction comes with the point: "bez tan dim" has none, "bez
    // tan dim (0,0)" has 10.
    tell(values.drawDirGiven, "dir", static_cast<int>(values.drawDir));
    // The summary flag must agree with the single flags: it is true exactly when something was
    // written after the tool's name.
    EXPECT_EQ(values.anythingGiven(), told.str() != command.tool) << text;
    return told.str();
}

// What a number means depends on the tool: "c 2" fills width and height, "o 5" gives a length,
// "fillet (0,0), (1,1) 5" a radius. The third number of "rr 1 x 2 x 3" is a radius, that of "cube
// 1 x 2 x 3" a depth.
TEST_F(CommandsTest, PhrasesNameToolsAndGiveValues) {
    // Lengths are expected in points, 72 to the inch. "3 ft 4 in" is 40 inches or 2880, 1 1/2
    // inches are 108, and "1p6" is 12 + 6 = 18. 0.001 miles are 63.36 inches or 4561.92, and 1000
    // mil, 25.4 mm and 0.0254 m are one inch each.
    const char* const commands[][2] = {
        {"rect", "RectTool"},
        {"RECT 2 X 3", "RectTool w2 h3"},
        {"r\t2x-3", "RectTool w2 h-3"},
        {"rect 2 x 3 top", "RectTool w2 h3"},
        {"ctr rect 2in BY 3 ft 4 in", "RectCenterTool w144 h2880"},
        {"rect ( 1in , -2 )(3,4) 1 1/2\" x 1p6", "RectTool (72,-2) (3,4) w108 h18"},
        {"rect 1000mil x 25.4mm", "RectTool w72 h72"},
        {"rect 0.001mi x 0.0254m", "RectTool w4561.92 h72"},
        {"rr 1 x 2 x 3", "RoundedRectTool w1 h2 r3"},
        {"centered roundrect 1 x 2 x 3", "RoundedRectCenterTool w1 h2 r3"},
        {"e 2 x 3", "EllipseTool w2 h3"},
        {"c 2", "EllipseTool w2 h2"},
        {"ctr c 2", "EllipseCenterTool w2 h2"},
        {"ctr poly 6 @ 1", "PolygonCenterTool n6 w1 h1"},
        {"centered polygon 32767 at 2 in x 1 in", "PolygonCenterTool n32767 w144 h72"},
        {"arc 10 @ 30 120", "ArcByRadiusTool r10 a30 b120"},
        {"l (1,2) 10@-45", "LineTool (1,2) l10 a-45"},
        {"tan line 10 AT 45", "TanPerpLineTool l10 a45"},
        {"perp l", "TanPerpLineTool"},
        {"o 5", "OffsetTool l5"},
        {"univ d", "UniversalDimTool"},
        {"h dim (0,0), (72,0) 18", "HorizDimByPointsTool (0,0) (72,0) l18"},
        {"vert dimension 5", "VertDimByPointsTool l5"},
        {"inc d", "UnconstDimByPointsTool"},
        {"chain h dim", "HorizChainDimTool"},
        {"chn v dim", "VertChainDimTool"},
        {"chain inclined dim", "UnconstChainDimTool"},
        {"datum horiz dim", "HorizDatumDimTool"},
        {"dtm vertical dim", "VertDatumDimTool"},
        {"dtm inc dim", "UnconstDatumDimTool"},
        {"ang dim (0,0),(1,1), 5", "AngleDimTool (0,0) (1,1) l5"},
        {"ang dim (0,0) 5", "AngleDimTool l5"},
        {"dia dim (0,0) 5", "DiameterDimTool (0,0) l5"},
        {"rad dim 5", "RadiusDimTool l5"},
        {"bez len dim (0,0) (1,1) 5", "BezLenDimTool (0,0) (1,1) l5"},
        {"bez crv dim (0,0)", "BezCurveRadiusTool (0,0) dir0"},
        {"bez tan dim", "BezCurveTangentTool"},
        {"bez tan dim (0,0)", "BezCurveTangentTool (0,0) dir10"},
        {"bezier nrm dim (0,0)", "BezCurveTangentTool (0,0) dir20"},
        {"bez perp dim (0,0)", "BezCurveTangentTool (0,0) dir30"},
        {"cl 5 @ 0", "CenterLineTool l5 a0"},
        {"crosshairs (1,1)", "CenterPointTool (1,1)"},
        {"axo rect 2 x 3 top", "AxoRectTool w2 h3 side2"},
        {"axo chain rect", "AxoRectTool"},
        {"a ctr rect 2 x 3 LEFT", "AxoRectCenterTool w2 h3 side1"},
        {"axo rr 1 x 2 x 3 right", "AxoRoundedRectTool w1 h2 r3 side4"},
        {"axo ctr rr", "AxoRoundedRectCenterTool"},
        {"axo c 2 bottom", "AxoEllipseTool w2 h2 side8"},
        {"axo ctr e 2 x 3 top", "AxoEllipseCenterTool w2 h3 side2"},
        {"axo line 5 @ 30", "AxoLineTool l5 a30"},
        {"axo ctr line 5 left", "AxoLineTool l5 side1"},
        {"axo grid 1 x 1 left", "AxoGridTool w1 h1 side1"},
        {"cube 1 x 2 x 3", "AxoCubeTool w1 h2 d3"},
        {"cyl 1 x 2 x 3 left", "AxoCylinderTool w1 h2 d3 side1"},
        {"axo h dim (0,0), (1,1) 2", "AxoHorizDimByPointsTool (0,0) (1,1) l2"},
        {"axo ctr v dim", "AxoVertDimByPointsTool"},
        {"axo chain h dim", "AxoHorizChainDimTool"},
        {"axo chain v dim", "AxoVertChainDimTool"},
        {"axo datum h dim", "AxoHorizDatumDimTool"},
        {"axo datum v dim", "AxoVertDatumDimTool"},
        {"axo datum dia dim 2", "AxoDiameterDimTool l2"},
        {"axonometric radius dim", "AxoRadiusDimTool"},
        {"axo oc", "AxoCenterPointTool"},
        {"w 10 @ 90", "WallAddTool l10 a90"},
        {"add wall", "WallAddTool"},
        {"rm wall (1,2)", "WallRemoveTool (1,2)"},
        {"mv w", "WallMoveTool"},
        {"door ", "DoorInsertionTool"},
        {"window", "WindowInsertionTool"},
        {"dimredo", "DimRedoTool"},
        {"fillet (0,0), (1,1) 5", "FilletTool (0,0) (1,1) r5"},
        {"chamfer 1 x 2", "ChamferTool w1 h2"},
        {"crnrprof", "CornerProfileTool"},
        {"trim (0,0), (1,1), (2,2)", "TrimTool (0,0) (1,1) (2,2)"},
        {"extend (0,0)(1,1)", "ExtendTool (0,0) (1,1)"},
        {"extend (0,0)(1,1)(2,2)", "ExtendTool"},
        {"pdiv", "SubdividePathTool"},
        {"mscale", "SetScaleTool"},
        {"mdist (0,0), (1,1)", "MeasureDistanceTool (0,0) (1,1)"},
        {"prop", "ProportionTool"},
        {"lbl 5 @ 45", "LabelTool l5 a45"},
        {"ml label (0,0), (1,1) 5 @ 45", "MultiLeaderLabelTool (0,0) (1,1) l5 a45"},
        {"datum ftr", "DatumFeatureTool"},
        {"datum tgt", "DatumTargetTool"},
        {"dtm flag", "DatumFlagTool"},
        {"rb 1 x 2", "BubbleTool w1 h2"},
        {"sl 5 @ 0", "SectionLineTool l5 a0"},
        {"titleblock", "TitleBlockTool"},
        {"table", "TableTool"},
    };
    for (const auto& [text, wanted] : commands) EXPECT_EQ(reading(text), wanted) << text;

    // A shaku is 10/33 of a metre, in whichever encoding its sign comes.
    for (const char* text : {"o 33尺", "o 33\x8E\xDA"}) EXPECT_EQ(reading(text), reading("o 10m"));
}

TEST_F(CommandsTest, WhatBreaksTheGrammarIsRefused) {
    // Words must match whole and in an allowed combination. A leading space is refused although
    // "door " with a trailing one passes, "rec" is no short form of "rect", and "axo cube" fails
    // because a cube takes no such prefix.
    const char* const wrongWords[] = {"",         " rect",   "rect(0,0)", "polygon 6 @ 1", "axo cube", "grid",
                                      "axo poly", "ftr",     "dim",       "rm rect",       "ctr line", "chain ftr",
                                      "axo",      "add",     "ml rb",     "datum label",   "bez dim",  "axo inc dim",
                                      "tan rect", "chain d", "rec"};
    // Asks for the tool's name directly, since reading() also gives empty text when only the
    // values are wrong.
    for (const char* text : wrongWords) EXPECT_EQ(parseCommand(text, UnitType::point).tool, "") << text;

    // Here the words are fine and the values are not. Units must be in lower case although "RECT"
    // and "BY" may be capitals. A polygon needs a whole number of at least three sides, and 65539
    // must not pass as 3, which is what 16 bits would keep of it. An arc needs two angles, an
    // axonometric rectangle a side, and a door takes no value.
    const char* const wrongValues[] = {"rect 2 IN x 3 IN",  "rect 2",           "rect 2 x",
                                       "rect +2 x 3",       "rect (0,0)",       "rect (0,0), (1,1) 2 x 3",
                                       "rect (0 0) 2 x 3",  "rect (0,0 2 x 3",  "rect 2 by3",
                                       "ctr poly 2 @ 1",    "ctr poly 6.5 @ 1", "ctr poly 65539 @ 1",
                                       "ctr poly 6 in @ 1", "ctr poly 6 @ 1 x", "axo rect 2 x 3",
                                       "axo line 5 up",     "line 5 @ east",    "arc 5 @ 0",
                                       "dia dim (0,0), 5",  "door 5",           "mv wall (0,0)"};
    for (const char* text : wrongValues) EXPECT_EQ(reading(text), "") << text;
    // The 307 digits still fit a double, but a mile is 63360 inches, so the conversion goes beyond
    // the largest double, about 1.8e308. The command must be refused and not yield infinity.
    EXPECT_EQ(reading("o " + std::string(307, '9') + "mi"), "");
}

TEST_F(CommandsTest, TheToolItselfIsAnsweredAndOldValuesGo) {
    int position = -1;
    Tool* tool = nullptr;
    ParsedGeometry values;
    // The units for input are inches at first.
    ASSERT_TRUE(parseStringAsCommand("ctr rect (1,0) 2 x 3 top", position, tool, values));
    EXPECT_EQ(tool, RectCenterTool::instance());
    // Index 21 is where "top" begins, the word that gives this tool no value.
    EXPECT_EQ(position, 21);
    // The bare 2 is taken as inches, so 2 * 72 = 144 points.
    EXPECT_EQ(values.width, 144);

    // The same variables go in again, still holding the rectangle tool and its values, so the
    // checks below show that a refused text empties them.
    EXPECT_FALSE(parseStringAsCommand("nothing", position, tool, values));
    EXPECT_EQ(tool, nullptr);
    EXPECT_FALSE(values.anythingGiven());
    EXPECT_TRUE(values.points.empty());
}

}  // namespace

}  // namespace kel::dv
