#pragma once

#include "framework/art/paths/Bezier.h"
#include "product/markup/MarkupArt.h"
#include "product/markup/RowAxes.h"

#include <cstddef>
#include <optional>
#include <vector>

namespace kel::dv {

class SameOutlines;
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
        /// The index of the path among those that were searched, and of the segment on it.
        std::size_t path = 0, segment = 0;
        double t = 0;
        plugin::ArtboardPoint point = {};
        /// Several segments now draw the side that was clicked.
        bool divided = false;
        /// The segment is the one that was clicked, but runs the other way.
        bool reversed = false;
        /// Where a row records its first click to keep its line. It does so at a place as far out, if its art is as
        /// large as before, and where the corner of a slight taper was rounded.
        std::optional<plugin::ArtboardPoint> rowStart = {};
    };

    /// Takes the paths that have changed as they were, and the index of the clicked one. If that has other segments
    /// than the click recorded, the recorded point tells the place. The paths have to outlive this object.
    FormerPlace(const MarkupArt&, const SourceArtData& click, const Paths& former, std::size_t clicked = 0);

    std::optional<Found> findIn(const Paths&, ChangedBy) const;

private:
    struct Side {
        plugin::Bezier segment;
        bool endsHere;
        /// It is the end of another path.
        bool isSeparate = false;
    };

    using FindOnSide = std::optional<Found> (FormerPlace::*)(const Side&, const Paths&) const;

    void addSide(const plugin::Bezier&, bool isSeparate);
    bool isAsFarOut(const plugin::ArtboardPoint&, const plugin::ArtboardPoint&) const;
    bool runsAsFarOut(const Side&) const;
    bool leavesSquare(const Side&) const;
    std::vector<Side> sidesInOrder() const;
    bool keepsLine(const plugin::ArtboardPoint& start, const plugin::ArtboardRect& boxBefore,
                   const plugin::ArtboardRect& boxNow, const plugin::ArtboardPoint& step) const;
    bool isMeasured(const plugin::ArtboardPoint& corner) const;

    double distance(const Found&, const plugin::ArtboardPoint& to) const;
    std::optional<Found> onStraightRun(const plugin::ArtboardPoint&, const Paths&) const;
    std::optional<Found> find(const Paths&, ChangedBy) const;
    std::optional<Found> onFirst(FindOnSide, const Paths&) const;
    std::optional<Found> sameAnchor(const Paths&) const;
    std::optional<Found> restOfSides(const Paths&) const;
    std::optional<Found> restOf(const Side&, const Paths&) const;
    std::optional<Found> freeCorner(const Side&, const Paths&) const;
    std::optional<Found> freeCornerAsFarOut(const Paths&) const;
    std::optional<Found> nearestFreeCorner(const Paths&) const;
    std::optional<Found> farEnd(const Side&, const Paths&) const;
    std::optional<Found> whereRoundedAway(const Side&, const Paths&) const;
    std::optional<Found> onSideThatIsBack(const Paths&) const;
    std::optional<Found> byOrder(const Segments&) const;
    std::optional<Found> nearestPlace(const Paths&) const;
    /// The click's own share of a segment; nothing when there is no such segment.
    std::optional<Found> onSegment(const Segments&, int index) const;

    const SourceArtData& click_;
    const KindOfMarkup* const kind_;
    const RowAxes axes_;
    const Paths& former_;
    std::vector<plugin::ArtboardPoint> otherClicks_;
    plugin::ArtboardPoint point_;
    /// The clicked side, and after it all others that met it at a clicked anchor.
    std::vector<Side> sides_;
};

/// Whether the one leads back along the other.
bool runOppositeWays(const plugin::Bezier&, const plugin::Bezier&);

/// Stores in the record of a click where it lies now, on that path.
void recordPlace(const FormerPlace::Found&, const plugin::Art& path, MarkupArt&, SourceArtData& click);

/// Finds the clicked places again on paths that the user has changed, or on a single one of them.
void findAgain(MarkupArt&, SameOutlines&, const SourceArt* onlyOn = nullptr);

}  // namespace kel::dv
