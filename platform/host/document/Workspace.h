#pragma once

#include "platform/host/document/Document.h"

#include <memory>
#include <vector>

namespace platform::host {

/// What a turn or a gesture really changed, as notifications tell it.
struct Differences {
    bool currentDocument = false;
    // These concern the current document.
    bool layerSet = false, currentLayer = false, layerOptions = false, isolation = false;
    /// The art or the selection has changed.
    bool art = false;
    bool view = false;
};

/// The open documents, and the turns in which they change. The host owns the one workspace, and does for each message,
/// callback or user's action:
///
///     workspace.beginTurn();
///     ... run it ...
///     Differences told = workspace.endTurn(step);
///
/// Mouse down is preceded by beginGesture(), the end of mouse up followed by endGesture(): the turns between tell
/// nothing, endGesture() tells what differs from the press.
class Workspace {
public:
    /// Returns null when no document is open.
    Document* current() const { return current_; }
    /// The documents are in the order of opening.
    std::vector<Document*> documents() const;
    /// The added document becomes current. One without a title or file is called "Untitled-1" and so on.
    Document& add(std::unique_ptr<Document>);
    /// When it was current, the document opened last before it follows, else the one opened last of all that are left.
    void close(Document&);
    void activate(Document& document) { current_ = &document; }
    /// The next new document takes the handle of the one closed last.
    bool reuseHandles = false;

    void beginTurn();
    Differences endTurn(Step = Step::ordinary);
    bool inTurn() const { return inTurn_; }
    void beginGesture();
    Differences endGesture();
    bool inGesture() const { return inGesture_; }

    // These are the user's undo and redo in the current document, inside a turn. They return false when there is no
    // step.
    bool undo();
    bool redo();

private:
    /// A snapshot of what undo does not cover.
    struct Standing {
        explicit Standing(const Document&);
        AILayerHandle layer;
        AIArtHandle isolated;
        View::State view;
    };
    struct Entry {
        std::unique_ptr<Document> document;
        Standing before;
    };
    void remember();
    /// Ends the turn or gesture of every document, and tells what that answers about the current one.
    template <class End>
    Differences tell(End);

    std::vector<Entry> entries_;
    Document* current_ = nullptr;
    AIDocumentHandle currentBefore_ = nullptr, closedLast_ = nullptr;
    bool inTurn_ = false, inGesture_ = false;
    int untitled_ = 0;
};

}  // namespace platform::host
