#pragma once

#include "product/tools/base/MarkupTool.h"

namespace kel::dv {

/// The radius of a rounded corner, or of any other arc in a path. The leader stays within the arc.
class FilletRadiusDimTool : public Single<FilletRadiusDimTool, MarkupTool> {
public:
    explicit FilletRadiusDimTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

}  // namespace kel::dv
