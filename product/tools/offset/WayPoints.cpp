#include "product/tools/offset/WayPoints.h"

#include "framework/host/values/DraftingGeometry.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::PathSegPoint;

namespace {

/// What is shorter than this is not seen. Where many parallels cross, such pieces lie between them.
constexpr double speck = 0.02;

/// Curves of rounded coordinates meet almost smoothly. Corners that turn by less than this, in radians, are not meant.
constexpr double slight = 0.02;

/// The parallels lie a hair too far out, which would show in clean coordinates.
ArtboardPoint withoutHair(const ArtboardPoint& point) {
    constexpr double finest = 1e6;
    return {std::round(point.x * finest) / finest, std::round(point.y * finest) / finest};
}

double lengthOf(const ArtboardPoint& way) { return std::sqrt(way.dotProduct(way)); }

/// The part of one parallel along which a way leads. On a straight one the places run from 0 to 1, on a curve they are
/// those of the segment.
struct Run {
    std::size_t stretch;
    bool curved;
    double from, to;
};

class Shape {
public:
    Shape(const Circuit& circuit, const ParallelRing& ring) : circuit_(circuit), ring_(ring) {}

    std::vector<Run> runsOf(const std::vector<Leg>& legs) const {
        std::vector<Run> runs;
        for (const Leg& leg : legs) {
            const ParallelRing::Stretch& stretch = ring_[leg.stretch];
            if (stretch.beside != ParallelRing::Beside::curve) {
                runs.push_back({leg.stretch, false, leg.from, leg.to});
                continue;
            }
            const double endT = ring_.endT(leg.stretch), to = std::lerp(stretch.t, endT, leg.to);
            const bool goesOn = leg.from == 0 && stretch.t > 0 && !runs.empty() && runs.back().to == stretch.t;
            if (goesOn)
                runs.back().to = to;
            else
                runs.push_back({leg.stretch, true, std::lerp(stretch.t, endT, leg.from), to});
        }
        return runs;
    }

    /// Stretches lie close beside their curves, but not quite on them. From where two stretches cross, Newton's steps
    /// lead to where the curves do.
    void joinExactly(Run& run, Run& next) const {
        if (!run.curved && !next.curved) return;
        double s = run.to, t = next.from;
        for (int step = 0; step < 5; ++step) {
            const ArtboardPoint gap = at(next, t) - at(run, s), way = speed(run, s), nextWay = speed(next, t);
            const double turn = cross(way, nextWay);
            if (std::abs(turn) <= 1e-3 * lengthOf(way) * lengthOf(nextWay)) return;
            s += cross(gap, nextWay) / turn;
            t += cross(gap, way) / turn;
            if (!(s > run.from && s <= 1 && t >= 0 && t < next.to)) return;
        }
        run.to = s;
        next.from = t;
    }

    /// Whether one run continues the line of another. At an anchor of the path the copy keeps one, too.
    bool continues(const Run& run, const Run& next) const {
        if (run.curved || next.curved || next.stretch == ring_.after(run.stretch)) return false;
        const ArtboardPoint here = ring_.way(run.stretch), onwards = ring_.way(next.stretch);
        return here.dotProduct(onwards) > 0 &&
               std::abs(cross(here, onwards)) < 1e-4 * lengthOf(here) * lengthOf(onwards);
    }

    /// The mitre of a slight corner would only add anchors.
    bool isSpeck(const Run& run) const {
        const bool isWhole = run.from == 0 && run.to == 1;
        const bool ofMitre = isWhole && ring_[run.stretch].beside == ParallelRing::Beside::corner;
        const double longest = ofMitre ? std::max(speck, circuit_.distance() * slight / 2) : speck;
        return (at(run, run.from) | at(run, run.to)) < longest;
    }

    /// Where one run ends and the next one starts. What was left out between them becomes a part of the curve.
    ArtboardPoint joint(const Run& run, const Run& next) const {
        return run.curved && !next.curved ? at(next, next.from) : at(run, run.to);
    }

    ArtboardPoint at(const Run& run, double t) const {
        if (run.curved) return circuit_.beside(ring_[run.stretch].segment, t);
        return ring_.start(run.stretch) + ring_.way(run.stretch) * t;
    }

    /// Goes on from the last point.
    void draw(const Run& run, const ArtboardPoint& end, std::vector<PathSegPoint>& points) const {
        if (run.curved)
            drawCurve(run, run.from, run.to, end, points);
        else
            points.emplace_back(withoutHair(end), false);
    }

private:
    ArtboardPoint speed(const Run& run, double t) const {
        return run.curved ? circuit_.speedBeside(ring_[run.stretch].segment, t) : ring_.way(run.stretch);
    }

