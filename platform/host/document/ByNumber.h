#pragma once

#include <array>
#include <cstdint>
#include <unordered_map>

namespace platform::host {

/// Small values by numbers that mostly follow one another, but may be any. Neighbours lie together in memory.
template <class T>
class ByNumber {
public:
    /// Zero or null for one that was never set.
    T at(std::uint32_t number) const {
        const auto page = pages_.find(number / pageSize);
        return page == pages_.end() ? T() : page->second[number % pageSize];
    }
    T& operator[](std::uint32_t number) { return pages_[number / pageSize][number % pageSize]; }

private:
    static constexpr std::uint32_t pageSize = 32;

    std::unordered_map<std::uint32_t, std::array<T, pageSize>> pages_;
};

}  // namespace platform::host
