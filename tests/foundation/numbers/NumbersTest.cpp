/*
 * Checks the numeric helpers where they differ from the standard library or meet values that can't
 * be used further. Ranges may be given in either order, the sign of tolerances and denominators is
 * ignored, and NaN or infinity is mostly replaced by something finite. Unqualified calls such as
 * `floor` and `sin` mean the functions of this namespace.
 */
#include "foundation/numbers/Numbers.h"
#include "foundation/numbers/Random.h"

#include <numbers>

#include <gtest/gtest.h>

namespace kel::utils {

constexpr double infinity = std::numeric_limits<double>::infinity();
constexpr double notANumber = std::numeric_limits<double>::quiet_NaN();

TEST(Numbers, ComparesStrictlyWithinTheTolerance) {
    // The distance has to be smaller than the tolerance, so with a tolerance of 0 not even equal
    // numbers match.
    EXPECT_FALSE(equalWithinTol(1, 1, 0));
    EXPECT_TRUE(equalWithinTol(1, 1.05, -0.1));
    EXPECT_FALSE(equalWithinTol(notANumber, 1, 10));
}

TEST(Numbers, ClampsToRangesGivenEitherWay) {
    EXPECT_EQ(checkRange(5, 10, 0), 5);
    EXPECT_EQ(checkRange(-1, 0, 10), 0);
    EXPECT_EQ(checkRange(11.5, 10, 0), 10);
    EXPECT_TRUE(inRange(10, 10, 0));
    EXPECT_FALSE(inRange(10.1, 0, 10));
    // Comparisons with NaN are false, so both functions return their first argument: 3 here and
    // NaN on the next line.
    EXPECT_EQ(checkMin(3.0, notANumber), 3);
    EXPECT_TRUE(std::isnan(checkMax(notANumber, 3)));
}

TEST(Numbers, ReplacesWhatCannotBeStored) {
    EXPECT_EQ(checkInf(-infinity, 10), -10);
    EXPECT_EQ(checkZero(-0.0, 1), 1);
    EXPECT_EQ(checkNaN(notANumber, 2), 2);
    EXPECT_EQ(toFinite(-infinity), -largestDouble);
}

TEST(Numbers, EndsListsAtTheirMark) {
    // The extreme value of the type ends the list, so the 9 behind it is not looked at. Such a
    // value can't be passed as an ordinary number.
    EXPECT_EQ(getMax(3, 7, 5, -2147483647, 9), 7);
    EXPECT_EQ(getMin(3, 2147483647, 1), 3);
    EXPECT_EQ(getMin(3.0, 1.5, largestDouble, 0.5), 1.5);
    EXPECT_EQ(getMax(1.0, notANumber, 2.0), 2);
}

TEST(Numbers, RoundsAroundZeroSymmetrically) {
    // Here `floor` goes towards zero and `ceil` away from it, so -2.5 gives -2 and -3, the reverse
    // of the standard functions. Numbers that are too large give the largest integer, and NaN
    // gives 0.
    const struct {
        double x;
        long long floor, ceil, round;
    } cases[] = {
        {2.5, 2, 3, 3},
        {-2.5, -2, -3, -3},
        {-2.4, -2, -3, -2},
        {1e300, std::numeric_limits<long long>::max(), std::numeric_limits<long long>::max(),
         std::numeric_limits<long long>::max()},
        {notANumber, 0, 0, 0},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(floor(c.x), c.floor) << c.x;
        EXPECT_EQ(ceil(c.x), c.ceil) << c.x;
        EXPECT_EQ(round(c.x), c.round) << c.x;
    }
}

TEST(Numbers, RoundsToFractionsAndDecimals) {
    EXPECT_EQ(roundToDenom(1.3, 4), 1.25);
    EXPECT_EQ(roundToDenom(-1.3, -4), -1.25);
    EXPECT_EQ(roundToDenom(0.125, 4), 0.25);
    // 4 * 0.1249999999 = 0.4999999996 is close enough to count as a half and rounds up to one
    // quarter. 4 * 0.12499 = 0.49996 is not.
    EXPECT_EQ(roundToDenom(0.1249999999, 4), 0.25) << "all but a half";
    EXPECT_EQ(roundToDenom(-0.1249999999, 4), -0.25);
    EXPECT_EQ(roundToDenom(0.12499, 4), 0);
    EXPECT_EQ(roundToDenom(5, 0), -largestDouble);
    // -0.1 rounds to 0 without a minus sign, which would otherwise show when the number is
    // printed.
    EXPECT_FALSE(std::signbit(roundToDenom(-0.1, 1)));
    EXPECT_DOUBLE_EQ(roundToDecimals(3.14159, -2), 3.14);
}

TEST(Numbers, ReducesFractions) {
    const struct {
        double x;
        long long parts;
        bool reduce;
        long long numerator, denominator;
    } cases[] = {
        {0.375, 16, true, 3, 8}, {0.375, 16, false, 6, 16}, {0.9, 4, true, 2, 2},
        {1, 8, true, 1, 1},      {-0.5, 8, true, -1, 2},    {0.5, 0, true, 77, 0},
    };
    for (const auto& c : cases) {
        // The denominator goes in as the wanted number of parts and comes out reduced: 0.375 in 16
        // parts is 6/16 and then 3/8. The 77 shows that a denominator of 0 leaves the numerator
        // untouched.
        long long denominator = c.parts, numerator = 77;
        fractionWithDenom(c.x, denominator, numerator, c.reduce);
        EXPECT_EQ(numerator, c.numerator) << c.x << " in " << c.parts;
        EXPECT_EQ(denominator, c.denominator) << c.x << " in " << c.parts;
    }
}

TEST(Numbers, TrigonometryIsAlwaysFinite) {
    // Arguments beyond 1 are clamped, so 2 counts as 1. The second argument is the tolerance
    // within which a result becomes exactly 0, as for the cosine below.
    EXPECT_DOUBLE_EQ(asin(2, 1e-9), std::numbers::pi / 2);
    EXPECT_EQ(acos(infinity, 1e-9), 0);
    EXPECT_EQ(sin(notANumber, 1e-9), 0);
    EXPECT_EQ(cos(std::numbers::pi / 2, 1e-9), 0);
    EXPECT_TRUE(std::isfinite(tan(infinity, 1e-9)));
}

TEST(Random, StaysInItsRange) {
    bool low = false, high = false;
    for (int i = 0; i < 1000; ++i) {
        // Both bounds can occur. With three possible numbers, 1000 draws miss one of them with a
        // chance of about (2/3)^1000, which is practically never.
        const int number = random(3, 1);
        ASSERT_TRUE(inRange(number, 1, 3));
        low |= number == 1;
        high |= number == 3;
        // This range holds one number more than an int can count, so a width computed as int would
        // overflow.
        ASSERT_GE(random(0, std::numeric_limits<int>::max()), 0);
        ASSERT_TRUE(inRange(random(2.0, 1.0), 1, 2.000001));
    }
    EXPECT_TRUE(low && high);
}

}  // namespace kel::utils
