#include "product/panels/settings/DovunitsSettings.h"

#include "framework/core/Illustrator.h"
#include "product/app/Languages.h"

namespace kel::dv {

std::string DovunitsSettings::productLanguageKey() {
    return languageEntryKey(plugin::Illustrator::instance()->locale());
}

std::unique_ptr<UnitsStyle> DovunitsSettings::inches() {
    return std::make_unique<UnitsStyle>(UnitType::inch, UnitLengthType::shortLabel, ValueFormatType::decimal,
                                        PrecisionType::eighth, "8.0.0");
}

ai::Locale::ID DovunitsSettings::unitsLanguage() const { return languageOfEntryKey(__unitsLanguageEntryKey()); }

void DovunitsSettings::setUnitsLanguage(ai::Locale::ID language) {
    __setUnitsLanguageEntryKey(languageEntryKey(language));
}

}  // namespace kel::dv
