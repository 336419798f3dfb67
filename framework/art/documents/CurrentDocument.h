#pragma once

#include "foundation/containers/Ref.h"
#include "framework/art/Art.h"
#include "framework/art/HitData.h"
#include "framework/art/documents/Document.h"
#include "framework/art/documents/DocumentView.h"
#include "framework/art/documents/Layer.h"
#include "framework/host/suites/HostSuites.h"

#include <memory>
#include <string>
#include <vector>

namespace kel::plugin {

class Artboard;
class Gradient;
class Grid;
class Pattern;

using ArtList = std::vector<std::unique_ptr<Art>>;

/// The document in front. `Illustrator::currentDocument()` makes it and drops it as soon as another one is in front, so
/// nobody keeps it, nor what belongs to it, from one message to the next.
class CurrentDocument : public Document {
public:
    CurrentDocument();
    ~CurrentDocument();

    int rulerUnits() const;
    AIDocumentSetup setup() const;
    /// Returns -1 when the host does not say.
    AIColorModel colorModel() const;
    void* textResources() const;
    bool hasTextFocus() const;
    AIArtHandle textFocus() const;
    bool modified() const;
    void setModified(bool) const;
    void sync() const { host::document()->synchronise(); }
    void redraw() const { host::document()->redraw(); }
    ArtboardRect maxBounds() const;
    /// Returns null when the host fails.
    Ref<IllustratorDictionary> dictionary();

    bool inIsolationMode() const;
    void exitIsolationMode() const { host::isolationMode()->leave(); }
    std::unique_ptr<Art> isolatedArt() const;

    // The path style that the selection shows; with nothing selected the one for new art.
    /// The map tells what is common to all selected art.
    void selectedArtPathStyle(AIPathStyle&, AIPathStyleMap&) const;
    AIPathStyle selectedArtPathStyle() const;
    void setSelectedArtPathStyle(const AIPathStyle&) const;
    /// Applies only what the map marks.
    void setSelectedArtPathStyle(const AIPathStyle&, const AIPathStyleMap&) const;

    // Layers are counted from the front: index 0 is the front one.
    int layerCount() const;
    std::unique_ptr<Layer> layerAtIndex(unsigned int index) const;
    std::unique_ptr<Layer> firstLayer() const;
    std::unique_ptr<Layer> lastLayer() const;
    std::unique_ptr<Layer> layerByTitle(const std::string& title) const;
    std::unique_ptr<Layer> insertLayer(AIPaintOrder, const Layer* beside) const;
    /// The layer belongs to this object. It is null when there is no current layer.
    Layer* currentLayer();
    void setCurrentLayer(const Layer*);

    int viewCount() const;
    std::unique_ptr<DocumentView> viewAtIndex(unsigned int index) const;
    /// Returns the front view, which belongs to this object, or null when there is none.
    DocumentView* currentView();
    /// Returns 1 when the document has no view.
    double zoom();

    int gradientCount() const;
    std::unique_ptr<Gradient> gradientAtIndex(unsigned int index) const;
    int patternCount() const;
    std::unique_ptr<Pattern> patternAtIndex(unsigned int index) const;

    ArtList matchingArt(const AIMatchingArtSpec* specs, int count) const;
    ArtList artOfType(AIArtType) const;
    ArtList selectedArt() const;
    void deselectAllArt() const;
    /// Returns all art that is hit within 2 view pixels, topmost first.
    ArtList artAtPoint(const ArtboardPoint&, HitData::HitRequest) const;

    int artboardCount() const;
    std::unique_ptr<Artboard> artboardAtIndex(int index) const;
    /// The current artboard is the active one.
    std::unique_ptr<Artboard> currentArtboard() const;
    void setCurrentArtboard(const Artboard*) const;
    /// The index may be anything from 0 to the number of artboards.
    std::unique_ptr<Artboard> insertArtboard(int index) const;
    Grid grid() const;

    std::string fileName() const;
    /// For a document that was never saved, this is only its name.
    std::string filePath() const;
    /// Copies the document's file next to itself. Returns false for one that was never saved.
    bool backup(const std::string& suffix) const;

private:
    std::unique_ptr<Layer> currentLayer_;
    std::unique_ptr<DocumentView> currentView_;
    Ref<IllustratorDictionary> dictionary_;
};

}  // namespace kel::plugin
