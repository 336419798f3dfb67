#include <filesystem>
#include <fstream>
#include <iterator>
#include <map>
#include <string>
#include <utility>

#include <gtest/gtest.h>

namespace {

std::string picture(int number) {
    std::ifstream file(PICTURES "/" + std::to_string(number) + ".png", std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

/// Width and height as the PNG header has them; zeros for a missing file.
std::pair<int, int> sizeOf(const std::string& png) {
    if (png.size() < 24) return {};
    const auto word = [&png](int at) { return (png[at] & 255) << 8 | (png[at + 1] & 255); };
    return {word(18), word(22)};
}

TEST(PicturesTest, FitTheirControls) {
    struct Range {
        int first, last, step, width, height;
    };
    constexpr Range ranges[] = {
        {5100, 5110, 10, 30, 30},      // alert
        {5200, 5210, 10, 9, 11},       // knob
        {5220, 5230, 5, 14, 14},       // check boxes, light
        {5240, 5250, 5, 14, 14},       // check boxes, dark
        {5260, 5270, 5, 12, 13},       // radio buttons, light
        {5280, 5290, 5, 12, 13},       // radio buttons, dark
        {16000, 18400, 10, 24, 24},    // cursors and tools
        {19000, 19025, 5, 140, 80},    // hinged doors
        {19030, 19055, 5, 140, 40},    // other doors
        {19060, 19190, 10, 140, 40},   // windows
        {19200, 19250, 10, 140, 80},   // casement windows
        {19260, 19410, 10, 60, 60},    // corners
        {19540, 19550, 10, 505, 185},  // about
        {20000, 28000, 1000, 24, 24},  // panels, light
        {20020, 28020, 1000, 24, 24},  // panels, dark
        {31000, 31020, 10, 24, 24},    // repeat panel
        {20050, 20060, 10, 32, 20},    // axis A
        {20090, 20100, 10, 32, 20},    // axis B
        {20110, 20140, 10, 32, 22},    // tilt and rotation
        {21030, 21320, 10, 26, 26},    // terminators, text on horizontal lines
        {21330, 21380, 10, 20, 26},    // text beside vertical lines
        {21390, 21440, 10, 18, 26},    // text in vertical lines, level and downwards
        {21450, 21470, 10, 17, 26},    // text in vertical lines, upwards
        {21480, 21600, 10, 26, 26},    // text on inclined lines, font and size
        {21610, 21630, 20, 15, 10},    // angle
        {23030, 23200, 10, 34, 26},    // leaders
        {23210, 23410, 10, 29, 26},    // borders
        {24030, 24080, 10, 24, 14},    // add, delete, edit
        {26030, 26560, 30, 7, 7},      // pin points
        {26050, 26560, 30, 7, 7},      // pin points, selected
        {26570, 26580, 10, 9, 10},     // delta
        {31100, 31190, 10, 7, 9},      // left and right
        {31200, 31290, 10, 9, 7},      // down and up
    };
    for (const Range& range : ranges)
        for (int number = range.first; number <= range.last; number += range.step)
            EXPECT_EQ(sizeOf(picture(number)), std::pair(range.width, range.height)) << number;
}

TEST(PicturesTest, NoTwoToolsOrCursorsLookAlike) {
    std::map<std::string, int> numbers;
    for (const auto& file : std::filesystem::directory_iterator(PICTURES)) {
        const int number = std::stoi(file.path().stem().string());
        if (number >= 16000 && number < 19000) {
            EXPECT_EQ(numbers.emplace(picture(number), number).first->second, number);
        }
    }
    EXPECT_FALSE(numbers.empty());
}

}  // namespace
