#pragma once

#include <string>

namespace kel::plugin {

// The host's names allow few characters. Digits, "_" and the usual symbols travel as their code points, "!" as "_x21_",
// and a space as "_", which it stays on the way back.
std::string escapedIdentifierName(const std::string& name);
std::string unescapedIdentifierName(const std::string& name);

}  // namespace kel::plugin
