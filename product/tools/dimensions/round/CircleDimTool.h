#pragma once

#include "product/tools/base/MarkupTool.h"
#include "product/tools/dimensions/round/RadialText.h"

namespace kel::dv {

/// Base of the tools that measure a circle. With Option each draws what the other does.
class CircleDimTool : public MarkupTool {
public:
    Outcome draw(const DrawRequest&, DocumentEdit&) override;

protected:
    CircleDimTool(const ToolPlace&, RadialMeasure);

private:
    const RadialMeasure measure_;
};

}  // namespace kel::dv
