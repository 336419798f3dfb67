#include "framework/ui/theme/ColorSets.h"

#include "framework/art/documents/Illustrator.h"

namespace kel::plugin {

namespace {

struct Shade {
    enum Kind { grey, clearGrey, ofHost, blackLikeLast, flag };

    /// Off the base grey in 255ths, at tone 0 and at tone 1.
    int low = 0, high = 0;
    Kind kind = grey;
};

constexpr Shade clear{.kind = Shade::clearGrey}, hostColor{.kind = Shade::ofHost}, black{.kind = Shade::blackLikeLast};
constexpr Shade flagOff{.kind = Shade::flag}, flagOn{.low = 1, .kind = Shade::flag};

/// One member. Sets that give the same values share a column.
struct Row {
    Shade dark[4], light[4];
    bool dependsOnSet = true;
};

/// The column of each set.
using Columns = std::array<int, 5>;

constexpr Row always(Shade dark, Shade light) { return {{dark}, {light}, false}; }
constexpr Row always(Shade shade) { return always(shade, shade); }

// clang-format off
constexpr Row sliderRows[] = {
    always({0, 0}),
    {{{5, 8}, {10, 11}, {5, 8}}, {{5, 5}, {10, 11}, {5, 5}}},
    {{{0, 0}, {0, 0}, {0, 0}}, {{0, 0}, {0, 0}, {0, 0}}},
    always(flagOff),
    {{{-25, -38}, {-15, -23}, {-25, -38}}, {{-92, -114}, {-41, -51}, {-92, -114}}},
    {{{-25, -38}, {-18, -26}, {-25, -38}}, {{-92, -114}, {-46, -57}, {-92, -114}}},
    always(flagOff),
    {{{-15, -22}, {0, -7}, {-15, -22}}, {{-46, -61}, {-20, -23}, {-46, -61}}},
    {{{-15, -22}, {0, -7}, {-15, -22}}, {{-46, -61}, {-20, -23}, {-46, -61}}},
    always(flagOn),
    {{{-20, -30}, {-7, -15}, {-20, -30}}, {{-67, -85}, {-29, -36}, {-67, -85}}},
    {{{-18, -28}, {-7, -14}, {-18, -28}}, {{-63, -81}, {-30, -35}, {-63, -81}}},
    {{{-17, -25}, {-3, -11}, {-17, -25}}, {{-56, -72}, {-25, -29}, {-56, -72}}},
    {{{-16, -24}, {-2, -9}, {-16, -24}}, {{-52, -68}, {-23, -27}, {-52, -68}}},
    {{{-25, -38}, {-23, -24}, {-25, -38}}, {{-92, -114}, {-43, -53}, {-92, -114}}},
    {{{5, 8}, {8, 10}, {26, 43}}, {{5, 5}, {9, 5}, {6, 40}}},
    {{{15, 28}, {0, 0}, {28, 41}}, {{52, 33}, {0, 0}, {65, 40}}},
    {{{11, 23}, {0, 0}, {24, 36}}, {{40, 24}, {0, 0}, {52, 36}}},
    always(flagOn),
    {{{11, 23}, {0, 0}, {24, 36}}, {{40, 24}, {0, 0}, {52, 36}}},
    {{{4, 14}, {0, 0}, {16, 27}}, {{17, 10}, {0, 0}, {29, 29}}},
    always(flagOn),
    {{{-9, -14}, {-5, -8}, {-6, -9}}, {{-47, -58}, {-18, -22}, {-30, -37}}},
    {{{-5, -8}, clear, {-1, -2}}, {{-28, -34}, clear, {-3, -4}}},
    {{{-17, -25}, clear, {-16, -23}}, {{-60, -77}, clear, {-49, -64}}},
    {{{-2, -4}, clear, {3, 3}}, {{-25, -32}, clear, {1, 0}}},
};
constexpr Columns sliderColumns = {0, 1, 0, 2, 2};

constexpr Row checkboxRows[] = {
    always({0, 0}),
    always(hostColor),
    always({0, 0}),
    always({5, 8}, {5, 5}),
    always(flagOn),
    always({-25, -38}, {-92, -114}),
    always({26, 37}, {36, 32}),
    {{{17, 30}, {30, 43}}, {{55, 35}, {69, 41}}},
    {{{4, 14}, {16, 27}}, {{15, 9}, {29, 29}}},
    always(flagOn),
    always({5, 8}, {5, 5}),
    always({161, 134}, black),
    always({-10, -15}, {-44, -55}),
};
constexpr Columns checkboxColumns = {0, 0, 0, 1, 0};

constexpr Row radioButtonRows[] = {
    always({0, 0}),
    always(hostColor),
    always({-25, -38}, {-92, -114}),
    always({26, 37}, {36, 32}),
    {{{17, 30}, {30, 43}}, {{55, 35}, {69, 41}}},
    {{{4, 14}, {16, 27}}, {{15, 9}, {29, 29}}},
    always(flagOn),
    always({107, 97}, {-96, -125}),
    always({161, 134}, black),
};
constexpr Columns radioButtonColumns = {0, 0, 0, 1, 0};

constexpr Row buttonRows[] = {
    always(hostColor),
    always({0, 0}),
    always({5, 8}, {5, 5}),
    always(flagOn),
    {{{-25, -38}, {-18, -26}, {-25, -38}, {-25, -38}}, {{-92, -114}, {-46, -57}, {-92, -114}, {-92, -114}}},
    {{{-25, -38}, {-16, -24}, {-25, -38}, {-25, -38}}, {{-92, -114}, {-44, -54}, {-92, -114}, {-92, -114}}},
    always(flagOn),
    {{{28, 39}, {12, 18}, {41, 51}, {23, 24}}, {{38, 34}, {21, 15}, {38, 41}, {-88, -12}}},
    {{{4, 14}, {10, 18}, {16, 27}, {3, 5}}, {{16, 9}, {14, 15}, {26, 28}, {-92, -22}}},
    always(flagOn),
    {{{17, 30}, {6, 10}, {30, 29}, {-3, -10}}, {{55, 35}, {18, 9}, {68, 41}, {-33, -48}}},
    {{{4, 15}, {4, 9}, {16, 28}, {-3, -10}}, {{18, 11}, {9, 6}, {31, 29}, {-33, -48}}},
    always(flagOn),
    {{{-20, -30}, {-14, -21}, {-20, -30}, {-20, -30}}, {{-74, -93}, {-38, -46}, {-74, -93}, {-74, -93}}},
    {{{-20, -30}, {-14, -21}, {-20, -30}, {-20, -30}}, {{-74, -93}, {-38, -46}, {-74, -93}, {-74, -93}}},
    {{{-23, -35}, {-15, -22}, {-23, -35}, {-25, -35}}, {{-86, -106}, {-41, -51}, {-86, -106}, {-86, -106}}},
    {{{-23, -35}, {-15, -22}, {-23, -35}, {-25, -35}}, {{-86, -106}, {-41, -51}, {-86, -106}, {-86, -106}}},
    {{{28, 39}, {9, 14}, {41, 51}, {23, 24}}, {{38, 34}, {18, 14}, {38, 41}, {-88, -12}}},
    {{{4, 14}, {10, 18}, {16, 27}, {3, 5}}, {{16, 9}, {13, 14}, {26, 28}, {-92, -22}}},
};
constexpr Columns buttonColumns = {0, 1, 0, 2, 3};

constexpr Row boxRows[] = {
    always({0, 0}),
    always(hostColor),
    {{{-13, -19}}, {{-46, -57}}},
    {{{13, 13}}, {{10, 13}}},
};
constexpr Columns boxColumns = {0, 0, 0, 0, 0};
// clang-format on

Color hostElement(AIUIThemeSelector selector, std::int32_t element) {
    AIUIThemeColor color = Color::black().toAIUIThemeColor();
    host::uiTheme()->colour(selector, element, &color);
    return color;
}

/// From 0 for the darkest background that hosts have at this brightness to 1 for the lightest; not clamped.
double toneOf(double base, bool dark) { return dark ? (255 * base - 51) / 32 : (255 * base - 174) / 39; }

template <std::size_t count>
bool fill(AIUIThemeSelector selector, ColorThemeSet set, const Row (&rows)[count], const Columns& columns,
          ColorTheme<count>& members) {
    const bool dark = Illustrator::instance()->uiThemeDark(), knownSet = set >= 0 && set < std::ssize(columns);
    const double base = hostElement(selector, 0).r;
    double lastAlpha = 1;
    for (std::size_t i = 0; i < count; lastAlpha = members[i++].color.a) {
        const Row& row = rows[i];
        if (row.dependsOnSet && !knownSet) continue;
        const Shade& shade = (dark ? row.dark : row.light)[row.dependsOnSet ? columns[set] : 0];
        Color& color = members[i].color;
        if (shade.kind == Shade::flag)
            members[i].flag = shade.low != 0;
        else if (shade.kind == Shade::ofHost)
            color = hostElement(selector, 1);
        else if (shade.kind == Shade::blackLikeLast)
            color = {0, 0, 0, lastAlpha};
        else
            uiThemeSetColorTone(toneOf(base, dark), base, shade.low, shade.high, color);
        if (shade.kind == Shade::clearGrey) color.a = 0;
    }
    return dark;
}

}  // namespace

void uiThemeSetColorTone(double tone, double base, double low, double high, Color& color) {
    color.r = color.g = color.b = ((high - low) * tone + low) / 255 + base;
}

bool uiThemeGetSliderColors(AIUIThemeSelector selector, ColorThemeSet set, ColorTheme_Slider& colors) {
    return fill(selector, set, sliderRows, sliderColumns, colors);
}

bool uiThemeGetCheckboxColors(AIUIThemeSelector selector, ColorThemeSet set, ColorTheme_Checkbox& colors) {
    return fill(selector, set, checkboxRows, checkboxColumns, colors);
}

bool uiThemeGetRadioButtonColors(AIUIThemeSelector selector, ColorThemeSet set, ColorTheme_RadioButton& colors) {
    return fill(selector, set, radioButtonRows, radioButtonColumns, colors);
}

bool uiThemeGetButtonColors(AIUIThemeSelector selector, ColorThemeSet set, ColorTheme_Button& colors) {
    return fill(selector, set, buttonRows, buttonColumns, colors);
}

bool uiThemeGetBoxColors(AIUIThemeSelector selector, ColorThemeSet set, ColorTheme_Box& colors) {
    return fill(selector, set, boxRows, boxColumns, colors);
}

}  // namespace kel::plugin
