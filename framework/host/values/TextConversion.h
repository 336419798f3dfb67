#pragma once

#include "platform/interface/UnicodeString.h"

#include <string>

namespace kel::plugin {

// Text is UTF-8 everywhere in the plug-in and becomes the host's own strings where it crosses.
ai::UnicodeString stdStringToUString(const std::string&);
std::string uStringToStdString(const ai::UnicodeString&);

}  // namespace kel::plugin
