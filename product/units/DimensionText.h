#pragma once

#include <string>

namespace kel::dv {

// What a dimension shows in the style of the dimensions panel. The scale is that of the drawing: points on the page for
// one point in reality.
std::string formatUpperDimension(double points, double scale);
std::string formatLowerDimension(double points, double scale);
/// One line for each unit of the style.
std::string formatDimension(double points, double scale);

}  // namespace kel::dv
