/*
 * Keeps the scale of a layer as JSON text in a record on the layer's group. The constructor reads
 * it, and `scale` reads again as long as the host has failed. Changes go into the existing `Scale`
 * object, and `writeScale` stores them.
 */
#include "product/markup/LayerData.h"

#include "foundation/json/JsonReader.h"
#include "framework/host/HostWatch.h"
#include "product/markup/ArtRecord.h"
#include "product/units/Scale.h"

namespace kel::dv {

using plugin::IllustratorDictionary;
using plugin::Layer;

namespace {

const ArtRecord recordOfLayer("KELDVLayerDict");
const std::string scaleKey = utils::rot13("KELDVLayerScale");

}  // namespace

LayerData::LayerData(const Layer* layer) : layer_(layer->clone()) { readScale(); }

LayerData::~LayerData() = default;

Scale* LayerData::scale() const {
    if (!known_) readScale();
    return scale_.get();
}

double LayerData::scaler() const { return scale()->scaler(); }

void LayerData::readScale() const {
    const plugin::HostWatch watch;
    const Ref<IllustratorDictionary> record =
        layer_->group() ? recordOfLayer.find(layer_->group()->artHandle()) : nullptr;
    const std::string text = record ? record->getStringEntry(scaleKey) : "";
    // An empty text after a host failure does not prove that no scale is stored, so nothing may be
    // written over it then.
    known_ = !watch.failed();

    if (const Ref<json::Node> stored = json::parseObject(text)) {
        auto scale = std::make_unique<Scale>(stored, true);
        // Others may hold a pointer to the scale that was assumed so far, so change that one.
        scale_ ? scale_->set(*scale) : void(scale_ = std::move(scale));
        return;
    }
    // After a repeated failure the scale assumed earlier stays in place, and with it the pointers
    // handed out.
    if (!scale_) scale_ = Scale::FromEnum(Scale::BuiltinScaleType::fullSize, true);
    defaultScaleAssumed_ = known_;
    // A text that cannot be read stays until the user chooses a scale.
    if (known_ && text.empty()) writeScale();
}

bool LayerData::layerHasAnyArt() const { return layer_->group() && layer_->group()->firstChild(); }

void LayerData::setScale(const Scale* source) {
    if (!source) return;
    scale_->set(*source);
    // Otherwise the next call of `scale` could read the stored text over the scale just set.
    known_ = true;
}

void LayerData::writeScale() const {
    if (!layer_->group()) return;
    const auto record = recordOfLayer.findOrMake(layer_->group()->artHandle(), [](IllustratorDictionary&) {});
    if (record) record->setStringEntry(scaleKey, scale_->serialize());
}

}  // namespace kel::dv
