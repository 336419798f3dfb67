/*
 * Keeps the product's values in a dictionary inside each open document, with an object in memory
 * that reads and writes them. The way in is `instance`, which finds the current document, finds or
 * creates its dictionary and then reads the layers again or builds the object. Counters, flags and
 * grid values go straight to the dictionary at each call, while layer records, the dimension layer
 * and the axonometric view are also held in memory and must be matched with the document again.
 * Where a failed read could be mistaken for a missing value, a HostWatch is set up first, so that
 * stored data is not overwritten.
 */
#include "product/markup/DocumentData.h"

#include "foundation/json/JsonReader.h"
#include "foundation/numbers/Numbers.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/documents/LayerIterator.h"
#include "framework/host/HostWatch.h"
#include "framework/persistence/IllustratorArray.h"
#include "product/settings/Languages.h"
#include "product/settings/UserSettings.h"
#include "product/settings/Version.h"
#include "product/settings/panels/DovscaleSettings.h"
#include "product/settings/views/AxoView.h"
#include "product/units/Scale.h"

#include <algorithm>
#include <cstdint>
#include <limits>
#include <tuple>

namespace kel::dv {

using plugin::CurrentDocument;
using plugin::HostWatch;
using plugin::IllustratorArray;
using plugin::IllustratorDictionary;
using plugin::Layer;

namespace {

/// One value of the product's dictionary: its key, which is its rotated name, and its value in a new dictionary.
template <class T>
struct Entry {
    Entry(const char* name, T initial) : key(utils::rot13(name)), initial(initial) {}

    // The type of the entry picks the host call. Whatever is not a string, a bool or a double is
    // read as an integer.
    T get(const IllustratorDictionary& from) const {
        if constexpr (std::is_same_v<T, std::string>) {
            return from.getStringEntry(key);
        } else if constexpr (std::is_same_v<T, bool>) {
            return from.getBoolEntry(key);
        } else if constexpr (std::is_same_v<T, double>) {
            return from.getDoubleEntry(key);
        } else {
            return from.getIntEntry(key);
        }
    }
    bool set(IllustratorDictionary& in, const T& value) const {
        if constexpr (std::is_same_v<T, std::string>) {
            return in.setStringEntry(key, value);
        } else if constexpr (std::is_same_v<T, bool>) {
            return in.setBoolEntry(key, value);
        } else if constexpr (std::is_same_v<T, double>) {
            return in.setDoubleEntry(key, value);
        } else {
            // The host stores 32 bits. A counter stops at the largest number, as it would otherwise go on below zero.
            constexpr std::numeric_limits<std::int32_t> range;
            // For example, 2147483648 is stored as 2147483647.
            return in.setIntEntry(key, std::clamp<long long>(value, range.min(), range.max()));
        }
    }
    // Only `fill` calls this, so a changed initial value reaches new dictionaries but not those
    // that documents already have.
    bool create(IllustratorDictionary& in) const { return set(in, initial); }
    /// Returns false if the old value could not be read, as counting must not start again.
    bool increase(IllustratorDictionary& in, T by) const {
        // The watch must exist before `get` runs, or a failure of that read would go unnoticed and
        // the counter would be written from a wrong value.
        const HostWatch watch;
        const T next = get(in) + by;
        return !watch.failed() && set(in, next);
    }

