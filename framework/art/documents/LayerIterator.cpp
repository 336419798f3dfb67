/*
 * Moves along sibling layers with a window of three: the layer before, the current one and the one
 * after. A step shifts the window by one place and asks the host only for the neighbour that is
 * new.
 */
#include "framework/art/documents/LayerIterator.h"

#include <utility>

namespace kel::plugin {

LayerIterator::LayerIterator(const Layer* start) {
    if (!start) return;
    previous_ = start->priorSibling();
    layer_ = start->clone();
    next_ = start->sibling();
}

LayerIterator& LayerIterator::operator++() {
    // Already past the last sibling. Another shift would overwrite `previous_` with null and lose
    // the way back.
    if (!layer_ && !next_) return *this;
    // From A, B, C the window becomes B, C and the sibling of C.
    previous_ = std::exchange(layer_, std::move(next_));
    next_ = layer_ ? layer_->sibling() : nullptr;
    return *this;
}

LayerIterator& LayerIterator::operator--() {
    if (!layer_ && !previous_) return *this;
    next_ = std::exchange(layer_, std::move(previous_));
    previous_ = layer_ ? layer_->priorSibling() : nullptr;
    return *this;
}

LayerIterator LayerIterator::operator++(int) {
    // The copy shares the layers, but a step replaces pointers and leaves the layers alone, so the
    // copy keeps its place.
    LayerIterator before = *this;
    ++*this;
    return before;
}

LayerIterator LayerIterator::operator--(int) {
    LayerIterator before = *this;
    --*this;
    return before;
}

bool LayerIterator::operator==(const LayerIterator& other) const {
    // Two nulls are the same, a null and a layer are not.
    const auto same = [](const auto& a, const auto& b) { return a && b ? a->sameAs(b.get()) : a == b; };
    return same(previous_, other.previous_) && same(layer_, other.layer_) && same(next_, other.next_);
}

}  // namespace kel::plugin
