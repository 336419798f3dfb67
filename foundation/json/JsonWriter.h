#pragma once

#include "foundation/json/Node.h"

#include <string>

namespace kel::json {

/// Reading and writing stop at this depth. Anything deeper is written as null, so that the rest stays readable.
constexpr unsigned deepestLevel = 1000;
/// Shared texts are written and recognised as members of the outermost object, where their depth is known to fit.
constexpr unsigned sharedLevel = 1;

/// The text that preferences, presets and records are stored as. It is not standard JSON: numbers always have 15
/// decimals, only double quotes are escaped, and line breaks stay as they are. Returns an empty result for a null node.
std::string serialize(const Node* node, bool pretty = false, unsigned level = 0);

}  // namespace kel::json
