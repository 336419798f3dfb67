/*
 * Reads and writes the layer scales of versions 3 to 7 as plain dictionary entries, and converts
 * such documents in place. Conversion first brings the entries to the numbering of version 7, then
 * turns them into `Scale` objects that each layer stores. Both steps pass through `getDV3Scale`,
 * whose answer depends on whether the type entry exists.
 */
#include "product/markup/LegacyScales.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/host/HostWatch.h"
#include "product/markup/DocumentData.h"
#include "product/units/Scale.h"

#include <algorithm>
#include <limits>

namespace kel::dv {

using plugin::HostWatch;
using plugin::IllustratorDictionary;
using plugin::Layer;

namespace {

constexpr char versionKey[] = "DV3_Version", scaleStyleKey[] = "DV3_ScaleStyle";
constexpr char typeKey[] = "DV3_ScaleID", factorKey[] = "DV3_Scaler", textKey[] = "DV3_ScaleStr";

constexpr int version3 = 300, version5 = 500, version7 = 700;
/// Version 5 doubled the five types of custom scales, which moved the built-in ones up.
constexpr int firstBuiltinOfVersion3 = 5, addedCustomTypes = 5;
constexpr int fullSizeType = 33;

// The types are in the numbering of version 7. The factor is real length over page length: for
// 1/4" = 1' that is 12 / 0.25 = 48.
constexpr struct {
    int type;
    double factor;
    const char* text;
} builtins[] = {
    {11, 192, "1/16\" = 1'"}, {12, 128, "3/32\" = 1'"}, {13, 96, "1/8\" = 1'"}, {14, 64, "3/16\" = 1'"},
    {15, 48, "1/4\" = 1'"},   {16, 32, "3/8\" = 1'"},   {17, 24, "1/2\" = 1'"}, {18, 16, "3/4\" = 1'"},
    {19, 12, "1\" = 1'"},     {20, 8, "1 1/2\" = 1'"},  {21, 4, "3\" = 1'"},    {22, 1, "1\" = 1\""},
    {24, 100, "1:100"},       {25, 50, "1:50"},         {26, 25, "1:25"},       {27, 20, "1:20"},
    {28, 10, "1:10"},         {29, 5, "1:5"},           {30, 4, "1:4"},         {31, 3, "1:3"},
    {32, 2, "1:2"},           {33, 1, "1:1"},           {34, 0.5, "2:1"},       {35, 1.0 / 3, "3:1"},
    {36, 0.25, "4:1"},        {37, 0.2, "5:1"},         {38, 0.1, "10:1"},      {39, 0.01, "100:1"},
};

Ref<IllustratorDictionary> entriesOf(Layer& layer) { return layer.group() ? layer.group()->dictionary() : nullptr; }

// Works on a clone, so the caller's layer is left as it is. A layer without a parent yields a
// clone of itself.
std::unique_ptr<Layer> outermost(const Layer& layer) {
    std::unique_ptr<Layer> outer = layer.clone();
    while (std::unique_ptr<Layer> parent = outer->parent()) outer = std::move(parent);
    return outer;
}

}  // namespace

// Type 17 gives 24 and the text 1/2" = 1'. Type 23 has no row, so the caller's values stand.
void __getScaleDataFromScaleID(int type, double& factor, std::string& text) {
    for (const auto& builtin : builtins) {
        if (builtin.type != type) continue;
        factor = builtin.factor;
        text = builtin.text;
    }
}

void __setSingleLayerDV3Scale(Layer* layer, int type, double factor, const std::string& text) {
    const Ref<IllustratorDictionary> entries = layer ? entriesOf(*layer) : nullptr;
    if (!entries) return;
    // The layer is recognised by its exact name, and the values passed in are then ignored.
    const bool forDimensions = layer->name() == "Dimension Layer";
    entries->setIntEntry(typeKey, forDimensions ? fullSizeType : type);
    entries->setDoubleEntry(factorKey, forDimensions ? 1 : factor);
    entries->setStringEntry(textKey, forDimensions ? "1:1" : text);
}

void __setSublayerDV3Scale(AILayerHandle first, int type, double factor, const std::string& text) {
    const HostWatch watch;
    // Stops at the first host failure, so the layers behind may keep their old entries.
    for (auto layer = std::make_unique<Layer>(first); layer && !watch.failed(); layer = layer->sibling()) {
        __setSingleLayerDV3Scale(layer.get(), type, factor, text);
        // The first child is enough, because the call goes on through its siblings by itself.
        if (const auto child = layer->firstChild()) __setSublayerDV3Scale(child->layerHandle(), type, factor, text);
    }
}

// Layers

bool LayerData::getDV3Scale(int& type, double& factor, std::string& text) const {
    const HostWatch watch;
    Ref<IllustratorDictionary> entries = entriesOf(*layer_);
    // The type entry decides whether a layer has a scale of its own. Without it, the outermost
    // layer answers.
    if (!entries || !entries->hasKey(typeKey)) entries = entriesOf(*outermost(*layer_));
    const bool stored = entries && entries->hasKey(typeKey);
    // After a host failure the arguments keep the values that the caller gave them.
    if (watch.failed()) return false;
    // The default is 33 - 5 = 28, which is 1:1 before the renumbering.
    type = stored ? static_cast<int>(entries->getIntEntry(typeKey)) : fullSizeType - addedCustomTypes;
    factor = stored ? entries->getDoubleEntry(factorKey) : 1;
    text = stored ? entries->getStringEntry(textKey) : "1:1";
    return stored;
}

// Starts at the outermost layer, so a call for a sublayer changes the whole tree around it.
void LayerData::setDV3Scale(int type, double factor, const std::string& text) {
    const std::unique_ptr<Layer> outer = outermost(*layer_);
    __setSingleLayerDV3Scale(outer.get(), type, factor, text);
    if (const auto child = outer->firstChild()) __setSublayerDV3Scale(child->layerHandle(), type, factor, text);
}

// The document

long long DocumentData::dv3To7VersionNumber() const {
    const Ref<IllustratorDictionary> entries = IllustratorDictionary::CurrentDocumentDictionary();
    // Zero stands for no version entry and lies outside the range that `hasDV3Data` accepts.
    return entries && entries->hasKey(versionKey) ? entries->getIntEntry(versionKey) : 0;
}

void DocumentData::setDV3To7VersionNumber(long long number) {
    if (const auto entries = IllustratorDictionary::CurrentDocumentDictionary())
        entries->setIntEntry(versionKey, number);
}

bool DocumentData::hasDV3Data() const {
    const long long version = dv3To7VersionNumber();
    return version >= version3 && version <= version7;
}

void DocumentData::convertDV3DataToDV8() {
    const Ref<IllustratorDictionary> entries = IllustratorDictionary::CurrentDocumentDictionary();
    if (!entries) return;
    const long long version = dv3To7VersionNumber();
    // The steps build on each other: version 400 takes all three, 600 skips the first, and 700
    // takes only the last. The first must not run twice on the same entries, as 28 would become 33
    // and then 38, which is 10:1.
    if (version < version5) __convertDV3LayerScalesToDV7();
    if (version < version7) __convertDV3UnitsToDV7();
    __convertDV7LayerScalesToDV8();

    const Scale* first = firstLayerScale();
    const auto likeFirst = [&](const auto& layer) {
        return !first || Scale::sameFactor(layer->scaler(), first->scaler());
    };
    // Without a stored style, the document has one common scale if all layers share the factor of
    // the first. The layers must be converted by now, since their new scales are compared.
    setDocBasedScale(entries->hasKey(scaleStyleKey) ? entries->getIntEntry(scaleStyleKey) == 1
                                                    : std::ranges::all_of(layers_, likeFirst));
}

void DocumentData::__convertDV3LayerScalesToDV7() {
    for (const auto& layer : layers_) {
        int type = 0;
        double factor = 1;
        std::string text;
        layer->getDV3Scale(type, factor, text);
        // Custom types below 5 keep their numbers. A failed read leaves 0 here and is skipped too,
        // so nothing is written over the stored scale. The upper limit keeps the addition from
        // overflowing.
        if (type < firstBuiltinOfVersion3 || type > std::numeric_limits<int>::max() - addedCustomTypes) continue;
        // A type without a row in the table keeps the factor and text just read.
        __getScaleDataFromScaleID(type + addedCustomTypes, factor, text);
        layer->setDV3Scale(type + addedCustomTypes, factor, text);
    }
}

void DocumentData::__convertDV3UnitsToDV7() {
    if (const plugin::CurrentDocument* document = plugin::currentDocument())
        for (const auto& group : document->artOfType(kGroupArt)) MarkupArt(group.get()).convertDV3UnitsToDV7();
}

// Expects the numbering of version 7, in which the default answer 28 would mean 10:1. That is why
// a layer without a stored scale gets 33.
void DocumentData::__convertDV7LayerScalesToDV8() {
    for (const auto& layer : layers_) {
        int type = 0;
        double factor = 1;
        std::string text;
        // If no scale is stored, `getDV3Scale` answers with a type in the numbering of version 3.
        if (!layer->getDV3Scale(type, factor, text)) type = fullSizeType;
        // `setScale` ignores null, so `writeScale` then stores the scale that the layer already
        // had.
        layer->setScale(Scale::FromDV7Scale(type, factor, text, true).get());
        layer->writeScale();
    }
}

}  // namespace kel::dv
