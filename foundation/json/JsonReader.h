#pragma once

#include "foundation/json/Node.h"

#include <string_view>

namespace kel::json {

/// Reads what `serialize` writes. It tolerates literals in any letter case, surplus commas and stray characters, but no
/// exponents. Returns null when the text is not accepted or is nested deeper than `deepestLevel`.
Ref<Node> parse(std::string_view text);
/// Returns null unless the text is an object, as every record is.
Ref<Node> parseObject(std::string_view text);

}  // namespace kel::json
