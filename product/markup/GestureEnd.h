#pragma once

#include "product/markup/MarkupArt.h"

#include <optional>

/// Finds the cursor point at which the gesture of a markup has to end for the same markup to be drawn again, with the
/// measured art as it is now. Each `KindOfMarkup` names one of these functions, or has its own.
namespace kel::dv::gestureEnd {

using Point = plugin::ArtboardPoint;
using plugin::Angle;

/// What a dimension measures: it starts at a point and runs in a direction. The length has a sign.
struct Span {
    Point start;
    Angle direction;
    double length = 0;
};

inline constexpr Angle downwards = Angle::Pi() * 1.5;

/// The point at the click's recorded distance from another, in the direction in which its recorded angle leads now.
inline Point offset(const Point& from, const SourceArtData& click) {
    return from.move(click.distance(), click.directionNow(click.angle()));
}
/// Where the gesture ended when the click was recorded.
inline Point recordedEnd(const SourceArtData& click) { return click.point().move(click.distance(), click.angle()); }
/// The span between two points that a level or upright dimension measures. After a quarter turn of the drawing a level
/// one becomes upright, and the other way round.
Span alongAxis(const Point& from, const Point& to, bool upright, const SourceArtData& click);
/// The point on the line of a straight dimension where the text stood along the span.
Point onLine(const Span&, const MarkupArt&);
/// How far the circle that the art was drawn as lies from its centre, in a direction on the page; nothing for other
/// art.
std::optional<double> radiusTowards(const plugin::Art&, const Angle& direction);
/// The path that was clicked; null when it is gone, or has lost the segment.
const plugin::PathArt* pathWithSegment(const SourceArtData& click);

// The following functions are shared by several kinds of markup.

/// The gesture ends at the recorded distance and angle from the first click.
std::optional<Point> fromClick(const MarkupArt&);
/// The gesture ends at a point of the drawing. When markup and art are transformed together, that point goes along.
std::optional<Point> inTheOpen(const MarkupArt&);
/// The head of a label goes along too, but its line keeps its length on paper.
std::optional<Point> atHead(const MarkupArt&);
// The gesture ends at the recorded angle from the centre of the clicked art or arc. That of a radius or a diameter
// keeps its distance from the curve.
std::optional<Point> fromCenterOfArt(const MarkupArt&);
std::optional<Point> fromCenterOfArc(const MarkupArt&);
std::optional<Point> atClick(const MarkupArt&);
// The gesture ends on the line of a flat row of clicks.
std::optional<Point> alongX(const MarkupArt&);
std::optional<Point> alongY(const MarkupArt&);
std::optional<Point> alongClicks(const MarkupArt&);
// The gesture ends on the dimension line of a row on the face of a cube.
std::optional<Point> acrossFace(const MarkupArt&);
std::optional<Point> upFace(const MarkupArt&);

}  // namespace kel::dv::gestureEnd
