#pragma once

#include "product/tools/base/MarkupTool.h"

namespace kel::dv {

/// A revision cloud about the pressed art, or through the corners of the dragged box.
class BubbleTool : public Single<BubbleTool, MarkupTool> {
public:
    explicit BubbleTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

}  // namespace kel::dv
