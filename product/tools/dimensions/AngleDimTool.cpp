#include "product/tools/dimensions/AngleDimTool.h"

#include "framework/art/Draw.h"
#include "framework/art/paths/PathArt.h"
#include "framework/host/values/DraftingGeometry.h"
#include "framework/host/values/Transformations.h"
#include "product/markup/GestureEnd.h"
#include "product/tools/dimensions/DimensionLettering.h"
#include "product/tools/dimensions/LooseText.h"
#include "product/tools/pieces/Pieces.h"
#include "product/tools/pieces/Terminators.h"
#include "product/units/Formatting.h"

#include <algorithm>
#include <cmath>
#include <numbers>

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

/// The corner of an angle, with the directions of its legs.
struct Corner {
    ArtboardPoint vertex;
    Angle legs[2];
    /// The number stands on the side of the greater of the two angles.
    bool isReflex = false;
    /// Both legs end far from where they would meet.
    bool isBeyondLegs = false;

    /// The turn from the first leg to the second one on that side, in radians.
    double turn() const {
        const double smaller = (legs[1] - legs[0]).rangeNegPiToPi().asRadians();
        return isReflex ? smaller - std::copysign(2 * std::numbers::pi, smaller) : smaller;
    }
    /// How far a direction lies along that turn, from 0 to 1. On a leg itself it would not tell the side, so it lies a
    /// hair beside it.
    double shareOf(const Angle& direction) const {
        constexpr double hair = 1e-6;
        const double whole = turn();
        const Angle middle = legs[0] + Angle(whole / 2);
        return std::clamp(0.5 + (direction - middle).rangeNegPiToPi().asRadians() / whole, hair, 1 - hair);
    }
};

/// Whether the leg ends before the vertex by more than a quarter of its length, as the side of a table leg does. At a
/// corner that is rounded or cut off, it ends closer to it.
bool endsBefore(const ArtboardPoint& vertex, const plugin::Bezier& leg) {
    const ArtboardPoint start = leg.startPoint() - vertex, end = leg.endPoint() - vertex;
    const double gap = std::min(ArtboardPoint() | start, ArtboardPoint() | end);
    return start.dotProduct(end) > 0 && gap > (start | end) / 4;
}

std::optional<plugin::Bezier> legOf(const SourceArtData& click) {
    const plugin::PathArt* path = gestureEnd::pathWithSegment(click);
    return path ? path->bezier(click.segNum()) : std::nullopt;
}

std::optional<Corner> cornerNow(const SourceArtData& first, const SourceArtData& second) {
    const std::optional<plugin::Bezier> one = legOf(first), other = legOf(second);
    const std::optional<ArtboardPoint> vertex = one && other ? vertexOf(*one, *other) : std::nullopt;
    if (!vertex) return {};
    return Corner{.vertex = *vertex,
                  .legs = {averagedAngle(first.ptOnSegAtTValue(), first.tValue(), *one, *vertex),
                           averagedAngle(second.ptOnSegAtTValue(), second.tValue(), *other, *vertex)},
                  .isBeyondLegs = endsBefore(*vertex, *one) && endsBefore(*vertex, *other)};
}

/// The arc is the lowest open piece that has handles, however flat it is. Round arrowheads are closed.
std::vector<plugin::Bezier> arcOf(const MarkupArt& markup) {
    const auto hasHandle = [](const plugin::Bezier& part) {
        return part.startOutPoint() != part.startPoint() || part.endInPoint() != part.endPoint();
    };
    for (std::unique_ptr<Art> piece = markup.lastChild(); piece; piece = piece->priorSibling()) {
        if (piece->artType() != kPathArt || piece->path()->closed()) continue;
        std::vector<plugin::Bezier> arc = piece->path()->beziers();
        if (std::ranges::any_of(arc, hasHandle)) return arc;
    }
    return {};
}

/// How far the user has moved the arc; nothing when he has turned or reshaped it.
std::optional<ArtboardPoint> wayOfArc(const MarkupArt& markup, const std::vector<plugin::Bezier>& arc) {
    const std::vector<ArtboardPoint>& before = markup.recordedAnchors();
    const std::vector<ArtboardPoint> now = markup.anchors();
    // Without a record nobody has seen the markup change.
    if (before.size() != now.size()) return ArtboardPoint();
    const auto wayOf = [&](const ArtboardPoint& anchor) {
        const auto place = static_cast<std::size_t>(std::ranges::find(now, anchor) - now.begin());
        return place < now.size() ? anchor - before[place] : ArtboardPoint();
    };
    constexpr double tolerance = 0.01;
    const ArtboardPoint way = wayOf(arc.front().startPoint());
    return way.closeTo(wayOf(arc.back().endPoint()), tolerance) ? std::optional(way) : std::nullopt;
}

