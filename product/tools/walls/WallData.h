#pragma once

#include "framework/persistence/records/Stored.h"
#include "product/tools/walls/geometry/WallSegments.h"

namespace kel::dv {

/// The record of a wall as it is stored with its path. The lists of segments are read once, changed in memory, and
/// written by `serialize`.
class WallData : public plugin::Record, public WallSegments {
public:
    enum class Type : int { none = 0, wall = 1 };

    /// Elements of the lists that are not two numbers are passed over.
    explicit WallData(utils::Ref<json::Node> object);
    explicit WallData(const std::string& version) : Record(version, true, OtherKind::missing) {}

    KEL_MEMBER(Type, wallType, setWallType, "Type", Type::none);

    void setSegments(const WallSegments& segments) { WallSegments::operator=(segments); }
    std::string serialize() const;
};

}  // namespace kel::dv
