#pragma once

#include "foundation/json/Node.h"

#include <string_view>

namespace kel::json {

/// Reads what `serialize` writes. The letter case of literals, commas too many and stray characters are forgiven;
/// exponents are not. Null when the text is not accepted or goes deeper than `deepestLevel`.
Ref<Node> parse(std::string_view text);
/// Null for everything but an object, the form of all records.
Ref<Node> parseObject(std::string_view text);

}  // namespace kel::json
