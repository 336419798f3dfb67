#pragma once

#include <string_view>

namespace kel::dv {

class Tool;

/// Adds all tools to the host's palette, where they stay in this order.
void createTools();
/// Returns null for an unknown class name, and while there are no tools.
Tool* toolOfPalette(std::string_view className);

}  // namespace kel::dv
