#pragma once

#include "framework/persistence/records/Stored.h"

namespace kel::dv {

using plugin::ArtColor;
using utils::Ref;

class TerminatorStyleMap : public plugin::ChangeMask {
public:
    bool termType = false, length = false, weight = false, angle = false;
};

/// The arrow, dot or slash at the end of a line. Its members have plain names wherever it is stored.
class TerminatorStyle : public plugin::Record {
public:
    using Mask = TerminatorStyleMap;

    enum class Type : int {
        filledArrow = 1,
        filledDot,
        slash,
        noTerminator,
        halfArrow,
        openArrow,
        hollowArrow,
        backslash,
        whiteDot  ///< Only chain dimensions draw this; the panels do not offer it.
    };

    explicit TerminatorStyle(Ref<json::Node> node) : Record(std::move(node), false) {}
    TerminatorStyle(Type, double length, double weight, const geo::Angle& angle, const std::string& version);
    /// Returns null when the parent is not a JSON object.
    static std::unique_ptr<TerminatorStyle> getOrCreate(json::Node* parent, const std::string& key, Type, double length,
                                                        double weight, const geo::Angle& angle,
                                                        const std::string& version);

    KEL_MARKED_MEMBER(Type, termType, setTermType, "Type", Type::openArrow);
    KEL_MARKED_MEMBER(double, length, setLength, "Length", 9);
    KEL_MARKED_MEMBER(double, weight, setWeight, "Weight", 1);
    KEL_MARKED_MEMBER(geo::Angle, angle, setAngle, "Angle", 17.5, geo::Angle::degrees);

    AIPathStyle pathStyle(const ArtColor& color) const;
};

}  // namespace kel::dv
