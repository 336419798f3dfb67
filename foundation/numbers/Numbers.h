#pragma once

// Comparing, clamping, rounding and trigonometry with the rules that the whole product shares.

#include <cmath>
#include <concepts>
#include <initializer_list>
#include <limits>
#include <type_traits>
#include <utility>

namespace kel::utils {

using std::swap;

constexpr double largestDouble = std::numeric_limits<double>::max();

/// Tests whether the difference is strictly less than the tolerance, whose sign does not matter. NaN equals nothing.
inline bool equalWithinTol(double a, double b, double tolerance) { return std::abs(a - b) < std::abs(tolerance); }

/// Raises the value to the minimum if it is lower.
template <class T>
constexpr T checkMin(T value, std::type_identity_t<T> minimum) {
    return value < minimum ? minimum : value;
}

/// Lowers the value to the maximum if it is higher.
template <class T>
constexpr T checkMax(T value, std::type_identity_t<T> maximum) {
    return value > maximum ? maximum : value;
}

/// Clamps the value to the range, whose ends may come in either order.
template <class T>
constexpr T checkRange(T value, std::type_identity_t<T> low, std::type_identity_t<T> high) {
    if (low > high) std::swap(low, high);
    return checkMin(checkMax(value, high), low);
}

/// Both ends belong to the range and may come in either order.
template <class T>
constexpr bool inRange(T value, std::type_identity_t<T> low, std::type_identity_t<T> high) {
    if (low > high) std::swap(low, high);
    return low <= value && value <= high;
}

template <class T>
constexpr T checkZero(T value, std::type_identity_t<T> replacement) {
    return value == 0 ? replacement : value;
}

inline double checkNaN(double value, double replacement) { return std::isnan(value) ? replacement : value; }

/// The replacement keeps the sign of the infinity.
inline double checkInf(double value, double replacement) {
    return std::isinf(value) ? (value > 0 ? replacement : -replacement) : value;
}

/// Returns 0 for NaN, the largest or lowest double for an infinity.
inline double toFinite(double value) { return checkInf(checkNaN(value, 0), largestDouble); }

/// The smallest or largest argument. A list may end with a mark, which does not take part: the largest value of the
/// type for `getMin`, its negative for `getMax`.
double getMin(double first, std::initializer_list<double> others);
double getMax(double first, std::initializer_list<double> others);
int getMin(int first, std::initializer_list<int> others);
int getMax(int first, std::initializer_list<int> others);

template <std::convertible_to<double>... Others>
double getMin(double first, Others... others) {
    return getMin(first, {static_cast<double>(others)...});
}
template <std::convertible_to<double>... Others>
double getMax(double first, Others... others) {
    return getMax(first, {static_cast<double>(others)...});
}
template <std::same_as<int>... Others>
int getMin(int first, Others... others) {
    return getMin(first, {others...});
}
template <std::same_as<int>... Others>
int getMax(int first, Others... others) {
    return getMax(first, {others...});
}

/// Rounds toward zero.
long long floor(double x);
/// Rounds away from zero.
long long ceil(double x);
/// Rounds halves away from zero.
long long round(double x);

/// The nearest multiple of 1/denominator, halves away from zero; the lowest double for a denominator of 0.
double roundToDenom(double value, double denominator);
double roundToDecimals(double value, double decimals);

/// The numerator of x over the denominator, both divided by their common factors when `reduce` is set. Only factors up
/// to half the denominator are tried, so a whole may stay 2/2. A denominator of 0 changes nothing.
void fractionWithDenom(double x, long long& denominator, long long& numerator, bool reduce);

constexpr double degreesToRadians(double degrees) { return degrees * 0.017453292519943295; }
constexpr double radiansToDegrees(double radians) { return radians * 57.29577951308232; }

// Trigonometry that never gives NaN or infinity. Results closer to 0 than the tolerance are 0.
double sin(double x, double tolerance);
double cos(double x, double tolerance);
double tan(double x, double tolerance);
double asin(double x, double tolerance);
double acos(double x, double tolerance);
double atan(double x, double tolerance);

}  // namespace kel::utils
