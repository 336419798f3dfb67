#include "product/markup/SourceArt.h"

#include "foundation/json/JsonReader.h"
#include "foundation/json/JsonWriter.h"
#include "framework/persistence/IllustratorArray.h"
#include "framework/persistence/values/PersistentArtboardRect.h"
#include "product/markup/ArtRecord.h"
#include "product/markup/DocumentData.h"

#include <algorithm>

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardRect;
using plugin::IllustratorArray;
using plugin::IllustratorDictionary;
using plugin::Layer;

namespace {

const ArtRecord recordOfArt("KELDVSourceArtDict");
const std::string idKey = utils::rot13("KELDVSourceArtIDNum"), boundsKey = utils::rot13("KELDVSourceArtBounds"),
                  areaKey = utils::rot13("KELDVSourceArtArea"), layerKey = utils::rot13("KELDVSourceArtLayer"),
                  markupKey = utils::rot13("KELDVSourceArtMarkupIDArray"),
                  // Older versions named the markup itself, not its identifiers.
    oldMarkupKey = utils::rot13("KELDVSourceArtRelativeArray");

bool namesMarkup(const Ref<IllustratorDictionary>& record) {
    if (!record) return false;
    Ref<IllustratorArray> markup = record->getArrayEntry(markupKey);
    if (!markup) markup = record->getArrayEntry(oldMarkupKey);
    return markup && markup->count() > 0;
}

std::vector<long long> identifiersOf(const IllustratorArray& markup) {
    std::vector<long long> ids;
    for (unsigned i = 0; i < markup.count(); ++i) {
        const std::unique_ptr<Art> art = markup.getArtEntry(i);
        const long long id = art ? MarkupArt(art.get()).markupData()->idNum() : -1;
        if (id != -1) ids.push_back(id);
    }
    return ids;
}

}  // namespace

SourceArt::SourceArt(AIArtType type, AIPaintOrder order, const Art* prep) : Art(type, order, prep), linked_(false) {}
SourceArt::SourceArt(const AIArtHandle& art) : Art(art), linked_(namesMarkup(record())) {}
SourceArt::SourceArt(const Art* art) : Art(*art), linked_(namesMarkup(record())) {}

bool SourceArt::mightBeSourceArt(const Art* art) { return art && namesMarkup(recordOfArt.find(art->artHandle())); }

std::unique_ptr<Art> SourceArt::duplicate(AIPaintOrder order, const Art* prep) const {
    const std::unique_ptr<Art> copy = Art::duplicate(order, prep);
    return copy ? std::make_unique<SourceArt>(copy.get()) : nullptr;
}

std::unique_ptr<SourceArt> SourceArt::sourceArtParent() const {
    std::unique_ptr<Art> art = linked_ ? clone() : parent();
    while (art && !mightBeSourceArt(art.get())) art = art->parent();
    return art ? std::make_unique<SourceArt>(art.get()) : nullptr;
}

long long SourceArt::idNum() const {
    const Ref<IllustratorDictionary> stored = record();
    return stored && stored->hasKey(idKey) ? stored->getIntEntry(idKey) : -1;
}

void SourceArt::setIDNum(long long id) {
    if (const auto stored = writableRecord()) stored->setIntEntry(idKey, id);
}

std::vector<long long> SourceArt::markupArtIDs() const {
    const Ref<IllustratorDictionary> stored = record();
    if (!stored) return {};
    if (const Ref<IllustratorArray> markup = stored->getArrayEntry(markupKey)) {
        std::vector<long long> ids(markup->count());
        for (unsigned i = 0; i < ids.size(); ++i) ids[i] = markup->getIntEntry(i);
        return ids;
    }
    const Ref<IllustratorArray> old = stored->getArrayEntry(oldMarkupKey);
    return old ? identifiersOf(*old) : std::vector<long long>();
}

void SourceArt::addMarkupArtID(long long id) {
    if (std::ranges::count(markupArtIDs(), id)) return;
    const auto stored = writableRecord();
    const Ref<IllustratorArray> markup = stored ? stored->getArrayEntry(markupKey) : nullptr;
    if (markup) markup->setIntEntry(markup->count(), id);
}

void SourceArt::removeMarkupArtID(long long id) {
    const std::vector<long long> ids = markupArtIDs();
    const auto place = std::ranges::find(ids, id);
    if (place == ids.end()) return;
    const auto stored = writableRecord();
    const Ref<IllustratorArray> markup = stored ? stored->getArrayEntry(markupKey) : nullptr;
    if (markup) markup->deleteEntry(static_cast<unsigned>(place - ids.begin()));
}

ArtboardRect SourceArt::originalBounds() const {
    const Ref<IllustratorDictionary> stored = record();
    const Ref<json::Node> bounds = stored ? json::parse(stored->getStringEntry(boundsKey)) : nullptr;
    return bounds && bounds->members() ? plugin::PersistentArtboardRect(bounds).artboardRect() : ArtboardRect();
}

bool SourceArt::setOriginalBounds(const ArtboardRect& bounds) {
    const plugin::PersistentArtboardRect value(bounds, "");
    const auto stored = writableRecord();
    return stored && stored->setStringEntry(boundsKey, json::serialize(value.dataNode().get()));
}

double SourceArt::originalArea() const {
    const Ref<IllustratorDictionary> stored = record();
    return stored ? stored->getDoubleEntry(areaKey) : 0;
}

void SourceArt::setOriginalArea(double area) {
    if (const auto stored = writableRecord()) stored->setDoubleEntry(areaKey, area);
}

std::unique_ptr<Layer> SourceArt::originalLayer() const {
    const Ref<IllustratorDictionary> stored = record();
    if (!stored || !stored->hasKey(layerKey)) return layer();
    const std::unique_ptr<Art> group = stored->getArtEntry(layerKey);
    return group ? group->layer() : nullptr;
}

void SourceArt::setOriginalLayer(const Layer* layer) {
    if (!layer || !layer->group()) return;
    if (const auto stored = writableRecord()) stored->setArtEntry(layerKey, layer->group());
}

Ref<IllustratorDictionary> SourceArt::record() const { return recordOfArt.find(artHandle()); }

Ref<IllustratorDictionary> SourceArt::writableRecord() {
    if (!valid()) return nullptr;
    LinkedArt::written(artHandle());
    const auto stored = recordOfArt.findOrMake(artHandle(), [](IllustratorDictionary& made) {
        made.setIntEntry(idKey, -1);
        made.setDoubleEntry(areaKey, 0);
    });
    if (!stored || stored->hasKey(markupKey)) return stored;
    if (const Ref<IllustratorArray> markup = IllustratorArray::create()) {
        for (const long long id : markupArtIDs()) markup->setIntEntry(markup->count(), id);
        stored->setArrayEntry(markupKey, markup.get());
    }
    return stored;
}

}  // namespace kel::dv
