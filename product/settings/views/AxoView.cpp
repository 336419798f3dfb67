/*
 * Works out from a stored rotation and tilt how the three axes of a cube appear on the screen:
 * their directions, their apparent lengths and the text that describes them. Both anglesABC() and
 * foreshortenABC() start from matrix(), the first with a sample cube, the second with unit axes.
 * The face and nearest-axis queries and description() build on anglesABC(), and hash() builds on
 * description(). Nothing is cached, so a changed angle shows in the next call.
 */
#include "product/settings/views/AxoView.h"

#include "foundation/text/Base64.h"
#include "product/settings/Languages.h"
#include "product/settings/Version.h"
#include "product/settings/views/Cube.h"
#include "product/units/Formatting.h"

#include <algorithm>
#include <cmath>
#include <iterator>

namespace kel::dv {

using geo::Angle;

namespace {

constexpr Angle quarter = Angle::Pi() / 2;
constexpr Angle tiny(1e-5);

// Angles are in radians. A row's place in the table is the value of its BuiltinViewType, so rows
// and enumerators must keep the same order.
struct Builtin {
    double rotation, tilt;
    const char* nameKey;
};

/// By their type.
constexpr Builtin builtins[] = {{0.785398163, 0.615479709, "Dovaxo_IsoAbovePopupStrKey"},
                                {0.785398163, -0.615479709, "Dovaxo_IsoBelowPopupStrKey"},
                                {0.785398163, 0.8534517929, "Dovaxo_Dimetric37PopupStrKey"},
                                {0.785398163, 0.232969885, "Dovaxo_Dimetric13PopupStrKey"},
                                {1.217052, 0.338952, "Dovaxo_Trimetric42_7PopupStrKey"}};

/// Half a turn to either side stays what it is.
Angle folded(const Angle& angle) {
    // Three quarters of a turn, 4.712, becomes -1.571. An infinite or undefined angle becomes the
    // default one, since no remainder exists for it.
    const double turn = angle.asRadians();
    if (!std::isfinite(turn)) return {};
    return std::abs(turn) <= Angle::Pi().asRadians() ? angle : Angle(std::remainder(turn, Angle::TwoPi().asRadians()));
}

}  // namespace

AxoView::AxoView(const Angle& rotation, const Angle& tilt, const std::string& name, const std::string& version,
                 bool rot13Names)
    : AxoView(version, rot13Names) {
    // The angles are stored as given here; only setRotation() and setTilt() fold them.
    rotation_.set(rotation);
    tilt_.set(tilt);
    setName(name);
}

std::unique_ptr<AxoView> AxoView::FromEnum(BuiltinViewType type, bool rot13Names) {
    // A negative type turns into a huge index, so the one comparison below rejects values on
    // either side of the table.
    const auto index = static_cast<std::size_t>(type);
    if (index >= std::size(builtins)) return nullptr;
    const auto& [rotation, tilt, nameKey] = builtins[index];
    return std::make_unique<AxoView>(Angle(rotation), Angle(tilt), productText(nameKey), recordVersion, rot13Names);
}

std::vector<std::unique_ptr<AxoView>> AxoView::builtinViews(bool rot13Names) {
    std::vector<std::unique_ptr<AxoView>> views;
    for (int type = 0; type < static_cast<int>(std::size(builtins)); ++type) {
        views.push_back(FromEnum(BuiltinViewType{type}, rot13Names));
    }
    return views;
}

std::string AxoView::entryKeyFromEnum(BuiltinViewType type) {
    const auto view = FromEnum(type, false);
    return view ? view->hash() : "";
}

bool AxoView::setRotation(const Angle& rotation) { return rotation_.set(folded(rotation)); }
bool AxoView::setTilt(const Angle& tilt) { return tilt_.set(folded(tilt)); }

void AxoView::set(const AxoView& source) {
    setRotation(source.rotation());
    setTilt(source.tilt());
    setName(source.name());
}

geo::TransformMatrix3D AxoView::matrix() const {
    geo::TransformMatrix3D matrix;
    // The order matters. Turning about Y first leaves the upright axis in place, and tilting about
    // X then moves it only towards or away from the eye. So C stays upright on the screen, as
    // anglesABC() takes for granted, and shrinks by the cosine of the tilt, as foreshortenABC()
    // does.
    matrix.concatRotateY(rotation());
    matrix.concatRotateX(tilt());
    return matrix;
}

AxoView::Axes AxoView::anglesABC() const {
    // Seen level from one side, two of the axes fall together or vanish.
    if (tilt().equalWithinTol({}, tiny)) {
        // At rotation 0 the corners compared for A coincide on the screen, and at a quarter turn
        // those for B do. The slopes below would then be 0/0, so fixed angles are returned.
        if (rotation().equalWithinTol({}, tiny)) return {Angle(), quarter, -quarter};
        if (rotation().equalWithinTol(quarter, tiny)) return {-quarter, Angle(), -quarter};
    }
    Cube3D cube;
    // Any edge length would do, as only ratios of differences are used.
    cube.intializeCubeAroundOrigin(32);
    const auto corners = cube.transform(matrix()).project().points;
    // Corner 6 differs from corner 0 only along z, corner 2 only along x.
    const geo::Point front = corners[0], besideA = corners[6], besideB = corners[2];

    Angle a = Angle::atan((front.y - besideA.y) / (front.x - besideA.x));
    if (std::abs(std::abs(a.asRadians()) - quarter.asRadians()) < tiny.asRadians()) a = -a;
    const Angle b = Angle::Pi() - Angle::atan((front.y - besideB.y) / (besideB.x - front.x));
    return {a, b, below() ? quarter : -quarter};
}

AxoView::Lengths AxoView::foreshortenABC(bool foreshorten) const {
    if (!foreshorten) return {};
    const geo::TransformMatrix3D seen = matrix();
    const auto length = [&](const geo::Point3D& axis) {
        // For a unit axis, z is the cosine of its angle to the line of sight, and the result is
        // the sine of that angle. In the isometric view z is 0.577 in size, which gives 0.816, the
        // same as cos(tilt) for C.
        const Angle fromEye = Angle::acos(axis.transform(seen).z);
        return (quarter - fromEye).cos();
    };
    return {length({0, 0, 1}), length({-1, 0, 0}), tilt().cos()};
}

AxoFace AxoView::faceParallelToAngle(const Angle& angle) const {
    const auto along = [&](const Angle& axis) {
        constexpr Angle degree(0.0175);
        return angle.equalWithinTol(axis, degree) || angle.equalWithinTol(axis + Angle::Pi(), degree);
    };
    const auto [a, b, c] = anglesABC();
    // When axes coincide to within the tolerance, A wins over B, and B over C.
    return along(a) ? AxoFace::right : along(b) ? AxoFace::left : along(c) ? AxoFace::top : AxoFace::none;
}

Angle AxoView::nearestABCAngleForAngle(const Angle& angle) const {
    const auto axes = anglesABC();
    const Angle a = axes.a.constrain0ToPi(), b = axes.b.constrain0ToPi(), c = axes.c.constrain0ToPi();
    const Angle directions[] = {a, b, c, a + Angle::Pi(), b + Angle::Pi(), c + Angle::Pi()};
    // Halfway between two, the one on the clockwise side is taken.
    const Angle clockwise = angle - tiny;
    return *std::ranges::min_element(directions, {},
                                     [&](const Angle& axis) { return clockwise.delta(axis).asRadians(); });
}

std::string AxoView::description() const {
    const auto slope = [](const Angle& angle) { return formatAngle(angle, Angle::degrees, PrecisionType::half); };
    const auto [a, b, c] = anglesABC();
    // Subtracting from half a turn undoes the one in anglesABC(). The trimetric view has slopes of
    // about 7 and 42 degrees in size.
    return slope(a) + "," + slope(Angle::Pi() - b);
}

std::string AxoView::nameAndDescription() const {
    return name().empty() ? description() : name() + " (" + description() + ")";
}

// The angles enter as rounded text, so views of one name whose slopes print alike share a hash,
// while a new name changes it.
std::string AxoView::hash() const { return utils::base64Encode(name() + " " + description()); }

}  // namespace kel::dv
