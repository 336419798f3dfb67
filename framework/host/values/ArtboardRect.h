#pragma once

#include "foundation/geometry/Box.h"
#include "framework/host/values/ArtboardPoint.h"
#include "framework/host/values/Size.h"

namespace kel::plugin {

/// The nine reference points of a box, row by row.
enum class BoundsPinPointType : int {
    topLeft = 1,
    topCenter,
    topRight,
    midLeft,
    midCenter,
    midRight,
    bottomLeft,
    bottomCenter,
    bottomRight
};

/// A box in the document: points, y growing downwards.
struct ArtboardRect : geo::Box<ArtboardRect, ArtboardPoint, Size> {
    using Box::Box;
    constexpr ArtboardRect(const ArtboardPoint& topLeft, const ArtboardPoint& bottomRight)
        : Box(topLeft, Size(bottomRight.x - topLeft.x, bottomRight.y - topLeft.y)) {}
    constexpr ArtboardRect(const AIRealRect& rect)
        : ArtboardRect(ArtboardPoint(AIRealPoint{rect.left, rect.top}),
                       ArtboardPoint(AIRealPoint{rect.right, rect.bottom})) {}

    static constexpr ArtboardRect XYWidthHeight(double x, double y, double width, double height) {
        return {ArtboardPoint(x, y), Size(width, height)};
    }
    static constexpr ArtboardRect LeftTopRightBottom(double left, double top, double right, double bottom) {
        return {ArtboardPoint(left, top), ArtboardPoint(right, bottom)};
    }

    constexpr AIRealRect toAIRealRect() const { return {left(), 0 - top(), right(), 0 - bottom()}; }

    // Each moves one edge; the opposite one stays.
    void setLeft(double left);
    void setTop(double top);
    void setRight(double right) { size.width = right - left(); }
    void setBottom(double bottom) { size.height = bottom - top(); }

    ArtboardPoint pointFromPinPoint(BoundsPinPointType) const;
    bool equalWithinTol(const ArtboardRect& other, double tolerance) const;

    /// Grows the box to take in the point and returns whether it had to. A box that began without size may end up with
    /// a negative one.
    bool enclosePoint(const ArtboardPoint&);
    [[nodiscard]] ArtboardRect unionRects(const ArtboardRect& other) const;
    /// Boxes that only touch have an intersection without size. For boxes that lie apart, it returns false and an empty
    /// box.
    bool intersection(const ArtboardRect& other, ArtboardRect& out) const;
    /// Scales the size and keeps the origin.
    [[nodiscard]] ArtboardRect scale(double sx, double sy) const;
    /// Finds the axes of the ellipse that has the box's proportions and passes through its four corners.
    void enclosingEllipse(double& width, double& height) const;

    /// Where the segment between two points crosses the edges of the box, turned about its centre. Returns how many
    /// points were found, 0 to 2, and writes no others.
    int lineIntersectionPoints(const ArtboardPoint& p1, const ArtboardPoint& p2, const Angle& angle,
                               ArtboardPoint& out1, ArtboardPoint& out2) const;
    int lineIntersectionPoints(const ArtboardPoint& p1, const ArtboardPoint& p2, ArtboardPoint& out1,
                               ArtboardPoint& out2) const;
};

}  // namespace kel::plugin
