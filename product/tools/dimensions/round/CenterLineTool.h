#pragma once

#include "product/tools/base/MarkupTool.h"

namespace kel::dv {

/// A line of long and short dashes from the press to the release. Shift keeps it at multiples of 45°.
class CenterLineTool : public Single<CenterLineTool, MarkupTool> {
public:
    explicit CenterLineTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

}  // namespace kel::dv
