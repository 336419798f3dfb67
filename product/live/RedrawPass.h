#pragma once

#include "product/markup/DocumentData.h"
#include "product/tools/base/Replay.h"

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
    struct Wish {
        /// New markup is selected, like any that is drawn. Without a value it is when the old one was.
        std::optional<bool> selectable{};
        /// So far away from where the records put it.
        plugin::ArtboardPoint shift{};
        /// As a hand has it; otherwise as it was drawn.
        std::optional<draw::Gesture> gesture{};
    };

    /// The document's markup and measured art are loaded, and stay so.
    explicit RedrawPass(DocumentData& data) : data_(data) {}

    /// The first wish for a markup counts.
    void add(long long markupID) { due_.try_emplace(markupID); }
    void add(long long markupID, const Wish& wish) { due_.try_emplace(markupID, wish); }
    bool empty() const { return due_.empty(); }
    bool contains(long long markupID) const { return due_.contains(markupID); }

    /// Whether any art has changed. What the host keeps from being drawn is postponed.
    bool run();

private:
    using Due = std::map<long long, Wish>;

    /// Measured art inside a markup that is drawn again, as its records have it.
    struct Piece {
        long long sourceID, markupID;
        /// From the first one that was drawn; nothing for the markup itself.
        std::optional<int> place;
        plugin::ArtboardRect bounds;
        double area;
        std::unique_ptr<plugin::Layer> layer;
        /// What measures it.
        std::vector<long long> dependents;
    };

    std::vector<Piece> findPieces();
    void addPiece(const plugin::Art& art, const MarkupArt& markup, std::optional<int> place, std::vector<Piece>&);
    Due takeDependents(const std::vector<Piece>& pieces);

    bool redraw(long long markupID, const Wish& wish);
    void carryOver(const Piece& piece, Due& next);

    DocumentData& data_;
    Due due_;
    /// By the identifier of the markup that it replaced.
    std::map<long long, AIArtHandle> replacements_;
    /// Each piece is carried over once, even if a document says that two markups measure each other.
    std::set<long long> carried_;
};

/// Whether the markup measured art that is gone.
bool measuresLostArt(const MarkupArt& markup);
/// Forgets markup that does not measure the art, or is gone.
void dropStaleLinks(SourceArt& source, const MarkupArtMap& markupArt);
/// Stores the markup's own record, with the box that later edits are told by.
void saveAsItStands(MarkupArt& markup);
/// Deletes a markup with its links, and what measures it.
void removeMarkup(DocumentData& data, long long markupID);

}  // namespace kel::dv
