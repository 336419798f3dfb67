#pragma once

#include "product/tools/base/MarkupTool.h"

namespace kel::dv {

/// One label for several clicks, each with a leader to the border. The last click is dragged to the head.
class MultiLeaderLabelTool : public Single<MultiLeaderLabelTool, MarkupTool> {
public:
    explicit MultiLeaderLabelTool(const ToolPlace&);

    Outcome draw(const DrawRequest&, DocumentEdit&) override;
    // The leaders have no shoulders, so the panel offers none meanwhile.
    void selected() override;
    void deselected() override;
};

}  // namespace kel::dv
