/*
 * Gathers the art that a transformation applies to, with its measures and the scale of its layer,
 * and transforms single pieces of art or copies of them. Callers prepare first, compute a matrix
 * from the measures, then pass each piece to transform() within one document edit.
 */
#include "product/panels/tracker/ArtToTransform.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/host/values/Transformations.h"
#include "product/markup/DocumentData.h"
#include "product/markup/links/Copies.h"
#include "product/panels/tracker/Selection.h"
#include "product/tools/base/DocumentEdit.h"

#include <cmath>
#include <utility>

namespace kel::dv {

using plugin::Art;
using plugin::Layer;
using plugin::TransformMatrix;

namespace {

plugin::ArtList artOf(const Layer& layer, Take take) {
    // A layer without a group gives an empty list.
    if (take == Take::all) return layer.group() ? layer.group()->children() : plugin::ArtList();
    Selection selection;
    selection.add(layer);
    return std::move(selection.art);
}

void gather(ArtToTransform& gathered, plugin::ArtList candidates, const DocumentData& data) {
    for (std::unique_ptr<Art>& art : candidates) {
        // Art that the measures do not accept is left out of the transformation too.
        if (!gathered.measures.add(*art)) continue;
        // The layer of the first accepted art alone decides the scale, so this test has to come
        // before the art is added. Art from other layers later on does not change it.
        if (const LayerData* layer = gathered.art.empty() ? data.dataForLayer(art->layer().get()) : nullptr)
            gathered.scale = layer->scaler();
        gathered.art.push_back(std::move(art));
    }
}

/// What is left of the rounding errors when values that were read out are applied again.
bool changesNothing(const TransformMatrix& m) {
    // A factor of 1.0000000001 is off by 1e-10 and counts as 1, while a shift of 0.001 is a real
    // change.
    const auto small = [](double deviation) { return std::abs(deviation) < 1e-9; };
    return small(m.a - 1) && small(m.b) && small(m.c) && small(m.d - 1) && small(m.tx) && small(m.ty);
}

}  // namespace

std::optional<ArtToTransform> prepareTransform(const Layer* layer, Take take) {
    const DocumentData* data = DocumentData::instance();
    // No result means that there was nothing to look at; a result may still hold no art if none
    // was accepted.
    if (!data || !layer || !(take == Take::all ? layer->hasArt() : layer->hasSelectedArt())) return std::nullopt;
    ArtToTransform gathered;
    gather(gathered, artOf(*layer, take), *data);
    return gathered;
}

std::optional<ArtToTransform> prepareTransform(Take take) {
    const plugin::CurrentDocument* document = plugin::currentDocument();
    DocumentData* data = DocumentData::instance();
    if (!document || !data) return std::nullopt;
    ArtToTransform gathered;
    const Layer* dimensions = data->dimLayer();
    for (int i = 0, count = document->layerCount(); i < count; ++i) {
        const auto layer = document->layerAtIndex(i);
        // The dimension layer is passed over, so its markup is neither measured nor transformed as
        // art.
        if (layer && !layer->sameAs(dimensions)) gather(gathered, artOf(*layer, take), *data);
    }
    return gathered;
}

std::optional<ArtToTransform> selectedArtToTransform() {
    std::optional<ArtToTransform> selected = prepareTransform(Take::selected);
    // Callers can thus rely on at least one piece of art in a result.
    if (selected && selected->art.empty()) selected.reset();
    return selected;
}

void transform(DocumentEdit& edit, const Art& art, const TransformMatrix& m, ApplyTo target) {
    // This comes before anything is duplicated, so a matrix that cannot be undone gives up the
    // edit without leaving a copy.
    if (!isReversible(m)) return edit.abandon();
    // A copy is made even when the matrix changes nothing, whereas the art itself is then left
    // untouched.
    if (target == ApplyTo::copy)
        edit.add(duplicateWithOwnMarkup(art, kPlaceAbove, &art), DocumentEdit::unnoticed).transform(m, true);
    else if (!changesNothing(m))
        edit.transform(art, m);
}

}  // namespace kel::dv
