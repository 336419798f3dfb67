// What scripts can do with layers.

#include "platform/program/bindings/HostValues.h"

namespace platform::program {

using host::Layer;

namespace {

/// Sets one of the options that are kept together.
template <auto Option>
void setOption(Layer& layer, const std::decay_t<decltype(std::declval<host::LayerOptions>().*Option)>& value) {
    // The host takes the options as a whole, so the current ones are read first; otherwise setting
    // one would reset the others.
    host::LayerOptions options = layer.options();
    options.*Option = value;
    layer.setOptions(options);
}

host::Document& documentOf(Layer& layer) { return layer.group().document(); }

void moveAbove(Layer& layer, Layer& other) {
    // A layer can't go above itself or above a layer that it contains, since it would then lie
    // inside itself.
    check(&layer == &other || other.group().isInside(layer.group()) ? error::badArgument : error::none);
    documentOf(layer).move(layer.group(), other.group().directlyAbove());
}

// "visible" and "locked" have setters of their own, while the other properties go through
// setOption. The host stores the opposite of "locked": true makes the layer not editable.
const std::vector<Member> members = {
    edits(
        "name", [](Layer& layer) { return layer.options().title; }, setOption<&host::LayerOptions::title>),
    edits(
        "visible", [](Layer& layer) { return layer.visible(); },
        [](Layer& layer, bool visible) { layer.setVisible(visible); }),
    edits(
        "locked", [](Layer& layer) { return !layer.editable(); },
        [](Layer& layer, bool locked) { layer.setEditable(!locked); }),
    edits(
        "printed", [](Layer& layer) { return layer.options().printed; }, setOption<&host::LayerOptions::printed>),
    edits(
        "colour", [](Layer& layer) { return layer.options().colour; }, setOption<&host::LayerOptions::colour>),
    reading("art", [](Layer& layer) { return &layer.group(); }),
    reading("layers", [](Layer& layer) { return layer.layers(); }),
    edits("remove", [](Layer& layer) { check(documentOf(layer).removeLayer(layer)); }),
    edits("moveAbove", moveAbove),
};

}  // namespace

// Conversion compares the address of the type, so there must be just one such object.
const ObjectType& layerType() {
    static const ObjectType type("layer", members);
    return type;
}

}  // namespace platform::program
