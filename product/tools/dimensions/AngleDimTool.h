#pragma once

#include "product/tools/base/MarkupTool.h"

namespace kel::dv {

/// The angle between two straight segments, on the side that the second click is dragged to. Control measures the other
/// side; Option leaves out the witness lines.
class AngleDimTool : public Single<AngleDimTool, MarkupTool> {
public:
    explicit AngleDimTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

}  // namespace kel::dv
