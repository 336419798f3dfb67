#pragma once

#include "framework/persistence/records/Nested.h"
#include "product/styles/UnitsStyle.h"

#include <memory>
#include <string>
#include <vector>

namespace kel::dv {

/// A drawing scale: a length on the page, the length in reality that it stands for, and the units of both. Documents
/// keep it with rotated names, preferences with plain ones.
class Scale : public plugin::Record {
public:
    enum class Relationship : int { colon = 1, equalsSign };
    /// Built-in scales are numbered by their order in the lists.
    enum class BuiltinScaleType : int { first = 0, quarterInchToFoot = 4, fullSize = 21, last = 27 };

    Scale(Ref<json::Node> node, bool rot13Names) : Record(std::move(node), rot13Names) {}
    Scale(const std::string& version, bool rot13Names) : Record(version, rot13Names) {}
    Scale(const Scale& other) : Scale(other.versionString(), other.rot13Names()) { copyMembers(other); }

    /// Reads what the user types, such as "1:50" or "1/4 in = 1 ft". Returns null when it is no scale.
    static std::unique_ptr<Scale> FromString(const std::string& text, bool rot13Names);
    /// Returns null for an unknown type.
    static std::unique_ptr<Scale> FromEnum(BuiltinScaleType, bool rot13Names);
    /// A scale of version 7. Its type decides; custom ones are read from their text, and null when that is no scale.
    static std::unique_ptr<Scale> FromDV7Scale(int type, double factor, const std::string& text, bool rot13Names);
    static std::vector<std::unique_ptr<Scale>> builtinScales(bool rot13Names);
    /// The hash of a built-in scale; empty for other types.
    static std::string entryKeyFromEnum(BuiltinScaleType);

    // Each value counts in the unit of its own side.
    KEL_MEMBER(double, fromValue, setFromValue, "FromVal", 1);
    KEL_NESTED(UnitsStyle, fromUnits, "FromUnits", [] { return sideUnits(); });
    KEL_MEMBER(Relationship, relationship, setRelationship, "Relationship", Relationship::colon);
    KEL_MEMBER(double, toValue, setToValue, "ToVal", 1);
    KEL_NESTED(UnitsStyle, toUnits, "ToUnits", [] { return sideUnits(); });
    /// The name is empty unless the user gave one.
    KEL_MEMBER(std::string, name, setName, "Name");

    void setFromData(double value, UnitType, UnitLengthType, PrecisionType, ValueFormatType);
    void setToData(double value, UnitType, UnitLengthType, PrecisionType, ValueFormatType);
    /// Takes over everything but the version.
    void set(const Scale& source) { copyMembers(source); }

    /// Dividing a length on the page by this gives the real-world length. It is 1 when the stored values give no
    /// finite, positive factor.
    double scaler() const;
    /// The tolerance shrinks with the factors, so that very small scales are still told apart.
    static bool sameFactor(double a, double b);

    static std::string strForRelationship(Relationship);
    std::string description() const;
    std::string nameAndDescription() const;
    /// Scales with the same hash count as the same.
    std::string hash() const;

private:
    static std::unique_ptr<UnitsStyle> sideUnits();
};

}  // namespace kel::dv
