#pragma once

#include "product/tools/base/ClickDragTool.h"

namespace kel::dv {

/// Lengthens an open path at the end next to the first click, up to the art under the second.
class ExtendTool : public Single<ExtendTool, ClickDragTool> {
public:
    explicit ExtendTool(const ToolPlace& place)
        : Single(place, ToolTraits{.clicks = 2, .aim = Aim::beneathMarkup, .previews = false}) {}

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

}  // namespace kel::dv
