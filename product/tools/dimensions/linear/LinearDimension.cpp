/*
 * Derives a dimension line from two measured points and draws everything that belongs to it. The
 * side fixes the line's direction, the offset shifts the line to that side, and the second point
 * is projected onto it. The text is made first, because its bounds decide the layout, which says
 * how the line is broken, whether it has tails and whether the text must move. The lines and
 * terminators are then drawn from that layout into the same parent as the text.
 */
#include "product/tools/dimensions/linear/LinearDimension.h"

#include "framework/host/values/DraftingGeometry.h"
#include "product/tools/dimensions/DimensionLettering.h"
#include "product/tools/dimensions/linear/LinePlacement.h"
#include "product/tools/pieces/Pieces.h"
#include "product/tools/pieces/Terminators.h"

namespace kel::dv {

using plugin::BoundsPinPointType;

/// The least length of a dimension line, so that it has a direction even if there is nothing to measure.
constexpr double shortestLine = 0.001;

Angle LinearDimension::side() const {
    switch (type) {
        case DimensionType::horizontal:
            return Angle(270, Angle::degrees);
        case DimensionType::vertical:
            return Angle::Zero();
        default:
            return direction.value_or(first ^ second) - Angle(90, Angle::degrees);
    }
}

double LinearDimension::length() const {
    // A given direction measures only the part along it: from (0, 0) to (30, 40) in a level
    // direction, this is 30 and not 50.
    return draw::lengthForDimensionType(first, direction ? plugin::triangulate(first, second, along()) : second, type);
}

Line LinearDimension::line() const {
    const ArtboardPoint start = first.move(offset, side());
    const ArtboardPoint end = plugin::triangulate(first, second, along()).move(offset, side());
    // Points that coincide along the line would leave it without a direction, which the layout and
    // the terminators need.
    return {start, (start | end) < shortestLine ? start.move(shortestLine, along()) : end};
}

namespace draw {

namespace {

/// How far the text stands from the middle of the line, as a share of half its length; negative towards the start.
double textPlacement(const ArtboardPoint& text, const Line& line) {
    const double half = line.length() / 2;
    // A line stretched to the least length has a half of 0.0005, so it ends here and not in a
    // division by almost nothing.
    if (half < shortestLine) return 0;
    // On a line from 0 to 100, a text at 80 gives 30 / 50 = 0.6, one at 20 gives -0.6, and one at
    // 120 gives 1.4.
    const double placement = (line.middle() | text) / half;
    return (text | line.end) > (text | line.start) ? -placement : placement;
}

// Floats the text before turning it. The turn is about the bottom centre, which stays put, so the
// distance from the line survives it.
void place(Art& text, const TextStand& stand, double floatDistance) {
    if (stand.floats) {
        const ArtboardPoint middle = text.noStrokeBounds().midCenter();
        text.move(middle.move(floatDistance, stand.side), BoundsPinPointType::bottomCenter, false);
    }
    if (stand.rotation == Angle::Zero()) return;
    text.rotate(stand.rotation, stand.floats ? BoundsPinPointType::bottomCenter : BoundsPinPointType::midCenter, false);
}

/// Draws the lines of one dimension.
class Drawing {
public:
    Drawing(const DimensionStyle& style, const Art& markup)
        : style_(style),
          markup_(markup),
          terminator_(*style.terminator()),
          terminatorStyle_(style.terminator()->pathStyle(style.color())) {}

    void lines(const std::vector<Line>& lines, const char* nameKey = nullptr) {
        const AIPathStyle look = style_.pathStyle();
        for (const Line& line : lines) piece(line, look, markup_, nameKey);
    }

    /// Draws a line from near the measured point to just beyond the dimension line, or none if the point lies on that.
    void witnessLine(const ArtboardPoint& measured, const ArtboardPoint& end) {
        const double distance = measured | end;
        if (distance < 1e-5) return;
        const auto towardsEnd = [&](double length) { return measured.move(length, measured ^ end); };
        // With a distance of 20, a gap of 2 and an extension of 3, the line runs from 2 to 23.
        piece({towardsEnd(style_.witnessGap()), towardsEnd(distance + style_.witnessExtension())},
              style_.witnessPathStyle(), markup_, "Radodedavuruz_WitnessLineArtStrKey");
    }

    /// Draws a terminator at each end. Terminators inside the witness lines lie on the dimension line and point
    /// outwards.
    void terminators(const Line& line, bool inside) {
        const Angle along = line.direction(), back = along + Angle::Pi();
        terminator(line.start, inside ? along : back);
        terminator(line.end, inside ? back : along);
    }

private:
    void terminator(const ArtboardPoint& tip, const Angle& direction) {
        draw::terminator(tip, terminator_, direction, terminatorStyle_, markup_);
    }

    // The style and the art are only borrowed, so both must outlive the drawing.
    const DimensionStyle& style_;
    const Art& markup_;
    const Terminator terminator_;
    const AIPathStyle terminatorStyle_;
};

}  // namespace

void dimension(const LinearDimension& dimension, const NewMarkup& markup, const Art& parent, SourceArtData& click) {
    const DimensionStyle& style = markup.dimensionStyle();
    const std::unique_ptr<Art> text = dimensionText(dimension.text, dimension.length(), markup, parent, click);
    // The layout expects the box as it lies before floating and turning, so it is read ahead of
    // `place`.
    const ArtboardRect textBounds = text->noStrokeBounds();

    const Line line = dimension.line();
    const double placement = textPlacement(dimension.text, line);
    click.setTextPlacement(placement);
    if (std::abs(placement) > 1) click.setTextBeyond((std::abs(placement) - 1) * line.length() / 2);
    const TextStand usual = TextStand::on(line, style),
                    stand = dimension.uprightReading ? usual.reading(*dimension.uprightReading) : usual;
    const auto layout =
        DimensionLayout::around(textBounds, stand, line, dimension.extension, dimension.terminatorsOnLine, style);
    place(*text, stand, style.textFloatDistance());
    // This comes after `place`, so that the new middle replaces the floated position and is not
    // shifted by it.
    if (layout.textMiddle) text->move(*layout.textMiddle, BoundsPinPointType::midCenter, false);

    Drawing drawing(style, parent);
    drawing.lines(layout.pieces, "Radodedavuruz_DimensionLineArtStrKey");
    // The same flag made the layout keep to the inside, so `true` agrees with it.
    if (dimension.terminatorsOnLine) drawing.terminators(line, true);
    drawing.witnessLine(dimension.first, line.start);
    drawing.witnessLine(dimension.second, line.end);
    drawing.lines(layout.tails);
    if (!dimension.terminatorsOnLine) drawing.terminators(line, layout.terminatorsInside);
}

}  // namespace draw

}  // namespace kel::dv
