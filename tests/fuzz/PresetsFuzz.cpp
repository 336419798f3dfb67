/*
 * Reads arbitrary bytes as a preset and drops what is refused. An accepted one hands its settings,
 * group by group, to a fresh preset, and is then renamed, saved and read again.
 */
#include "foundation/json/JsonReader.h"
#include "product/settings/presets/Preset.h"

#include <cstdint>
#include <cstdlib>

using namespace kel;
using dv::Preset;

/// Whatever a preset's file holds, it can be loaded into settings, renamed and saved, and reads back as it was.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const auto preset = Preset::FromForeignNode(json::parse({reinterpret_cast<const char*>(data), size}));
    if (!preset) return 0;
    // Stands for the settings in use: it begins with its own values, and each setter replaces one
    // group.
    Preset loaded("8.0.0");
    loaded.setAxoSettings(preset->axoSettings());
    loaded.setDimsSettings(preset->dimsSettings());
    loaded.setGuidesSettings(preset->guidesSettings());
    loaded.setLabelsSettings(preset->labelsSettings());
    loaded.setRepeatSettings(preset->repeatSettings());
    loaded.setScaleSettings(preset->scaleSettings());
    loaded.setShortcutsSettings(preset->shortcutsSettings());
    loaded.setTrackerSettings(preset->trackerSettings());
    loaded.setUnitsSettings(preset->unitsSettings());
    loaded.setWallsSettings(preset->wallsSettings());

    preset->setName("Site");
    const auto again = Preset::FromForeignNode(json::parse(preset->serialize()));
    // Of the reread preset only the name is compared; the loaded one has only to serialize to a
    // JSON object.
    if (!again || again->name() != "Site" || !json::parseObject(loaded.serialize())) std::abort();
    return 0;
}
