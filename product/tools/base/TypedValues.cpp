/*
 * Converts lengths and angles to dialog text and back, with lengths formatted and parsed in the
 * same input units of the user's settings.
 */
#include "product/tools/base/TypedValues.h"

#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/units/Formatting.h"
#include "product/units/Parsing.h"

namespace kel::dv {

namespace {

const DovunitsSettings& settings() { return *userSettings().units; }

}  // namespace

std::string shownLength(double points) {
    return convertPointsAndFormatNumber(points, settings().input(), FormattingDimType::length,
                                        settings().inputAppendLabels());
}

std::string shownAngle(const geo::Angle& angle) { return formatAngle(angle, geo::Angle::degrees, PrecisionType::half); }

double typedLength(const std::string& text) {
    // The parser's return value is ignored, so this 0 is what remains when a text sets nothing.
    double points = 0;
    parseStringToPoints(text, settings().input()->units(), FormattingDimType::length, points);
    return points;
}

geo::Angle typedAngle(const std::string& text) {
    geo::Angle angle;
    parseStringToAngle(text, angle);
    return angle;
}

}  // namespace kel::dv
