/*
 * Feeds the text groups carried by the module through readTexts() into the shared Localizer. This
 * has to run before texts are looked up, and running it again sets the same texts once more.
 */
#include "localisation/ProductTexts.h"

#include "localisation/Localizer.h"
#include "localisation/TextReader.h"

namespace kel::dv {

namespace {

void addStrings(std::string_view file) {
    plugin::Localizer* localizer = plugin::Localizer::instance();
    readTexts(file, [localizer](std::string_view key, ai::Locale::ID locale, std::string_view text) {
        localizer->addString(key, locale, text);
    });
}

}  // namespace

void addLocalizedDialogStrings() { addStrings(texts::dialogs); }
void addLocalizedErrorStrings() { addStrings(texts::errors); }
void addLocalizedMenuStrings() { addStrings(texts::menus); }
void addLocalizedPanelStrings() { addStrings(texts::panels); }
void addLocalizedToolStrings() { addStrings(texts::tools); }
void addLocalizedUnitStrings() { addStrings(texts::units); }
void addLocalizedGeneralStrings() { addStrings(texts::general); }

// If two groups give a text for the same key and locale, the group added later wins, because
// addString() replaces what was there.
void addLocalizedStrings() {
    addLocalizedDialogStrings();
    addLocalizedErrorStrings();
    addLocalizedMenuStrings();
    addLocalizedPanelStrings();
    addLocalizedToolStrings();
    addLocalizedUnitStrings();
    addLocalizedGeneralStrings();
}

}  // namespace kel::dv
