#pragma once

#include "platform/interface/suites/Interface.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace kel::plugin {

inline constexpr ai::Locale::ID english = 3;

/// The texts of one key, by the host's locale identifiers.
class LocalTexts {
public:
    /// Returns null when the locale has no text.
    const std::string* find(ai::Locale::ID) const;
    /// Returns the locales that have a text, in ascending order.
    std::vector<ai::Locale::ID> locales() const;
    void set(ai::Locale::ID, std::string_view text);
    void remove(ai::Locale::ID);

private:
    // Most locales share a text: English goes out under three identifiers or more.
    std::vector<std::string> texts_;
    /// Each entry is the index of the locale's text plus 1, or 0 when it has none.
    std::vector<std::uint16_t> byLocale_;
};

/// Every text that the user sees, by key and locale.
class Localizer {
public:
    explicit Localizer(ai::Locale::ID defaultLocale) : defaultLocale_(defaultLocale) {}

    /// The first call creates the instance, and its locale becomes the default. The result is never null.
    static Localizer* instance(ai::Locale::ID defaultLocale = english);
    static void deleteInstance() { __instance.reset(); }

    /// Replaces what the key had for the locale.
    void addString(std::string_view key, ai::Locale::ID, std::string_view text);
    void removeString(std::string_view key, ai::Locale::ID);

    /// Returns the text in the locale, or else in the default locale, or else an empty text. A key that was never added
    /// is noted as a fault of the plug-in.
    std::string getString(std::string_view key, ai::Locale::ID) const;
    /// Returns the text in the language of the host.
    std::string getLocalString(std::string_view key) const;
    /// Returns null for a key that was never added.
    const LocalTexts* getAllStrings(std::string_view key) const;

    ai::Locale::ID defaultLocale() const { return defaultLocale_; }
    void setDefaultLocale(ai::Locale::ID locale) { defaultLocale_ = locale; }

private:
    struct Hash : std::hash<std::string_view> {
        using is_transparent = void;
    };

    static std::unique_ptr<Localizer> __instance;

    std::unordered_map<std::string, LocalTexts, Hash, std::equal_to<>> texts_;
    ai::Locale::ID defaultLocale_;
};

}  // namespace kel::plugin
