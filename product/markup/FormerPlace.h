#pragma once

#include "framework/art/paths/Bezier.h"
#include "product/markup/MarkupArt.h"

#include <cstddef>
#include <optional>
#include <vector>

namespace kel::dv {

struct KindOfMarkup;

/// A clicked place of a path as it was. It is found again on the path as it is, and goes to the same place whether a
/// tool has changed the path or the user.
class FormerPlace {
public:
    using Segments = std::vector<plugin::Bezier>;
    using Paths = std::vector<Segments>;
    enum class ChangedBy { tool, user };

    /// Where the place lies now.
    struct Found {
        /// The index of the path among those that were searched, and of its segment.
        std::size_t path = 0, segment = 0;
        double t = 0;
        plugin::ArtboardPoint point = {};
        /// Several segments now draw the side that was clicked.
        bool divided = false;
        /// From here to a corner that was deleted.
        std::optional<plugin::ArtboardPoint> wayBack = {};
        /// From here to the line of a row, or as it was recorded.
        double distance = 0;

        /// Records the place in the click. The path is the one on which it lies.
        void recordIn(SourceArtData& click, const plugin::PathArt& path) const;
    };

    /// Takes the changed paths as they were, with the clicked one first. If that has other segments than the click
    /// recorded, the recorded point tells the place.
    FormerPlace(const MarkupArt& markup, const SourceArtData& click, const Paths& former);

    std::optional<Found> findIn(const Paths& paths, ChangedBy) const;

private:
    struct Side {
        plugin::Bezier segment;
        bool endsHere;
        /// The side belongs to another path, an open one that ends here too.
        bool isSeparate = false;
    };

    void addSide(const plugin::Bezier&, bool isSeparate);
    bool isAsFarOut(const plugin::ArtboardPoint&, const plugin::ArtboardPoint&) const;
    bool isPreferred(const Side&) const;
    bool isMeasured(const plugin::ArtboardPoint& corner) const;

    std::optional<Found> find(const Paths&, ChangedBy) const;
    std::optional<Found> lostCorner(const Paths&) const;
    std::optional<Found> sameAnchor(const Paths&) const;
    std::optional<Found> onStraightenedEdge(const Paths&) const;
    std::optional<Found> restOf(const Side&, const Paths&) const;
    std::optional<Found> nearestCorner(const Paths&) const;
    std::optional<Found> withSameEnd(const Segments&) const;
    std::optional<Found> byOrder(const Segments&) const;
    Found onSegment(const Segments&, std::size_t index) const;

    const SourceArtData& click_;
    const KindOfMarkup* kind_;
    bool isFirst_;
    std::vector<plugin::ArtboardPoint> otherClicks_;
    plugin::ArtboardPoint point_;
    /// The clicked side comes first.
    std::vector<Side> sides_;
    plugin::Size size_;
};

}  // namespace kel::dv
