#pragma once

#include <initializer_list>
#include <string>

namespace kel::dv {

/// The key of the popup entry that shows a value of an enumeration counting from 1; empty for other values.
template <class Enumeration>
std::string entryKey(Enumeration value, std::initializer_list<const char*> keys) {
    const auto place = static_cast<std::size_t>(value) - 1;
    return place < keys.size() ? keys.begin()[place] : "";
}

}  // namespace kel::dv
