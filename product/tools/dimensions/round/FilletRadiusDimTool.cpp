/*
 * Draws a radius dimension on an arc of a path. The clicked segment becomes a Fillet: its curve
 * and the neighbouring arcs about the same centre give a radius and the range of directions that
 * the leader may take. The draw clamps the cursor's direction to that range, works out where the
 * leader bends, and records bend and angle in the click before it draws leader, terminator and
 * text. Here `a | b` is a distance and `a ^ b` is the direction from a to b.
 */
#include "product/tools/dimensions/round/FilletRadiusDimTool.h"

#include "framework/art/paths/Circles.h"
#include "framework/art/paths/PathArt.h"
#include "product/markup/GestureEnd.h"
#include "product/tools/dimensions/round/RadialText.h"
#include "product/tools/pieces/Terminators.h"

#include <algorithm>

namespace kel::dv {

namespace {

using plugin::Bezier;

const KindOfMarkup filletKind{.type = MarkupData::FilletRadiusDim,
                              .clicks = RedrawClicks::onArt,
                              .keys = {flipHeadKey()},
                              .gestureEnd = gestureEnd::fromCenterOfArc};

/// A run of arcs about one centre. It covers the directions counter-clockwise from `from` to `to`.
struct Fillet {
    ArtboardPoint center;
    double radius = 0;
    Angle from, to;

    static std::optional<Fillet> at(const HitData& hit) {
        if (!hit.onOutline() || hitArtIsMarkupArt(hit.art())) return {};
        return around(*hit.art()->path(), static_cast<std::size_t>(hit.segIndex()));
    }
    /// Returns nothing if the segment is no arc.
    static std::optional<Fillet> around(const plugin::PathArt& path, std::size_t segment) {
        const auto [arcs, ofSegment] = plugin::DrawnCurves(path.beziers(), path.closed());
        if (segment >= ofSegment.size()) return {};
        const std::size_t clicked = ofSegment[segment];
        Fillet fillet;
        if (!arcs[clicked].isCircularArc()) return {};
        if (!arcs[clicked].radiusAndCenter(0.5, fillet.radius, fillet.center)) return {};
        // The run grows both ways from the clicked arc while neighbours share its centre.
        // includes() reads only the centre of the fillet, so it works before `from` and `to` are
        // set.
        std::size_t first = clicked, last = clicked;
        while (first > 0 && fillet.includes(arcs[first - 1])) --first;
        while (last + 1 < arcs.size() && fillet.includes(arcs[last + 1])) ++last;

        fillet.from = fillet.center ^ arcs[first].startPoint();
        fillet.to = fillet.center ^ arcs[last].endPoint();
        const bool isWholeCircle = arcs[first].startPoint() == arcs[last].endPoint();
        // The ends come in path order, but covers() counts counter-clockwise. A clockwise arc from
        // 90° to 0° is first read as a range of 270°, in which its middle at 45° would lie 315°
        // along. It is not covered, so the ends are swapped.
        if (!isWholeCircle && !fillet.covers(fillet.center ^ arcs[clicked].cubic().at(0.5)))
            std::swap(fillet.from, fillet.to);
        return fillet;
    }

    bool includes(const Bezier& segment) const {
        constexpr double sameCenter = 1;
        ArtboardPoint other;
        return segment.isCircularArc() && segment.center(0.5, other) && other.closeTo(center, sameCenter);
    }
    bool covers(const Angle& direction) const {
        // Equal ends mean a full circle, which the comparison would take for an empty range.
        // Wrapping both differences lets a range cross 0°: 350° to 20° spans 30°, so 10° is
        // covered and 340° is not.
        return from == to || (direction - from).range0To2Pi().asRadians() <= (to - from).range0To2Pi().asRadians();
    }
    /// Returns the nearest direction that the arc covers.
    Angle clamp(const Angle& direction) const {
        if (covers(direction)) return direction;
        return to.delta(direction).asRadians() < from.delta(direction).asRadians() ? to : from;
    }
};

}  // namespace

FilletRadiusDimTool::FilletRadiusDimTool(const ToolPlace& place) : Single(place, ToolTraits{}, filletKind) {}

Outcome FilletRadiusDimTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const HitData hit = request.hitThatSuits(0, [](const HitData& one) { return Fillet::at(one).has_value(); });
    if (!hit.hit()) return refuseWithoutArtwork();
    if (hitArtIsMarkupArt(hit.art())) return refuse("ClickSourceArtOnlyKey");
    const std::optional<Fillet> fillet = Fillet::at(hit);
    if (!fillet) return refuse("FilletRadDimToolFilletsOnlyKey");

    const ArtboardPoint center = fillet->center;
    const double distance = center | request.cursor;
    // The clamp comes after Shift has rounded the direction, so the arc wins: on an arc from 0° to
    // 30°, a leader held at 45° goes to 30°.
    const Angle outwards = fillet->clamp(center ^ leaderPoint(center, request.cursor, request.keys));
    const ArtboardPoint onArc = center.move(fillet->radius, outwards), leader = center.move(distance, outwards);
    const bool isOutside = distance >= fillet->radius;
    const Angle toBend = isOutside ? outwards : outwards + Angle::Pi();
    // Inside the arc the bend lies inwards from it, by at most the radius, so it cannot pass the
    // centre. With radius 10 and the cursor 4 from the centre along the leader, it lies 6 inwards;
    // with the cursor across the centre it stops there.
    const ArtboardPoint bend =
        isOutside ? leader : onArc.move(std::min(fillet->radius, onArc | request.cursor), toBend);

    NewMarkup& markup = beginMarkup(request, edit);
    SourceArtData& click = markup.addClick(hit);
    // Record where the leader bends, so that a redraw bends it there again. On the centre itself the bend would have no
    // direction.
    constexpr double offCenter = 0.02;
    click.setDistance(std::max(center | bend, offCenter));
    click.setTextBeyond(click.distance() - fillet->radius);
    click.setAngle(outwards);
    const Shoulder shoulder{bend, Shoulder::isLeft(leader, center, request.keys)};
    shoulder.drawLeaderFrom(onArc.move(-markup.dimensionStyle().lineExtension(), toBend), markup);
    draw::terminator(onArc, markup.dimensionStyle(), toBend, markup.art());
    shoulder.drawText(radialText(RadialMeasure::radius, fillet->radius, markup, click), markup);
    return drawn();
}

}  // namespace kel::dv
