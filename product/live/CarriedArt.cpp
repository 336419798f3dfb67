#include "product/live/CarriedArt.h"

#include "product/markup/DocumentData.h"

#include <algorithm>
#include <map>

namespace kel::dv {

using plugin::Art;
using plugin::Layer;

namespace {

std::vector<const MarkupArt*> selectedAmong(const std::set<long long>& markupIDs, const MarkupArtMap& markupArt) {
    std::vector<const MarkupArt*> selected;
    for (const long long id : markupIDs) {
        const auto markup = markupArt.find(id);
        if (markup != markupArt.end() && markup->second->selected()) selected.push_back(markup->second.get());
    }
    return selected;
}

/// The groups that the markup lies in, each with one of its markup.
std::map<AIArtHandle, const MarkupArt*> groupsOf(const std::vector<const MarkupArt*>& all) {
    std::map<AIArtHandle, const MarkupArt*> groups;
    for (const MarkupArt* markup : all) {
        const std::unique_ptr<Art> group = markup->parent();
        if (group && !group->isLayerGroup()) groups.try_emplace(group->artHandle(), markup);
    }
    return groups;
}

bool holdsOnlyMarkup(const Art& group, LinkedArt& linked) {
    return std::ranges::all_of(group.children(), [&](const auto& art) { return linked.markup(art->artHandle()); });
}

/// The outermost group around the art, or the art itself if it lies directly on its layer.
AIArtHandle outermost(const Art& art) {
    AIArtHandle outer = art.artHandle();
    for (auto group = art.parent(); group && !group->isLayerGroup(); group = group->parent())
        outer = group->artHandle();
    return outer;
}

std::unique_ptr<Layer> anyLayerForDrawing(DocumentData& data) {
    const std::vector<LayerData*> layers = data.drawingLayers();
    return layers.empty() ? nullptr : layers.front()->layer()->clone();
}

}  // namespace

bool returnCarriedArt(DocumentData& data, const LinkedArt::Touched& touched) {
    const std::vector<const MarkupArt*> selected = selectedAmong(touched.markupArt, *data.allMarkupArt());
    if (selected.empty()) return false;
    const Layer* dimensions = data.dimLayer();
    std::map<AIArtHandle, std::unique_ptr<Layer>> homes;
    const Layer* home = nullptr;
    // Art that was measured on the dimension layer belongs there, and need not go back.
    const auto isHome = [&](const Layer* layer) {
        return layer && !layer->sameAs(dimensions) && layer->editable() && layer->visible();
    };
    const auto isCarried = [&](const Art& art) {
        const auto layer = art.layer();
        return layer && layer->sameAs(dimensions);
    };
    // If the layer that it came from is gone, or in another document, any other will do.
    const auto findHome = [&](const Art& art, std::unique_ptr<Layer> known) {
        auto& from = homes[outermost(art)];
        if (!isHome(from.get())) from = known ? std::move(known) : anyLayerForDrawing(data);
        if (isHome(from.get())) home = from.get();
    };
    for (const long long id : touched.sourceArt) {
        const SourceArt* source = data.linkedArt().measuredArt(id);
        if (source && isCarried(*source) && source->selected()) findHome(*source, source->originalLayer());
    }
    // Nothing tells where art has come from that is not measured. It had the scale of the markup beside it.
    for (const auto& [group, markup] : groupsOf(selected)) {
        if (isCarried(*markup) && !homes.contains(outermost(*markup)) && !holdsOnlyMarkup(Art(group), data.linkedArt()))
            findHome(*markup, markup->layerOfScale());
    }
    if (!home) return false;

    std::vector<std::unique_ptr<Art>> fromLowest = dimensions->group()->children();
    std::ranges::reverse(fromLowest);
    for (const std::unique_ptr<Art>& art : fromLowest) {
        if (!art->selected() || MarkupArt(art.get()).actuallyMarkupArt()) continue;
        const auto known = homes.find(art->artHandle());
        const Layer* to = known == homes.end() ? home : known->second.get();
        if (isHome(to)) art->reorder(kPlaceInsideOnTop, to->group());
    }
    return true;
}

}  // namespace kel::dv
