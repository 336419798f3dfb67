#include "product/tools/dimensions/AngleDimTool.h"

#include "framework/art/Draw.h"
#include "framework/art/paths/PathArt.h"
#include "framework/host/values/DraftingGeometry.h"
#include "product/markup/GestureEnd.h"
#include "product/tools/dimensions/DimensionLettering.h"
#include "product/tools/dimensions/LooseText.h"
#include "product/tools/pieces/Pieces.h"
#include "product/tools/pieces/Terminators.h"
#include "product/units/Formatting.h"

#include <algorithm>
#include <cmath>

namespace kel::dv {

namespace {

constexpr Angle quarterTurn = Angle::Pi() / 2;

/// The arc of the dimension. It runs counter-clockwise from one leg to the other.
struct Arc {
    ArtboardPoint vertex;
    double radius;
    Angle from, to;

    Angle sweep() const { return (to - from).range0To2Pi(); }
    ArtboardPoint at(const Angle& direction) const { return vertex.move(radius, direction); }
    bool covers(const ArtboardPoint& point) const {
        return ((vertex ^ point) - from).range0To2Pi().asRadians() < sweep().asRadians();
    }
    ArtboardPoint middle() const { return at(from + sweep() / 2); }
};

/// The direction from the vertex to the click. A click on the vertex itself has none, so it is averaged with its
/// neighbours on the leg.
Angle averagedAngle(const ArtboardPoint& click, double t, const plugin::Bezier& leg, const ArtboardPoint& vertex) {
    constexpr double step = 0.001;
    return vertex ^ ((click + leg.evaluate(t - step) + leg.evaluate(t + step)) / 3);
}

std::optional<ArtboardPoint> vertexOf(const plugin::Bezier& first, const plugin::Bezier& second) {
    ArtboardPoint vertex;
    const bool cross = plugin::findIntersectionPoint(first.startPoint(), first.endPoint(), second.startPoint(),
                                                     second.endPoint(), vertex);
    return cross ? std::optional(vertex) : std::nullopt;
}

// Redrawing

/// Where the cursor was. It lies to both clicks as it did, and so turns and grows with the line between them.
ArtboardPoint besideClicks(const SourceArtData& first, const SourceArtData& second) {
    const ArtboardPoint from = first.ptOnSegAtTValue(), to = second.ptOnSegAtTValue();
    const double length = first.point() | second.point();
    constexpr double shortest = 1e-4;
    if (length < shortest) return gestureEnd::offset(from, first);
    const Angle aside = first.angle() - (first.point() ^ second.point());
    return from.move(first.distance() * (from | to) / length, (from ^ to) + (first.mirrored() ? -aside : aside));
}

/// Whether the drawn arc is more than a half circle. Seen along its start, it then ends on one side and leads to the
/// other, also after the drawing was stretched. The arc is the lowest curved piece of the markup.
std::optional<bool> showsReflexAngle(const MarkupArt& markup) {
    for (std::unique_ptr<Art> piece = markup.lastChild(); piece; piece = piece->priorSibling()) {
        if (piece->artType() != kPathArt) continue;
        const std::vector<plugin::Bezier> arc = piece->path()->beziers();
        if (std::ranges::none_of(arc, [](const plugin::Bezier& segment) { return segment.curved(); })) continue;
        const Angle start = arc.front().tangentAngle(0), end = arc.back().tangentAngle(1);
        const Angle chord = arc.front().startPoint() ^ arc.back().endPoint();
        return (end - start).sin() * (chord - start).sin() < 0;
    }
    return {};
}

std::optional<plugin::Bezier> legOf(const SourceArtData& click) {
    const plugin::PathArt* path = gestureEnd::pathWithSegment(click);
    return path ? path->bezier(click.segNum()) : std::nullopt;
}

/// Where the cursor goes for a redraw. If a leg has moved across its old place, it goes to the middle of the arc, as
/// the dimension would otherwise change from 90° to 270°.
std::optional<ArtboardPoint> pointOnArc(const MarkupArt& markup) {
    if (markup.sourceArtData().size() < 2) return {};
    const SourceArtData &first = *markup.sourceArtData()[0], &second = *markup.sourceArtData()[1];
    const ArtboardPoint end = besideClicks(first, second);
    const std::optional<plugin::Bezier> one = legOf(first), other = legOf(second);
    const std::optional<ArtboardPoint> vertex = one && other ? vertexOf(*one, *other) : std::nullopt;
    const std::optional<bool> isReflex = showsReflexAngle(markup);
    if (!vertex || !isReflex) return end;

    Arc side{*vertex, *vertex | end, averagedAngle(first.ptOnSegAtTValue(), first.tValue(), *one, *vertex),
             averagedAngle(second.ptOnSegAtTValue(), second.tValue(), *other, *vertex)};
    const bool cursorIsOutside = *isReflex != markup.markupData()->angleDimFlipSides();
    if ((side.sweep() > Angle::Pi()) != cursorIsOutside) std::swap(side.from, side.to);
    return side.covers(end) ? end : side.middle();
}

const KindOfMarkup angleKind{
    .type = MarkupData::AngleDim,
    .keys = {{&Keys::control, &MarkupData::angleDimFlipSides, &MarkupData::setAngleDimFlipSides},
             {&Keys::option, &MarkupData::angleDimHideWitnessLines, &MarkupData::setAngleDimHideWitnessLines}},
    .gestureEnd = pointOnArc,
};

// Drawing

void drawArc(const Arc& arc, const NewMarkup& markup) {
    const DimensionStyle& style = markup.dimensionStyle();
    const AIPathStyle look = style.pathStyle();
    const ArtboardPoint start = arc.at(arc.from), end = arc.at(arc.to);
    plugin::draw::arc(arc.vertex, start, end, &markup.art(), &look)->setCenterPointVisible(false);
    if (const double length = style.lineExtension(); length > 0) {
        constexpr auto name = "Radodedavuruz_DimensionLineExtArtStrKey";
        draw::piece({start, start.move(length, arc.from - quarterTurn)}, look, markup.art(), name);
        draw::piece({end, end.move(length, arc.to + quarterTurn)}, look, markup.art(), name);
    }
}

void drawAngle(const ArtboardPoint& vertex, const Angle (&legs)[2], const DrawRequest& request, NewMarkup& markup) {
    const DimensionStyle& style = markup.dimensionStyle();
    const Arc between{vertex, vertex | request.cursor, legs[0], legs[1]};
    const bool forwards = between.covers(request.cursor) != request.keys.control;
    const Arc arc = forwards ? between : Arc{vertex, between.radius, legs[1], legs[0]};

    if (!request.keys.option)
        for (const Angle& leg : legs)
            draw::piece({vertex, vertex.move(arc.radius + style.witnessExtension(), leg)}, style.witnessPathStyle(),
                        markup.art());
    drawArc(arc, markup);
    const Angle intoArc = forwards ? quarterTurn : -quarterTurn;
    draw::terminator(arc.at(legs[0]), style, legs[0] + intoArc, markup.art());
    draw::terminator(arc.at(legs[1]), style, legs[1] - intoArc, markup.art());

    constexpr double gap = 9;
    const std::string value = formatAngle(arc.sweep(), Angle::degrees, style.units()->precision());
    const ArtboardPoint onArc = request.keys.control ? arc.middle() : request.cursor;
    draw::textTowards(draw::shownText(value, markup, markup.click(0)), onArc.move(gap, vertex ^ onArc), vertex ^ onArc,
                      markup);
    shareText(markup);
}

}  // namespace

AngleDimTool::AngleDimTool(const ToolPlace& place)
    : Single(place, ToolTraits{.clicks = 2, .aim = Aim::directions}, angleKind) {}

Outcome AngleDimTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const auto isStraight = [](const HitData& hit) {
        const std::optional<plugin::Bezier> line = hit.onOutline() ? hit.bezier() : std::nullopt;
        return line && !line->curved() && !hitArtIsMarkupArt(hit.art());
    };
    const HitData hits[] = {request.hitThatSuits(0, isStraight), request.hitThatSuits(1, isStraight)};
    if (!hits[0].onOutline() || !hits[1].onOutline()) return refuseWithoutArtwork();
    if (hitArtIsMarkupArt(hits[0].art()) || hitArtIsMarkupArt(hits[1].art())) return refuse("ClickSourceArtOnlyKey");
    const std::optional<plugin::Bezier> first = hits[0].bezier(), second = hits[1].bezier();
    if (!first || !second || first->curved() || second->curved()) return refuse("AngleDimToolStraightPathsOnlyKey");
    const std::optional<ArtboardPoint> vertex = vertexOf(*first, *second);
    if (!vertex) return refuse("NoParallelPathsKey");
    constexpr double leastRadius = 1e-6;
    if ((*vertex | request.cursor) < leastRadius) return nothingDrawn();

    NewMarkup& markup = beginMarkup(request, edit);
    for (const HitData& hit : hits) recordWay(markup.addClick(hit), hit.point(), request.cursor);
    const Angle legs[] = {averagedAngle(hits[0].point(), hits[0].tValue(), *first, *vertex),
                          averagedAngle(hits[1].point(), hits[1].tValue(), *second, *vertex)};
    drawAngle(*vertex, legs, request, markup);
    return drawn();
}

}  // namespace kel::dv
