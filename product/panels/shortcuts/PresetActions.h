#pragma once

#include "product/settings/panels/ZorirorevoraSettings.h"

#include <memory>
#include <string>

namespace kel::dv {

class Preset;

/// The settings of the panels as they are now. The repeat panel takes no part in presets.
std::unique_ptr<Preset> presetFromSettings(const std::string& name);

/// The settings take what the preset carries, and the panels show it. The user's choice of the art to update stays.
void loadPresetSettings(const Preset&);

/// Gives markup of the current document the preset's styles, and draws it again. What each one says stays the same kind
/// of text: a measurement, a number or the user's own words.
void loadPresetStyles(const Preset&, ZorirorevoraSettings::PresetsUpdateArt which);

}  // namespace kel::dv
