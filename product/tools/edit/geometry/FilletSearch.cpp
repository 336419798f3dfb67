// The centre of a fillet lies at its radius from both sides, so it is where their parallel curves cross.

#include "product/tools/edit/geometry/FilletSearch.h"

#include "framework/host/values/DraftingGeometry.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::Bezier;

namespace {

/// The first search divides the curves finely enough to miss no bend. Each closer one looks at the surroundings of a
/// crossing.
constexpr int firstSteps = 128, closerSteps = 24, closerLooks = 5;
/// Directions that differ by less than this, in radians, count as the same.
constexpr double noTurn = 1e-4;

ArtboardPoint direction(const Bezier& curve, double t) { return ArtboardPoint::LengthAngle(1, curve.tangentAngle(t)); }

/// A stretch of the curve that runs at a distance beside another, as a chain of chords.
class Parallel {
public:
    Parallel(const Bezier& curve, double distance, double from, double to, int steps)
        : curve_(curve), distance_(distance), from_(from), step_((to - from) / steps) {
        for (int i = 0; i <= steps; ++i) {
            const ArtboardPoint way = direction(curve, t(i));
            points_.push_back(curve.cubic().at(t(i)) + ArtboardPoint(-way.y, way.x) * distance);
        }
    }

    int chords() const { return static_cast<int>(points_.size()) - 1; }
    const ArtboardPoint& start(int chord) const { return points_[static_cast<std::size_t>(chord)]; }
    ArtboardPoint way(int chord) const { return start(chord + 1) - start(chord); }
    double t(double chords) const { return utils::checkRange(from_ + chords * step_, 0, 1); }
    /// A finer chain for a chord and its neighbours, since the curves may cross beside their chords.
    Parallel around(int chord) const { return {curve_, distance_, t(chord - 1), t(chord + 2), closerSteps}; }
    /// Whether a place, given as a share of a chord's length, lies on the chord. A fillet may take up a whole side, so
    /// a place just beyond the last chord counts too.
    bool holds(int chord, double share) const {
        constexpr double rounding = 1e-9, reach = 0.005;
        if (!(share >= -rounding)) return false;
        return share <= 1 + rounding ||
               (chord + 1 == chords() && (share - 1) * (start(chord) | start(chord + 1)) < reach);
    }

private:
    const Bezier& curve_;
    double distance_, from_, step_;
    std::vector<ArtboardPoint> points_;
};

/// The first crossing along the first chain that passes the test.
template <class Test>
std::optional<TouchingPlaces> crossing(const Parallel& first, const Parallel& second, int looks, const Test& test) {
    for (int i = 0; i < first.chords(); ++i) {
        for (int j = 0; j < second.chords(); ++j) {
            const ArtboardPoint u = first.way(i), v = second.way(j), between = second.start(j) - first.start(i);
            const double turn = cross(u, v), onFirst = cross(between, v) / turn, onSecond = cross(between, u) / turn;
            if (!first.holds(i, onFirst) || !second.holds(j, onSecond)) continue;
            const TouchingPlaces places{first.t(i + onFirst), second.t(j + onSecond)};
            if (!test(places)) continue;
            if (looks == 0) return places;
            if (const auto closer = crossing(first.around(i), second.around(j), looks - 1, test)) return closer;
        }
    }
    return {};
}

}  // namespace

std::optional<TouchingPlaces> fitFillet(const Bezier& first, const Bezier& second, double radius) {
    const auto opening = [&](const TouchingPlaces& at) {
        return cross(direction(second, at.second), direction(first, at.first));
    };
    for (const double side : {1.0, -1.0}) {
        // Skip the outside of the corner. Sides that start in the same direction, as in a cusp, do not show where it
        // is, so both are tried.
        if (side * opening({0, 0}) < -noTurn) continue;
        // Where the sides approach each other again, a circle between them belongs to their other corner.
        const auto opens = [&](const TouchingPlaces& at) { return side * opening(at) > noTurn; };
        const Parallel besideFirst(first, -side * radius, 0, 1, firstSteps);
        const Parallel besideSecond(second, side * radius, 0, 1, firstSteps);
        if (const auto places = crossing(besideFirst, besideSecond, closerLooks, opens)) return places;
    }
    return {};
}

}  // namespace kel::dv
