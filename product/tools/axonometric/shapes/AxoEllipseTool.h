#pragma once

#include "product/tools/axonometric/shapes/AxoShapeTool.h"

namespace kel::dv {

/// An ellipse on a face, from corner to corner of its box.
class AxoEllipseTool : public Single<AxoEllipseTool, AxoShapeTool> {
public:
    explicit AxoEllipseTool(const ToolPlace&, Start = Start::corner);

private:
    Outcome drawShape(const FaceBox&, DocumentEdit&) const override;
};

class AxoEllipseCenterTool : public Single<AxoEllipseCenterTool, AxoEllipseTool> {
public:
    explicit AxoEllipseCenterTool(const ToolPlace& place) : Single(place, Start::center) {}
};

}  // namespace kel::dv
