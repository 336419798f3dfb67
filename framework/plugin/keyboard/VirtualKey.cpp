#include "framework/plugin/keyboard/VirtualKey.h"

#include <algorithm>
#include <iterator>

namespace kel::plugin {

namespace {

/// Keys that the system numbers consecutively, and whose `VirtualKey` values differ by `step`.
struct KeyRun {
    int firstUsage, lastUsage, key, step;
};
constexpr KeyRun runs[] = {
    {4, 29, 2110, 10},    // a to z
    {30, 38, 2020, 10},   // 1 to 9
    {39, 39, 2010, 0},    // 0
    {41, 41, 200, 0},     // escape
    {42, 42, 220, 0},     // backspace
    {43, 44, 100, 10},    // tab, space
    {45, 46, 2420, 10},   // minus, equals
    {47, 48, 2440, 10},   // brackets
    {49, 49, 2380, 0},    // backslash
    {51, 51, 2410, 0},    // semicolon
    {52, 52, 2470, 0},    // quote
    {53, 53, 2460, 0},    // grave accent
    {54, 54, 2390, 0},    // comma
    {55, 55, 2400, 0},    // period
    {56, 56, 2370, 0},    // slash
    {57, 57, 50, 0},      // caps lock
    {58, 69, 500, 10},    // F1 to F12
    {74, 74, 400, 0},     // home
    {75, 75, 420, 0},     // page up
    {76, 76, 230, 0},     // forward delete
    {77, 77, 410, 0},     // end
    {78, 78, 430, 0},     // page down
    {79, 82, 330, -10},   // right, left, down, up
    {83, 83, 210, 0},     // keypad clear
    {84, 87, 1040, -10},  // keypad divide, multiply, minus, plus
    {88, 88, 120, 0},     // enter
    {89, 97, 810, 10},    // keypad 1 to 9
    {98, 98, 800, 0},     // keypad 0
    {99, 99, 1000, 0},    // keypad point
    {104, 111, 620, 10},  // F13 to F20
    {117, 117, 440, 0},   // help
    {158, 158, 120, 0},   // return
};

/// Control, shift, option and command, first on the left and then on the right.
constexpr int firstModifierUsage = 224;
constexpr VirtualKey modifierKeys[] = {VirtualKey::control, VirtualKey::shift, VirtualKey::option, VirtualKey::command};

}  // namespace

VirtualKey __enumVirtKeyForPlatVirtKey(int usage) {
    if (usage >= firstModifierUsage && usage < firstModifierUsage + 8)
        return modifierKeys[(usage - firstModifierUsage) % 4];
    const auto run = std::ranges::find_if(
        runs, [usage](const KeyRun& keys) { return usage >= keys.firstUsage && usage <= keys.lastUsage; });
    if (run == std::end(runs)) return VirtualKey::none;
    return VirtualKey{run->key + (usage - run->firstUsage) * run->step};
}

}  // namespace kel::plugin