    void drawCurve(const Run& run, double from, double to, const ArtboardPoint& end,
                   std::vector<PathSegPoint>& points) const {
        const ArtboardPoint start = points.back().anchor;
        const auto [out, in] = handles(run, from, to, start, end);
        if (to - from > 1.0 / 1024 && !follows({start, start + out, end - in, end}, run, from, to)) {
            const double middle = (from + to) / 2;
            drawCurve(run, from, middle, at(run, middle), points);
            return drawCurve(run, middle, to, end, points);
        }
        if (start.closeTo(end, speck)) return;
        points.back().out = points.back().anchor + out;
        points.emplace_back(end, end - in, end, false);
    }

    /// The handles that lead a curve from one place of a parallel to another, through the middle between them. Where it
    /// hardly turns they are those of even speed.
    std::pair<ArtboardPoint, ArtboardPoint> handles(const Run& run, double from, double to, const ArtboardPoint& start,
                                                    const ArtboardPoint& end) const {
        const ArtboardPoint chord = end - start;
        const auto handle = [&](double t) {
            const ArtboardPoint way = speed(run, t) * ((to - from) / 3);
            // Near the centre of a bend a parallel may turn back for less than can be seen.
            return way.dotProduct(chord) > 0 ? way : ArtboardPoint();
        };
        const ArtboardPoint out = handle(from), in = handle(to);
        const ArtboardPoint rise = (at(run, (from + to) / 2) - (start + end) / 2) * (8.0 / 3);
        const double turn = cross(out, in), outShare = cross(rise, in) / turn, inShare = cross(rise, out) / turn;
        const auto isLikely = [](double share) { return share > 0.5 && share < 2; };
        if (!isLikely(outShare) || !isLikely(inShare)) return {out, in};
        return {out * outShare, in * inShare};
    }

    /// Whether a curve lies beside the path as exactly as four curves follow a circle.
    bool follows(const plugin::Cubic& curve, const Run& run, double from, double to) const {
        const double most = 0.01 + 3e-4 * circuit_.distance();
        return std::ranges::all_of(std::initializer_list<double>{0.25, 0.5, 0.75}, [&](double share) {
            const double t = std::lerp(from, to, share);
            const ArtboardPoint way = speed(run, t);
            return std::abs(cross(curve.at(share) - at(run, t), way)) <= most * lengthOf(way);
        });
    }

    const Circuit& circuit_;
    const ParallelRing& ring_;
};

/// A closed way starts where its first parallel does, wherever the search for it has started.
std::vector<Leg> fromFirstStretch(std::vector<Leg> legs) {
    if (legs.size() > 1) {
        legs.front().from = legs.back().from;
        legs.pop_back();
    }
    std::rotate(legs.begin(), std::ranges::min_element(legs, {}, &Leg::stretch), legs.end());
    return legs;
}

/// Whether both handles are extended, and lead in different directions.
bool isCorner(const PathSegPoint& point) {
    const ArtboardPoint in = point.anchor - point.in, out = point.out - point.anchor;
    const double size = lengthOf(in) * lengthOf(out);
    return size > 0 && (in.dotProduct(out) < 0 || std::abs(cross(in, out)) > slight * size);
}

}  // namespace

std::vector<PathSegPoint> pointsAlong(const ParallelWay& way, const Circuit& circuit, const ParallelRing& ring) {
    const Shape shape(circuit, ring);
    std::vector<Run> runs = shape.runsOf(way.returns ? fromFirstStretch(way.legs) : way.legs);
    for (std::size_t i = way.returns ? 0 : 1; i < runs.size(); ++i)
        shape.joinExactly(runs[i > 0 ? i - 1 : runs.size() - 1], runs[i]);
    std::erase_if(runs, [&](const Run& run) { return shape.isSpeck(run); });
    if (runs.empty()) return {};

    const Run &first = runs.front(), &last = runs.back();
    const bool closed = circuit.closed();
    const ArtboardPoint end = closed ? shape.joint(last, first) : shape.at(last, last.to);
    std::vector<PathSegPoint> points{{withoutHair(closed ? end : shape.at(first, first.from)), false}};
    for (std::size_t i = 0; i < runs.size(); ++i) {
        if (i > 0 && shape.continues(runs[i - 1], runs[i])) points.pop_back();
        const bool isLast = i + 1 == runs.size();
        shape.draw(runs[i], isLast ? end : shape.joint(runs[i], runs[i + 1]), points);
    }
    if (closed) {
        points.front().in = points.back().in;
        points.pop_back();
        if (shape.continues(last, first)) points.erase(points.begin());
    }
    for (PathSegPoint& point : points) point.corner = isCorner(point);
    return points;
}

}  // namespace kel::dv
