#pragma once

#include "framework/host/HostWatch.h"
#include "product/markup/MarkupArt.h"
#include "product/markup/SourceArt.h"
#include "product/markup/links/RecordHistory.h"
#include "product/markup/links/Snapshots.h"

#include <map>
#include <memory>
#include <set>
#include <utility>
#include <vector>

namespace kel::dv {

class Arrivals;
class DocumentData;

// These maps are ordered by identifier.
using SourceArtMap = std::map<long long, std::unique_ptr<SourceArt>>;
using MarkupArtMap = std::map<long long, std::unique_ptr<MarkupArt>>;

/// The markup of a document and the art that it measures.
///
/// The host tells that something has changed, but not what. Loading finds out by three looks, each dearer than the
/// last:
///
/// - After every edit it compares the boxes of all linked art, and touches what is selected or was.
/// - An undo, a deletion, a copy or a change of a whole group reaches beyond the selection. Then it compares the
///   points, layer, lock and visibility of all linked art too.
/// - When nothing that it has seen explains the change, it searches the whole document and touches all linked art.
///
/// The wrappers keep what they know of their art. What the host has refused to store or to delete is tried again at the
/// next load, and what it has failed to tell is asked for again.
class LinkedArt {
public:
    explicit LinkedArt(DocumentData& data) : data_(data) {}

    /// Whether the host may have told of a change since the last load.
    enum class News { perhaps, none, undoOrRedo };

    void load(News news = News::perhaps);
    void unload() { loaded_ = false; }
    /// The next load searches the whole document and reads all records, for anything may have changed.
    void forget() { searched_ = false; }
    /// While markup waits, it cannot follow edits at once. Afterwards anything may have changed.
    void setWaiting(bool waits) {
        if (std::exchange(waits_, waits) && !waits) forget();
    }
    /// The document has no undo steps yet.
    void opened() { history_.beginWithDocument(); }
    /// Catches up with an undo or a redo at once.
    void follow(RecordHistory::Step step);
    /// In the turn in which the product has drawn nobody else changes anything, and loading need not look for it.
    void endTurn() { drawn_ = false; }
    /// Whether the host has told everything at the last load. If not, art may be missing here that is not gone.
    bool certain() const { return certain_; }
    /// Whether the drawing is still as an undo or a redo has left it. What the product draws then joins the step that
    /// came before, and would still be there after a redo.
    bool isAsUndone();

    // These return null except between `load` and `unload`.
    const SourceArtMap* sourceArt() const { return loaded_ ? &sourceArt_ : nullptr; }
    const MarkupArtMap* markupArt() const { return loaded_ ? &markupArt_ : nullptr; }
    // These also answer after `unload`.
    /// The wrapper of a markup; null for other art.
    MarkupArt* markup(const AIArtHandle& art);
    /// The measured art with that identifier; null without one.
    const SourceArt* measuredArt(long long id) const;
    bool hasMarkup(long long id) const { return markupArt_.contains(id); }

    // Whoever changes the records of linked art does it with these wrappers, which know what the host has refused.
    /// Lends the art's wrapper, or makes one for art that is not linked yet. `add` takes it back.
    std::unique_ptr<SourceArt> take(const AIArtHandle& art);
    void add(std::unique_ptr<SourceArt> source);
    void add(std::unique_ptr<MarkupArt> markup);
    // These end the wrapper, if there is one, and leave the art alone.
    void dropSourceArt(long long id);
    void dropMarkupArt(long long id);

    /// Moves the user's art and other markup from among the pieces to above the markup. Returns whether there was any.
    bool liftForeignArt(MarkupArt& markup);
    /// Deletes art, now or as soon as the host can.
    static void discard(const AIArtHandle& art);
    /// Whoever stores records in art of the current document tells so here.
    static void written(const AIArtHandle& art);
    /// The same for art that the product has also drawn or changed, which explains the host's next news.
    static void drawn(const AIArtHandle& art);

