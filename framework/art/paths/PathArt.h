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
        /// A positive path runs counter-clockwise on the page.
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
    /// This and `setStyle` return false when the host refuses.
    bool setClosed(bool);
    bool isGuide() const;
    /// The style has neither fill nor stroke when the host fails.
    AIPathStyle style() const;
    bool setStyle(const AIPathStyle&);
    bool hasLength() const;
    double length() const;
    /// The area is positive when the path runs counter-clockwise on the page.
    double area() const;
    WindingOrderType windingOrder() const;
    void setWindingOrder(WindingOrderType);
    void reverseSegs();

    // Points. A range that reaches outside the path is clipped when reading. Functions that return a bool tell whether
    // the host succeeded.
    short segPointCount() const;
    bool setSegPointCount(short);
    /// The list is empty when the host fails.
    std::vector<PathSegPoint> segPoints() const;
    bool segPoints(short index, short count, PathSegPoint* out) const;
    bool setSegPoints(short index, short count, const PathSegPoint*);
    /// Replaces all points, or none when the host refuses.
    bool setSegPoints(const std::vector<PathSegPoint>&);
    /// Inserts after the point of that index. An index of -1 puts one point before the first, -n puts n points there.
    bool insertSegPoints(short index, short count, const PathSegPoint*);
    bool deleteSegPoints(short index, short count);
    /// Makes point k the first one. Negative numbers count from the end.
    void rotateSegPoints(short k);
    /// Returns 0 for an empty path.
    short segPointClosestToPoint(const ArtboardPoint&) const;
    void endPoints(ArtboardPoint& first, ArtboardPoint& last) const;
    /// The host's selection state of the point, 0 for none: see `anchorSelected`.
    short segPointSelected(short index) const;
    bool allSegPointsSelected() const;

    // Segments
    short segCount() const;
    void setSegCount(short);
    /// Reads the count + 1 points of a run of segments. A run that ends with the closing segment gives only `count`
    /// points, unless it is that segment alone. Segment -1 also means the closing one.
    bool segs(short index, short count, PathSegPoint* out) const;
    void setSegs(short index, short count, const PathSegPoint*);
    void insertSegs(short index, short count, const PathSegPoint*);
    /// Opens a closed path at the gap.
    void deleteSegs(short index, short count);
    bool segSelected(short index) const;
    /// The last and the first point: the segment that closes the path, or would.
    bool phantomSeg(PathSegPoint* out) const;
    bool phantomSegPoints(PathSegPoint* out) const { return phantomSeg(out); }
    /// Returns nothing for a path without segments, and when the host fails.
    std::optional<Bezier> bezier(short index) const;
    std::vector<Bezier> beziers() const { return beziers(segPoints(), closed()); }
    static std::vector<Bezier> beziers(const std::vector<PathSegPoint>&, bool closed);

    // Measures along the path
    /// Measures whole segments, from `a` up to but not including `b`.
    double sublength(short a, short b) const;
    /// Measures the length between two places, given in either order.
    double sublength(short seg1, double t1, short seg2, double t2) const;
    double tAtLength(short seg, double length) const;
    /// Adds a point behind that of the segment's index and keeps the shape; in segment -1, the closing one, it becomes
    /// the first. Segments without handles stay without. False, and the path as it was, when the host refuses.
    bool insertSegPointAtT(short seg, double t);
    /// Returns the point halfway along the path.
    ArtboardPoint midPoint() const;

    /// A path is rectangular when its four anchors are the corners of an upright rectangle.
    bool isRectangular() const;
    /// A path is circular when it is four arcs about one centre.
    bool isCircular() const;
    /// Segments count as straight here when all their handles are retracted.
    bool hasStraightSegs() const;
    /// A path is straight when all its segments are straight and run in one direction.
    bool isStraight() const;
    /// The direction of a line; false and zero for other paths.
    bool angle(Angle& out) const;
    /// Tests the point by the even-odd rule.
    bool containsPoint(const ArtboardPoint&) const;
    /// Tests whether the path's fill covers the point, or shows it if the path clips.
    bool paintedAreaContains(const ArtboardPoint&) const;
    /// The segments around that area. The host fills an open path, and clips with it, up to the straight line between
    /// its ends.
    std::vector<Bezier> paintedOutline() const;

    // Crossings, as hits on this path. Art that is locked or hidden is passed over.
    /// Finds the crossings with every path of the document, this one included. There are none when this art is not a
    /// path.
    std::vector<HitData> getIntersections(bool includeGuides) const;
    /// Finds the crossings with that art only.
    std::vector<HitData> getIntersections(const Art* other, bool includeGuides) const;

    /// Which crossings bound the piece to cut out.
    enum class TrimDirectionType : int { afterClick = 1, beforeClick = 2, both = 3 };
    /// The reason why `trim` or `extend` did nothing; 0 means success.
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
    // `trim` is also available as two steps, for callers that must know beforehand what it will remove.
    struct TrimPiece {
        EditResult result = Edited;
        /// The piece lies between these places. An empty one stands for the start or the end of the path.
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
