/*
 * Measures one cubic curve given by four points and derives new curves from it. Length is the
 * integral of speed, sampled by estimate and halved by refined until the parts agree; parameterAt
 * searches that length backwards. Straight curves skip the integral, since the distance from the
 * start is enough there. The four points stay as they are: results are returned, or widen the
 * extent passed in.
 */
#include "platform/host/document/Curve.h"

#include <algorithm>
#include <cmath>

namespace platform::host {

AIRealPoint Curve::at(double t) const {
    const double s = 1 - t;
    const auto& [p0, p1, p2, p3] = points_;
    return p0 * (s * s * s) + p1 * (3 * s * s * t) + p2 * (3 * s * t * t) + p3 * (t * t * t);
}

AIRealPoint Curve::derivative(double t) const {
    const double s = 1 - t;
    const auto& [p0, p1, p2, p3] = points_;
    return (p1 - p0) * (3 * s * s) + (p2 - p1) * (6 * s * t) + (p3 - p2) * (3 * t * t);
}

AIRealPoint Curve::tangent(double t) const {
    const auto& [p0, p1, p2, p3] = points_;
    const double size = host::length(p1 - p0) + host::length(p2 - p1) + host::length(p3 - p2);
    AIRealPoint direction = derivative(t);
    double speed = host::length(direction);
    // The control polygon sets the scale. When all four points coincide, size is 0 and this
    // returns the zero vector at once.
    if (speed >= size * 0.01) return direction;
    if (speed < size * 1e-9) {
        // A retracted handle stops the curve here: the direction is that of its surroundings.
        const double before = std::max(0.0, t - 1e-4), after = std::min(1.0, t + 1e-4);
        direction = at(after) - at(before);
        speed = host::length(direction);
    }
    return speed > 0 ? direction * (size / speed) : direction;
}

std::pair<AIRealBezier, AIRealBezier> Curve::divided(double t) const {
    const auto between = [t](const AIRealPoint& a, const AIRealPoint& b) { return a * (1 - t) + b * t; };
    const auto& [p0, p1, p2, p3] = points_;
    const AIRealPoint a = between(p0, p1), b = between(p1, p2), c = between(p2, p3);
    const AIRealPoint ab = between(a, b), bc = between(b, c), middle = between(ab, bc);
    return {{p0, a, ab, middle}, {middle, bc, c, p3}};
}

bool Curve::isStraight() const {
    const auto& [p0, p1, p2, p3] = points_;
    const AIRealPoint chord = p3 - p0;
    // A curve that ends where it starts is a loop, unless it is a mere point.
    if (dot(chord, chord) == 0) return host::length(p1 - p0) + host::length(p2 - p0) == 0;
    // cross is the chord's length times the distance from it, so a handle may stray by 1e-12 of
    // the chord: 1e-10 for a chord of 100.
    const double tolerance = 1e-12 * dot(chord, chord);
    return std::abs(cross(chord, p1 - p0)) <= tolerance && std::abs(cross(chord, p2 - p0)) <= tolerance &&
           dot(chord, p1 - p0) >= 0 && dot(chord, p2 - p1) >= 0 && dot(chord, p3 - p2) >= 0;
}

double Curve::lengthTo(double t) const {
    return isStraight() ? host::length((t == 1 ? points_.p3 : at(t)) - points_.p0) : lengthBetween(0, t);
}

/// Gauss-Legendre with eight points: exact to a hair for all but sharply turning stretches.
double Curve::estimate(double from, double to) const {
    static constexpr double places[] = {0.1834346424956498, 0.5255324099163290, 0.7966664774136267, 0.9602898564975363};
    static constexpr double weights[] = {0.3626837833783620, 0.3137066458778873, 0.2223810344533745,
                                         0.1012285362903763};
    // Each stored place serves both sides of the middle, so four give eight samples. With `to`
    // below `from`, half is negative and so is the result.
    const double middle = (from + to) / 2, half = (to - from) / 2;
    double sum = 0;
    for (int i = 0; i < 4; ++i)
        sum += weights[i] * (speed(middle - half * places[i]) + speed(middle + half * places[i]));
    return sum * half;
}

double Curve::lengthBetween(double from, double to) const { return refined(from, to, estimate(from, to), 0); }

double Curve::refined(double from, double to, double whole, int depth) const {
    const double middle = (from + to) / 2;
    const double first = estimate(from, middle), second = estimate(middle, to);
    // A stretch that is measured backwards has a negative length.
    const bool rough = std::abs(first + second - whole) > 1e-7 + 1e-12 * std::abs(whole);
    // Depth 20 ends the halving where the estimates do not settle; a piece is then about a
    // millionth of the first range.
    if (!rough || depth == 20) return first + second;
    return refined(from, middle, first, depth + 1) + refined(middle, to, second, depth + 1);
}

double Curve::parameterAt(double length) const {
    const double total = this->length();
    if (length <= 0 || total <= 0) return 0;
    if (length >= total) return 1;
    const bool straight = isStraight();
    double low = 0, high = 1, t = length / total, reached = lengthTo(t);
    for (int i = 0; i < 60 && std::abs(reached - length) > 1e-7; ++i) {
        (reached < length ? low : high) = t;
        const double step = (length - reached) / std::max(speed(t), 1e-12);
        const double wanted = t + step;
        // A Newton step that leaves the bracket gives way to the bracket's middle, so the search
        // cannot run off.
        const double next = wanted > low && wanted < high ? wanted : (low + high) / 2;
        // Only the stretch from t to next is measured; going back, it is negative and takes length
        // off.
        reached = straight ? lengthTo(next) : reached + lengthBetween(t, next);
        t = next;
    }
    return t;
}

double Curve::area(const AIRealPoint& origin) const {
    const AIRealPoint a = points_.p0 - origin, b = points_.p1 - origin, c = points_.p2 - origin,
                      d = points_.p3 - origin;
    // For a straight curve from (1, 0) to (0, 1) with its handles at thirds, seen from (0, 0), the
    // sum is 10 and the area 0.5, that of the triangle.
    return (6 * cross(a, b) + 3 * cross(a, c) + cross(a, d) + 3 * cross(b, c) + 3 * cross(b, d) + 6 * cross(c, d)) / 20;
}

/// Parameters inside (0, 1) where one coordinate turns back.
static int turningPoints(double p0, double p1, double p2, double p3, double (&found)[2]) {
    // A third of the derivative is a * t * t + b * t + c. For 0, 1, 1, 0 that gives a = 0, b = -2,
    // c = 1, so q = 2 and the one turn is at 0.5.
    const double a = p3 - 3 * p2 + 3 * p1 - p0, b = 2 * (p2 - 2 * p1 + p0), c = p1 - p0;
    int count = 0;
    const auto add = [&](double t) {
        if (t > 0 && t < 1) found[count++] = t;
    };
    const double root = b * b - 4 * a * c;
    if (root < 0) return 0;
    // The form that keeps its digits when a is nearly zero.
    const double q = -(b + std::copysign(std::sqrt(root), b)) / 2;
    if (q != 0) add(c / q);
    if (a != 0) add(q / a);
    return count;
}

void Curve::include(Extent& extent) const {
    const auto& [p0, p1, p2, p3] = points_;
    host::include(extent, p0);
    host::include(extent, p3);
    const AIRealRect ends = *extent;
    const auto inside = [&ends](const AIRealPoint& p) {
        return p.h >= ends.left && p.h <= ends.right && p.v <= ends.top && p.v >= ends.bottom;
    };
    // The curve stays within the hull of its four points, so handles inside the present extent
    // leave nothing to add.
    if (inside(p1) && inside(p2)) return;
    double places[2];
    for (int i = turningPoints(p0.h, p1.h, p2.h, p3.h, places); i > 0; --i) host::include(extent, at(places[i - 1]));
    for (int i = turningPoints(p0.v, p1.v, p2.v, p3.v, places); i > 0; --i) host::include(extent, at(places[i - 1]));
}

AIRealBezier Curve::through(double t, const AIRealPoint& point) const {
    const double first = 3 * (1 - t) * (1 - t) * t, second = 3 * (1 - t) * t * t;
    const double weight = first * first + second * second;
    // Near the ends the handles hardly move the curve, and the divisions below would blow up.
    if (weight < 1e-12) return points_;
    // Each handle moves in proportion to its weight at t. At t = 0.5 both weights are 0.375 and
    // each handle moves by 4/3 of missing, which shifts the curve by 2 * 0.375 * 4/3 = 1 times
    // missing.
    const AIRealPoint missing = point - at(t);
    AIRealBezier moved = points_;
    moved.p1 = moved.p1 + missing * (first / weight);
    moved.p2 = moved.p2 + missing * (second / weight);
    return moved;
}

}  // namespace platform::host
