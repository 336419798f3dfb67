#include "product/tools/offset/Parallels.h"

#include "framework/art/paths/PathArt.h"
#include "product/tools/offset/OffsetDistance.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <optional>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::Bezier;
using plugin::PathArt;

namespace {

constexpr double unbounded = std::numeric_limits<double>::infinity();

/// Segments without length have no direction, and so no side.
std::vector<Bezier> segmentsWithLength(const PathPoints& points, bool closed) {
    std::vector<Bezier> segments = PathArt::beziers(points, closed);
    std::erase_if(segments, [](const Bezier& segment) {
        return segment.startPoint().closeTo(segment.endPoint(), 1e-6) && !segment.curved();
    });
    return segments;
}

ArtboardPoint beside(const Bezier& segment, double t, double distance) {
    return segment.cubic().at(t).move(distance, segment.normalAngle(t));
}

ArtboardPoint unitWay(const Bezier& line) {
    return (line.endPoint() - line.startPoint()) / (line.startPoint() | line.endPoint());
}

ArtboardPoint leftOf(const ArtboardPoint& way) { return {way.y, -way.x}; }

/// Where the parallels of two sides meet. Where the path doubles back they never do.
std::optional<ArtboardPoint> mitre(const ArtboardPoint& anchor, const ArtboardPoint& in, const ArtboardPoint& out,
                                   double distance) {
    constexpr double doubledBack = 5e-5;  // 1 + cos(turn), within 0.01 rad of a half turn
    const double openness = 1 + in.dotProduct(out);
    if (openness <= doubledBack) return {};
    return anchor + leftOf(in + out) * (distance / openness);
}

/// Adds the corner where two parallels meet. If they never do, a square end round the tip joins them.
void addCorner(PathPoints& points, const ArtboardPoint& anchor, const ArtboardPoint& in, const ArtboardPoint& out,
               double distance) {
    if (const auto corner = mitre(anchor, in, out, distance)) return void(points.emplace_back(*corner, false));
    const ArtboardPoint tip = anchor + in * std::abs(distance);
    points.emplace_back(tip + leftOf(in) * distance, false);
    points.emplace_back(tip + leftOf(out) * distance, false);
}

/// The ring on the wanted side of the source. The host may list the rings in any order, so each is compared with a few
/// points of the true parallel.
const PathPoints& nearestRing(const std::vector<PathPoints>& rings, const std::vector<Bezier>& source,
                              double distance) {
    if (rings.size() == 1) return rings.front();
    const std::size_t stride = source.size() / 4 + 1;
    std::vector<double> misses;
    for (const PathPoints& ring : rings) {
        const std::vector<Bezier> segments = PathArt::beziers(ring, true);
        double& miss = misses.emplace_back(0);
        for (std::size_t i = 0; i < source.size(); i += stride)
            miss += nearestPlace(segments, beside(source[i], 0.5, distance)).distance;
    }
    return rings[static_cast<std::size_t>(std::ranges::min_element(misses) - misses.begin())];
}

/// The segment of an outline that runs across one end of the stroke.
struct Cap {
    std::size_t segment = 0;
    /// Whether the outline runs across this cap from the other side to the wanted one.
    bool leadsToWantedSide = false;
};

template <class Filter>
Cap findCap(const PathPoints& ring, const Bezier& end, double t, double distance, Filter allowed) {
    const ArtboardPoint wanted = beside(end, t, distance), other = beside(end, t, -distance);
    Cap best;
    double bestMiss = unbounded;
    for (std::size_t i = 0; i < ring.size(); ++i) {
        const ArtboardPoint &from = ring[i].anchor, &to = ring[(i + 1) % ring.size()].anchor;
        for (const Cap cap : {Cap{i, true}, Cap{i, false}}) {
            const double miss = cap.leadsToWantedSide ? (from | other) + (to | wanted) : (from | wanted) + (to | other);
            if (miss >= bestMiss || !allowed(cap)) continue;
            best = cap;
            bestMiss = miss;
        }
    }
    return best;
}

PathPoints stretchBetweenCaps(const PathPoints& ring, const std::vector<Bezier>& source, double distance) {
    Cap opening = findCap(ring, source.front(), 0, distance, [](const Cap&) { return true; });
    // The two ends of a path may lie in one place, but their caps still run opposite ways.
    Cap closing = findCap(ring, source.back(), 1, distance,
                          [&opening](const Cap& cap) { return cap.leadsToWantedSide != opening.leadsToWantedSide; });
    if (!opening.leadsToWantedSide) std::swap(opening, closing);

    PathPoints stretch;
    for (std::size_t i = opening.segment; i != closing.segment;) {
        i = (i + 1) % ring.size();
        stretch.push_back(ring[i]);
    }
    if (stretch.size() < 2) return {};
    stretch.front().in = stretch.front().anchor;
    stretch.back().out = stretch.back().anchor;
    return stretch;
}

/// The host puts extra anchors on the straight sides of an outline. This keeps only those that lie beside an anchor of
/// the source.
PathPoints withWholeSides(const PathPoints& outline, bool closed, const std::vector<Bezier>& source, double distance) {
    const std::vector<Bezier> segments = PathArt::beziers(outline, closed);
    const auto isStraight = [](const Bezier& segment) {
        return !segment.curved() && segment.startPoint() != segment.endPoint();
    };
    const auto liesBesideAnchor = [&](const ArtboardPoint& point) {
        for (std::size_t i = closed ? 0 : 1; i < source.size(); ++i) {
            const Bezier &before = source[i ? i - 1 : source.size() - 1], &after = source[i];
            if (!isStraight(before) || !isStraight(after)) continue;
            const auto corner = mitre(after.startPoint(), unitWay(before), unitWay(after), distance);
            if (corner && corner->closeTo(point, 0.1)) return true;
        }
        return false;
    };
    PathPoints points;
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const bool isEnd = !closed && (i == 0 || i + 1 == outline.size());
        const Bezier &before = segments[i ? i - 1 : segments.size() - 1], &after = segments[isEnd ? 0 : i];
        const bool goesOn =
            !isEnd && isStraight(before) && isStraight(after) && unitWay(before).closeTo(unitWay(after), 1e-3);
        if (!goesOn || liesBesideAnchor(outline[i].anchor)) points.push_back(outline[i]);
    }
    return points;
}

}  // namespace

PathPoints mitredParallel(const PathPoints& source, bool closed, double distance) {
    const std::vector<Bezier> lines = segmentsWithLength(source, closed);
    if (lines.empty()) return {};
    PathPoints points;
    ArtboardPoint in = unitWay(closed ? lines.back() : lines.front());
    for (const Bezier& line : lines) {
        const ArtboardPoint out = unitWay(line);
        addCorner(points, line.startPoint(), in, out, distance);
        in = out;
    }
    if (!closed) addCorner(points, lines.back().endPoint(), in, in, distance);
    return points;
}

PathPoints sideOfOutline(const std::vector<PathPoints>& rings, const PathPoints& source, bool closed, double distance) {
    const std::vector<Bezier> segments = segmentsWithLength(source, closed);
    if (rings.empty() || segments.empty()) return {};
    const PathPoints& ring = nearestRing(rings, segments, distance);
    return withWholeSides(closed ? ring : stretchBetweenCaps(ring, segments, distance), closed, segments, distance);
}

}  // namespace kel::dv
