#pragma once

#include <iterator>
#include <set>

namespace kel::utils {

/// A standard ordered set whose operations answer whether they did something.
template <class T>
class Set : public std::set<T> {
    using Base = std::set<T>;

public:
    using Base::Base;
    using typename Base::const_iterator;

    const_iterator first() const { return this->begin(); }
    /// The set must not be empty.
    const_iterator last() const { return std::prev(this->end()); }

    bool insert(const T& value) { return Base::insert(value).second; }
    /// `position` receives the element with that value, new or old.
    bool insert(const T& value, const_iterator& position) {
        const auto [at, inserted] = Base::insert(value);
        position = at;
        return inserted;
    }

    bool erase(const T& value) { return Base::erase(value) > 0; }
    bool erase(const_iterator position) {
        Base::erase(position);
        return true;
    }

    bool find(const T& value) const { return this->contains(value); }
    /// `position` becomes `end()` when the value is missing.
    bool find(const T& value, const_iterator& position) const {
        position = Base::find(value);
        return position != this->end();
    }
};

}  // namespace kel::utils
