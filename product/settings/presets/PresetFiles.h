#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace kel::dv {

class Preset;

using Presets = std::vector<std::unique_ptr<Preset>>;

/// The user's own presets, each in a file of its name. People pass these files around and rename them, so a preset that
/// is read is named after its file. Every change takes effect in one step on the disk, and no file is ever replaced by
/// that of another preset.
class PresetFiles {
public:
    PresetFiles();
    ~PresetFiles();

    /// Reads the presets folder. Files that are no presets are left as they are. Returns false when it cannot be
    /// listed.
    bool load();
    /// Writes the files whose text has changed. Returns false when any of them fails. Files of other presets stay.
    bool save();
    void clear();

    /// Returns the presets in order. They share their records with the ones kept here.
    Presets presets() const;
    /// Replaces the list by presets that share the given records. No file is written.
    void setPresets(const Presets&);
    /// The result shares its record with the preset kept here. It is null when there is none of that name.
    std::unique_ptr<Preset> find(const std::string& name) const;

    // These change list and file together. When they answer false, both are as they were.
    bool add(const Preset&);
    bool rename(const std::string& name, const std::string& newName);
    /// Moves the file to the Trash.
    bool remove(const std::string& name);

private:
    bool write(const Preset&);
    std::string freeFileName(const std::string& presetName, const std::string& ownFile = {}) const;

    Presets presets_;
    /// Maps the name of each preset to the name of its file.
    std::map<std::string, std::string> fileNames_;
};

/// The list is empty before start-up has loaded it, and after shut-down.
PresetFiles& presetFiles();

/// The previous version kept all presets in one file. This splits it, as long as this version has no presets of its
/// own.
void migratePresetsFile();

}  // namespace kel::dv
