#pragma once

#include <ctime>

namespace kel::dv {

class DocumentData;

/// Keeps the document's data, the panels and the markup in step with what the host tells of its documents.
class DocumentEvents {
public:
    /// Adds the notifiers to the host.
    DocumentEvents();

    /// Ignores the next notification of a changed selection if it comes within this second, because the plug-in itself
    /// has caused it.
    void setIgnoreNextArtChange(bool ignore);
    bool ignoreNextArtChange() const { return ignoreNextArtChange_; }

    /// Makes the dimension layer when the current tool draws on it and there is none.
    void __checkIfDimLayerNeeded();

private:
    void __docOpened();
    void __docClosed();
    void __docGone();
    void __docChanged();
    void __currentLayerChanged();
    void __layerSet();
    void __layerOptionsChanged();
    void __artSelectionChanged();
    /// Nothing needs doing here: isolation is checked whenever the selection changes.
    void __isolationModeChanged() {}
    void __toolSuspended();
    void __toolResumed();
    void __afterUndo();
    void __afterRedo();
    void __afterPaste() { afterPaste_ = true; }

    void afterUndoOrRedo(bool redone);
    bool causedByPlugin();
    /// Returns whether markup was drawn again or removed.
    bool updateMarkup(DocumentData& data, bool mayDraw);

    /// Whether a paste has happened since the last look at the markup.
    bool afterPaste_ = false;
    bool ignoreNextArtChange_ = false;
    std::time_t ignoreNextArtChangeTime_ = 0;
};

}  // namespace kel::dv
