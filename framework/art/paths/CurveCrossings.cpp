/*
 * Finds crossings by halving two segments until the pieces that are still near each other are
 * almost straight. Search then crosses their chords, which gives a first guess of both parameters,
 * and refines it on the whole cubics. Where the directions are too much alike for that, it looks
 * for segment ends lying on the other piece instead. Results are appended to the caller's list,
 * and only those of the current call are compared for duplicates. Straight segments are searched
 * with evenly spaced handles, so their parameters are translated back at the end.
 */
#include "framework/art/paths/CurveCrossings.h"

#include "framework/art/paths/Hull.h"
#include "framework/host/values/DraftingGeometry.h"

#include <algorithm>
#include <cmath>

namespace kel::plugin {

namespace {

/// How far a piece may be from its chord.
constexpr double flatness = 0.001;
/// Curves at a smaller angle do not cross. In radians.
constexpr double alongEachOther = 1e-4;

double length(const ArtboardPoint& way) { return std::sqrt(way.dotProduct(way)); }

/// Part of a segment, from one t to another.
struct Piece {
    explicit Piece(const Bezier& curve, double from = 0, double to = 1)
        : curve(curve), hull(curve), from(from), to(to), isFlat(followsChord()) {}

    ArtboardPoint chord() const { return curve.endPoint() - curve.startPoint(); }

    std::pair<Piece, Piece> halves() const {
        const auto [first, second] = curve.halves();
        // The curve is cut in the middle of its own range, so a piece from 0.25 to 0.5 splits at
        // 0.375 of the whole segment.
        const double middle = (from + to) / 2;
        return {Piece(first, from, middle), Piece(second, middle, to)};
    }

    Bezier curve;
    Hull hull;
    double from, to;
    // Set by followsChord(), which reads the members above, so it has to stay declared after them.
    bool isFlat;

private:
    /// At even speed, nearly.
    bool followsChord() const {
        // This ends the recursion: after twelve halvings a piece counts as flat, whatever its
        // shape.
        constexpr double shortest = 1.0 / 4096;
        if (to - from <= shortest) return true;
        const ArtboardPoint &p1 = curve.startOutPoint(), &p2 = curve.endInPoint();
        const ArtboardPoint bend1 = curve.startPoint() - p1 * 2 + p2, bend2 = p1 - p2 * 2 + curve.endPoint();
        // A cubic strays from its evenly travelled chord by at most 0.75 times the larger bend.
        // This also lets a share of the chord stand for a share of t.
        constexpr double limit = flatness / 0.75;
        return std::max(bend1.dotProduct(bend1), bend2.dotProduct(bend2)) <= limit * limit;
    }
};

class Search {
public:
    Search(const Bezier& first, const Bezier& second, std::vector<CurveCrossing>& out)
        : first_(first.cubic()), second_(second.cubic()), out_(out), known_(out.size()) {}

    void search(const Piece& a, const Piece& b) {
        if (!a.hull.meets(b.hull, flatness)) return;
        if (a.isFlat && b.isFlat) return crossChords(a, b);
        // At least one piece is not flat here, and the choice never falls on a flat one. If both
        // bend, the one with the wider range of t is cut, the first if they are equal.
        const bool cutFirst = b.isFlat || (!a.isFlat && a.to - a.from >= b.to - b.from);
        const auto [start, end] = (cutFirst ? a : b).halves();
        cutFirst ? search(start, b) : search(a, start);
        cutFirst ? search(end, b) : search(a, end);
    }

private:
    void crossChords(const Piece& a, const Piece& b) {
        const ArtboardPoint u = a.chord(), v = b.chord(), between = b.curve.startPoint() - a.curve.startPoint();
        const double turn = cross(u, v), uLength = length(u), vLength = length(v);
        // A chord of length 0 ends up here too, since both sides are 0, so the divisions by turn
        // below never meet a 0.
        if (std::abs(turn) <= alongEachOther * uLength * vLength) return touch(a, b);
        // The curves may cross just beside where their chords end.
        const double shareA = cross(between, v) / turn, shareB = cross(between, u) / turn;
        const auto isOn = [](double share, double length) {
            return utils::inRange(share * length, -2 * flatness, length + 2 * flatness);
        };
        if (!isOn(shareA, uLength) || !isOn(shareB, vLength)) return;
        // The shares become parameters of the whole segments: share 0.4 of a piece from 0.25 to
        // 0.5 is t = 0.35.
        if (!refine(std::lerp(a.from, a.to, shareA), std::lerp(b.from, b.to, shareB))) touch(a, b);
    }

