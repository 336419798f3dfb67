#pragma once

#include "product/markup/StraightRun.h"
#include "product/tools/base/MarkupTool.h"
#include "product/tools/dimensions/linear/LinearDimension.h"

namespace kel::dv {

/// Base of the tools that measure the segment of a path that is clicked, with the straight run that it belongs to.
class ByLineDimTool : public MarkupTool {
public:
    void drawFinal() override;

protected:
    ByLineDimTool(const ToolPlace& place, DimensionType type);

private:
    /// Whether the segment has an extent that the tool can measure. If not, the user is warned beside the cursor.
    bool checkExtent(const plugin::Bezier& segment);

    void drawMarkup(const HitData& hit, MarkupArt& markup);
    /// As the cursor and the keys have it.
    LinearDimension measure(const StraightRun& run) const;

    const DimensionType type_;
};

}  // namespace kel::dv
