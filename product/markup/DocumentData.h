#pragma once

#include "framework/art/documents/Layer.h"
#include "framework/persistence/IllustratorDictionary.h"
#include "product/markup/LayerData.h"
#include "product/markup/LinkedArt.h"

#include <list>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace kel::dv {

using utils::Ref;

class AxoView;

/// What the product keeps with an open document: counters, scales, the dimension layer, the axonometric view, and the
/// links between markup and the art that it measures.
class DocumentData {
public:
    /// Returns the data of the current document, which last until it closes, or null without a document. Another one
    /// may be current at the next message.
    static DocumentData* instance();
    /// Returns what `instance` has answered last, without asking the host. This is for use in the middle of an update.
    static DocumentData* known() { return current_; }
    /// Call this when the current document closes. If it is still there, the next call of `instance` starts afresh.
    static void deleteInstance();
    static void deleteAll();
    ~DocumentData();

    /// The version of the plug-in that last opened the document.
    std::string versionString() const;
    bool setVersionString(const std::string& version);

    // Documents of the versions 3 to 7 tell theirs as 300 to 700.
    /// This number is stamped on every document that has been opened, so that none is converted twice.
    static constexpr long long convertedVersionNumber = 142857;
    long long dv3To7VersionNumber() const;
    void setDV3To7VersionNumber(long long number);
    bool hasDV3Data() const;
    /// Gives the layers their scales and renumbers the units of old dimensions. The old entries stay.
    void convertDV3DataToDV8();

    // The next number of each kind.
    long long nextMarkupArtID() const;
    bool incMarkupArtID();
    long long nextSourceArtID() const;
    bool incSourceArtID();
    // These return the next number that no linked art has, and advance the counter.
    long long takeMarkupArtID();
    long long takeSourceArtID();
    /// Makes the next numbers larger than these, for art that has brought its numbers from another document.
    void skipIDs(long long markupArt, long long sourceArt);
    // Letters count from 0, which is "A".
    long long dimAlphaNext() const;
    bool setDimAlphaNext(long long letter);
    bool incDimAlphaNext(long long by = 1);
    long long dimNumericNext() const;
    bool setDimNumericNext(long long number);
    bool incDimNumericNext(long long by = 1);
    long long labelAlphaNext() const;
    bool setLabelAlphaNext(long long letter);
    bool incLabelAlphaNext(long long by = 1);
    long long labelNumericNext() const;
    bool setLabelNumericNext(long long number);
    bool incLabelNumericNext(long long by = 1);

    // The host's grid as it was before the product's guides took it over.
    bool takeoverGrids() const;
    bool setTakeoverGrids(bool taken);
    bool originalGridVisible() const;
    bool setOriginalGridVisible(bool visible);
    bool originalGridSnaps() const;
    bool setOriginalGridSnaps(bool snaps);
    int originalGridStyle() const;
    bool setOriginalGridStyle(int style);
    double originalGridSpacing() const;
    bool setOriginalGridSpacing(double spacing);
    long long originalGridTicks() const;
    bool setOriginalGridTicks(long long ticks);

    /// The oldest command comes first.
    std::list<std::string> commandHistory() const;
    void setCommandHistory(const std::list<std::string>& commands);
    void clearCommandHistory() { setCommandHistory({}); }

    /// The view belongs to this object, and lasts until undo or redo brings another one.
    AxoView* axoView();
    /// Takes over rotation, tilt and name, and stores them; null changes nothing.
    void setAxoView(const AxoView* view);

    // The records of layers and their scales belong to this object, and last until the layers are read again.
    void reloadLayerData();
    /// The record of the layer, or of the nearest layer around it; null without one.
    LayerData* dataForLayer(const plugin::Layer* layer) const;
    LayerData* currentLayerData() const;
    /// Tells whether one scale holds for the whole document.
    bool docBasedScale() const;
    bool setDocBasedScale(bool one);

    // The dimension layer does not count here.
    /// Returns the top-level layers, from front to back.
    std::vector<LayerData*> drawingLayers();
    bool scaleInUse(const Scale* scale);
    void setScaleForAllLayers(const Scale* scale, bool store);
    /// Returns null when the document has no drawing layer.
    Scale* firstLayerScale();
    bool allLayersHaveSameScale();
    bool documentHasAnyArt();

    /// Returns the layer that markup is drawn on, or null when there is none yet. If it was deleted, it is made anew.
    plugin::Layer* dimLayer();
    /// Finds or creates the dimension layer, if the user wants one.
    void createDimLayer();

    // These load the maps of markup and measured art for one pass over them. Between passes the maps read as null but
    // are kept, so that a document in which nothing has changed is not searched again.
    void reloadMarkupSourceArtMaps() { linkedArt_.load(); }
    void cleanupMarkupSourceArtMaps() { linkedArt_.unload(); }
    const SourceArtMap* allSourceArt() { return linkedArt_.sourceArt(); }
    const MarkupArtMap* allMarkupArt() { return linkedArt_.markupArt(); }
    LinkedArt& linkedArt() { return linkedArt_; }

private:
    DocumentData(AIDocumentHandle document, Ref<plugin::IllustratorDictionary> dictionary);

    void readAxoView();
    std::unique_ptr<plugin::Layer> storedDimLayer() const;
    void spreadScale();
    void __convertDV3LayerScalesToDV7();
    void __convertDV3UnitsToDV7();
    void __convertDV7LayerScalesToDV8();
    /// Calls the function with the record of every layer but the dimension layer.
    template <class Function>
    void forEachDrawingLayer(const Function& function);

    static std::map<AIDocumentHandle, std::unique_ptr<DocumentData>> open_;
    static DocumentData* current_;

    const AIDocumentHandle document_;
    Ref<plugin::IllustratorDictionary> dictionary_;
    /// These are the top-level layers, from front to back.
    std::vector<std::unique_ptr<LayerData>> layers_;
    std::unique_ptr<plugin::Layer> dimLayer_;
    std::unique_ptr<AxoView> axoView_;
    std::string axoViewText_;
    LinkedArt linkedArt_{*this};
};

/// Returns the points on the page for one real-world point on the art's layer, or else on the current one, where new
/// art goes. Sizes are drawn at this scale; for what is measured see ClickScale.h.
double scaleOfLayer(const plugin::Art* art = nullptr);

}  // namespace kel::dv
