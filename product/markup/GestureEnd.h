#pragma once

#include "product/markup/MarkupArt.h"

#include <optional>
#include <utility>

namespace kel::dv {

class AxoArt;

/// Finds the cursor point at which the gesture of a markup has to end for the same markup to be drawn again, with the
/// art that it measures as it is now.
class GestureEnd {
public:
    /// The markup has at least one click.
    explicit GestureEnd(const MarkupArt& markup);

    /// Nothing for kinds without such a point, and when the art that it depends on is gone.
    std::optional<plugin::ArtboardPoint> point() const;

private:
    using Point = plugin::ArtboardPoint;
    using Angle = plugin::Angle;

    /// What a dimension measures: it starts at a point and runs in a direction; the length has a sign.
    struct Span {
        Point start;
        Angle direction;
        double length = 0;
    };

    /// From the feature that was clicked to the dimension line.
    static Point offset(const Point& from, const SourceArtData& click) {
        return from.move(click.distance(), click.angle());
    }
    /// On the dimension line, where the text stood along the span.
    Point placed(const Span& span) const { return placed(span, first_.angle()); }
    Point placed(const Span& span, const Angle& side) const;
    /// Where a positive distance leads from an inclined segment. It turns with that.
    Angle sideOf(const Span& segment) const;

    std::optional<Point> angleOrCurve(bool crossing) const;
    std::optional<Point> circleCenter() const;
    /// Of the art that was clicked first; null when it has lost the segment since.
    const plugin::PathArt* pathWithSegment() const;
    std::optional<Point> filletCenter() const;
    std::optional<Point> besideSegment() const;
    Span inclinedSpan() const;
    Span faceSpan() const;
    /// Of a dimension on the face of the art, and of its witness lines.
    std::pair<Angle, Angle> faceDirections(const AxoArt& art, const Point& from) const;
    /// The art whose face the dimension lies on; null when it is gone.
    SourceArt* faceArt(const Point& from, const Point& to) const;

    const MarkupData& data_;
    const SourceArtData &first_, &last_;
    const SourceArtData* second_;
};

}  // namespace kel::dv
