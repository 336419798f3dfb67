#pragma once

#include <iterator>
#include <map>
#include <utility>

namespace kel::utils {

/// A standard ordered map whose operations answer whether they did something.
/// Inserting never replaces a value. It never owns what its pointers point to.
template <class K, class V>
class Map : public std::map<K, V> {
    using Base = std::map<K, V>;

public:
    using Base::Base;
    using Base::find;
    using typename Base::const_iterator;
    using typename Base::iterator;

    const_iterator first() const { return this->begin(); }
    iterator first() { return this->begin(); }
    /// The map must not be empty.
    const_iterator last() const { return std::prev(this->end()); }
    iterator last() { return std::prev(this->end()); }

    bool insert(const std::pair<const K, V>& entry) { return Base::insert(entry).second; }
    bool insert(const K& key, const V& value) { return Base::try_emplace(key, value).second; }

    /// `position` receives the element with that key, new or old.
    bool insert(const std::pair<const K, V>& entry, iterator& position) {
        return insert(entry.first, entry.second, position);
    }
    bool insert(const K& key, const V& value, iterator& position) {
        const auto [at, inserted] = Base::try_emplace(key, value);
        position = at;
        return inserted;
    }

    bool erase(const K& key) { return Base::erase(key) > 0; }
    bool erase(iterator position) {
        Base::erase(position);
        return true;
    }

    /// `position` becomes `end()` when the key is missing.
    bool find(const K& key, iterator& position) {
        position = Base::find(key);
        return position != this->end();
    }

    /// Copies the value; leaves `value` alone when the key is missing.
    bool find(const K& key, V& value) const {
        const auto at = Base::find(key);
        if (at == this->end()) return false;
        value = at->second;
        return true;
    }
};

}  // namespace kel::utils
