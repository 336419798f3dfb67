#pragma once

#include "platform/interface/suites/Interface.h"

#include <string>
#include <string_view>

namespace kel::dv {

inline constexpr ai::Locale::ID japaneseLanguage = 8, simplifiedChineseLanguage = 9, traditionalChineseLanguage = 10;

/// The product's texts in the language that it started with; in the host's before its preferences are loaded.
std::string productText(std::string_view key);
/// In the host's language, as all of its palette is, and whatever comes before the preferences.
std::string hostText(std::string_view key);

// Languages as settings keep them.

/// English for a language that the product does not have.
std::string languageEntryKey(ai::Locale::ID);
/// The host's locale for an unknown key.
ai::Locale::ID languageOfEntryKey(const std::string& key);

}  // namespace kel::dv
