#pragma once

#include <memory>
#include <unordered_map>
#include <utility>

namespace kel::plugin {

/// The wrappers of one kind by their host handle, each with the number of its holders in the plug-in.
template <class K, class W>
class RefCountMap {
public:
    /// Adds a holder, and registers the wrapper when there is none for the handle yet.
    static void acquire(const K& key, const W& wrapper) {
        if (!__map) __map = std::make_unique<Map>();
        ++__map->try_emplace(key, wrapper, 0).first->second.second;
    }

    /// Removes a holder, and deletes the wrapper with the last one. A handle that is not registered is ignored.
    static void release(const K& key) {
        if (!__map) return;
        const auto found = __map->find(key);
        if (found == __map->end() || --found->second.second > 0) return;
        const std::unique_ptr<std::remove_pointer_t<W>> last(found->second.first);
        __map->erase(found);
        if (__map->empty()) __map.reset();
    }

    static W find(const K& key) {
        if (!__map) return nullptr;
        const auto found = __map->find(key);
        return found == __map->end() ? nullptr : found->second.first;
    }

    using Map = std::unordered_map<K, std::pair<W, int>>;
    /// The map is null while nothing is registered.
    inline static std::unique_ptr<Map> __map;
};

}  // namespace kel::plugin
