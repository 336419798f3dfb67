/*
 * Measures the length along a cubic curve and finds the parameter at a given length. The
 * constructor integrates the curve's speed over equal steps of t and stores the running sums. A
 * lookup picks the step from these sums and then solves within that step alone.
 */
#include "product/tools/edit/geometry/LengthTable.h"

#include <algorithm>
#include <cmath>

namespace kel::dv {

namespace {

/// Gauss-Legendre quadrature of five points, over the range from 0 to 1.
constexpr struct {
    double place, weight;
} quadrature[] = {
    {0.046910077030668, 0.118463442528095}, {0.230765344947158, 0.239314335249683}, {0.5, 0.284444444444444},
    {0.769234655052842, 0.239314335249683}, {0.953089922969332, 0.118463442528095},
};

}  // namespace

LengthTable::LengthTable(const plugin::Bezier& curve) : curve_(curve.cubic()) {
    for (std::size_t i = 0; i < steps; ++i) {
        const double from = static_cast<double>(i) / steps;
        lengths_[i + 1] = lengths_[i] + lengthBetween(from, from + 1.0 / steps);
    }
}

double LengthTable::speed(double t) const { return curve_.firstDerivative(t) | plugin::ArtboardPoint(); }

// The weights add up to 1, so the sum is the mean speed over the range.
double LengthTable::lengthBetween(double from, double to) const {
    double meanSpeed = 0;
    for (const auto& [place, weight] : quadrature) meanSpeed += weight * speed(from + (to - from) * place);
    return meanSpeed * (to - from);
}

double LengthTable::tAt(double length) const {
    // These two exits make sure that the search below finds an entry with another before it. They
    // also turn a length that is not a number into 0.
    if (!(length > 0)) return 0;
    if (!(length < lengths_.back())) return 1;
    const auto after = std::ranges::upper_bound(lengths_, length), before = after - 1;
    const double start = static_cast<double>(before - lengths_.begin()) / steps, rest = length - *before;

    // Newton's method, with a bisection wherever it would leave the range.
    constexpr double precision = 1e-9;
    double low = start, high = start + 1.0 / steps, t = std::lerp(low, high, rest / (*after - *before));
    for (int step = 0; step < 40; ++step) {
        const double excess = lengthBetween(start, t) - rest;
        if (std::abs(excess) < precision) break;
        (excess < 0 ? low : high) = t;
        // Where the speed is zero this is not a usable number, the comparisons below fail and the
        // range is halved instead.
        const double next = t - excess / speed(t);
        t = low < next && next < high ? next : (low + high) / 2;
    }
    return t;
}

}  // namespace kel::dv
