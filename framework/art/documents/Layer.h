#pragma once

#include "framework/art/Art.h"
#include "framework/host/suites/HostSuites.h"
#include "framework/host/values/Color.h"

#include <memory>
#include <string>

namespace kel::plugin {

class LayerIterator;

/// A layer of the current document, known by the group that holds its art. Once the layer is gone, calls do nothing and
/// return 0, false, empty or null.
class Layer {
public:
    explicit Layer(const AILayerHandle&);

    std::unique_ptr<Layer> clone() const { return std::make_unique<Layer>(*this); }
    AILayerHandle layerHandle() const;
    /// Asks the host whether the layer still exists.
    bool valid();
    bool sameAs(const Layer* other) const { return valid_ && other && layerHandle() == other->layerHandle(); }
    /// Deletes the layer with its art. This object is invalid afterwards, also when the host refused.
    bool dispose();

    /// The wrapper belongs to this object. It is null when the layer is invalid.
    Art* group() { return valid_ ? &group_ : nullptr; }
    const Art* group() const { return valid_ ? &group_ : nullptr; }

    std::string name() const;
    void setName(const std::string&);
    /// Tells whether it is the current layer.
    bool active() const;

    bool editable() const;
    void setEditable(bool);
    bool locked() const { return valid_ && !editable(); }
    void setLocked(bool locked) { setEditable(!locked); }
    bool visible() const { return flag<&AILayerSuite::visible>(); }
    void setVisible(bool visible) { setFlag<&AILayerSuite::setVisible>(visible); }
    void show() { setVisible(true); }
    void hide() { setVisible(false); }
    bool preview() const { return flag<&AILayerSuite::preview>(); }
    void setPreview(bool preview) { setFlag<&AILayerSuite::setPreview>(preview); }
    bool printed() const { return flag<&AILayerSuite::printed>(); }
    void setPrinted(bool printed) { setFlag<&AILayerSuite::setPrinted>(printed); }
    bool dimsPlacedImages() const { return flag<&AILayerSuite::dimsPlaced>(); }
    void setDimsPlacedImages(bool dims) { setFlag<&AILayerSuite::setDimsPlaced>(dims); }
    Color color() const;
    void setColor(const Color&);

    bool hasArt() const { return flag<&AILayerSuite::hasArt>(); }
    bool hasSelectedArt() const { return flag<&AILayerSuite::hasSelectedArt>(); }
    /// Deselects the art of the sublayers too.
    void deselectArt() const;

    // Returns null when there is none.
    std::unique_ptr<Layer> parent() const { return relative<&AILayerSuite::parent>(); }
    std::unique_ptr<Layer> firstChild() const { return relative<&AILayerSuite::firstChild>(); }
    /// The sibling is the next layer towards the back.
    std::unique_ptr<Layer> sibling() const { return relative<&AILayerSuite::nextSibling>(); }
    std::unique_ptr<Layer> priorSibling() const { return relative<&AILayerSuite::previousSibling>(); }
    std::unique_ptr<Layer> nextPreorderLayer() const { return relative<&AILayerSuite::nextInPreorder>(); }
    /// Iterates over this layer and the siblings behind it.
    LayerIterator begin() const;

private:
    template <auto operation>
    bool flag() const {
        AIBoolean value = false;
        if (valid_) (host::layer()->*operation)(layerHandle(), &value);
        return value;
    }
    template <auto operation>
    void setFlag(bool value) {
        if (valid_) (host::layer()->*operation)(layerHandle(), value);
    }
    template <auto operation>
    std::unique_ptr<Layer> relative() const {
        AILayerHandle layer = nullptr;
        if (valid_) (host::layer()->*operation)(layerHandle(), &layer);
        return layer ? std::make_unique<Layer>(layer) : nullptr;
    }

    Art group_;
    bool valid_;
};

}  // namespace kel::plugin
