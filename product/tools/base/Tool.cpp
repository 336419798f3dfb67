/*
 * Carries a mouse gesture from its clicks to art in the document. The mouse handlers let
 * `BaseTool` judge each message first and return its nonzero codes through `refused`. `gesture`
 * packs the stored clicks, the cursor and the keys into a `DrawRequest`, which `drawPreview` and
 * `drawFinal` both hand to `perform`; that runs the tool's `draw` and commits the edit or takes it
 * back. Kept hits, preview handles and the warning carry over from one drag step to the next, and
 * `resetCursorLocs` clears the hits and the warning when a gesture ends.
 */
#include "product/tools/base/Tool.h"

#include "foundation/containers/Finally.h"
#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/persistence/Preferences.h"
#include "framework/plugin/Alerts.h"
#include "framework/plugin/Annotate.h"
#include "product/events/Events.h"
#include "product/forms/FormDialog.h"
#include "product/forms/PluginDialogs.h"
#include "product/markup/DocumentData.h"
#include "product/settings/Languages.h"
#include "product/settings/UserSettings.h"

#include <utility>

namespace kel::dv {

using plugin::CurrentDocument;
using plugin::currentDocument;
using plugin::VirtualKey;

Tool::Tool(const ToolPlace& place, const ToolTraits& traits)
    // The host's palette takes the tip for the tool's name, so our two texts change places.
    : BaseTool(place.group, place.toolset, hostText(place.name + "TipKey"), hostText(place.name + "TitleKey"),
               place.lightIcon, place.overIcon, place.darkIcon),
      section_(plugin::BasePlugin::instance()->preferences()->getOrCreateDictPref("Tools", nullptr)),
      name_(place.name),
      traits_(traits),
      use_(place.use) {}

Tool::~Tool() = default;

// `typeid` compares the object's actual class, so an object of a derived class is not found.
// `Single::instance` relies on this match for its cast.
Tool* Tool::ofClass(const std::type_info& type) {
    return static_cast<Tool*>(find([&](const BaseTool& tool) { return typeid(tool) == type; }));
}

// Dialogs

bool Tool::askForInput() {
    // The dialog is built once, at its first use, and kept for later runs, so `addInputRows` is
    // called once per tool object.
    if (!inputDialog_) {
        inputDialog_ = plugin::makeOwned<FormDialog>(productText(name_ + "TitleKey"), traits_.inputDialog,
                                                     Form::Stores::fieldsAtOnce);
        addInputRows(*inputDialog_);
    }
    const bool confirmed = inputDialog_->run();
    if (!confirmed) resetCursorLocs();
    return confirmed;
}

void Tool::editTool() {
    // A width of 0, the default in the traits, means that the tool has no options dialog.
    if (traits_.optionsDialog.width == 0) return;
    if (!optionsDialog_) {
        const std::string title = productText(name_ + "TitleKey") + " " + productText("PreferencesStrKey");
        optionsDialog_ = plugin::makeOwned<FormDialog>(title, traits_.optionsDialog, Form::Stores::fieldsAtOnce);
        addOptionRows(*optionsDialog_);
    }
    optionsDialog_->run();
}

// Keys

void Tool::selected() {
    using Arrows = ToolTraits::Arrows;
    // `Arrows::all` passes the test for both pairs, so all four keys are added; with `upAndDown`
    // the second call returns at once.
    const auto listen = [this](Arrows pair, std::initializer_list<VirtualKey> keys) {
        if (traits_.arrows != pair && traits_.arrows != Arrows::all) return;
        for (const VirtualKey key : keys) arrows_.add(key, utils::callback([this, key] { arrowPressed(key); }));
    };
    listen(Arrows::upAndDown, {VirtualKey::up, VirtualKey::down});
    listen(Arrows::leftAndRight, {VirtualKey::left, VirtualKey::right});
}

void Tool::deselected() { arrows_.clear(); }

// The left and right arrows do nothing here; a tool that listens to them has to override this.
void Tool::arrowPressed(VirtualKey key) {
    if (key == VirtualKey::up) increaseDiameter();
    if (key == VirtualKey::down) decreaseDiameter();
}

// The mouse

int Tool::mouseDown() {
    keptHits_.reset();
    // This forgets the handles without discarding their art, unlike `dropPreview`.
    preview_.clear();
    if (const int code = BaseTool::mouseDown()) return refused(code);
    if (!traits_.allowsCoincidentClicks && gesture().clicksCoincide()) {
        plugin::showMessageDialog(productText("ClicksNotAtopEachOtherKey"));
        resetCursorLocs();
        return clicksCoincide;
    }
    deselectArt();
    // The alert is asked for only on a foreign dimension layer. If it returns true the press is
    // refused, otherwise the gesture goes on.
    if (onForeignDimLayer() && PluginDialogs::showDrawOnDimLayerAlert()) {
        resetCursorLocs();
        return notOnDimLayer;
    }
    return handled;
}

int Tool::mouseDrag() {
    // The last step's art goes before `BaseTool` judges the message, so it does not stay behind
    // when the drag is refused.
    dropPreview();
    if (const int code = BaseTool::mouseDrag()) return refused(code);
    deselectArt();
    if (mouseDownLocs().empty()) resetCursorLocs();
    return handled;
}

int Tool::mouseUp() {
    dropPreview();
    if (const int code = BaseTool::mouseUp()) return refused(code);
    deselectArt();
    if (mouseDownLocs().empty()) resetCursorLocs();
    return handled;
}

int Tool::trackCursor() {
    const int code = BaseTool::trackCursor();
    return code ? refused(code) : handled;
}

int Tool::refused(int code) const {
    showNoCanDoCursor();
    return code;
}

void Tool::deselectArt() const {
    if (!traits_.deselects) return;
    if (const CurrentDocument* document = currentDocument()) document->deselectAllArt();
}

// Without a document, a current layer or document data the answer is false, and the press is let
// through. `drawFinal` withdraws the user's permission, so it covers one drawing.
bool Tool::onForeignDimLayer() const {
    if (needsDimLayer() || userPrefs().allowOneDimLayerDraw()) return false;
    CurrentDocument* document = currentDocument();
    const plugin::Layer* current = document ? document->currentLayer() : nullptr;
    DocumentData* data = DocumentData::instance();
    return current && data && current->sameAs(data->dimLayer());
}

void Tool::resetCursorLocs() {
    cursors_->show(ToolCursors::Phase::idle, ToolCursors::Over::nothing);
    keptHits_.reset();
    warning_.clear();
    BaseTool::resetCursorLocs();
}

void Tool::showCursor(ToolCursors::Phase phase) const {
    // The hit test uses the tool's own aim, so the cursor shows what a click would find. Hits
    // other than segments and anchors, such as fills, count as nothing.
    const HitData hit = DrawRequest{.aim = traits_.aim}.hitAt(cursorLoc(), HitData::allButGuides);
    const auto over = hit.hitType() == HitData::SegmentHit  ? ToolCursors::Over::path
                      : hit.hitType() == HitData::AnchorHit ? ToolCursors::Over::anchor
                                                            : ToolCursors::Over::nothing;
    cursors_->show(phase, over);
}

// Drawing

DrawRequest Tool::gesture() const {
    DrawRequest request{.cursor = cursorLoc(),
                        .dragged = wasDragged(),
                        .keys = {shiftKeyDown(), optionKeyDown(), controlKeyDown(), commandKeyDown()},
                        .aim = traits_.aim,
                        .keptHits = keptHits_};
    // While the button is down the last press has no release yet, so the cursor stands in for it.
    // With two presses and one release, the second click runs from its press to `cursorLoc()`.
    for (std::size_t i = 0; i < mouseDownLocs().size(); ++i)
        request.clicks.emplace_back(mouseDownLocs()[i], i < mouseUpLocs().size() ? mouseUpLocs()[i] : cursorLoc());
    return request;
}

void Tool::drawPreview(DrawRequest request) {
    request.preview = true;
    DocumentEdit edit({.preview = true});
    const Outcome outcome = perform(request, edit);
    // This returns before anything is stored, because the reset has just cleared the hits and the
    // warning.
    if (outcome.endsGesture()) return resetCursorLocs();
    // The hits go back into the tool, so the next step's `gesture` passes them on.
    keptHits_ = request.keptHits;
    warning_ = outcome.text;
    if (outcome) preview_ = edit.addedArt();
    announceReadout(request, edit, outcome);
}

bool Tool::drawFinal(const DrawRequest& request) {
    // Whatever fails in the drawing, the next gesture starts afresh.
    const utils::Finally end([this] { resetCursorLocs(); });
    userPrefs().setAllowOneDimLayerDraw(false);
    DocumentEdit edit({.selects = request.selects});
    edit.nameNewArt(title());
    return static_cast<bool>(perform(request, edit));
}

// Previews and final art both pass through here, so the alerts below can appear during a drag too.
// Without document data `draw` is not called, and a failed commit counts as nothing drawn, without
// an alert.
Outcome Tool::perform(const DrawRequest& request, DocumentEdit& edit) {
    if (!DocumentData::instance()) return nothingDrawn();
    Outcome outcome = draw(request, edit);
    if (outcome) return edit.commit() ? outcome : nothingDrawn();
    // If the host has failed, the tool may have refused for a wrong reason, so show no alert.
    if (edit.hostFailed()) outcome = nothingDrawn();
    // The edit is taken back before a dialog opens, so unfinished art does not stand behind it. A
    // refusal with an empty text stays silent.
    edit.takeBack();
    if (outcome.result == Outcome::missedArtwork) PluginDialogs::showClickArtworkAlert();
    if (outcome.result == Outcome::refused && !outcome.text.empty()) plugin::showMessageDialog(outcome.text);
    return outcome;
}

/// The preview is gone already, unless the host has failed to take it back.
void Tool::dropPreview() {
    // The exchange empties `preview_` before the loop, so no handle is discarded twice.
    for (const AIArtHandle& art : std::exchange(preview_, {})) LinkedArt::discard(art);
}

// Read-outs

void Tool::announceReadout(const DrawRequest& request, const DocumentEdit& edit, const Outcome& outcome) {
    utils::Vector<Art*> art;
    if (outcome)
        for (Art* one : edit.artInReadout()) art.push_back(one);
    Readout readout{traits_.readout, request.clicks.front().down, request.cursor, &art};
    // The tool amends the read-out before the options are tested, so it can switch on one that its
    // traits leave out, or suppress one.
    if (outcome.amendReadout) outcome.amendReadout(readout);
    if (readout.options != Readout::nothing) events::readout.announce(readout);
}

void Tool::announceCursor() const {
    const ArtboardPoint from = mouseDownLocs().empty() ? ArtboardPoint() : mouseDownLocs().front();
    events::readout.announce({Readout::pointX | Readout::pointY | Readout::keepOthers, from, cursorLoc()});
}

void Tool::annotateDrag() {
    if (!warning_.empty()) annotateAtCursor(warning_);
}

void Tool::annotateAtCursor(const std::string& text, double dx, double dy) const {
    CurrentDocument* document = currentDocument();
    const plugin::DocumentView* view = document ? document->currentView() : nullptr;
    if (!view) return;
    // The offset is added after the conversion to view coordinates, so the text keeps its distance
    // from the cursor at any zoom.
    const plugin::Point cursor = view->artworkPointToViewPoint(cursorLoc());
    plugin::annotate::setFontType(plugin::annotate::smallFont);
    plugin::annotate::setColor(plugin::Color::red());
    plugin::annotate::text(text, cursor.offset(dx, dy));
}

}  // namespace kel::dv
