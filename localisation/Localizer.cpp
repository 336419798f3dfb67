/*
 * Keeps texts by key and locale in one shared instance and falls back to the default locale when
 * the wanted one has no text. Each key leads to a LocalTexts, which stores distinct texts and a
 * number per locale that refers to one of them.
 */
#include "localisation/Localizer.h"

#include "framework/art/documents/Illustrator.h"
#include "platform/interface/system/Application.h"

#include <algorithm>

namespace kel::plugin {

std::unique_ptr<Localizer> Localizer::__instance;

const std::string* LocalTexts::find(ai::Locale::ID locale) const {
    const auto index = static_cast<std::size_t>(locale);
    // An entry of 2 leads to texts_[1]. The pointer goes into texts_, so a later set() may
    // invalidate it.
    return index < byLocale_.size() && byLocale_[index] ? &texts_[byLocale_[index] - 1] : nullptr;
}

std::vector<ai::Locale::ID> LocalTexts::locales() const {
    std::vector<ai::Locale::ID> locales;
    for (std::size_t index = 0; index < byLocale_.size(); ++index)
        if (byLocale_[index]) locales.push_back(static_cast<ai::Locale::ID>(index));
    return locales;
}

void LocalTexts::set(ai::Locale::ID locale, std::string_view text) {
    const auto index = static_cast<std::size_t>(locale);
    if (index >= byLocale_.size()) byLocale_.resize(index + 1);
    // Locales with equal texts share one: the same text for 3 and 4 is stored once, and both
    // entries hold 1. A replaced text stays in the list, since other entries may refer to it and
    // erasing would shift their indexes.
    auto known = std::ranges::find(texts_, text);
    if (known == texts_.end()) known = texts_.emplace(known, text);
    byLocale_[index] = static_cast<std::uint16_t>(known - texts_.begin() + 1);
}

void LocalTexts::remove(ai::Locale::ID locale) {
    const auto index = static_cast<std::size_t>(locale);
    if (index < byLocale_.size()) byLocale_[index] = 0;
}

Localizer* Localizer::instance(ai::Locale::ID defaultLocale) {
    if (!__instance) __instance = std::make_unique<Localizer>(defaultLocale);
    return __instance.get();
}

void Localizer::addString(std::string_view key, ai::Locale::ID locale, std::string_view text) {
    // Looking up by view first means that a string is built only for a new key.
    auto found = texts_.find(key);
    if (found == texts_.end()) found = texts_.try_emplace(std::string(key)).first;
    found->second.set(locale, text);
}

void Localizer::removeString(std::string_view key, ai::Locale::ID locale) {
    if (const auto found = texts_.find(key); found != texts_.end()) found->second.remove(locale);
}

std::string Localizer::getString(std::string_view key, ai::Locale::ID locale) const {
    const LocalTexts* texts = getAllStrings(key);
    if (!texts) platform::logFault(("There is no text " + std::string(key)).c_str());
    const std::string* text = texts ? texts->find(locale) : nullptr;
    if (texts && !text) text = texts->find(defaultLocale_);
    return text ? *text : std::string();
}

std::string Localizer::getLocalString(std::string_view key) const {
    return getString(key, Illustrator::instance()->locale());
}

const LocalTexts* Localizer::getAllStrings(std::string_view key) const {
    const auto found = texts_.find(key);
    return found == texts_.end() ? nullptr : &found->second;
}

}  // namespace kel::plugin
