/*
 * Shows the layers and the scales in two lists and gives the chosen scale to the document, either
 * one for all layers or one for each. mode() tells which of the two holds, and chosenLayers turns
 * that into the layers that a change applies to. Applying, calculating, editing and deleting end
 * in scaleChanged, which reads the lists again and updates the tracker. A new scale is only
 * offered in the list, whereas editing or deleting one first changes the layers that use it.
 */
#include "product/panels/scale/DovscalePanel.h"

#include "foundation/text/Strings.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/host/HostWatch.h"
#include "framework/plugin/Alerts.h"
#include "framework/plugin/Annotate.h"
#include "framework/ui/entries/ListView.h"
#include "framework/ui/widgets/Label.h"
#include "product/forms/Lists.h"
#include "product/markup/DocumentData.h"
#include "product/panels/Panels.h"
#include "product/panels/scale/CustomScaleDialog.h"
#include "product/panels/scale/Rescaling.h"
#include "product/panels/scale/ScaleCalculator.h"
#include "product/panels/tracker/DovtrackerPanel.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace kel::dv {

using plugin::ListView;
using plugin::makeOwned;

namespace {

using Mode = DovscaleSettings::ScaleType;

// The height for which the places below are laid out. The buttons get it as their starting point,
// and __resizeCallback works from the difference.
constexpr double panelHeight = 306;

constexpr Radio<Mode> modes[] = {
    {Mode::ofDocument, {"Dovscale_DocScaleRadioStrKey", {6, 8, 120}}},
    {Mode::ofLayers, {"Dovscale_LayerScaleRadioStrKey", {6, 44, 107}}},
};

namespace at {
constexpr Place documentScale{25, 24, 180};
constexpr Place calculator{"Dovscale_ScaleCalcBtnStrKey", {146, 44, 88}};
constexpr Place layersHeading{"Dovscale_LayersSectionStrKey", {2, 68, 236}};
constexpr Spot layers{4, 88, 230, 82};
constexpr Place scalesHeading{"Dovscale_CustomScaleSectionStrKey", {2, 176, 236}};
constexpr Spot scales{4, 196, 230, 82};
constexpr double buttons = 284;
}  // namespace at

std::unique_ptr<Scale> fullSize() { return Scale::FromEnum(Scale::BuiltinScaleType::fullSize, true); }

bool hasMarkup(DocumentData& data) {
    const LinkedArtScope loaded(data.linkedArt());
    // The scope above needs its name: a temporary would end at its own semicolon, before the
    // markup art is asked for.
    return !data.allMarkupArt()->empty();
}

enum class Resizing { no, yes, cancelled };

Resizing askAboutResizing(bool withMarkup) {
    const plugin::AlertAnswer answer = plugin::showQuestionDialog(
        productText(withMarkup ? "Dovscale_ResizeAfterScaleLongStrKey" : "Dovscale_ResizeAfterScaleShortStrKey"),
        productText("Dovscale_StrDoNotResizeKey"), productText("Dovscale_StrOKToResizeKey"),
        productText("CancelBtnTextKey"));
    if (answer == plugin::firstButton) return Resizing::no;
    // Any answer other than the first two buttons counts as a cancel, so nothing is changed by an
    // unexpected one.
    return answer == plugin::secondButton ? Resizing::yes : Resizing::cancelled;
}

/// The art that keeps its real size when the layers take the scale.
ArtToResize resizedArt(const std::vector<LayerData*>& layers, const Scale& scale) {
    ArtToResize art;
    for (const LayerData* layer : layers) art.add(*layer->layer(), ArtToResize::Reach::all);
    // Going from a scaler of 48 to one of 24 gives a factor of 24 / 48 = 0.5. The first layer
    // supplies the old scaler for all of them. It is read only if there are bounds, which also
    // means that the list of layers is not empty.
    if (art.bounds()) art.resize(scale.scaler() / layers.front()->scaler(), art.bounds()->midCenter());
    return art;
}

std::string deletionQuestion(const Scale& scale, bool inUse) {
    const std::string question = utils::stringReplaceAll(productText("Dovscale_DeleteConfirmationKey"),
                                                         "[[DV_SCALE_NAMEANDDESC]]", scale.nameAndDescription());
    if (!inUse) return question;
    return question + "\n\n" +
           utils::stringReplaceAll(productText("Dovscale_DeleteInstructionsKey"), "[[DV_DELETEBTNSTR]]",
                                   productText("Dovscale_DeleteBtnStrKey"));
}

/// False when the layers that have the scale could not take the other one.
bool replaceInLayers(const Scale& scale, const Scale& replacement) {
    DocumentData* data = DocumentData::instance();
    const std::vector<LayerData*> layers = data ? layersWithScale(*data, scale.hash()) : std::vector<LayerData*>();
    // With no document, or no layer that has the scale, there is nothing to change, and this
    // counts as success. The callers may then go on to change the list of scales.
    return layers.empty() || rescale(layers, replacement);
}

}  // namespace

