#include "framework/host/values/TextConversion.h"

#include "framework/host/suites/HostSuites.h"

namespace kel::plugin {

// The host's string class works through its suite, which the accessor makes sure is held.

ai::UnicodeString stdStringToUString(const std::string& text) {
    host::unicodeString();
    return ai::UnicodeString(text, kAIUTF8CharacterEncoding);
}

std::string uStringToStdString(const ai::UnicodeString& text) {
    host::unicodeString();
    return text.getInStdString(kAIUTF8CharacterEncoding);
}

}  // namespace kel::plugin
