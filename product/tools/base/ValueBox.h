#pragma once

#include <string>

namespace kel::dv {

/// Tells of a value that keys change, in the corner of the view. For annotations.
void drawValueBox(const std::string& text, const std::string& lineAbove = {});

/// A length as a dimension of the current style would tell it.
std::string lengthInCurrentStyle(double points);
/// A length after a key has changed it by whole units for input. A step that would lead below 0 is not taken.
double steppedByInputUnits(double points, int step);

}  // namespace kel::dv
