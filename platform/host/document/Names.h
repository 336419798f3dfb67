#pragma once

#include "platform/host/document/ByNumber.h"

#include <map>
#include <set>
#include <string>
#include <string_view>

namespace platform::host {

/// The names in use in a document. Nearly all are one of a few stems with a number, such as "Arrow_12_", and are
/// counted by these two.
class Names {
public:
    void add(std::u16string_view name);
    void remove(std::u16string_view name);
    bool contains(std::u16string_view name) const;
    /// Returns the name itself when it is free, and otherwise the name followed by "_1_" or the first free number.
    std::u16string freeFor(const std::u16string& wished);

private:
    /// The numbers that follow one stem; 0 stands for none.
    class Numbers {
    public:
        void add(int number) { ++uses_[number]; }
        void remove(int number);
        bool contains(int number) const { return uses_.at(number) > 0; }
        int firstFree();

    private:
        ByNumber<int> uses_;
        /// All below it were in use once; those that are free again are taken first.
        int next_ = 1;
        std::set<int> freed_;
    };

    Numbers& numbersOf(std::u16string_view stem);

    std::map<std::u16string, Numbers, std::less<>> stems_;
};

}  // namespace platform::host
