#include "product/markup/RowOnFace.h"

#include "framework/art/paths/PathArt.h"
#include "framework/host/values/DraftingGeometry.h"
#include "framework/host/values/Transformations.h"
#include "product/axonometric/AxoArt.h"
#include "product/axonometric/DimDirection.h"
#include "product/markup/SourceArt.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace kel::dv {

using plugin::Angle;
using plugin::ArtboardPoint;

namespace {

const SourceArtData& first(const MarkupArt& row) { return *row.sourceArtData().front(); }

/// How a clicked edge runs on the flat face.
struct Edge {
    Angle way;
    /// The sign of the area that its outline runs round. A mirror changes it. Straight lines have none.
    std::optional<bool> runsClockwise;
};

std::optional<bool> runsClockwise(const std::vector<plugin::Bezier>& outline, const FacePlane& plane) {
    constexpr double leastArea = 0.01;
    const ArtboardPoint& start = outline.front().startPoint();
    double twiceArea = 0;
    for (const plugin::Bezier& edge : outline) {
        ArtboardPoint from = plane.toFlat(edge.startPoint() - start);
        for (const ArtboardPoint& point : {edge.startOutPoint(), edge.endInPoint(), edge.endPoint()}) {
            const ArtboardPoint to = plane.toFlat(point - start);
            twiceArea += from.x * to.y - from.y * to.x;
            from = to;
        }
    }
    return std::abs(twiceArea) > leastArea ? std::optional(twiceArea > 0) : std::nullopt;
}

/// An edge without length, as either end of a slot has, gives way to the next one. Returns nothing without an outline.
std::optional<Edge> clickedEdge(const plugin::Art& art, short segment, const FacePlane& plane) {
    const std::vector<plugin::Bezier> outline = art.path()->beziers();
    const auto clicked = static_cast<std::size_t>(std::max<short>(segment, 0));
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const plugin::Bezier& edge = outline[(clicked + i) % outline.size()];
        if (edge.startPoint().closeTo(edge.endPoint(), 1e-3)) continue;
        const ArtboardPoint way = ArtboardPoint::LengthAngle(1, edge.tangentAngle(0));
        return Edge{ArtboardPoint() ^ plane.toFlat(way), runsClockwise(outline, plane)};
    }
    return {};
}

/// The side of the row on the page to which a step on the flat face leads: along the axis that the row does not
/// measure.
Angle nearerSide(const FacePlane& plane, bool upwards, const ArtboardPoint& flat) {
    const ArtboardPoint side =
        upwards ? ArtboardPoint(std::copysign(1, flat.x), 0) : ArtboardPoint(0, std::copysign(1, flat.y));
    return ArtboardPoint() ^ plane.toPage(side);
}

/// The face on which a clicked segment lies now; nothing when its art is flat or gone.
std::optional<FacePlane> faceOf(const SourceArtData& click) {
    SourceArt* art = click.sourceArt();
    return art && art->valid() ? FacePlane::ofSegment(*art, click.segNum()) : std::nullopt;
}

/// The face on which the turn of clicked art is told: that of the dimension for lines, as they lie on two faces. Lines
/// that slant do not tell theirs.
FacePlane faceOfTurn(const FacePlane& art, const FacePlane& dimension) {
    const bool slants = art.axis() == AxoAxis::ofSegment;
    const bool choosesFace = slants || (art.keepsToAxis() && art.liesOn(dimension.face()));
    return choosesFace ? FacePlane(art.view(), dimension.face(), art.foreshortened()) : art;
}

/// How clicked art has been turned on its face since the row was drawn, or mirrored there. One of its edges tells.
struct Turn {
    Angle edgeBefore, edgeNow;
    bool mirrored;

    /// Where a direction on the art leads now.
    Angle wayNow(const Angle& before) const {
        const Angle fromEdge = before - edgeBefore;
        return mirrored ? edgeNow - fromEdge : edgeNow + fromEdge;
    }
    /// Whether level edges have become upright, and upright ones level.
    bool swapsAxes() const { return std::abs(wayNow({}).cos()) < 0.01; }
};

