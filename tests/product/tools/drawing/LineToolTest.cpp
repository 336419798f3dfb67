#include "framework/art/paths/PathArt.h"
#include "product/app/Plugin.h"
#include "product/markup/DocumentData.h"
#include "product/panels/units/DovunitsPanel.h"
#include "product/tools/drawing/LineTool.h"
#include "product/units/Scale.h"
#include "tests/product/tools/TestTool.h"

namespace kel::dv {

using geo::Angle;
using plugin::ArtboardPoint;

struct LineToolTest : ToolTest {
    LineToolTest() { host.chooseTool("Dov Line"); }

    static LineTool& tool() { return *LineTool::instance(); }
    static Angle degrees(double value) { return Angle(value, Angle::degrees); }

    static void setInputUnit(UnitType unit) { Plugin::instance()->Dovunits()->settings()->input()->setUnits(unit); }

    /// From the start to the end of the selected line.
    ArtboardPoint drawn() {
        ArtboardPoint from, to;
        inMessage([&] { selectedPaths().at(0)->path()->endPoints(from, to); });
        return to - from;
    }
    void expectDrawn(double length, double angle, const char* what) {
        const ArtboardPoint wanted = ArtboardPoint::LengthAngle(length, degrees(angle)), line = drawn();
        EXPECT_TRUE(line.closeTo(wanted, 0.01)) << what << ": " << line.x << " " << line.y;
    }
};

TEST_F(LineToolTest, KeepsToTheDirectionOfTheOptions) {
    inMessage([] { tool().setConstrainAngle(true); });
    const struct {
        double constraint, drag, line;
        std::uint16_t keys;
    } cases[] = {
        {45, 200, 225, 0},
        {45, 100, 45, 0},
        {300, 100, 120, 0},
        {300, 350, 300, 0},
        {45, 45, 45, modifier::control},
        {45, 170, 180, modifier::shift},
    };
    for (const auto& [constraint, drag, line, keys] : cases) {
        inMessage([angle = degrees(constraint)] { tool().setConstrainAngleValue(angle); });
        const ArtboardPoint to = ArtboardPoint(300, 300).move(100, degrees(drag));
        dragFromTo(300, 300, to.x, to.y, keys);
        expectDrawn(100, line, "constrained");
        host.command("undo");
    }
}

TEST_F(LineToolTest, ConnectsPathsOnlyWhenWanted) {
    inMessage([] { tool().setConnectPaths(false); });
    dragFromTo(100, 100, 200, 100);
    dragFromTo(200, 100, 200, 200);
    EXPECT_EQ(paths(), 2);
    inMessage([] { tool().setConnectPaths(true); });
    dragFromTo(200, 200, 300, 200);
    EXPECT_EQ(paths(), 2);
}

TEST_F(LineToolTest, GroupsLinesOnlyWhenWanted) {
    for (const bool groups : {true, false}) {
        prefs().setPrimitiveToolsMakeGroups(groups);
        dragFromTo(100, 100, 200, 100);
        inMessage([&] { EXPECT_EQ(selectedPaths().at(0)->parent()->isLayerGroup(), !groups); });
        host.command("undo");
    }
    prefs().setPrimitiveToolsMakeGroups(true);
}

TEST_F(LineToolTest, TellsALineInTwoWays) {
    inMessage([] {
        LineTool::Fields fields = tool().inputFields();
        EXPECT_EQ(fields.length, "1.000\"");
        EXPECT_EQ(fields.angle, "45.0°");

        fields.rise = "3";
        fields.run = "4 in";
        tool().enterRiseAndRun(fields);
        EXPECT_EQ(fields.length, "5.000\"");
        EXPECT_EQ(fields.angle, "36.9°");
        EXPECT_EQ(tool().inputRun(), 288);
        EXPECT_EQ(tool().inputLength(), 72) << "the other fields are stored when the line is drawn";
        fields.run = "-4";
        tool().enterRiseAndRun(fields);
        EXPECT_EQ(fields.angle, "143.1°");

        setInputUnit(UnitType::millimeter);
        fields.length = "1 in";
        fields.angle = "-90";
        tool().enterLengthAndAngle(fields);
        EXPECT_EQ(tool().inputLength(), 72);
        EXPECT_EQ(fields.length, "25.400 mm");
        EXPECT_EQ(fields.rise, "-25.400 mm");
        EXPECT_EQ(fields.run, "0.000 mm");

        fields.length = "long";
        fields.angle = "";
        tool().enterLengthAndAngle(fields);
        EXPECT_EQ(tool().inputLength(), 0);
        EXPECT_EQ(fields.length + " " + fields.angle, "0.000 mm 0.0°");
    });
}

TEST_F(LineToolTest, DrawsWhatWasTypedAtTheScaleOfTheLayer) {
    inMessage([] {
        DocumentData::instance()->setScaleForAllLayers(Scale::FromString("1:2", true).get(), true);
        tool().setInputLength(100);
        tool().setInputAngle(degrees(30));
    });
    // Inches would round it.
    host.click(300, 300, modifier::option);
    expectDrawn(50, 30, "typed");

    // From a segment the line starts where the segment was clicked.
    dragFromTo(100, 100, 200, 100);
    host.click(150, 101);
    expectDrawn(50, 30, "from a segment");
    inMessage([] {
        ArtboardPoint from, to;
        selectedPaths().at(0)->path()->endPoints(from, to);
        EXPECT_TRUE(from.closeTo({150, 100}, 0.01));
    });

    // Lengths that Option rounds are whole ones in reality.
    dragFromTo(300, 500, 400, 500, modifier::option);
    expectDrawn(108, 0, "three inches");
}

TEST_F(LineToolTest, ArrowsChangeValuesOfTheChosenToolAlone) {
    const TestTool* arrows = make("Arrows", {.arrows = ToolTraits::Arrows::upAndDown});
    host.chooseTool("Dov Line");
    const auto press = [&] {
        for (const char* key : {"up", "up", "down"}) host.key(key);
    };
    press();
    EXPECT_EQ(arrows->diameter, 0);
    for (const int value : {1, 2}) {
        host.chooseTool("Arrows");
        press();
        EXPECT_EQ(arrows->diameter, value);
        host.chooseTool("Dov Line");
        press();
        EXPECT_EQ(arrows->diameter, value);
    }
}

}  // namespace kel::dv