    const std::string key;
    const T initial;
};

/// After this identifier comes 1. Entries have 32 bits, and a counter stands one above the number that it gave last.
constexpr long long lastID = std::numeric_limits<std::int32_t>::max() - 1;

/// Returns the next identifier that is free, and counts on from there.
template <class IsTaken>
long long takeID(const Entry<long long>& next, IllustratorDictionary& in, const IsTaken& isTaken) {
    // Anything outside 1 to 2147483646 becomes 1, so the search wraps round instead of leaving the
    // range. If the counter reads 5 while 5 and 6 are taken, 7 is returned and 8 is stored.
    const auto allowed = [](long long id) { return id < 1 || id > lastID ? 1 : id; };
    const HostWatch watch;
    long long id = allowed(next.get(in));
    while (isTaken(id)) id = allowed(id + 1);
    // If the counter could not be read, leave it alone.
    if (!watch.failed()) next.set(in, id + 1);
    // The caller gets an identifier even if the counter could not be read. In that case the search
    // began at whatever the failed read returned.
    return id;
}

/// The scale panel decides how new documents begin.
bool oneScaleWanted() {
    // Without settings for the panel, new documents begin with scales by layer.
    const DovscaleSettings* scale = userSettings().scale.get();
    return scale && scale->scaleType() == DovscaleSettings::ScaleType::ofDocument;
}

// These keys are part of the stored format. With another name, the entries of existing documents
// would no longer be found.
const std::string documentKey = utils::rot13("KELDVDocDict"), historyKey = utils::rot13("KELDVDocCmdHistory"),
                  dimLayerKey = utils::rot13("KELDVDocDimLayerUID"), axoViewKey = utils::rot13("KELDVDocAxoView"),
                  // Nobody uses these, but every document has them.
    unusedKeys[] = {utils::rot13("KELDVDocM2SArray"), utils::rot13("KELDVDocS2MArray"),
                    utils::rot13("KELDVDocAxoArtList")};

const Entry<std::string> versionEntry("KELDVDocDictVersion", productVersion);
const Entry<bool> oneScale("KELDVDocBasedScale", false);
const Entry<long long> nextMarkup("KELDVDocNextMarkupID", 1), nextSource("KELDVDocNextSourceID", 1),
    dimAlpha("KELDVDocDimAlphaValue", 0), dimNumeric("KELDVDocDimNumericValue", 1),
    labelAlpha("KELDVDocLabelAlphaValue", 0), labelNumeric("KELDVDocLabelNumericValue", 1);
const Entry<bool> gridsTaken("KELDVDocTakeoverGrids", false), gridVisible("KELDVDocOrigGridVisible", false),
    gridSnaps("KELDVDocOrigGridSnaps", false);
const Entry<long long> gridStyle("KELDVDocOrigGridStyle", 0);
const Entry<double> gridSpacing("KELDVDocOrigGridSpacing", 18);
const Entry<long long> gridTicks("KELDVDocOrigGridTicks", 4);

// Gives a new dictionary its first values. The view and the dimension layer have no entry yet;
// `setAxoView` and `createDimLayer` add theirs.
void fill(IllustratorDictionary& made) {
    versionEntry.create(made);
    // This flag takes its first value from the user's settings, not from the entry's own initial
    // value.
    oneScale.set(made, oneScaleWanted());
    std::apply([&](const auto&... entries) { (entries.create(made), ...); },
               std::tie(nextMarkup, nextSource, dimAlpha, dimNumeric, labelAlpha, labelNumeric, gridsTaken, gridVisible,
                        gridSnaps, gridStyle, gridSpacing, gridTicks));
    for (const std::string& key : unusedKeys) made.setArrayEntry(key, IllustratorArray::create().get());
    // The array has to exist from the start, as `setCommandHistory` writes nothing without one.
    made.setArrayEntry(historyKey, IllustratorArray::create().get());
}

/// The product's dictionary of the current document; null when the host refuses one.
Ref<IllustratorDictionary> documentDictionary() {
    const Ref<IllustratorDictionary> all = IllustratorDictionary::CurrentDocumentDictionary();
    if (!all) return nullptr;
    const HostWatch watch;
    if (Ref<IllustratorDictionary> stored = all->getDictEntry(documentKey)) return stored;
    // If the host has failed, the dictionary may well exist, and must not be replaced.
    const Ref<IllustratorDictionary> made = watch.failed() ? nullptr : IllustratorDictionary::create();
    if (!made) return nullptr;
    fill(*made);
    // A dictionary that could not be attached to the document is not handed out, as values written
    // to it would not be kept there.
    return all->setDictEntry(documentKey, made.get()) ? made : nullptr;
}

/// Changes of the document during the life of this object do not mark it as modified.
class KeepsModified {
public:
    // The document is held by reference and must outlive this object. The flag is read here,
    // before any change, and put back by the destructor.
    explicit KeepsModified(const CurrentDocument& document) : document_(document), modified_(document.modified()) {}
    ~KeepsModified() { document_.setModified(modified_); }
    KeepsModified(const KeepsModified&) = delete;
    KeepsModified& operator=(const KeepsModified&) = delete;

private:
    const CurrentDocument& document_;
    const bool modified_;
};

}  // namespace

// The map owns the data of the open documents, and `current_` merely points into it. Whatever
// erases an entry must clear that pointer too.
std::map<AIDocumentHandle, std::unique_ptr<DocumentData>> DocumentData::open_;
DocumentData* DocumentData::current_ = nullptr;

DocumentData* DocumentData::instance() {
    AIDocumentHandle document = nullptr;
    // Having no document is a proper answer rather than a failure, so that case goes on below and
    // ends in null.
    const Error refused = plugin::host::document()->current(&document);
    // If the host fails to answer, the document is most likely still the same.
    if (refused != error::none && refused != error::noDocument) return current_;
    // This short way reads neither the dictionary nor the layers again. They are refreshed only
    // when `current_` has been cleared or another document has come to the front.
    if (current_ && current_->document_ == document) return current_;
    // Cleared before the steps that can fail, so that `known` does not go on returning the data of
    // the previous document.
    current_ = nullptr;
    Ref<IllustratorDictionary> dictionary = document ? documentDictionary() : nullptr;
    if (!dictionary) return nullptr;
    // The entry is made only once there is a dictionary, so the map gets no empty entry for a
    // document that refused one.
    std::unique_ptr<DocumentData>& data = open_[document];
    if (data) {
        // Others may have changed its records while it was behind.
        data->dictionary_ = std::move(dictionary);
        data->reloadLayerData();
    } else {
        // The constructor is private, which rules out `std::make_unique` here.
        data.reset(new DocumentData(document, std::move(dictionary)));
    }
    return current_ = data.get();
}

void DocumentData::deleteInstance() {
    // The pointer is cleared before the object is destroyed. This erases the document that
    // `instance` answered last, without asking the host which one is current.
    if (const DocumentData* closing = std::exchange(current_, nullptr)) open_.erase(closing->document_);
}

void DocumentData::deleteAll() {
    current_ = nullptr;
    open_.clear();
}

DocumentData::DocumentData(AIDocumentHandle document, Ref<IllustratorDictionary> dictionary)
    : document_(document), dictionary_(std::move(dictionary)) {
    reloadLayerData();
    const HostWatch watch;
    readAxoView();
    // An empty text after a successful read means that no view has been stored, so the default one
    // is. After a failed read, this could replace a view that the document does have.
    if (axoViewText_.empty() && !watch.failed()) setAxoView(axoView_.get());
}

// AxoView is only declared in the header, and destroying the pointer to it needs the full type,
// which is known here.
DocumentData::~DocumentData() = default;

// Entries

std::string DocumentData::versionString() const { return versionEntry.get(*dictionary_); }
bool DocumentData::setVersionString(const std::string& text) { return versionEntry.set(*dictionary_, text); }

long long DocumentData::nextMarkupArtID() const { return nextMarkup.get(*dictionary_); }
bool DocumentData::incMarkupArtID() { return nextMarkup.increase(*dictionary_, 1); }
long long DocumentData::nextSourceArtID() const { return nextSource.get(*dictionary_); }
bool DocumentData::incSourceArtID() { return nextSource.increase(*dictionary_, 1); }

long long DocumentData::takeMarkupArtID() {
    // Numbers that linked markup already has are passed over, wherever the counter stands.
    return takeID(nextMarkup, *dictionary_, [this](long long id) { return linkedArt_.hasMarkup(id); });
}

long long DocumentData::takeSourceArtID() {
    // A non-null result means that some measured art has this number already.
    return takeID(nextSource, *dictionary_, [this](long long id) { return linkedArt_.measuredArt(id); });
}

// Counters only move forward here: if the next number is 5, art with number 8 makes it 9, and art
// with number 3 changes nothing.
void DocumentData::skipIDs(long long markupArt, long long sourceArt) {
    const HostWatch watch;
    const long long nextMarkupID = nextMarkupArtID(), nextSourceID = nextSourceArtID();
    // Both counters are read before either is written, so a failure in one leaves both as they
    // were.
    if (watch.failed()) return;
    // A number from `lastID` upwards is ignored, as the counter would otherwise be set beyond the
    // last identifier.
    if (markupArt >= nextMarkupID && markupArt < lastID) nextMarkup.set(*dictionary_, markupArt + 1);
    if (sourceArt >= nextSourceID && sourceArt < lastID) nextSource.set(*dictionary_, sourceArt + 1);
}

// Dimensions and labels count separately, and each has its own letter and number, so advancing one
// of these four leaves the others alone.
long long DocumentData::dimAlphaNext() const { return dimAlpha.get(*dictionary_); }
bool DocumentData::setDimAlphaNext(long long letter) { return dimAlpha.set(*dictionary_, letter); }
bool DocumentData::incDimAlphaNext(long long by) { return dimAlpha.increase(*dictionary_, by); }
long long DocumentData::dimNumericNext() const { return dimNumeric.get(*dictionary_); }
bool DocumentData::setDimNumericNext(long long number) { return dimNumeric.set(*dictionary_, number); }
bool DocumentData::incDimNumericNext(long long by) { return dimNumeric.increase(*dictionary_, by); }
long long DocumentData::labelAlphaNext() const { return labelAlpha.get(*dictionary_); }
bool DocumentData::setLabelAlphaNext(long long letter) { return labelAlpha.set(*dictionary_, letter); }
bool DocumentData::incLabelAlphaNext(long long by) { return labelAlpha.increase(*dictionary_, by); }
long long DocumentData::labelNumericNext() const { return labelNumeric.get(*dictionary_); }
bool DocumentData::setLabelNumericNext(long long number) { return labelNumeric.set(*dictionary_, number); }
bool DocumentData::incLabelNumericNext(long long by) { return labelNumeric.increase(*dictionary_, by); }

// These methods only remember the host's grid settings in the document. They do not change the
// grid itself.
bool DocumentData::takeoverGrids() const { return gridsTaken.get(*dictionary_); }
bool DocumentData::setTakeoverGrids(bool taken) { return gridsTaken.set(*dictionary_, taken); }
bool DocumentData::originalGridVisible() const { return gridVisible.get(*dictionary_); }
bool DocumentData::setOriginalGridVisible(bool visible) { return gridVisible.set(*dictionary_, visible); }
bool DocumentData::originalGridSnaps() const { return gridSnaps.get(*dictionary_); }
bool DocumentData::setOriginalGridSnaps(bool snaps) { return gridSnaps.set(*dictionary_, snaps); }
// The entry holds 32 bits, so the cast to int loses nothing.
int DocumentData::originalGridStyle() const { return static_cast<int>(gridStyle.get(*dictionary_)); }
bool DocumentData::setOriginalGridStyle(int style) { return gridStyle.set(*dictionary_, style); }
double DocumentData::originalGridSpacing() const { return gridSpacing.get(*dictionary_); }
bool DocumentData::setOriginalGridSpacing(double spacing) { return gridSpacing.set(*dictionary_, spacing); }
long long DocumentData::originalGridTicks() const { return gridTicks.get(*dictionary_); }
bool DocumentData::setOriginalGridTicks(long long ticks) { return gridTicks.set(*dictionary_, ticks); }

// The stored text is compared at each call. When it differs, the view object is replaced, and
// pointers from earlier calls are no longer valid.
AxoView* DocumentData::axoView() {
    // An undo or a redo may have brought back another view.
    if (dictionary_->getStringEntry(axoViewKey) != axoViewText_) readAxoView();
    return axoView_.get();
}

void DocumentData::readAxoView() {
    axoViewText_ = dictionary_->getStringEntry(axoViewKey);
    const Ref<json::Node> stored = json::parseObject(axoViewText_);
    // Text that is missing or cannot be parsed gives the built-in isometric view, so `axoView_` is
    // set after every read.
    axoView_ = stored ? std::make_unique<AxoView>(stored, true)
                      : AxoView::FromEnum(AxoView::BuiltinViewType::isometricAbove, true);
}

void DocumentData::setAxoView(const AxoView* view) {
    if (!view) return;
    // The values are copied into the existing object, so pointers to the view stay valid. This
    // relies on the constructor having called `readAxoView` first.
    axoView_->set(*view);
    dictionary_->setStringEntry(axoViewKey, axoView_->serialize());
    // The text is read back rather than taken from `serialize`, so that `axoView` compares like
    // with like and does not replace the view that was just set.
    axoViewText_ = dictionary_->getStringEntry(axoViewKey);
}

std::list<std::string> DocumentData::commandHistory() const {
    std::list<std::string> commands;
    const Ref<IllustratorArray> stored = dictionary_->getArrayEntry(historyKey);
    // Without a stored array the loop does not run, and the history is empty.
    for (unsigned i = 0; stored && i < stored->count(); ++i) commands.push_back(stored->getStringEntry(i));
    return commands;
}

void DocumentData::setCommandHistory(const std::list<std::string>& commands) {
    const Ref<IllustratorArray> stored = dictionary_->getArrayEntry(historyKey);
    // If the old commands cannot be cleared, nothing is added, as the new ones would end up behind
    // them. An empty list just clears the history.
    if (!stored || !stored->clear()) return;
    for (const std::string& command : commands) stored->setStringEntry(IllustratorArray::end, command);
}

// Layers and scales

void DocumentData::reloadLayerData() {
    layers_.clear();
    const CurrentDocument* document = plugin::currentDocument();
    const std::unique_ptr<Layer> first = document ? document->firstLayer() : nullptr;
    for (plugin::LayerIterator layer(first.get()); !layer.atEnd(); ++layer) {
        layers_.push_back(std::make_unique<LayerData>(layer.layer()));
    }
    // This must come before `spreadScale`, which leaves out the dimension layer and so has to know
    // it.
    dimLayer_ = storedDimLayer();
    if (docBasedScale()) spreadScale();
}

/// Layers whose scale nobody chose follow the first one that has a scale of its own.
void DocumentData::spreadScale() {
    // Layers are collected first, as the chosen scale may belong to a layer behind them. If A is
    // assumed, B has 1:50 and C has 1:20, then A gets 1:50 and C keeps its own.
    std::vector<LayerData*> assumed;
    const Scale* chosen = nullptr;
    forEachDrawingLayer([&](LayerData& layer) {
        if (layer.defaultScaleAssumed()) {
            assumed.push_back(&layer);
        } else if (!chosen) {
            chosen = layer.scale();
        }
    });
    // If nobody has chosen a scale, the assumed ones stay as they are and nothing is written.
    if (!chosen) return;
    for (LayerData* layer : assumed) {
        layer->setScale(chosen);
        layer->writeScale();
    }
}

LayerData* DocumentData::dataForLayer(const Layer* layer) const {
    // There are records for top-level layers only, so a nested layer climbs through its parents
    // until one matches. The clone gives the loop a layer of its own to replace at each step.
    for (std::unique_ptr<Layer> outer = layer ? layer->clone() : nullptr; outer; outer = outer->parent()) {
        for (const auto& data : layers_) {
            // Layers are compared with `sameAs`, as one host layer can be represented by several
            // Layer objects.
            if (data->layer()->sameAs(outer.get())) return data.get();
        }
    }
    return nullptr;
}

LayerData* DocumentData::currentLayerData() const {
    CurrentDocument* document = plugin::currentDocument();
    return document ? dataForLayer(document->currentLayer()) : nullptr;
}

bool DocumentData::docBasedScale() const { return oneScale.get(*dictionary_); }
bool DocumentData::setDocBasedScale(bool one) { return oneScale.set(*dictionary_, one); }

template <class Function>
void DocumentData::forEachDrawingLayer(const Function& function) {
    // Asked once before the loop, as `dimLayer` may insert a new layer if the old one was deleted.
    // This is also why the methods that use this loop are not const.
    const Layer* excepted = dimLayer();
    for (const auto& data : layers_) {
        if (!data->layer()->sameAs(excepted)) function(*data);
    }
}

std::vector<LayerData*> DocumentData::drawingLayers() {
    std::vector<LayerData*> layers;
    forEachDrawingLayer([&](LayerData& layer) { layers.push_back(&layer); });
    return layers;
}

bool DocumentData::scaleInUse(const Scale* scale) {
    if (!scale) return false;
    // Scales are compared by hash, so another object with an equal hash counts as the same scale.
    const std::string hash = scale->hash();
    bool used = false;
    forEachDrawingLayer([&](const LayerData& layer) { used = used || layer.scale()->hash() == hash; });
    return used;
}

void DocumentData::setScaleForAllLayers(const Scale* scale, bool store) {
    if (!scale) return;
    forEachDrawingLayer([&](LayerData& layer) {
        layer.setScale(scale);
        // Without `store` the change stays in the records, which `reloadLayerData` throws away and
        // builds anew.
        if (store) layer.writeScale();
    });
}

Scale* DocumentData::firstLayerScale() {
    Scale* first = nullptr;
    // The loop cannot stop early, so the first scale found is kept while the remaining layers pass
    // by.
    forEachDrawingLayer([&](const LayerData& layer) { first = first ? first : layer.scale(); });
    return first;
}

bool DocumentData::allLayersHaveSameScale() {
    const std::vector<LayerData*> layers = drawingLayers();
    // Each layer is compared with the first one. Without drawing layers the result is true, and
    // `front` is not called on the empty vector.
    return std::ranges::all_of(
        layers, [&](const LayerData* layer) { return Scale::sameFactor(layer->scaler(), layers.front()->scaler()); });
}

bool DocumentData::documentHasAnyArt() {
    bool any = false;
    forEachDrawingLayer([&](const LayerData& layer) { any = any || layer.layerHasAnyArt(); });
    return any;
}

// The dimension layer

std::unique_ptr<Layer> DocumentData::storedDimLayer() const {
    // The layer is found through its stored art group and not by its name, so it may be renamed.
    // Both the group and its layer are checked, as either may be gone.
    const std::unique_ptr<plugin::Art> group = dictionary_->getArtEntry(dimLayerKey);
    std::unique_ptr<Layer> layer = group && group->valid() ? group->layer() : nullptr;
    return layer && layer->valid() ? std::move(layer) : nullptr;
}

Layer* DocumentData::dimLayer() {
    if (dimLayer_ && !dimLayer_->valid()) {
        // Dropped before the new attempt, so that null is returned and not a deleted layer if the
        // user's settings forbid a new one.
        dimLayer_.reset();
        createDimLayer();
    }
    return dimLayer_.get();
}

void DocumentData::createDimLayer() {
    const PluginPrefs* settings = userSettings().prefs.get();
    if (!settings || !settings->useOrCreateDimLayer() || (dimLayer_ && dimLayer_->valid())) return;
    const HostWatch watch;
    // The document may hold a dimension layer that is not in memory, so its entry is tried before
    // a layer is inserted.
    dimLayer_ = storedDimLayer();
    const CurrentDocument* document = plugin::currentDocument();
    // If the host has failed, the document may well have a dimension layer, and must not get a second one.
    if (dimLayer_ || !document || watch.failed()) return;

    // This lasts until the method ends and so covers the new layer, its settings and the
    // dictionary entry.
    const KeepsModified unchanged(*document);
    // The new layer gets no record in `layers_` here; the next `reloadLayerData` adds one.
    dimLayer_ = document->insertLayer(kPlaceAboveAll, nullptr);
    if (!dimLayer_) return;
    dimLayer_->setName(productText("DimensionLayerStrKey"));
    dimLayer_->setDimsPlacedImages(false);
    dimLayer_->setEditable(true);
    dimLayer_->setPreview(true);
    dimLayer_->setPrinted(true);
    dimLayer_->setVisible(true);
    dimLayer_->setColor(plugin::Color::red());
    // This entry is what `storedDimLayer` looks for. Without it, the layer would not be recognised
    // later and a second one would be inserted.
    dictionary_->setArtEntry(dimLayerKey, dimLayer_->group());
}

// The art's layer comes first, then the current layer, and 1 if neither has a record. On a layer
// at 1:50 the result is 0.02.
double scaleOfLayer(const plugin::Art* art) {
    const DocumentData* document = DocumentData::instance();
    if (!document) return 1;
    const LayerData* layer = art ? document->dataForLayer(art->layer().get()) : nullptr;
    if (!layer) layer = document->currentLayerData();
    return layer ? layer->scaler() : 1;
}

}  // namespace kel::dv
