#pragma once

#include "product/settings/Version.h"
#include "product/settings/panels/DovaxonometricSettings.h"
#include "product/settings/panels/DovguidesSettings.h"
#include "product/settings/panels/DovlabelsSettings.h"
#include "product/settings/panels/DovrepeatSettings.h"
#include "product/settings/panels/DovscaleSettings.h"
#include "product/settings/panels/DovtrackerSettings.h"
#include "product/settings/panels/DovunitsSettings.h"
#include "product/settings/panels/DovwallsSettings.h"
#include "product/settings/panels/RadodedavuruzSettings.h"
#include "product/settings/panels/ZorirorevoraSettings.h"

#include <memory>
#include <string>
#include <vector>

namespace kel::dv {

/// A row for the settings of one panel. The setter copies what presets carry; null changes nothing.
#define KEL_PRESET_SETTINGS(Type, getter, setter, version)                           \
    KEL_NESTED(Type, getter, #Type, [] { return std::make_unique<Type>(version); }); \
    void setter(const Type* settings) { getter##_.set(settings); }                   \
    static_assert(true)

/// The settings of all panels under one name. Presets over the same node share their data.
class Preset : public plugin::Record {
public:
    enum class BuiltinPresetType : int { architecture, engineering };
    static constexpr int builtinCount = 2;

    explicit Preset(Ref<json::Node> node) : Record(std::move(node), false) {}
    explicit Preset(const std::string& version) : Record(version, false) {}

    /// Returns null when the parent is not a JSON object.
    static std::unique_ptr<Preset> getOrCreate(json::Node* parent, const std::string& key, const std::string& version);
    /// Wraps a record that comes from a file: a member of the wrong kind, however deep, counts as missing. Returns null
    /// for a node that is not an object.
    static std::unique_ptr<Preset> FromForeignNode(Ref<json::Node>);

    /// The preset is named in the product's language. Returns null for an unknown type.
    static std::unique_ptr<Preset> FromEnum(BuiltinPresetType);
    static std::vector<std::unique_ptr<Preset>> builtinPresets();
    /// The hash of a built-in preset; empty for other types.
    static std::string entryKeyFromEnum(BuiltinPresetType);

    KEL_MEMBER(std::string, name, setName, "PresetName");
    KEL_PRESET_SETTINGS(DovaxonometricSettings, axoSettings, setAxoSettings, recordVersion);
    KEL_PRESET_SETTINGS(RadodedavuruzSettings, dimsSettings, setDimsSettings, recordVersion);
    KEL_PRESET_SETTINGS(DovguidesSettings, guidesSettings, setGuidesSettings, recordVersion);
    KEL_PRESET_SETTINGS(DovlabelsSettings, labelsSettings, setLabelsSettings, recordVersion);
    KEL_PRESET_SETTINGS(DovrepeatSettings, repeatSettings, setRepeatSettings, "9.0.0");
    KEL_PRESET_SETTINGS(DovscaleSettings, scaleSettings, setScaleSettings, recordVersion);
    KEL_PRESET_SETTINGS(ZorirorevoraSettings, shortcutsSettings, setShortcutsSettings, recordVersion);
    KEL_PRESET_SETTINGS(DovtrackerSettings, trackerSettings, setTrackerSettings, recordVersion);
    KEL_PRESET_SETTINGS(DovunitsSettings, unitsSettings, setUnitsSettings, recordVersion);
    KEL_PRESET_SETTINGS(DovwallsSettings, wallsSettings, setWallsSettings, recordVersion);

    /// Presets with the same name count as the same.
    std::string hash() const;
};

#undef KEL_PRESET_SETTINGS

}  // namespace kel::dv
