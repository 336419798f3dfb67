/*
 * Builds the two stock themes from a few grey levels and one frame colour, and compares themes by
 * value, element by element.
 */
#include "platform/host/shell/HostSettings.h"

#include <algorithm>
#include <tuple>

namespace platform::host {

namespace {

AIUIThemeColor grey(double value) { return {1, value, value, value}; }

/// Elements 0 background, 1 and 3 control colours, 2 frame of text fields and focus, 4 text-field background.
Theme theme(bool dark, double dialogs, double panels, double control, AIUIThemeColor frame, double other,
            double field) {
    std::map<std::int32_t, AIUIThemeColor> colours = {
        {0, grey(dialogs)}, {1, grey(control)}, {2, frame}, {3, grey(other)}, {4, grey(field)}};
    // Dialogs and panels start from the same map, so only element 0 is set apart afterwards: in
    // the light theme 213/255 for dialogs and 190/255 for panels.
    Theme theme{dark, {colours, colours}};
    theme.colours[1][0] = grey(panels);
    return theme;
}

auto parts(const AIUIThemeColor& colour) { return std::tie(colour.alpha, colour.red, colour.green, colour.blue); }

}  // namespace

// Maps iterate in key order, so the order of insertion does not matter. The channels are compared
// exactly, without a tolerance.
bool Theme::operator==(const Theme& other) const {
    const auto same = [](const auto& one, const auto& two) {
        return one.first == two.first && parts(one.second) == parts(two.second);
    };
    return dark == other.dark && std::ranges::equal(colours[0], other.colours[0], same) &&
           std::ranges::equal(colours[1], other.colours[1], same);
}

Theme Theme::light() { return theme(false, 213 / 255., 190 / 255., 0, {1, 0.2, 0.4, 0.8}, 0.4, 1); }
Theme Theme::darkGrey() { return theme(true, 83 / 255., 70 / 255., 0.835, {1, 0.3, 0.5, 0.9}, 0.6, 0.27); }

}  // namespace platform::host
