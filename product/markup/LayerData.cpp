#include "product/markup/LayerData.h"

#include "foundation/json/JsonReader.h"
#include "product/markup/ArtRecord.h"
#include "product/markup/Scale.h"

namespace kel::dv {

using plugin::IllustratorDictionary;
using plugin::Layer;

namespace {

const ArtRecord recordOfLayer("KELDVLayerDict");
const std::string scaleKey = utils::rot13("KELDVLayerScale");

}  // namespace

LayerData::LayerData(const Layer* layer) : layer_(layer->clone()) {
    const Ref<IllustratorDictionary> record =
        layer_->group() ? recordOfLayer.find(layer_->group()->artHandle()) : nullptr;
    const std::string text = record ? record->getStringEntry(scaleKey) : "";
    const Ref<json::Node> stored = text.empty() ? nullptr : json::parse(text);
    if (stored && stored->members()) {
        scale_ = std::make_unique<Scale>(stored, true);
        return;
    }
    scale_ = Scale::FromEnum(Scale::BuiltinScaleType::fullSize, true);
    defaultScaleAssumed_ = true;
    // A text that cannot be read stays until the user chooses a scale.
    if (text.empty()) writeScale();
}

LayerData::~LayerData() = default;

double LayerData::scaler() const { return scale_->scaler(); }

bool LayerData::layerHasAnyArt() const { return layer_->group() && layer_->group()->firstChild(); }

void LayerData::setScale(const Scale* source) {
    if (source) scale_->set(*source);
}

void LayerData::writeScale() {
    if (!layer_->group()) return;
    const auto record = recordOfLayer.findOrMake(layer_->group()->artHandle(), [](IllustratorDictionary&) {});
    if (record) record->setStringEntry(scaleKey, scale_->serialize());
}

}  // namespace kel::dv
