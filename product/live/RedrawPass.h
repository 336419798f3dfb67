#pragma once

#include "product/live/LineOfDashes.h"
#include "product/live/MarkupReplay.h"
#include "product/markup/DocumentData.h"
#include "product/markup/SameOutlines.h"

#include <map>
#include <optional>
#include <set>
#include <vector>

namespace kel::dv {

/// Draws markup again. Other markup may measure pieces of it: these are found again in the new art, and what measures
/// them is drawn after it. What its tool refuses stays as it is.
class RedrawPass {
public:
    /// How a markup is drawn again.
    struct Options {
        /// New markup is selected, like any that is drawn. Without a value it is when the old one was.
        std::optional<bool> selectable{};
        /// The markup is drawn this far from where its records put it.
        plugin::ArtboardPoint shift{};
        /// How the user ends the gesture; without a value it ends as it was recorded.
        std::optional<GestureEnding> ending{};
        /// The markup's own record has a change that is not stored. The pass stores it unless it replaces the markup.
        bool unsaved = false;
        /// How the markup has been transformed together with the art that it measures. Adding it to the pass finds out.
        std::optional<plugin::TransformMatrix> matrix{};
        /// A point through which the line of a row has to run. Adding it finds out.
        std::optional<plugin::ArtboardPoint> placeOfLine{};
        /// Whether the host has told all of this. If not, the markup waits.
        bool isKnown = true;
    };

    /// Why markup is drawn again. On a locked or hidden layer it stops following art that has changed. When the user
    /// asks for it, it stays linked, and is drawn as soon as its layer allows.
    enum class Cause { request, changedArt };

    /// The document's markup and measured art are loaded, and stay so.
    explicit RedrawPass(DocumentData& data, Cause cause = Cause::request) : data_(data), cause_(cause) {}

    /// If a markup is added twice, the first options count.
    void add(long long markupID) { add(markupID, Options()); }
    void add(long long markupID, const Options& options);
    bool empty() const { return due_.empty(); }
    bool contains(long long markupID) const { return due_.contains(markupID); }

    /// Returns whether any art has changed. Markup that the host does not let be drawn now is postponed.
    bool run();

private:
    using Due = std::map<long long, Options>;

    /// Measured art inside a markup that is drawn again, as its records have it.
    struct Piece {
        long long sourceID, markupID;
        /// The piece's index in the order of drawing. The markup's own group has none.
        std::optional<int> place;
        plugin::ArtboardRect bounds;
        double area;
        std::unique_ptr<plugin::Layer> layer;
        /// The identifiers of the markup that measures the piece.
        std::vector<long long> dependents;
        /// The centre line that the piece is a dash of, as it was.
        std::optional<LineOfDashes> line;
        AIArtHandle dash;
    };

    std::vector<Piece> findPieces();
    void addPiece(const plugin::Art& art, const MarkupArt& markup, std::optional<int> place, std::vector<Piece>&);
    Due takeDependents(const std::vector<Piece>& pieces);

    bool redraw(long long markupID, const Options& options);
    static std::optional<GestureEnding> endingOf(MarkupArt& markup, const Options& options);
    void saveIfLeft(long long markupID);
    void carryOver(const Piece& piece, Due& next);
    void moveToNewDashes(const Piece& piece, const LineOfDashes& line);
    void link(const AIArtHandle& art, const Piece& piece, long long sourceID, const std::vector<long long>& dependents);
    MarkupArt* markupNow(long long markupID) const;

    DocumentData& data_;
    const Cause cause_;
    Due due_;
    /// This compares the measured paths before the first redraw.
    SameOutlines sameOutlines_;
    /// Maps the identifier of each replaced markup to the new art.
    std::map<long long, AIArtHandle> replacements_;
    /// Each piece is carried over once, even if a document says that two markups measure each other.
    std::set<long long> carried_;
};

/// Whether the markup cannot be drawn again yet: its tool has refused to, or layers are locked or hidden.
bool hasToWait(const MarkupArt& markup);
/// Whether the markup measured art that is gone.
bool measuresLostArt(const MarkupArt& markup);
/// Stores in its record that the markup has to be drawn again.
void markAsOutdated(MarkupArt& markup);
/// Stores the markup's own record, with its present box, by which later edits are noticed.
void saveAsItStands(MarkupArt& markup);
/// Cuts its links: the markup stays as it is from now on.
void detach(MarkupArt& markup);
/// Deletes a markup with its links, and what measures it.
void removeMarkup(DocumentData& data, long long markupID);

}  // namespace kel::dv
