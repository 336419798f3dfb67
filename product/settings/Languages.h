#pragma once

#include "platform/interface/suites/Interface.h"

#include <string>
#include <string_view>

namespace kel::dv {

inline constexpr ai::Locale::ID japaneseLanguage = 8, simplifiedChineseLanguage = 9, traditionalChineseLanguage = 10;

/// Returns a text in the language that the product started with, or in the host's before the preferences are loaded.
std::string productText(std::string_view key);
/// Returns a text in the host's language. The tool palette uses these, and so does everything shown before the
/// preferences are loaded.
std::string hostText(std::string_view key);

// These convert between languages and the keys that settings store for them.

/// A language that the product does not have is stored as English.
std::string languageEntryKey(ai::Locale::ID);
/// An unknown key reads as the host's locale.
ai::Locale::ID languageOfEntryKey(const std::string& key);

}  // namespace kel::dv
