/*
 * Turns the engine's UTF-16 text into UTF-8 with the caller's paragraph ends.
 */
#include "framework/text/TextObject.h"

#include "foundation/text/Strings.h"
#include "framework/host/values/TextConversion.h"

namespace kel::plugin {

std::string textFromEngine(std::u16string units, const std::string& newline) {
    const std::string text = uStringToStdString(ai::UnicodeString(std::move(units)));
    // The pair must go first: with "\n" as newline, "a\r\nb" becomes "a\nb", where replacing "\r"
    // alone would give two line feeds.
    return utils::stringReplaceAll(utils::stringReplaceAll(text, "\r\n", "\r"), "\r", newline);
}

}  // namespace kel::plugin
