/*
 * Keeps with a piece of art a dictionary of the markup that measures it and of how the art was
 * when last measured. The constructors read it into record_ through load, and the setters change
 * record_ first and then write the changed entry through store. A write that the host refuses
 * clears saved_, and save later writes the whole record again. Points and scale are not in the
 * dictionary: rememberShape or takeShape puts them into the wrapper, and reshaped,
 * anchorsThenAndNow and keepsSegment compare them with the present path.
 */
#include "product/markup/SourceArt.h"

#include "foundation/json/JsonReader.h"
#include "foundation/json/JsonWriter.h"
#include "framework/art/paths/PathArt.h"
#include "framework/host/HostWatch.h"
#include "framework/persistence/IllustratorArray.h"
#include "framework/persistence/values/PersistentArtboardRect.h"
#include "product/markup/ArtRecord.h"
#include "product/markup/DocumentData.h"
#include "product/units/Scale.h"

#include <algorithm>

namespace kel::dv {

using plugin::Art;
using plugin::ArtboardRect;
using plugin::IllustratorArray;
using plugin::IllustratorDictionary;
using plugin::Layer;

namespace {

const ArtRecord recordOfArt("KELDVSourceArtDict");
// Documents already hold records under these keys, so a changed name would leave those records
// unread.
const std::string idKey = utils::rot13("KELDVSourceArtIDNum"), boundsKey = utils::rot13("KELDVSourceArtBounds"),
                  areaKey = utils::rot13("KELDVSourceArtArea"), layerKey = utils::rot13("KELDVSourceArtLayer"),
                  markupKey = utils::rot13("KELDVSourceArtMarkupIDArray"),
                  // Older versions stored references to the markup itself, not its identifiers.
    oldMarkupKey = utils::rot13("KELDVSourceArtRelativeArray");

// The array of identifiers wins as soon as it exists, even when it is empty. Only without it are
// the old references followed, and those whose art is gone or has no identifier are dropped.
std::vector<long long> readMarkup(const IllustratorDictionary& record) {
    std::vector<long long> ids;
    if (const Ref<IllustratorArray> markup = record.getArrayEntry(markupKey)) {
        for (unsigned i = 0; i < markup->count(); ++i) ids.push_back(markup->getIntEntry(i));
        return ids;
    }
    const Ref<IllustratorArray> old = record.getArrayEntry(oldMarkupKey);
    for (unsigned i = 0; old && i < old->count(); ++i) {
        const std::unique_ptr<Art> art = old->getArtEntry(i);
        const long long id = art ? MarkupArt(art.get()).markupData()->idNum() : -1;
        if (id != -1) ids.push_back(id);
    }
    return ids;
}

// Fills a new array before it replaces the stored one, so a refusal halfway leaves the former
// links in the record.
bool storeMarkup(IllustratorDictionary& record, const std::vector<long long>& ids) {
    const Ref<IllustratorArray> markup = IllustratorArray::create();
    const auto add = [&](long long id) { return markup->setIntEntry(IllustratorArray::end, id); };
    return markup && std::ranges::all_of(ids, add) && record.setArrayEntry(markupKey, markup.get());
}

// Gives a default rectangle when the entry does not hold a JSON object.
ArtboardRect readBounds(const IllustratorDictionary& record) {
    const Ref<json::Node> bounds = json::parseObject(record.getStringEntry(boundsKey));
    return bounds ? plugin::PersistentArtboardRect(bounds).artboardRect() : ArtboardRect();
}

bool storeBounds(IllustratorDictionary& record, const ArtboardRect& bounds) {
    const plugin::PersistentArtboardRect value(bounds, "");
    return record.setStringEntry(boundsKey, json::serialize(value.dataNode().get()));
}

}  // namespace

SourceArt::SourceArt(AIArtType type, AIPaintOrder order, const Art* prep) : Art(type, order, prep) { load(); }
SourceArt::SourceArt(const AIArtHandle& art) : Art(art) { load(); }
// The art must not be null, since it is dereferenced before anything is checked.
SourceArt::SourceArt(const Art* art) : Art(*art) { load(); }

// Looks in the same order as readMarkup, but only counts the entries. Old references to markup
// that is gone therefore still count here, while load drops them.
bool SourceArt::mightBeSourceArt(const Art* art) {
    const Ref<IllustratorDictionary> record = art ? recordOfArt.find(art->artHandle()) : nullptr;
    if (!record) return false;
    Ref<IllustratorArray> markup = record->getArrayEntry(markupKey);
    if (!markup) markup = record->getArrayEntry(oldMarkupKey);
    return markup && markup->count() > 0;
}

// Wraps the plain copy anew so that its record is read. The new wrapper knows no shape until
// takeShape or rememberShape is called.
std::unique_ptr<Art> SourceArt::duplicate(AIPaintOrder order, const Art* prep) const {
    const std::unique_ptr<Art> copy = Art::duplicate(order, prep);
    return copy ? std::make_unique<SourceArt>(copy.get()) : nullptr;
}

std::unique_ptr<SourceArt> SourceArt::sourceArtParent() const {
    // Linked art starts with itself, as a clone because the caller owns the result. The loop asks
    // the stored record again, so art that has lost its links since the last reading is passed
    // over.
    std::unique_ptr<Art> art = linked_ ? clone() : parent();
    while (art && !mightBeSourceArt(art.get())) art = art->parent();
    return art ? std::make_unique<SourceArt>(art.get()) : nullptr;
}

// The record

void SourceArt::load() {
    // Everything is read into a local record and taken over only if the host has not failed
    // meanwhile. After a failure a new wrapper stays unknown and stores nothing, and a refreshed
    // one keeps what it had.
    const plugin::HostWatch watch;
    Record record;
    if (const Ref<IllustratorDictionary> stored = recordOfArt.find(artHandle())) {
        if (stored->hasKey(idKey)) record.id = stored->getIntEntry(idKey);
        record.markup = readMarkup(*stored);
        record.bounds = readBounds(*stored);
        record.area = stored->getDoubleEntry(areaKey);
        if (stored->hasKey(layerKey)) {
            const std::unique_ptr<Art> group = stored->getArtEntry(layerKey);
            // A recorded group that is gone becomes a null handle, which differs from no value at
            // all: originalLayer falls back to the present layer only in the latter case.
            record.layer = group ? group->artHandle() : nullptr;
        }
    }
    if (watch.failed()) return;
    known_ = true;
    record_ = std::move(record);
    linked_ = !record_.markup.empty();
}

void SourceArt::refresh() {
    // Refused changes live only in record_, which load replaces, so they must be stored first.
    // While the host still refuses, nothing is read.
    if (save()) load();
}

Ref<IllustratorDictionary> SourceArt::writableRecord() {
    // If the record could not be read, leave it alone.
    if (!known_ || !valid()) return nullptr;
    LinkedArt::written(artHandle());
    // A new record gets an empty array of markup at once, so addMarkupArtID finds one to append
    // to.
    return recordOfArt.findOrMake(artHandle(), [](IllustratorDictionary& made) {
        made.setIntEntry(idKey, -1);
        made.setDoubleEntry(areaKey, 0);
        storeMarkup(made, {});
    });
}

// Callers change record_ before they call this. A refused change is therefore not lost: saved_ is
// false, and the next save writes it with the rest of record_.
template <class Write>
void SourceArt::store(const Write& write) {
    if (!save()) return;
    const Ref<IllustratorDictionary> stored = writableRecord();
    saved_ = stored && write(*stored);
}

// True also when the record was never read or the art is no longer valid, since there is nothing
// to try then. It does not prove that the values are stored. Writing stops at the first refusal,
// and the next call begins again with the identifier.
bool SourceArt::save() {
    if (saved_ || !known_ || !valid()) return true;
    const Ref<IllustratorDictionary> stored = writableRecord();
    saved_ = stored && stored->setIntEntry(idKey, record_.id) && storeMarkup(*stored, record_.markup) &&
             storeBounds(*stored, record_.bounds) && stored->setDoubleEntry(areaKey, record_.area) &&
             storeLayer(*stored);
    return saved_;
}

void SourceArt::setIDNum(long long id) {
    record_.id = id;
    store([=](IllustratorDictionary& stored) { return stored.setIntEntry(idKey, id); });
}

bool SourceArt::isMeasuredBy(long long markupID) const { return std::ranges::count(record_.markup, markupID) > 0; }

void SourceArt::addMarkupArtID(long long id) {
    if (isMeasuredBy(id)) return;
    record_.markup.push_back(id);
    store([&](IllustratorDictionary& stored) {
        const Ref<IllustratorArray> markup = stored.getArrayEntry(markupKey);
        // A record from an older version has no array under the new key. Then the whole list is
        // written, which also carries over the markup that readMarkup found through the old
        // references.
        return markup ? markup->setIntEntry(IllustratorArray::end, id) : storeMarkup(stored, record_.markup);
    });
}

void SourceArt::removeMarkupArtID(long long id) {
    const auto place = std::ranges::find(record_.markup, id);
    // Markup that was not linked causes no write.
    if (place == record_.markup.end()) return;
    record_.markup.erase(place);
    store([&](IllustratorDictionary& stored) { return storeMarkup(stored, record_.markup); });
}

void SourceArt::setOriginalBounds(const ArtboardRect& bounds) {
    record_.bounds = bounds;
    store([&](IllustratorDictionary& stored) { return storeBounds(stored, bounds); });
}

void SourceArt::setOriginalArea(double area) {
    record_.area = area;
    store([=](IllustratorDictionary& stored) { return stored.setDoubleEntry(areaKey, area); });
}

std::unique_ptr<Layer> SourceArt::originalLayer() const {
    return record_.layer ? Art(*record_.layer).layer() : layer();
}

void SourceArt::setOriginalLayer(const Layer* layer) {
    if (!layer || !layer->group()) return;
    // The same layer is not written twice, but while an earlier write is outstanding this goes on,
    // so that store tries again.
    if (saved_ && record_.layer == layer->group()->artHandle()) return;
    record_.layer = layer->group()->artHandle();
    store([this](IllustratorDictionary& stored) { return storeLayer(stored); });
}

// False while no shape is remembered. Handles count as well as anchors, and so does the number of
// points: an open path of 3 points that is closed now gives 4.
bool SourceArt::reshaped() {
    if (!shape_) return false;
    const auto alike = [](const plugin::PathSegPoint& a, const plugin::PathSegPoint& b) {
        // At 1:1000 this is a fifth of a millimetre in reality.
        constexpr double tolerance = 0.0005;
        return a.anchor.closeTo(b.anchor, tolerance) && a.in.closeTo(b.in, tolerance) &&
               a.out.closeTo(b.out, tolerance);
    };
    return !std::ranges::equal(*shape_, points(), alike) || !Scale::sameFactor(scale_, scaleOfLayer(this));
}

// The lists may differ in length, since points may have been added or removed. The middle of the
// box also serves when no shape is remembered.
std::pair<std::vector<plugin::ArtboardPoint>, std::vector<plugin::ArtboardPoint>> SourceArt::anchorsThenAndNow() {
    if (!shape_ || shape_->empty()) return {{record_.bounds.midCenter()}, {noStrokeBounds().midCenter()}};
    const auto anchorsOf = [](const std::vector<plugin::PathSegPoint>& points) {
        std::vector<plugin::ArtboardPoint> anchors;
        for (const plugin::PathSegPoint& point : points) anchors.push_back(point.anchor);
        return anchors;
    };
    return {anchorsOf(*shape_), anchorsOf(points())};
}

bool SourceArt::keepsSegment(short segment) {
    const auto start = static_cast<std::size_t>(segment);
    const std::optional<plugin::Bezier> now = segment < 0 ? std::nullopt : path()->bezier(segment);
    // What cannot be compared counts as kept. A negative segment has to stop at the missing curve,
    // because -1 would wrap to 0 in start + 1. A closed path of 4 points is remembered as 5, so
    // segment 3 compares points 3 and 4, the closing one.
    if (!shape_ || !now || start + 1 >= shape_->size()) return true;
    constexpr double tolerance = 0.01;
    return (*shape_)[start].anchor.closeTo(now->startPoint(), tolerance) &&
           (*shape_)[start + 1].anchor.closeTo(now->endPoint(), tolerance);
}

std::vector<plugin::Bezier> SourceArt::formerSegments() const {
    // The remembered points of a closed path end with its first one again, so the closing segment
    // is already among them.
    return shape_ ? plugin::PathArt::beziers(*shape_, false) : std::vector<plugin::Bezier>();
}

void SourceArt::rememberShape() {
    const plugin::HostWatch watch;
    shape_ = points();
    scale_ = scaleOfLayer(this);
    // A shape read only in part would look like a change later, so it is forgotten. Art that is no
    // path keeps an empty shape, and reshaped then compares its scale alone.
    if (watch.failed()) shape_.reset();
}

void SourceArt::takeShape(const SourceArt& original) {
    // A copy brings along the record of its original. If the bounds differ, one record has changed
    // since, and the shape would not belong to it.
    if (!record_.bounds.equalWithinTol(original.record_.bounds, 1e-6)) return;
    shape_ = original.shape_;
    scale_ = original.scale_;
}

std::vector<plugin::PathSegPoint> SourceArt::points() {
    if (artType() != kPathArt) return {};
    std::vector<plugin::PathSegPoint> all = path()->segPoints();
    // Closing a path changes neither its box nor its area, so a closed one ends with its first point again.
    if (!all.empty() && path()->closed()) all.push_back(all.front());
    return all;
}

bool SourceArt::storeLayer(IllustratorDictionary& record) const {
    Art group(record_.layer.value_or(nullptr));
    // No layer, or a group that is gone, counts as success, or else save could not succeed for
    // such art.
    return !group.valid() || record.setArtEntry(layerKey, &group);
}

}  // namespace kel::dv
