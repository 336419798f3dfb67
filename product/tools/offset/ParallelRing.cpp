#include "product/tools/offset/ParallelRing.h"

#include "framework/host/values/DraftingGeometry.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::Bezier;

namespace {

constexpr double smooth = 1e-3;  // radians
/// The share of a curve beside which a stretch may run, so that no bend is overlooked.
constexpr double longestPart = 0.25;

ArtboardPoint turnedRight(const ArtboardPoint& way, double angle) {
    const double sin = std::sin(angle), cos = std::cos(angle);
    return {way.x * cos - way.y * sin, way.x * sin + way.y * cos};
}

}  // namespace

ParallelRing::ParallelRing(const Circuit& circuit, const ArtboardPoint& cursor) : circuit_(circuit), cursor_(cursor) {
    const std::vector<Bezier>& segments = circuit.segments();
    lengths_.reserve(segments.size());
    for (const Bezier& segment : segments) lengths_.push_back(segment.startPoint() | segment.endPoint());
    const auto curves = static_cast<std::size_t>(std::ranges::count_if(segments, &Bezier::curved));
    stretches_.reserve(5 * segments.size() / 2 + 40 * curves);
    for (std::size_t i = 0; i < segments.size(); ++i) {
        if (circuit.closed() && circuit.isWayBack(i) && firstRing_ == 0) firstRing_ = size();
        addCorner(i);
        if (segments[i].curved())
            addCurve(i);
        else
            stretches_.back().beside = Beside::side;
    }
    if (firstRing_ == 0) firstRing_ = size();
}

/// How far the path turns towards the offset where a segment starts, in radians.
double ParallelRing::turnAt(std::size_t segment) const {
    if (circuit_.turnsBackAt(segment)) return -std::numbers::pi;
    const std::vector<Bezier>& segments = circuit_.segments();
    const ArtboardPoint in = directionAt(segments[circuit_.before(segment)], 1),
                        out = directionAt(segments[segment], 0);
    return std::atan2(cross(out, in), in.dotProduct(out));
}

bool ParallelRing::startsSmoothly(std::size_t segment) const { return std::abs(turnAt(segment)) < smooth; }

void ParallelRing::addCorner(std::size_t segment) {
    const std::vector<Bezier>& segments = circuit_.segments();
    const ArtboardPoint in = directionAt(segments[circuit_.before(segment)], 1),
                        out = directionAt(segments[segment], 0);
    if (circuit_.turnsBackAt(segment)) return addArc(segment, in, std::numbers::pi, Beside::tip);

    const double turn = cross(in, out), openness = 1 + in.dotProduct(out);
    if (turn < 0 && !(turn > -smooth && openness > 1)) {
        // A curve brings its ends with it.
        if (!segments[circuit_.before(segment)].curved()) add(segment, leftOf(in));
        if (!segments[segment].curved()) add(segment, leftOf(out));
        return;
    }
    const double mitre = std::sqrt(2 / openness), longest = longestMitre(segment, in, out);
    const ArtboardPoint& anchor = segments[segment].startPoint();
    const ArtboardPoint outwards = leftOf(in + out) / openness;
    const bool isTooLong =
        mitre > 2 && circuit_.isWayBack(segment) && reachesThrough(anchor, anchor + outwards * circuit_.distance());
    if (mitre <= longest && !isTooLong) return add(segment, outwards);
    const double angle = std::atan2(std::abs(turn), openness - 1);
    if (isTooLong) return addArc(segment, in, angle, Beside::corner);
    const int corners = static_cast<int>(std::ceil(angle / (2 * std::acos(1 / longest))));
    addRound(segment, in, angle, std::clamp(corners, 2, 36));
}

/// Whether a long mitre behind the path reaches through it. That of an open path always may. Where a closed path
/// crosses itself, both of its sides lie outside.
bool ParallelRing::reachesThrough(const ArtboardPoint& anchor, const ArtboardPoint& mitre) const {
    return !circuit_.closed() ||
           (circuit_.isCrossedBy(Bezier(anchor, anchor, mitre, mitre)) && !circuit_.crossesItself());
}

