/*
 * Turns cube gestures, typed angles and list choices into a new view for the current document, and
 * keeps the user's own views in the settings. Such a change goes through setDocumentView, which
 * writes to the document and then reads it back into the cube, the angle fields and the list, so
 * that these agree. Views are matched by hash, because the list, the settings and the document are
 * compared through separate objects. The widgets exist only after __populate, while events and
 * outside calls may come earlier, hence the null checks on cube_ and views_.
 */
#include "product/panels/axonometric/DovaxonometricPanel.h"

#include "foundation/text/Strings.h"
#include "framework/plugin/Alerts.h"
#include "framework/ui/entries/EntryDataObj.h"
#include "framework/ui/entries/ListView.h"
#include "product/axonometric/FacePlane.h"
#include "product/events/FaceHighlight.h"
#include "product/forms/Lists.h"
#include "product/markup/DocumentData.h"
#include "product/panels/Panels.h"
#include "product/panels/axonometric/CustomViewDialog.h"
#include "product/panels/axonometric/SelectionOnFaces.h"

#include <algorithm>
#include <iterator>
#include <optional>
#include <utility>

namespace kel::dv {

using plugin::ModifierKey;

namespace {

using Settings = DovaxonometricSettings;

constexpr double panelHeight = 283;

namespace at {
constexpr plugin::Point cube{6, 4};
constexpr Place flatten{"Dovaxo_FlattenBtnStrKey", {80, 8, 70}};
constexpr Place foreshorten{"Dovaxo_ForeshortenCheckboxStrKey", {158, 8, 100}};
constexpr ViewAngles::Layout angles{.slopesLeft = 4,
                                    .fieldsLeft = 120,
                                    .top = 79,
                                    .boxWidth = 110,
                                    .slopesInset = 8,
                                    .valueWidth = 48,
                                    .linksPictures = true};
constexpr Place viewsHeading{"DovAxo_ViewsStrKey", {2, 155, 236}};
constexpr Spot views{4, 173, 230, 82};
constexpr double buttons = 261;
}  // namespace at

/// Null without a document.
const AxoView* documentView() {
    DocumentData* data = DocumentData::instance();
    return data ? data->axoView() : nullptr;
}

// Compares hashes and not addresses, so a copy taken from the list counts as the document's view.
// Without a document no view is in use.
bool inUse(const AxoView& view) {
    const AxoView* current = documentView();
    return current && current->hash() == view.hash();
}

/// The built-in views come first in the list.
bool isBuiltin(int index) { return index >= 0 && index < std::ssize(AxoView::builtinViews(false)); }

// Returns an iterator, not the view, so that replaceCustomView can erase what was found. It is
// end() when no view has the hash.
auto findView(auto& views, const std::string& hash) {
    return std::ranges::find_if(views, [&](const auto& view) { return view->hash() == hash; });
}

// The hash serves as the entry's ID, which is what setCurrentID, hasEntry and removeEntry are
// given elsewhere in the panel. The entry gets its own copy of the view.
std::unique_ptr<plugin::BaseEntryData> entryFor(const AxoView& view) {
    return std::make_unique<plugin::EntryDataObj<AxoView>>(view.hash(), view.nameAndDescription(),
                                                           std::make_unique<AxoView>(view));
}

// A second paragraph is added when the document shows the view. It names the default view, because
// __deleteViewCallback then gives that one to the document.
std::string deletionQuestion(const AxoView& view) {
    const auto naming = [](const std::string& text, const AxoView& named) {
        return utils::stringReplaceAll(text, "[[DV_AXOVIEW_NAMEANDDESC]]", named.nameAndDescription());
    };
    const std::string question = naming(productText("Dovaxo_DeleteConfirmationKey"), view);
    if (!inUse(view)) return question;
    const std::string instructions = utils::stringReplaceAll(
        productText("Dovaxo_DeleteInstructionsKey"), "[[DV_DELETEBTNSTR]]", productText("Dovaxo_DeleteBtnStrKey"));
    return question + "\n\n" + naming(instructions, defaultView());
}

// The order of the tests settles combinations: Control with Option gives the right face, and
// Option with some further key still gives the top one. The left face needs no keys at all, so any
// other key alone gives none.
AxoFace faceForKeys(ModifierKey keys) {
    if (holds(keys, ModifierKey::control)) return AxoFace::right;
    if (holds(keys, ModifierKey::option)) return AxoFace::top;
    return keys == plugin::noModifierKeys ? AxoFace::left : AxoFace::none;
}

}  // namespace

DovaxonometricPanel::DovaxonometricPanel(plugin::MenuItem* item)
    : SettingsPanel(*userSettings().axonometric, item,
                    {.name = "Dovaxonometric", .height = panelHeight, .iconID = 20000, .resizableHeight = true}),
      dialog_(plugin::makeOwned<CustomViewDialog>([this](const AxoView& view) { return exists(view); })) {
    setResizeCallback(utils::callback([this] { __resizeCallback(); }));
    events::axonometricPanelWanted.subscribe(subscriptions_, [this] { show(); });
    events::faceHighlighted.subscribe(subscriptions_, [this](AxoFace face) {
        if (cube_) cube_->highlight(face);
    });
}

// The form belongs to the base class and would outlive cube_, while the cube's widget holds
// callbacks into it. Clearing the form first makes sure that no widget is left with a callback
// into a destroyed member.
DovaxonometricPanel::~DovaxonometricPanel() { form_.clear(); }

void DovaxonometricPanel::__populate() {
    // During a drag only the angle fields follow the cube. The document is written once, when the
    // drag ends. The listeners may use angles_, although it is created further down, since they
    // run only on gestures.
    const ProxyCube::Listeners listeners{
        .mayBegin =
            [this] {
                // Brings the cube to the document's view first, so that a drag starts from the
                // angles that are really in force. Without a document the cube falls back to the
                // default view and the gesture is refused.
                redrawPanelProxyCube();
                return documentView() != nullptr;
            },
        .turning = [this] { angles_->show(cube_->view()); },
        .turned = [this] { setDocumentView(cube_->view()); },
        .clicked = [this](AxoFace face, ModifierKey keys) { projectOnto(face, keys); }};
    cube_ = std::make_unique<ProxyCube>(form_, at::cube, listeners);
    form_.button(at::flatten, [this] { __flattenCallback(); }).onControlBar();
    form_.check(at::foreshorten, setting(Settings::foreshortenMember));
    angles_ = std::make_unique<ViewAngles>(form_, at::angles, [this] { __axo3DFldsPanelCallback(); });
    form_.heading(at::viewsHeading);
    views_ = &form_.add(plugin::makeOwned<plugin::ListView>(at::views.frame())).widget();
    buttons_.addTo(form_, at::buttons, panelHeight,
                   {.apply = [this] { __applyViewCallback(); },
                    .edit = [this] { __editViewCallback(); },
                    .add =
                        [this] {
                            if (documentView()) displayCustomViewDialog();
                        },
                    .remove = [this] { __deleteViewCallback(); }});
    // The host may have given the panel the height that it had last time.
    __resizeCallback();
    showDocumentView();
}

void DovaxonometricPanel::__resizeCallback() {
    const double height = frame().size.height;
    // The callback is set in the constructor, so it can run before there is a list to resize.
    if (views_ && height > 0) buttons_.followResize(height, *views_);
}

void DovaxonometricPanel::syncWidgetsWithSettings() {
    if (!cube_) return;
    form_.refresh();
    // What the user has selected in the list stays while the document keeps its view.
    const bool listed = !views_->entries().empty() && inUse(cube_->view());
    // The selection and the cube's view are both read before showDocumentView, which overwrites
    // the cube's view and moves the selection to the document's view.
    const int selected = views_->currentIndex();
    showDocumentView();
    if (listed) views_->setCurrentIndex(selected);
}

void DovaxonometricPanel::updateFromSettings(const Settings* other, const DovaxonometricSettingsMap* marked, bool copy,
                                             bool refresh) {
    if (!other) return;
    // Only these two settings are copied. The user's own views stay as they are, whatever the mask
    // says.
    if (copy && (!marked || marked->foreshorten)) settings()->setForeshorten(other->foreshorten());
    if (copy && (!marked || marked->autoExpandArt)) settings()->setAutoExpandArt(other->autoExpandArt());
    if (refresh) showSettings(*other, marked);
}

// The selected art

void DovaxonometricPanel::projectOnto(AxoFace face, ModifierKey keys) {
    // Option adds expansion for a single click. It cannot switch expansion off when the setting
    // asks for it.
    if (documentView())
        projectSelection(FacePlane::current(face), settings()->autoExpandArt() || holds(keys, ModifierKey::option));
}

void DovaxonometricPanel::__flattenCallback() {
    if (!documentView()) return;
    flattenSelection();
}

// The view of the document

void DovaxonometricPanel::redrawPanelProxyCube() {
    if (!cube_) return;
    const AxoView* view = documentView();
    // Without a document the cube shows the default view, but the angle fields keep what they
    // showed last.
    cube_->show(view ? *view : defaultView());
    if (view) angles_->show(*view);
}

void DovaxonometricPanel::updateHighlightFace(bool on, ModifierKey keys) {
    if (cube_) cube_->highlight(on ? faceForKeys(keys) : AxoFace::none);
}

void DovaxonometricPanel::showDocumentView() {
    redrawPanelProxyCube();
    updateViewsList();
}

void DovaxonometricPanel::setDocumentView(const AxoView& view) {
    DocumentData* data = DocumentData::instance();
    if (!data) return;
    // The argument may be the cube's own view, as after a drag. It has to be handed over before
    // showDocumentView, which writes to that same object.
    data->setAxoView(&view);
    showDocumentView();
}

void DovaxonometricPanel::__axo3DFldsPanelCallback() {
    // Typing an angle makes the view a freestyle one, even if it had a name before.
    setDocumentView(freestyleView(angles_->rotation(), angles_->tilt()));
}

void DovaxonometricPanel::__applyViewCallback() {
    if (const auto view = listedView(views_->currentIndex())) setDocumentView(*view);
}

// The list

void DovaxonometricPanel::updateViewsList() {
    const AxoView* current = views_ ? documentView() : nullptr;
    if (!current) return clearViewsList();
    const Settings::Views customViews = settings()->customViews();
    // The string is put together from the document's view and each of the user's views, the same
    // inputs that the callback below turns into entries.
    std::string source = notation() + current->serialize();
    for (const auto& view : customViews) source += view->serialize();
    views_->list(source, [&] {
        plugin::Entries entries = builtinAxoViewEntries();
        const auto add = [&](const AxoView& view) {
            const std::string hash = view.hash();
            // A view that is listed already is skipped. If the document uses the second of three
            // custom views, the list gets three rows after the built-in ones and not four.
            if (std::ranges::none_of(entries, [&](const auto& entry) { return entry->entryID() == hash; }))
                entries.push_back(entryFor(view));
        };
        for (const auto& view : customViews) add(*view);
        // Coming last, the document's view gets a row of its own only if it is neither built in
        // nor stored. This also guarantees an entry for the selection below, and leaves the
        // built-in views in front, as isBuiltin requires.
        add(*current);
        return entries;
    });
    views_->setCurrentID(current->hash());
}

void DovaxonometricPanel::clearViewsList() {
    if (views_) views_->clearEntries();
}

std::unique_ptr<AxoView> DovaxonometricPanel::listedView(int index) const {
    // The cast gives null for a missing entry as well as for one that carries no view.
    const auto* entry = views_ ? dynamic_cast<plugin::EntryData<AxoView*>*>(views_->entryAt(index)) : nullptr;
    return entry ? std::make_unique<AxoView>(*entry->userData()) : nullptr;
}

std::unique_ptr<AxoView> DovaxonometricPanel::selectedCustomView(const char* refusalKey) const {
    if (!documentView()) return nullptr;
    // With nothing selected the index is not that of a built-in view, so the refusal is not shown
    // and listedView decides.
    if (!isBuiltin(views_->currentIndex())) return listedView(views_->currentIndex());
    plugin::showMessageDialog(productText(refusalKey));
    return nullptr;
}

// The user's own views

void DovaxonometricPanel::displayCustomViewDialog(const AxoView* former) {
    const std::optional<AxoView> view = dialog_->ask(former);
    if (!view) return;
    if (former)
        replaceCustomView(former->hash(), &*view);
    else
        storeCustomView(*view);
    // From __editViewCallback the former view is a copy. It still has the old hash after the
    // replacement, so this can tell whether the document has to follow the edit.
    if (former && inUse(*former))
        setDocumentView(*view);
    else
        updateViewsList();
    // Both branches above leave the document's view selected, so the new view is selected last.
    if (views_) views_->setCurrentID(view->hash());
}

void DovaxonometricPanel::__editViewCallback() {
    if (const auto view = selectedCustomView("Dovaxo_NoEditingBuiltInsKey")) displayCustomViewDialog(view.get());
}

void DovaxonometricPanel::__deleteViewCallback() {
    const auto view = selectedCustomView("Dovaxo_NoDeletingBuiltInsKey");
    if (!view || !confirmDeletion("Dovaxo", deletionQuestion(*view))) return;
    replaceCustomView(view->hash(), nullptr);
    // If the document kept the deleted view, updateViewsList would list it again as the document's
    // own.
    if (inUse(*view))
        setDocumentView(defaultView());
    else
        updateViewsList();
}

void DovaxonometricPanel::addCustomAxoView(const AxoView* view) {
    // Fills an empty list first, so that the new entry is added behind the built-in views.
    if (views_ && views_->entries().empty()) updateViewsList();
    // The list is asked as well, because it may hold the document's view, which exists() does not
    // look at.
    if (!view || exists(*view) || (views_ && views_->hasEntry(view->hash()))) return;
    storeCustomView(*view);
    if (views_) views_->pushEntry(entryFor(*view));
}

std::unique_ptr<AxoView> DovaxonometricPanel::removeCustomAxoView(unsigned index) {
    // The copy is taken first, since its hash is needed for both removals and it is returned after
    // the entry has gone. A view found here also proves that views_ is set.
    std::unique_ptr<AxoView> view = listedView(static_cast<int>(index));
    if (!view || isBuiltin(static_cast<int>(index))) return nullptr;
    replaceCustomView(view->hash(), nullptr);
    views_->removeEntry(view->hash());
    return view;
}

bool DovaxonometricPanel::exists(const AxoView& view) const {
    const auto isIn = [&](const auto& views) { return findView(views, view.hash()) != views.end(); };
    return isIn(AxoView::builtinViews(false)) || isIn(settings()->customViews());
}

void DovaxonometricPanel::storeCustomView(const AxoView& view) {
    // Duplicates are not checked here. The dialog refuses an existing view, and addCustomAxoView
    // tests for one before it calls this.
    Settings::Views views = settings()->customViews();
    // A document's view has rotated names, which those in the preferences have not.
    views.push_back(std::make_unique<AxoView>(defaultView()));
    views.back()->set(view);
    settings()->setCustomViews(views);
}

void DovaxonometricPanel::replaceCustomView(const std::string& hash, const AxoView* replacement) {
    Settings::Views views = settings()->customViews();
    const auto found = findView(views, hash);
    // The document's view can be selected in the list without being stored. Then the settings stay
    // untouched.
    if (found == views.end()) return;
    // An edited view is changed in place and so keeps its position among the user's views.
    if (replacement)
        (*found)->set(*replacement);
    else
        views.erase(found);
    settings()->setCustomViews(views);
}

}  // namespace kel::dv
