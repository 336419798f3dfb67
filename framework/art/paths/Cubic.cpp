#include "framework/art/paths/Cubic.h"

#include <array>
#include <span>

namespace kel::plugin {

namespace {

constexpr std::size_t highestDegree = 5;
using Values = std::array<double, highestDegree + 1>;

/// Coefficients from the constant up.
double valueAt(std::span<const double> polynomial, double t) {
    double value = 0;
    for (std::size_t i = polynomial.size(); i-- > 0;) value = value * t + polynomial[i];
    return value;
}

/// Between two places where the polynomial has different signs: by Newton's steps, halving where they leave the range.
double rootBetween(std::span<const double> polynomial, std::span<const double> derivative, double low, double high) {
    constexpr double precision = 1e-13;
    const bool rises = valueAt(polynomial, low) < 0;
    double t = (low + high) / 2;
    while (high - low > precision) {
        const double value = valueAt(polynomial, t);
        ((value < 0) == rises ? low : high) = t;
        const double next = t - value / valueAt(derivative, t);
        if (std::abs(next - t) < precision) return utils::checkRange(next, low, high);
        t = low < next && next < high ? next : (low + high) / 2;
    }
    return t;
}

/// Where the polynomial changes its sign between 0 and 1, ascending. Answers how many such places there are.
std::size_t findRoots(std::span<const double> polynomial, Values& roots) {
    const std::size_t degree = polynomial.size() - 1;
    if (degree == 0) return 0;
    Values derivative, turns;
    for (std::size_t i = 0; i < degree; ++i) derivative[i] = static_cast<double>(i + 1) * polynomial[i + 1];
    const std::span<const double> slope(derivative.data(), degree);

    // From one turn to the next it only rises or only falls.
    const std::size_t turnCount = findRoots(slope, turns);
    turns[turnCount] = 1;
    std::size_t count = 0;
    double low = 0;
    for (std::size_t i = 0; i <= turnCount; ++i) {
        const double high = turns[i];
        if ((valueAt(polynomial, low) < 0) != (valueAt(polynomial, high) < 0))
            roots[count++] = rootBetween(polynomial, slope, low, high);
        low = high;
    }
    return count;
}

}  // namespace

double Cubic::nearestT(const ArtboardPoint& point) const {
    // There the way from the point meets the curve at a right angle, or the curve ends.
    const ArtboardPoint way = d - point;
    const Values rightAngle{c.dotProduct(way),
                            c.dotProduct(c) + 2 * b.dotProduct(way),
                            3 * b.dotProduct(c) + 3 * a.dotProduct(way),
                            4 * a.dotProduct(c) + 2 * b.dotProduct(b),
                            5 * a.dotProduct(b),
                            3 * a.dotProduct(a)};
    Values places;
    std::size_t count = findRoots(rightAngle, places);
    places[count++] = 1;
    double nearest = 0, least = point | at(0);
    for (const double t : std::span(places.data(), count)) {
        const double distance = point | at(t);
        if (distance < least) {
            least = distance;
            nearest = t;
        }
    }
    return nearest;
}

}  // namespace kel::plugin
