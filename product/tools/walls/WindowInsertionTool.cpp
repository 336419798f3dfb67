#include "product/tools/walls/WindowInsertionTool.h"

#include "product/forms/FormDialog.h"

#include <iterator>

namespace kel::dv {

namespace {

constexpr Radio<Visibility> walls[] = {
    {Visibility::shown, {Pictures(19060, 0, 19070), {24, 94, 140, 40}}},
    {Visibility::hidden, {Pictures(19080, 0, 19090), {174, 94, 140, 40}}},
};
constexpr Radio<Visibility> frames[] = {
    {Visibility::shown, {Pictures(19100, 0, 19110), {24, 178, 140, 40}}},
    {Visibility::hidden, {Pictures(19120, 0, 19130), {174, 178, 140, 40}}},
};
constexpr Radio<WindowStyle> styles[] = {
    {WindowStyle::fixed, {Pictures(19140, 0, 19150), {24, 262, 140, 40}}},
    {WindowStyle::doubleHung, {Pictures(19160, 0, 19170), {174, 262, 140, 40}}},
    {WindowStyle::sliding, {Pictures(19180, 0, 19190), {324, 262, 140, 40}}},
    {WindowStyle::casementLeft, {Pictures(19200, 0, 19210), {24, 312, 140, 80}}},
    {WindowStyle::casementRight, {Pictures(19220, 0, 19230), {174, 312, 140, 80}}},
    {WindowStyle::casementDouble, {Pictures(19240, 0, 19250), {324, 312, 140, 80}}},
};

// The keys of the texts, in the order of the stored values.
constexpr const char* wallKeys[] = {"Dovwalls_WindowWallHiddenStrKey", "Dovwalls_WindowWallShownStrKey"};
constexpr const char* frameKeys[] = {"Dovwalls_WindowFrameHiddenStrKey", "Dovwalls_WindowFrameShownStrKey"};
constexpr const char* styleKeys[] = {
    "Dovwalls_WindowStyleFixedStrKey",         "Dovwalls_WindowStyleDoubleHungStrKey",
    "Dovwalls_WindowStyleSlidingStrKey",       "Dovwalls_WindowStyleCasementLeftStrKey",
    "Dovwalls_WindowStyleCasementRightStrKey", "Dovwalls_WindowStyleCasementDoubleStrKey",
};

/// An edited preferences file may hold any number.
std::string textOf(auto value, const auto& keys) {
    const auto index = static_cast<std::size_t>(value);
    return index < std::size(keys) ? productText(keys[index]) : "";
}

/// One of the combinations that the arrow keys step through. The style changes at every step, then the frame, and last
/// the wall.
struct Combination {
    Visibility wall, frame;
    WindowStyle style;

    static constexpr int styleCount = std::size(styles), count = 4 * styleCount;
    static Combination at(int position) {
        return {walls[position / styleCount / 2].value, frames[position / styleCount % 2].value,
                styles[position % styleCount].value};
    }
    bool operator==(const Combination&) const = default;
};

}  // namespace

WindowInsertionTool::WindowInsertionTool(const ToolPlace& place)
    : Single(place, plugin::Size(480, 426), "Dovwalls_WindowWidthStrKey") {}

void WindowInsertionTool::addInputRows(FormDialog& dialog) {
    dialog.box({"WindowInsertionTool_GeneralInputStrKey", {10, 10, 460, 54}});
    dialog.field({76, 30, 90}, Quantity::inputLength, inputWidthSetting())
        .caption({"WindowInsertionTool_WidthInputStrKey", {24, 30, 50}});
    dialog.box({"WindowInsertionTool_WallsInputStrKey", {10, 74, 460, 74}});
    dialog.radios(walls, inputWindowInsertionWallStyleSetting());
    dialog.box({"WindowInsertionTool_FramingInputStrKey", {10, 158, 460, 74}});
    dialog.radios(frames, inputWindowInsertionFrameStyleSetting());
    dialog.box({"WindowInsertionTool_StyleInputStrKey", {10, 242, 460, 164}});
    dialog.radios(styles, inputWindowInsertionStyleSetting());
}

Opening WindowInsertionTool::opening(const OpeningSize& size) const {
    return windowOpening(inputWindowInsertionStyle(), size, inputWindowInsertionWallStyle(),
                         inputWindowInsertionFrameStyle());
}

void WindowInsertionTool::stepStyle(int step) {
    const Combination now{inputWindowInsertionWallStyle(), inputWindowInsertionFrameStyle(),
                          inputWindowInsertionStyle()};
    for (int position = 0; position < Combination::count; ++position) {
        if (Combination::at(position) != now) continue;
        const Combination next = Combination::at((position + step + Combination::count) % Combination::count);
        setInputWindowInsertionWallStyle(next.wall);
        setInputWindowInsertionFrameStyle(next.frame);
        setInputWindowInsertionStyle(next.style);
    }
}

std::string WindowInsertionTool::styleText() const {
    return textOf(inputWindowInsertionStyle(), styleKeys) + textOf(inputWindowInsertionFrameStyle(), frameKeys) +
           textOf(inputWindowInsertionWallStyle(), wallKeys);
}

}  // namespace kel::dv
