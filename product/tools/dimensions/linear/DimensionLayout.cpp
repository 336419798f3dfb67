#include "product/tools/dimensions/linear/DimensionLayout.h"

#include "foundation/numbers/Numbers.h"

#include <algorithm>

namespace kel::dv {

namespace {

using draw::DimLineExtension;
using plugin::Angle;
using plugin::ArtboardPoint;
using plugin::ArtboardRect;

/// A box turned about its middle.
struct TurnedBox {
    ArtboardRect box;
    Angle rotation;

    ArtboardPoint middle() const { return box.midCenter(); }
    double longerSide() const { return std::max(box.size.width, box.size.height); }

    bool contains(const ArtboardPoint& point) const { return box.containsPoint(point.rotate(middle(), -rotation)); }

    /// Where the line crosses the edges of the box, in order from the line's start.
    std::vector<ArtboardPoint> crossings(const Line& line) const {
        std::vector<ArtboardPoint> found(2);
        found.resize(
            static_cast<std::size_t>(box.lineIntersectionPoints(line.start, line.end, rotation, found[0], found[1])));
        std::ranges::sort(found, {}, [&](const ArtboardPoint& crossing) { return line.start | crossing; });
        return found;
    }
};

/// The text's box with the room that lines leave around it. Above and below it, flatter lines leave less, but level
/// ones leave all of the style's spacing.
ArtboardRect withRoom(const ArtboardRect& text, const Line& line, double spacing) {
    const double rise = std::abs(line.direction().sin() * spacing);
    return text.inset(-spacing, rise < 0.01 ? -spacing : -rise);
}

/// The line that leads from an end of the dimension line to a text beyond it. It stops at the text, but runs on below
/// one that floats.
std::optional<Line> tailToText(const Line& line, const TurnedBox& text, bool floats) {
    const double fromStart = line.start | text.middle(), fromEnd = line.end | text.middle();
    const bool beforeStart = fromEnd > fromStart;
    const ArtboardPoint &near = beforeStart ? line.start : line.end, &far = beforeStart ? line.end : line.start;
    const Line beyond{near, near.move(3 * std::min(fromStart, fromEnd), far ^ near)};
    const std::vector<ArtboardPoint> crossings = text.crossings(beyond);
    if (crossings.size() < 2) return {};
    return Line{near, crossings[floats ? 1 : 0]};
}

std::vector<Line> interrupted(const Line& line, const TurnedBox& room) {
    if (room.contains(line.start) && room.contains(line.end)) return {};
    const std::vector<ArtboardPoint> crossings = room.crossings(line);
    if (crossings.empty()) return {line};
    if (crossings.size() == 2) return {{crossings[1], line.end}, {line.start, crossings[0]}};
    const bool textAtStart = (line.end | room.middle()) > (line.start | room.middle());
    return {textAtStart ? Line{crossings[0], line.end} : Line{line.start, crossings[0]}};
}

/// Lengthens the line at the given ends, except where a line leads on to the text.
Line extended(const Line& line, DimLineExtension ends, const std::optional<Line>& tail, double length) {
    const auto runsOn = [&](const ArtboardPoint& end, DimLineExtension which) {
        return (ends == which || ends == DimLineExtension::both) && !(tail && tail->start.closeTo(end, 1e-5));
    };
    Line longer = line;
    if (runsOn(line.start, DimLineExtension::first)) longer.start = line.start.move(-length, line.direction());
    if (runsOn(line.end, DimLineExtension::second)) longer.end = line.end.move(length, line.direction());
    return longer;
}

DimensionLayout inside(const TurnedBox& text, const TurnedBox& room, bool floats, const Line& line,
                       DimLineExtension ends, const DimensionStyle& style) {
    const std::optional<Line> tail = tailToText(line, floats ? text : room, floats);
    const Line longer = extended(line, ends, tail, style.lineExtension());
    DimensionLayout layout;
    layout.pieces = floats ? std::vector{longer} : interrupted(longer, room);
    if (tail) layout.tails = {*tail};
    return layout;
}

bool between(const ArtboardPoint& point, const Line& line) {
    return utils::equalWithinTol((point ^ line.start).delta(point ^ line.end).asDegrees(), 180, 45);
}

/// The distance from the nearer end of the line to a text on its course. There is none if the text lies beside it.
std::optional<double> distanceToText(const Line& line, const TurnedBox& text) {
    const ArtboardPoint middle = line.middle();
    const double reach = std::max(text.longerSide(), 1.1 * (middle | text.middle()));
    const Line course{middle.move(-reach, line.direction()), middle.move(reach, line.direction())};
    std::optional<double> shortest;
    for (const ArtboardPoint& crossing : text.crossings(course)) {
        const double distance = std::min(line.start | crossing, line.end | crossing);
        shortest = std::min(shortest.value_or(distance), distance);
    }
    return shortest;
}

DimensionLayout outside(TurnedBox room, const Line& line, const DimensionStyle& style) {
    const double shortTail = 2 * style.terminator()->length();
    const Angle along = line.direction();
    std::optional<double> toText;
    DimensionLayout layout;
    if (!between(room.middle(), line)) {
        toText = distanceToText(line, room);
    } else if (!style.textSlide()) {
        const ArtboardPoint middle = room.middle();
        layout.textMiddle = middle.move((line.length() + room.longerSide()) / 2 + shortTail, middle ^ line.end);
        room.box.origin += *layout.textMiddle - middle;
        toText = distanceToText(line, room);
    }
    const double tail = toText.value_or(shortTail);
    layout.tails = {{line.end, line.end.move(tail, along)}, {line.start, line.start.move(-tail, along)}};
    layout.terminatorsInside = false;
    return layout;
}

}  // namespace

DimensionLayout DimensionLayout::around(const ArtboardRect& text, const TextStand& stand, const Line& line,
                                        DimLineExtension ends, bool alwaysInside, const DimensionStyle& style) {
    using Direction = DimensionStyle::TerminatorDirection;
    const TurnedBox room{withRoom(text, line, style.textSpacing()), stand.rotation};
    const Direction direction = style.terminatorDirection();
    if (alwaysInside || direction == Direction::inside ||
        (direction == Direction::bestSide && line.length() > room.longerSide()))
        return inside({text, stand.rotation}, room, stand.floats, line, ends, style);
    return outside({room.box, line.direction()}, line, style);
}

}  // namespace kel::dv
