#pragma once

#include <optional>
#include <string>

namespace kel::dv {

/// How a kind of number is shown in a field and read from it. Lengths count in points, areas in square points and
/// angles in radians, whatever the user sees.
struct Quantity {
    enum class Kind { number, angle, panelUnits, otherUnits };

    std::string (*show)(double value);
    /// Returns whether the text is a value.
    bool (*parse)(const std::string& text, double& value);
    Kind kind = Kind::number;
    /// A text that is not a finite value counts as this. If it is unset, such a text is no edit and stays in its field.
    std::optional<double> unreadable = std::nullopt;

    std::optional<double> read(const std::string& text) const;
    constexpr Quantity unreadableAs(std::optional<double> value) const { return {show, parse, kind, value}; }

    // These are for the dialogs of tools, and use the units for input. Unreadable text counts as 0.
    static const Quantity inputLength, inputAngle, inputCount;
    // These are for panels, and use the units for panels. Unreadable text is no edit.
    static const Quantity panelLength, panelArea, panelAngle, panelCount;
    /// An angle in degrees with as many decimals as lengths have in panels. Unreadable text is no edit.
    static const Quantity preciseAngle;
    /// A line weight or a font size, always in points. Unreadable text is no edit.
    static const Quantity weight;
};

}  // namespace kel::dv
