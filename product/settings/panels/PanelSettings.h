#pragma once

#include "framework/persistence/records/Nested.h"

namespace kel::dv {

using plugin::ArtColor;
using utils::Ref;

/// Base of the settings of panels. Each is an object named after its class, in the preferences or in a preset, and what
/// is set goes there at once. Stored settings are never converted: they only gain the members that they lack. If the
/// stored value is not an object, the defaults are used and are not saved.
///
/// Presets carry every member but the uncopied ones: those are the user's own, whatever preset is loaded.
template <class Settings>
class PanelSettings : public plugin::Record {
public:
    explicit PanelSettings(Ref<json::Node> node) : Record(std::move(node), false) {}
    explicit PanelSettings(const std::string& version) : Record(version, false) {}

    /// Returns null when the parent is not a JSON object.
    static std::unique_ptr<Settings> getOrCreate(json::Node* parent, const std::string& key,
                                                 const std::string& version) {
        return Record::findOrMake<Settings>(parent, key, [&] { return std::make_unique<Settings>(version); });
    }

    /// Takes over what presets carry.
    void take(const Settings& other) { copyMembers(other); }
};

}  // namespace kel::dv
