#include "product/live/CarriedArt.h"

#include "product/markup/DocumentData.h"

#include <algorithm>
#include <map>
#include <ranges>

namespace kel::dv {

using plugin::Art;
using plugin::Layer;

namespace {

bool isSelectedWithMarkup(const SourceArt& source, const MarkupArtMap& markupArt) {
    return source.selected() && std::ranges::any_of(source.markupArtIDs(), [&](long long id) {
               const auto markup = markupArt.find(id);
               return markup != markupArt.end() && markup->second->selected();
           });
}

/// The outermost group around the art, or the art itself if it lies directly on its layer.
AIArtHandle outermost(const Art& art) {
    AIArtHandle outer = art.artHandle();
    for (auto group = art.parent(); group && !group->isLayerGroup(); group = group->parent())
        outer = group->artHandle();
    return outer;
}

/// Where the art was measured. If that layer is gone, or in another document, any layer for drawing will do.
std::unique_ptr<Layer> homeOf(const SourceArt& source, DocumentData& data) {
    if (auto layer = source.originalLayer()) return layer;
    const std::vector<LayerData*> others = data.drawingLayers();
    return others.empty() ? nullptr : others.front()->layer()->clone();
}

}  // namespace

bool returnCarriedArt(DocumentData& data, const std::set<long long>& sourceIDs) {
    const Layer* dimensions = data.dimLayer();
    std::map<AIArtHandle, std::unique_ptr<Layer>> homes;
    const Layer* home = nullptr;
    // Art that was measured on the dimension layer belongs there, and need not go back.
    const auto isHome = [&](const Layer* layer) {
        return layer && !layer->sameAs(dimensions) && layer->editable() && layer->visible();
    };
    for (const long long id : sourceIDs) {
        const SourceArt* source = data.linkedArt().measuredArt(id);
        const auto layer = source ? source->layer() : nullptr;
        if (!layer || !layer->sameAs(dimensions) || !isSelectedWithMarkup(*source, *data.allMarkupArt())) continue;
        auto& from = homes[outermost(*source)];
        if (!isHome(from.get())) from = homeOf(*source, data);
        if (isHome(from.get())) home = from.get();
    }
    if (!home) return false;

    const std::vector<std::unique_ptr<Art>> all = dimensions->group()->children();
    for (const std::unique_ptr<Art>& art : all | std::views::reverse) {
        if (!art->selected() || MarkupArt(art.get()).actuallyMarkupArt()) continue;
        const auto known = homes.find(art->artHandle());
        const Layer* to = known == homes.end() ? home : known->second.get();
        if (isHome(to)) art->reorder(kPlaceInsideOnTop, to->group());
    }
    return true;
}

}  // namespace kel::dv
