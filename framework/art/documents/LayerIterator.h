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

    /// Past either end.
    bool atEnd() const { return !layer_; }
    /// Belongs to the iterator and its copies; null at the end.
    Layer* layer() const { return layer_.get(); }

    LayerIterator& operator++();
    LayerIterator operator++(int);
    LayerIterator& operator--();
    LayerIterator operator--(int);
    bool operator==(const LayerIterator&) const;

private:
    // Past an end the layer there is kept, to come back to.
    std::shared_ptr<Layer> previous_, layer_, next_;
};

}  // namespace kel::plugin
