#pragma once

// The arithmetic of the scale calculator. Lengths count in points.

#include "framework/host/values/Size.h"
#include "product/settings/panels/DovscaleSettings.h"

#include <memory>

namespace kel::dv {

class UnitsStyle;

/// An object that has the length `onPage` in the drawing has the length `actual` in the real world.
struct ScaleEquation {
    double onPage, actual;

    /// The equation is solvable only when both lengths are positive and finite.
    bool solvable() const;
    /// Multiplying the art by this factor gives it its real size.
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
/// Returns null when there is none.
std::unique_ptr<Scale> bestFittingScale(DovscaleSettings::CalcScaleClass, const plugin::Size& realSize,
                                        const FitTarget&);

}  // namespace kel::dv