/// Returns nothing when the edge does not tell.
std::optional<Turn> turnSinceDrawn(const SourceArtData& click, const FacePlane& now, const FacePlane& dimension) {
    // A centre mark is drawn anew when its hole turns, so it does not tell whether the plate has turned.
    if (MarkupArt(click.sourceArt()).isMarkupArtChild()) return {};
    const std::optional<Angle> former = click.wayOfEdge();
    const auto edge =
        former ? clickedEdge(*click.sourceArt(), click.segNum(), faceOfTurn(now, dimension)) : std::nullopt;
    if (!edge) return {};
    const bool mirrored =
        click.runsClockwise() && edge->runsClockwise && *click.runsClockwise() != *edge->runsClockwise;
    // The outline also runs the other way round when its path was reversed, and then an edge at 45° would mislead.
    if (mirrored && std::abs((*former * 2).cos()) < 0.01) return {};
    return Turn{*former, edge->way, mirrored};
}

/// The turn that swaps the axes of a row, if any. A thing that has not turned holds the row. But things may be mirrored
/// one after the other, and on the top face a mirror swaps the axes; so then the first one tells.
std::optional<Turn> turnThatSwapsAxes(std::vector<Turn> turns) {
    if (std::ranges::any_of(turns, &Turn::mirrored)) turns.resize(1);
    const bool turned = !turns.empty() && std::ranges::all_of(turns, &Turn::swapsAxes);
    return turned ? std::optional(turns.front()) : std::nullopt;
}

bool isSide(AxoFace face) { return face == AxoFace::left || face == AxoFace::right; }

/// The axis of a drawn line's first level segment, from the clicked one on. Upright ones look the same in a mirror.
AxoAxis levelAxis(const plugin::Art& art, short clicked, const FacePlane& plane) {
    const std::vector<plugin::Bezier> line = art.path()->beziers();
    for (std::size_t i = 0; i < line.size(); ++i) {
        const AxoAxis axis = axisOfSegment(line[(static_cast<std::size_t>(clicked) + i) % line.size()], plane.view());
        if (isSide(faceNamedAfter(axis))) return axis;
    }
    return AxoAxis::c;
}

/// Lines, and edges of art that only touches the face, do not take the row to another face. But a mirror takes them
/// from the left side of the cube to the right one, or back, and the row with them. One click tells, as with turns.
std::optional<RowOnFace> mirroredWithArt(const MarkupArt& row, const FacePlane& drawn, bool upwards,
                                         const ArtboardPoint& line) {
    for (std::size_t i = 0; i < std::min<std::size_t>(row.sourceArtData().size(), 2); ++i) {
        const SourceArtData& click = *row.sourceArtData()[i];
        const std::optional<FacePlane> now = faceOf(click);
        if (!now) continue;
        // An outline that still runs the same way round was not mirrored.
        const auto edge = clickedEdge(*click.sourceArt(), click.segNum(), faceOfTurn(*now, drawn));
        if (edge && edge->runsClockwise && edge->runsClockwise == click.runsClockwise()) return {};
        const AxoFace former = click.axis() ? faceNamedAfter(*click.axis()) : click.face().value_or(AxoFace::none);
        const AxoFace side =
            now->keepsToAxis() ? faceNamedAfter(levelAxis(*click.sourceArt(), click.segNum(), *now)) : now->face();
        if (!isSide(former) || !isSide(side)) continue;
        if (side == former) return {};

        const FacePlane face(now->view(), drawn.mirrored().face(), drawn.foreshortened());
        // The axes of the top face have changed places.
        if (face.face() == AxoFace::top) return RowOnFace{face, !upwards, nearerSide(face, !upwards, {line.y, line.x})};
        return RowOnFace{face, upwards, nearerSide(face, upwards, line)};
    }
    return {};
}

