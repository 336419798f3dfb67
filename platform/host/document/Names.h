#pragma once

#include <set>
#include <string>
#include <unordered_map>

namespace platform::host {

/// The names in use in a document.
class Names {
public:
    void add(const std::u16string& name) { ++uses_[name]; }
    void remove(const std::u16string& name);
    bool contains(const std::u16string& name) const { return uses_.contains(name); }
    /// Returns the name itself when it is free, and otherwise the name followed by "_1_" or the first free number.
    std::u16string freeFor(const std::u16string& wished);

private:
    /// All numbers below `next` were in use once; those that are free again are taken first.
    struct Numbers {
        int next = 1;
        std::set<int> freed;
    };

    std::unordered_map<std::u16string, int> uses_;
    /// The key is the name that the numbers follow.
    std::unordered_map<std::u16string, Numbers> numbers_;
};

}  // namespace platform::host
