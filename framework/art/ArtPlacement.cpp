/*
 * Turns a wanted paint order and an optional reference into the order and handle to give the host.
 * With a reference, "inside" becomes "beside" if that art can't take members. Without one, the
 * front or back usable layer is looked up and the order becomes a place inside its group. If the
 * layers can't be counted or read, the plain above-all or below-all order stays, with no handle.
 */
#include "framework/art/ArtPlacement.h"

#include "framework/art/documents/Layer.h"

namespace kel::plugin {

namespace {

/// Also when the host does not tell: it refuses what it must.
bool isUsable(AILayerHandle layer) {
    AIBoolean editable = true, visible = true;
    host::layer()->editable(layer, &editable);
    host::layer()->visible(layer, &visible);
    return editable && visible;
}

}  // namespace

ArtPlacement::ArtPlacement(AIPaintOrder wanted, const Art* reference) : order(wanted) {
    if (!reference) {
        if (wanted == kPlaceAbove || wanted == kPlaceInsideOnTop) order = kPlaceAboveAll;
        if (wanted == kPlaceBelow || wanted == kPlaceInsideOnBottom) order = kPlaceBelowAll;
        if (order == kPlaceAboveAll || order == kPlaceBelowAll) intoUsableLayer();
        return;
    }
    // When the host does not tell what it is, it may refuse the place.
    const AIArtType type = reference->artType();
    const bool holdsArt = type == kAnyArt || (Art::isContainer(type) && !reference->locked());
    if (!holdsArt && wanted == kPlaceInsideOnTop) {
        order = kPlaceAbove;
    } else if (!holdsArt && wanted == kPlaceInsideOnBottom) {
        order = kPlaceBelow;
    } else {
        prep = reference->artHandle();
    }
}

void ArtPlacement::intoUsableLayer() {
    const bool front = order == kPlaceAboveAll;
    std::int32_t count = 0;
    if (host::layer()->count(&count) != error::none) return;

    AILayerHandle layer = nullptr;
    for (std::int32_t i = 0; i < count && !layer; ++i) {
        // For the back the count runs down: of three layers, 2, 1 and 0 are tried.
        if (host::layer()->nthLayer(front ? i : count - 1 - i, &layer) != error::none) return;
        // Null keeps the loop going, and after the last layer it means that a new one is needed.
        if (!isUsable(layer)) layer = nullptr;
    }
    if (!layer) host::layer()->insert(nullptr, order, &layer);
    const Layer usable(layer);
    if (!usable.group()) return;
    prep = usable.group()->artHandle();
    order = front ? kPlaceInsideOnTop : kPlaceInsideOnBottom;
}

}  // namespace kel::plugin
