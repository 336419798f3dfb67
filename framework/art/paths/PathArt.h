#pragma once

#include "framework/art/HitData.h"
#include "framework/art/paths/Bezier.h"
#include "framework/art/paths/PathCrossings.h"

#include <memory>
#include <optional>
#include <vector>

namespace kel::plugin {

/// The path that an art is. `Art::path()` makes it; it belongs to the art's wrapper and asks the host afresh each time.
///
/// Segment i runs from point i to point i + 1. On a closed path there is one more, from the last point to the first:
/// the closing segment.
class PathArt {
public:
    enum class WindingOrderType : int {
        /// Counter-clockwise on the page.
        positive = 1,
        negative = 2
    };

    /// The selection state of a point whose anchor is selected.
    static constexpr short anchorSelected = 1;

    explicit PathArt(Art* art) : art_(art) {}
    /// The copy is the same path, seen through a wrapper of its own.
    PathArt(const PathArt& other) : owned_(other.art_->clone()), art_(owned_.get()) {}
    PathArt& operator=(const PathArt&) = delete;

    bool closed() const;
    /// False when the host refuses; this also goes for the style.
    bool setClosed(bool);
    bool isGuide() const;
    /// No paint at all when the host does not say.
    AIPathStyle style() const;
    bool setStyle(const AIPathStyle&);
    bool hasLength() const;
    double length() const;
    /// Positive when the path runs counter-clockwise on the page.
    double area() const;
    WindingOrderType windingOrder() const;
    void setWindingOrder(WindingOrderType);
    void reverseSegs();

    // Points. What lies outside the path is cut off when reading. What answers a truth tells whether the host did it.
    short segPointCount() const;
    bool setSegPointCount(short);
    /// None when the host fails.
    std::vector<PathSegPoint> segPoints() const;
    bool segPoints(short index, short count, PathSegPoint* out) const;
    bool setSegPoints(short index, short count, const PathSegPoint*);
    /// Replaces all of them, or none when the host refuses.
    bool setSegPoints(const std::vector<PathSegPoint>&);
    /// Behind the point of that index; -1 puts one point before the first, -n puts n points there.
    bool insertSegPoints(short index, short count, const PathSegPoint*);
    bool deleteSegPoints(short index, short count);
    /// Makes point k the first one. Negative numbers count from the end.
    void rotateSegPoints(short k);
    /// 0 for an empty path.
    short segPointClosestToPoint(const ArtboardPoint&) const;
    void endPoints(ArtboardPoint& first, ArtboardPoint& last) const;
    /// The host's selection state of the point, 0 for none: see `anchorSelected`.
    short segPointSelected(short index) const;
    bool allSegPointsSelected() const;

    // Segments
    short segCount() const;
    void setSegCount(short);
    /// Reads the count + 1 points of a run of segments; of one that ends with the closing segment only count, unless
    /// that segment is all of it. Segment -1 is the closing one, too.
    bool segs(short index, short count, PathSegPoint* out) const;
    void setSegs(short index, short count, const PathSegPoint*);
    void insertSegs(short index, short count, const PathSegPoint*);
    /// Opens a closed path at the gap.
    void deleteSegs(short index, short count);
    bool segSelected(short index) const;
    /// The last and the first point: the segment that closes the path, or would.
    bool phantomSeg(PathSegPoint* out) const;
    bool phantomSegPoints(PathSegPoint* out) const { return phantomSeg(out); }
    /// Nothing for a path without segments, and when the host fails.
    std::optional<Bezier> bezier(short index) const;
    std::vector<Bezier> beziers() const { return beziers(segPoints(), closed()); }
    static std::vector<Bezier> beziers(const std::vector<PathSegPoint>&, bool closed);

    // Measures along the path
    /// Of whole segments, from one up to but not including the other.
    double sublength(short a, short b) const;
    /// Between two places, in either order.
    double sublength(short seg1, double t1, short seg2, double t2) const;
    double tAtLength(short seg, double length) const;
    /// Adds a point behind that of the segment's index and keeps the shape; in segment -1, the closing one, it becomes
    /// the first. Segments without handles stay without. False, and the path as it was, when the host refuses.
    bool insertSegPointAtT(short seg, double t);
    /// Halfway along the path.
    ArtboardPoint midPoint() const;

    /// Four anchors on the corners of an upright rectangle.
    bool isRectangular() const;
    /// Four arcs about one centre.
    bool isCircular() const;
    /// No segment has a handle out.
    bool hasStraightSegs() const;
    /// A line: all segments straight and in one direction.
    bool isStraight() const;
    /// The direction of a line; false and zero for other paths.
    bool angle(Angle& out) const;
    /// By the even-odd rule.
    bool containsPoint(const ArtboardPoint&) const;

    // Crossings, as hits on this path. Art that is locked or hidden is passed over.
    /// With every path of the document, this one included. None when the art is not a path.
    std::vector<HitData> getIntersections(bool includeGuides) const;
    /// With one art alone.
    std::vector<HitData> getIntersections(const Art* other, bool includeGuides) const;

    /// Which crossings bound the piece to cut out.
    enum class TrimDirectionType : int { afterClick = 1, beforeClick = 2, both = 3 };
    /// Why `trim` and `extend` did nothing; 0 when they did.
    enum EditResult : int {
        Edited = 0,
        TrimNotClicked = 10,
        TrimClosedPath = 11,
        TrimNoSegment = 12,
        ExtendNotClicked = 20,
        ExtendMeetsNothing = 21,
        ExtendNotAtEnd = 22,
        ExtendClosedPath = 23,
        ExtendNoSegment = 24
    };
    /// Cuts the path at the crossings next to the click and, if wanted, takes out the piece between them. Without any,
    /// the shorter end goes. What lies before a piece taken out of the middle becomes a path of its own: `piece`.
    EditResult trim(const HitData* click, bool removePiece, TrimDirectionType, bool includeGuides,
                    std::unique_ptr<Art>& piece);
    // The two halves of `trim`, for whoever has to know first what it will do.
    struct TrimPiece {
        EditResult result = Edited;
        /// Where the piece starts and ends; nothing stands for the start and the end of the path.
        std::optional<PathPlace> before = {}, after = {};
        bool isWholePath = false;
    };
    TrimPiece pieceToTrim(const HitData* click, TrimDirectionType, bool includeGuides, const PassOver& = {}) const;
    std::unique_ptr<Art> cutOut(const TrimPiece&, bool removePiece);
    /// Lengthens the end next to the click up to the art that the other hit names.
    EditResult extend(const HitData* click, const HitData* boundary, bool includeGuides);

private:
    AIArtHandle handle() const { return art_->artHandle(); }

    std::unique_ptr<Art> owned_;
    Art* art_;
};

}  // namespace kel::plugin
