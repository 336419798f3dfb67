#pragma once

#include <algorithm>
#include <cstddef>
#include <vector>

namespace kel::utils {

/// A standard vector that also answers `contains` and erases by index. It never owns what its pointers point to.
template <class T>
class Vector : public std::vector<T> {
public:
    using std::vector<T>::vector;
    using std::vector<T>::erase;

    /// Returns false when there is no such element.
    bool erase(std::size_t index) {
        if (index >= this->size()) return false;
        erase(this->begin() + static_cast<std::ptrdiff_t>(index));
        return true;
    }

    bool contains(const T& value) const { return std::find(this->begin(), this->end(), value) != this->end(); }
};

}  // namespace kel::utils
