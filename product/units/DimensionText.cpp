/*
 * Turns a length on the page into the text of a dimension. The upper and the lower line each bring
 * their own settings from the style to one helper, which formats the real length and adds
 * tolerance and parentheses. The combined text starts with the upper line and gets the lower one
 * if the style has dual units. Overloads without a style use the current one.
 */
#include "product/units/DimensionText.h"

#include "product/settings/CurrentStyles.h"
#include "product/styles/DimensionStyle.h"
#include "product/units/Formatting.h"

namespace kel::dv {

namespace {

/// How one line is written.
struct Line {
    const UnitsStyle* units;
    bool labelled, hasTolerance;
    std::string tolerance;
    bool isReference;

    std::string show(double length) const {
        std::string text = convertPointsAndFormatNumber(length, units, FormattingDimType::length, labelled);
        // The tolerance is added as it stands, without conversion, and before the parentheses, so
        // that they enclose it too.
        if (hasTolerance) text += " ±" + tolerance;
        return isReference ? "(" + text + ")" : text;
    }
};

}  // namespace

// Dividing by the scale leads back to real size: 36 points on the page at a scale of 0.5 stand for
// 72.
std::string formatUpperDimension(double points, double scale, const DimensionStyle& style) {
    return Line{style.units(), style.upperUnitsAppendLabels(), style.upperUnitsAppendTolerance(),
                style.upperUnitsToleranceValue(), style.upperUnitsAddReferenceParens()}
        .show(points / scale);
}

std::string formatLowerDimension(double points, double scale, const DimensionStyle& style) {
    return Line{style.lowerUnits(), style.lowerUnitsAppendLabels(), style.lowerUnitsAppendTolerance(),
                style.lowerUnitsToleranceValue(), style.lowerUnitsAddReferenceParens()}
        .show(points / scale);
}

std::string formatDimension(double points, double scale, const DimensionStyle& style) {
    const std::string upper = formatUpperDimension(points, scale, style);
    return style.dualUnits() ? upper + "\n" + formatLowerDimension(points, scale, style) : upper;
}

std::string formatUpperDimension(double points, double scale) {
    return formatUpperDimension(points, scale, currentDimensionStyle());
}

std::string formatLowerDimension(double points, double scale) {
    return formatLowerDimension(points, scale, currentDimensionStyle());
}

std::string formatDimension(double points, double scale) {
    return formatDimension(points, scale, currentDimensionStyle());
}

}  // namespace kel::dv
