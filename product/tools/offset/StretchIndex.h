#pragma once

#include "framework/art/paths/Hull.h"
#include "product/tools/offset/ParallelRing.h"

#include <algorithm>

namespace kel::dv {

/// Finds the stretches near a line. Stretches that follow each other lie close together, so there is a box round every
/// few of them, a larger one round every two boxes, and so on.
class StretchIndex {
public:
    explicit StretchIndex(const ParallelRing&);

    /// Calls the function with every stretch whose box meets that of the line, and with some more.
    template <class Function>
    void forEachNear(const plugin::ArtboardPoint& from, const plugin::ArtboardPoint& to,
                     const Function& function) const {
        const plugin::Hull line(from, to);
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
