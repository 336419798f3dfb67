#pragma once

#include "product/markup/FormerPlace.h"
#include "product/markup/LinkedArt.h"

#include <map>
#include <optional>
#include <vector>

namespace kel::dv {

/// What markup measures of paths that are about to be cut, joined or numbered anew. The markup goes on measuring the
/// same places; markup whose place is gone goes with it. `DocumentEdit` uses this for every path that changes.
class Measurements {
public:
    /// Call this before the path changes.
    void add(const plugin::Art& path);
    /// The new index of each old segment of the path; -1 for one that is gone.
    void segmentsBecome(const plugin::Art& path, std::vector<int> newIndices);
    /// Call this after the changes. It looks for the old places in the remaining art, and changes nothing.
    void findIn(const std::vector<const plugin::Art*>& art);
    /// Stores what was found. It may run twice.
    void relink();

private:
    struct Click {
        MarkupArt* markup;
        SourceArtData* record;
        AIArtHandle path;
        /// Where the click lay before the changes.
        plugin::ArtboardPoint place;
        /// Where the gesture of markup with a single click ended.
        std::optional<plugin::ArtboardPoint> end;
        /// Where the click lies now, and on which path.
        std::optional<FormerPlace::Found> found = {};
        AIArtHandle newPath = nullptr;
        /// How far the middle of its segment has moved, if that runs the other way now.
        std::optional<plugin::ArtboardPoint> reversedBy = {};
    };
    struct Outlines {
        std::vector<AIArtHandle> handles;
        FormerPlace::Paths paths;

        void add(const plugin::Art& path);
        /// The number of paths when it is none of them.
        std::size_t indexOf(AIArtHandle path) const;
    };

    void find(Click&, const Outlines& now) const;
    void findSegment(Click&, const Outlines& now) const;
    bool isCutAway(const MarkupArt&) const;

    static void relink(const Click&);
    static plugin::ArtboardPoint shiftOf(const Click&);

    std::optional<LinkedArtScope> loaded_;
    std::vector<Click> clicks_;
    Outlines former_;
    std::map<AIArtHandle, std::vector<int>> newIndices_;
};

}  // namespace kel::dv