    /// Newton's steps towards the place where both curves are in one point. False when they run along each other there.
    bool refine(double s, double t) {
        s = utils::checkRange(s, 0, 1);
        t = utils::checkRange(t, 0, 1);
        for (int step = 0; step < 4; ++step) {
            const ArtboardPoint gap = second_.at(t) - first_.at(s);
            const ArtboardPoint u = first_.firstDerivative(s), v = second_.firstDerivative(t);
            const double turn = cross(u, v), speeds = length(u) * length(v);
            if (speeds == 0) break;  // at a retracted handle
            if (std::abs(turn) <= alongEachOther * speeds) return false;
            // Solves first + u * ds = second + v * dt for both steps. Crossing the equation with v
            // removes dt, and crossing it with u removes ds.
            s = utils::checkRange(s + cross(gap, v) / turn, 0, 1);
            t = utils::checkRange(t + cross(gap, u) / turn, 0, 1);
        }
        // Curves that miss each other add nothing but still answer true, because touch() is only
        // for those that run alongside.
        if ((second_.at(t) | first_.at(s)) <= flatness) add(s, t, false);
        return true;
    }

    /// Pieces that run along each other meet only where one of the segments ends.
    void touch(const Piece& a, const Piece& b) {
        const auto shareOf = [](const Piece& piece, const ArtboardPoint& point) {
            const ArtboardPoint way = piece.chord();
            // For a chord of length 0 this is NaN, which fails the tests below and gives -1.
            const double share = way.dotProduct(point - piece.curve.startPoint()) / way.dotProduct(way);
            const ArtboardPoint foot = piece.curve.startPoint() + way * share;
            const bool isOn = share >= 0 && share <= 1 && (foot | point) <= 2 * flatness;
            return isOn ? share : -1;
        };
        const auto addEnd = [&](const Piece& piece, double end, const Piece& other) {
            const double share = shareOf(other, end == 0 ? piece.curve.startPoint() : piece.curve.endPoint());
            if (share < 0) return;
            const double t = std::lerp(other.from, other.to, share);
            &piece == &a ? add(end, t, true) : add(t, end, true);
        };
        // Only ends of the whole segment count, not the cuts between pieces. Halving keeps the
        // outer 0 and 1 exact, so comparing with == works.
        if (a.from == 0) addEnd(a, 0, b);
        if (a.to == 1) addEnd(a, 1, b);
        if (b.from == 0) addEnd(b, 0, a);
        if (b.to == 1) addEnd(b, 1, a);
    }

    void add(double t, double otherT, bool touches) {
        const ArtboardPoint point = first_.at(t);
        // Neighbouring pieces can both find a crossing near their common end. The parameter is
        // compared as well as the place, so a curve that returns to the same point later keeps
        // both crossings.
        const bool isKnown = std::any_of(out_.begin() + known_, out_.end(), [&](const CurveCrossing& other) {
            return std::abs(other.t - t) < 0.01 && (other.point | point) < 4 * flatness;
        });
        if (!isKnown) out_.push_back({point, t, otherT, touches});
    }

    const Cubic first_, second_;
    std::vector<CurveCrossing>& out_;
    /// Those before belong to other segments.
    const std::ptrdiff_t known_;
};

/// A straight segment at even speed, wherever its handles are.
Bezier evenLine(const Bezier& segment) {
    const ArtboardPoint &start = segment.startPoint(), &end = segment.endPoint();
    // With handles at the thirds, t is the share of the way: from 0 to 9 they lie at 3 and 6, and
    // t = 0.5 is at 4.5.
    return {start, (start * 2 + end) / 3, (start + end * 2) / 3, end};
}

}  // namespace

void findCrossings(const Bezier& first, const Bezier& second, std::vector<CurveCrossing>& out) {
    if (first.sameAs(&second)) return;
    const bool areLines[] = {!first.curved(), !second.curved()};
    const Bezier a = areLines[0] ? evenLine(first) : first, b = areLines[1] ? evenLine(second) : second;
    const std::size_t known = out.size();
    Search(a, b, out).search(Piece(a), Piece(b));
    // The search used the even line, but the real handles may set another pace: with both
    // retracted, t = 0.25 is only 0.156 of the way.
    for (std::size_t i = known; i < out.size(); ++i) {
        if (areLines[0]) out[i].t = first.cubic().nearestT(out[i].point);
        if (areLines[1]) out[i].otherT = second.cubic().nearestT(out[i].point);
    }
}

}  // namespace kel::plugin
