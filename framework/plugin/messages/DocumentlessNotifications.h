#pragma once

#include <string_view>

namespace kel::plugin {

/// Tells whether notifiers of this type are called while no document is open.
bool isToldWithoutDocument(std::string_view type);

}  // namespace kel::plugin
