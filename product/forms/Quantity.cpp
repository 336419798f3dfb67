#include "product/forms/Quantity.h"

#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/units/Formatting.h"
#include "product/units/Parsing.h"

#include <cmath>

namespace kel::dv {

namespace {

using enum FormattingDimType;

const DovunitsSettings& units() { return *userSettings().units; }

std::string showInput(double points) {
    return convertPointsAndFormatNumber(points, units().input(), length, units().inputAppendLabels());
}

bool parseInput(const std::string& text, double& points) {
    return parseStringToPoints(text, units().input()->units(), length, points);
}

template <FormattingDimType type>
std::string showInPanel(double points) {
    return convertPointsAndFormatNumber(points, units().panels(), type, units().panelsAppendLabels());
}

template <FormattingDimType type>
bool parseInPanel(const std::string& text, double& points) {
    return parseStringToPoints(text, units().panels()->units(), type, points);
}

std::string showWeight(double points) {
    static const std::unique_ptr<const UnitsStyle> units = UnitsStyle::LineWeightAndFontUnitsStyle();
    return formatNumber(points, units.get(), length, true);
}

bool parseWeight(const std::string& text, double& points) {
    return parseStringToPoints(text, UnitType::point, length, points);
}

std::string showAngle(double radians) {
    constexpr PrecisionType oneDecimal = PrecisionType::half;
    return formatAngle(geo::Angle(radians), geo::Angle::degrees, oneDecimal);
}

std::string showPreciseAngle(double radians) {
    return formatAngle(geo::Angle(radians), geo::Angle::degrees, units().panels()->precision());
}

bool parseAngle(const std::string& text, double& radians) {
    geo::Angle angle;
    const bool parsed = parseStringToAngle(text, angle);
    radians = angle.asRadians();
    return parsed;
}

std::string showCount(double count) {
    return formatNumber(count, UnitType::none, UnitLengthType::shortLabel, PrecisionType::whole,
                        ValueFormatType::decimal, length, false);
}

bool parseCount(const std::string& text, double& count) {
    const bool parsed = parseStringToNumber(text, count);
    count = std::round(count);
    return parsed;
}

}  // namespace

constinit const Quantity Quantity::inputLength{showInput, parseInput, Kind::otherUnits, 0.0};
constinit const Quantity Quantity::inputAngle{showAngle, parseAngle, Kind::angle, 0.0};
constinit const Quantity Quantity::inputCount{showCount, parseCount, Kind::number, 0.0};
constinit const Quantity Quantity::panelLength{showInPanel<length>, parseInPanel<length>, Kind::panelUnits};
constinit const Quantity Quantity::panelArea{showInPanel<area>, parseInPanel<area>, Kind::panelUnits};
constinit const Quantity Quantity::panelAngle{showAngle, parseAngle, Kind::angle};
constinit const Quantity Quantity::panelCount{showCount, parseCount, Kind::number};
constinit const Quantity Quantity::preciseAngle{showPreciseAngle, parseAngle, Kind::angle};
constinit const Quantity Quantity::weight{showWeight, parseWeight, Kind::otherUnits};

std::optional<double> Quantity::read(const std::string& text) const {
    double value = 0;
    return parse(text, value) && std::isfinite(value) ? value : unreadable;
}

}  // namespace kel::dv
