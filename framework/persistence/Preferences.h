#pragma once

#include "framework/persistence/PersistentArray.h"
#include "framework/persistence/PersistentDictionary.h"
#include "framework/persistence/PersistentVersionedData.h"

namespace kel::plugin {

/// The user's preferences: one file in memory, whose root holds them under "Prefs" beside whatever else it came with.
class Preferences : public PersistentVersionedData, public TypedPrefs<Preferences> {
public:
    /// Never null. A file that cannot be used is kept under another name, and the preferences start empty.
    static std::unique_ptr<Preferences> load(const std::string& path);
    explicit Preferences(Ref<json::Node> prefs);

    /// Replaces the file in one step, so that it is never left incomplete. The save count goes up even when saving
    /// fails.
    bool save(const std::string& path) const;
    /// The count is 0 on the first launch.
    int saveCount() const;

    std::unique_ptr<PersistentData> getPref(const std::string& name) const { return prefs_.member(name); }
    bool addPref(const PersistentData* value) { return prefs_.addMember(value); }
    /// The caller keeps ownership of the value.
    bool removePref(const PersistentData* value);

    template <class Value>
    std::unique_ptr<Value> get(const std::string& name) const {
        return prefs_.get<Value>(name);
    }
    template <class Value, class... Default>
    std::unique_ptr<Value> getOrCreate(const std::string& name, const Default&... value) {
        return prefs_.getOrCreate<Value>(name, value...);
    }

private:
    Ref<json::Node> root_;
    PersistentDictionary prefs_;
};

}  // namespace kel::plugin