/// The drawing went by one matrix, and the row with it. Its axes show on which face it lies now.
std::optional<RowOnFace> goneWithDrawing(const MarkupArt& row, const FacePlane& drawn, bool upwards) {
    using enum FacePlane::Along;
    const SourceArtData& click = first(row);
    if (!click.matrix()) return {};
    const auto now = [&](const ArtboardPoint& step) { return click.placeNow(step) - click.placeNow({}); };
    const ArtboardPoint acrossNow = now(drawn.toPage({1, 0})), upNow = now(drawn.toPage({0, 1}));
    for (const FacePlane& face : drawn.facesOfBothCubes()) {
        if (face.edgeOn()) continue;
        const FacePlane::Along one = face.axisAlong(acrossNow), other = face.axisAlong(upNow);
        if (one == none || other == none || one == other) continue;
        const bool measuresUp = upwards == (one == across);
        const ArtboardPoint line = ArtboardPoint::LengthAngle(1, click.directionNow(click.angle()));
        return RowOnFace{face, measuresUp, nearerSide(face, measuresUp, face.toFlat(line))};
    }
    return {};
}

}  // namespace

bool tookOtherAxis(const MarkupArt& row) {
    const AxoArt onFace(&row);
    const AxoData& record = *onFace.axoData();
    return record.axis() == AxoAxis::unknown && row.sourceArtData().size() > 1 &&
           dimDirection(first(row).point(), row.sourceArtData()[1]->point(), record.face(), record.view()) ==
               DimDirection::upFace;
}

std::optional<RowOnFace> rowOnFace(const MarkupArt& row, bool upwards) {
    const std::optional<FacePlane> drawn = FacePlane::recorded(AxoArt(&row).axoData());
    if (!drawn) return {};
    upwards = upwards || tookOtherAxis(row);
    if (const auto gone = goneWithDrawing(row, *drawn, upwards)) return gone;

    // What lay there as a whole takes the row along to another face. Lines only turn it: they lie on two faces, and
    // those that slant now do not tell theirs.
    std::optional<FacePlane> face;
    std::vector<Turn> turns;
    for (std::size_t i = 0; i < std::min<std::size_t>(row.sourceArtData().size(), 2); ++i) {
        const SourceArtData& click = *row.sourceArtData()[i];
        const std::optional<FacePlane> now = faceOf(click);
        if (!now) return {};
        const bool slants = now->axis() == AxoAxis::ofSegment;
        if (!now->keepsToAxis() && (!slants || now->face() == drawn->face())) {
            if (click.face().value_or(drawn->face()) != drawn->face()) continue;
            if (face && face->face() != now->face()) return {};
            if (!face) face = now;
        }
        if (const auto turn = turnSinceDrawn(click, *now, *drawn)) turns.push_back(*turn);
    }
    const ArtboardPoint line =
        drawn->toFlat(ArtboardPoint::LengthAngle(1, first(row).directionNow(first(row).angle())));
    if (!face) {
        if (const auto mirrored = mirroredWithArt(row, *drawn, upwards, line)) return mirrored;
        face = drawn;
    }

    const std::optional<Turn> turn = turnThatSwapsAxes(std::move(turns));
    if (turn) upwards = !upwards;
    const ArtboardPoint side = turn ? ArtboardPoint::LengthAngle(1, turn->wayNow(ArtboardPoint() ^ line)) : line;
    return RowOnFace{*face, upwards, nearerSide(*face, upwards, side)};
}

void recordFace(SourceArtData& click, const plugin::Art& art, const FacePlane& dimension) {
    const std::optional<FacePlane> plane =
        click.segWasClicked() ? FacePlane::ofSegment(art, click.segNum()) : std::nullopt;
    if (!plane) return;
    click.setFace(plane->liesOn(dimension.face()) ? dimension.face() : plane->face());
    if (plane->keepsToAxis()) click.setAxis(levelAxis(art, click.segNum(), *plane));
    const auto edge = clickedEdge(art, click.segNum(), faceOfTurn(*plane, dimension));
    if (!edge) return;
    click.setWayOfEdge(edge->way);
    if (edge->runsClockwise) click.setRunsClockwise(*edge->runsClockwise);
}

}  // namespace kel::dv
