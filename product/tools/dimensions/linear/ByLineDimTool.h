#pragma once

#include "product/tools/base/MarkupTool.h"

namespace kel::dv {

/// Base of the tools that measure the segment of a path that is clicked, with the straight run that it belongs to.
class ByLineDimTool : public MarkupTool {
public:
    Outcome draw(const DrawRequest&, DocumentEdit&) override;
    /// Draws the dimension without asking whether the segment has an extent in the tool's direction.
    Outcome drawSegment(const DrawRequest&, DocumentEdit&) const;

    /// The tool that measures in a direction.
    static ByLineDimTool& of(DimensionType);

protected:
    ByLineDimTool(const ToolPlace& place, DimensionType type);

private:
    const DimensionType type_;
};

/// The warning that the clicked art has no extent in the direction of a horizontal or vertical dimension.
Outcome warnOfArtDirection(DimensionType);

}  // namespace kel::dv
