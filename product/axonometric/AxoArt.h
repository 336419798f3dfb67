#pragma once

#include "framework/art/Art.h"
#include "framework/art/paths/Bezier.h"
#include "framework/art/paths/Circles.h"
#include "product/axonometric/AxoData.h"

#include <memory>
#include <optional>
#include <utility>
#include <vector>

namespace kel::dv {

/// Where a flat step to the right and one upwards lead on a face, with y growing upwards.
std::pair<plugin::ArtboardPoint, plugin::ArtboardPoint> stepsOnFace(const AxoView&, AxoFace, bool foreshorten);
/// The corner of a box that stays in its place when the box is laid on a face; nothing without a face.
std::optional<plugin::ArtboardPoint> anchorOnFace(const AxoView&, AxoFace, const plugin::ArtboardRect& box);
/// Lays flat art on a face so that one point stays in its place.
plugin::TransformMatrix projectionOnFace(const AxoView&, AxoFace, bool foreshorten, const plugin::ArtboardPoint& fixed);

/// Art that lies, or may lie, on a face of a cube. Tools draw it flat and then project it. Its record is read when it
/// is first asked for, changed in memory, and stored by `saveAxoData` alone.
class AxoArt : public virtual plugin::Art {
public:
    AxoArt(AIArtType type, AIPaintOrder order, const plugin::Art* prep);
    explicit AxoArt(const AIArtHandle& art);
    explicit AxoArt(const plugin::Art* art);
    /// The duplicate is an `AxoArt`.
    std::unique_ptr<plugin::Art> duplicate(AIPaintOrder order, const plugin::Art* prep) const override;

    /// The record belongs to this object. It is null when there is no art.
    AxoData* axoData() const;
    /// A null source changes nothing.
    void setAxoData(const AxoData* source);
    /// With `members`, also saves the record of every projected art inside.
    void saveAxoData(bool members);

    bool actuallyAxoArt() const;
    /// Returns this art or its nearest ancestor that is axonometric, or null when there is none.
    std::unique_ptr<AxoArt> axoArtParent() const;
    bool isAxoArtChild() const { return axoArtParent() != nullptr; }

    /// Lays flat art on a face, around the corner of its box that touches the edge in front. Members of a group that
    /// know their own face go there, and their records are stored at once.
    void project(const AxoView* view, AxoData::Face face, bool foreshorten);
    /// Works out the matrix and the offset for art that already looks as the view and face of its record show it.
    void recordProjection();
    /// Whether the art has kept its shape since then. It may have been moved.
    bool hasRecordedShape() const;
    /// Takes the projection back, wherever the art has been moved since.
    void flatten();
    /// Where a point of the art lands when the art is flattened.
    plugin::ArtboardPoint flattenCursorPt(const plugin::ArtboardPoint&) const;
    /// The segments that a path would have if it were flattened about the origin.
    std::vector<plugin::Bezier> flatSegments() const;
    /// The circle that a path was drawn as, flattened in the same way; nothing for other art.
    std::optional<plugin::Circle> flatCircle() const;
    /// Where the last projection took a point of the flat art.
    plugin::ArtboardPoint projectedPoint(const plugin::ArtboardPoint&) const;
    /// The size that the art would have, without its stroke, if it were flattened.
    plugin::Size flatSize() const;

private:
    bool hasProjectedMembers() const;
    template <class Function>
    void forEachProjectedMember(const Function& function) const;

    // Both use the view and the face of the record.
    std::optional<plugin::ArtboardPoint> anchor(const plugin::ArtboardRect& box) const;
    plugin::TransformMatrix projection() const;
    /// The matrix that flattens the art. Returns nothing when the projection left no area.
    std::optional<plugin::TransformMatrix> wayBack() const;
    /// Returns the offset that the art would have, as it is now, if that matrix had projected it.
    plugin::Size offsetFor(const plugin::TransformMatrix& projection) const;

    mutable std::unique_ptr<AxoData> data_;
    /// This is set when the data is only a substitute because the host failed to read the record. A substitute never
    /// replaces a stored record.
    mutable bool standsIn_ = false;
};

}  // namespace kel::dv
