#include "product/tools/edit/geometry/CornerShape.h"

#include "framework/host/values/DraftingGeometry.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace kel::dv {

using plugin::ArtboardPoint;
using plugin::PathSegPoint;
using End = CornerShape::End;

namespace {

constexpr double quarterTurn = std::numbers::pi / 2;
/// The length of the handles of a quarter circle, as a share of its radius.
constexpr double quarterHandle = 0.5522847498;

PathSegPoint smooth(const ArtboardPoint& anchor) { return {anchor, false}; }
PathSegPoint sharp(const ArtboardPoint& anchor) { return {anchor, true}; }

/// The direction at a right angle to the side, towards where the other side is.
ArtboardPoint across(const End& end, const End& other) {
    const ArtboardPoint normal(-end.inwards.y, end.inwards.x);
    return normal.dotProduct(other.point - end.point) < 0 ? normal * -1 : normal;
}

SegPoints squareInset(const End& from, const End& to) {
    ArtboardPoint inner;
    findIntersectionPoint(from.point, from.point + across(from, to), to.point, to.point + across(to, from), inner);
    return {smooth(from.point), sharp(inner), smooth(to.point)};
}

/// One half of a profile: from the side, through its notch if it has one, to the end of the arc.
SegPoints profileHalf(const End& end, const End& other, double notch, double radius, bool isCove) {
    const ArtboardPoint away = across(end, other);
    SegPoints half{smooth(end.point)};
    if (notch > 0) {
        half.push_back(sharp(end.point + away * notch));
        half.push_back(smooth(half.back().anchor + end.inwards * notch));
    }
    half.back().out += (isCove ? away : end.inwards) * (radius * quarterHandle);
    return half;
}

SegPoints profile(const CornerShape& shape, const End& from, const End& to) {
    using enum CornerType;
    const bool isCove = shape.type == Cove || shape.type == CoveNotched || shape.type == CoveDoubleNotched;
    const int notches = shape.notchCount();
    const double notch = std::max(shape.notch, 0.0), taken = notches * notch;
    SegPoints points = profileHalf(from, to, notches > 0 ? notch : 0, shape.first - taken, isCove);
    const SegPoints rest =
        plugin::reversed(profileHalf(to, from, notches > 1 ? notch : 0, shape.second - taken, isCove));
    // Notches of the largest size leave no room for an arc.
    if (points.back().anchor.closeTo(rest.front().anchor, 1e-6))
        continueWith(points, rest);
    else
        points.insert(points.end(), rest.begin(), rest.end());
    return points;
}

/// An arc of up to a quarter circle is one segment, and a longer one is two.
SegPoints fillet(double radius, const End& from, const End& to) {
    const ArtboardPoint onwards = to.inwards * -1;
    const double sweep = std::atan2(std::abs(cross(from.inwards, onwards)), from.inwards.dotProduct(onwards));
    const bool inTwo = sweep > quarterTurn + 1e-6;
    const double piece = inTwo ? sweep / 2 : sweep, handle = radius * 4 / 3 * std::tan(piece / 4);

    SegPoints points{smooth(from.point), smooth(to.point)};
    points.front().out += from.inwards * handle;
    points.back().in += to.inwards * handle;
    if (inTwo) {
        const ArtboardPoint toCentre = across(from, to);
        const double sine = std::sin(piece), cosine = std::cos(piece);
        const ArtboardPoint middle = from.point + (from.inwards * sine + toCentre * (1 - cosine)) * radius;
        const ArtboardPoint way = (from.inwards * cosine + toCentre * sine) * handle;
        points.insert(points.begin() + 1, PathSegPoint(middle, middle - way, middle + way, false));
    }
    return points;
}

}  // namespace

int CornerShape::notchCount() const {
    using enum CornerType;
    if (type == RoundNotched || type == CoveNotched) return 1;
    return type == RoundDoubleNotched || type == CoveDoubleNotched ? 2 : 0;
}

SegPoints CornerShape::points(const End& from, const End& to) const {
    switch (type) {
        case CornerType::Chamfer:
            return {smooth(from.point), smooth(to.point)};
        case CornerType::SquareInset:
            return squareInset(from, to);
        case CornerType::Fillet:
            return fillet(first, from, to);
        default:
            return profile(*this, from, to);
    }
}

}  // namespace kel::dv