DovscalePanel::DovscalePanel(plugin::MenuItem* item)
    : SettingsPanel(*userSettings().scale, item,
                    {.name = "Dovscale", .height = panelHeight, .iconID = 24000, .resizableHeight = true}),
      calculator_(makeOwned<ScaleCalculator>(*settings())),
      customScaleDialog_(makeOwned<CustomScaleDialog>()) {
    // The callback may run before the lists exist, which __resizeCallback checks for.
    setResizeCallback(utils::callback([this] { __resizeCallback(); }));
    events::scaleMeasured.subscribe(subscriptions_, [this](double length) { displayCustomScaleDialogForTool(length); });
}

DovscalePanel::~DovscalePanel() = default;

void DovscalePanel::__populate() {
    // The row reads mode() but has no setter, because a change of mode can fail.
    // __scaleTypeCallback carries it out, and the refresh that follows shows the mode that really
    // holds.
    mode_ =
        &form_.radios(modes, Bound<Mode>{[this] { return mode(); }, nullptr}).then([this] { __scaleTypeCallback(); });
    documentScale_ = &form_.label(at::documentScale).widget();
    form_.button(at::calculator, [this] { displayCalculatorDialog(); }).enabledIf([this] {
        return mode() == Mode::ofDocument;
    });
    form_.heading(at::layersHeading);
    layers_ = &form_.add(makeOwned<ListView>(at::layers.frame()))
                   .enabledIf([this] { return mode() == Mode::ofLayers; })
                   .widget();
    layers_->setValueChangedCallback(utils::callback([this] { __updateScaleListCallback(); }));
    scalesHeading_ = &form_.heading(at::scalesHeading).widget();
    // The other methods take scales_ as the sign that the lists exist. It is therefore set after
    // documentScale_, layers_ and scalesHeading_, which they use without a test of their own.
    scales_ = std::make_unique<ScaleList>(form_.add(makeOwned<ListView>(at::scales.frame())).widget());
    buttons_.addTo(form_, at::buttons, panelHeight,
                   {.apply = [this] { __applyScaleCallback(); },
                    .edit = [this] { __editScaleCallback(); },
                    .add = [this] { __addScaleCallback(); },
                    .remove = [this] { __deleteScaleCallback(); }});
    // The host may have given the panel the height that it had last time.
    __resizeCallback();
    updateLayersAndScalesLists();
}

/// The two lists share a change of the height; the lower one gets the odd pixel.
void DovscalePanel::__resizeCallback() {
    const double height = frame().size.height;
    if (!scales_ || height <= 0) return;
    // Growth counts from the panel height that buttons_ holds, not from the last frame. From 306
    // to 313 it is 7: trunc(3.5) gives the upper list 3, the lower one gets 4, and the buttons
    // move down by 7. When the panel shrinks by 7, the shares are -3 and -4.
    const double growth = std::round(height - buttons_.panelHeight()), upper = std::trunc(growth / 2);
    plugin::Widget& scales = scales_->widget();
    layers_->setHeight(layers_->frame().size.height + upper);
    scalesHeading_->offset(0, upper);
    scales.offset(0, upper);
    scales.setHeight(scales.frame().size.height + growth - upper);
    buttons_.moveDown(growth);
}

void DovscalePanel::updateFromSettings(const DovscaleSettings* other, const DovscaleSettingsMap* marked, bool copy,
                                       bool refresh) {
    if (!other) return;
    using Map = DovscaleSettingsMap;
    // Takes a pointer to one flag of the mask, so that the null test is written once for all
    // values.
    const auto has = [&](bool Map::*flag) { return !marked || marked->*flag; };
    if (copy) {
        DovscaleSettings& own = *settings();
        if (has(&Map::scaleType)) own.setScaleType(other->scaleType());
        if (has(&Map::calcEquationType)) own.setCalcEquationType(other->calcEquationType());
        if (has(&Map::calcActualWidth)) own.setCalcActualWidth(other->calcActualWidth());
        if (has(&Map::calcActualHeight)) own.setCalcActualHeight(other->calcActualHeight());
        if (has(&Map::calcActionType)) own.setCalcActionType(other->calcActionType());
        if (has(&Map::calcPresetScaleType)) own.setCalcPresetScaleType(other->calcPresetScaleType());
        if (has(&Map::calcResizeArtToBestFit)) own.setCalcResizeArtToBestFit(other->calcResizeArtToBestFit());
        if (has(&Map::resizeArtToBestFitValue)) own.setResizeArtToBestFitValue(other->resizeArtToBestFitValue());
    }
    // mode_ is null until the panel is populated; the values above are stored all the same. An
    // unmarked type is shown as no choice.
    if (refresh && mode_) mode_->show(has(&Map::scaleType) ? std::optional(other->scaleType()) : std::nullopt);
}

