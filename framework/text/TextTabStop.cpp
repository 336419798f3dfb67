#include "framework/text/TextTabStop.h"

#include "framework/host/values/TextConversion.h"

namespace kel::plugin {

std::string TextTabStop::leader() const {
    const auto copy = [this](char16_t* units, int limit) { return engine_.GetLeader(units, limit); };
    return uStringToStdString(ai::UnicodeString(unitsFromEngine(shortTextLimit, copy)));
}

void TextTabStop::setLeader(const std::string& text) { engine_.SetLeader(stdStringToUString(text).as_ASUnicode()); }

std::string TextTabStop::decimalChar() const {
    const char16_t unit = engine_.GetDecimalCharacter();
    return unit ? uStringToStdString(ai::UnicodeString(std::u16string(1, unit))) : std::string();
}

void TextTabStop::setDecimalChar(const std::string& text) {
    if (!text.empty()) engine_.SetDecimalCharacter(*stdStringToUString(text).as_ASUnicode());
}

}  // namespace kel::plugin
