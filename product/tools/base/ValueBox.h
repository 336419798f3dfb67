#pragma once

#include <string>

namespace kel::dv {

/// Shows a value that keys change, in a box in the corner of the view. Call it from an annotation.
void drawValueBox(const std::string& text, const std::string& lineAbove = {});

/// Formats a length as a dimension of the current style would.
std::string lengthInCurrentStyle(double points);
/// A length after a key has changed it by whole units for input. A step that would lead below 0 is not taken.
double steppedByInputUnits(double points, int step);

}  // namespace kel::dv
