#pragma once

#include "framework/host/values/ArtboardRect.h"

#include <optional>
#include <string>

namespace kel::dv {

/// Factors for the width and for the height.
struct Proportion {
    double width = 1, height = 1;

    /// How many times the second box is as wide and as high as the first; 0 where either has no extent.
    static Proportion between(const plugin::ArtboardRect& first, const plugin::ArtboardRect& second);

    /// The factors that match the chosen sizes. If only one is chosen, `constrain` lets the other follow it. A
    /// direction whose ratio is 0 stays as it is. Returns nothing when no direction is left.
    std::optional<Proportion> matching(bool matchWidth, bool matchHeight, bool constrain) const;
};

/// Formats a ratio with two decimals, in nine characters at most.
std::string percentage(double ratio);

}  // namespace kel::dv
