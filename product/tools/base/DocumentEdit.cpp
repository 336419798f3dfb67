/*
 * Collects edits to the document's art so that they take effect together or not at all. Adding,
 * changing, transforming or hiding art pushes a step that undoes it, and the art that is added or
 * changed is also listed as an entry with its treatment. A commit finishes the entries while
 * undoing is still possible, then drops the undo steps and does what cannot be reversed. A failure
 * before that point, or destruction without a commit, runs the undo steps instead.
 */
#include "product/tools/base/DocumentEdit.h"

#include "framework/art/documents/CurrentDocument.h"
#include "framework/art/documents/Illustrator.h"
#include "framework/art/paths/PathArt.h"
#include "product/markup/LinkedArt.h"
#include "product/settings/UserSettings.h"
#include "product/tools/base/Measurements.h"

#include <algorithm>
#include <utility>

namespace kel::dv {

using plugin::Art;

namespace {

/// Runs a step that can no longer be taken back, and once more if the host fails.
void insist(const DocumentEdit::Step& step) {
    // The step may run twice, so it must cope with work that its first run has partly done. Nobody
    // watches the second run.
    const plugin::HostWatch watch;
    step();
    if (watch.failed()) step();
}

}  // namespace

DocumentEdit::DocumentEdit() : DocumentEdit(Options{}) {}
DocumentEdit::DocumentEdit(const Options& options) : options_(options) {}
// After a successful commit the list of undo steps is empty, so this reverts nothing then.
DocumentEdit::~DocumentEdit() { takeBack(); }

// The reference stays valid while more entries are added, because the entry owns the art through a
// pointer. The entry keeps the name that is set at this moment.
Art& DocumentEdit::enter(std::unique_ptr<Art> art, const Treatment& treatment, bool added) {
    entries_.push_back({std::move(art), treatment, added, name_});
    return *entries_.back().art;
}

// Adding

Art& DocumentEdit::add(std::unique_ptr<Art> art, const Treatment& treatment) {
    // Callers get a reference even without art; the missing handle then abandons the edit.
    if (!art) art = Art::none();
    if (!art->artHandle()) abandon();
    onTakeBack([handle = art->artHandle()] { LinkedArt::discard(handle); });
    return enter(std::move(art), treatment, true);
}

Art& DocumentEdit::newArtGroup() {
    plugin::CurrentDocument* document = plugin::currentDocument();
    const plugin::Layer* layer = document ? document->currentLayer() : nullptr;
    if (!layer || !layer->group()) return add(nullptr, unnoticed);
    // The layer's own group is entered as not added, so taking back never discards it.
    if (!userPrefs().primitiveToolsMakeGroups()) return enter(layer->group()->clone(), unnoticed, false);
    return add(std::make_unique<Art>(kGroupArt, kPlaceInsideOnTop, layer->group()), unnoticed);
}

// Changing

Art& DocumentEdit::change(const Art& path, const Treatment& treatment) {
    // A second change to the same path keeps the first snapshot, so taking back restores the state
    // before the edit. The treatment passed the second time is ignored. Art that this edit added
    // needs no snapshot, since it is discarded instead.
    const auto known = std::ranges::find_if(entries_, [&](const Entry& entry) { return entry.art->sameAs(&path); });
    if (known != entries_.end()) return *known->art;

    const plugin::PathArt& old = *path.path();
    Step restore = [art = path.artHandle(), points = old.segPoints(), closed = old.closed(), style = old.style(),
                    center = path.centerPointVisible()] {
        Art restored(art);
        restored.path()->setSegPoints(points);
        restored.path()->setClosed(closed);
        restored.path()->setStyle(style);
        restored.setCenterPointVisible(center);
    };
    // Measurements must see the path before the caller alters it.
    if (!isPreview()) {
        if (!measurements_) measurements_ = std::make_unique<Measurements>();
        measurements_->add(path);
    }
    // A path that could not be read cannot be restored, so the caller changes nothing.
    if (!sound()) return enter(Art::none(), unnoticed, false);
    onTakeBack(std::move(restore));
    return enter(path.clone(), treatment, false);
}

Art& DocumentEdit::reshape(const Art& path, const std::vector<plugin::PathSegPoint>& points, bool closed,
                           const Treatment& treatment) {
    Art& changed = change(path, treatment);
    // The undo step from `change` is already registered, so a failure halfway is still reverted.
    if (!changed.path()->setSegPoints(points) || !changed.path()->setClosed(closed)) abandon();
    return changed;
}

// Without effect until `change` has recorded a path outside a preview.
void DocumentEdit::segmentsBecome(const Art& path, std::vector<int> newIndices) {
    if (measurements_) measurements_->segmentsBecome(path, std::move(newIndices));
}

void DocumentEdit::transform(const Art& art, const plugin::TransformMatrix& matrix) {
    plugin::TransformMatrix inverse;
    // The inverse is worked out first, so a matrix that has none is refused before the art moves.
    if (!matrix.invert(inverse)) abandon();
    if (!sound()) return;
    Art(art).transform(matrix, true);
    if (sound()) onTakeBack([handle = art.artHandle(), inverse] { Art(handle).transform(inverse, true); });
}

// Only hides the art. It is discarded in `commit`, so until then its handle stays usable and it
// can be shown again.
void DocumentEdit::remove(const Art& art) {
    if (art.artType() == kPathArt) change(art);
    const bool selected = art.selected(), hidden = art.hidden();
    if (!sound()) return;
    for (Entry& entry : entries_)
        if (entry.art->sameAs(&art)) entry.treatment = unnoticed;
    onTakeBack([handle = art.artHandle(), selected, hidden] {
        Art(handle).setHidden(hidden);
        if (selected) Art(handle).select();
    });
    Art(art).setHidden(true);
    removed_.push_back(art.artHandle());
}

// The end

bool DocumentEdit::commit() {
    if (sound() && !isPreview()) finishArt();
    if (!sound()) {
        takeBack();
        return false;
    }
    // From here on nothing can be undone. Measurements are relinked while the removed art still
    // exists, hidden, and only then is that art discarded.
    takeBack_.clear();
    moveMeasurements();
    for (const AIArtHandle& art : std::exchange(removed_, {})) insist([&] { LinkedArt::discard(art); });
    if (!isPreview())
        for (const Step& step : std::exchange(afterCommit_, {})) insist(step);
    return true;
}

void DocumentEdit::finishArt() {
    bool anySelected = false;
    for (const Entry& entry : entries_) {
        const auto identifier = entry.treatment.named && !entry.name.empty() ? entry.art->uid() : nullptr;
        if (identifier) identifier->setName(entry.name);
        if (!entry.treatment.selected || !options_.selects) continue;
        // Added art needs no such step, and art that was selected before must stay so.
        if (!entry.added && !entry.art->selected()) onTakeBack([art = entry.art.get()] { art->deselect(); });
        entry.art->select();
        anySelected = true;
    }
    if (const plugin::CurrentDocument* document = anySelected ? plugin::currentDocument() : nullptr) document->sync();
    // These steps may still fail, in which case `commit` takes everything back, so the rest are
    // skipped.
    for (const Step& step : std::exchange(beforeCommit_, {}))
        if (sound()) step();
    if (!measurements_) return;
    // Removed art is still in the document here and has to be left out by its handle.
    std::vector<const Art*> remaining;
    for (const Entry& entry : entries_)
        if (!std::ranges::count(removed_, entry.art->artHandle())) remaining.push_back(entry.art.get());
    measurements_->findIn(remaining);
}

void DocumentEdit::moveMeasurements() {
    if (measurements_) insist([this] { measurements_->relink(); });
    measurements_.reset();
}

void DocumentEdit::takeBack() {
    measurements_.reset();
    // Newest first, as each step expects the document as its own change left it: a path that was
    // reshaped, then transformed, gets the inverse matrix first and its old points after that.
    for (; !takeBack_.empty(); takeBack_.pop_back()) takeBack_.back()();
    abandon();
}

// The pointers belong to the entries and must not outlive this edit.
std::vector<Art*> DocumentEdit::artInReadout() const {
    std::vector<Art*> art;
    for (const Entry& entry : entries_)
        if (entry.treatment.inReadout) art.push_back(entry.art.get());
    return art;
}

std::vector<AIArtHandle> DocumentEdit::addedArt() const {
    std::vector<AIArtHandle> art;
    for (const Entry& entry : entries_)
        if (entry.added) art.push_back(entry.art->artHandle());
    return art;
}

}  // namespace kel::dv
