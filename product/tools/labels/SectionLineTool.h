#pragma once

#include "product/tools/base/MarkupTool.h"

namespace kel::dv {

/// The line of a cutting plane, with an arrow in the viewing direction and a text at each end.
class SectionLineTool : public Single<SectionLineTool, MarkupTool> {
public:
    explicit SectionLineTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

}  // namespace kel::dv
