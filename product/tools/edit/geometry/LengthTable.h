#pragma once

#include "framework/art/paths/Bezier.h"

#include <array>
#include <cstddef>

namespace kel::dv {

/// The lengths along one curve, measured once and without the host.
class LengthTable {
public:
    explicit LengthTable(const plugin::Bezier&);

    double length() const { return lengths_.back(); }
    /// The t that lies so far from the start. Lengths beyond the ends give 0 and 1.
    double tAt(double length) const;

private:
    static constexpr std::size_t steps = 16;

    double speed(double t) const;
    double lengthBetween(double from, double to) const;

    plugin::Cubic curve_;
    /// These are the lengths from the start to each step of t.
    std::array<double, steps + 1> lengths_{};
};

}  // namespace kel::dv
