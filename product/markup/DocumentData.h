#pragma once

#include "framework/art/documents/Layer.h"
#include "framework/persistence/IllustratorDictionary.h"
#include "product/markup/LayerData.h"
#include "product/markup/LinkedArt.h"

#include <list>
#include <memory>
#include <string>
#include <vector>

namespace kel::dv {

using utils::Ref;

class AxoView;

/// What the product keeps with the current document: counters, scales, the dimension layer, the axonometric view, and
/// the links between markup and the art that it measures.
class DocumentData {
public:
    /// Made when another document is current; null without one. Ask anew for every message.
    static DocumentData* instance();
    /// What there is of it, without asking the host: for questions in the middle of a pass.
    static DocumentData* known() { return instance_.get(); }
    /// For a document that closes or has just opened: the next call of `instance` starts afresh.
    static void deleteInstance() { instance_.reset(); }
    ~DocumentData();

    /// The version of the plug-in that last opened the document.
    std::string versionString() const;
    bool setVersionString(const std::string& version);

    // Documents of the versions 3 to 7 tell theirs as 300 to 700.
    /// Stamped on every document that has been opened, so that none is converted twice.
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
    // The next number, for the caller alone.
    long long takeMarkupArtID();
    long long takeSourceArtID();
    /// For art that has brought its numbers from another document: the next ones are larger than these.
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

    /// Belongs to this object, until undo or redo brings another one.
    AxoView* axoView();
    /// Takes over rotation, tilt and name, and stores them; null changes nothing.
    void setAxoView(const AxoView* view);

    // Layers and their scales. What is handed out belongs to this object, until the layers are read again.
    void reloadLayerData();
    /// The record of the layer, or of the nearest layer around it; null without one.
    LayerData* dataForLayer(const plugin::Layer* layer) const;
    LayerData* currentLayerData() const;
    /// One scale for the whole document.
    bool docBasedScale() const;
    bool setDocBasedScale(bool one);

    // The dimension layer does not count here.
    /// Top level, from the front.
    std::vector<LayerData*> drawingLayers();
    bool scaleInUse(const Scale* scale);
    void setScaleForAllLayers(const Scale* scale, bool store);
    /// Null when the document has no drawing layer.
    Scale* firstLayerScale();
    bool allLayersHaveSameScale();
    bool documentHasAnyArt();

    /// The layer that markup is drawn on. Made anew when it was deleted; null when there is none yet.
    plugin::Layer* dimLayer();
    /// Finds or makes it, if the user wants one.
    void createDimLayer();

    // Markup and measured art by identifier, for one pass over them. Between the passes they are null, but kept: a
    // document in which nothing has changed is not searched again.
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

    static std::unique_ptr<DocumentData> instance_;

    const AIDocumentHandle document_;
    Ref<plugin::IllustratorDictionary> dictionary_;
    /// Top level, from the front.
    std::vector<std::unique_ptr<LayerData>> layers_;
    std::unique_ptr<plugin::Layer> dimLayer_;
    std::unique_ptr<AxoView> axoView_;
    std::string axoViewText_;
    LinkedArt linkedArt_{*this};
};

/// Points on the page for one point in reality: of the layer that the art lies on, or else of the current layer.
double drawingScale(const plugin::Art* art);

}  // namespace kel::dv
