#pragma once

#include "framework/host/HostWatch.h"
#include "framework/persistence/IllustratorDictionary.h"

#include <string>

namespace kel::dv {

/// The dictionary of art; null when it has none. Looks without leaving anything in the art.
utils::Ref<plugin::IllustratorDictionary> dictionaryOf(const AIArtHandle& art);

/// The product's dictionaries in those of art, by name. Names are stored rotated.
class ArtRecord {
public:
    explicit ArtRecord(const char* name);

    /// Returns null when the art has no such record. Like `dictionaryOf` it leaves nothing in the art.
    utils::Ref<plugin::IllustratorDictionary> find(const AIArtHandle& art) const;
    /// Returns null when the host refuses. `fill(dictionary)` completes a new record before it is stored.
    template <class Fill>
    utils::Ref<plugin::IllustratorDictionary> findOrMake(const AIArtHandle& art, const Fill& fill) const {
        const plugin::HostWatch watch;
        if (utils::Ref<plugin::IllustratorDictionary> stored = find(art)) return stored;
        // Records are not replaced because the host failed to find them.
        if (watch.failed()) return nullptr;
        const utils::Ref<plugin::IllustratorDictionary> all = plugin::IllustratorDictionary::acquire(art);
        utils::Ref<plugin::IllustratorDictionary> made = plugin::IllustratorDictionary::create();
        if (!all || !made) return nullptr;
        fill(*made);
        return all->setDictEntry(key_, made.get()) ? made : nullptr;
    }

private:
    const std::string key_;
};

}  // namespace kel::dv
