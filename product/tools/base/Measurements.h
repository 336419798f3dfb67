#pragma once

#include "product/markup/FormerPlace.h"
#include "product/markup/LinkedArt.h"

#include <map>
#include <optional>
#include <vector>

namespace kel::dv {

/// What markup measures of paths that are about to be cut, joined or numbered anew. The markup goes on measuring the
/// same places; markup whose segment is gone goes with it. `DocumentEdit` uses this for every path that changes.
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
        long long markupID;
        SourceArtData* record;
        AIArtHandle path;
        /// Where it lies now, and on which path.
        std::optional<FormerPlace::Found> found = {};
        AIArtHandle newPath = nullptr;
        /// How far the middle of the clicked segment has moved, if that runs the other way now.
        std::optional<plugin::ArtboardPoint> reversedBy = {};
    };
    /// Paths with their segments.
    struct Outlines {
        std::vector<AIArtHandle> handles;
        FormerPlace::Paths paths;

        std::size_t indexOf(AIArtHandle path) const;
    };

    void find(Click&, const Outlines& now) const;
    std::optional<FormerPlace::Found> findNumbered(const Click&, const FormerPlace::Segments& now) const;
    bool isCutAway(long long markupID) const;
    static void relink(const Click&);
    plugin::ArtboardPoint shiftOf(const Click&) const;

    std::optional<LinkedArtScope> loaded_;
    std::vector<Click> clicks_;
    Outlines former_;
    std::map<AIArtHandle, std::vector<int>> newIndices_;
    /// Where the gesture of each markup ended, by its identifier.
    std::map<long long, plugin::ArtboardPoint> ends_;
};

}  // namespace kel::dv
