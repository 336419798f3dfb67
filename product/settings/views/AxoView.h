#pragma once

#include "foundation/geometry/TransformMatrix3D.h"
#include "framework/persistence/records/Stored.h"
#include "product/settings/views/AxoFace.h"

#include <memory>
#include <string>
#include <vector>

namespace kel::dv {

using utils::Ref;

/// The direction from which a cube is looked at: it is turned about its vertical axis, then the eye rises above the
/// horizon or sinks below it. Documents keep views with rotated names, preferences with plain ones.
class AxoView : public plugin::Record {
public:
    enum class BuiltinViewType : int { isometricAbove, isometricBelow, dimetric37, dimetric13, trimetric };

    AxoView(Ref<json::Node> node, bool rot13Names) : Record(std::move(node), rot13Names, OtherKind::missing) {}
    AxoView(const std::string& version, bool rot13Names) : Record(version, rot13Names, OtherKind::missing) {}
    AxoView(const geo::Angle& rotation, const geo::Angle& tilt, const std::string& name, const std::string& version,
            bool rot13Names);
    AxoView(const AxoView& other) : AxoView(other.versionString(), other.rot13Names()) { copyMembers(other); }

    /// Returns null for an unknown type.
    static std::unique_ptr<AxoView> FromEnum(BuiltinViewType, bool rot13Names);
    static std::vector<std::unique_ptr<AxoView>> builtinViews(bool rot13Names);
    /// The hash of a built-in view; empty for other types.
    static std::string entryKeyFromEnum(BuiltinViewType);

    // Setters fold the angle into [-π, π].
    geo::Angle rotation() const { return rotation_.get(); }
    bool setRotation(const geo::Angle& rotation);
    geo::Angle tilt() const { return tilt_.get(); }
    bool setTilt(const geo::Angle& tilt);

private:
    static geo::Angle level() { return {}; }

    plugin::Stored<geo::Angle> rotation_{*this, plugin::memberName<"Rotation">, level};
    plugin::Stored<geo::Angle> tilt_{*this, plugin::memberName<"Tilt">, level};

public:
    /// The name may be empty.
    KEL_MEMBER(std::string, name, setName, "Name");

    /// Takes over rotation, tilt and name.
    void set(const AxoView& source);

    // A tilt of half a turn is neither above nor below.
    bool above() const { return tilt() < geo::Angle::Pi(); }
    bool below() const { return tilt() > geo::Angle::Pi(); }

    /// The matrix turns the cube at rest into the cube as it is seen.
    geo::TransformMatrix3D matrix() const;

    /// The directions of the cube's edges on the screen: the level ones of the right and of the left face, then the
    /// upright ones.
    struct Axes {
        geo::Angle a, b, c;

        /// A and B both lead up the page, or both lead down.
        bool levelOnesRise() const { return (b - a).sin() >= 0; }
    };
    Axes anglesABC() const;
    geo::Angle angleA() const { return anglesABC().a; }
    geo::Angle angleB() const { return anglesABC().b; }
    geo::Angle angleC() const { return anglesABC().c; }

    /// How long a unit appears along each axis; always 1 without foreshortening.
    struct Lengths {
        double a = 1, b = 1, c = 1;
    };
    Lengths foreshortenABC(bool foreshorten) const;
    double af(bool foreshorten) const { return foreshortenABC(foreshorten).a; }
    double bf(bool foreshorten) const { return foreshortenABC(foreshorten).b; }
    double cf(bool foreshorten) const { return foreshortenABC(foreshorten).c; }

    /// The face that belongs to the axis along which a line runs, to within a degree; none when it runs along none.
    AxoFace faceParallelToAngle(const geo::Angle&) const;
    /// The nearest direction along an axis, forwards or backwards.
    geo::Angle nearestABCAngleForAngle(const geo::Angle&) const;
    AxoFace nearestFaceForAngle(const geo::Angle& angle) const {
        return faceParallelToAngle(nearestABCAngleForAngle(angle));
    }

    /// The slopes of the right and the left face.
    std::string description() const;
    std::string nameAndDescription() const;
    /// Views with the same hash count as the same.
    std::string hash() const;
};

}  // namespace kel::dv
