/*
 * Fills the suite tables for alerts, colour picking, theme, locale, version and fonts with
 * functions that answer from the running host's dialogs, settings and font list. The named
 * functions check their pointers and ranges before they write, so a refused call leaves the
 * caller's output as it was. bindUserSuites is the way in and runs one binder per subject.
 */
#include "platform/host/suites/Bindings.h"
#include "platform/host/suites/MemberCalls.h"
#include "platform/host/text/Font.h"

#include <algorithm>

namespace platform::host {

namespace {

// Alerts, colour picker, theme, locale, versions

template <const char* Kind>
Error alert(const ai::UnicodeString* text) {
    // The check comes first because as_Platform is called through the pointer.
    if (!text) return error::badArgument;
    host().dialogs().alert(Kind, text->as_Platform());
    return error::none;
}
// A string literal cannot be a template argument. These arrays have static storage, so their
// addresses can select the kind in alert<Kind>.
constexpr char message[] = "message", errorMessage[] = "error";

Error pickColour(AIColor* colour, AIBoolean* accepted) {
    if (!colour || !accepted) return error::badArgument;
    const ColourAnswer answer = host().dialogs().pickColour();
    // An answer without a colour leaves the caller's colour unchanged, while accepted is written
    // either way.
    if (answer.colour) *colour = *answer.colour;
    *accepted = answer.accept;
    return error::none;
}

Error themeColour(std::int32_t window, std::int32_t element, AIUIThemeColor* colour) {
    const auto& colours = host().settings().theme.colours;
    if (!colour || window < 0 || window > 1) return error::badArgument;
    // Using find keeps the lookup from adding an entry: an element without a colour gives notFound
    // and the table stays as it is.
    const auto found = colours[window].find(element);
    if (found == colours[window].end()) return error::notFound;
    *colour = found->second;
    return error::none;
}

Error localeText(ai::Locale::ID locale, ai::UnicodeString* text) {
    constexpr std::pair<ai::Locale::ID, const char*> texts[] = {
        {3, "en_US"}, {4, "en_US"}, {13, "en_US"}, {8, "ja_JP"}, {9, "zh_CN"}, {37, "zh_CN"}, {10, "zh_TW"}};
    if (!text) return error::badArgument;
    // Several IDs share a text, so 9 and 37 both give "zh_CN". An ID outside the table still
    // succeeds: 5 gives "xx_5".
    const auto found = std::ranges::find(texts, locale, &std::pair<ai::Locale::ID, const char*>::first);
    *text = ai::UnicodeString(found == std::end(texts) ? "xx_" + std::to_string(locale) : found->second);
    return error::none;
}

// Part is a template argument so that each version component becomes a plain function, which Tell
// can take as its own argument.
template <int Part>
int version() {
    return host().settings().version[Part];
}

void bindApplication() {
    SuiteBinding<AIUserSuite> user;
    user.bind<&AIUserSuite::messageAlert, alert<message>>("messageAlert");
    user.bind<&AIUserSuite::errorAlert, alert<errorMessage>>("errorAlert");

    SuiteBinding<AIPaintStyleSuite> paint;
    paint.bind<&AIPaintStyleSuite::pickColour, pickColour>("pickColour");

    SuiteBinding<AIUIThemeSuite> theme;
    // The lambda captures nothing and reads the setting when it runs, not when it is bound.
    theme.bind<&AIUIThemeSuite::dark, Tell<[] { return host().settings().theme.dark; }>{}>("dark");
    theme.bind<&AIUIThemeSuite::colour, themeColour>("colour");

    SuiteBinding<AIStringFormatUtilsSuite> locale;
    locale.bind<&AIStringFormatUtilsSuite::applicationLocale, Tell<[] { return host().settings().locale; }>{}>(
        "applicationLocale");
    locale.bind<&AIStringFormatUtilsSuite::localeText, localeText>("localeText");

    SuiteBinding<AIRuntimeSuite> runtime;
    runtime.bind<&AIRuntimeSuite::majorVersion, Tell<version<0>>{}>("majorVersion");
    runtime.bind<&AIRuntimeSuite::minorVersion, Tell<version<1>>{}>("minorVersion");
    runtime.bind<&AIRuntimeSuite::revision, Tell<version<2>>{}>("revision");
}

// Fonts

Error nthFont(std::int32_t index, AIFontKey* key) {
    if (!key) return error::badArgument;
    // The signed size keeps the comparison signed. With no fonts, each index is out of range.
    if (index < 0 || index >= std::ssize(allFonts())) return error::indexOutOfRange;
    *key = allFonts()[index]->key();
    return error::none;
}

Error fontName(Font& font, char16_t* buffer, std::int32_t limit) {
    if (!buffer || limit < 1) return error::badArgument;
    const std::u16string name = ai::UnicodeString(font.name).units();
    // Room is kept for the terminator: with limit 5, "Myriad" becomes "Myri" and the zero lands at
    // index 4. With limit 1 the result is the empty string.
    buffer[name.copy(buffer, limit - 1)] = 0;
    return error::none;
}

// The first argument is ignored, so each value of it gets the same font.
Error defaultFontKey(std::int32_t, AIFontKey* key) {
    if (!key) return error::badArgument;
    *key = defaultFont().key();
    return error::none;
}

void bindFonts() {
    SuiteBinding<AIFontSuite> suite;
    suite.bind<&AIFontSuite::count, Tell<[] { return allFonts().size(); }>{}>("count");
    suite.bind<&AIFontSuite::nthFont, nthFont>("nthFont");
    suite.bind<&AIFontSuite::name, Ask<Font, fontName>{}>("name");
    suite.bind<&AIFontSuite::info, Read<Font, [](Font&) { return AIFontInfo{}; }>{}>("info");
    suite.bind<&AIFontSuite::defaultFont, defaultFontKey>("defaultFont");
    suite.bind<&AIFontSuite::fromEngineFont, Read<Font, [](Font& font) { return font.key(); }>{}>("fromEngineFont");
    suite.bind<&AIFontSuite::toEngineFont,
               Ask<Font, [](Font& font, ATE::_Font** engineFont) { return lend(engineFont, font); }>{}>("toEngineFont");
}

// Texts

void bindTexts() { const SuiteBinding<AIUnicodeStringSuite> suite; }

}  // namespace

void bindUserSuites() {
    bindApplication();
    bindFonts();
    bindTexts();
}

}  // namespace platform::host
