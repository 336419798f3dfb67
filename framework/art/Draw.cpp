/*
 * Builds paths and basic shapes as new art and hands back a wrapper. Lines, arcs, polygons,
 * triangles and chamfered rectangles are computed here as anchors and go through path(). Ellipses,
 * stars and the other rectangles are made by the host through hostShape(), which first has to
 * steer the host's insertion point, as those calls take no parent. If a style or the points are
 * refused, the art begun is disposed of again, so no partly finished shape stays in the document.
 */
#include "framework/art/Draw.h"

#include "framework/art/paths/PathArt.h"
#include "framework/host/HostWatch.h"
#include "framework/host/suites/HostSuites.h"

#include <cmath>
#include <numbers>

namespace kel::plugin::draw {

namespace {

using Points = std::vector<PathSegPoint>;

constexpr double quarter = std::numbers::pi / 2;

Drawn withCenter(Drawn art) {
    art->setCenterPointVisible(true);
    return art;
}

Points corners(const std::vector<ArtboardPoint>& points) {
    Points corners;
    corners.reserve(points.size());
    for (const ArtboardPoint& point : points) corners.emplace_back(point, true);
    return corners;
}

Drawn shape(const std::vector<ArtboardPoint>& points, const Art* parent, const AIPathStyle* style) {
    return withCenter(path(corners(points), true, parent, style));
}

/// Shapes that the host makes at its insertion point. `make` answers its error and the art.
template <class Make>
Drawn hostShape(const Art* parent, const AIPathStyle* style, const Make& make) {
    // The watch must exist before the insertion point is set, since that call returns nothing here
    // and a refusal shows only in watch.failed().
    AIArtHandle made = nullptr;
    Error refused = error::none;
    const HostWatch watch;
    if (parent) {
        parent->setAsInsertionPoint();
        // The shape would land wherever the insertion point was before.
        if (watch.failed() || !parent->artHandle()) return Art::none();
        refused = make(&made);
    } else {
        // An empty path serves as a marker: it is created on top, the insertion point is set by
        // it, and the shape is made while it still exists. It is disposed of whether or not the
        // shape was made.
        Art place(kPathArt, kPlaceAboveAll, nullptr);
        place.setAsInsertionPoint();
        refused = make(&made);
        place.dispose();
    }
    if (refused != error::none || !made) return Art::none();
    auto art = std::make_unique<Art>(made);
    if (style && !art->path()->setStyle(*style)) {
        art->dispose();
        return Art::none();
    }
    return withCenter(std::move(art));
}

/// Where an arc has its anchors: at both ends, and where a quadrant ends well between them. Next to an end there would
/// be a segment too short to be seen, which tools take for the end of the arc.
std::vector<double> anchorAngles(double from, double to) {
    // Angles are in radians, and `to` must not be less than `from`. From 0.785 to 2.356 the result
    // is 0.785, 1.571, 2.356. From 0 to 3.1416 it is 0, 1.571, 3.1416: the second quadrant end
    // coincides with `to` and is left to the last push_back. At least two angles come back, even
    // when both are equal, and arc() relies on that.
    constexpr double sliver = 1e-3;
    std::vector<double> angles{from};
    for (double k = std::floor((from + sliver) / quarter) + 1; k * quarter < to - sliver; ++k)
        angles.push_back(k * quarter);
    angles.push_back(to);
    return angles;
}

}  // namespace

Drawn path(const Points& points, bool closed, const Art* parent, const AIPathStyle* style) {
    // The paint order depends on the parent: "inside on top" needs a reference, while "above all"
    // goes with none.
    auto art = std::make_unique<Art>(kPathArt, parent ? kPlaceInsideOnTop : kPlaceAboveAll, parent);
    PathArt& path = *art->path();
    // Half a path is none. New ones are open.
    if (!path.setSegPoints(points) || (style && !path.setStyle(*style)) || (closed && !path.setClosed(true)))
        art->dispose();
    return art;
}

Drawn point(const ArtboardPoint& where, const Art* parent) { return path(corners({where}), false, parent, nullptr); }

Drawn line(const ArtboardPoint& start, const ArtboardPoint& end, const Art* parent, const AIPathStyle* style) {
    return path(corners({start, end}), false, parent, style);
}

Drawn arc(const ArtboardPoint& center, const ArtboardPoint& start, const ArtboardPoint& towards, const Art* parent,
          const AIPathStyle* style) {
    constexpr double fullTurn = 2 * std::numbers::pi, rounding = 1e-9;
    const double from = (center ^ start).range0To2Pi().asRadians();
    double to = (center ^ towards).range0To2Pi().asRadians();
    // Keeps the sweep counter-clockwise and not negative: from 270 to 90 degrees, the end becomes
    // 450 and the arc covers 180.
    if (from > to) to += fullTurn;
    // Both points may lie in the same direction, and rounding must not make a full turn of that.
    if (to - from > fullTurn - rounding) to = from;
    const std::vector<double> angles = anchorAngles(from, to);
    const double radius = center | start;
    // The handles with which a piece passes through the middle of its arc.
    const auto handleOfSegment = [&](std::size_t i) {
        // The usual cubic approximation of a circle: for a quarter turn and radius 100 the handle
        // is 4/3 * tan(22.5 degrees) * 100, about 55.2. Segment i lies between angles i and i + 1,
        // so i must stay below the last index.
        return 4.0 / 3.0 * std::tan((angles[i + 1] - angles[i]) / 4) * radius;
    };

    Points points;
    for (std::size_t i = 0, last = angles.size() - 1; i <= last; ++i) {
        // The first anchor is the caller's own point, free of the rounding that a trip through
        // angle and radius brings.
        const ArtboardPoint anchor = i ? center.move(radius, Angle(angles[i])) : start;
        // The two ends have a segment on one side only, so their outer handle borrows the length
        // of the inner one. For three angles the segments used are 0/0, 0/1 and 1/1.
        const double in = handleOfSegment(i ? i - 1 : 0), out = handleOfSegment(std::min(i, last - 1));
        // Handles lie on the tangent, a quarter turn from the radius: the incoming one points
        // back, the outgoing one ahead in the counter-clockwise direction.
        points.emplace_back(anchor, anchor.move(in, Angle(angles[i] - quarter)),
                            anchor.move(out, Angle(angles[i] + quarter)), false);
    }
    return withCenter(path(points, false, parent, style));
}

Drawn ellipse(const ArtboardPoint& where, double width, double height, bool centered, const Art* parent,
              const AIPathStyle* style) {
    const AIRealPoint at = where.toAIRealPoint();
    return hostShape(parent, style, [&](AIArtHandle* made) {
        return host::shapeConstruction()->oval(&at, width, height, centered, made);
    });
}

Drawn star(const ArtboardPoint& center, unsigned short points, double radius1, double radius2, const Art* parent,
           const AIPathStyle* style) {
    const AIRealPoint at = center.toAIRealPoint();
    return hostShape(parent, style, [&](AIArtHandle* made) {
        return host::shapeConstruction()->star(static_cast<std::int16_t>(points), &at, radius1, radius2, made);
    });
}

Drawn polygon(const std::vector<ArtboardPoint>& points, const Art* parent, const AIPathStyle* style) {
    constexpr std::size_t mostPoints = 32767;
    // Too long a list is turned down before any art is made, so nothing has to be taken back.
    return points.size() > mostPoints ? Art::none() : shape(points, parent, style);
}

Drawn triangle(const ArtboardPoint& center, double side, const Art* parent, const AIPathStyle* style) {
    // The centre is the centroid, a third of the height above the base. With side 60 the base lies
    // 17.32 below the centre and the tip 34.64 above it, straight over the centre.
    const double belowCenter = side / (2 * std::numbers::sqrt3);
    const ArtboardPoint left = center.offset(-side / 2, belowCenter);
    return shape({left.move(side, Angle(60, Angle::degrees)), left, left.offset(side, 0)}, parent, style);
}

Drawn rect(const ArtboardRect& rect, const Art* parent, const AIPathStyle* style) {
    const AIRealPoint from = rect.topLeft().toAIRealPoint(), to = rect.bottomRight().toAIRealPoint();
    double width = 0, height = 0;
    return hostShape(parent, style, [&](AIArtHandle* made) {
        return host::shapeConstruction()->rectangle(&from, &to, &width, &height, made);
    });
}

Drawn roundedRect(const ArtboardRect& rect, double radius, const Art* parent, const AIPathStyle* style) {
    const AIRealPoint from = rect.topLeft().toAIRealPoint(), to = rect.bottomRight().toAIRealPoint();
    return hostShape(parent, style, [&](AIArtHandle* made) {
        return host::shapeConstruction()->roundedRectangle(&from, &to, radius, radius, made);
    });
}

Drawn chamferedRect(const ArtboardRect& rect, double chamfer, const Art* parent, const AIPathStyle* style) {
    // Sorting the edges lets a rectangle with swapped sides work too; otherwise the cuts would
    // point outwards. For 0 to 100 by 0 to 50 and a chamfer of 10 the corners start at (0, 40),
    // (0, 10), (10, 0), (90, 0).
    const auto [left, right] = std::minmax({rect.left(), rect.right()});
    const auto [top, bottom] = std::minmax({rect.top(), rect.bottom()});
    return shape({{left, bottom - chamfer},
                  {left, top + chamfer},
                  {left + chamfer, top},
                  {right - chamfer, top},
                  {right, top + chamfer},
                  {right, bottom - chamfer},
                  {right - chamfer, bottom},
                  {left + chamfer, bottom}},
                 parent, style);
}

}  // namespace kel::plugin::draw
