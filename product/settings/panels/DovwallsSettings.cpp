/*
 * Converts the wall datum between its enum and the stored text key, using one table for both
 * directions.
 */
#include "product/settings/panels/DovwallsSettings.h"

#include "product/settings/EntryKeys.h"

namespace kel::dv {

namespace {

using WallDatumType = DovwallsSettings::WallDatumType;

constexpr EntryKey<WallDatumType> datums[] = {{WallDatumType::inside, "WallDatumInside"},
                                              {WallDatumType::middle, "WallDatumMiddle"},
                                              {WallDatumType::outside, "WallDatumOutside"}};

}  // namespace

WallDatumType DovwallsSettings::wallDatum() const {
    return entryValue(datums, __wallDatumEntryKey(), WallDatumType::middle);
}

void DovwallsSettings::setWallDatum(WallDatumType type) {
    // A value outside the table, such as WallDatumType{3}, finds no key, so the stored datum is
    // kept.
    if (const std::string key = entryKey(datums, type); !key.empty()) __setWallDatumEntryKey(key);
}

}  // namespace kel::dv
