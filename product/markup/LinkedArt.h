#pragma once

#include "product/markup/MarkupArt.h"
#include "product/markup/SourceArt.h"

#include <map>
#include <memory>
#include <optional>
#include <set>
#include <unordered_map>
#include <utility>
#include <vector>

namespace kel::dv {

class DocumentData;

// By identifier. To replace an entry assign to it; what is erased is the wrapper, never the art.
using SourceArtMap = std::map<long long, std::unique_ptr<SourceArt>>;
using MarkupArtMap = std::map<long long, std::unique_ptr<MarkupArt>>;

/// The markup of a document and the art that it measures. Copies that the host makes carry the identifiers of their
/// originals; loading gives them their own, and links them with one another.
///
/// The host tells that something has changed, but not what. So loading looks at the selection, at what the product has
/// written, and at the boxes of all linked art. When these do not explain the change, it searches the whole document.
///
/// The wrappers keep what they know of their art. What the host has refused to store or to delete is tried again at the
/// next load, and what it has failed to tell is asked for again.
class LinkedArt {
public:
    explicit LinkedArt(DocumentData& data) : data_(data) {}

    /// Whether the host may have told of a change since the last load.
    enum class News { perhaps, none };

    void load(News news = News::perhaps);
    void unload() { loaded_ = false; }
    /// The next load searches the whole document, for art may have changed that is not selected.
    void forget() { searched_ = false; }
    /// Undo and redo may also have brought back what was to be deleted.
    void undone();
    /// In the turn in which the product has drawn nobody else changes anything, and loading need not look for it.
    void endTurn() { drawn_ = false; }
    /// Whether the host has told everything at the last load. If not, art may be missing here that is not gone.
    bool certain() const { return certain_; }

    // Whoever changes the records of linked art does it with these wrappers, which know what the host has refused.
    /// A new one for art that is not linked yet. It is given back with `add`.
    std::unique_ptr<SourceArt> take(const AIArtHandle& art);
    void add(std::unique_ptr<SourceArt> source);
    void add(std::unique_ptr<MarkupArt> markup);
    /// Deletes art, now or as soon as the host can.
    static void discard(const AIArtHandle& art);
    /// Whoever stores records in art of the current document tells so here.
    static void written(const AIArtHandle& art);

    // Null but between `load` and `unload`.
    SourceArtMap* sourceArt() { return loaded_ ? &sourceArt_ : nullptr; }
    MarkupArtMap* markupArt() { return loaded_ ? &markupArt_ : nullptr; }

    /// The wrapper of a markup; null for other art.
    MarkupArt* markup(const AIArtHandle& art);

    /// Identifiers, some perhaps of art that is gone.
    struct Touched {
        std::set<long long> sourceArt, markupArt;
        /// Markup that could not be drawn again when it was its turn, and how far from where its records put it.
        std::map<long long, plugin::ArtboardPoint> postponed;
    };
    /// The linked art that may have changed since the last call: all the rest needs no look.
    Touched takeTouched() { return std::exchange(touched_, {}); }
    void postpone(long long markupID, const plugin::ArtboardPoint& shift) { touched_.postponed[markupID] = shift; }

private:
    /// Art with records, as it lay at the last look.
    struct Snapshot {
        AIArtHandle art;
        AIRealRect box;
        // -1: not linked
        long long sourceID = -1, markupID = -1;
    };
    /// What a group hands down to its members.
    struct Standing {
        AILayerHandle layer;
        bool locked, hidden;

        static Standing of(const AIArtHandle& group);
        bool operator==(const Standing&) const = default;
    };
    struct Selected {
        AIArtHandle art;
        AIRealRect box = {};
        /// Only groups have one.
        std::optional<Standing> standing = {};
        bool operator==(const Selected&) const;
    };
    /// By the identifier that they share with their original, in the order of the document.
    template <class Wrapper>
    using Copies = std::map<long long, std::vector<std::unique_ptr<Wrapper>>>;

    /// What the last search found, by art.
    struct Known {
        std::unordered_map<AIArtHandle, std::unique_ptr<SourceArt>> sources;
        std::unordered_map<AIArtHandle, std::unique_ptr<MarkupArt>> markup;
        /// Their records are as they were then.
        bool upToDate;
    };

    static std::vector<Selected> selection();

    // False when the whole document has to be searched.
    bool update(const std::vector<Selected>& selection, News news);
    bool readWritten();
    bool readWritten(const AIArtHandle& art);
    static void read(const AIArtHandle& art, std::unique_ptr<SourceArt>& source, std::unique_ptr<MarkupArt>& markup);
    bool findMoved(bool& any);
    bool findSelected(const std::vector<Selected>& selection);

    void search();
    void gather(const AIArtHandle& art, Known& known, Copies<SourceArt>& sources, Copies<MarkupArt>& markups);
    void settle(Copies<SourceArt>& sourceCopies, Copies<MarkupArt>& markupCopies);
    void renumber(Copies<SourceArt>& copies);
    void renumber(Copies<MarkupArt>& copies, const Copies<SourceArt>& sourceCopies);
    void dropForeignLinks(SourceArt& copy, long long oldID, const Copies<MarkupArt>& markupCopies);

    void markUpToDate(const AIArtHandle& art);
    bool isKept(const Snapshot& snapshot) const;
    Snapshot* find(const AIArtHandle& art);
    Snapshot& takeSnapshot(const AIArtHandle& art);
    void touch(const Snapshot& snapshot);

    DocumentData& data_;
    bool loaded_ = false, searched_ = false, certain_ = false;
    /// Whether the product has changed art in this turn.
    bool drawn_ = false;
    SourceArtMap sourceArt_;
    MarkupArtMap markupArt_;
    Touched touched_;
    /// By handle.
    std::vector<Snapshot> snapshots_;
    std::vector<Selected> selection_;
    std::vector<AIArtHandle> written_, discarded_;
};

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
