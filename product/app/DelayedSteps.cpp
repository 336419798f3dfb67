#include "product/app/DelayedSteps.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/plugin/SystemServices.h"
#include "framework/text/TextArt.h"
#include "framework/text/TextRange.h"
#include "framework/text/TextStorySet.h"
#include "product/app/Plugin.h"
#include "product/events/Events.h"
#include "product/markup/DocumentData.h"
#include "product/markup/MarkupArt.h"
#include "product/settings/CurrentStyles.h"

namespace kel::dv {

using plugin::addTimer;
using plugin::Art;
using plugin::currentDocument;

namespace {

/// Whether the markup shows a text that the user is to type now.
bool wantsText(const MarkupArt& markup) {
    const MarkupData& data = *markup.markupData();
    if (data.isLabelType())
        return data.labelStyle()->format() == LabelStyle::Format::custom && currentLabelStyle().selectCustomText();
    return data.isDimensionType() && data.dimensionStyle()->format() == DimensionStyle::Format::custom &&
           currentDimensionStyle().selectCustomText();
}

/// Its lowest text; in a group inside, the topmost. Null without one.
std::unique_ptr<Art> textOf(const Art& markup) {
    for (std::unique_ptr<Art> child = markup.lastChild(); child; child = child->priorSibling()) {
        if (child->artType() == kTextFrameArt) return child;
        if (std::unique_ptr<Art> inner = MarkupArt(child.get()).firstTextChild()) return inner;
    }
    return nullptr;
}

void edit(Art& art) {
    const auto range = art.text()->textRange();
    const auto story = range ? range->story() : nullptr;
    const auto stories = story ? story->stories() : nullptr;
    if (!stories) return;
    stories->setFocusedStory(story.get());
    range->select(false);
}

}  // namespace

DelayedSteps::DelayedSteps() {
    addTimer("KELDVPrefsSaveTimer", 30, true, utils::callback(this, &DelayedSteps::__savePrefsAtInterval));
    textTimer_ =
        addTimer("KELDVFocusTextTimer", 0.02, false, utils::callback(this, &DelayedSteps::__focusCurrentTextOnDelay));
    layerTimer_ = addTimer("KELDVReselectLayerTimer", 0.04, false,
                           utils::callback(this, &DelayedSteps::__selectCurrentLayerOnDelay));
    events::redrawBegins.subscribe(subscriptions_, [this] { keepCurrentLayer(); });
    events::redrawEnded.subscribe(subscriptions_, [this](bool changed) { changed ? restoreLayer() : forgetLayer(); });
}

void DelayedSteps::__savePrefsAtInterval() {
    // The save with which the host began to close is the last one.
    if (Plugin::instance()->running()) Plugin::instance()->savePrefs();
}

void DelayedSteps::keepCurrentLayer() {
    plugin::CurrentDocument* document = currentDocument();
    const plugin::Layer* current = document ? document->currentLayer() : nullptr;
    if (!current) return;
    layer_ = current->clone();
    documentOfLayer_ = document->docHandle();
}

void DelayedSteps::__selectCurrentLayerOnDelay() {
    plugin::CurrentDocument* document = currentDocument();
    if (!layerTimer_->active() || !document) return;
    layerTimer_->deactivate();
    // This follows every gesture, also one whose previews have left nothing for the host to tell of.
    if (DocumentData* data = DocumentData::known()) data->linkedArt().endTurn();
    const std::unique_ptr<plugin::Layer> layer = std::move(layer_);
    // Meanwhile the layer may be gone, or another document in front.
    if (layer && document->docHandle() == documentOfLayer_ && layer->valid()) document->setCurrentLayer(layer.get());
}

void DelayedSteps::__focusCurrentTextOnDelay() {
    const plugin::CurrentDocument* document = currentDocument();
    if (!textTimer_->active() || !document) return;
    textTimer_->deactivate();

    if (!Plugin::instance()->running()) return;
    if (!currentDimensionStyle().selectCustomText() && !currentLabelStyle().selectCustomText()) return;
    const AIMatchingArtSpec selectedGroups{kGroupArt, kArtSelected, kArtSelected};
    for (const auto& group : document->matchingArt(&selectedGroups, 1)) {
        if (group->isLayerGroup() || !MarkupArt::mightBeMarkupArt(group.get())) continue;
        if (!wantsText(MarkupArt(group.get()))) continue;
        const std::unique_ptr<Art> text = textOf(*group);
        if (text) return edit(*text);
    }
}

}  // namespace kel::dv
