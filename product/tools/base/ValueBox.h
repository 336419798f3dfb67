#pragma once

#include <string>

namespace kel::dv {

/// Tells of a value that keys change, in the corner of the view. For annotations.
void drawValueBox(const std::string& text, const std::string& lineAbove = {});

}  // namespace kel::dv
