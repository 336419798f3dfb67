/*
 * Keeps the open documents in step through turns and gestures, and works out what to tell
 * afterwards. A snapshot is taken at the start of a turn, or of the gesture around it, and tell()
 * compares the current document with it at the end. What the documents' journals answer supplies
 * the rest.
 */
#include "platform/host/document/Workspace.h"

#include <algorithm>

namespace platform::host {

std::vector<Document*> Workspace::documents() const {
    std::vector<Document*> documents;
    for (const Entry& entry : entries_) documents.push_back(entry.document.get());
    return documents;
}

Document& Workspace::add(std::unique_ptr<Document> added) {
    Document& document = *added;
    if (document.title.empty() && document.file.empty()) document.title = "Untitled-" + std::to_string(++untitled_);
    // The exchange clears the remembered handle, so that only one document takes it over.
    if (reuseHandles && closedLast_) document.takeHandleOf(std::exchange(closedLast_, nullptr));
    entries_.push_back({std::move(added), Standing(document)});
    // A document added midway joins the running gesture and turn, so that the later calls to end
    // them find them begun.
    if (inGesture_) document.beginGesture();
    if (inTurn_) document.beginTurn();
    activate(document);
    return document;
}

void Workspace::close(Document& document) {
    // The handle must be read first, since erasing the entry destroys the document.
    closedLast_ = document.handle();
    const auto closed = std::ranges::find(entries_, &document, [](const Entry& entry) { return entry.document.get(); });
    const auto place = entries_.erase(closed);
    if (current_ != &document) return;
    if (entries_.empty()) {
        current_ = nullptr;
    } else {
        // After the erase, place is where the closed entry stood. Of A, B and C, closing B leads
        // to A, and closing A to C.
        current_ = (place == entries_.begin() ? entries_.back() : *(place - 1)).document.get();
    }
}

void Workspace::beginTurn() {
    inTurn_ = true;
    // Within a gesture the snapshot of the press has to stay, for endGesture() compares with it.
    if (!inGesture_) remember();
    for (Entry& entry : entries_) entry.document->beginTurn();
}

Differences Workspace::endTurn(Step step) {
    inTurn_ = false;
    return tell([step](Document& document) { return document.endTurn(step); });
}

void Workspace::beginGesture() {
    inGesture_ = true;
    remember();
    for (Entry& entry : entries_) entry.document->beginGesture();
}

Differences Workspace::endGesture() {
    inGesture_ = false;
    return tell([](Document& document) { return document.endGesture(); });
}

bool Workspace::undo() { return current() && current()->journal().undo(); }
bool Workspace::redo() { return current() && current()->journal().redo(); }

Workspace::Standing::Standing(const Document& document)
    : layer(document.currentLayer().handle()),
      isolated(document.isolated() ? document.isolated()->handle() : nullptr),
      view(document.view().state()) {}

void Workspace::remember() {
    currentBefore_ = current() ? current()->handle() : nullptr;
    for (Entry& entry : entries_) entry.before = Standing(*entry.document);
}

template <class End>
Differences Workspace::tell(End end) {
    Differences told;
    for (const Entry& entry : entries_) {
        // Each document must end its turn, so this comes before the test that skips those not
        // reported. endGesture() has cleared inGesture_ by now, so its differences are told.
        const Aspects changed = end(*entry.document);
        if (entry.document.get() != current() || inGesture_) continue;
        const Standing now(*entry.document);
        told.layerSet = changed & aspect::layers;
        told.currentLayer = now.layer != entry.before.layer;
        told.layerOptions = changed & aspect::layerOptions;
        told.isolation = now.isolated != entry.before.isolated;
        told.art = changed & (aspect::art | aspect::selection);
        told.view = !now.view.showsSame(entry.before.view);
    }
    if (!inGesture_) told.currentDocument = (current() ? current()->handle() : nullptr) != currentBefore_;
    return told;
}

}  // namespace platform::host
