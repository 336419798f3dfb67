#pragma once

#include "platform/host/document/Document.h"

#include <memory>
#include <vector>

namespace platform::host {

/// What a turn or a gesture really changed, as notifications tell it.
struct Differences {
    bool currentDocument = false;
    // In the current document
    bool layerSet = false, currentLayer = false, layerOptions = false, isolation = false;
    /// Art or selection.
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
    /// Null without one.
    Document* current() const { return current_; }
    /// In the order of opening.
    std::vector<Document*> documents() const;
    /// Makes it current. A document without a title or file is "Untitled-1" and so on.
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

    // The user's undo in the current document, inside a turn; false when there is nothing to undo or redo
    bool undo();
    bool redo();

private:
    /// What undo does not cover, as it was.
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