// The lists

Mode DovscalePanel::mode() const {
    const DocumentData* data = DocumentData::instance();
    // An open document has its own mode, and the setting counts only without one. Changing the
    // setting therefore does not switch the document that is open.
    const bool oneScale = data ? data->docBasedScale() : settings()->scaleType() == Mode::ofDocument;
    return oneScale ? Mode::ofDocument : Mode::ofLayers;
}

// Brings the whole panel in line with the document. The order matters: the form is refreshed for
// the mode, then the layers are listed and one is chosen, and only then can the scale of that
// layer be looked up.
void DovscalePanel::updateLayersAndScalesLists() {
    if (!scales_) return;
    DocumentData* data = DocumentData::instance();
    if (!data) return clearLayersAndScalesLists();
    form_.refresh();
    showLayers(*data);
    // In layer mode this reads the current entry of the list, so showLayers must have run.
    const std::vector<LayerData*> layers = chosenLayers();
    const Scale* scale = layers.empty() ? nullptr : layers.front()->scale();
    documentScale_->setText(scale && data->docBasedScale() ? scale->nameAndDescription() : "");

    // What the user has selected in the list stays until the layer has another scale.
    if (!scales_->update(scale ? layers_->currentID() + scale->serialize() : std::string())) return;
    // This is reached only if the layer or its scale differs from last time, as both are part of
    // the string given to update. Without a scale that string is empty and no entry is chosen.
    if (scale) scales_->choose(*scale);
    // The rulers measure in the scale.
    plugin::annotate::invalidateAll();
}

void DovscalePanel::showLayers(DocumentData& data) {
    // This is read before setEntries replaces the entries, as it is the second choice below.
    const std::string before = layers_->currentID();
    layers_->setEntries(layerScaleListData().value_or(plugin::Entries()));
    if (data.docBasedScale()) return layers_->deselectAll();
    // The dimension layer is not listed, so the choice stays while that one is current.
    const std::vector<LayerData*> listed = data.drawingLayers();
    // The position is used as an index into the list, so the entries must come in the order of
    // drawingLayers. If the current layer is not among three listed ones, the index is 3, one past
    // the last; then the former entry is tried, and after it the first.
    const auto current = std::ranges::find(listed, data.currentLayerData());
    if (!layers_->setCurrentIndex(static_cast<int>(current - listed.begin())) && !layers_->setCurrentID(before))
        layers_->setCurrentIndex(0);
}

void DovscalePanel::clearLayersAndScalesLists() {
    if (!scales_) return;
    layers_->clearEntries();
    scales_->widget().clearEntries();
    documentScale_->setText("");
}

// Gives all drawing layers in document mode and at most one in layer mode. The result is empty
// without a document or a chosen entry, so callers must test it before they use front(). The
// pointers should not be kept across a dialog.
std::vector<LayerData*> DovscalePanel::chosenLayers() const {
    DocumentData* data = DocumentData::instance();
    if (!data) return {};
    if (data->docBasedScale()) return data->drawingLayers();
    LayerData* layer = layerDataForEntryKey(layers_->currentID());
    return layer ? std::vector{layer} : std::vector<LayerData*>();
}

void DovscalePanel::__updateScaleListCallback() {
    // The chosen layer has to become the current one, or showLayers would jump back to the layer
    // that was current before. In document mode chosenLayers returns every drawing layer, and the
    // loop would make each of them current in turn.
    if (mode() == Mode::ofLayers)
        for (const LayerData* layer : chosenLayers()) plugin::currentDocument()->setCurrentLayer(layer->layer());
    updateLayersAndScalesLists();
}

// Giving scales to the document

void DovscalePanel::scaleChanged() {
    updateLayersAndScalesLists();
    // The tracker panel need not exist. If it does, its numbers depend on the scale and have to be
    // worked out again.
    if (panels().tracker) panels().tracker->updateGeometryFromSelection();
}

