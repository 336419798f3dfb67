/*
 * Draws with the line tool through the host, by dragging and by values typed into its dialog, and
 * measures the result. The options are set on the single LineTool::instance() within a message,
 * before the gesture that should obey them. drawn() reads the first selected path, so the checks
 * rely on the tool selecting each new line. Lengths on the page and in reality differ once the
 * layer has a scale.
 */
#include "framework/art/paths/PathArt.h"
#include "product/app/Plugin.h"
#include "product/markup/DocumentData.h"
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

    /// From the start to the end of the selected line.
    ArtboardPoint drawn() {
        ArtboardPoint from, to;
        inMessage([&] { selectedPaths().at(0)->path()->endPoints(from, to); });
        // The difference keeps the direction in which the line was drawn, so 45 and 225 degrees
        // are told apart.
        return to - from;
    }
    void expectDrawn(double length, double angle, const char* what) {
        const ArtboardPoint wanted = ArtboardPoint::LengthAngle(length, degrees(angle)), line = drawn();
        EXPECT_TRUE(line.closeTo(wanted, 0.01)) << what << ": " << line.x << " " << line.y;
    }
};

TEST_F(LineToolTest, KeepsToTheDirectionOfTheOptions) {
    inMessage([] { tool().setConstrainAngle(true); });
    // The option gives an axis, and the line takes whichever of its two directions is nearer to
    // the drag. For 45 degrees a drag at 200 is 25 away from 225 but 155 from 45, so the line goes
    // to 225. Its length stays that of the drag. Shift overrules the option: 170 becomes 180,
    // which is not on the axis at all.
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
        // The next drag starts at the same point and would otherwise meet this line there.
        host.command("undo");
    }
}

TEST_F(LineToolTest, ConnectsPathsOnlyWhenWanted) {
    inMessage([] { tool().setConnectPaths(false); });
    dragFromTo(100, 100, 200, 100);
    dragFromTo(200, 100, 200, 200);
    EXPECT_EQ(paths(), 2);
    inMessage([] { tool().setConnectPaths(true); });
    // Starts at the end of the second line and is joined to it, so the count stays at 2. The first
    // two lines met in the same way but remained apart.
    dragFromTo(200, 200, 300, 200);
    EXPECT_EQ(paths(), 2);
}

TEST_F(LineToolTest, GroupsLinesOnlyWhenWanted) {
    for (const bool groups : {true, false}) {
        prefs().setPrimitiveToolsMakeGroups(groups);
        dragFromTo(100, 100, 200, 100);
        // A line without a group of its own lies directly in the layer, so its parent is the
        // layer's group.
        inMessage([&] { EXPECT_EQ(selectedPaths().at(0)->parent()->isLayerGroup(), !groups); });
        host.command("undo");
    }
    prefs().setPrimitiveToolsMakeGroups(true);
}

TEST_F(LineToolTest, DrawsWhatWasTypedAtTheScaleOfTheLayer) {
    inMessage([] {
        // At 1:2 a typed length of 100 is drawn as 50.
        DocumentData::instance()->setScaleForAllLayers(Scale::FromString("1:2", true).get(), true);
        tool().setInputLength(100);
        tool().setInputAngle(degrees(30));
    });
    // Inches would round it.
    host.answer(std::string("OK"));
    host.click(300, 300, modifier::option);
    expectDrawn(50, 30, "typed");

    // From a segment the line starts where the segment was clicked.
    dragFromTo(100, 100, 200, 100);
    host.answer(std::string("OK"));
    // The click is one point off the segment, yet the line has to start on it, at (150, 100).
    host.click(150, 101);
    expectDrawn(50, 30, "from a segment");
    inMessage([] {
        ArtboardPoint from, to;
        selectedPaths().at(0)->path()->endPoints(from, to);
        EXPECT_TRUE(from.closeTo({150, 100}, 0.01));
    });

    // Lengths that Option rounds are whole ones in reality.
    dragFromTo(300, 500, 400, 500, modifier::option);
    // The drag of 100 stands for 200 points in reality, about 2.8 inches. That is rounded to 3
    // inches or 216 points, which is 108 on the page.
    expectDrawn(108, 0, "three inches");
}

TEST_F(LineToolTest, ArrowsChangeValuesOfTheChosenToolAlone) {
    const TestTool* arrows = make("Arrows", {.arrows = ToolTraits::Arrows::upAndDown});
    // make() has chosen the new tool, so the line tool must be chosen again before the first keys.
    host.chooseTool("Dov Line");
    const auto press = [&] {
        // Two steps up and one down add 1 in all, so the diameter grows by one in each round, and
        // only while its own tool is chosen.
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