/// How many distances away a mitre may lie. It may be long beside long sides, but that of a jag would be a spike.
double ParallelRing::longestMitre(std::size_t segment, const ArtboardPoint& in, const ArtboardPoint& out) const {
    const double distance = circuit_.distance();
    const ArtboardPoint way = cursor_ - circuit_.segments()[segment].startPoint();
    const double reach = std::sqrt(way.dotProduct(way)), covered = distance * (1 - 1e-6);
    const bool isInCorner = way.dotProduct(in) > 0 && way.dotProduct(out) < 0 && reach > covered;
    if (isInCorner && way.dotProduct(leftOf(in)) < covered && way.dotProduct(leftOf(out)) < covered)
        return std::max(reach / distance, 1.001);

    constexpr std::size_t near = 3;
    const std::size_t count = lengths_.size();
    double side = 0;
    for (std::size_t i = 0; i < 2 * near; ++i)
        side = std::max(side, lengths_[(segment + near * count - near + i) % count]);
    side /= distance;
    return 1 + 10 * side * std::min(1.0, side);
}

/// Leads round an anchor in a few corners.
void ParallelRing::addRound(std::size_t segment, const ArtboardPoint& in, double turn, int corners) {
    const double step = turn / corners;
    for (int i = 0; i < corners; ++i) add(segment, turnedRight(leftOf(in), (i + 0.5) * step) / std::cos(step / 2));
}

/// Keeps others away from an anchor. What only touches the arc does not meet it.
void ParallelRing::addArc(std::size_t segment, const ArtboardPoint& in, double turn, Beside beside) {
    constexpr double finest = std::numbers::pi / 180, inside = 0.99995;
    const int steps = static_cast<int>(std::ceil(turn / finest));
    add(segment, leftOf(in), beside);
    for (int i = 1; i < steps; ++i) add(segment, turnedRight(leftOf(in), i * turn / steps) * inside, beside);
    add(segment, turnedRight(leftOf(in), turn));
}

/// Sides of a path often lie so that their parallels would run on one line, or meet in one point. Every corner lies a
/// hair further out than the distance, and no two by the same hair, so all parallels cross cleanly. Those of the wanted
/// side lie furthest out.
void ParallelRing::add(std::size_t segment, const ArtboardPoint& outwards, Beside beside) {
    hair_ = hair_ * 1664525 + 1013904223;
    const double hair = (circuit_.isWayBack(segment) ? 1e-9 : 1e-8) * (1 + hair_ / 4294967296.0);
    const ArtboardPoint& anchor = circuit_.segments()[segment].startPoint();
    addPlace(anchor + outwards * (circuit_.distance() + hair), beside, segment);
}

void ParallelRing::addPlace(const ArtboardPoint& place, Beside beside, std::size_t segment, double t) {
    stretches_.push_back({place, beside, static_cast<std::uint32_t>(segment), t});
}

void ParallelRing::addCurve(std::size_t segment) {
    if (!startsSmoothly(segment)) addPlace(circuit_.beside(segment, 0), Beside::curve, segment, 0);
    stretches_.back().beside = Beside::curve;
    const double startLap = lap(segment, 0, turnAt(segment)), endLap = lap(segment, 1, turnAt(circuit_.after(segment)));
    double from = 0;
    for (const double to : {startLap, longestPart, 2 * longestPart, 3 * longestPart, 1 - endLap, 1.0}) {
        if (to > from) addPart(segment, from, to, circuit_.beside(segment, to));
        from = to;
    }
    stretches_.back().beside = Beside::corner;
    if (startsSmoothly(circuit_.after(segment))) stretches_.pop_back();
}

/// How much of a curve the parallel beside it runs past that of its neighbour. Where the path turns slightly towards
/// the offset this is little, and the crossing lies so close to the ends that long stretches would miss it.
double ParallelRing::lap(std::size_t segment, double t, double turn) const {
    if (turn < smooth) return 0;
    const ArtboardPoint speed = circuit_.speedBeside(segment, t);
    return std::min(longestPart, circuit_.distance() * turn / std::sqrt(speed.dotProduct(speed)));
}

void ParallelRing::addPart(std::size_t segment, double from, double to, const ArtboardPoint& end) {
    constexpr double flatness = 0.02, shortest = 1.0 / 1024;
    const double middle = (from + to) / 2;
    const ArtboardPoint place = circuit_.beside(segment, middle), chordMiddle = (stretches_.back().from + end) / 2;
    if (to - from <= shortest || (place | chordMiddle) <= flatness) return addPlace(end, Beside::curve, segment, to);
    addPart(segment, from, middle, place);
    addPart(segment, middle, to, end);
}

}  // namespace kel::dv
