#pragma once

#include <string>
#include <unordered_map>

namespace platform::host {

/// The names in use in a document.
class Names {
public:
    void add(const std::u16string& name) { ++uses_[name]; }
    void remove(const std::u16string& name);
    bool contains(const std::u16string& name) const { return uses_.contains(name); }
    /// The name itself when it is free, else with "_1_" or the first free number behind it.
    std::u16string freeFor(const std::u16string& wished);

private:
    std::unordered_map<std::u16string, int> uses_;
    /// Where the search for a free number may begin.
    std::unordered_map<std::u16string, int> firstFree_;
};

}  // namespace platform::host