void DovscalePanel::__scaleTypeCallback() {
    const Mode chosen = *mode_->value();
    DocumentData* data = DocumentData::instance();
    if (!data) {
        // Without a document the choice goes into the settings, where mode() will look for it, and
        // the refresh then enables or disables the rows to match.
        settings()->setScaleType(chosen);
        return form_.refresh();
    }
    const bool oneScale = chosen == Mode::ofDocument;
    // Giving each layer its own scale needs no change, as the layers keep what they have. For one
    // common scale they must agree first: if they do not, all are set to full size. Should that
    // fail, the document keeps its mode, and scaleChanged sets the radio buttons back.
    if (!oneScale || data->allLayersHaveSameScale() || rescale(data->drawingLayers(), *fullSize()))
        data->setDocBasedScale(oneScale);
    scaleChanged();
}

void DovscalePanel::__applyScaleCallback() {
    const std::unique_ptr<Scale> scale = scales_->chosen();
    // The watch is made before the layers are read and is asked twice: before the question is put
    // to the user, and again before the layers are changed.
    const plugin::HostWatch watch;
    std::vector<LayerData*> layers = chosenLayers();
    if (!scale || layers.empty()) return;

    // The question is needed only if there is art and the factor changes. Two scales may be
    // written differently and yet agree, as 1 inch to 1 foot and 1:12 do; then the scale is
    // exchanged without asking. The first layer stands for all.
    const bool changesArt = !Scale::sameFactor(layers.front()->scaler(), scale->scaler()) &&
                            std::ranges::any_of(layers, &LayerData::layerHasAnyArt);
    if (watch.failed()) return;
    const Resizing resizing = changesArt ? askAboutResizing(hasMarkup(*DocumentData::known())) : Resizing::no;
    if (resizing == Resizing::cancelled) return;

    // The layers may have been read again while the question was open.
    layers = chosenLayers();
    const ArtToResize art = resizing == Resizing::yes ? resizedArt(layers, *scale) : ArtToResize();
    // Without resizing, art is empty and the layers only take the scale. The lists are read again
    // even if the host has failed, so they show what the document now holds.
    if (!watch.failed()) rescale(layers, *scale, art);
    scaleChanged();
}

void DovscalePanel::displayCalculatorDialog() {
    if (calculator_->calculate()) scaleChanged();
}

// The user's own scales

void DovscalePanel::__addScaleCallback() {
    if (plugin::currentDocument()) displayCustomScaleDialog();
}

void DovscalePanel::displayCustomScaleDialog() {
    if (const auto scale = customScaleDialog_->askForNew()) offer(*scale);
}

void DovscalePanel::displayCustomScaleDialogForTool(double length) {
    if (const auto scale = customScaleDialog_->askForMeasured(length)) offer(*scale);
}

/// The document keeps its scale until the user applies the new one.
void DovscalePanel::offer(const Scale& scale) {
    // The order is fixed: the scale has to be stored before the lists are read, and listed before
    // it can be chosen.
    addCustomScale(scale);
    updateLayersAndScalesLists();
    // A measured length can arrive before the panel is populated. The scale is stored even then,
    // and only the selection is left out.
    if (scales_) scales_->choose(scale);
}

void DovscalePanel::__editScaleCallback() {
    const std::unique_ptr<Scale> former = scales_->chosen();
    if (!former) return;
    if (scales_->builtinIsChosen())
        return void(plugin::showMessageDialog(productText("Dovscale_NoEditingBuiltInsKey")));
    const std::unique_ptr<Scale> changed = customScaleDialog_->askForChanged(*former);
    // The layers come first. If they cannot take the changed scale, the list keeps the former one,
    // and no layer is left with a scale that the list has lost.
    if (!changed || !replaceInLayers(*former, *changed)) return;
    // The entry is found by the former hash, since the changed scale has a hash of its own.
    replaceCustomScale(former->hash(), changed.get());
    scaleChanged();
    // Reading the lists again may have selected the scale of the current layer, which need not be
    // the one that was edited.
    scales_->choose(*changed);
}

void DovscalePanel::__deleteScaleCallback() {
    const std::unique_ptr<Scale> scale = scales_->chosen();
    DocumentData* data = DocumentData::instance();
    if (!scale || !data) return;
    if (scales_->builtinIsChosen())
        return void(plugin::showMessageDialog(productText("Dovscale_NoDeletingBuiltInsKey")));
    if (!confirmDeletion("Dovscale", deletionQuestion(*scale, data->scaleInUse(scale.get())))) return;
    // Layers that still use the scale go to full size before it leaves the list. If they cannot,
    // the scale is not deleted.
    if (!replaceInLayers(*scale, *fullSize())) return;
    // A null replacement removes the entry.
    replaceCustomScale(scale->hash(), nullptr);
    scaleChanged();
}

}  // namespace kel::dv
