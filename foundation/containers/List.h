#pragma once

#include <algorithm>
#include <list>

namespace kel::utils {

/// A standard list that also answers `contains`. It never owns what its pointers point to.
template <class T>
class List : public std::list<T> {
public:
    using std::list<T>::list;

    bool contains(const T& value) const { return std::find(this->begin(), this->end(), value) != this->end(); }
};

}  // namespace kel::utils
