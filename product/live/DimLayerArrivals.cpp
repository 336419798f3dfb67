#include "product/live/DimLayerArrivals.h"

#include "product/markup/DocumentData.h"

#include <algorithm>
#include <unordered_map>

namespace kel::dv {

using plugin::Art;
using plugin::Layer;

namespace {

using LayersByArt = std::unordered_map<AIArtHandle, AILayerHandle>;

/// Returns the layer that the topmost member came from. All members of a new group were selected before; null for any
/// other group, and when nothing has come from another layer.
AILayerHandle originOfGroup(const Art& group, const LayersByArt& before, AILayerHandle dimensions) {
    AILayerHandle origin = nullptr;
    for (const std::unique_ptr<Art>& member : group.children()) {
        const auto known = before.find(member->artHandle());
        if (known == before.end()) return nullptr;
        if (!origin && known->second != dimensions) origin = known->second;
    }
    return origin;
}

/// Returns the layer on which the copy's original was measured, or that of its topmost member; null without one.
AILayerHandle recordedOrigin(const Art& copy, AILayerHandle dimensions) {
    ArtHandles all{copy.artHandle()};
    collectMembers(copy.artHandle(), all);
    for (const AIArtHandle& art : all) {
        const std::unique_ptr<Layer> layer = hasRecords(art) ? SourceArt(art).originalLayer() : nullptr;
        if (layer && layer->layerHandle() != dimensions) return layer->layerHandle();
    }
    return nullptr;
}

/// Whether these are copies that lie where their originals do.
bool areCopiesInPlace(const SelectionOnLayers& copies, const SelectionOnLayers& originals) {
    return std::ranges::equal(copies, originals, [](const auto& copy, const auto& original) {
        return Art(copy.first).noStrokeBounds().equalWithinTol(Art(original.first).noStrokeBounds(), 0.1);
    });
}

}  // namespace

bool returnFromDimLayer(DocumentData& data, bool afterPaste) {
    const Layer* dimLayer = data.dimLayer();
    const AILayerHandle dimensions = dimLayer ? dimLayer->layerHandle() : nullptr;
    const SelectionOnLayers selected = selectionOnLayers(), &before = data.linkedArt().lastSelection();
    const auto isOnDimLayer = [=](const auto& art) { return art.second == dimensions; };
    if (!dimensions || selected == before || std::ranges::none_of(selected, isOnDimLayer)) return false;

    const LayersByArt known(before.begin(), before.end());
    const bool inPlace = afterPaste && areCopiesInPlace(selected, before);
    const auto originOf = [&](std::size_t index) -> AILayerHandle {
        const Art art(selected[index].first);
        if (!afterPaste) return originOfGroup(art, known, dimensions);
        const std::unique_ptr<Art> around = art.parent();
        if (!around || !around->isLayerGroup()) return nullptr;
        return inPlace ? before[index].second : recordedOrigin(art, dimensions);
    };
    bool any = false;
    // From the back, so that copies lie on each other as their originals do.
    for (std::size_t i = selected.size(); i-- > 0;) {
        if (!isOnDimLayer(selected[i]) || known.contains(selected[i].first)) continue;
        const AILayerHandle origin = originOf(i);
        const Layer layer(origin);
        if (!origin || origin == dimensions || !layer.editable() || !layer.visible()) continue;
        Art(selected[i].first).reorder(kPlaceInsideOnTop, layer.group());
        any = true;
    }
    return any;
}

}  // namespace kel::dv
