#pragma once

#include <string>

namespace kel::dv {

class DimensionStyle;

// These format what a dimension shows in a style. The scale is that of the drawing: points on the page for one
// real-world point.
std::string formatUpperDimension(double points, double scale, const DimensionStyle&);
std::string formatLowerDimension(double points, double scale, const DimensionStyle&);
/// The text has one line for each unit of the style.
std::string formatDimension(double points, double scale, const DimensionStyle&);

// The same in the current style.
std::string formatUpperDimension(double points, double scale);
std::string formatLowerDimension(double points, double scale);
std::string formatDimension(double points, double scale);

}  // namespace kel::dv
