/*
 * Builds the tree of boxes from the bottom up, so each larger box encloses two finished halves.
 */
#include "product/tools/offset/StretchIndex.h"

#include <bit>

namespace kel::dv {

// 20 stretches need 3 lowest boxes, rounded up to 4: boxes 4 to 7 hold stretches, 1 to 3 enclose
// them.
StretchIndex::StretchIndex(const std::vector<plugin::Hull>& stretches)
    : count_(stretches.size()), lowest_(std::bit_ceil((count_ + perBox - 1) / perBox)), boxes_(2 * lowest_) {
    for (std::size_t i = 0; i < count_; ++i) boxes_[lowest_ + i / perBox].include(stretches[i]);
    for (std::size_t i = lowest_; i-- > 1;) {
        boxes_[i] = boxes_[2 * i];
        boxes_[i].include(boxes_[2 * i + 1]);
    }
}

}  // namespace kel::dv
