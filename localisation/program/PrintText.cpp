// Prints a text of the product by key: in one locale of the host, or in all four languages.

#include "localisation/Localizer.h"
#include "localisation/ProductTexts.h"

#include <cstdio>
#include <cstdlib>

int main(int count, char** arguments) {
    if (count != 2 && count != 3) {
        std::fprintf(stderr, "usage: %s key [locale]\n", arguments[0]);
        return 1;
    }
    kel::dv::addLocalizedStrings();
    const auto* localizer = kel::plugin::Localizer::instance();
    const char* key = arguments[1];
    if (!localizer->getAllStrings(key)) {
        std::fprintf(stderr, "There is no text %s\n", key);
        return 1;
    }
    if (count == 3) {
        std::puts(localizer->getString(key, std::atoi(arguments[2])).c_str());
        return 0;
    }
    for (const ai::Locale::ID locale : {3, 8, 9, 10})
        std::printf("%2d %s\n", locale, localizer->getString(key, locale).c_str());
    return 0;
}
