#include "product/tools/dimensions/round/CircleDimension.h"

#include "product/markup/GestureEnd.h"
#include "product/tools/pieces/Pieces.h"
#include "product/tools/pieces/Terminators.h"

namespace kel::dv {

namespace {

/// The host's coordinates are only this exact. Without an allowance, a diameter half-way between two rounded values
/// might be rounded down.
constexpr double allowance = 1.0 / 65536;

/// A radius has its line from the centre, a diameter from beyond the far side. Terminators stand inside the circle if
/// they fit.
void drawLineAcross(const CircleDimension& dimension, double radius, const Angle& outwards, const NewMarkup& markup) {
    const DimensionStyle& style = markup.dimensionStyle();
    const ArtboardPoint center = dimension.circle.center, near = center.move(radius, outwards);
    const bool isDiameter = dimension.measure == RadialMeasure::diameter,
               hasRoom = style.terminator()->length() < radius;
    if (isDiameter && hasRoom) draw::terminator(center.move(-radius, outwards), style, outwards, markup.art());
    const ArtboardPoint start = isDiameter ? center.move(-(radius + style.lineExtension()), outwards) : center;
    draw::piece({start, near}, style.pathStyle(), markup.art());
    if (hasRoom) draw::terminator(near, style, outwards - Angle::Pi(), markup.art());
}

}  // namespace

CircleDimension CircleDimension::at(RadialMeasure measure, const plugin::Circle& circle, const ArtboardPoint& cursor,
                                    const Keys& keys) {
    const ArtboardPoint leader = leaderPoint(circle.center, cursor, keys);
    return {measure, circle, leader, Shoulder::isLeft(leader, circle.center, keys)};
}

void draw::circleDiamOrRadDim(const CircleDimension& dimension, const NewMarkup& markup, SourceArtData& click) {
    const DimensionStyle& style = markup.dimensionStyle();
    const double radius = dimension.circle.radius + allowance / 2;
    const ArtboardPoint center = dimension.circle.center;
    const Angle outwards = center ^ dimension.leader;
    const ArtboardPoint onCircle = center.move(radius, outwards);
    click.setDistance(center | dimension.leader);
    click.setTextBeyond(click.distance() - dimension.circle.radius);
    click.setAngle(outwards);

    // A leader that ends on the circle itself counts as outside.
    const bool isInside = (center | dimension.leader) < radius - allowance;
    if (style.diameterLeaderSpansCircle())
        drawLineAcross(dimension, radius, outwards, markup);
    else
        terminator(onCircle, style, isInside ? outwards + Angle::Pi() : outwards, markup.art());

    const Shoulder shoulder{dimension.leader, dimension.textLeft};
    shoulder.drawLeaderFrom(onCircle, markup);
    const double length = dimension.measure == RadialMeasure::diameter ? 2 * radius : radius;
    shoulder.drawText(radialText(dimension.measure, length, markup, click), markup);
}

KindOfMarkup kindAtCircle(MarkupData::Type type) {
    return {.type = type,
            .clicks = RedrawClicks::onArt,
            .keys = {flipHeadKey()},
            .gestureEnd = gestureEnd::fromCenterOfArt};
}

}  // namespace kel::dv
