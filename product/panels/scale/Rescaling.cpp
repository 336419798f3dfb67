/*
 * Collects the art of layers, works out one matrix for it, and gives layers a new scale in the
 * same edit as that transformation. An ArtToResize is filled through add(), which also gathers the
 * bounds that resize() centres on, so resize() comes after the last add(). rescale() then reads
 * the art and the matrix, and redraws markup only once the edit is committed.
 */
#include "product/panels/scale/Rescaling.h"

#include "framework/art/documents/Illustrator.h"
#include "framework/art/paths/PathArt.h"
#include "framework/host/values/Transformations.h"
#include "product/live/Restyle.h"
#include "product/markup/DocumentData.h"
#include "product/tools/base/DocumentEdit.h"
#include "product/units/Scale.h"

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardRect;

namespace {

// A guide counts when it spans the page in either direction, give or take one point: on a page
// 1000 wide, a guide 999 wide does. Counting it would stretch the bounds to the whole page.
bool isRulerGuide(Art& art, const ArtboardRect& box) {
    if (art.artType() != kPathArt || !art.path()->isGuide()) return false;
    const plugin::Size page = plugin::currentDocument()->maxBounds().size;
    return box.size.width >= page.width - 1 || box.size.height >= page.height - 1;
}

void storeScale(LayerData& layer, const Scale& scale) {
    layer.setScale(&scale);
    layer.writeScale();
}

}  // namespace

void ArtToResize::add(const plugin::Layer& layer, Reach reach) {
    if (layer.group() && (reach == Reach::all || (layer.editable() && layer.visible())))
        addMembers(*layer.group(), reach);
}

// Sublayers are entered, while an ordinary group is stored as one piece, since transforming it
// takes its members along. A locked or hidden sublayer is skipped with all it holds.
void ArtToResize::addMembers(const Art& layerGroup, Reach reach) {
    for (std::unique_ptr<Art> art = layerGroup.firstChild(); art; art = art->sibling()) {
        if (reach == Reach::unlockedAndVisible && (art->locked() || art->hidden())) continue;
        if (art->isLayerGroup()) {
            addMembers(*art, reach);
        } else if (!MarkupArt::mightBeMarkupArt(art.get())) {
            // The loop replaces its own handle at the next sibling, so the list keeps a clone.
            art_.push_back(art->clone());
            const ArtboardRect box = art->noStrokeBounds();
            // An empty container is still stored, but it adds nothing to the bounds.
            const bool empty = art->isContainer() && !art->firstChild();
            if (!empty && !isRulerGuide(*art, box)) bounds_ = bounds_ ? bounds_->unionRects(box) : box;
        }
    }
}

void ArtToResize::resize(double factor, const plugin::ArtboardPoint& newCenter) {
    // Without bounds the centre is the target point itself, so the matrix moves nothing and only
    // scales about that point.
    const plugin::ArtboardPoint center = bounds_ ? bounds_->midCenter() : newCenter;
    matrix_ = plugin::placement(center, newCenter, {}, factor, factor);
}

bool rescale(const std::vector<LayerData*>& layers, const Scale& scale, const ArtToResize& resized) {
    std::vector<const plugin::Layer*> rescaled;
    DocumentEdit edit;
    for (const auto& art : resized.art()) edit.transform(*art, resized.matrix());
    for (LayerData* layer : layers) {
        const Scale former = *layer->scale();
        // A scale that the host has failed to tell cannot be put back.
        if (edit.hostFailed()) break;
        // The way back is registered before the scale is stored, so a failure halfway through
        // storing is covered too. It holds a copy of the former scale, because storing replaces
        // the layer's own.
        edit.onTakeBack([layer, former] { storeScale(*layer, former); });
        storeScale(*layer, scale);
        rescaled.push_back(layer->layer());
    }
    if (!edit.commit()) return false;
    updateArtForLayers(rescaled, resized.art().empty() ? nullptr : &resized.matrix());
    return true;
}

std::vector<LayerData*> layersWithScale(DocumentData& data, const std::string& hash) {
    std::vector<LayerData*> layers = data.drawingLayers();
    std::erase_if(layers, [&](const LayerData* layer) { return layer->scale()->hash() != hash; });
    return layers;
}

}  // namespace kel::dv
