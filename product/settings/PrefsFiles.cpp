#include "product/settings/PrefsFiles.h"

#include "foundation/files/Files.h"
#include "framework/host/files/SystemFiles.h"

namespace kel::dv {

namespace {

std::string folderIn(const std::string& parent, const std::string& name, bool create) {
    if (parent.empty()) return {};
    const std::string path = parent + "/" + name;
    if (create) utils::makeDirectory(path, 0770);
    return path;
}

std::string fileIn(const std::string& folder, const std::string& name) { return folderIn(folder, name, false); }

std::string productFolder(const std::string& name, bool create) {
    return folderIn(plugin::getPlatformPrefsPath("Tallowick", create), name, create);
}

}  // namespace

std::string getDraftovo9FolderPath(bool create) { return productFolder("Draftovo 9", create); }
std::string getDV9PrefsFilePath(bool create) { return fileIn(getDraftovo9FolderPath(create), "Preferences"); }
std::string getDV9KeyMapFilePath(bool create) { return fileIn(getDraftovo9FolderPath(create), "KeyMap.txt"); }
std::string getDV9PresetsFolderPath(bool create) { return folderIn(getDraftovo9FolderPath(create), "Presets", create); }

std::string getDraftovo8FolderPath(bool create) { return productFolder("Draftovo 8", create); }
std::string getDV8PrefsFilePath(bool create) { return fileIn(getDraftovo8FolderPath(create), "Preferences"); }
std::string getDV8PresetsFilePath(bool create) { return fileIn(getDraftovo8FolderPath(create), "Presets"); }

void migratePrefsFile() {
    if (utils::fileExists(getDV9PrefsFilePath(false))) return;
    const std::string former = getDV8PrefsFilePath(false);
    if (utils::fileExists(former)) utils::copyFileToPath(former, getDV9PrefsFilePath(true));
}

}  // namespace kel::dv
