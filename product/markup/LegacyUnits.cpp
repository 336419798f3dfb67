#include "product/markup/LegacyUnits.h"

#include "product/settings/UserSettings.h"

#include <iterator>

namespace kel::dv {

int legacyUnits(int code) {
    constexpr int renumbered[] = {0, 2, 3, 4, 5, 6, 8, 9, 10, 11, 12, 13, 14, 15, 18, 19, 1};
    constexpr int japanese = 8, shaku = 15;
    if (code == shaku && userPrefs().runtimeLanguage() != japanese) return 1;
    return code >= 0 && code < static_cast<int>(std::size(renumbered)) ? renumbered[code] : code;
}

}  // namespace kel::dv
