/*
 * Turns the direction of a line and the style's placement for such lines into the side and
 * rotation of a text. `on` picks the setting and maps it to angles, and `reading` can then flip
 * the finished stand.
 */
#include "product/tools/dimensions/linear/TextStand.h"

#include "foundation/numbers/Numbers.h"

namespace kel::dv {

namespace {

using Placement = DimensionStyle::TextPlacement;

Placement placementOn(const Line& line, const DimensionStyle& style) {
    constexpr double tolerance = 0.01;
    if (utils::equalWithinTol(line.start.y, line.end.y, tolerance)) return style.hPlacement();
    if (utils::equalWithinTol(line.start.x, line.end.x, tolerance)) return style.vPlacement();
    return style.uPlacement();
}

}  // namespace

TextStand TextStand::on(const Line& line, const DimensionStyle& style) {
    constexpr geo::Angle level, up(90, geo::Angle::degrees), left(180, geo::Angle::degrees),
        down(270, geo::Angle::degrees);
    const geo::Angle along = line.direction();
    constexpr bool floats = true;

    switch (placementOn(line, style)) {
        case Placement::horizontalAbove:
            return {floats, up, level};
        case Placement::verticalInlineUpwards:
            return {!floats, {}, up};
        case Placement::verticalInlineDownwards:
            return {!floats, {}, down};
        case Placement::verticalLeft:
            return {floats, left, up};
        case Placement::verticalRight:
            return {floats, level, down};
        // Both angles are folded into half a turn, so the way the line was drawn does not matter:
        // at 30° or 210° the side is 120° and the text stands at 30°.
        case Placement::otherAbove:
            return {floats, (along + up).constrain0ToPi(), along.constrainNegPiOver2ToPiOver2()};
        case Placement::otherInlineAligned:
            return {!floats, {}, along.constrainNegPiOver2ToPiOver2()};
        default:
            return {!floats, {}, level};
    }
}

TextStand TextStand::reading(const geo::Angle& direction) const {
    // Up to 120° between text and direction is accepted. With a rotation of 0° and a direction of
    // 180° the cosine is -1, so a side of 90° becomes 270°.
    if ((rotation - direction).cos() > -0.5) return *this;
    return {floats, side + geo::Angle::Pi(), direction};
}

}  // namespace kel::dv
