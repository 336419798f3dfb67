#pragma once

#include "product/tools/axonometric/shapes/AxoShapeTool.h"

namespace kel::dv {

/// A rectangle on a face, from corner to corner.
class AxoRectTool : public Single<AxoRectTool, AxoShapeTool> {
public:
    explicit AxoRectTool(const ToolPlace&, Start = Start::corner);

private:
    Outcome drawShape(const FaceBox&, DocumentEdit&) const override;
};

class AxoRectCenterTool : public Single<AxoRectCenterTool, AxoRectTool> {
public:
    explicit AxoRectCenterTool(const ToolPlace& place) : Single(place, Start::center) {}
};

}  // namespace kel::dv
