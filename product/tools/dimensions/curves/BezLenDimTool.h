#pragma once

#include "product/tools/base/MarkupTool.h"

namespace kel::dv {

/// The length along a curved path between two clicks. On a closed path it is the shorter way, or with Control the
/// longer.
class BezLenDimTool : public Single<BezLenDimTool, MarkupTool> {
public:
    explicit BezLenDimTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
    /// Only the second click may be dragged.
    int mouseDrag() override;
};

}  // namespace kel::dv
