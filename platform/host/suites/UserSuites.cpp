#include "platform/host/shell/Host.h"
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/SuiteTable.h"
#include "platform/host/text/Font.h"

#include <algorithm>
#include <array>

namespace platform::host {

namespace {

Host& host() { return Host::running(); }

Error messageAlert(const ai::UnicodeString* text) {
    if (!text) return error::badArgument;
    host().dialogs().alert("message", text->as_Platform());
    return error::none;
}

Error errorAlert(const ai::UnicodeString* text) {
    if (!text) return error::badArgument;
    host().dialogs().alert("error", text->as_Platform());
    return error::none;
}

Error pickColour(AIColor* colour, AIBoolean* accepted) {
    if (!colour || !accepted) return error::badArgument;
    const ColourAnswer answer = host().dialogs().pickColour();
    if (answer.colour) *colour = *answer.colour;
    *accepted = answer.accept;
    return error::none;
}

Error dark(AIBoolean* dark) {
    if (!dark) return error::badArgument;
    *dark = host().settings().theme.dark;
    return error::none;
}

Error themeColour(std::int32_t window, std::int32_t element, AIUIThemeColor* colour) {
    const auto& colours = host().settings().theme.colours;
    if (!colour || window < 0 || window > 1) return error::badArgument;
    const auto found = colours[window].find(element);
    if (found == colours[window].end()) return error::notFound;
    *colour = found->second;
    return error::none;
}

Error applicationLocale(ai::Locale::ID* locale) {
    if (!locale) return error::badArgument;
    *locale = host().settings().locale;
    return error::none;
}

Error localeText(ai::Locale::ID locale, ai::UnicodeString* text) {
    constexpr std::pair<ai::Locale::ID, const char*> texts[] = {
        {3, "en_US"}, {4, "en_US"}, {13, "en_US"}, {8, "ja_JP"}, {9, "zh_CN"}, {37, "zh_CN"}, {10, "zh_TW"}};
    if (!text) return error::badArgument;
    const auto found = std::ranges::find(texts, locale, &std::pair<ai::Locale::ID, const char*>::first);
    *text = ai::UnicodeString(found == std::end(texts) ? "xx_" + std::to_string(locale) : found->second);
    return error::none;
}

template <int Part>
Error version(std::int32_t* number) {
    if (!number) return error::badArgument;
    *number = host().settings().version[Part];
    return error::none;
}

// Fonts

Error fontCount(std::int32_t* count) {
    if (!count) return error::badArgument;
    *count = static_cast<std::int32_t>(allFonts().size());
    return error::none;
}

Error nthFont(std::int32_t index, AIFontKey* key) {
    if (!key) return error::badArgument;
    if (index < 0 || index >= static_cast<std::int32_t>(allFonts().size())) return error::indexOutOfRange;
    *key = allFonts()[index]->key();
    return error::none;
}

Error fontName(AIFontKey key, char16_t* buffer, std::int32_t limit) {
    Font* font = nullptr;
    if (const Error refused = Font::find(key, font)) return refused;
    if (!buffer || limit < 1) return error::badArgument;
    const std::u16string name = ai::UnicodeString(font->name).units();
    buffer[name.copy(buffer, limit - 1)] = 0;
    return error::none;
}

Error fontInfo(AIFontKey key, AIFontInfo* info) {
    Font* font = nullptr;
    if (const Error refused = Font::find(key, font)) return refused;
    if (!info) return error::badArgument;
    *info = {};
    return error::none;
}

Error defaultFontKey(std::int32_t, AIFontKey* key) {
    if (!key) return error::badArgument;
    *key = defaultFont().key();
    return error::none;
}

Error fromEngineFont(ATE::_Font* engineFont, AIFontKey* key) {
    Font* font = nullptr;
    if (const Error refused = Font::find(engineFont, font)) return refused;
    if (!key) return error::badArgument;
    *key = font->key();
    return error::none;
}

Error toEngineFont(AIFontKey key, ATE::_Font** engineFont) {
    Font* font = nullptr;
    if (const Error refused = Font::find(key, font)) return refused;
    if (!engineFont) return error::badArgument;
    loans().lend(*font);
    *engineFont = font->handle();
    return error::none;
}

// Texts

Error fromBytes(const char* bytes, std::int32_t count, AICharacterEncoding encoding, ai::UnicodeString* text) {
    if (!bytes || count < 0 || !text) return error::badArgument;
    *text = ai::UnicodeString(std::string_view(bytes, count), encoding);
    return error::none;
}

Error fromUTF16(const char16_t* units, ai::UnicodeString* text) {
    if (!units || !text) return error::badArgument;
    *text = ai::UnicodeString(units);
    return error::none;
}

Error toBytes(const ai::UnicodeString* text, AICharacterEncoding encoding, std::string* bytes) {
    if (!text || !bytes) return error::badArgument;
    *bytes = text->getInStdString(encoding);
    return error::none;
}

Error textLength(const ai::UnicodeString* text, std::int32_t* length) {
    if (!text || !length) return error::badArgument;
    *length = static_cast<std::int32_t>(text->length());
    return error::none;
}

}  // namespace

void bindUserSuites() {
    SuiteBinding<AIUserSuite> user;
    user.bind<&AIUserSuite::messageAlert, messageAlert>("messageAlert");
    user.bind<&AIUserSuite::errorAlert, errorAlert>("errorAlert");

    SuiteBinding<AIPaintStyleSuite> paint;
    paint.bind<&AIPaintStyleSuite::pickColour, pickColour>("pickColour");

    SuiteBinding<AIUIThemeSuite> theme;
    theme.bind<&AIUIThemeSuite::dark, dark>("dark");
    theme.bind<&AIUIThemeSuite::colour, themeColour>("colour");

    SuiteBinding<AIStringFormatUtilsSuite> locale;
    locale.bind<&AIStringFormatUtilsSuite::applicationLocale, applicationLocale>("applicationLocale");
    locale.bind<&AIStringFormatUtilsSuite::localeText, localeText>("localeText");

    SuiteBinding<AIRuntimeSuite> runtime;
    runtime.bind<&AIRuntimeSuite::majorVersion, version<0>>("majorVersion");
    runtime.bind<&AIRuntimeSuite::minorVersion, version<1>>("minorVersion");
    runtime.bind<&AIRuntimeSuite::revision, version<2>>("revision");

    SuiteBinding<AIFontSuite> fonts;
    fonts.bind<&AIFontSuite::count, fontCount>("count");
    fonts.bind<&AIFontSuite::nthFont, nthFont>("nthFont");
    fonts.bind<&AIFontSuite::name, fontName>("name");
    fonts.bind<&AIFontSuite::info, fontInfo>("info");
    fonts.bind<&AIFontSuite::defaultFont, defaultFontKey>("defaultFont");
    fonts.bind<&AIFontSuite::fromEngineFont, fromEngineFont>("fromEngineFont");
    fonts.bind<&AIFontSuite::toEngineFont, toEngineFont>("toEngineFont");

    SuiteBinding<AIUnicodeStringSuite> texts;
    texts.bind<&AIUnicodeStringSuite::fromBytes, fromBytes>("fromBytes");
    texts.bind<&AIUnicodeStringSuite::fromUTF16, fromUTF16>("fromUTF16");
    texts.bind<&AIUnicodeStringSuite::toBytes, toBytes>("toBytes");
    texts.bind<&AIUnicodeStringSuite::length, textLength>("length");
}

}  // namespace platform::host
