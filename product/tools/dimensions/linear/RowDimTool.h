#pragma once

#include "product/tools/base/MarkupTool.h"

#include <vector>

namespace kel::dv {

class FacePlane;
struct DimensionRow;

/// How a row of clicks is measured; see DimensionRow.h.
enum class RowForm { datum, byPoints, chain };

/// Base of the nine tools that measure any number of clicks along one direction. The last click is dragged to where the
/// dimension line goes. A single click measures the segment that it hits.
class RowDimTool : public MarkupTool {
public:
    Outcome draw(const DrawRequest&, DocumentEdit&) override;

    static RowDimTool& of(RowForm, DimensionType);

protected:
    RowDimTool(const ToolPlace&, RowForm, DimensionType);

private:
    Outcome drawSegment(const DrawRequest&, DocumentEdit&) const;
    Outcome drawRow(const DrawRequest&, DocumentEdit&) const;

    const RowForm form_;
    const DimensionType type_;
};

// The tools for rows on the faces of a cube use the following too.

KindOfMarkup kindOfRow(MarkupData::Type, decltype(KindOfMarkup::gestureEnd), double ArtboardPoint::*measured = nullptr);
ToolTraits traitsOfRow(RowForm, DimensionType);

namespace draw {
void row(RowForm, const DimensionRow&, NewMarkup&);
}

/// Changed art may fold a row over itself. When a row by points is drawn again, it measures from each point to the next
/// as they lie now. But letters, numbers and typed texts name the piece at which they stand, so such rows keep their
/// order. The plane is that of a row on a face.
void unfold(RowForm, const DrawRequest&, DimensionRow&, std::vector<HitData>&, const FacePlane* plane = nullptr);

/// Returns clicks on both anchors of the segment that was hit, whatever lies above them. There are none for a hit that
/// is not on an outline.
std::vector<Click> clicksAtEndsOfSegment(const HitData&);

}  // namespace kel::dv
