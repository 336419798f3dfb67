#pragma once

#include <string>

namespace kel::plugin {

// The host allows few characters in names. Digits, "_" and the usual symbols are stored as their code points, "!" as
// "_x21_". A space is stored as "_" and is read back as "_".
std::string escapedIdentifierName(const std::string& name);
std::string unescapedIdentifierName(const std::string& name);

}  // namespace kel::plugin
