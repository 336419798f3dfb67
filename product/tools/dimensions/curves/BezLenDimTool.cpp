#include "product/tools/dimensions/curves/BezLenDimTool.h"

#include "framework/art/Draw.h"
#include "framework/art/paths/PathArt.h"
#include "framework/art/paths/PathCrossings.h"
#include "framework/plugin/Alerts.h"
#include "product/markup/GestureEnd.h"
#include "product/settings/Languages.h"
#include "product/tools/dimensions/DimensionLettering.h"
#include "product/tools/dimensions/LooseText.h"
#include "product/tools/edit/geometry/Outline.h"
#include "product/tools/offset/Offset.h"
#include "product/tools/offset/OffsetDistance.h"
#include "product/tools/pieces/Pieces.h"
#include "product/tools/pieces/Terminators.h"
#include "product/units/DimensionText.h"

#include <algorithm>
#include <tuple>

namespace kel::dv {

namespace {

using plugin::Bezier;
using plugin::PathPlace;
using Curve = std::vector<Bezier>;

constexpr auto twoClicksNeeded = "BezLenDimToolTwoClicksErrorKey";
constexpr Angle quarterTurn = Angle::Pi() / 2;

/// The distance of the dimension line from the path. In a mirrored drawing the normals point to the other side.
double recordedDistance(const MarkupArt& markup) {
    const SourceArtData& click = *markup.sourceArtData().front();
    return click.mirrored() ? -click.distance() : click.distance();
}

/// In a redraw the dimension line keeps its distance, measured along the normal at the first click.
std::optional<ArtboardPoint> pointOnParallel(const MarkupArt& markup) {
    const SourceArtData& click = *markup.sourceArtData().front();
    const plugin::PathArt* path = gestureEnd::pathWithSegment(click);
    const std::optional<Bezier> segment = path ? path->bezier(click.segNum()) : std::nullopt;
    if (!segment) return {};
    return click.ptOnSegAtTValue().move(recordedDistance(markup), segment->normalAngle(click.tValue()));
}

const KindOfMarkup lengthKind{
    .type = MarkupData::BezLenDim,
    .keys = {{&Keys::control, &MarkupData::bezLenDimUseLongerSide, &MarkupData::setBezLenDimUseLongerSide}},
    .gestureEnd = pointOnParallel,
    .reverse = [](SourceArtData& click) { click.setDistance(-click.distance()); },
};

// The measured piece

/// A click on an end of an open path is reported just inside the path, so places this close to an end count as the end.
PathPlace placeOf(const HitData& hit) {
    constexpr double atEnd = 0.0001;
    const double t = hit.tValue();
    return {static_cast<std::size_t>(hit.segIndex()), t <= atEnd ? 0 : t >= 1 - atEnd ? 1 : t};
}

/// A click on an anchor lies on both segments that meet there. This puts it on the one that starts there, or ends
/// there. Those without length have no direction, and are passed over.
HitData onSegmentThat(bool starts, const HitData& hit, const Curve& path) {
    const auto hasLength = [](const Bezier& segment) {
        return segment.curved() || !segment.startPoint().closeTo(segment.endPoint(), 1e-6);
    };
    const auto [index, t] = placeOf(hit);
    if (index >= path.size() || (t != (starts ? 1 : 0) && hasLength(path[index]))) return hit;
    const std::size_t step = starts ? 1 : path.size() - 1;
    std::size_t other = (index + step) % path.size();
    while (!hasLength(path[other]) && other != index) other = (other + step) % path.size();
    const ArtboardPoint& end = starts ? path[other].startPoint() : path[other].endPoint();
    if (!end.closeTo(hit.point(), 1e-6)) return hit;
    return {true, HitData::SegmentHit,       hit.point(),       hit.art()->clone(),
            0,    static_cast<short>(other), starts ? 0.0 : 1.0};
}

/// A click on the anchor between a curve and a straight edge counts as a click on the curve.
HitData onCurve(const HitData& hit, const Curve& path) {
    const auto [index, t] = placeOf(hit);
    return index < path.size() && !path[index].curved() ? onSegmentThat(t == 1, hit, path) : hit;
}

/// The part of a path from one place to another. If the second place comes first, it leads through the start of the
/// closed path.
Curve between(const Curve& path, const PathPlace& from, const PathPlace& to) {
    const std::size_t last = to < from ? to.index + path.size() : to.index;
    Curve piece;
    for (std::size_t i = from.index; i <= last; ++i) {
        const double start = i == from.index ? from.t : 0, end = i == last ? to.t : 1;
        const Bezier& segment = path[i % path.size()];
        if (end > start) piece.push_back(start == 0 && end == 1 ? segment : partOf(segment, start, end));
    }
    return piece;
}

double lengthOf(const Curve& curve) {
    double length = 0;
    for (const Bezier& segment : curve) length += segment.length();
    return length;
}

PathPoints pointsOf(const Curve& curve) {
    PathPoints points{{curve.front().startPoint(), true}};
    for (const Bezier& segment : curve) {
        points.back().out = segment.startOutPoint();
        points.emplace_back(segment.endPoint(), segment.endInPoint(), segment.endPoint(), true);
    }
    return points;
}

/// The point halfway along a curve, and the normal there.
std::pair<ArtboardPoint, Angle> middleOf(const Curve& curve) {
    double rest = lengthOf(curve) / 2;
    auto segment = curve.begin();
    for (; segment + 1 != curve.end() && segment->length() < rest; ++segment) rest -= segment->length();
    const double t = segment->tAtLength(rest);
    return {segment->evaluate(t), segment->normalAngle(t)};
}

// The drawing

/// One end of the measured piece.
struct End {
    ArtboardPoint point;
    Angle normal;
    /// The direction in which the path goes on beyond the piece.
    Angle onwards;
};

void drawLines(const Offset& parallel, const End (&ends)[2], const NewMarkup& markup) {
    const DimensionStyle& style = markup.dimensionStyle();
    const AIPathStyle look = style.pathStyle();
    draw::namePiece(*plugin::draw::path(parallel.points, false, &markup.art(), &look),
                    "Radodedavuruz_DimensionLineArtStrKey");

    const double side = parallel.distance < 0 ? -1 : 1, gap = side * style.witnessGap();
    const double reach = parallel.distance + gap + side * style.witnessExtension();
    for (const End& end : ends)
        draw::piece({end.point.move(gap, end.normal), end.point.move(reach, end.normal)}, style.witnessPathStyle(),
                    markup.art(), "Radodedavuruz_WitnessLineArtStrKey");

    const Curve line = plugin::PathArt::beziers(parallel.points, false);
    draw::terminator(line.front().startPoint(), style, line.front().tangentAngle(0), markup.art());
    draw::terminator(line.back().endPoint(), style, line.back().tangentAngle(1) + Angle::Pi(), markup.art());
    if (style.lineExtension() <= 0) return;
    for (const End& end : ends) {
        const ArtboardPoint start = end.point.move(parallel.distance, end.normal);
        draw::piece({start, start.move(style.lineExtension(), end.onwards)}, look, markup.art(),
                    "Radodedavuruz_DimensionLineExtArtStrKey");
    }
}

void drawText(const Curve& piece, const Offset& parallel, const NewMarkup& markup) {
    const DimensionStyle& style = markup.dimensionStyle();
    const std::string text =
        draw::shownText(formatDimension(lengthOf(piece), markup.scale(), style), markup, markup.click(0));
    shareText(markup);
    const Angle normal = middleOf(piece).second, outwards = parallel.distance < 0 ? normal + Angle::Pi() : normal;
    const auto [middle, away] = middleOf(plugin::PathArt::beziers(parallel.points, false));
    const std::unique_ptr<Art> art = draw::looseText(text, middle, justifiedTowards(normal), markup);
    draw::finishLength(*art, text, markup);
    art->move(middle.move(style.textFloatDistance(), away), cornerBehind(outwards), false);
}

/// Returns the cursor. If that lies beside the part of a closed path that is not measured, it returns a point beside an
/// end of the measured piece instead, at the same distance from the path.
ArtboardPoint besidePiece(const ArtboardPoint& cursor, const Curve& piece, bool fromEnd, const Curve& path) {
    const ArtboardPoint& end = fromEnd ? piece.back().endPoint() : piece.front().startPoint();
    const double reach = end | cursor;
    const auto distance = distanceBeside(piece, cursor, 2 * reach) ? std::nullopt : distanceBeside(path, cursor, reach);
    return distance ? end.move(*distance, fromEnd ? piece.back().normalAngle(1) : piece.front().normalAngle(0))
                    : cursor;
}

/// The dimension line passes the cursor. One that only follows its curve keeps its distance, and goes along when the
/// user moves it.
Offset lineBeside(const Curve& piece, const Curve& path, bool closed, const DrawRequest& request) {
    // If the cursor lies beside no part of the piece, its distance is measured from the nearer end.
    const ArtboardPoint& cursor = request.cursor;
    const bool fromEnd = (cursor | piece.back().endPoint()) < (cursor | piece.front().startPoint());
    const std::size_t nearerSegment = fromEnd ? piece.size() - 1 : 0;
    const OffsetSource line{pointsOf(piece), false};
    const auto through = [&](const ArtboardPoint& point) {
        return draggedOffset(line, static_cast<short>(nearerSegment), fromEnd ? 1 : 0, point);
    };
    const auto [middle, side] = middleOf(piece);
    Offset parallel;
    if (request.keepsPlace) {
        const ArtboardPoint moved = cursor - pointOnParallel(*request.redrawn).value_or(cursor);
        const double onwards = moved.dotProduct(ArtboardPoint::LengthAngle(1, side));
        parallel = offsetBy(recordedDistance(*request.redrawn) + onwards, line, nearerSegment, cursor);
    } else {
        parallel = through(closed ? besidePiece(cursor, piece, fromEnd, path) : cursor);
    }
    if (parallel || !request.redrawn) return parallel;
    // The curve may be too tight for that distance. The line then moves closer, and at worst onto the curve, as an old
    // line would go on showing the old length.
    for (const double distance : {18, -18, 6})
        if (!parallel) parallel = through(middle.move(distance, side));
    return parallel ? parallel : Offset{.points = pointsOf(piece)};
}

/// The hits lie on one path, in its order.
Outcome drawLength(const HitData (&hits)[2], const Curve& path, const DrawRequest& request, NewMarkup& markup) {
    const PathPlace places[] = {placeOf(hits[0]), placeOf(hits[1])};
    Curve piece = between(path, places[0], places[1]);
    const plugin::PathArt& source = *hits[0].art()->path();
    // Of two halves that are equal but for rounding, each redraw has to take the same one.
    constexpr double rounding = 1e-4;
    const double whole = lengthOf(path);
    const bool isLonger = 2 * lengthOf(piece) > whole * (1 + rounding);
    const bool otherWay = source.closed() && isLonger != request.keys.control;
    if (otherWay) piece = between(path, places[1], places[0]);
    if (piece.empty()) return nothingDrawn();

    const Offset parallel = lineBeside(piece, path, source.closed(), request);
    if (!parallel) return nothingDrawn();

    End ends[2];
    for (int i = 0; i < 2; ++i) {
        const bool startsHere = (i == 0) != otherWay;
        // Where two curves meet in a corner, the witness line stands square on the measured one.
        const HitData hit = onSegmentThat(startsHere, hits[i], path);
        const Angle normal = path[placeOf(hit).index].normalAngle(hit.tValue());
        ends[i] = {hit.point(), normal, startsHere ? normal + quarterTurn : normal - quarterTurn};
        SourceArtData& click = markup.addClick(hit);
        click.setDistance(parallel.distance);
        click.setAngle(normal);
    }
    drawLines(parallel, ends, markup);
    drawText(piece, parallel, markup);
    return drawn();
}

}  // namespace

BezLenDimTool::BezLenDimTool(const ToolPlace& place)
    : Single(place, ToolTraits{.clicks = 2, .aim = Aim::points, .styleKeys = noStyleKeys}, lengthKind) {}

int BezLenDimTool::mouseDrag() {
    if (mouseDownLocs().size() != 1) return MarkupTool::mouseDrag();
    plugin::showMessageDialog(productText(twoClicksNeeded));
    resetCursorLocs();
    return handled;
}

Outcome BezLenDimTool::draw(const DrawRequest& request, DocumentEdit& edit) {
    const auto hasCurves = [](const HitData& hit) {
        return hit.onOutline() && !hitArtIsMarkupArt(hit.art()) &&
               std::ranges::any_of(hit.art()->path()->beziers(), &Bezier::curved);
    };
    HitData hits[] = {request.hitThatSuits(0, hasCurves, HitData::anchorsAndSegments),
                      request.hitThatSuits(1, hasCurves, HitData::anchorsAndSegments)};
    // Another path may lie on top at one of the clicks.
    const auto hasCurvesThere = [&](const HitData& hit, std::size_t) { return hasCurves(hit); };
    if (const auto ends = request.endsOnOneArt(hasCurvesThere, HitData::anchorsAndSegments))
        std::tie(hits[0], hits[1]) = *ends;
    if (!hits[0].onOutline() || !hits[1].onOutline()) return refuse(twoClicksNeeded);
    if (hitArtIsMarkupArt(hits[0].art())) return refuse("ClickSourceArtOnlyKey");
    if (!hits[0].art()->sameAs(hits[1].art())) return refuse("PathsMustBeTheSameKey");
    const Curve path = hits[0].art()->path()->beziers();
    // A recorded click lies on its curve already. If that was made straight, it still measures the same piece.
    if (!request.redrawn)
        for (HitData& hit : hits) hit = onCurve(hit, path);
    const auto isOnCurve = [&](const HitData& hit) {
        // A curve that has been divided into short pieces since has none that bends.
        const std::size_t index = placeOf(hit).index;
        return index < path.size() && (request.redrawn || path[index].curved());
    };
    if (!std::ranges::all_of(hits, isOnCurve)) return refuse("BezLenDimToolCurvedArcsOnlyKey");

    // An outline ends where it starts, so a click there is the earlier one.
    const auto alongPath = [&](const HitData& hit) {
        const PathPlace place = placeOf(hit), end{path.size() - 1, 1};
        return hit.art()->path()->closed() && place == end ? PathPlace{0, 0} : place;
    };
    if (alongPath(hits[1]) < alongPath(hits[0])) std::swap(hits[0], hits[1]);
    return drawLength(hits, path, request, beginMarkup(request, edit));
}

}  // namespace kel::dv
