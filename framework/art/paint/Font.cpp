#include "framework/art/paint/Font.h"

#include "framework/host/values/TextConversion.h"

#include <array>

namespace kel::plugin {

Ref<Font> Font::acquire(ATE::_Font* font) {
    AIFontKey key = nullptr;
    if (font) host::font()->fromEngineFont(font, &key);
    return acquire(key);
}

Ref<Font> Font::acquireDefault() {
    constexpr std::int32_t defaultFont = -2;
    AIFontKey key = nullptr;
    host::font()->defaultFont(defaultFont, &key);
    return acquire(key);
}

ATE::_Font* Font::fontRef() const {
    ATE::_Font* font = nullptr;
    host::font()->toEngineFont(fontKey(), &font);
    return font;
}

AIFontInfo Font::info() const {
    AIFontInfo info;
    host::font()->info(fontKey(), &info);
    return info;
}

std::string Font::name() const {
    std::array<char16_t, 4096> name{};
    if (host::font()->name(fontKey(), name.data(), name.size()) != error::none) return {};
    return uStringToStdString(ai::UnicodeString(name.data()));
}

}  // namespace kel::plugin
