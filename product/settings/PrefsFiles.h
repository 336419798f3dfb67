#pragma once

#include <string>

namespace kel::dv {

// Where the product keeps its files. With `create` set the folders on the way are made, never a file. Returns an empty
// result when the system does not know the user's Preferences folder.
std::string getDraftovo9FolderPath(bool create);
std::string getDV9PrefsFilePath(bool create);
std::string getDV9KeyMapFilePath(bool create);
std::string getDV9PresetsFolderPath(bool create);

// These are the paths of the previous version.
std::string getDraftovo8FolderPath(bool create);
std::string getDV8PrefsFilePath(bool create);
std::string getDV8PresetsFilePath(bool create);

/// On the first launch of this version, its preferences start as a copy of those of the previous version.
void migratePrefsFile();

}  // namespace kel::dv
