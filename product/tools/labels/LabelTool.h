#pragma once

#include "product/tools/base/MarkupTool.h"

namespace kel::dv {

/// A letter, a number, the geometry of the art or a custom text, in a border at the end of a leader.
class LabelTool : public Single<LabelTool, MarkupTool> {
public:
    explicit LabelTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
};

}  // namespace kel::dv
