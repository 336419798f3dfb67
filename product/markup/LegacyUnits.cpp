/*
 * Renumbers unit codes through a table indexed by the old code: 1 becomes 2, and 16 becomes 1.
 */
#include "product/markup/LegacyUnits.h"

#include "product/settings/Languages.h"
#include "product/settings/UserSettings.h"

#include <iterator>

namespace kel::dv {

int __convertDV3UnitsToDV7(int code) {
    constexpr int renumbered[] = {0, 2, 3, 4, 5, 6, 8, 9, 10, 11, 12, 13, 14, 15, 18, 19, 1};
    constexpr int shaku = 15;
    // Must precede the lookup, which would turn 15 into 19.
    if (code == shaku && userPrefs().runtimeLanguage() != japaneseLanguage) return 1;
    return code >= 0 && code < static_cast<int>(std::size(renumbered)) ? renumbered[code] : code;
}

}  // namespace kel::dv
