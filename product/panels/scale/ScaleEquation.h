#pragma once

// The arithmetic of the scale calculator. Lengths count in points.

#include "framework/host/values/Size.h"
#include "product/settings/panels/DovscaleSettings.h"

#include <memory>

namespace kel::dv {

class UnitsStyle;

/// An object of this length on the page has that length in reality.
struct ScaleEquation {
    double onPage, actual;

    /// False unless both are positive and finite.
    bool solvable() const;
    /// What the art as it is now is multiplied by to have its real size.
    double realSizeFactor() const { return actual / onPage; }
    /// The scale at which the art is drawn as it is, without a name.
    std::unique_ptr<Scale> asScale(const UnitsStyle&) const;
};

/// The width or the height that all art has to stay below.
struct FitTarget {
    double length;
    bool isHeight;

    /// The side of the area that the object fills first as it grows.
    static FitTarget inside(const plugin::Size& area, const plugin::Size& object);
};

/// The built-in scale of the class that draws something of this real size largest, but still smaller than the target.
/// Null when there is none.
std::unique_ptr<Scale> bestFittingScale(DovscaleSettings::CalcScaleClass, const plugin::Size& realSize,
                                        const FitTarget&);

}  // namespace kel::dv
