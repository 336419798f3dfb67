#pragma once

// Every text of the product, by the group that it belongs to. The module carries them: nothing is read from disk.

#include <string_view>

namespace kel::dv {

void addLocalizedDialogStrings();
void addLocalizedErrorStrings();
void addLocalizedMenuStrings();
void addLocalizedPanelStrings();
void addLocalizedToolStrings();
void addLocalizedUnitStrings();
/// General strings are the texts that appear in documents and presets.
void addLocalizedGeneralStrings();

/// Adds all of the groups above.
void addLocalizedStrings();

/// The files of texts/, made part of the library by the build.
namespace texts {
extern const std::string_view dialogs, errors, general, menus, panels, tools, units;
}

}  // namespace kel::dv
