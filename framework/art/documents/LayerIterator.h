#pragma once

#include "framework/art/documents/Layer.h"

#include <memory>

namespace kel::plugin {

/// Walks over a layer and its siblings, from the front backwards:
///
///     const auto first = document->firstLayer();
///     for (LayerIterator layer = first->begin(); !layer.atEnd(); ++layer) use(layer.layer());
class LayerIterator {
public:
    /// The layer need not outlive the iterator.
    explicit LayerIterator(const Layer* start);

    /// An iterator is at its end when it has passed the first or the last sibling.
    bool atEnd() const { return !layer_; }
    /// The layer belongs to the iterator and its copies. It is null at the end.
    Layer* layer() const { return layer_.get(); }

    LayerIterator& operator++();
    LayerIterator operator++(int);
    LayerIterator& operator--();
    LayerIterator operator--(int);
    bool operator==(const LayerIterator&) const;

private:
    // Past either end, the iterator remembers the last layer so that it can step back.
    std::shared_ptr<Layer> previous_, layer_, next_;
};

}  // namespace kel::plugin
