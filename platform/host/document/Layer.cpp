/*
 * Presents a group of art as a layer. The layer stores its options itself and takes the rest from
 * the group: visibility and editability are the group's hidden and locked flags turned round, and
 * sublayers and siblings come from the document's list for a group.
 */
#include "platform/host/document/Layer.h"

#include "platform/host/document/Document.h"

#include <algorithm>

namespace platform::host {

bool LayerOptions::operator==(const LayerOptions& other) const {
    return title == other.title && same(colour, other.colour) && preview == other.preview && printed == other.printed &&
           dimsPlaced == other.dimsPlaced;
}

Error Layer::find(AILayerHandle handle, Layer*& found) {
    Layer* known = nullptr;
    if (const Error refused = Handled::find(handle, known)) return refused;
    // `found` is written only on success, so a refused call leaves the caller's pointer as it was.
    if (!known->group_.alive()) return error::objectGone;
    found = known;
    return error::none;
}

void Layer::setOptions(const LayerOptions& options) { options_.set(group_, aspect::layerOptions, options); }

bool Layer::visible() const { return !group_.flags().hidden; }
bool Layer::editable() const { return !group_.flags().locked; }
void Layer::setVisible(bool visible) { group_.setHidden(!visible); }
void Layer::setEditable(bool editable) { group_.setLocked(!editable); }

Layer* Layer::parent() const { return group_.parent() ? group_.parent()->layer() : nullptr; }
const std::vector<Layer*>& Layer::layers() const { return group_.document().layersIn(group_); }

Layer* Layer::sibling(int distance) const {
    if (!group_.parent()) return nullptr;
    const std::vector<Layer*>& all = group_.document().layersIn(*group_.parent());
    // The place is signed so that both ends can be tested: among three siblings, the last gives 2
    // + 1 = 3 for next and the first gives 0 - 1 = -1 for previous, and both return null.
    const auto place = std::ranges::find(all, this) - all.begin() + distance;
    return place >= 0 && place < std::ssize(all) ? all[static_cast<std::size_t>(place)] : nullptr;
}

Layer* Layer::next() const { return sibling(1); }
Layer* Layer::previous() const { return sibling(-1); }

bool Layer::hasArt() const { return group_.artCount() > 0; }
bool Layer::hasSelectedArt() const { return group_.selected(); }

}  // namespace platform::host
