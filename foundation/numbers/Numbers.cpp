/*
 * Implements the shared rules for picking extremes, rounding and trigonometry. The rounding
 * functions settle the direction in floating point and then pass through `toInteger`, which makes
 * the conversion defined for every double. The trigonometric ones make the argument finite first
 * and snap tiny results to 0 last.
 */
#include "foundation/numbers/Numbers.h"

#include <functional>

namespace kel::utils {

namespace {

// The mark ends the list, so what follows it is ignored: `getMin(5, {3, 2147483647, 1})` is 3. The
// first argument is not tested against the mark.
template <class T, class Better>
T best(T first, std::initializer_list<T> others, T endMark, Better better) {
    for (const T other : others) {
        if (other == endMark) break;
        if (better(other, first)) first = other;
    }
    return first;
}

/// The nearest 64-bit integer of a whole number; 0 for NaN.
long long toInteger(double whole) {
    // This is 2^63, one more than the largest `long long`, so it is already too large itself,
    // while -2^63 still fits. Casting a double outside the range would be undefined.
    constexpr double limit = 9223372036854775808.0;
    if (std::isnan(whole)) return 0;
    if (whole >= limit) return std::numeric_limits<long long>::max();
    if (whole < -limit) return std::numeric_limits<long long>::min();
    return static_cast<long long>(whole);
}

// 2.5 gives 3 and -2.5 gives -3.
double roundHalfAway(double x) { return x >= 0 ? std::floor(x + 0.5) : std::ceil(x - 0.5); }

double snapToZero(double result, double tolerance) { return equalWithinTol(result, 0, tolerance) ? 0 : result; }

}  // namespace

double getMin(double first, std::initializer_list<double> others) {
    return best(first, others, largestDouble, std::less<>());
}
double getMax(double first, std::initializer_list<double> others) {
    return best(first, others, -largestDouble, std::greater<>());
}
int getMin(int first, std::initializer_list<int> others) {
    return best(first, others, std::numeric_limits<int>::max(), std::less<>());
}
int getMax(int first, std::initializer_list<int> others) {
    return best(first, others, -std::numeric_limits<int>::max(), std::greater<>());
}

long long floor(double x) { return toInteger(std::trunc(x)); }
long long ceil(double x) { return toInteger(x >= 0 ? std::ceil(x) : std::floor(x)); }
long long round(double x) { return toInteger(roundHalfAway(x)); }

double roundToDenom(double value, double denominator) {
    if (denominator == 0) return -largestDouble;
    // A length that was converted is rarely an exact half, even if it should be.
    constexpr double countsAsHalf = 1e-6;
    const double parts = std::abs(denominator);
    // With denominator 4, 0.3749999 makes 1.4999996 parts. The nudge lifts that to 1.5000006,
    // which rounds to 2 parts, or 0.5. The nudge has the sign of the value, so negative values
    // mirror this.
    return roundHalfAway(value * parts + std::copysign(countsAsHalf, value)) / parts + 0.0;  // + 0.0 turns -0 into 0
}

// Two decimals mean a denominator of 100, and so do -2.
double roundToDecimals(double value, double decimals) { return roundToDenom(value, std::pow(10, std::abs(decimals))); }

void fractionWithDenom(double x, long long& denominator, long long& numerator, bool reduce) {
    if (denominator == 0) return;
    const auto parts = static_cast<double>(denominator);
    numerator = round(roundToDenom(x, parts) * parts);
    if (!reduce) return;
    // For 0.75 in eighths the numerator is 6. Of the factors 4, 3 and 2 only 2 divides both, which
    // leaves 3/4.
    for (long long factor = round(parts * 0.5); factor > 1; --factor) {
        if (numerator % factor == 0 && denominator % factor == 0) {
            numerator /= factor;
            denominator /= factor;
        }
    }
}

double sin(double x, double tolerance) { return snapToZero(std::sin(toFinite(x)), tolerance); }
double cos(double x, double tolerance) { return snapToZero(std::cos(toFinite(x)), tolerance); }
double tan(double x, double tolerance) { return snapToZero(std::tan(toFinite(x)), tolerance); }
// An argument slightly beyond 1, as rounding may leave it, would give NaN, so it is clamped to the
// range first.
double asin(double x, double tolerance) { return snapToZero(std::asin(checkRange(toFinite(x), -1, 1)), tolerance); }
double acos(double x, double tolerance) { return snapToZero(std::acos(checkRange(toFinite(x), -1, 1)), tolerance); }
double atan(double x, double tolerance) { return snapToZero(std::atan(toFinite(x)), tolerance); }

}  // namespace kel::utils