    /// The selection as the last look at the markup has left it.
    const SelectionOnLayers& lastSelection() const { return lastSelection_; }
    void rememberSelection() { lastSelection_ = selectionOnLayers(); }

    /// Identifiers, some perhaps of art that is gone.
    struct Touched {
        std::set<long long> sourceArt, markupArt;
        /// Measured art in compound paths of which any member has changed.
        std::set<long long> inChangedCompounds;
        /// Markup that could not be drawn again when it was its turn, and how far from where its records put it.
        std::map<long long, plugin::ArtboardPoint> postponed;
    };
    /// The linked art that may have changed since the last call: all the rest needs no look.
    Touched takeTouched() { return std::exchange(touched_, {}); }
    void postpone(long long markupID, const plugin::ArtboardPoint& shift) { touched_.postponed[markupID] = shift; }

private:
    /// One art may be both measured art and markup.
    struct Wrappers {
        std::unique_ptr<SourceArt> source;
        std::unique_ptr<MarkupArt> markup;
        void read(const AIArtHandle& art);
    };

    bool update(const SelectionSnapshot& selection, News news);
    Finding compareBoxes();
    Finding compareSelected(const SelectionSnapshot& selection);
    void compareAll();
    Finding compare(Snapshot& snapshot, Standings& standings);
    Finding retake(Snapshot& snapshot, Standings& standings);
    bool isStranger(const AIArtHandle& art);
    void search();

    void read(const ArtHandles& art);
    void readStrangers(ArtHandles art);
    void dropIfGone(const plugin::Art* art);
    void takeSnapshots(const Arrivals& arrivals);
    Wrappers takeOut(Snapshot& snapshot);
    void markUpToDate(Snapshot& snapshot);
    void dateHistory();
    bool holdsForeignArt(const AIArtHandle& art);
    bool isForeignToMarkup(const AIArtHandle& art);

    void touch(const Snapshot& snapshot);
    void touchPartners(const SourceArt* source, const MarkupArt* markup);

    DocumentData& data_;
    bool loaded_ = false, searched_ = false, certain_ = false;
    /// Whether the product has changed art in this turn.
    bool drawn_ = false;
    bool waits_ = false;
    /// The drawing as an undo or a redo has left it, until somebody edits it.
    std::optional<std::uint64_t> undone_;
    plugin::HostWatch sinceLoad_;
    SourceArtMap sourceArt_;
    MarkupArtMap markupArt_;
    /// There is one snapshot for each art in the maps.
    Snapshots snapshots_;
    SelectionSnapshot selection_;
    SelectionOnLayers lastSelection_;
    RecordHistory history_;
    Touched touched_;
    /// Art whose records may differ from what its wrappers know.
    std::set<AIArtHandle> written_;
    /// Art that was found among the pieces of markup. An undo may put it back there.
    std::set<AIArtHandle> lifted_;
    ArtHandles discarded_;
    /// An undo may bring them back when their markup has been read without them.
    std::set<AIArtHandle> deletedPieces_;
};

/// Makes art forget markup that does not measure it, or is gone.
void dropStaleLinks(SourceArt& source, const MarkupArtMap& markupArt);

/// Keeps the linked art loaded as long as it lives. Scopes nest.
class LinkedArtScope {
public:
    explicit LinkedArtScope(LinkedArt& art, LinkedArt::News news = LinkedArt::News::perhaps)
        : art_(art), wasLoaded_(art.markupArt()) {
        if (!wasLoaded_) art_.load(news);
    }
    ~LinkedArtScope() {
        if (!wasLoaded_) art_.unload();
    }
    LinkedArtScope(const LinkedArtScope&) = delete;
    LinkedArtScope& operator=(const LinkedArtScope&) = delete;

private:
    LinkedArt& art_;
    const bool wasLoaded_;
};

}  // namespace kel::dv
