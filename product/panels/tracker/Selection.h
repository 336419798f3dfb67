#pragma once

#include "framework/art/Art.h"
#include "product/panels/tracker/UpdateOptions.h"

#include <memory>
#include <vector>

namespace kel::dv {

/// The outermost objects that are selected as a whole, front first. A path counts as selected as soon as one of its
/// points is.
class Selection {
public:
    /// Collects the selection from all layers of the current document.
    static Selection ofDocument();

    /// Adds the selected art of the layer and its sublayers.
    void add(const plugin::Layer&);
    /// Returns which values are worth showing: the length of open paths, the perimeter and area of closed ones and of
    /// images. With an open path among them there is no perimeter.
    UpdateOptions readoutOptions() const;

    std::vector<std::unique_ptr<plugin::Art>> art;
    /// Whether there is markup of which only pieces are selected. These are left out.
    bool hasPiecesOfMarkup = false;

private:
    void search(const plugin::Art&);
};

}  // namespace kel::dv
