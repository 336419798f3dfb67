#pragma once

namespace kel::geo {

/// A direction or a turn, in radians and never folded unless asked. Directions count counter-clockwise as seen on the
/// screen, 0 points to the right.
class Angle {
public:
    enum Units : int { radians = 1, degrees, gradians, turns };

    constexpr Angle() = default;
    explicit constexpr Angle(double radians) : value_(radians) {}
    constexpr Angle(double value, Units units) : value_(value * factorsOf(units).toRadians) {}

    static constexpr Angle Zero() { return {}; }
    static constexpr Angle Pi() { return Angle(3.141592653589793); }
    static constexpr Angle TwoPi() { return Angle(6.283185307179586); }

    constexpr double valueInUnits(Units units) const { return value_ * factorsOf(units).fromRadians; }
    constexpr void setValueInUnits(double value, Units units) { *this = Angle(value, units); }
    constexpr double asRadians() const { return value_; }
    constexpr double asDegrees() const { return valueInUnits(degrees); }
    constexpr double asGradians() const { return valueInUnits(gradians); }
    constexpr double asTurns() const { return valueInUnits(turns); }

    constexpr Angle operator-() const { return Angle(-value_); }
    constexpr Angle operator+(const Angle& other) const { return Angle(value_ + other.value_); }
    constexpr Angle operator-(const Angle& other) const { return Angle(value_ - other.value_); }
    constexpr Angle operator*(const Angle& other) const { return Angle(value_ * other.value_); }
    constexpr Angle operator/(const Angle& other) const { return Angle(value_ / other.value_); }
    constexpr Angle operator*(double factor) const { return Angle(value_ * factor); }
    constexpr Angle operator/(double divisor) const { return Angle(value_ / divisor); }
    constexpr Angle& operator+=(const Angle& other) { return *this = *this + other; }
    constexpr Angle& operator-=(const Angle& other) { return *this = *this - other; }
    constexpr Angle& operator*=(const Angle& other) { return *this = *this * other; }
    constexpr Angle& operator/=(const Angle& other) { return *this = *this / other; }

    /// Results closer to 0 than the tolerance are 0, so that right angles give clean coordinates.
    static constexpr double defaultTolerance = 1e-10;
    double sin(double tolerance = defaultTolerance) const;
    double cos(double tolerance = defaultTolerance) const;
    double tan(double tolerance = defaultTolerance) const;
    static Angle asin(double x, double tolerance = defaultTolerance);
    static Angle acos(double x, double tolerance = defaultTolerance);
    static Angle atan(double x, double tolerance = defaultTolerance);

    /// The ranges include both ends: a full turn stays a full turn, and -π stays -π.
    Angle range0To2Pi() const;
    Angle rangeNegPiToPi() const;

    // The direction of a line whatever its sense, folded into a half turn.
    Angle constrainNegPiOver2ToPiOver2() const;
    Angle constrainPiTo2Pi() const;
    Angle constrainPiOver2To3PiOver2() const;
    Angle constrain0ToPi() const;

    /// The nearest multiple of 45° in (-π, π]; a boundary belongs to the sector nearer to 0.
    Angle nearest45() const;
    /// The short way between two directions, 0 to π.
    Angle delta(const Angle& other) const;
    /// The direction half-way along the short way; may exceed a full turn.
    Angle bisect(const Angle& other) const;

    // Comparisons are between directions in [0, 2π]. 0 and 2π are equal, and 2π is still greater than 0.
    bool operator==(const Angle& other) const;
    bool operator<(const Angle& other) const;
    bool operator>(const Angle& other) const { return other < *this; }
    bool operator<=(const Angle& other) const { return *this < other || *this == other; }
    bool operator>=(const Angle& other) const { return other <= *this; }
    bool equalWithinTol(const Angle& other, const Angle& tolerance) const;

    /// Quadrants count from 1 to 4. A direction between two belongs to the one that begins there; a full turn is in the
    /// fourth.
    int quadrantNumber() const;
    bool firstQuadrant() const { return quadrantNumber() == 1; }
    bool secondQuadrant() const { return quadrantNumber() == 2; }
    bool thirdQuadrant() const { return quadrantNumber() == 3; }
    bool fourthQuadrant() const { return quadrantNumber() == 4; }

private:
    struct Factors {
        double toRadians, fromRadians;
    };

    static constexpr Factors factorsOf(Units units) {
        switch (units) {
            case degrees:
                return {0.017453292519943295, 57.29577951308232};
            case gradians:
                return {0.015707963267948967, 63.66197723675813};
            case turns:
                return {6.283185307179586, 0.15915494309189535};
            default:
                return {1, 1};
        }
    }

    double value_ = 0;
};

}  // namespace kel::geo
