/*
 * Compares the sizes of two boxes, picks from the two ratios the factors that scale one to the
 * other, and formats a ratio as a percentage.
 */
#include "product/tools/edit/geometry/Proportion.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

namespace kel::dv {

namespace {

double ratio(double first, double second) {
    // Rounding may leave a level line with a tiny height once it has been turned.
    constexpr double noExtent = 1e-6;
    // Zero marks a direction that cannot be scaled, and the test also prevents a division by zero.
    return std::min(std::abs(first), std::abs(second)) < noExtent ? 0 : std::abs(second / first);
}

}  // namespace

Proportion Proportion::between(const plugin::ArtboardRect& first, const plugin::ArtboardRect& second) {
    return {ratio(first.size.width, second.size.width), ratio(first.size.height, second.size.height)};
}

std::optional<Proportion> Proportion::matching(bool matchWidth, bool matchHeight, bool constrain) const {
    const bool scalesWidth = matchWidth && width != 0, scalesHeight = matchHeight && height != 0;
    if (!scalesWidth && !scalesHeight) return {};
    Proportion factors{scalesWidth ? width : 1, scalesHeight ? height : 1};
    // With ratios 2 and 0.5 and the width alone chosen, the factors are 2 and 2, or 2 and 1
    // without the constraint. When both are chosen, the constraint changes nothing.
    if (constrain && !matchHeight) factors.height = factors.width;
    if (constrain && !matchWidth) factors.width = factors.height;
    return factors;
}

std::string percentage(double ratio) {
    // Nine characters and the terminator; snprintf cuts a longer text.
    char text[10];
    return std::snprintf(text, sizeof text, "%.2f%%", ratio * 100) < 0 ? "" : text;
}

}  // namespace kel::dv
