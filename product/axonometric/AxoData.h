#pragma once

#include "framework/persistence/records/Nested.h"
#include "product/settings/views/AxoView.h"
#include "product/units/UnitType.h"

namespace kel::dv {

/// What the product keeps with art that lies on a face of a cube: how it got there, so that it can be laid flat again.
class AxoData : public plugin::Record {
public:
    using Face = AxoFace;
    /// The types are flags. Art without any of them is flat.
    enum Type : int {
        projected = 1,
        /// A group whose members lie on faces of their own.
        ofMembers = 2,
        cylinder = 4,
        cylinderEnd = 8,
        cylinderBody = 16,
        grid = 32
    };
    /// The values are flags.
    enum class GridLineSnapping : int { none, minor, major };

    explicit AxoData(Ref<json::Node> node) : Record(std::move(node), true, OtherKind::missing) {}
    AxoData(const std::string& version, const std::string& viewVersion);
    AxoData(const AxoData& other) : AxoData(other.versionString(), other.view()->versionString()) { set(other); }

    KEL_MEMBER(int, axoType, setAxoType, "Type", 0);
    KEL_MEMBER(Face, face, setFace, "Face", Face::none);
    /// A line along an axis lies on both faces that meet in such an edge. Without an axis, art lies on its face alone.
    KEL_MEMBER(AxoAxis, axis, setAxis, "Axis", AxoAxis::unknown);
    KEL_UNCOPIED_MEMBER(int, projectionCount, setProjectionCount, "ProjectionCount", 0);
    KEL_UNCOPIED_MEMBER(GridLineSnapping, gridLineSnapping, setGridLineSnapping, "GridSnapType",
                        GridLineSnapping::none);
    KEL_UNCOPIED_MEMBER(PrecisionType, gridGranularity, setGridGranularity, "GridGranularity", PrecisionType::eighth);
    KEL_MEMBER(bool, foreshortened, setForeshortened, "Foreshortened", false);
    /// The offset leads from the top left corner of the projected art to the corner that the projection left in its
    /// place.
    KEL_MEMBER(plugin::Size, offset, setOffset, "Offset");
    double offsetWidth() const { return offset().width; }
    bool setOffsetWidth(double width) { return setOffset({width, offset().height}); }
    double offsetHeight() const { return offset().height; }
    bool setOffsetHeight(double height) { return setOffset({offset().width, height}); }
    /// This is the matrix of the projection, for the place where the art was when it was projected.
    KEL_MEMBER(plugin::TransformMatrix, matrix, setMatrix, "Matrix");
    KEL_NESTED(AxoView, view, "View", [] { return newView(); });
    /// Copies the view; null changes nothing.
    void setView(const AxoView* source);

    /// Takes over what describes the projection, but nothing of grids.
    void set(const AxoData& source) { copyMembers(source); }

private:
    static std::unique_ptr<AxoView> newView();
};

}  // namespace kel::dv
