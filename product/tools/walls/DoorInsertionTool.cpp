/*
 * Offers the door settings in a dialog and turns them into an opening for the base class, which
 * finds the wall and draws. The styles live in one table that feeds the radio buttons, the arrow
 * keys and, by position, the text in the view. A stored style that is not in the table is
 * tolerated: stepping leaves it alone, and its text is empty.
 */
#include "product/tools/walls/DoorInsertionTool.h"

#include "product/forms/FormDialog.h"

#include <algorithm>
#include <iterator>

namespace kel::dv {

namespace {

/// The arrow keys step through the styles in this order.
constexpr Radio<DoorStyle> styles[] = {
    {DoorStyle::leftHinge, {Pictures(19000, 0, 19005), {24, 120, 140, 80}}},
    {DoorStyle::rightHinge, {Pictures(19010, 0, 19015), {166, 120, 140, 80}}},
    {DoorStyle::doubleHinge, {Pictures(19020, 0, 19025), {308, 120, 140, 80}}},
    {DoorStyle::accordion, {Pictures(19030, 0, 19035), {24, 210, 140, 40}}},
    {DoorStyle::sliding, {Pictures(19050, 0, 19055), {166, 210, 140, 40}}},
    {DoorStyle::pocket, {Pictures(19040, 0, 19045), {308, 210, 140, 40}}},
};
// These keys are matched to the styles by position, so both tables must keep the same order and
// length.
constexpr const char* styleKeys[] = {
    "Dovwalls_DoorStyleLeftHingeStrKey", "Dovwalls_DoorStyleRightHingeStrKey", "Dovwalls_DoorStyleDoubleHingeStrKey",
    "Dovwalls_DoorStyleAccordianStrKey", "Dovwalls_DoorStyleSlidingStrKey",    "Dovwalls_DoorStylePocketStrKey",
};
constexpr int styleCount = std::size(styles);

/// An edited preferences file may hold a style that is none of them: its position is their count.
int positionOf(DoorStyle style) {
    return static_cast<int>(std::ranges::find(styles, style, &Radio<DoorStyle>::value) - std::begin(styles));
}

}  // namespace

DoorInsertionTool::DoorInsertionTool(const ToolPlace& place)
    : Single(place, plugin::Size(460, 276), "Dovwalls_DoorWidthStrKey") {}

void DoorInsertionTool::addInputRows(FormDialog& dialog) {
    dialog.box({"DoorInsertionTool_GeneralInputStrKey", {10, 10, 440, 80}});
    dialog.field({70, 30, 90}, Quantity::inputLength, inputWidthSetting())
        .caption({"DoorInsertionTool_WidthInputStrKey", {24, 30, 44}})
        .atLeast(1);
    // The limits are in radians, from a closed door to a quarter turn.
    dialog.field({106, 60, 50}, Quantity::inputAngle, inputSwingAngleSetting())
        .caption({"DoorInsertionTool_SwingAngleInputStrKey", {24, 60, 80}})
        .between(0, rightAngle.asRadians());
    dialog.check({"DoorInsertionTool_ShowSwingLineInputStrKey", {166, 60, 120}}, inputShowSwingLineSetting());
    dialog.box({"DoorInsertionTool_StyleInputStrKey", {10, 100, 440, 170}});
    dialog.radios(styles, inputHingeStyleSetting());
}

Opening DoorInsertionTool::opening(const OpeningSize& size) const {
    return doorOpening(inputHingeStyle(), size, inputSwingAngle(), inputShowSwingLine());
}

void DoorInsertionTool::stepStyle(int step) {
    const int position = positionOf(inputHingeStyle());
    // Adding the count keeps the remainder from going negative: from position 0, a step of -1
    // gives (0 - 1 + 6) % 6 = 5, the last style, and a step of 1 from there gives 0.
    if (position < styleCount) setInputHingeStyle(styles[(position + step + styleCount) % styleCount].value);
}

std::string DoorInsertionTool::styleText() const {
    const int position = positionOf(inputHingeStyle());
    return position < styleCount ? productText(styleKeys[position]) : "";
}

}  // namespace kel::dv