/// The arc of a markup as it was drawn, wherever it has gone since.
std::vector<plugin::Bezier> drawnArc(const MarkupArt& markup) {
    std::vector<plugin::Bezier> arc = arcOf(markup);
    if (arc.empty()) return arc;
    const std::optional<plugin::TransformMatrix>& matrix = markup.sourceArtData().front()->matrix();
    const std::optional<ArtboardPoint> way = matrix ? std::nullopt : wayOfArc(markup, arc);
    plugin::TransformMatrix back;
    if (matrix ? !matrix->invert(back) : !way) return {};
    const auto before = [&](const ArtboardPoint& point) {
        return matrix ? plugin::transformedOnPage(point, back) : point - *way;
    };
    for (plugin::Bezier& part : arc)
        part.setPoints(before(part.startPoint()), before(part.startOutPoint()), before(part.endInPoint()),
                       before(part.endPoint()));
    return arc;
}

/// The corner when the markup was drawn. Its arc tells, since other markup may have renewed the records of the art.
std::optional<Corner> cornerAsDrawn(const MarkupArt& markup) {
    const std::vector<plugin::Bezier> arc = drawnArc(markup);
    if (arc.empty()) return {};
    const ArtboardPoint &start = arc.front().startPoint(), &end = arc.front().endPoint();
    ArtboardPoint vertex;
    if (!plugin::findIntersectionPoint(start, start.move(1, arc.front().normalAngle(0)), end,
                                       end.move(1, arc.front().normalAngle(1)), vertex))
        return {};
    const Angle from = vertex ^ start, to = vertex ^ arc.back().endPoint();
    const bool showsReflex = (to - from).range0To2Pi() > Angle::Pi();
    // The arc runs counter-clockwise, whichever leg was clicked first.
    const auto alongLegs = [&](const Angle& first, const Angle& second) {
        return (markup.sourceArtData()[0]->point() - vertex).dotProduct(ArtboardPoint::LengthAngle(1, first)) +
               (markup.sourceArtData()[1]->point() - vertex).dotProduct(ArtboardPoint::LengthAngle(1, second));
    };
    Corner corner{vertex, {from, to}, showsReflex != markup.markupData()->angleDimFlipSides()};
    if (alongLegs(to, from) > alongLegs(from, to)) std::swap(corner.legs[0], corner.legs[1]);
    return corner;
}

/// Whether the legs have another angle now, and would meet so far from them that the slightest change takes the vertex
/// a long way, as in a taper.
bool isChangedTaper(const Corner& before, const Corner& now) {
    // Each side of a tapered plate may lean by 7.5°. Those of a roof lean more, so the place where they meet hardly
    // moves.
    constexpr double taper = 15 * std::numbers::pi / 180;
    constexpr double rounding = 1e-6;
    const double turn = std::abs(now.turn()), formerTurn = std::abs(before.turn());
    return now.isBeyondLegs && std::min(turn, formerTurn) < taper && std::abs(turn - formerTurn) > rounding;
}

/// By how much both legs together have grown; nothing when no end of theirs is where it was. The records of the art may
/// be newer than the markup. But an end that nobody has moved still lies on the former line of its leg, and the click
/// keeps its share of the way from there.
std::optional<double> growthOfLegs(const Corner& before, const MarkupArt& markup) {
    // When the foot of a table leg gets thicker by a point, each side ends half a point beside its former line.
    constexpr double onLine = 0.1;
    // A click at the very end of a leg does not tell how long that was.
    constexpr double leastShare = 0.01;
    double former = 0, now = 0;
    int moved = 0;
    for (const std::size_t leg : {0, 1}) {
        const SourceArtData& click = *markup.sourceArtData()[leg];
        const std::optional<plugin::Bezier> side = legOf(click);
        if (!side) return {};
        const ArtboardPoint &place = click.point(), placeNow = click.ptOnSegAtTValue();
        const auto hasStayed = [&](const ArtboardPoint& end) {
            return (end | plugin::triangulate(place, end, before.vertex ^ place)) < onLine;
        };
        const double length = side->startPoint() | side->endPoint(), share = (side->startPoint() | placeNow) / length;
        moved += !placeNow.closeTo(place, SourceArtData::precision);
        if (share > leastShare && hasStayed(side->startPoint()))
            former += (side->startPoint() | place) / share;
        else if (1 - share > leastShare && hasStayed(side->endPoint()))
            former += (side->endPoint() | place) / (1 - share);
        else
            continue;
        now += length;
    }
    if (former == 0) return {};
    // Where a single leg was changed, neither has grown.
    return moved == 1 ? 1 : now / former;
}

