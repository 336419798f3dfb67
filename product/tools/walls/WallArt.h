#pragma once

#include "framework/art/Art.h"
#include "product/tools/walls/WallData.h"
#include "product/tools/walls/geometry/WallOutline.h"

#include <memory>

namespace kel::dv {

/// Art that is, or is to become, a wall: one closed path with a record. The record is read when the wrapper is made,
/// changed in memory, and stored by `saveWallData` alone. Art that has no entry for it gets an empty one.
class WallArt : public virtual plugin::Art {
public:
    WallArt(AIArtType type, AIPaintOrder order, const plugin::Art* prep);
    explicit WallArt(const AIArtHandle& art);
    explicit WallArt(const plugin::Art* art);
    /// The duplicate is a `WallArt`.
    std::unique_ptr<plugin::Art> duplicate(AIPaintOrder order, const plugin::Art* prep) const override;

    /// Returns null for art that is not a wall, without adding a record to it.
    static std::unique_ptr<WallArt> ifWall(const plugin::Art&);

    /// The record belongs to this object. It is null when there is no art.
    WallData* wallData() const { return data_.get(); }
    /// Takes over the type alone. Null changes nothing.
    void setWallData(const WallData* source);
    /// With `members`, also saves the record of every wall inside a group.
    void saveWallData(bool members);

    /// Tells whether the art is a wall.
    bool isHouse() const { return data_ && data_->wallType() != WallData::Type::none; }
    bool isEndCap(short segment) const;

    WallOutline outline() const;
    /// Other tools may have changed the path, and the record may come from anywhere. Unless they agree, the wall
    /// cannot be edited.
    bool recordFitsPath() const;

private:
    void readWallData();

    std::unique_ptr<WallData> data_;
};

namespace draw {

/// Draws a wall of one run about a centre line, on top inside the group or, without one, above all art.
std::unique_ptr<WallArt> newWall(const plugin::ArtboardPoint& from, const plugin::ArtboardPoint& to,
                                 const plugin::Art* group, double thickness);
/// Moves an end cap along its run by a drag; `snap` rounds the distance to whole units at the scale.
void extendWall(WallArt* wall, short endCap, const plugin::ArtboardPoint& from, const plugin::ArtboardPoint& to,
                bool snap, double scale);

}  // namespace draw

}  // namespace kel::dv
