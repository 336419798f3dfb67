/*
 * Folds angles into a chosen full or half turn and builds comparison, bisection and snapping on
 * that. Stored values are not folded by themselves, so the methods that compare directions first
 * bring both sides into 0 to 2π. Since 0 and 2π both survive that folding, equality also has to
 * look one turn up and down.
 */
#include "foundation/geometry/Angle.h"

#include "foundation/numbers/Numbers.h"

namespace kel::geo {

namespace {

constexpr double pi = Angle::Pi().asRadians();
constexpr double twoPi = Angle::TwoPi().asRadians();

/// Equal but for what a few steps of arithmetic lose.
bool same(double difference, double largest) { return std::abs(difference) <= 2.220446049250313e-15 * largest; }

/// Folds into the full turn that ends at `high`; an angle that is not finite counts as 0.
double foldBelow(double high, double v) {
    if (v == 0 || !std::isfinite(v)) return 0;
    // Far-off angles lose their whole turns at once, so the loops below take only a few steps.
    if (std::abs(v) > 4 * twoPi) v = std::fmod(v, twoPi);
    while (v < high - twoPi) v += twoPi;
    // A value within rounding error of the upper end becomes exactly that end, and is not turned
    // down to the lower one.
    if (same(v - high, std::max(high, std::abs(v)))) return high;
    while (v > high) v -= twoPi;
    return v;
}

/// The direction of a line, folded into the half turn that begins at `low`. Its ends attract what is close to them.
Angle foldIntoHalfTurn(double low, const Angle& direction) {
    constexpr double attraction = 1e-5;
    const double high = low + pi;
    // A line has no front or back, so half turns may be added or removed freely. For the range 0
    // to π, 200° becomes 20°; for -π/2 to π/2, 135° becomes -45°.
    double v = direction.range0To2Pi().asRadians();
    if (utils::equalWithinTol(v, low, attraction)) return Angle(low);
    while (v < low) v += pi;
    if (utils::equalWithinTol(v, high, attraction)) return Angle(high);
    while (v > high) v -= pi;
    return Angle(v);
}

}  // namespace

double Angle::sin(double tolerance) const { return utils::sin(value_, tolerance); }
double Angle::cos(double tolerance) const { return utils::cos(value_, tolerance); }
double Angle::tan(double tolerance) const { return utils::tan(value_, tolerance); }
Angle Angle::asin(double x, double tolerance) { return Angle(utils::asin(x, tolerance)); }
Angle Angle::acos(double x, double tolerance) { return Angle(utils::acos(x, tolerance)); }
Angle Angle::atan(double x, double tolerance) { return Angle(utils::atan(x, tolerance)); }

Angle Angle::range0To2Pi() const { return Angle(foldBelow(twoPi, value_)); }
Angle Angle::rangeNegPiToPi() const { return Angle(foldBelow(pi, value_)); }

Angle Angle::constrainNegPiOver2ToPiOver2() const { return foldIntoHalfTurn(-pi / 2, *this); }
Angle Angle::constrainPiTo2Pi() const { return foldIntoHalfTurn(pi, *this); }
Angle Angle::constrainPiOver2To3PiOver2() const { return foldIntoHalfTurn(pi / 2, *this); }
Angle Angle::constrain0ToPi() const { return foldIntoHalfTurn(0, *this); }

Angle Angle::nearest45() const {
    const double v = rangeNegPiToPi().value_;
    for (const double sector : {0.0, pi / 4, pi / 2, 3 * pi / 4}) {
        // Each sector reaches 22.5° to both sides: 50° gives 45° and -100° gives -90°. Subtracting
        // from 0 avoids a negative zero. What lies beyond 157.5° on either side falls through to
        // 180°.
        if (std::abs(v) <= sector + pi / 8) return Angle(v < 0 ? 0 - sector : sector);
    }
    return Pi();
}

// The smaller angle between two directions, never negative: 350° and 10° are 340° apart, which
// gives 20°.
Angle Angle::delta(const Angle& other) const {
    const double apart = std::abs(other.range0To2Pi().value_ - range0To2Pi().value_);
    return Angle(apart > pi ? twoPi - apart : apart);
}

// The plain mean of 350° and 10° is 180°, on the far side, so half a turn is added. The result is
// not folded: 359° and 170° give 444.5°.
Angle Angle::bisect(const Angle& other) const {
    const double a = range0To2Pi().value_, b = other.range0To2Pi().value_;
    const double apart = std::abs(b - a);
    const bool meanIsLongWay = apart > pi && apart < twoPi;
    return Angle((a + b) / 2 + (meanIsLongWay ? pi : 0));
}

// Directions on either side of the seam count as equal, such as 0 and a full turn.
bool Angle::operator==(const Angle& other) const {
    const double a = range0To2Pi().value_, b = other.range0To2Pi().value_;
    // Folding costs what a full turn's last digits are worth, however small the angle that remains.
    return same(a - b, twoPi) || same(a - b - twoPi, twoPi) || same(a - b + twoPi, twoPi);
}

bool Angle::operator<(const Angle& other) const { return range0To2Pi().value_ < other.range0To2Pi().value_; }

bool Angle::equalWithinTol(const Angle& other, const Angle& tolerance) const {
    const double a = range0To2Pi().value_, b = other.range0To2Pi().value_;
    const auto close = [&](double turn) { return utils::equalWithinTol(a + turn, b, tolerance.value_); };
    // With a tolerance of 3°, 359° matches 1° only after a full turn is taken off.
    return close(0) || close(twoPi) || close(-twoPi);
}

int Angle::quadrantNumber() const {
    const double v = range0To2Pi().value_;
    // Each boundary passed adds one, and a boundary belongs to the quadrant it opens: 90° gives 2.
    // A full turn gives 4, while 0 gives 1.
    return 1 + (v >= pi / 2) + (v >= pi) + (v >= 3 * pi / 2);
}

}  // namespace kel::geo
