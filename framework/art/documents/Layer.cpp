/*
 * Carries out a layer's operations in the host. The object stores the layer's art group rather
 * than its handle and asks the host for the handle whenever one is needed. `valid_` guards these
 * calls, and once it is false it stays so.
 */
#include "framework/art/documents/Layer.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/documents/LayerIterator.h"
#include "framework/host/values/TextConversion.h"

namespace kel::plugin {

namespace {
AIArtHandle groupOf(AILayerHandle layer) {
    AIArtHandle group = nullptr;
    host::art()->firstArtOfLayer(layer, &group);
    return group;
}
}  // namespace

// `group_` is declared before `valid_` and so is ready when `valid_` reads it. A layer whose group
// cannot be found is invalid from the start.
Layer::Layer(const AILayerHandle& layer) : group_(groupOf(layer)), valid_(group_.artHandle()) {}

AILayerHandle Layer::layerHandle() const {
    AILayerHandle layer = nullptr;
    if (valid_) host::art()->layer(group_.artHandle(), &layer);
    return layer;
}

bool Layer::valid() { return valid_ = valid_ && group_.valid(); }

bool Layer::dispose() {
    if (!valid_) return false;
    // The handle must be fetched while `valid_` is still true, because `layerHandle` returns null
    // afterwards.
    const bool disposed = host::layer()->remove(layerHandle()) == error::none;
    valid_ = false;
    return disposed;
}

std::string Layer::name() const {
    ai::UnicodeString title;
    if (valid_) host::layer()->title(layerHandle(), &title);
    return uStringToStdString(title);
}

void Layer::setName(const std::string& name) {
    const ai::UnicodeString title = stdStringToUString(name);
    if (valid_) host::layer()->setTitle(layerHandle(), &title);
}

bool Layer::active() const {
    CurrentDocument* document = Illustrator::instance()->currentDocument();
    return document && sameAs(document->currentLayer());
}

bool Layer::editable() const { return flag<&AILayerSuite::editable>() && group_.editable(); }

void Layer::setEditable(bool editable) {
    if (!valid_) return;
    // `editable` needs both the layer and its group to be editable, so both are set here.
    // Unlocking just one would leave the layer reported as locked.
    setFlag<&AILayerSuite::setEditable>(editable);
    group_.setEditable(editable);
}

Color Layer::color() const {
    AIRGBColor color;
    if (valid_) host::layer()->colour(layerHandle(), &color);
    return color;
}

void Layer::setColor(const Color& color) {
    const AIRGBColor channels = color.toAIRGBColor();
    if (valid_) host::layer()->setColour(layerHandle(), &channels);
}

void Layer::deselectArt() const {
    if (!valid_) return;
    // Each sublayer calls this method in turn, so the whole tree below is deselected before the
    // layer itself.
    if (const auto child = firstChild())
        for (LayerIterator sublayer = child->begin(); !sublayer.atEnd(); ++sublayer) sublayer.layer()->deselectArt();
    host::layer()->deselectArt(layerHandle());
}

LayerIterator Layer::begin() const { return LayerIterator(this); }

}  // namespace kel::plugin
