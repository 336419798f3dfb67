#pragma once

#include <array>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <unordered_map>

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
        void add(int number) { ++pages_[number / pageSize][number % pageSize]; }
        void remove(int number);
        bool contains(int number) const;
        int firstFree();

    private:
        static constexpr int pageSize = 32;

        /// How often each is in use.
        std::unordered_map<int, std::array<int, pageSize>> pages_;
        /// All below it were in use once; those that are free again are taken first.
        int next_ = 1;
        std::set<int> freed_;
    };

    Numbers& numbersOf(std::u16string_view stem);

    std::map<std::u16string, Numbers, std::less<>> stems_;
};

}  // namespace platform::host
