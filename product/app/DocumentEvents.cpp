#include "product/app/DocumentEvents.h"

#include "foundation/containers/Finally.h"
#include "foundation/text/Strings.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/host/HostWatch.h"
#include "framework/plugin/Alerts.h"
#include "framework/plugin/Annotate.h"
#include "product/app/DelayedSteps.h"
#include "product/app/DrawingAids.h"
#include "product/app/Plugin.h"
#include "product/events/Events.h"
#include "product/live/LiveUpdate.h"
#include "product/markup/DocumentData.h"
#include "product/settings/Languages.h"
#include "product/settings/Version.h"
#include "product/tools/base/Tool.h"
#include "product/units/Parsing.h"

#include <string_view>
#include <utility>

namespace kel::dv {

using plugin::CurrentDocument;
using plugin::currentDocument;
using plugin::Layer;

namespace {

/// Null without a document, and while the host closes.
DocumentData* currentData() {
    return Plugin::instance()->running() && currentDocument() ? DocumentData::instance() : nullptr;
}

/// Whether the user is typing, with the host's Type tool or into new markup.
bool isTyping() {
    if (currentDocument()->hasTextFocus()) return true;
    AIToolHandle tool = nullptr;
    const char* name = nullptr;
    if (plugin::host::tool()->selectedTool(&tool) != error::none || !tool) return false;
    return plugin::host::tool()->name(tool, &name) == error::none && name &&
           std::string_view(name) == "Adobe Type Tool";
}

void showNewerVersion(const std::string& version) {
    std::string text = productText("DocEditedLaterVersionOfDV8Key");
    text = utils::stringReplaceAll(text, "[[OTHER_VERSION_FULL]]", version);
    plugin::showMessageDialog(utils::stringReplaceAll(text, "[[PLUGIN_VERSION]]", productVersion));
}

void convertOldDocument(DocumentData& data) {
    const plugin::HostWatch watch;
    const bool old = data.hasDV3Data();
    // The stamp would take the place of a version that the host has failed to tell.
    if (watch.failed()) return;
    if (old) {
        plugin::showMessageDialog(productText("ConversionPreDV8DimsNotSupportedKey"));
        data.convertDV3DataToDV8();
    }
    data.setDV3To7VersionNumber(DocumentData::convertedVersionNumber);
}

/// What is changed while it lives is undone with the user's own last step.
class JoinsLastStep {
public:
    JoinsLastStep() { plugin::host::undo()->setKind(appendToLastStep); }

private:
    static constexpr int appendToLastStep = 2;
    const plugin::SuspendedContextScope suspended_;
    const plugin::ContextScope context_;
};

/// New art does not belong on the dimension layer.
void leaveDimLayer(CurrentDocument& document, DocumentData& data) {
    const Layer* dimensions = data.dimLayer();
    if (!dimensions || !dimensions->sameAs(document.currentLayer())) return;
    for (int i = 0; i < document.layerCount(); ++i) {
        const auto layer = document.layerAtIndex(i);
        if (layer && !layer->sameAs(dimensions)) return document.setCurrentLayer(layer.get());
    }
}

}  // namespace

DocumentEvents::DocumentEvents() {
    struct Row {
        const char *type, *name;
        void (DocumentEvents::*handler)();
    };
    constexpr Row notifiers[] = {
        {"AI Document Opened Notifier", "KELDVDocOpenedNotifier", &DocumentEvents::__docOpened},
        {"AI Document About To Close Notifier", "KELDVDocumentAboutToCloseNotifier", &DocumentEvents::__docClosed},
        {"AI Document Closed Notifier", "KELDVDocumentClosedNotifier", &DocumentEvents::__docGone},
        {"AI Document Changed Notifier", "KELDVDocumentChangedNotifier", &DocumentEvents::__docChanged},
        {"AI Current Layer Notifier", "KELDVCurrentLayerNotifier", &DocumentEvents::__currentLayerChanged},
        {"AI Layer Set Notifier", "KELDVLayerSetNotifier", &DocumentEvents::__layerSet},
        {"AI Layer Options Notifier", "KELDVLayerOptionsNotifier", &DocumentEvents::__layerOptionsChanged},
        {"AI Art Selection Changed Notifier", "KELDVArtSelectionChangedNotifier",
         &DocumentEvents::__artSelectionChanged},
        {"AI Isolation Mode Changed Notifier", "KELDVIsolationModeChangedNotifier",
         &DocumentEvents::__isolationModeChanged},
        {"AI Tool Suspended by Cmd Key Notifier", "KELDVToolSuspendedByCmdKeyNotifier",
         &DocumentEvents::__toolSuspended},
        {"AI Tool Resumed by Cmd Key Notifier", "KELDVToolResumedByCmdKeyNotifier", &DocumentEvents::__toolResumed},
        {"AI Tool Suspended by Spacebar Notifier", "KELDVToolSuspendedBySpacebarNotifier",
         &DocumentEvents::__toolSuspended},
        {"AI Tool Resumed by Spacebar Notifier", "KELDVToolResumedBySpacebarNotifier", &DocumentEvents::__toolResumed},
        {"AI Command Notifier: After Undo", "KELDVCommandAfterUndoNotifier", &DocumentEvents::__afterUndo},
        {"AI Command Notifier: After Redo", "KELDVCommandAfterRedoNotifier", &DocumentEvents::__afterRedo},
        {"AI Command Notifier: After Paste", "KELDVCommandAfterPasteNotifier", &DocumentEvents::__afterPaste},
        {"AI Command Notifier: After Paste in Front", "KELDVCommandAfterPasteInFrontNotifier",
         &DocumentEvents::__afterPaste},
        {"AI Command Notifier: After Paste in Back", "KELDVCommandAfterPasteInBackNotifier",
         &DocumentEvents::__afterPaste},
        {"AI Command Notifier: After Paste in Place", "KELDVCommandAfterPasteInPlaceNotifier",
         &DocumentEvents::__afterPaste},
        {"AI Command Notifier: After Paste in All Artboards", "KELDVCommandAfterPasteOnAllArtboardsNotifier",
         &DocumentEvents::__afterPaste},
        {"AI Command Notifier: After Alt/Option Drag Copy", "KELDVCommandAfterDragCopyNotifier",
         &DocumentEvents::__afterPaste},
    };
    for (const Row& row : notifiers)
        Plugin::instance()->dispatcher()->registerNotifier(
            std::make_unique<plugin::Notifier>(row.name, row.type, utils::callback(this, row.handler)));
}

// Documents

void DocumentEvents::__docOpened() {
    // The host may have used the handle before, for a document that it has closed or reads again.
    if (currentData()) DocumentData::deleteInstance();
    DocumentData* data = currentData();
    if (!data) return;
    data->linkedArt().opened();
    // The shapes of measured art and the pieces of markup are not stored, so they are noted before the first edit.
    { const LinkedArtScope loaded(data->linkedArt()); }
    convertOldDocument(*data);
    if (const std::string version = data->versionString(); versionAsNumber(version) > versionAsNumber(productVersion))
        showNewerVersion(version);
    data->setVersionString(productVersion);

    __checkIfDimLayerNeeded();
    leaveDimLayer(*currentDocument(), *data);
    events::panelsOutdated.announce();
}

void DocumentEvents::__docClosed() {
    if (!currentData()) return;
    DocumentData::deleteInstance();
    Plugin::instance()->delayedSteps()->forgetLayer();
}

/// Notifications of a change come only while a document is left.
void DocumentEvents::__docGone() { events::panelsOutdated.announce(); }

void DocumentEvents::__docChanged() {
    if (!currentData()) return;
    __checkIfDimLayerNeeded();
    events::documentChanged.announce();
    events::panelsOutdated.announce();
}

// Layers

void DocumentEvents::__layerSet() {
    DocumentData* data = currentData();
    if (!data) return;
    data->reloadLayerData();
    events::panelsOutdated.announce();
}

void DocumentEvents::__currentLayerChanged() {
    if (!currentData()) return;
    __layerSet();
    // The rulers measure in the scale of the layer.
    plugin::annotate::invalidateAll();
}

void DocumentEvents::__layerOptionsChanged() {
    DocumentData* data = currentData();
    if (!data) return;
    __layerSet();
    const LinkedArtScope loaded(data->linkedArt());
    liveUpdate::followLockedAndHidden();
}

void DocumentEvents::__checkIfDimLayerNeeded() {
    const Plugin& product = *Plugin::instance();
    DocumentData* data = currentData();
    const Tool* tool = product.currentDovTool();
    if (!data || !tool || !tool->needsDimLayer()) return;
    if (!product.envPrefs()->useOrCreateDimLayer() || data->dimLayer()) return;
    // Making it may make it current.
    product.delayedSteps()->keepCurrentLayer();
    product.delayedSteps()->restoreLayer();
    data->createDimLayer();
    data->reloadLayerData();
}

// The selection: art that markup measures may have changed

void DocumentEvents::__artSelectionChanged() {
    DocumentData* data = currentData();
    if (!data) return;
    LinkedArt& linked = data->linkedArt();
    const utils::Finally endTurn([&] { linked.endTurn(); });
    // Nothing is drawn into an isolated group, nor while the user types.
    const bool mayDraw = !currentDocument()->inIsolationMode() && !isTyping();
    linked.setWaiting(!mayDraw);
    if (mayDraw && causedByPlugin()) return events::panelsOutdated.announce();
    {
        const LinkedArtScope loaded(linked);
        const plugin::HostWatch watch;
        if (updateMarkup(*data, mayDraw)) setIgnoreNextArtChange(true);
        // If the host has failed to take art back to its layer, the next look needs to know where it came from.
        if (!watch.failed()) linked.rememberSelection();
    }
    events::selectionChanged.announce();
}

bool DocumentEvents::causedByPlugin() {
    return std::exchange(ignoreNextArtChange_, false) && std::time(nullptr) < ignoreNextArtChangeTime_ + 1;
}

void DocumentEvents::setIgnoreNextArtChange(bool ignore) {
    ignoreNextArtChange_ = ignore;
    ignoreNextArtChangeTime_ = std::time(nullptr);
}

bool DocumentEvents::updateMarkup(DocumentData& data, bool mayDraw) {
    const bool pasted = std::exchange(afterPaste_, false);
    if (data.linkedArt().isAsUndone()) return false;
    const JoinsLastStep joins;
    if (mayDraw) return liveUpdate::run(pasted);
    liveUpdate::secureChanges(pasted);
    return false;
}

void DocumentEvents::__afterUndo() { afterUndoOrRedo(false); }
void DocumentEvents::__afterRedo() { afterUndoOrRedo(true); }

void DocumentEvents::afterUndoOrRedo(bool redone) {
    DocumentData* data = currentData();
    if (!data) return;
    // The step may have changed scales, of which the host tells nothing.
    data->reloadLayerData();
    data->linkedArt().follow(redone ? RecordHistory::Step::redo : RecordHistory::Step::undo);
    events::panelsOutdated.announce();
}

// The tool, while a key makes the host use another

void DocumentEvents::__toolSuspended() {
    const Plugin& product = *Plugin::instance();
    if (!product.running() || !product.currentTool()) return;
    product.drawingAids()->showTracking(false);
    events::toolSuspended.announce();
}

void DocumentEvents::__toolResumed() {
    const Plugin& product = *Plugin::instance();
    if (!product.running() || !product.currentTool()) return;
    product.drawingAids()->showTracking(true);
    product.currentTool()->trackCursor();
}

}  // namespace kel::dv
