#include "framework/art/documents/CurrentDocument.h"

#include "foundation/files/Files.h"
#include "framework/art/documents/LayerIterator.h"
#include "framework/art/paint/Gradient.h"
#include "framework/art/paint/Pattern.h"
#include "framework/host/HostFiles.h"
#include "framework/host/values/TextConversion.h"

namespace kel::plugin {

namespace {

AIDocumentHandle currentHandle() {
    AIDocumentHandle document = nullptr;
    host::document()->current(&document);
    return document;
}

/// Gives back a list of art that the host made.
struct HostMemory {
    void operator()(AIArtHandle* list) const { host::mdMemory()->free(list); }
};

/// Takes over the host's list.
ArtList wrap(AIArtHandle* handles, std::int32_t count) {
    const std::unique_ptr<AIArtHandle[], HostMemory> list(handles);
    ArtList art;
    for (std::int32_t i = 0; i < count; ++i)
        if (list[i]) art.push_back(std::make_unique<Art>(list[i]));
    return art;
}

std::unique_ptr<Layer> wrap(AILayerHandle layer) { return layer ? std::make_unique<Layer>(layer) : nullptr; }

}  // namespace

CurrentDocument::CurrentDocument() : Document(currentHandle()) {}
CurrentDocument::~CurrentDocument() = default;

int CurrentDocument::rulerUnits() const {
    std::int32_t units = 0;
    host::document()->rulerUnits(&units);
    return units;
}

AIDocumentSetup CurrentDocument::setup() const {
    AIDocumentSetup setup;
    host::document()->setup(&setup);
    return setup;
}

AIColorModel CurrentDocument::colorModel() const {
    AIColorModel model = -1;
    host::document()->colourModel(&model);
    return model;
}

void* CurrentDocument::textResources() const {
    void* resources = nullptr;
    host::document()->textResources(&resources);
    return resources;
}

bool CurrentDocument::hasTextFocus() const {
    AIBoolean focus = false;
    host::document()->hasTextFocus(&focus);
    return focus;
}

AIArtHandle CurrentDocument::textFocus() const {
    AIArtHandle art = nullptr;
    host::document()->textFocus(&art);
    return art;
}

bool CurrentDocument::modified() const {
    AIBoolean modified = false;
    host::document()->modified(&modified);
    return modified;
}

void CurrentDocument::setModified(bool modified) const { host::document()->setModified(modified); }

ArtboardRect CurrentDocument::maxBounds() const {
    AIRealRect bounds;
    host::document()->maximumBounds(&bounds);
    return bounds;
}

Ref<IllustratorDictionary> CurrentDocument::dictionary() {
    if (!dictionary_) dictionary_ = IllustratorDictionary::CurrentDocumentDictionary();
    return dictionary_;
}

bool CurrentDocument::inIsolationMode() const {
    AIBoolean active = false;
    host::isolationMode()->active(&active);
    return active;
}

std::unique_ptr<Art> CurrentDocument::isolatedArt() const {
    AIArtHandle art = nullptr;
    if (inIsolationMode()) host::isolationMode()->isolatedArt(&art, nullptr);
    return art ? std::make_unique<Art>(art) : nullptr;
}

// Path style

void CurrentDocument::selectedArtPathStyle(AIPathStyle& style, AIPathStyleMap& common) const {
    host::pathStyle()->currentStyle(&style, &common, nullptr);
}

AIPathStyle CurrentDocument::selectedArtPathStyle() const {
    AIPathStyle style;
    style.stroke.width = style.stroke.miterLimit = 0;
    AIPathStyleMap common;
    selectedArtPathStyle(style, common);
    return style;
}

void CurrentDocument::setSelectedArtPathStyle(const AIPathStyle& style) const {
    host::pathStyle()->setCurrentStyle(&style, nullptr, nullptr);
}

void CurrentDocument::setSelectedArtPathStyle(const AIPathStyle& style, const AIPathStyleMap& applied) const {
    host::pathStyle()->setCurrentStyle(&style, &applied, nullptr);
}

// Layers

int CurrentDocument::layerCount() const {
    std::int32_t count = 0;
    host::layer()->count(&count);
    return count;
}

std::unique_ptr<Layer> CurrentDocument::layerAtIndex(unsigned int index) const {
    AILayerHandle layer = nullptr;
    if (index < static_cast<unsigned int>(layerCount()))
        host::layer()->nthLayer(static_cast<std::int32_t>(index), &layer);
    return wrap(layer);
}

std::unique_ptr<Layer> CurrentDocument::firstLayer() const {
    AILayerHandle layer = nullptr;
    host::layer()->first(&layer);
    return wrap(layer);
}

std::unique_ptr<Layer> CurrentDocument::lastLayer() const {
    return layerAtIndex(static_cast<unsigned int>(layerCount()) - 1);
}

std::unique_ptr<Layer> CurrentDocument::layerByTitle(const std::string& title) const {
    const ai::UnicodeString hostTitle = stdStringToUString(title);
    AILayerHandle layer = nullptr;
    host::layer()->byTitle(&hostTitle, &layer);
    return wrap(layer);
}

std::unique_ptr<Layer> CurrentDocument::insertLayer(AIPaintOrder order, const Layer* beside) const {
    AILayerHandle layer = nullptr;
    host::layer()->insert(beside ? beside->layerHandle() : nullptr, order, &layer);
    return wrap(layer);
}

Layer* CurrentDocument::currentLayer() {
    AILayerHandle layer = nullptr;
    host::layer()->current(&layer);
    if (!layer || !currentLayer_ || currentLayer_->layerHandle() != layer) currentLayer_ = wrap(layer);
    return currentLayer_.get();
}

void CurrentDocument::setCurrentLayer(const Layer* layer) {
    if (!layer) return;
    // A layer that comes and goes makes the host show the change.
    if (const auto passing = insertLayer(kPlaceAboveAll, nullptr)) passing->dispose();
    host::layer()->setCurrent(layer->layerHandle());
}

// Views

int CurrentDocument::viewCount() const {
    std::int32_t count = 0;
    host::documentView()->count(&count);
    return count;
}

std::unique_ptr<DocumentView> CurrentDocument::viewAtIndex(unsigned int index) const {
    AIDocumentViewHandle view = nullptr;
    if (index < static_cast<unsigned int>(viewCount()))
        host::documentView()->nthView(static_cast<std::int32_t>(index), &view);
    return view ? std::make_unique<DocumentView>(view) : nullptr;
}

DocumentView* CurrentDocument::currentView() {
    AIDocumentViewHandle view = nullptr;
    host::documentView()->nthView(0, &view);
    if (!view || !currentView_ || currentView_->viewHandle() != view)
        currentView_ = view ? std::make_unique<DocumentView>(view) : nullptr;
    return currentView_.get();
}

double CurrentDocument::zoom() {
    const double zoom = currentView() ? currentView_->zoom() : 0;
    return zoom > 0 ? zoom : 1;
}

// Art

int CurrentDocument::gradientCount() const {
    std::int32_t count = 0;
    host::gradient()->count(&count);
    return count;
}

std::unique_ptr<Gradient> CurrentDocument::gradientAtIndex(unsigned int index) const {
    AIGradientHandle gradient = nullptr;
    host::gradient()->nthGradient(static_cast<std::int32_t>(index), &gradient);
    return gradient ? std::make_unique<Gradient>(gradient) : nullptr;
}

int CurrentDocument::patternCount() const {
    std::int32_t count = 0;
    host::pattern()->count(&count);
    return count;
}

std::unique_ptr<Pattern> CurrentDocument::patternAtIndex(unsigned int index) const {
    AIPatternHandle pattern = nullptr;
    host::pattern()->nthPattern(static_cast<std::int32_t>(index), &pattern);
    return pattern ? std::make_unique<Pattern>(pattern) : nullptr;
}

ArtList CurrentDocument::matchingArt(const AIMatchingArtSpec* specs, int count) const {
    AIArtHandle* list = nullptr;
    std::int32_t found = 0;
    if (host::matchingArt()->matchingArt(specs, count, &list, &found) != error::none) return {};
    return wrap(list, found);
}

ArtList CurrentDocument::artOfType(AIArtType type) const {
    const AIMatchingArtSpec spec{.type = type};
    return matchingArt(&spec, 1);
}

ArtList CurrentDocument::selectedArt() const {
    AIArtHandle* list = nullptr;
    std::int32_t found = 0;
    if (host::matchingArt()->selectedArt(&list, &found) != error::none) return {};
    return wrap(list, found);
}

void CurrentDocument::deselectAllArt() const {
    sync();
    const auto first = firstLayer();
    for (LayerIterator layer(first.get()); !layer.atEnd(); ++layer) layer.layer()->deselectArt();
}

ArtList CurrentDocument::artAtPoint(const ArtboardPoint& point, HitData::HitRequest request) const {
    ArtList art;
    for (const HitData& hit : HitData::all(point, request, 2, true)) art.push_back(hit.art()->clone());
    return art;
}

// Files

std::string CurrentDocument::filePath() const {
    ai::UnicodeString path;
    host::document()->file(&path);
    return uStringToStdString(path);
}

std::string CurrentDocument::fileName() const { return fileNameOfPath(filePath()); }

bool CurrentDocument::backup(const std::string& suffix) const {
    const std::string path = filePath(), name = fileName();
    if (path == name || path.size() < name.size()) return false;
    unsigned short mode = 0;
    constexpr unsigned short writable = 0220;
    if (!utils::getFilePermissions(path.substr(0, path.size() - name.size()), mode) || !(mode & writable)) return false;

    constexpr int lastNumber = 100;
    std::string target = path + suffix;
    for (int number = 1; utils::fileExists(target); ++number) {
        if (number > lastNumber) return false;
        target = path + suffix + std::to_string(number);
    }
    return utils::copyFileToPath(path, target);
}

}  // namespace kel::plugin
