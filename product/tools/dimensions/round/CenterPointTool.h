#pragma once

#include "product/tools/base/MarkupTool.h"

namespace kel::dv {

/// A centre mark on the middle of any art. Option leaves out its arms.
class CenterPointTool : public Single<CenterPointTool, MarkupTool> {
public:
    explicit CenterPointTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

}  // namespace kel::dv
