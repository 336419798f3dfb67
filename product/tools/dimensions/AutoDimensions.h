#pragma once

#include <memory>
#include <vector>

namespace kel::plugin {
class Art;
}

namespace kel::dv::draw {

/// Gives paths the dimensions that the shortcuts panel asks for: all that are not locked, or the selected ones. They
/// are drawn by the ordinary tools, without alerts, and the selection stays as it is.
void autoDimensions(bool wholeDocument);
/// Guides are passed over, and so are paths in markup, in axonometric art and in whatever is hidden or locked.
void autoDimensions(const std::vector<std::unique_ptr<plugin::Art>>& paths);

}  // namespace kel::dv::draw