/// Whether the legs are as far apart at the clicks as before. Between clicks at different heights that hardly shows, so
/// the way from each click square to the other leg counts too.
bool areAsFarApart(const Corner& before, const Corner& now, const SourceArtData& first, const SourceArtData& second) {
    // When the upper corners of a tapered plate are dragged outwards, its sides move apart by a hundredth near the
    // foot.
    constexpr double betweenClicks = 1.0 / 300;
    // A rib that is made longer keeps its height, but the way square to its sloping side changes by nearly a hundredth.
    // When the foot of a table leg gets thicker by a thirtieth, the way to its other side changes by a fortieth.
    constexpr double besideClicks = 1.0 / 50;
    const auto isSame = [](double length, double lengthNow, double tolerance) {
        return std::abs(lengthNow - length) <= tolerance * length;
    };
    const auto toOtherLeg = [](const Corner& corner, const ArtboardPoint& click) {
        return (corner.vertex | click) * std::abs(std::sin(corner.turn()));
    };
    const auto isSameBeside = [&](const SourceArtData& click) {
        return isSame(toOtherLeg(before, click.point()), toOtherLeg(now, click.ptOnSegAtTValue()), besideClicks);
    };
    return isSame(first.point() | second.point(), first.ptOnSegAtTValue() | second.ptOnSegAtTValue(), betweenClicks) &&
           isSameBeside(first) && isSameBeside(second);
}

/// How far from the corner a number stands now that stood at `end`: its distance grows as those of the clicks do. If
/// the legs of a taper are farther apart or closer there, it keeps its distance from the clicks instead, on the same
/// side of them, and that grows as the legs do.
double radiusNow(const Corner& before, const Corner& now, const MarkupArt& markup, const ArtboardPoint& end) {
    const SourceArtData &first = *markup.sourceArtData()[0], &second = *markup.sourceArtData()[1];
    const ArtboardPoint oneNow = first.ptOnSegAtTValue(), otherNow = second.ptOnSegAtTValue();
    const double radius = before.vertex | end,
                 ofClicks = ((before.vertex | first.point()) + (before.vertex | second.point())) / 2,
                 ofClicksNow = ((now.vertex | oneNow) + (now.vertex | otherNow)) / 2;
    constexpr double shortest = 1e-4;
    const std::optional<double> growth = isChangedTaper(before, now) && !areAsFarApart(before, now, first, second)
                                             ? growthOfLegs(before, markup)
                                             : std::nullopt;
    if (growth) {
        const ArtboardPoint way = (first.point() + second.point()) / 2 - before.vertex,
                            wayNow = (oneNow + otherNow) / 2 - now.vertex;
        const double beyond = *growth * (way.dotProduct(wayNow) > 0 ? radius - ofClicks : ofClicks - radius);
        if (ofClicksNow + beyond > shortest) return ofClicksNow + beyond;
    }
    return ofClicks < shortest ? radius : radius * ofClicksNow / ofClicks;
}

/// Where the cursor goes for a redraw. Seen from the corner, the number keeps its share of the angle.
std::optional<ArtboardPoint> pointOnArc(const MarkupArt& markup) {
    if (markup.sourceArtData().size() < 2) return {};
    const SourceArtData &first = *markup.sourceArtData()[0], &second = *markup.sourceArtData()[1];
    const ArtboardPoint end = gestureEnd::recordedEnd(first);
    std::optional<Corner> now = cornerNow(first, second);
    const std::optional<Corner> before = cornerAsDrawn(markup);
    if (!now || !before) return gestureEnd::offset(first.ptOnSegAtTValue(), first);
    now->isReflex = before->isReflex;
    const double share = before->shareOf(before->vertex ^ end);
    return now->vertex.move(radiusNow(*before, *now, markup, end), now->legs[0] + Angle(now->turn() * share));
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
