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

namespace draw {

// These draw a dimension from the start of the lower segment of a path to the end of the higher one, as the tools by
// line do, and fill in its records. `snap` and `centerText` act as Shift and Control do. Without such segments nothing
// is drawn.
void horizAutoDim(const Art& path, short segment, short otherSegment, const ArtboardPoint& cursor, bool snap,
                  bool centerText, NewMarkup&, SourceArtData& click);
void vertAutoDim(const Art& path, short segment, short otherSegment, const ArtboardPoint& cursor, bool snap,
                 bool centerText, NewMarkup&, SourceArtData& click);

}  // namespace draw

}  // namespace kel::dv
