#include "product/settings/presets/PresetFiles.h"

#include "foundation/files/Files.h"
#include "foundation/json/JsonReader.h"
#include "foundation/text/Strings.h"
#include "framework/host/files/SystemFiles.h"
#include "product/settings/PrefsFiles.h"
#include "product/settings/presets/Preset.h"

#include <algorithm>
#include <cstdio>
#include <set>
#include <string_view>

namespace kel::dv {

namespace {

using namespace std::string_view_literals;

const std::string extension = ".dvpreset";
/// A preset takes about 10 KB. Anything far beyond is something else, and is not read into memory.
constexpr long long largestFile = 4 << 20;

/// Empty when the system does not know the user's Preferences folder, so that every file operation fails.
std::string pathOf(const std::string& fileName) {
    const std::string folder = getDV9PresetsFolderPath(true);
    return folder.empty() ? folder : folder + "/" + fileName;
}

bool isPresetFile(const std::string& fileName) { return fileName.ends_with(extension) && !fileName.starts_with('.'); }

bool listPresetFiles(std::vector<std::string>& fileNames) {
    if (!utils::filesInDirectory(getDV9PresetsFolderPath(true), fileNames)) return false;
    std::erase_if(fileNames, [](const std::string& fileName) { return !isPresetFile(fileName); });
    std::ranges::sort(fileNames);
    return true;
}

/// The name as a file can bear it, without the extension; empty for a blank one.
std::string fileStem(const std::string& presetName) {
    constexpr std::string_view forbidden = "/\\*?<>|:\0"sv;
    std::string stem = utils::stringTrim(presetName);
    if (stem.starts_with('.')) stem.front() = '_';
    for (char& character : stem)
        if (forbidden.find(character) != std::string_view::npos) character = '_';
    return stem;
}

/// Numbers the name, from 2, until it is free.
template <class Taken>
std::string numberedFileName(const std::string& stem, const Taken& isTaken) {
    std::string fileName = stem + extension;
    for (int number = 2; isTaken(fileName); ++number) fileName = stem + " " + std::to_string(number) + extension;
    return fileName;
}

Ref<json::Node> readFile(const std::string& path) {
    const long long size = utils::getFileSize(path);
    return size > 0 && size <= largestFile ? json::parse(utils::getPlainFileContents(path)) : nullptr;
}

bool holds(const std::string& path, const std::string& text) {
    if (utils::getFileSize(path) != std::ssize(text)) return false;
    return utils::getPlainFileContents(path).starts_with(text);
}

/// The texts of the files that the former version's presets become, by their names. Names are never altered here: a
/// preset whose name no file can bear is left out.
std::map<std::string, std::string> splitPresets(const json::Node& all) {
    // Of the 255 bytes of a file's name, the rest is for the endings.
    constexpr std::size_t longestStem = 220;
    std::map<std::string, std::string> texts, fileNames;
    std::set<std::string> taken;
    for (unsigned i = 0; i < all.elementsCount(); ++i) {
        const auto preset = Preset::FromForeignNode(all.element(i));
        const std::string name = preset ? utils::stringTrim(preset->name()) : "";
        if (name.empty() || name.size() > longestStem || fileStem(name) != name) continue;
        std::string& fileName = fileNames[name];
        if (fileName.empty())
            fileName =
                numberedFileName(name, [&](const auto& next) { return taken.contains(utils::stringLower(next)); });
        taken.insert(utils::stringLower(fileName));
        texts[fileName] = preset->serialize();
    }
    return texts;
}

}  // namespace

PresetFiles& presetFiles() {
    static PresetFiles files;
    return files;
}

PresetFiles::PresetFiles() = default;
PresetFiles::~PresetFiles() = default;

// The list

void PresetFiles::clear() {
    presets_.clear();
    fileNames_.clear();
}

static Presets overSameRecords(const Presets& presets) {
    Presets others;
    for (const auto& preset : presets)
        if (preset) others.push_back(std::make_unique<Preset>(preset->dataNode()));
    return others;
}

Presets PresetFiles::presets() const { return overSameRecords(presets_); }
void PresetFiles::setPresets(const Presets& presets) { presets_ = overSameRecords(presets); }

std::unique_ptr<Preset> PresetFiles::find(const std::string& name) const {
    const auto found = std::ranges::find(presets_, name, &Preset::name);
    return found == presets_.end() ? nullptr : std::make_unique<Preset>((*found)->dataNode());
}

// The files

bool PresetFiles::load() {
    clear();
    std::vector<std::string> fileNames;
    if (!listPresetFiles(fileNames)) return false;
    for (const std::string& fileName : fileNames) {
        auto preset = Preset::FromForeignNode(readFile(pathOf(fileName)));
        if (!preset) continue;
        preset->setName(fileName.substr(0, fileName.size() - extension.size()));
        fileNames_[preset->name()] = fileName;
        presets_.push_back(std::move(preset));
    }
    return true;
}

bool PresetFiles::save() {
    bool saved = true;
    for (const auto& preset : presets_) saved &= fileStem(preset->name()).empty() || write(*preset);
    return saved;
}

bool PresetFiles::write(const Preset& preset) {
    const auto known = fileNames_.find(preset.name());
    const std::string fileName = known != fileNames_.end() ? known->second : freeFileName(preset.name());
    const std::string path = pathOf(fileName), text = preset.serialize();
    if (path.empty() || !(holds(path, text) || utils::setPlainFileContents(path, text))) return false;
    fileNames_[preset.name()] = fileName;
    return true;
}

/// Most volumes of a Mac ignore letter case, and files travel to them from the others.
std::string PresetFiles::freeFileName(const std::string& presetName, const std::string& ownFile) const {
    std::vector<std::string> others;
    listPresetFiles(others);
    for (const auto& [name, fileName] : fileNames_) others.push_back(fileName);
    std::erase(others, ownFile);
    for (std::string& other : others) other = utils::stringLower(other);

    return numberedFileName(fileStem(presetName), [&](const std::string& fileName) {
        const std::string lower = utils::stringLower(fileName);
        // The volume itself knows about accented letters.
        return std::ranges::count(others, lower) > 0 ||
               (lower != utils::stringLower(ownFile) && utils::fileExists(pathOf(fileName)));
    });
}

bool PresetFiles::add(const Preset& preset) {
    if (fileStem(preset.name()).empty() || find(preset.name()) || !write(preset)) return false;
    presets_.push_back(std::make_unique<Preset>(preset.dataNode()));
    return true;
}

bool PresetFiles::rename(const std::string& name, const std::string& newName) {
    const std::unique_ptr<Preset> preset = find(name);
    if (!preset || fileStem(newName).empty() || find(newName)) return false;
    // The user may have taken the file away since it was read.
    const bool hasFile = fileNames_.contains(name) && utils::fileExists(pathOf(fileNames_[name]));
    if (!hasFile && !write(*preset)) return false;

    const std::string fileName = fileNames_[name], newFileName = freeFileName(newName, fileName);
    if (newFileName != fileName && !plugin::renameFile(pathOf(fileName), newFileName)) return false;
    fileNames_.erase(name);
    fileNames_[newName] = newFileName;
    preset->setName(newName);
    // The name of the file is the one that counts, so the preset is renamed even if the one inside stays behind.
    write(*preset);
    return true;
}

bool PresetFiles::remove(const std::string& name) {
    if (const auto known = fileNames_.find(name); known != fileNames_.end()) {
        const std::string path = pathOf(known->second);
        if (path.empty() || (utils::fileExists(path) && !plugin::moveFileToTrash(path))) return false;
        fileNames_.erase(known);
    }
    return std::erase_if(presets_, [&](const auto& preset) { return preset->name() == name; }) > 0;
}

void migratePresetsFile() {
    // This file stands in the folder until the last preset is written, so that the next launch can finish the work.
    const std::string unfinished = pathOf(".unfinished");
    std::vector<std::string> present;
    if (!listPresetFiles(present) || (!present.empty() && !utils::fileExists(unfinished))) return;
    const Ref<json::Node> all = readFile(getDV8PresetsFilePath(false));
    if (!all || !all->elements() || !utils::setPlainFileContents(unfinished, "")) return;

    bool finished = true;
    for (const auto& [fileName, text] : splitPresets(*all))
        finished &= utils::fileExists(pathOf(fileName)) || utils::setPlainFileContents(pathOf(fileName), text);
    if (finished) std::remove(unfinished.c_str());
}

}  // namespace kel::dv
