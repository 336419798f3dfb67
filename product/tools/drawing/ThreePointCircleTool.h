#pragma once

#include "product/tools/base/ClickDragTool.h"

namespace kel::dv {

/// The circle through the places where three clicks are released.
class ThreePointCircleTool : public Single<ThreePointCircleTool, ClickDragTool> {
public:
    explicit ThreePointCircleTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

}  // namespace kel::dv
