#pragma once

#include "framework/art/paths/Bezier.h"
#include "product/markup/LinkedArt.h"

#include <map>
#include <optional>
#include <vector>

namespace kel::dv {

/// What markup measures of paths that are about to be cut, joined or numbered anew. The markup goes on measuring the
/// same segments; markup whose segment is gone goes with it. `DocumentEdit` uses this for every path that changes.
class Measurements {
public:
    /// Call this before the path changes.
    void add(const plugin::Art& path);
    /// The new index of each old segment of the path; -1 for one that is gone.
    void segmentsBecome(const plugin::Art& path, std::vector<int> newIndices);
    /// Call this after the changes. It looks for the old segments in the remaining art, and changes nothing.
    void findIn(const std::vector<const plugin::Art*>& art);
    /// Stores what was found. It may run twice.
    void relink();

private:
    /// A place on a path of the edit.
    struct Place {
        AIArtHandle path;
        short segment;
        double t;
        plugin::ArtboardPoint point;
        /// The segment is the old one, or runs the other way: its markup has to be held in its place.
        bool holdsMarkup;
        /// How far the middle of the segment has moved; markup that is held goes along.
        plugin::ArtboardPoint shift = {};
        /// The path still draws the old segment, but in several.
        bool divided = false;
    };
    struct Click {
        long long markupID;
        SourceArtData* record;
        AIArtHandle path;
        plugin::ArtboardPoint point;
        /// There is no segment when the click hit none.
        std::optional<plugin::Bezier> segment;
        std::optional<Place> found;
    };
    using Outlines = std::map<AIArtHandle, std::vector<plugin::Bezier>>;

    std::optional<Place> find(const Click&, const Outlines&) const;
    static AIArtHandle pathOfCutCorner(const Click&, const Outlines&);
    std::optional<Place> findHeld(const Click&, const Outlines&) const;
    bool isCutAway(long long markupID) const;
    static Place placeOn(const Click&, AIArtHandle path, std::size_t index, const plugin::Bezier& segment);
    static void relink(const Click&);

    std::optional<LinkedArtScope> loaded_;
    std::vector<Click> clicks_;
    std::map<AIArtHandle, std::vector<int>> newIndices_;
    /// Where the gesture of each markup ended, by its identifier.
    std::map<long long, plugin::ArtboardPoint> ends_;
};

}  // namespace kel::dv
