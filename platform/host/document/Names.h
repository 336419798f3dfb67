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
    /// The name itself when it is free, else with "_1_" or the first free number behind it.
    std::u16string freeFor(const std::u16string& wished);

private:
    /// All below `next` were in use once; those that are free again may be taken first.
    struct Numbers {
        int next = 1;
        std::set<int> freed;
    };

    std::unordered_map<std::u16string, int> uses_;
    /// By the name that they follow.
    std::unordered_map<std::u16string, Numbers> numbers_;
};

}  // namespace platform::host
