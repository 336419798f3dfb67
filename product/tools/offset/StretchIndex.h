#pragma once

#include "framework/art/paths/Hull.h"

#include <algorithm>
#include <cstddef>
#include <vector>

namespace kel::dv {

/// Finds the stretches or segments near a line. Those that follow each other lie close together, so there is a box
/// round every few of them, a larger one round every two boxes, and so on.
class StretchIndex {
public:
    explicit StretchIndex(const std::vector<plugin::Hull>& stretches);

    /// Calls the function with every stretch whose box meets that of the line, and with some more.
    template <class Function>
    void forEachNear(const plugin::Hull& line, const Function& function) const {
        std::size_t box = 1;
        while (box > 0) {
            if (boxes_[box].meets(line)) {
                if (box < lowest_) {
                    box *= 2;
                    continue;
                }
                const std::size_t first = (box - lowest_) * perBox;
                for (std::size_t i = first; i < std::min(first + perBox, count_); ++i) function(i);
            }
            // The next box of this size, or that round it where both halves are done.
            while (box % 2 == 1) box /= 2;
            if (box > 0) ++box;
        }
    }

private:
    static constexpr std::size_t perBox = 8;

    const std::size_t count_, lowest_;
    /// The first is the largest. The halves of box i are 2 i and 2 i + 1.
    std::vector<plugin::Hull> boxes_;
};

}  // namespace kel::dv
