/*
 * Converts the calculator's choices between the enums that callers use and the text keys that are
 * stored. Each table serves both directions: a getter looks up the stored key, and a setter looks
 * up the enum value and writes only if it found a key.
 */
#include "product/settings/panels/DovscaleSettings.h"

#include "product/settings/EntryKeys.h"
#include "product/units/Scale.h"

namespace kel::dv {

namespace {

using CalcScaleClass = DovscaleSettings::CalcScaleClass;
using CalcArtResizeType = DovscaleSettings::CalcArtResizeType;

constexpr EntryKey<CalcScaleClass> scaleClasses[] = {{CalcScaleClass::architectural, "ArchitecturalScale"},
                                                     {CalcScaleClass::engineering, "EngineeringScale"}};
constexpr EntryKey<CalcArtResizeType> resizeTypes[] = {{CalcArtResizeType::toArtboard, "ResizeToArtboard"},
                                                       {CalcArtResizeType::toWidth, "ResizeToWidth"},
                                                       {CalcArtResizeType::toHeight, "ResizeToHeight"}};

}  // namespace

// Taking the key from Scale keeps the default of the preset scale in step with the way Scale names
// its built-in types.
std::string DovscaleSettings::fullSizeKey() { return Scale::entryKeyFromEnum(Scale::BuiltinScaleType::fullSize); }

DovscaleSettings::Scales DovscaleSettings::customScales() const { return customScales_.get(); }
void DovscaleSettings::setCustomScales(const Scales& scales) { customScales_.set(scales); }

CalcScaleClass DovscaleSettings::calcPresetScaleType() const {
    // The fallback is not the default: a new record holds "ArchitecturalScale" and reads as
    // architectural, while a key missing from the table reads as engineering.
    return entryValue(scaleClasses, __calcPresetScaleTypeEntryKey(), CalcScaleClass::engineering);
}

void DovscaleSettings::setCalcPresetScaleType(CalcScaleClass type) {
    if (const std::string key = entryKey(scaleClasses, type); !key.empty()) __setCalcPresetScaleTypeEntryKey(key);
}

CalcArtResizeType DovscaleSettings::calcResizeArtToBestFit() const {
    return entryValue(resizeTypes, __calcResizeArtToBestFitEntryKey(), CalcArtResizeType::toArtboard);
}

void DovscaleSettings::setCalcResizeArtToBestFit(CalcArtResizeType type) {
    // A value such as CalcArtResizeType{4} has no row, so its key is empty and the stored one
    // stays.
    if (const std::string key = entryKey(resizeTypes, type); !key.empty()) __setCalcResizeArtToBestFitEntryKey(key);
}

}  // namespace kel::dv
