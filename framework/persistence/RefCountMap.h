#pragma once

#include <memory>
#include <unordered_map>
#include <utility>

namespace kel::plugin {

/// The wrappers of one kind by their host handle, each with the number of its holders in the plug-in.
template <class K, class W>
class RefCountMap {
public:
    /// One holder more. Registers the wrapper when there is none for the handle yet.
    static void acquire(const K& key, const W& wrapper) {
        if (!__map) __map = std::make_unique<Map>();
        ++__map->try_emplace(key, wrapper, 0).first->second.second;
    }

    /// One holder less. The last one takes the wrapper with it; a handle that is not registered changes nothing.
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
    /// Null while nothing is registered.
    inline static std::unique_ptr<Map> __map;
};

}  // namespace kel::plugin
