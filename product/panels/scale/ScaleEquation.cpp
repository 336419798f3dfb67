/*
 * Turns a pair of lengths, one on the page and one real, into a scale, and picks a built-in scale
 * for a wanted drawn length. solvable() is to be asked before asScale(), which converts the
 * lengths unchecked. bestFittingScale() checks its own input and takes the length and side that a
 * FitTarget names.
 */
#include "product/panels/scale/ScaleEquation.h"

#include "product/settings/Version.h"
#include "product/units/Scale.h"
#include "product/units/UnitConversion.h"

#include <cmath>

namespace kel::dv {

namespace {

/// A line that was turned by a right angle keeps a width of some rounding errors.
bool isLength(double points) { return std::isfinite(points) && points > 1e-6; }

}  // namespace

// Zero, negative, infinite and undefined lengths fail on either side, as does a rounding remainder
// such as 1e-9.
bool ScaleEquation::solvable() const { return isLength(onPage) && isLength(actual); }

std::unique_ptr<Scale> ScaleEquation::asScale(const UnitsStyle& style) const {
    const UnitType unit = style.units();
    constexpr UnitLengthType label = UnitLengthType::commonLabel;
    auto scale = std::make_unique<Scale>(recordVersion, false);
    // The page length is the left side and the real length the right, both in the same unit. With
    // inches, 72 and 864 points give 1 = 12.
    scale->setFromData(convertPointsToUnits(onPage, unit), unit, label, style.precision(), style.valueFormat());
    scale->setRelationship(Scale::Relationship::equalsSign);
    scale->setToData(convertPointsToUnits(actual, unit), unit, label, style.precision(), style.valueFormat());
    return scale;
}

FitTarget FitTarget::inside(const plugin::Size& area, const plugin::Size& object) {
    // Compares the proportions by cross-multiplication, which needs no division by a side that may
    // be zero. For an area of 540 by 720 and an object of 200 by 100, 54000 is not above 144000,
    // so the width of 540 limits. Equal proportions also go by width.
    const bool byHeight = area.width * object.height > area.height * object.width;
    return {byHeight ? area.height : area.width, byHeight};
}

std::unique_ptr<Scale> bestFittingScale(DovscaleSettings::CalcScaleClass scaleClass, const plugin::Size& realSize,
                                        const FitTarget& target) {
    const double real = target.isHeight ? realSize.height : realSize.width;
    if (!isLength(real) || !isLength(target.length)) return nullptr;
    // Drawn length per real length, comparable with scaler(): 540 over 7200 is 0.075, so 0.05 fits
    // while 0.1 ends the search.
    const double exactFit = target.length / real;
    const Scale::Relationship wanted = scaleClass == DovscaleSettings::CalcScaleClass::architectural
                                           ? Scale::Relationship::equalsSign
                                           : Scale::Relationship::colon;
    std::unique_ptr<Scale> best;
    // Each class is listed from its smallest drawing to its largest.
    for (std::unique_ptr<Scale>& scale : Scale::builtinScales(false)) {
        // The other class is skipped before the size test, since the ascending order holds within
        // one class and a foreign scale could end the search early.
        if (scale->relationship() != wanted) continue;
        if (scale->scaler() > exactFit || Scale::sameFactor(scale->scaler(), exactFit)) break;
        best = std::move(scale);
    }
    // Still null when even the smallest scale of the class draws too large.
    return best;
}

}  // namespace kel::dv
