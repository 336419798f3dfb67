/*
 * Applies settings that a script gives by name to the host. changeSettings copies the current
 * settings, finds each name in the table `known`, lets that row's function convert the value into
 * the copy, and hands the copy to the host at the end. An unknown name or a bad value throws on
 * the way, and the host then keeps all its old settings.
 */
#include "platform/program/bindings/Settings.h"

#include "platform/program/script/Convert.h"

#include <algorithm>
#include <cstdio>

namespace platform::program {

using host::HostSettings;
using host::Theme;

namespace {

/// `{element: [alpha, red, green, blue]}`, or a list in the order of the elements.
void readColours(const Value& given, std::map<std::int32_t, AIUIThemeColor>& colours) {
    const auto read = [&colours](std::int32_t element, const Value& colour) {
        const auto parts = Convert<std::vector<double>>::from(colour);
        if (parts.size() != 3 && parts.size() != 4) refuse("a colour [red, green, blue]", colour);
        // The place of red: 0 for three parts, where alpha becomes 1, and 1 for four, where the
        // first part is alpha. [0.5, 1, 0, 0] is therefore half-transparent red.
        const std::size_t red = parts.size() - 3;
        colours[element] = {red ? parts[0] : 1, parts[red], parts[red + 1], parts[red + 2]};
    };
    // In a list the place is the element's number, and gaps are skipped: [null, colour] changes
    // element 1 only.
    if (const auto* list = given.as<List>()) {
        for (std::size_t i = 0; i < list->size(); ++i)
            if ((*list)[i].isThere()) read(std::int32_t(i), (*list)[i]);
    } else if (given.isThere()) {
        // The member names are the numbers of the elements, written as text.
        for (const auto& [element, colour] : Convert<Members>::from(given)) read(std::stoi(element), colour);
    }
}

void setTheme(HostSettings& settings, const Value& value) {
    if (const auto* name = value.as<std::string>()) {
        if (*name != "light" && *name != "dark") refuse("\"light\", \"dark\" or an object", value);
        settings.theme = *name == "dark" ? Theme::darkGrey() : Theme::light();
        return;
    }
    // The object starts from a complete theme, dark or light, and the colours given then replace
    // single entries. This order matters, since assigning the theme later would wipe them out.
    settings.theme = Convert<bool>::from(value["dark"]) ? Theme::darkGrey() : Theme::light();
    readColours(value["dialogs"], settings.theme.colours[0]);
    readColours(value["panels"], settings.theme.colours[1]);
}

/// A setting that is stored as it is written.
template <auto Field>
void store(HostSettings& settings, const Value& value) {
    // The field's own type selects the conversion, so a new plain setting needs only a row in
    // `known`.
    settings.*Field = Convert<std::decay_t<decltype(settings.*Field)>>::from(value);
}

struct Setting {
    std::string_view name;
    // A plain function pointer, which is enough because the lambdas in the table capture nothing.
    void (*set)(HostSettings&, const Value&);
};

constexpr Setting known[] = {
    {"version", [](HostSettings& settings, const Value& value) { settings.version = versionOf(value.text()); }},
    {"locale", store<&HostSettings::locale>},
    {"theme", setTheme},
    {"active", store<&HostSettings::active>},
    {"browser", store<&HostSettings::browser>},
    {"keyboard", [](HostSettings& settings,
                    const Value& value) { settings.keyboard = value.isThere() ? value.text() : std::string(); }},
    {"fonts", store<&HostSettings::fonts>},
    {"pasteboard", store<&HostSettings::pasteboard>},
    {"toolsFolder", store<&HostSettings::toolsFolder>},
    {"toolEvents", store<&HostSettings::toolEvents>},
    {"snappingAids", store<&HostSettings::snappingAids>},
    {"reuseDocumentHandles", store<&HostSettings::reuseDocumentHandles>},
    {"ovalStart", store<&HostSettings::ovalStart>},
    {"ovalReversed", store<&HostSettings::ovalReversed>},
};

}  // namespace

void changeSettings(host::Host& host, const Members& values) {
    HostSettings settings = host.settings();
    for (const auto& [name, value] : values) {
        const auto setting = std::ranges::find(known, name, &Setting::name);
        if (setting == std::end(known)) throw ScriptError("there is no setting \"" + name + "\"");
        setting->set(settings, value);
    }
    host.set(settings);
}

std::array<std::int32_t, 3> versionOf(const std::string& text) {
    // Parts that are missing stay 0, so "18.1" gives 18, 1, 0. One number is enough; a text that
    // doesn't start with one, or an empty text, throws.
    std::array<std::int32_t, 3> version{};
    if (std::sscanf(text.c_str(), "%d.%d.%d", &version[0], &version[1], &version[2]) < 1)
        throw ScriptError("\"" + text + "\" is no version such as 18.0.0");
    return version;
}

}  // namespace platform::program
