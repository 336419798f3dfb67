/*
 * Finds the layer whose scale applies to clicked art by following markup back to the art that it
 * measures, until a click ends at ordinary art. If no click leads to a layer, the choice falls to
 * the layer of the redrawn markup or the current one. Layers are compared by their scale factor,
 * so clicks on different layers can still agree.
 */
#include "product/markup/ClickScale.h"

#include "product/markup/DocumentData.h"
#include "product/units/Scale.h"

namespace kel::dv {

using plugin::Art;

namespace {

ArtHandles artMeasuredBy(const MarkupArt& markup, DocumentData& data) {
    ArtHandles measured;
    for (const auto& click : markup.sourceArtData())
        if (const SourceArt* art = data.linkedArt().measuredArt(click->sourceArtIDNum()))
            measured.push_back(art->artHandle());
    return measured;
}

// Only the first measured art is followed at each step. A null click, markup that measures nothing
// and a chain of more than 16 steps all end in null.
const LayerData* layerOfArt(AIArtHandle clicked, DocumentData& data) {
    // Markup may measure other markup, and in a damaged document two pieces of markup may measure each other.
    for (int levels = 0; clicked && levels < 16; ++levels) {
        const Art art(clicked);
        const std::unique_ptr<MarkupArt> markup = MarkupArt(&art).markupArtParent();
        if (!markup) return data.dataForLayer(art.layer().get());
        const ArtHandles measured = artMeasuredBy(*markup, data);
        clicked = measured.empty() ? nullptr : measured.front();
    }
    return nullptr;
}

const LayerData* layerBesideArt(DocumentData& data, const MarkupArt* redrawn) {
    const LayerData* layer = redrawn ? data.dataForLayer(redrawn->layerOfScale().get()) : nullptr;
    if (!layer) layer = data.currentLayerData();
    if (!layer || !data.docBasedScale() || !layer->layer()->sameAs(data.dimLayer())) return layer;
    // The scale of the document does not apply to the dimension layer.
    const std::vector<LayerData*> others = data.drawingLayers();
    return others.empty() ? layer : others.front();
}

}  // namespace

const LayerData* layerOfScale(const ArtHandles& clicked, const MarkupArt* redrawn) {
    DocumentData* data = DocumentData::instance();
    if (!data) return nullptr;
    const LayerData* common = nullptr;
    for (const AIArtHandle& art : clicked) {
        const LayerData* layer = layerOfArt(art, *data);
        // A click without a layer neither causes a conflict nor becomes the common layer.
        if (common && layer && !Scale::sameFactor(common->scaler(), layer->scaler())) return nullptr;
        if (!common) common = layer;
    }
    return common ? common : layerBesideArt(*data, redrawn);
}

std::set<const LayerData*> layersOfClicks(const MarkupArt& markup) {
    DocumentData* data = DocumentData::instance();
    if (!data) return {};
    std::set<const LayerData*> layers;
    for (const AIArtHandle& art : artMeasuredBy(markup, *data)) layers.insert(layerOfArt(art, *data));
    // Clicks that led nowhere have left a null in the set, which would hide that it is otherwise
    // empty.
    layers.erase(nullptr);
    if (layers.empty()) layers.insert(layerBesideArt(*data, &markup));
    return layers;
}

double scaleOfClicks(const ArtHandles& clicked, const MarkupArt* redrawn) {
    const LayerData* layer = layerOfScale(clicked, redrawn);
    return layer ? layer->scaler() : 1;
}

}  // namespace kel::dv
